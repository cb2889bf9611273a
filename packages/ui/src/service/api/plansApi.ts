import { get, getList, post, put } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/** Why the plan builder chose a task. */
export type PlanPick = {
  kind?: 'parent_order' | 'prereq' | 'fallback' | (string & {})
  reason?: 'unassessed' | 'low_confidence' | 'weak' | (string & {})
  prereqFor?: string
  masteryScore?: number
  confidence?: number
  lastAttemptAt?: string
}

export type PlanTask = {
  /** Any other kind practises a knowledge point. */
  kind: 'requirement' | 'reading' | 'training' | (string & {})
  subject: string
  content: string
  durationMinutes: number
  /** Minutes from midnight; 1440 and more fall on the next day. */
  startMinute?: number
  endMinute?: number
  /** Closes reading and trainings; everything else goes by study time. */
  status?: 'done' | (string & {})
  userLocked?: boolean
  reqId?: string
  knowledgeNodeId?: string
  trainingKey?: string
  aiNote?: string
  pick?: PlanPick
}

export type DayPlan = { tasks: PlanTask[]; revision: number; aiBrief?: string }

export type PlanPinResult = {
  /** The item was in that plan already. */
  duplicate: boolean
  date: string
  taskCount: number
  /** What was pinned or is a goal of that day, and has too little time in it. */
  leftOut?: string[]
}

export type KnowledgeOrder = { orderedReqIds?: string[]; orderedNodeIds?: string[] }

const plans = (studentId: string) => path`/students/${studentId}/plans`

export const plansApi = {
  /** Nothing as long as the day has no plan. */
  get: (studentId: string, date: string) => get<DayPlan | null>(path`${plans(studentId)}?date=${date}`),
  regenerate: (studentId: string, date: string) => post(path`${plans(studentId)}/regenerate`, { date }),
  getKnowledgeOrder: (studentId: string, subject?: string) =>
    getList<KnowledgeOrder>(
      path`${plans(studentId)}/knowledge-order${joinQuery(subject && param`subject=${subject}`)}`,
    ),
  setKnowledgeOrder: (studentId: string, subject: string, orderedNodeIds: string[], orderedReqIds: string[]) =>
    put(path`${plans(studentId)}/knowledge-order`, { subject, orderedNodeIds, orderedReqIds }),
  /** Without a day the backend picks the plan; the same goes for the other pins. */
  pinTopic: (studentId: string, nodeId: string, date?: string) =>
    post<PlanPinResult>(path`${plans(studentId)}/pin-topic`, { nodeId, date }),
  pinRequirement: (studentId: string, reqId: string, date?: string) =>
    post<PlanPinResult>(path`${plans(studentId)}/pin-topic`, { reqId, date }),
  pinTraining: (studentId: string, trainingKey: string, date?: string) =>
    post<PlanPinResult>(path`${plans(studentId)}/pin-training`, { trainingKey, date }),
}
