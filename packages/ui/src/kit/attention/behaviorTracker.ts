import { behaviorApi } from '#service/api/behaviorApi.ts'
import { currentSession, getAccessToken } from '#service/identity.ts'
import { windowStorage } from '#service/store.ts'
import { type OwnedEvent, readOutbox, updateOutbox } from './outbox.ts'

type BehaviourEventType =
  | 'session_start'
  | 'session_end'
  | 'page_enter'
  | 'page_leave'
  | 'app_foreground'
  | 'app_background'
  | 'window_blur'
  | 'window_focus'
  | 'click'
  | 'scroll'
  | 'question_show'
  | 'answer_submit'
  | 'reasoning_input'
  | 'review_mark'

interface RecordedBehaviour {
  eventType: BehaviourEventType
  payload?: object
}

interface BehaviourSession {
  id: string
  /** Nobody else's events may run under this session. */
  studentId: string
  startedAt: number
  lastActiveAt: number
}

/** One pupil's time between `start` and `stop`. */
interface Run {
  studentId: string
  session: BehaviourSession
  /** The session's `lastActiveAt` that is in storage. */
  savedActivity: number
  /** When each ambient event was last recorded. */
  ambient: Map<BehaviourEventType, number>
  /** How long to wait after the next failure is twice this. */
  pause: number
  /** Before this time only a forced flush sends. */
  retryAt: number
  timers: ReturnType<typeof setInterval>[]
}

const SESSION_KEY = 'vellora_behavior_session'
const SESSION_GAP = 30 * 60_000
const SAVE_EVERY = 5_000
const FLUSH_EVERY = 10_000
const LONGEST_PAUSE = 300_000
/** The flush timer may tick a moment early; without this a retry would slip by a whole round. */
const TICK_SLACK = 500
const FULL = 50
/** Few enough for a request that outlives the page. */
const BATCH_SIZE = 100
const AMBIENT_GAP = 5_000

let run: Run | null = null
/** The running pupil's events that are not known to have arrived, oldest first. */
let waiting: OwnedEvent[] = []
const inFlight = new Set<string>()
const subscribers = new Set<(behaviour: RecordedBehaviour) => void>()

const newId = (): string =>
  globalThis.crypto?.randomUUID?.() ?? `evt-${Date.now()}-${Math.random().toString(36).slice(2, 10)}`

function record(eventType: BehaviourEventType, payload?: object): void {
  if (!run) return
  const now = Date.now()
  waiting.push({
    studentId: run.studentId,
    sessionId: run.session.id,
    eventType,
    clientClock: new Date(now).toISOString(),
    payload,
    eventId: newId(),
  })
  // In storage until its answer has come: a page that closes at any moment loses nothing.
  updateOutbox(waiting)
  run.session.lastActiveAt = now
  for (const subscriber of [...subscribers]) {
    try {
      subscriber({ eventType, payload })
    } catch {
      // A listener's fault is no reason to stop recording.
    }
  }
  if (waiting.length - inFlight.size >= FULL && maySend()) void flush()
}

const recordNow = (eventType: BehaviourEventType) => (): void => record(eventType, { at: Date.now() })

const maySend = (forced = false): boolean =>
  run !== null && (forced || performance.now() >= run.retryAt) && getAccessToken() !== null

async function flush(forced = false): Promise<void> {
  if (run && maySend(forced)) await send(run)
}

async function send(sender: Run): Promise<void> {
  const events = waiting.filter(({ eventId }) => !inFlight.has(eventId))
  if (!events.length) return
  for (const { eventId } of events) inFlight.add(eventId)
  const session = currentSession()
  const startedAt = performance.now()
  try {
    // Whoever signs in meanwhile must not deliver the rest; it waits for its own pupil.
    for (let next = 0; next < events.length && session === currentSession(); next += BATCH_SIZE) {
      const batch = events.slice(next, next + BATCH_SIZE)
      await behaviorApi.ingest(
        sender.studentId,
        batch.map(({ studentId, ...event }) => event),
      )
      const arrived = new Set(batch.map(({ eventId }) => eventId))
      waiting = waiting.filter(({ eventId }) => !arrived.has(eventId))
      updateOutbox(waiting, arrived)
    }
    sender.pause = FLUSH_EVERY
    sender.retryAt = 0
  } catch {
    sender.pause = Math.min(2 * sender.pause, LONGEST_PAUSE)
    sender.retryAt = startedAt + sender.pause - TICK_SLACK
  } finally {
    for (const { eventId } of events) inFlight.delete(eventId)
  }
}

/** A visit goes on after a reload, unless it was somebody else's or too long ago. */
function storedSession(studentId: string): BehaviourSession | null {
  const stored = windowStorage.getJson(SESSION_KEY) as Partial<BehaviourSession> | null
  const fits = typeof stored?.id === 'string' && stored.studentId === studentId
  return fits && Date.now() - Number(stored.lastActiveAt) < SESSION_GAP ? (stored as BehaviourSession) : null
}

function saveSession(): void {
  if (!run || run.savedActivity === run.session.lastActiveAt) return
  run.savedActivity = run.session.lastActiveAt
  windowStorage.setJson(SESSION_KEY, run.session)
}

/** Records what a signed-in pupil does and delivers it to the backend. Nothing is recorded before `start`. */
export const behaviorTracker = {
  start(studentId: string): void {
    if (run?.studentId === studentId) return
    behaviorTracker.stop()
    const resumed = storedSession(studentId)
    const now = Date.now()
    waiting = readOutbox(studentId)
    run = {
      studentId,
      session: resumed ?? { id: newId(), studentId, startedAt: now, lastActiveAt: now },
      savedActivity: resumed?.lastActiveAt ?? 0,
      ambient: new Map(),
      pause: FLUSH_EVERY,
      retryAt: 0,
      timers: [setInterval(flush, FLUSH_EVERY), setInterval(saveSession, SAVE_EVERY)],
    }
    if (resumed) return
    saveSession()
    record('session_start', { at: now })
  },
  stop(): void {
    if (!run) return
    record('session_end', { at: Date.now() })
    void flush()
    run.timers.forEach(clearInterval)
    run = null
    waiting = []
    windowStorage.remove(SESSION_KEY)
  },
  track: record,
  /** The callback hears of every recorded event, until the returned function is called. */
  subscribe(subscriber: (behaviour: RecordedBehaviour) => void): () => void {
    subscribers.add(subscriber)
    return () => {
      subscribers.delete(subscriber)
    }
  },
  pageEnter: (page: string): void => record('page_enter', { page }),
  pageLeave: (page: string): void => record('page_leave', { page }),
  foreground: recordNow('app_foreground'),
  /** A hidden page may be ended without another word, so this event doesn't wait for the timer. */
  background: (): void => {
    record('app_background', { at: Date.now() })
    void flush()
  },
  windowBlur: recordNow('window_blur'),
  windowFocus: recordNow('window_focus'),
  /** Sends even in the pause after a failure. */
  flushNow: (): Promise<void> => flush(true),
}

/** Clicks, scrolls and keys come in crowds: one of a kind every five seconds tells that somebody is there. */
export function trackAmbientEvent(
  eventType: 'click' | 'scroll' | 'reasoning_input',
  payload: object = { at: Date.now() },
): void {
  if (!run) return
  const now = performance.now()
  if (now - (run.ambient.get(eventType) ?? Number.NEGATIVE_INFINITY) < AMBIENT_GAP) return
  run.ambient.set(eventType, now)
  record(eventType, payload)
}
