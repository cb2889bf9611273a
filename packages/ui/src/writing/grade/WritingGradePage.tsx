/*
 * Loads one piece of writing for the chosen student and shows its grade, with a way to have it
 * graded again. Data flows down from the loader to `GradeView` and its report; a new grade reaches
 * the report through a reload, not from the answer itself. A `RegradeState` drives the rest: idle,
 * confirm, busy, then done or error, where an error may lead back to busy by a retry. Grading
 * costs one use, so it starts behind a confirmation, and a retry first looks for a grade already
 * stored.
 */
import { useState } from 'react'
import { useParams } from 'react-router'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { type WritingGrade, type WritingWorkspace, writingApi } from '#service/api/writingApi.ts'
import { WRITING_HOME_PATH, writingPaperPath } from '../cards.ts'
import { findGenre, stageLabel } from '../genres.ts'
import { GRADE_MAX_TOTAL, shownBand } from '../grades.ts'
import { GradeReport } from './GradeReport.tsx'
import { classifyGradeFailure, isSameGrade, type RegradeState } from './gradeView.ts'

export function WritingGradePage() {
  const studentId = useCurrentStudentId()
  // A missing route parameter becomes an empty string, which the loader treats like a missing
  // student: it sends no request and yields null.
  const { workspaceId = '' } = useParams()
  const detail = useAsyncData(
    async () => (studentId && workspaceId ? writingApi.detail(studentId, workspaceId) : null),
    [studentId, workspaceId],
  )
  // This return must stay below the hooks, which React needs to run in the same order on each
  // render.
  if (!studentId) return <LoadErrorState message="先选择孩子。" />
  return (
    <div className="page">
      <Loaded of={detail} label="正在读评分…">
        {(card) =>
          card ? (
            <GradeView studentId={studentId} workspaceId={workspaceId} card={card} reload={detail.reload} />
          ) : (
            <LoadErrorState message="这篇不存在或不属于这个孩子。" onRetry={detail.reload} />
          )
        }
      </Loaded>
    </div>
  )
}

interface GradeViewProps {
  studentId: string
  workspaceId: string
  card: WritingWorkspace
  /**
   * Loads the card again, which is how a new grade gets into the report.
   */
  reload: () => void
}

function GradeView({ studentId, workspaceId, card, reload }: GradeViewProps) {
  const { grade } = card
  const action = useAction()
  const [state, setState] = useState<RegradeState>({ kind: 'idle' })
  const rest = () => setState({ kind: 'idle' })
  // Null for an unknown genre; the heading then uses the name stored on the card. A genre in
  // preparation is still found.
  const genre = findGenre(card.genreId)
  const home = `${WRITING_HOME_PATH}?genre=${encodeURIComponent(card.genreId)}`

  /** The try before may have worked without an answer, and another one would cost again. */
  async function retry() {
    // Read anew because `card` still holds what was loaded before the attempt. If this request
    // fails, the whole retry fails and no grading is started.
    const stored = (await writingApi.detail(studentId, workspaceId))?.grade
    // With 45 shown and 50 stored, the stored grade is returned and counts as the result. An equal
    // or missing one is taken to mean that the earlier try left nothing, so grading is asked for
    // again.
    return stored && !isSameGrade(stored, grade) ? stored : ask()
  }
  const ask = () => writingApi.gradeArticle(studentId, workspaceId, { force: true })
  // Takes the work as a function, so that a confirmed request and a retry share the same path
  // through busy to done or error.
  const regrade = (work: () => Promise<WritingGrade>) => {
    // Leaving `confirm` also closes the dialog, which is open in that state alone.
    setState({ kind: 'busy' })
    action.run(work, {
      onDone: (next) => {
        const message = `重新评完了：${next.total} / ${GRADE_MAX_TOTAL}（${shownBand(next)}）。下面的分数与评语已经换成这一版。`
        // The message names the total, so a grade that puts the reader first skips it; otherwise
        // the mark would stand openly above a report that folds it away.
        setState(next.readerFirst ? { kind: 'idle' } : { kind: 'done', message })
        reload()
      },
      // The old grade stays on the page, since nothing is reloaded here.
      onFailed: (failure) => setState({ kind: 'error', ...classifyGradeFailure(failure) }),
    })
  }

  return (
    <>
      <PageHead
        title={`中考评分 · ${card.genreName}`}
        note={`${genre ? `${genre.name} · ${stageLabel(card.stage)}` : card.genreName} · 按中考常见标准估分，满分 ${GRADE_MAX_TOTAL} 分`}
      >
        {grade && (
          <Button
            busy={action.busy()}
            title="按现在的稿子再评一次，会用掉 1 次批改次数"
            onClick={() => setState({ kind: 'confirm' })}
          >
            {action.busy() ? '重新评价中…' : '重新评价'}
          </Button>
        )}
        <ButtonLink tone="primary" to={writingPaperPath({ workspaceId })}>
          打开稿纸
        </ButtonLink>
        <ButtonLink to={home}>回到文章列表</ButtonLink>
      </PageHead>

      {grade ? (
        <>
          <RegradeStatus state={state} onRetry={() => regrade(retry)} onClose={rest} />
          <GradeReport grade={grade} article={card.article ?? []} />
          <ConfirmModal
            open={state.kind === 'confirm'}
            title="重新评价这篇文章？"
            confirmText="确定重新评价"
            onConfirm={() => regrade(ask)}
            onCancel={rest}
          >
            <p>
              按<b>现在这份稿子</b>重新评一次：会用掉 <b>1 次批改次数</b>
              {'， 上面的分数、读后感与评语会换成新的一版（可能和这一版不一样）。文章内容不会改。'}
            </p>
            {grade.stale && <p className="muted">现在显示的是改稿之前那一版，重新评价会按改过之后的稿子算。</p>}
          </ConfirmModal>
        </>
      ) : (
        <Card>
          <EmptyState
            title="这篇还没有评分"
            description={
              card.articleEndingId
                ? '回到文章列表，点这张卡上的「评分」——一次调用就够，评完这里会有分数与改进意见。'
                : '先把最后一段标记为结尾（在稿纸最下面），这篇算写完了才能按中考标准评分。'
            }
            action={
              <ButtonLink tone="soft" to={home}>
                回到文章列表
              </ButtonLink>
            }
          />
        </Card>
      )}
    </>
  )
}

/**
 * Closing a notice puts the state back to idle and leaves the grade as it is.
 */
function RegradeStatus({ state, onRetry, onClose }: { state: RegradeState; onRetry: () => void; onClose: () => void }) {
  if (state.kind === 'busy') return <Notice>正在重新评价…这一步要重新读一遍全文，请稍等，别关页面。</Notice>
  if (state.kind === 'done') {
    return (
      <Notice tone="ok">
        <div className="row spread">
          <p>{state.message}</p>
          <Button small onClick={onClose}>
            知道了
          </Button>
        </div>
      </Notice>
    )
  }
  // Idle and confirm show nothing. Past this line the type is narrowed to the error state, which
  // alone has `retryable`; when that is false, a sentence against trying again takes the place of
  // the retry button.
  if (state.kind !== 'error') return null
  return (
    <Notice tone="bad">
      <div className="row spread">
        <p>
          <b>这次没评成：</b>
          {state.message}
          {!state.retryable && ' 这不是你操作的问题，先按已有建议改，不用在这里反复点。'}
        </p>
        <div className="row">
          {state.retryable && (
            <Button small onClick={onRetry}>
              再试一次
            </Button>
          )}
          <Button small onClick={onClose}>
            关闭
          </Button>
        </div>
      </div>
    </Notice>
  )
}
