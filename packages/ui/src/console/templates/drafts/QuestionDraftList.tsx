/*
 * Shows one page of contributed question drafts, narrowed by status and by the gap switch, with at
 * most one draft opened into an editor. The filters and the page go to usePagedList, whose items
 * become cards. The same queue is handed to useDraftActions, so a card's action refreshes the list
 * and its notice can outlast the card. Changes that could take the open editor off the screen wait
 * for settleUnsaved, and are dropped when it does not resolve to a truthy value.
 */
import { useState } from 'react'
import { CONTRIBUTION_PAGE_SIZE, DRAFT_STATUS_LABELS } from '#domain/contributionLabels.ts'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import {
  type ContributedQuestionDraft,
  contributionBasisText,
  questionDraftsAdminApi,
} from '#service/api/questionDraftsAdminApi.ts'
import { Pager } from '../../shared/Pager.tsx'
import { usePagedList } from '../../shared/usePagedList.ts'
import styles from '../templates.module.css'
import { QuestionDraftEditor } from './QuestionDraftEditor.tsx'
import { type DraftActions, StatusChips, statusTone, useDraftActions } from './queuePieces.tsx'

/**
 * This is the order in which the status chips appear. A status left out here gets no chip, though
 * its drafts can still be drawn.
 */
export const QUESTION_DRAFT_STATUS_ORDER = ['pending_review', 'candidate', 'promoted', 'linked', 'rejected']

export function QuestionDraftList() {
  // The chosen status is kept under this key, while the gap switch and the open draft start afresh
  // with each mount.
  const [status, setStatus] = usePersistentState<string>('admin.contributionDrafts.qStatus', 'pending_review')
  const [gapOnly, setGapOnly] = useState(false)
  const [openId, setOpenId] = useState<string | null>(null)
  // An empty status and a switched-off gap filter both become undefined, so that "off" is passed
  // as no filter rather than as false.
  const filters = { status: status || undefined, gapOnly: gapOnly || undefined }
  const queue = usePagedList(
    ({ page, pageSize }) => questionDraftsAdminApi.queue({ ...filters, page, pageSize }),
    filters,
    { pageSize: CONTRIBUTION_PAGE_SIZE },
  )
  // The listed items tell the hook whether the draft last acted on is still on the page. If it is
  // not, its notice appears above the list instead of in its card.
  const actions = useDraftActions(queue, queue.data?.items)
  const gapCount = queue.data?.gapCount

  /** All of these may take the open draft away. */
  const oncePermitted =
    <T,>(act: (to: T) => void) =>
    async (to: T) =>
      (await settleUnsaved()) && act(to)
  // The page goes back to 1 because a page number counts within the old status. The last notice is
  // cleared too, since its draft would usually be missing from the new list and the notice would
  // then stay above it.
  const choose = oncePermitted((next: string) => {
    setStatus(next)
    queue.setPage(1)
    actions.forget()
  })
  const chooseGaps = oncePermitted(setGapOnly)
  // One id is held, so opening a second draft closes the first, and choosing the open one again
  // sets null.
  const toggle = oncePermitted((id: string) => setOpenId(id === openId ? null : id))

  return (
    <>
      <div className="row spread">
        <div className="row">
          <StatusChips
            order={QUESTION_DRAFT_STATUS_ORDER}
            labels={DRAFT_STATUS_LABELS}
            value={status}
            onChange={choose}
          />
        </div>
        <ChipButton
          on={gapOnly}
          title="只看「该考点尚无 active 模板」的缺口项(优先消化)"
          onClick={() => chooseGaps(!gapOnly)}
        >
          {`只看考点缺口${gapCount ? `(${gapCount})` : ''}`}
        </ChipButton>
      </div>
      {actions.leftBehind}
      <Loaded blank of={queue}>
        {({ items }) =>
          items?.length ? (
            <ul className={styles.entries}>
              {items.map((draft) => (
                <QuestionDraftCard
                  key={draft.id}
                  draft={draft}
                  isOpen={draft.id === openId}
                  onToggle={() => toggle(draft.id)}
                  actions={actions.of(draft.id)}
                />
              ))}
            </ul>
          ) : (
            <EmptyState title="该筛选下暂无草稿。" />
          )
        }
      </Loaded>
      <Pager of={{ ...queue, setPage: oncePermitted(queue.setPage) }} />
    </>
  )
}

interface QuestionDraftCardProps {
  draft: ContributedQuestionDraft
  isOpen: boolean
  onToggle: () => void
  actions: DraftActions
}

/**
 * While the card is open, the notice is left to the editor, which receives the same actions; a
 * closed card draws it itself. The gap chip needs kpHasTemplate to be exactly false, so an absent
 * value raises no warning.
 */
function QuestionDraftCard({ draft, isOpen, onToggle, actions }: QuestionDraftCardProps) {
  const { id, content, status, type, difficulty, kpConfirmed, sources } = draft
  const point = draft.knowledgePointName || draft.knowledgePointId || '未确认'
  return (
    <li>
      <button type="button" className={styles.draftHead} aria-expanded={isOpen} onClick={onToggle}>
        <b>{content || '(题干为空)'}</b>
        <span className={styles.chips}>
          <Chip tone={statusTone(status)}>{DRAFT_STATUS_LABELS[status] ?? status}</Chip>
          <span className="small">{`${type} · 难度 ${difficulty}`}</span>
          <span className="small">{`考点：${point}${kpConfirmed ? '' : '（未确认）'}`}</span>
          {sources && <span className="small">{contributionBasisText(sources)}</span>}
          {draft.kpHasTemplate === false && <Chip tone="warn">考点缺口</Chip>}
          {draft.candidateTemplateDraftId && <Chip tone="violet">有候选模板</Chip>}
        </span>
        <i aria-hidden>{isOpen ? '▲' : '▼'}</i>
      </button>
      {isOpen ? <QuestionDraftEditor draftId={id} actions={actions} /> : actions.notice}
    </li>
  )
}
