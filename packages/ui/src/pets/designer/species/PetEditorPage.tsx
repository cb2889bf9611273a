import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type DesignerSpeciesRecord, designerPetApi } from '#service/api/designerPetApi.ts'
import { PET_SPECIES_ID_PATTERN } from '../../petContentRules.ts'
import { hasRig } from '../../svg/rigSvg.ts'
import type { ActionDraft } from '../actions/actionDraft.ts'
import { PetActionEditor } from '../actions/PetActionEditor.tsx'
import { GearStyleEditor } from '../gear/GearStyleEditor.tsx'
import type { GearDraft } from '../gear/gearDraft.ts'
import {
  DesignerList,
  DesignerListItem,
  DesignerListState,
  DesignerPanel,
  DesignerTabs,
  RecordChips,
} from '../kit/panel.tsx'
import { type Editor, useEditor, useShelf } from '../kit/useEditor.ts'
import { SpeciesShapeTab } from '../shape/SpeciesShapeTab.tsx'
import type { ItemDraft } from '../shop/itemDraft.ts'
import { PetShopItemsTab } from '../shop/PetShopItemsTab.tsx'
import { EvolutionChainTab } from './EvolutionChainTab.tsx'
import { LabelsTab, ProfileTab } from './recordTabs.tsx'
import { NEW_SPECIES, type SpeciesDraft, speciesDraftOf, speciesErrors } from './speciesDraft.ts'

const SPECIES = '品种'

const SPECIES_EDITOR_TABS = [
  { key: 'profile', label: '档案' },
  { key: 'svg', label: '外形' },
  { key: 'labels', label: '标签文案' },
  { key: 'shop', label: '商城' },
  { key: 'gear', label: '服装配饰' },
  { key: 'evolve', label: '进化链' },
  { key: 'action', label: '动作' },
] as const

type Tab = (typeof SPECIES_EDITOR_TABS)[number]['key']

const DRAWINGS = {
  rigged: { mark: ' 🦴', tooltip: '库中 SVG · 已声明部件树(学生端走骨骼通道:跟随鼠标 / 独立摆耳眨眼)' },
  still: { mark: ' 🖼', tooltip: '库中 SVG · 未声明部件树(学生端整只一起动;到「外形」页签可加部件骨架)' },
  builtIn: { mark: '', tooltip: '内置骨架(常量通道) —— 无库中 SVG' },
}

const drawingOf = ({ hasLibrarySvg, svgSource }: DesignerSpeciesRecord) =>
  DRAWINGS[!hasLibrarySvg ? 'builtIn' : hasRig(svgSource) ? 'rigged' : 'still']

const speciesSourceTooltip = (species: DesignerSpeciesRecord) => drawingOf(species).tooltip

const RECORDS = {
  load: () => designerPetApi.listSpecies(),
  draftOf: speciesDraftOf,
  idOf: ({ speciesId }: SpeciesDraft) => speciesId.trim(),
}

export function PetEditorPage() {
  const action = useAction()
  const editor = useEditor(useShelf<SpeciesDraft>(SPECIES), RECORDS, action)
  const { items, draft, busy } = editor
  const [tab, setTab] = useState<Tab>('profile')

  async function startNew() {
    if (await editor.open(NEW_SPECIES)) setTab('profile')
  }

  const sidebar = (
    <>
      <div className="row spread">
        <h2>品种列表</h2>
        <Button small tone="soft" disabled={busy} onClick={startNew}>
          + 新建
        </Button>
      </div>
      <DesignerListState of={editor} />
      <DesignerList>
        {items.map((species) => (
          <DesignerListItem
            key={species.speciesId}
            active={species.speciesId === draft?.speciesId}
            title={speciesSourceTooltip(species)}
            icon={species.icon || '🐾'}
            end={<RecordChips of={species} />}
            onClick={() => editor.open(speciesDraftOf(species))}
          >
            {species.name}
            {species.isFirstGift && ' 🎁'}
            {drawingOf(species).mark}
          </DesignerListItem>
        ))}
      </DesignerList>
    </>
  )

  return (
    <DesignerPanel
      title="宠物编辑器"
      subtitle="维护宠物品种形象/周边/进化链,落库即由学生端按「库优先 + 常量兜底」生效。"
      sidebar={sidebar}
    >
      {draft ? (
        <>
          <DesignerTabs tabs={SPECIES_EDITOR_TABS} active={tab} onChange={setTab} />
          <ActionNotice of={action} />
          {editor.confirmation}
          <OpenTab tab={tab} editor={editor} draft={draft} />
        </>
      ) : (
        <p className="muted">从左侧选择一个品种进行编辑,或点击「+ 新建」。</p>
      )}
    </DesignerPanel>
  )
}

interface OpenTabProps {
  tab: Tab
  editor: Editor<DesignerSpeciesRecord, SpeciesDraft>
  draft: SpeciesDraft
}

/** Holds what is edited in each tab, so that another tab doesn't drop it. */
function OpenTab({ tab, editor, draft }: OpenTabProps) {
  const { items, opened, busy, patch, change, reload, mayReplace } = editor
  const entry = draft.isNew ? undefined : items.find(({ speciesId }) => speciesId === draft.speciesId)
  const shape = useDraft(entry?.svgSource ?? '', opened)
  useUnsaved({
    record: entry ? `designer.${SPECIES}外形.${entry.speciesId}` : null,
    dirty: shape.dirty,
    draft: shape.draft,
    stored: entry?.svgSource ?? '',
    restore: shape.set,
    question: leavingQuestion('外形'),
  })
  const gear = useShelf<GearDraft>('款式')
  const petAction = useShelf<ActionDraft>('动作')
  const item = useShelf<ItemDraft>('商城条目')
  const id = draft.speciesId.trim()
  const takenIds = draft.isNew ? items.map(({ speciesId }) => speciesId) : []
  // No tab may write to the species whose id a new draft happens to bear.
  const idValid = PET_SPECIES_ID_PATTERN.test(id) && !takenIds.includes(id)

  function save(changes?: Partial<SpeciesDraft>) {
    const { speciesId: _, isNew, ...body } = { ...draft, ...changes, name: draft.name.trim() }
    change(() => designerPetApi.upsertSpecies(id, body), {
      done: isNew ? '新品种已落库' : '已保存',
      next: () => ({ ...body, speciesId: id, isNew: false }),
    })
  }

  const record = { draft, errors: speciesErrors(draft, takenIds), busy, patch, save }
  switch (tab) {
    case 'profile':
      return <ProfileTab {...record} />
    case 'labels':
      return <LabelsTab {...record} />
    case 'svg':
      return (
        <SpeciesShapeTab
          speciesId={id}
          name={draft.name}
          ear={draft.ear}
          color={draft.defaultColor}
          entry={entry}
          form={shape}
          idValid={idValid}
          onChanged={reload}
          mayReplace={mayReplace}
        />
      )
    case 'shop':
      return <PetShopItemsTab speciesId={idValid ? id : ''} shelf={item} />
    case 'gear':
      return <GearStyleEditor shelf={gear} />
    case 'evolve':
      return (
        <EvolutionChainTab
          chain={draft.stageChain}
          onChange={(stageChain) => patch({ stageChain })}
          onSave={() => save()}
          busy={busy}
          idValid={idValid}
        />
      )
    case 'action':
      return <PetActionEditor shelf={petAction} />
  }
}
