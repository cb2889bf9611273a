import { post } from './http.ts'
import { path } from './path.ts'

export type DefectProbeStep = {
  round: number
  question?: string
  done: boolean
  verdict?: 'mastered' | (string & {})
  feedback?: string
  answerFeedback?: string
  correctAnswer?: string
  explanation?: string
}

export const defectMiningApi = {
  /** Opens the probe; with an answer it answers the question asked last. */
  probe: (studentId: string, attemptId: string, answer?: string) =>
    post<DefectProbeStep>(path`/students/${studentId}/defect-mining/probe`, { attemptId, answer }),
}
