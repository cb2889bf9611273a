import { getList } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

export type ActivityRecord = {
  _id: string
  type: string
  payload: {
    nodeName?: string
    subject?: string
    total?: number
    correct?: number
    correctRate?: number
    times?: number
    masteryDelta?: number
    newMasteryScore?: number
    kind?: string
    date?: string
    taskCount?: number
    minutes?: number
    messageCount?: number
    reason?: string
  }
  /** How many like events were merged into this one. */
  count?: number
  createdAt: string
}

export const activitiesApi = {
  list: (studentId: string, limit = 20, group = false) =>
    getList<ActivityRecord>(
      path`/students/${studentId}/activities${joinQuery(param`limit=${limit}`, group && param`group=1`)}`,
    ),
}
