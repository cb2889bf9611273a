/*
 * Sends incident reports to the feedback API within limits, and keeps in web storage some of those
 * that can't go out now. captureIncident hands an incident to the mounted listener, or else to
 * reportIncident, which builds the text, checks the limits and waits for the delivery. The
 * counters of a page load are module variables, while the day's count and the queue are stored and
 * outlast a reload. flushIncidentQueue sends the queue later, bound by the token and the day's
 * limit but not by those of the page load.
 */
import { todayKey } from '#domain/dateKeys.ts'
import { feedbackApi } from '#service/api/feedbackApi.ts'
import { getAccessToken } from '#service/identity.ts'
import { ListenerSlot } from '#service/listenerSlot.ts'
import { webStorage } from '#service/store.ts'
import { clearBreadcrumbs, readBreadcrumbs } from './breadcrumbs.ts'
import { buildIncidentReport, type IncidentInput, incidentFingerprint } from './incident.ts'

export interface IncidentOutcome {
  sent: boolean
  reason:
    | 'ok'
    | 'no-token'
    | 'dupe-session'
    | 'cap-session'
    | 'cap-day'
    | 'cooldown-enqueued'
    | 'offline-queued'
    | 'failed'
  fingerprint?: string
  content?: string
  /** How many reports wait, where this one joined them. */
  queued?: number
}

interface QueuedReport {
  content: string
  at: number
}

export const INCIDENT_QUEUE_KEY = 'vellora_incident_queue'
export const INCIDENT_DAY_KEY = 'vellora_incident_day'
const LOAD_LIMIT = 3
const DAY_LIMIT = 5
const COOLDOWN = 15_000
const SEND_TIMEOUT = 3_000
const QUEUE_LENGTH = 3
const QUEUE_AGE = 7 * 24 * 3_600_000

// A reload begins anew with these.
const calls = new Map<string, number>()
let sentThisLoad = 0
/**
 * Makes the first report's distance infinite, so no pause holds it back.
 */
let lastSentAt = Number.NEGATIVE_INFINITY
let isSending = false

function sentToday(): number {
  const stored = webStorage.getJson(INCIDENT_DAY_KEY) as { day?: unknown; count?: unknown } | null
  // A record of another day counts as zero, so nothing has to reset it at midnight.
  return stored?.day === todayKey() ? Number(stored.count) || 0 : 0
}
const countSent = () => webStorage.setJson(INCIDENT_DAY_KEY, { day: todayKey(), count: sentToday() + 1 })

function readQueue(): QueuedReport[] {
  const stored = webStorage.getJson(INCIDENT_QUEUE_KEY)
  if (!Array.isArray(stored)) return []
  // Stored data may have any shape. An entry without a time drops out as well, because its age is
  // NaN and NaN is less than nothing.
  return (stored as (Partial<QueuedReport> | null)[])
    .filter((entry): entry is QueuedReport => typeof entry?.content === 'string' && entry.content !== '')
    .filter(({ at }) => Date.now() - at < QUEUE_AGE)
    .slice(-QUEUE_LENGTH)
}

/**
 * Returns the new length, or 0 if the queue couldn't be stored. The oldest gives way: with a, b
 * and c waiting, d leaves b, c and d.
 */
function enqueue(content: string): number {
  const queue = [...readQueue(), { content, at: Date.now() }].slice(-QUEUE_LENGTH)
  return webStorage.setJson(INCIDENT_QUEUE_KEY, queue) ? queue.length : 0
}

/** Whether the backend took the report in time. */
async function deliver(content: string, timeoutMs = SEND_TIMEOUT): Promise<boolean> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<boolean>((resolve) => {
    timer = setTimeout(resolve, timeoutMs, false)
  })
  // Both outcomes become a boolean, so the race can't reject, and a failure after the timeout
  // isn't an unhandled rejection.
  const answer = feedbackApi.create({ category: 'bug', content }).then(
    () => true,
    () => false,
  )
  const taken = await Promise.race([answer, timeout])
  clearTimeout(timer)
  return taken
}

