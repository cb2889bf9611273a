import { twoDigits } from '#domain/numbers.ts'
import { createStore } from '#service/store.ts'

export const PRE_CRASH_TRACE_KEY = 'vellora_pre_crash_trace'
/** What of an event's payload tells where the pupil was. */
export const BREADCRUMB_FIELDS = [
  'page',
  'questionId',
  'at',
  'passageId',
  'sentenceIndex',
  'bookId',
  'chapterIndex',
] as const
const LONGEST_TRAIL = 20

/** The last things that happened before a crash, oldest first; they survive the reload after it. */
const trail = createStore<string[]>([], {
  key: PRE_CRASH_TRACE_KEY,
  restore: (stored) =>
    Array.isArray(stored) ? stored.filter((line) => typeof line === 'string').slice(-LONGEST_TRAIL) : null,
})

export function recordBreadcrumb(eventType: string, payload: object = {}): void {
  const now = new Date()
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map(twoDigits).join(':')
  const facts = BREADCRUMB_FIELDS.flatMap((field) => {
    const value = (payload as Record<string, unknown>)[field] ?? null
    return value === null ? [] : [`${field}=${String(value).slice(0, 32)}`]
  })
  const line = [time, eventType, ...facts].join(' ').slice(0, 80)
  trail.set((lines) => [...lines, line].slice(-LONGEST_TRAIL))
}

export const readBreadcrumbs = (): string[] => [...trail.get()]
export const clearBreadcrumbs = (): void => trail.set([])
