/*
 * Lists a pupil's writing cards, filters them by whether they have a grade, and starts grading,
 * viewing and deleting. The list and the action runner belong to the caller. State here covers
 * just the chosen filter and the card that is open in the viewer or up for deletion. Once a card
 * has been graded or deleted, the list is asked to reload instead of being patched in place, so
 * what is shown comes from `list`.
 */
import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { type WritingWorkspaceSummary as Summary, writingApi } from '#service/api/writingApi.ts'
import { useAuth } from '#service/session.tsx'
import { workspaceDisplayTitle } from '../cards.ts'
import type { WritingGenre } from '../genres.ts'
import { GRADE_MAX_TOTAL, shownBand } from '../grades.ts'
import { ArticleViewerModal, type ViewerTarget } from './ArticleViewerModal.tsx'
import { DeleteCardDialog } from './DeleteCardDialog.tsx'
import styles from './home.module.css'
import { WorkspaceListItem } from './WorkspaceListItem.tsx'

/**
 * The keys are the values of the filter state, and their order is the order of the buttons.
 */
const FILTERS = { all: '全部', draft: '未评分', reviewed: '已评分' }

interface ListProps {
  studentId: string
  /**
   * Only passed on to the items for display; the cards are not narrowed by it here.
   */
  genre: WritingGenre
  list: AsyncData<{ items: Summary[] }>
  action: Action
}

export function CardList({ studentId, genre, list, action }: ListProps) {
  const { isStudent, isParent, isAdmin } = useAuth()
  const [filter, setFilter] = useState('all')
  const [viewed, setViewed] = useState<ViewerTarget | null>(null)
  const [doomed, setDoomed] = useState<Summary | null>(null)
  // Empty until data arrives, so an empty array alone does not mean that the pupil has no cards.
  const cards = list.data?.items ?? []
  // The buttons go with the last card but one, and no filter may then hide the one that is left.
  const canFilter = cards.length > 1
  // With `reviewed` the right side is true and graded cards match; with `draft` it is false and
  // those without a grade match. When the buttons are gone the filter is ignored but not reset, so
  // it applies again once there are two cards.
  const shown = cards.filter(
    ({ grade }) => !canFilter || filter === 'all' || Boolean(grade) === (filter === 'reviewed'),
  )

  // The workspace id given to `run` is the one each row passes to `busy`, so grading one card
  // marks that row and not its neighbours.
  const grade = ({ workspaceId }: Summary) =>
    action.run(() => writingApi.gradeArticle(studentId, workspaceId), {
      id: workspaceId,
      // Null for a `readerFirst` answer, as there is no score to announce; `onDone` then passes on
      // the reader's words, if there are any.
      done: (answer) =>
        answer.readerFirst
          ? null
          : `评完了：${answer.total} / ${GRADE_MAX_TOTAL}（${shownBand(answer)}）。点「看评价」看优劣与改进意见。`,
      onDone: ({ reader, readerFirst }) => {
        if (readerFirst && reader) action.tell(reader, 'info')
        // Runs for both kinds of answer.
        list.reload()
      },
      // A lost reply may have left a grade all the same.
      onFailed: list.refresh,
    })
  function view(card: Summary) {
    const { text, empty } = workspaceDisplayTitle(card)
    // The display title comes after the spread so that it replaces the card's own. The viewer
    // keeps this copy, and a later reload of the list does not change it.
    setViewed({ ...card, title: text, titleEmpty: empty })
  }
  // Called once the dialog reports success; the deletion itself does not happen here. The card is
  // passed as an argument, so its title is still at hand for the message after `doomed` has been
  // cleared.
  function deleted(card: Summary) {
    setDoomed(null)
    action.tell(`已删除 ${workspaceDisplayTitle(card).text}。这篇的正文与批改记录一起清掉了，不能恢复。`)
    list.reload()
  }

  // The states are tested separately, so an error can stand above cards that are still held. The
  // invitation to start waits for `loaded`, or it would flash up during the first load. A filter
  // without matches gets its own message, since cards do exist. `onDelete` is handed over only for
  // a student who is neither parent nor admin.
  return (
    <section className={styles.list}>
      <header className="row spread">
        <div className="row">
          <h2>继续上次</h2>
          {cards.length > 0 && <span className="small">{`${cards.length} 张`}</span>}
        </div>
        {canFilter && (
          <fieldset className="row" aria-label="按状态筛选">
            {Object.entries(FILTERS).map(([key, label]) => (
              <ChipButton key={key} on={key === filter} onClick={() => setFilter(key)}>
                {label}
              </ChipButton>
            ))}
          </fieldset>
        )}
      </header>
      {list.initialLoading && <LoadingState label="正在读构思卡…" />}
      {list.error && <LoadErrorState message={list.error} onRetry={list.reload} />}
      {list.loaded && cards.length === 0 && (
        <Card>
          <EmptyState title="还没有构思卡" description="点上面的「开始新的构思」，第一步只要写清题目。" />
        </Card>
      )}
      {cards.length > 0 && shown.length === 0 && <Card className="muted">这个筛选下还没有卡。</Card>}
      {shown.length > 0 && (
        <ul>
          {shown.map((card) => (
            <WorkspaceListItem
              key={card.workspaceId}
              card={card}
              pageGenre={genre}
              grading={action.busy(card.workspaceId)}
              onGrade={() => grade(card)}
              onView={() => view(card)}
              onDelete={isStudent && !isParent && !isAdmin ? () => setDoomed(card) : undefined}
            />
          ))}
        </ul>
      )}
      <p className="small">议论文、说明文、应用文、读后感、想象与续写 5 种文体在筹备中 —— 点右上「换个文体」看全貌。</p>
      {viewed && <ArticleViewerModal studentId={studentId} target={viewed} onClose={() => setViewed(null)} />}
      {doomed && (
        <DeleteCardDialog
          studentId={studentId}
          card={doomed}
          onDeleted={() => deleted(doomed)}
          onCancel={() => setDoomed(null)}
        />
      )}
    </section>
  )
}
