// Where else on the page the answer of a locked question would show. In doubt the answer stays hidden.
import type { ExamPaper, PaperQuestionRow, QuestionSegment } from '#service/api/examPapersApi.ts'
import { questionStateOf } from './questions/questionState.ts'
import { usableBoxOf } from './recognition/recognitionLabels.ts'
import { matchQuestionSegment, partsOf } from './recognition/segmentMatch.ts'

export const lockedQuestionsOf = (paper: ExamPaper, isPupil: boolean): PaperQuestionRow[] =>
  (paper.questions ?? []).filter((q) => questionStateOf(q, isPupil).answersLocked)

/** A question that fits no segment may be in any that stands on its page or has no place. */
export const isSegmentLocked = (segments: QuestionSegment[], index: number, locked: PaperQuestionRow[]): boolean =>
  locked.some((q) => {
    const match = matchQuestionSegment(segments, { ...q, positionUsable: Boolean(usableBoxOf(q)) })
    if (match) return match.index === index
    const parts = partsOf(segments[index])
    return parts.length === 0 || parts.some(({ pageIndex }) => pageIndex === q.pageIndex)
  })
