// The time that pupils spend on the pages of the trainings, and with the feedback on their answers.
import type { BehaviourEvent } from '#api/behaviorApi.ts'
import { findTrainingItem } from '#domain/trainings.ts'
import { bookStay } from '#model/family/studyTime.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { staysSince } from '#model/practice/presence.ts'
import { dayAgo } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { countTowardsGoals } from './trainingGoals.ts'

/** Typing sends an event a key; a stay is booked by the minute and when it ends. */
const BOOKED_EVERY = 60_000

/** Until when the pupil's stays are booked, in milliseconds. */
const bookedOf = perPupil('trainingStay', 2, () => ({ until: 0 }), { 2: () => ({}) })

/** What the feedback that is open is about. */
function lastTopicOf(studentId: string) {
  const { subject, topic } = attemptsOf(studentId, { from: dayAgo(1) }).at(-1) ?? {}
  return { subject, topic }
}

/** Books what the pupil's latest event has ended: as study, and for goals where a training's pages are metered. */
export function followStay(studentId: string, { eventType }: BehaviourEvent): void {
  const booked = bookedOf(studentId)
  const stays = staysSince(studentId, booked.until)
  const isTurn = /^(page|session|app|window)_/.test(eventType)
  if (!isTurn && sumOf(stays, ({ from, until }) => until - from) < BOOKED_EVERY) return
  for (const { training, ...stay } of stays) {
    const item = findTrainingItem(training)
    const about = item ? { subject: item.subject, topic: item.name } : lastTopicOf(studentId)
    const seconds = bookStay(studentId, stay, about)
    if (item?.metering === 'page')
      countTowardsGoals(studentId, training, { seconds, at: new Date(stay.until).toISOString() })
    booked.until = stay.until
  }
}
