// Trainings whose work leaves no answers to count: their minutes are the time spent on their pages.
import type { BehaviourEvent } from '#api/behaviorApi.ts'
import { trainingRoute } from '#domain/trainings.ts'
import { perPupil } from '#server/store.ts'
import { bookTraining } from './trainingGoals.ts'

const TIMED_BY_STAY = ['writing-zh', 'grammar-en', 'classics-en', 'recite-en', 'english-tree-en']
/** A page that tells nothing for longer was left open. */
const LONGEST_SECONDS = 30 * 60
/** Typing sends an event a key; a stay is booked by the minute and when it ends. */
const BOOKED_EVERY_SECONDS = 60

/** `since` is in milliseconds. */
const stayOf = perPupil('trainingStay', 1, (): { key?: string; since: number; isHidden?: boolean } => ({ since: 0 }))

export function followStay(studentId: string, { eventType, clientClock, payload }: BehaviourEvent): void {
  const stay = stayOf(studentId)
  const at = Math.min(Date.parse(clientClock), Date.now())
  if (!(at >= stay.since)) return
  const seconds = Math.round((at - stay.since) / 1000)
  const isTurn = /^(page|session|app)_/.test(eventType)
  if (!isTurn && seconds < BOOKED_EVERY_SECONDS) return
  // Nobody knows when the window of an earlier session went.
  if (stay.key && !stay.isHidden && seconds > 0 && eventType !== 'session_start') {
    bookTraining(studentId, stay.key, { seconds: Math.min(seconds, LONGEST_SECONDS) })
  }
  stay.since = at
  if (eventType.startsWith('app_')) stay.isHidden = eventType === 'app_background'
  else if (eventType === 'session_start') Object.assign(stay, { key: undefined, isHidden: false })
  else if (isTurn) {
    const { page = '' } = (eventType === 'page_enter' && (payload as { page?: string })) || {}
    stay.key = TIMED_BY_STAY.find((key) => page.startsWith(trainingRoute(key)))
  }
}
