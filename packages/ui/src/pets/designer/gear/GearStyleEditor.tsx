import { Fragment, useDeferredValue, useMemo } from 'react'
import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { type DesignerGearStyleRecord, designerPetApi } from '#service/api/designerPetApi.ts'
import { hasNoError, onlyGoodsQuestion, removalText } from '../kit/checks.ts'
import { DesignerCodeArea, DesignerField, DesignerRadioGroup, DesignerTextInput } from '../kit/fields.tsx'
import {
  DesignerButtons,
  DesignerForm,
  DesignerHint,
  DesignerList,
  DesignerListItem,
  DesignerListState,
  DesignerSectionLabel,
  DesignerStage,
  RecordChips,
  SaveButton,
} from '../kit/panel.tsx'
import { readSvg } from '../kit/readSvg.ts'
import { SvgSourcePreview } from '../kit/svgHints.tsx'
import { type Editor, type Shelf, useEditor, useShelf } from '../kit/useEditor.ts'
import { GearStylePreview } from './GearStylePreview.tsx'
import {
  GEAR_SLOT_LABELS,
  type GearDraft,
  gearBody,
  gearDraftOf,
  gearErrors,
  newGearDraft,
  slotsOf,
} from './gearDraft.ts'

const GEAR_SIZE_MODE_OPTIONS = [
  { value: 'host', label: '随宿主体型自适应(推荐)' },
  { value: 'fixed', label: '固定尺寸' },
] as const

const STATUS_OPTIONS = [
  { value: 'active', label: ' 启用' },
  { value: 'disabled', label: ' 软下架' },
] as const

const IDS_ARE_ISOLATED =
  'id 自动隔离:款式 SVG 内**全部** `id` 与 `url(#…)` 渲染时按实例加前缀,无需自造 `q-` 前缀、也不会与本体或其它款件串色。'

const RECORDS = {
  load: () => designerPetApi.listGearStyles(),
  draftOf: gearDraftOf,
  idOf: ({ slot, key }: GearDraft) => `${slot}/${key}`,
}

export function GearStyleEditor({ shelf }: { shelf?: Shelf<GearDraft> }) {
  const action = useAction()
  const editor = useEditor(useShelf('款式', shelf), RECORDS, action)
  const { items, draft, busy } = editor
  return (
    <DesignerForm locked={false}>
      <DesignerSectionLabel>款式库(代码常量 ∪ 库;库命中 → 学生端用库造型,未命中 → 代码绘制)</DesignerSectionLabel>
      <DesignerListState of={editor} />
      <ActionNotice of={action} />
      {editor.confirmation}
      {slotsOf(items).map((slot) => {
        const styles = items.filter((style) => style.slot === slot)
        return (
          <Fragment key={slot}>
            <div className="row spread">
              <h3>{labelIn(GEAR_SLOT_LABELS, slot)}</h3>
              <Button small disabled={busy} onClick={() => editor.open(newGearDraft(slot))}>
                + 新增款式
              </Button>
            </div>
            <DesignerList>
              {styles.length === 0 && <DesignerHint>该槽位暂无款式</DesignerHint>}
              {styles.map((style) => (
                <DesignerListItem
                  key={style.key}
                  active={slot === draft?.slot && style.key === draft.key}
                  end={<RecordChips of={style} />}
                  onClick={() => editor.open(gearDraftOf(style))}
                >
                  {style.name} <span className="small">({style.key})</span>
                </DesignerListItem>
              ))}
            </DesignerList>
          </Fragment>
        )
      })}
      {draft && <GearForm editor={editor} draft={draft} />}
    </DesignerForm>
  )
}

