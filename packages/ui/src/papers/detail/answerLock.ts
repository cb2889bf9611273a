// Where else on the page the answer of a locked question would show. In doubt the answer stays hidden.
import { createContext } from 'react'
import type { ExamPaper, KnowledgeGap, PaperQuestionRow, QuestionSegment } from '#service/api/examPapersApi.ts'
import { questionStateOf } from './questions/questionState.ts'
import { usableBoxOf } from './recognition/recognitionLabels.ts'
import { matchQuestionSegment, partsOf } from './recognition/segmentMatch.ts'

export const ANSWER_LOCK_TEXT = '先把这道错题的相似题练一遍：练完这里显示判题结果，也才能重新分析或听讲解。'

export const lockedQuestionsOf = (paper: ExamPaper, isPupil: boolean): PaperQuestionRow[] =>
  (paper.questions ?? []).filter((q) => questionStateOf(q, isPupil).answersLocked)

/** Those of the open paper, for all that is drawn in it. */
export const LockedQuestions = createContext<PaperQuestionRow[]>([])

/** Whether what is told of a gap gives away a locked question. */
export const isGapLocked = ({ questionNos = [] }: KnowledgeGap, locked: PaperQuestionRow[]): boolean =>
  locked.some(({ questionNo }) => !questionNo || questionNos.length === 0 || questionNos.includes(questionNo))

/** A question that fits no segment may be in any that stands on its page or has no place. */
export const isSegmentLocked = (segments: QuestionSegment[], index: number, locked: PaperQuestionRow[]): boolean =>
  locked.some((q) => {
    const match = matchQuestionSegment(segments, { ...q, positionUsable: Boolean(usableBoxOf(q)) })
    if (match) return match.index === index
    const parts = partsOf(segments[index])
    return parts.length === 0 || parts.some(({ pageIndex }) => pageIndex === q.pageIndex)
  })
