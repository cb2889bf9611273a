import type { TextSnapshot } from '#service/api/attemptsApi.ts'

/** The pupil's working answer to one question. */
export interface QuestionCardValue {
  answer: string
  reasoning: string
  verification: string
}

/** How an answer came about, as far as the question card sees it. */
export interface ProcessSignals {
  answerChanges?: TextSnapshot[]
  figureViewed?: boolean
  keyPointsRevealed?: boolean
  segmentRevealed?: boolean
  reviewSkipped?: boolean
}
