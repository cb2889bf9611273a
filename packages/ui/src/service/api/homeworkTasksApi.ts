import { del, get, post, put } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

export type HomeworkTask = {
  id: string
  dateKey: string
  subject?: string
  content: string
  detail?: string
  done: boolean
  doneBy?: 'manual' | 'ai'
  doneReason?: string
  donePaperId?: string
  edited?: boolean
}

export type HomeworkTaskBatch = { id: string; status: 'parsing' | 'failed' | (string & {}); error?: string }

export type HomeworkAutoCheck = { status: 'running' | 'done' | 'failed'; reason?: string }

export type HomeworkTaskDay = {
  tasks: HomeworkTask[]
  batches: HomeworkTaskBatch[]
  autoCheck?: HomeworkAutoCheck | null
}

type TaskFields = { dateKey: string; subject?: string; content: string; detail?: string }

const tasks = (studentId: string) => path`/students/${studentId}/homework-tasks`

export const homeworkTasksApi = {
  availability: (studentId: string) => get<{ enabled: boolean }>(path`${tasks(studentId)}/availability`),
  list: (studentId: string, { dateKey, from, to }: { dateKey?: string; from?: string; to?: string } = {}) =>
    get<HomeworkTaskDay>(path`${tasks(studentId)}${listQuery({ dateKey, from, to })}`),
  days: (studentId: string, from: string, to: string) =>
    get<unknown>(path`${tasks(studentId)}/days?from=${from}&to=${to}`),
  batch: (studentId: string, batchId: string) => get<HomeworkTaskBatch>(path`${tasks(studentId)}/batches/${batchId}`),
  autoCheck: (studentId: string, dateKey: string) => post(path`${tasks(studentId)}/auto-check`, { dateKey }),
  ackBatch: (studentId: string, batchId: string) => post(path`${tasks(studentId)}/batches/${batchId}/ack`, {}),
  /** Tasks that a parent confirmed stay when the pupil clears. */
  clearDay: (studentId: string, dateKey: string) =>
    del<{ cleared: number; kept: number }>(path`${tasks(studentId)}/day/${dateKey}`),
  /** The assignment sheet becomes tasks of that day in the background. */
  createBatch: (studentId: string, batch: { dateKey: string; images?: string[]; text?: string }) =>
    post<HomeworkTaskBatch>(path`${tasks(studentId)}/batches`, batch),
  create: (studentId: string, task: TaskFields) => post<HomeworkTask>(tasks(studentId), task),
  update: (studentId: string, taskId: string, fields: Partial<TaskFields> & { done?: boolean }) =>
    put<HomeworkTask>(path`${tasks(studentId)}/${taskId}`, fields),
  remove: (studentId: string, taskId: string) => del(path`${tasks(studentId)}/${taskId}`),
  removeBatch: (studentId: string, batchId: string) => del(path`${tasks(studentId)}/batches/${batchId}`),
}
