/*
 * Shows one learning item in full: its wording, its question count, its layers and the templates
 * that cover it. The item arrives with its counts, so the head and the chips are drawn at once,
 * while the layer tree and the templates are two separate reads that can load, fail and be retried
 * apart from each other. A click on the total or on a single mode builds a drill scope and hands
 * it up through `onDrill`, and the page opens the window for it.
 */
import { memo } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { Loaded } from '#kit/data/Loaded.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import {
  type RequirementItem,
  type RequirementModeEntry,
  requirementsAdminApi,
} from '#service/api/requirementsAdminApi.ts'
import { CoveringTemplates } from './CoveringTemplates.tsx'
import { LayerTree } from './LayerTree.tsx'
import { MODE_TIER_LABELS, modeSummaryLine } from './layers.ts'
import { LayerChips, TemplateChip } from './RequirementListItem.tsx'
import {
  type DrillScope,
  itemNameOf,
  kindLabelOf,
  questionCountOf,
  shortNameOf,
  wholeItemScope,
} from './requirementList.ts'
import styles from './requirements.module.css'

const TEMPLATE_STATUSES = [
  { value: 'active', label: '仅可用(active)' },
  { value: 'all', label: '含停用' },
]

/**
 * Both sets of chips come from counts the item already carries, so this bar stands before the
 * layer tree has loaded. The stroke between them is hidden from screen readers.
 */
const LayerSummaryBar = ({ item }: { item: RequirementItem }) => (
  <div className="row">
    <span className="small">知识结构</span>
    <LayerChips item={item} />
    <span className="small" aria-hidden>
      |
    </span>
    <span className="small">模板(另一条路径)</span>
    <TemplateChip item={item} />
  </div>
)

/** Where its head can be seen nothing scrolls: the list would move away under the pointer. */
function revealHead(card: HTMLElement | null) {
  // React also calls a ref with null when the card goes away; the top then counts as 0 and nothing
  // scrolls. In a window 800 high, a card at 300 stays put, while one at 500 or at −20 is
  // revealed.
  const top = card?.getBoundingClientRect().top ?? 0
  if (top < 0 || top > window.innerHeight / 2) reveal(card)
}

interface RequirementDetailProps {
  item: RequirementItem
  /**
   * Passed through to the covering templates.
   */
  itemsById: ReadonlyMap<string, RequirementItem>
  /** How often the page was asked to count again; each time the structure is read anew. */
  recounts: number
  /** The operator chose it: it is brought into view, which may hold only the list. */
  isPicked: boolean
  onDrill: (scope: DrillScope) => void
}

/** Give it the item's id as its key: nothing that was loaded for one item may stay for the next. */
export const RequirementDetail = memo(function RequirementDetail(props: RequirementDetailProps) {
  const { item, itemsById, recounts, isPicked, onDrill } = props
  const { reqId, part, domain, stage, topic, grades } = item
  // Kept outside the component's own state, because the key throws that state away at each change
  // of item.
  const [status, setStatus] = usePersistentState('admin.requirementSearch.tplStatus', 'active')
  // A recount does not run this read again; the refresh button beside the status switch does.
  const templates = useAsyncData(() => requirementsAdminApi.templates({ reqId, status, limit: 200 }), [reqId, status])
  // `recounts` is not used in the call. It is a dependency just so that a higher number starts a
  // new read for the same item.
  const layers = useAsyncData(() => requirementsAdminApi.layers({ reqId }), [reqId, recounts])
  // −1 means unknown. The button is disabled for −1 and for 0 but words them differently; with 5
  // it reads as 5 questions and opens the drill.
  const count = questionCountOf(item)

  // Narrows the drill to one mode. A tier without a label is shown as it came, and a missing
  // difficulty becomes a dash.
  const pick = (mode: RequirementModeEntry) =>
    onDrill({
      reqId,
      modeId: mode.modeId,
      title: `${itemNameOf(item)} · ${MODE_TIER_LABELS[mode.tier] ?? mode.tier}`,
      subtitle: `${modeSummaryLine(mode, ' · ')} · 难度 ${mode.难度 ?? '—'}`,
    })

  // Data is tested before the error, so a failed recount keeps the last tree under a warning, and
  // the full error box appears just when there is no tree at all. `revealHead` is a module
  // function, so its identity is stable and React does not call it again at every render. It runs
  // when a picked card mounts, or when the item chosen by default is then clicked and the ref
  // changes from undefined.
  return (
    <Card
      ref={isPicked ? revealHead : undefined}
      className={styles.detail}
      title={
        <>
          {shortNameOf(item)} <Chip>{kindLabelOf(item)}要求</Chip>
        </>
      }
      note={[part, domain, stage, topic, grades].filter(Boolean).join(' · ')}
    >
      <p className={styles.id}>{reqId}</p>
      <p className={styles.stem}>{item.text}</p>
      <div className="row">
        <span className="small">题库题量</span>
        <Button
          small
          tone="soft"
          disabled={count <= 0}
          title={count > 0 ? `点击查看这 ${count} 道题` : undefined}
          onClick={() => onDrill(wholeItemScope(item))}
        >
          {count < 0 ? '未知(统计失败或后端未提供)' : `${count} 题`}
          {count > 0 && <u>查看</u>}
        </Button>
        {item.isSpecial && <Chip tone="violet">专项训练</Chip>}
      </div>
      <LayerSummaryBar item={item} />
      <div className="row">
        <span className="small">模板状态:</span>
        <Segmented label="模板状态" options={TEMPLATE_STATUSES} value={status} onChange={setStatus} />
        <Button small onClick={templates.reload}>
          刷新
        </Button>
      </div>
      {layers.data && layers.error && (
        <Notice tone="warn">
          {`⚠️ 分支题量刷新失败:${inPlainWords(layers.error)} —— 下面是**上一次**成功统计的结果,数字可能已过时`}
        </Notice>
      )}
      {layers.data ? (
        <LayerTree layers={layers.data} itemName={itemNameOf(item)} reloading={layers.loading} onPick={pick} />
      ) : layers.error ? (
        <LoadErrorState message={layers.error} onRetry={layers.reload} />
      ) : (
        <LoadingState />
      )}
      <section className={styles.section}>
        <h3>模板覆盖(内容资产层 · 与上面的 L4 是两条独立出题路径)</h3>
        <Loaded of={templates} blank>
          {(answer) => <CoveringTemplates answer={answer} all={status === 'all'} itemsById={itemsById} />}
        </Loaded>
      </section>
    </Card>
  )
})
