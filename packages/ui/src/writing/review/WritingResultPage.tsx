/*
 * Shows the evaluation of one conception card, with the version comparison below it. The outer
 * component settles which student and card are meant; the inner one loads the card and chooses
 * between loading, error and content. The comparison is drawn even when no review exists, since it
 * depends only on the card's segments.
 */
import { useParams } from 'react-router'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { writingApi } from '#service/api/writingApi.ts'
import { WRITING_HOME_PATH, writingWorkshopPath } from '../cards.ts'
import { findGenre, stageLabel } from '../genres.ts'
import { HintNote } from '../pieces.tsx'
import { NO_SCORE_NOTE, ReviewPanel, revisionLine, StaleReviewNotice } from './ReviewPanel.tsx'
import { VersionComparison } from './VersionComparison.tsx'

/**
 * The key joins student and card, so a change of either remounts Result. The section, range and
 * comparison picked for one card therefore never carry over to the next.
 */
export function WritingResultPage() {
  const studentId = useCurrentStudentId()
  const { workspaceId = '' } = useParams()
  return (
    <div className="page">
      {studentId ? (
        <Result key={`${studentId}/${workspaceId}`} studentId={studentId} workspaceId={workspaceId} />
      ) : (
        <LoadErrorState message="先选择孩子。" />
      )}
    </div>
  )
}

function Result({ studentId, workspaceId }: { studentId: string; workspaceId: string }) {
  // The dependency list repeats both arguments of the request, so a new id loads again.
  const loaded = useAsyncData(() => writingApi.detail(studentId, workspaceId), [studentId, workspaceId])
  const { data: card, error, reload } = loaded
  if (loaded.initialLoading) return <LoadingState label="正在读评价..." />
  // Also covers a load that ended with neither error nor card; below this line card is certain to
  // exist.
  if (error || !card) return <LoadErrorState message={error ?? '构思卡不存在。'} onRetry={reload} />

  const { review } = card
  // May find nothing for a genre id this page doesn't know; the note then uses the card's own
  // genreName and leaves out the stage.
  const genre = findGenre(card.genreId)
  return (
    <>
      <PageHead
        title={`构思评价 · ${card.genreName}`}
        note={`${genre ? `${genre.name} · ${stageLabel(card.stage)}` : card.genreName} · 只看方向，不看分数`}
      >
        <ButtonLink to={writingWorkshopPath({ workspaceId })}>回到构思卡</ButtonLink>
        <ButtonLink to={WRITING_HOME_PATH}>我的构思卡</ButtonLink>
      </PageHead>
      {review ? (
        <>
          <Card
            title="这份构思"
            note={revisionLine(review)}
            actions={
              <span className="muted">
                分数：<b>—</b>
              </span>
            }
          >
            <HintNote>{review.scoreNote || NO_SCORE_NOTE}</HintNote>
            {review.stale && <StaleReviewNotice />}
          </Card>
          <ReviewPanel review={review} />
        </>
      ) : (
        <Card>
          <EmptyState
            title="还没有生成评价"
            description="构思十步全部通过后就能生成 —— 回到构思卡，点右上角「生成构思评价」。"
          />
        </Card>
      )}
      <VersionComparison studentId={studentId} workspaceId={workspaceId} segments={card.segments ?? []} />
    </>
  )
}
