// The time that pupils spend on the pages of the trainings.
import type { BehaviourEvent } from '#api/behaviorApi.ts'
import { findTrainingItem } from '#domain/trainings.ts'
import { bookStay } from '#model/family/studyTime.ts'
import { staysSince } from '#model/practice/presence.ts'
import { perPupil } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { countTowardsGoals } from './trainingGoals.ts'

/** Typing sends an event a key; a stay is booked by the minute and when it ends. */
const BOOKED_EVERY = 60_000

/** Until when the pupil's stays are booked, in milliseconds. */
const bookedOf = perPupil('trainingStay', 2, () => ({ until: 0 }), { 2: () => ({}) })

/** Books what the pupil's latest event has ended: as study, and for goals where a training's pages are metered. */
export function followStay(studentId: string, { eventType }: BehaviourEvent): void {
  const booked = bookedOf(studentId)
  const stays = staysSince(studentId, booked.until)
  const isTurn = /^(page|session|app|window)_/.test(eventType)
  if (!isTurn && sumOf(stays, ({ from, until }) => until - from) < BOOKED_EVERY) return
  for (const { training, ...stay } of stays) {
    const { subject, name, metering } = findTrainingItem(training)!
    const seconds = bookStay(studentId, stay, { subject, topic: name })
    if (metering === 'page') countTowardsGoals(studentId, training, { seconds, at: new Date(stay.until).toISOString() })
    booked.until = stay.until
  }
}