function GearForm({ editor, draft }: { editor: Editor<DesignerGearStyleRecord, GearDraft>; draft: GearDraft }) {
  const { items, busy, opened, patch, change } = editor
  const { slot, key, isNew } = draft
  const [confirm, confirmation] = useConfirm(opened)
  const svg = useMemo(() => readSvg(draft.svgSource), [draft.svgSource])
  const drawn = useDeferredValue(draft.svgSource)
  const errors = gearErrors(draft, svg, items)
  const body = gearBody(draft)

  const save = () =>
    change(() => designerPetApi.upsertGearStyle(slot, key, body), {
      done: isNew ? '款式已新增(库中)' : '款式已保存',
      next: () => ({ ...draft, isNew: false }),
    })

  async function remove() {
    const isBuiltIn = items.some((style) => style.slot === slot && style.key === key && style.hasConstant)
    if (!isBuiltIn && !(await confirm(onlyGoodsQuestion(`款式「${draft.name}」(${slot}/${key})`)))) return
    change(() => designerPetApi.deleteGearStyle(slot, key), {
      done: removalText('已回退到代码常量绘制'),
      fallback: '回退失败',
      next: () => null,
    })
  }

  return (
    <DesignerForm locked={busy} opened={opened}>
      {confirmation}
      <DesignerSectionLabel>{isNew ? `新增款式 · ${slot}` : `编辑款式 · ${slot}/${key}`}</DesignerSectionLabel>
      <DesignerField label="槽位" hint="落库锚的一部分,保存后不可改">
        <DesignerTextInput width={160} disabled value={slot} onChange={(slot) => patch({ slot })} />
      </DesignerField>
      <DesignerField
        label="款式键"
        hint={isNew ? '须匹配 ^[a-z0-9_]+$(与商城 payload 对应)' : '落库锚,不可修改'}
        error={errors.key}
      >
        <DesignerTextInput width={200} disabled={!isNew} value={key} onChange={(key) => patch({ key })} />
      </DesignerField>
      <DesignerField label="名称" error={errors.name}>
        <DesignerTextInput value={draft.name} onChange={(name) => patch({ name })} />
      </DesignerField>
      <DesignerField label="描述">
        <DesignerTextInput value={draft.desc} onChange={(desc) => patch({ desc })} />
      </DesignerField>
      <DesignerField label="锚点 (x, y)" hint="款式自身坐标里应对齐宿主槽位锚点的点">
        <div className="row">
          <DesignerTextInput width={90} ariaLabel="锚点 x" value={draft.ax} onChange={(ax) => patch({ ax })} />
          <DesignerTextInput width={90} ariaLabel="锚点 y" value={draft.ay} onChange={(ay) => patch({ ay })} />
        </div>
      </DesignerField>
      <DesignerField label="缩放 scale" hint="设计师微调,范围 [0.1, 5];`host` 基准下最终缩放 = 自适应系数 × 此值">
        <DesignerTextInput width={100} value={draft.scale} onChange={(scale) => patch({ scale })} />
      </DesignerField>
      <DesignerField
        label="缩放基准"
        hint="`host`:按宿主体型等比自适应(标准体型=学仔 ⇒ 系数 1.00);`fixed`:固定尺寸,仅用 scale"
      >
        <DesignerRadioGroup options={GEAR_SIZE_MODE_OPTIONS} value={draft.fit} onChange={(fit) => patch({ fit })} />
      </DesignerField>
      <DesignerField label="状态">
        <DesignerRadioGroup options={STATUS_OPTIONS} value={draft.status} onChange={(status) => patch({ status })} />
      </DesignerField>
      <DesignerField
        label="款式 SVG"
        hint="完整 <svg viewBox='0 0 120 120'>…</svg>;落库前经白名单消毒"
        error={errors.svg && `消毒未通过:${errors.svg}`}
      >
        <DesignerCodeArea mono rows={10} value={draft.svgSource} onChange={(svgSource) => patch({ svgSource })} />
        {!errors.svg && <DesignerHint tone="ok">✅ 消毒通过</DesignerHint>}
      </DesignerField>

      <DesignerSectionLabel>款式预览(左:源码 1:1;右:叠加真实宿主,验证自适应缩放与落位)</DesignerSectionLabel>
      <DesignerStage>
        <SvgSourcePreview source={drawn} size={128} />
        <GearStylePreview
          slot={slot}
          svgSource={drawn}
          ax={body.anchor.x}
          ay={body.anchor.y}
          scale={body.scale}
          fit={body.fit}
        />
      </DesignerStage>
      <DesignerHint>
        相对宿主:{slot === 'outfit' ? '(60, 宿主 cy+2)' : '槽位锚点'};锚点 `(x, y)` 会平移到宿主落点。
      </DesignerHint>
      <DesignerHint>{IDS_ARE_ISOLATED}</DesignerHint>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={hasNoError(errors)} onClick={save} />
        {!isNew && <Button onClick={remove}>回退到代码常量</Button>}
      </DesignerButtons>
    </DesignerForm>
  )
}
