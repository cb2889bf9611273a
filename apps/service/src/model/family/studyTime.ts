import type { BehaviourEvent, BehaviourSegment, SubjectTime } from '#api/behaviorApi.ts'
import { type Dated, dated, dayAgo, fileByTime, type Span, within } from '#server/days.ts'
import { growing, slice } from '#server/store.ts'
import { groupsOf, sumOf } from '#server/sums.ts'

/** Time spent in one way. It counts for the day of `createdAt`, which is its end. */
export interface Stretch extends BehaviourSegment, Dated {
  studentId: string
  subject?: string
  /** What was being learned. */
  topic?: string
}

export interface Penalty extends Dated {
  studentId: string
  kind: 'distraction' | 'end-study'
  points: number
}

export const allStretches = growing('studyTime', 1, (): Stretch[] => [])
export const allPenalties = slice('penalties', 1, (): Penalty[] => [])

/** What the pupils' pages have sent, in the order of arrival. */
export const behaviourEvents = growing(
  'behaviourEvents',
  1,
  (): (BehaviourEvent & Dated & { studentId: string })[] => [],
)

const EVENTS_KEPT_DAYS = 30

/** Old ones are asked for no more: events only tell a repeat. */
export function forgetOldEvents(): void {
  const events = behaviourEvents()
  const first = events.findIndex(({ day }) => day > dayAgo(EVENTS_KEPT_DAYS))
  events.splice(0, first < 0 ? events.length : first)
}

/** Study, distractions and breaks. */
export const stretchesOf = (studentId: string, span: Span = {}): Stretch[] =>
  allStretches().filter((stretch) => stretch.studentId === studentId && within(span, stretch.day))

const studyOf = (studentId: string, span?: Span) => stretchesOf(studentId, span).filter(({ kind }) => kind === 'active')
const secondsOf = (stretches: Stretch[]) => sumOf(stretches, ({ seconds }) => seconds)

export const studySecondsOf = (studentId: string, span?: Span): number => secondsOf(studyOf(studentId, span))

export const secondsBySubject = (studentId: string, span?: Span): SubjectTime[] =>
  groupsOf(studyOf(studentId, span), ({ subject = '其他' }) => subject).map(([subject, stretches]) => ({
    subject,
    activeStudySeconds: secondsOf(stretches),
  }))

/** In milliseconds. */
export interface Stay {
  from: number
  until: number
}

type Details = Partial<Pick<Stretch, 'kind' | 'subject' | 'topic'>> & { at?: string }

/** Books the seconds that end now, or `at`. */
export function bookStudy(studentId: string, seconds: number, { kind = 'active', at, ...details }: Details = {}): void {
  if (!(seconds > 0)) return
  const when = dated(at)
  const start = new Date(Date.parse(when.createdAt) - seconds * 1000).toISOString()
  fileByTime(allStretches(), { studentId, kind, seconds, start, end: when.createdAt, ...details, ...when })
}

/** Books study for the day on which it ended, and tells its seconds. */
export function bookStay(studentId: string, { from, until }: Stay, about: Omit<Details, 'at'>): number {
  const seconds = Math.round((until - from) / 1000)
  bookStudy(studentId, seconds, { ...about, at: new Date(until).toISOString() })
  return seconds
}

export const bookStays = (studentId: string, stays: Stay[], about: Omit<Details, 'at'>): number =>
  sumOf(stays, (stay) => bookStay(studentId, stay, about))

export const penaltiesOf = (studentId: string, span: Span = {}): Penalty[] =>
  allPenalties().filter((penalty) => penalty.studentId === studentId && within(span, penalty.day))

export function bookPenalty(studentId: string, kind: Penalty['kind'], points: number, at?: string): void {
  fileByTime(allPenalties(), { studentId, kind, points, ...dated(at) })
}
