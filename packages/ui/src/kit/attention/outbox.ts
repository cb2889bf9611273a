import type { BehaviourEvent } from '#service/api/behaviorApi.ts'
import { webStorage } from '#service/store.ts'

/** An event and the pupil whose it is: on a shared device events may wait until their pupil signs in again. */
export interface OwnedEvent extends BehaviourEvent {
  studentId: string
}

const KEY = 'vellora_behavior_outbox'
const CAPACITY = 1000

function readAll(): (BehaviourEvent & Partial<OwnedEvent>)[] {
  const stored = webStorage.getJson(KEY)
  return Array.isArray(stored) ? stored.filter((event) => typeof event?.eventId === 'string') : []
}

/** What earlier runs of the page left for this pupil. Older versions stored no pupil; those events are taken over. */
export const readOutbox = (studentId: string): OwnedEvent[] =>
  readAll()
    .filter((event) => (event.studentId ?? studentId) === studentId)
    .map((event) => ({ ...event, studentId }))

/** Stores what waits and removes what has arrived. Everything else is another pupil's or window's and stays. */
export function updateOutbox(waiting: OwnedEvent[], arrived: ReadonlySet<string> = new Set()): void {
  const own = new Set(waiting.map(({ eventId }) => eventId))
  const others = readAll().filter(({ eventId }) => !own.has(eventId) && !arrived.has(eventId))
  const events = [...others, ...waiting].slice(-CAPACITY)
  if (events.length) webStorage.setJson(KEY, events)
  else webStorage.remove(KEY)
}
