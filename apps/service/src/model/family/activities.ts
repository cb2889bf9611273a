import { randomUUID } from 'node:crypto'
import type { ActivityRecord } from '#api/activitiesApi.ts'
import { now } from '#server/days.ts'
import { perPupil } from '#server/store.ts'

/** What a parent's feed tells of and no other record keeps; answers and sessions join it by themselves. */
export const bookedActivitiesOf = perPupil('activities', 1, (): ActivityRecord[] => [])

export function bookActivity(studentId: string, type: string, payload: ActivityRecord['payload']): void {
  bookedActivitiesOf(studentId).push({ _id: randomUUID(), type, payload, createdAt: now() })
}