/**
 * Tells the operators about an incident, within limits for each fault, page load and day.
 * `force` is for the user's own wish, which only the day's limit stops.
 */
export async function reportIncident(
  incident: IncidentInput,
  { force = false, timeoutMs = SEND_TIMEOUT }: { force?: boolean; timeoutMs?: number } = {},
): Promise<IncidentOutcome> {
  try {
    const fingerprint = incidentFingerprint(incident)
    const earlierCalls = calls.get(fingerprint) ?? 0
    // Counted before any check, so an incident that was queued or refused also makes the next one
    // a duplicate.
    calls.set(fingerprint, earlierCalls + 1)
    const content = buildIncidentReport(incident, fingerprint, readBreadcrumbs())
    // `refuse` drops the report, while `keep` also puts it in the queue.
    const refuse = (reason: IncidentOutcome['reason']) => ({ sent: false, reason, fingerprint })
    const keep = (reason: IncidentOutcome['reason']) => ({ ...refuse(reason), queued: enqueue(content) })

    if (!getAccessToken()) return { ...keep('no-token'), content }
    const dayIsFull = sentToday() >= DAY_LIMIT
    if (force) {
      if (dayIsFull) return keep('cap-day')
    } else {
      if (earlierCalls > 0) return refuse('dupe-session')
      if (sentThisLoad >= LOAD_LIMIT) return refuse('cap-session')
      if (dayIsFull) return refuse('cap-day')
      if (Date.now() - lastSentAt < COOLDOWN) return keep('cooldown-enqueued')
    }
    // The time of the last report is set only after delivery, so this flag covers the wait for the
    // answer, for forced reports too. No await lies between the check and the setting, so two
    // calls can't both pass.
    if (isSending) return keep('cooldown-enqueued')

    isSending = true
    try {
      if (!(await deliver(content, timeoutMs))) {
        return { sent: false, reason: 'offline-queued', queued: enqueue(content) }
      }
    } finally {
      // Without the finally, an exception would block every later report of this page load.
      isSending = false
    }
    // Only a delivered report uses up the limits and clears the breadcrumbs.
    lastSentAt = Date.now()
    sentThisLoad += 1
    countSent()
    clearBreadcrumbs()
    return { sent: true, reason: 'ok', fingerprint, content }
  } catch {
    return { sent: false, reason: 'failed' }
  }
}

/** Sends what waits. Reports that join the queue meanwhile stay in it. */
export async function flushIncidentQueue(): Promise<void> {
  for (const { content, at } of readQueue()) {
    if (!getAccessToken() || sentToday() >= DAY_LIMIT) return
    if (!(await deliver(content))) continue
    countSent()
    // Read again, since reports may have joined or been pushed out during the wait. Writing back
    // the list from the start would lose them.
    const rest = readQueue()
    const sent = rest.findIndex((entry) => entry.at === at && entry.content === content)
    if (sent >= 0) webStorage.setJson(INCIDENT_QUEUE_KEY, rest.toSpliced(sent, 1))
  }
}

/** Filled by the incident reporter while it is mounted. */
export const incidentListener = new ListenerSlot<(incident: IncidentInput) => void>()

export function captureIncident(incident: IncidentInput): void {
  try {
    if (incidentListener.current) incidentListener.current(incident)
    else void reportIncident(incident)
  } catch {
    // A failure here must not become an incident of its own.
  }
}

/** The user's way out of a broken page: tells the operators, then begins again at the home page. */
export async function exitAndReport(incident: IncidentInput): Promise<void> {
  // This never rejects and the delivery gives up after three seconds, so the reload below isn't
  // held up for long.
  await reportIncident(incident, { force: true })
  try {
    // Replacing the state fires no hashchange event, so the broken page doesn't begin to route
    // before the reload.
    history.replaceState(null, '', '#/')
  } catch {
    location.hash = '#/'
  }
  location.reload()
}
