import { windowStorage } from '#service/store.ts'

const keyOf = (taskId: string) => `hw-photo-retry:${taskId}`

/** When this window last had a task's recognition begun anew, in milliseconds; 0 for never. */
export const retriedAt = (taskId: string): number => Number(windowStorage.get(keyOf(taskId)))

export const noteRetry = (taskId: string) => windowStorage.set(keyOf(taskId), String(Date.now()))

export const forgetRetry = (taskId: string) => windowStorage.remove(keyOf(taskId))
