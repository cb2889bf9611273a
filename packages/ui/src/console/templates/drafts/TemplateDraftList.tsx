/*
 * Lists template drafts of one status and lets those not yet closed be promoted, merged or
 * rejected. The status feeds usePagedList, and a single useDraftActions serves the whole queue,
 * giving each card the part that belongs to its id. A card's button sends its request through that
 * part, after which the queue is fetched again and the outcome is told in the card, or above the
 * list if the draft has left it. The only state a card holds is the rejection reason being typed.
 */
import { useState } from 'react'
import { CONTRIBUTION_PAGE_SIZE, TEMPLATE_DRAFT_STATUS_LABELS } from '#domain/contributionLabels.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { questionDraftsAdminApi as api, type TemplateDraft } from '#service/api/questionDraftsAdminApi.ts'
import { FilterBar, FilterInput } from '../../shared/FilterBar.tsx'
import { Pager } from '../../shared/Pager.tsx'
import { formatLocalDateTime } from '../../shared/times.ts'
import { usePagedList } from '../../shared/usePagedList.ts'
import styles from '../templates.module.css'
import { type DraftActions, StatusChips, statusTone, useDraftActions } from './queuePieces.tsx'

/**
 * Chips are drawn in this order, and only for the statuses named here.
 */
export const TEMPLATE_DRAFT_STATUS_ORDER = ['pending_review', 'promoted', 'merged', 'rejected']
/**
 * Drafts with these statuses lose their action bar. The test is for exclusion, so a status unknown
 * to this list still offers the buttons.
 */
const CLOSED = ['promoted', 'merged', 'rejected']

export function TemplateDraftList() {
  // The key differs from the one used for question drafts, so each list remembers its own status.
  const [status, setStatus] = usePersistentState<string>('admin.contributionDrafts.tStatus', 'pending_review')
  const queue = usePagedList(
    ({ page, pageSize }) => api.listTemplateDrafts({ status: status || undefined, page, pageSize }),
    status,
    { pageSize: CONTRIBUTION_PAGE_SIZE },
  )
  const actions = useDraftActions(queue, queue.data?.items)

  // All three steps belong together: page 3 of the pending drafts means nothing among the rejected
  // ones, and a notice about a draft that is not in the new list would otherwise be shown above it
  // as left behind.
  const choose = (next: string) => {
    setStatus(next)
    queue.setPage(1)
    actions.forget()
  }

  return (
    <>
      <div className="row">
        <StatusChips
          order={TEMPLATE_DRAFT_STATUS_ORDER}
          labels={TEMPLATE_DRAFT_STATUS_LABELS}
          value={status}
          onChange={choose}
        />
      </div>
      {actions.leftBehind}
      <Loaded blank of={queue}>
        {({ items }) =>
          items?.length ? (
            <ul className={styles.entries}>
              {items.map((draft) => (
                <TemplateDraftCard key={draft.id} draft={draft} actions={actions.of(draft.id)} />
              ))}
            </ul>
          ) : (
            <EmptyState title="该筛选下暂无模板草稿。" />
          )
        }
      </Loaded>
      <Pager of={queue} />
    </>
  )
}

/**
 * A duplicate hit disables promotion only, leaving merging and rejection open. Merging passes the
 * id of the template that was hit, or undefined when that id is missing or empty.
 */
function TemplateDraftCard({ draft, actions }: { draft: TemplateDraft; actions: DraftActions }) {
  const { id, type, difficulty, knowledgePointId, status, duplicateHit, duplicateOfTemplateId } = draft
  // The text belongs to this card and survives a refresh of the queue as long as the draft stays
  // listed, since cards are keyed by draft id. Left empty, it is sent as 'other'.
  const [reason, setReason] = useState('')
  // This is called while the buttons render, so work has to be a function: passing a promise would
  // send the request on each render instead of on a click. The second argument is the text told on
  // success.
  const does = (work: () => Promise<unknown>, done: string) => firstClick(() => actions.act(work, done))
  return (
    <li>
      <div className={styles.lines}>
        <b>{`${type} · 难度 ${difficulty} · 考点 ${knowledgePointId ?? ''}`}</b>
        <div className={styles.chips}>
          <Chip tone={statusTone(status)}>{TEMPLATE_DRAFT_STATUS_LABELS[status] ?? status}</Chip>
          <span className="small">{`能力维度 ${draft.capability_impact?.length ?? 0} 项`}</span>
          <span className="small">{`错因 ${draft.error_types?.length ?? 0} 项`}</span>
          <span className="small">{`来源草稿 ${draft.derivedFromDraftId ?? ''}`}</span>
          <span className="small">{formatLocalDateTime(draft.createdAt)}</span>
        </div>
        {duplicateHit && (
          <p className={styles.warn}>{`与既有模板重复（${duplicateOfTemplateId || '未知'}），应「并入」而非转正`}</p>
        )}
      </div>
      {!CLOSED.includes(status) && (
        <FilterBar>
          <Button
            tone="primary"
            disabled={actions.busy || duplicateHit}
            title={duplicateHit ? '查重命中，请改走「并入」' : '写入正式模板库（入库前必跑三层查重）'}
            onClick={does(() => api.promoteTemplateDraft(id), '已转正为正式模板')}
          >
            转正为正式模板
          </Button>
          <Button
            disabled={actions.busy}
            onClick={does(() => api.mergeTemplateDraft(id, duplicateOfTemplateId || undefined), '已并入既有模板')}
          >
            并入既有模板
          </Button>
          <FilterInput width={160} placeholder="驳回理由码" value={reason} onChange={setReason} />
          <Button
            disabled={actions.busy}
            onClick={does(() => api.rejectTemplateDraft(id, reason || 'other'), '已驳回')}
          >
            驳回
          </Button>
        </FilterBar>
      )}
      {actions.notice}
    </li>
  )
}
