// The time that pupils spend on the pages of the trainings.
import type { BehaviourEvent } from '#api/behaviorApi.ts'
import { TRAINING_ITEMS, type TrainingItem } from '#domain/trainings.ts'
import { perPupil } from '#server/store.ts'
import { bookStudy } from './studyTime.ts'
import { bookTraining } from './trainingGoals.ts'

/** The page of the grammar points is read, and its answers are given elsewhere; reading is timed by its answers alone. */
const TIMED_BY_STAY = TRAINING_ITEMS.filter(({ key, metering }) => metering === 'page' || key === 'grammar-en')
/** A page that tells nothing for longer was left open. */
const LONGEST_SECONDS = 30 * 60
/** Typing sends an event a key; a stay is booked by the minute and when it ends. */
const BOOKED_EVERY_SECONDS = 60

/** `since` is in milliseconds. */
const stayOf = perPupil('trainingStay', 1, (): { key?: string; since: number; isHidden?: boolean } => ({ since: 0 }))

/** Study in any case, and progress towards the goals of a training that is metered by its pages. */
function bookStay(studentId: string, { key, metering, subject, name }: TrainingItem, seconds: number): void {
  if (metering === 'page') bookTraining(studentId, key, { seconds })
  else bookStudy(studentId, seconds, { subject, topic: name })
}

export function followStay(studentId: string, { eventType, clientClock, payload }: BehaviourEvent): void {
  const stay = stayOf(studentId)
  const at = Math.min(Date.parse(clientClock), Date.now())
  if (!(at >= stay.since)) return
  const seconds = Math.round((at - stay.since) / 1000)
  const isTurn = /^(page|session|app)_/.test(eventType)
  if (!isTurn && seconds < BOOKED_EVERY_SECONDS) return
  // Nobody knows when the window of an earlier session went.
  const training = TIMED_BY_STAY.find(({ key }) => key === stay.key)
  if (training && !stay.isHidden && seconds > 0 && eventType !== 'session_start') {
    bookStay(studentId, training, Math.min(seconds, LONGEST_SECONDS))
  }
  stay.since = at
  if (eventType.startsWith('app_')) stay.isHidden = eventType === 'app_background'
  else if (eventType === 'session_start') Object.assign(stay, { key: undefined, isHidden: false })
  else if (isTurn) {
    const { page = '' } = (eventType === 'page_enter' && (payload as { page?: string })) || {}
    stay.key = TIMED_BY_STAY.find(({ route }) => page.startsWith(route))?.key
  }
}
