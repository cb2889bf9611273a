import type { ClassicalRecallJudgement } from '#service/api/classicalWordsApi.ts'

export interface ClassicalAnswerState {
  picked: number | null
  result: 'none' | 'right' | 'wrong'
  /** The word was due when the pick was submitted; a wrong pick has moved its due day since. */
  wasDue?: boolean
}

export const INITIAL_ANSWER: ClassicalAnswerState = { picked: null, result: 'none' }

export interface ClassicalRecallState {
  text: string
  status: 'idle' | 'pending' | 'done'
  result: ClassicalRecallJudgement | null
  /** The usage was recalled before this attempt. */
  wasPurple: boolean
}

export const EMPTY_RECALL: ClassicalRecallState = { text: '', status: 'idle', result: null, wasPurple: false }
