import { memo, useDeferredValue, useMemo, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { type Draft, useDraft } from '#kit/forms/useDraft.ts'
import { type DesignerSpeciesRecord, designerPetApi } from '#service/api/designerPetApi.ts'
import { PetRig } from '../../PetRig.tsx'
import { PetSvg } from '../../PetSvg.tsx'
import { PET_SPECIES_PRESETS } from '../../petDefaults.ts'
import { RIG_PART_LABELS, RIG_PART_NAMES } from '../../rig/parts.ts'
import { parseRigSvg, RIG_VIEWBOX } from '../../svg/rigSvg.ts'
import { formatSvgCheckResult } from '../../svg/validatePetSvg.ts'
import { onlyCopyQuestion } from '../kit/checks.ts'
import { DesignerCodeArea } from '../kit/fields.tsx'
import {
  DesignerForm,
  DesignerHint,
  DesignerNotice,
  DesignerSectionLabel,
  DesignerStage,
  SaveButton,
} from '../kit/panel.tsx'
import { readSvg } from '../kit/readSvg.ts'
import { BodyAnchorHint, RigPartsHint } from '../kit/svgHints.tsx'
import type { Editor } from '../kit/useEditor.ts'
import {
  checkSvgForPartWrap,
  insertPartFragment,
  PART_WRAP_REASONS,
  partOpeningTag,
  skeletonSvgTemplate,
} from './rigText.ts'

interface Species {
  speciesId: string
  name: string
  ear: string
  color: string
  /** What the backend holds. */
  entry?: DesignerSpeciesRecord
  idValid: boolean
}

const NO_DRAWING = '未填写库 SVG —— 该品种走内置骨架(常量通道),与内置 12 只一致。'
const PASSED = '✅ 消毒通过 · 根 `<svg>` 带 viewBox'
const IDS_ARE_ISOLATED =
  'id 自动隔离:SVG 内**全部** `id` 与 `url(#…)` 引用渲染时会按实例自动加前缀 —— 无需自造 `q-` 前缀, 同屏多只、多件换装之间也不会串色。仅三族 `q-` id 是**保留语义**(不加前缀、也不参与绘制): `q-anchor-*`(换装锚点)、`q-part-*`(部件树)、`q-pivot-*`(关节支点)。'
const IDS_ARE_WRITTEN =
  '保留 id **由程序拼好**再插进草稿(不用记 `q-part-*` / `q-pivot-*` 怎么写)。碎片的位置/支点坐标按你 的画法改;插完回上面「部件」提示确认已启用骨骼。'
const VIEWBOX_IS = '根 `<svg>` 的 viewBox 是 `'
const VIEWBOX_SHOULD_BE =
  '`,不是 `0 0 120 120` —— 部件树与换装锚点都要求与内置 **同坐标系**,不一致时**不会启用骨骼**(回落「整只一起动」),也不会静默提示。先改 viewBox。'
const WRAPPED = '已包成单部件树(body) —— 保存后学生端即走骨骼通道;想独立摆耳眨眼,再把头/耳/眼拆成各自部件组'

interface ShapeProps extends Species {
  onChanged: () => Promise<unknown>
  /** The drawing's source, where the page holds it while other tabs are open. */
  form?: Draft<string>
  /** Asks when somebody else has changed the list meanwhile. */
  mayReplace?: Editor<DesignerSpeciesRecord, unknown>['mayReplace']
}

export function SpeciesShapeTab({ form, onChanged, mayReplace = async () => true, ...species }: ShapeProps) {
  const { speciesId, name, entry, idValid } = species
  const own = useDraft(entry?.svgSource ?? '', speciesId)
  const { draft, base, set, markSaved } = form ?? own
  const action = useAction(speciesId)
  const [confirm, confirmation] = useConfirm(speciesId)
  const chooser = useRef<HTMLInputElement>(null)
  const svg = useMemo(() => readSvg(draft), [draft])
  // Drawing a large source takes longer than a key may: the figure and the hints on its parts follow when there is time.
  const drawn = useDeferredValue(draft)
  const { check, viewBox } = svg
  const hasOtherViewBox = viewBox !== null && viewBox !== RIG_VIEWBOX
  const busy = action.busy()

  function replace(text: string) {
    set(text)
    action.tell(null)
  }

  async function store(send: () => Promise<unknown>, stored: string, done: string, fallback: string) {
    const sourceIn = (all: DesignerSpeciesRecord[]) =>
      all.find((other) => other.speciesId === speciesId)?.svgSource ?? ''
    if (!(await mayReplace((all) => [base, draft].includes(sourceIn(all))))) return false
    const work = async () => {
      await send()
      set(stored)
      markSaved(stored)
      await onChanged()
    }
    return action.run(work, { done, fallback, onLost: onChanged })
  }

  const save = () =>
    store(
      () => designerPetApi.upsertSpeciesSvg(speciesId, draft),
      draft,
      '外形已落库,学生端将按库中 SVG 渲染',
      '保存失败',
    )

  async function revert() {
    const isBuiltIn = PET_SPECIES_PRESETS.some((preset) => preset.speciesId === speciesId)
    if (!isBuiltIn && !(await confirm(onlyCopyQuestion(`「${entry?.name}」的外形`)))) return
    store(() => designerPetApi.deleteSpeciesSvg(speciesId), '', '已回退到内置骨架(常量通道)', '回退失败')
  }

  function upload(input: HTMLInputElement) {
    const file = input.files?.[0]
    // Emptied, so that the same file can be chosen again after it was changed.
    input.value = ''
    if (file) action.run(() => file.text(), { failed: () => '读取文件失败,请重试', onDone: set })
  }

  async function insertSkeleton() {
    if (!check || (await confirm('草稿已有内容,插入骨架模板会将其替换。继续?'))) replace(skeletonSvgTemplate())
  }

  function wrap() {
    const result = checkSvgForPartWrap(draft)
    if (!result.ok) return action.tell(`无法自动包部件:${PART_WRAP_REASONS[result.reason]}`, 'bad')
    set(result.svg)
    action.tell(WRAPPED)
  }

  return (
    <>
      {confirmation}
      {!idValid && <DesignerNotice>请先在「档案」页签填好合法品种 ID(形如 sp_xxx)并保存,再编辑外形。</DesignerNotice>}
      <ActionNotice of={action} />
      <DesignerForm locked={busy}>
        <DesignerSectionLabel>{'库 SVG 源码(完整 <svg>…</svg>)'}</DesignerSectionLabel>
        <DesignerCodeArea
          mono
          rows={12}
          ariaLabel="库 SVG 源码"
          placeholder="<svg viewBox='0 0 120 120'> … </svg>"
          value={draft}
          onChange={set}
        />
        <div className="row">
          <input
            ref={chooser}
            type="file"
            accept=".svg,image/svg+xml"
            hidden
            onChange={({ target }) => upload(target)}
          />
          <Button onClick={() => chooser.current?.click()}>上传 .svg 文件</Button>
          <SaveButton busy={busy} enabled={idValid && Boolean(check?.ok)} onClick={save} />
          <Button title="清空库 SVG,该品种回落内置骨架(常量通道)" disabled={!entry?.hasLibrarySvg} onClick={revert}>
            回退到内置骨架
          </Button>
        </div>
        {!check && <DesignerHint>{NO_DRAWING}</DesignerHint>}
        {check && !check.ok && <DesignerHint tone="error">消毒未通过:{formatSvgCheckResult(check)}</DesignerHint>}
        {check?.ok && (
          <>
            <DesignerHint tone="ok">{PASSED}</DesignerHint>
            <DesignerHint>{IDS_ARE_ISOLATED}</DesignerHint>
            <BodyAnchorHint source={drawn} />
            <RigPartsHint source={drawn} />
          </>
        )}

        <DesignerSectionLabel>部件骨架(想让它跟随鼠标 / 独立摆耳眨眼)</DesignerSectionLabel>
        <div className="row">
          <Button
            tone="soft"
            title="插入一份正确的空骨架(12 个常用部件 + 支点),再把已画好的图形搬进去"
            onClick={insertSkeleton}
          >
            插入骨架模板
          </Button>
          <Button
            tone="soft"
            title="把已画好的图形整体包成一个 body 部件(不丢图形 / 不改坐标),先拿到骨骼与互动,再逐步细分"
            disabled={!check?.ok || hasOtherViewBox}
            onClick={wrap}
          >
            包一层 body
          </Button>
        </div>
        <div className="row">
          <span className="small">插入单部件片段:</span>
          {RIG_PART_NAMES.map((part) => (
            <Button
              key={part}
              small
              title={`在末尾插入 ${partOpeningTag(part)} 片段(含关节支点)`}
              onClick={() => replace(insertPartFragment(draft, part))}
            >
              + {RIG_PART_LABELS[part]}
            </Button>
          ))}
        </div>
        <DesignerHint>{IDS_ARE_WRITTEN}</DesignerHint>
        {hasOtherViewBox && <DesignerHint tone="warn">{VIEWBOX_IS + viewBox + VIEWBOX_SHOULD_BE}</DesignerHint>}
      </DesignerForm>
      <DesignerSectionLabel>实时预览(与学生端同一渲染通道)</DesignerSectionLabel>
      <ShapePreview {...species} name={name.trim()} source={drawn} />
    </>
  )
}

const ShapePreview = memo(({ speciesId, name, ear, color, entry, idValid, source }: Species & { source: string }) => {
  const rig = parseRigSvg(source)
  const figure = {
    size: 160,
    mood: 'happy',
    ear,
    color,
    speciesId: idValid ? speciesId : undefined,
    svgSource: source,
    title: name || '宠物形象',
  }
  return (
    <DesignerStage>
      {rig ? <PetRig {...figure} interactive particles /> : <PetSvg {...figure} />}
      <div className="muted">
        <p>品种:{name || '(未命名)'}</p>
        <p>品种 ID:{idValid ? speciesId : '(未填)'}</p>
        <p>来源:{entry?.hasLibrarySvg ? '库中 SVG' : '内置骨架(常量)'}</p>
        <p>锚点:{entry?.anchors ? '已声明 body 锚点' : '无(不叠加换装)'}</p>
        <p>部件:{rig ? `已声明 ${rig.parts.length} 个 · 骨骼通道` : '无(整只一起动)'}</p>
      </div>
    </DesignerStage>
  )
})
