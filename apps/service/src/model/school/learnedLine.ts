// How far a pupil has come in a subject's textbook: where the line was put by hand, else by grade and month.
import type { SyncProgress, TextbookSyncView } from '#api/textbookSyncApi.ts'
import { clamp } from '#domain/numbers.ts'
import { utcMidnight } from '#domain/periods.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { today } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import type { TaughtVolume } from './catalogues.ts'
import { bookOf, lessonsIn, type PupilBook } from './pupilBook.ts'
import type { Requirement } from './syllabus.ts'

/** By subject. `above` is the lesson right above the line, at which it stays when lessons move. */
export const linesSetBy = perPupil(
  'learnedLines',
  1,
  (): Partial<Record<string, SyncProgress & { above?: string }>> => ({}),
)

/** The months of each term, and the holiday months after it. */
const TERMS = [
  { name: '上学期', taught: [9, 10, 11, 12, 1], over: [] as number[] },
  { name: '下学期', taught: [2, 3, 4, 5, 6], over: [7, 8] },
]

export const termName = (term: number): string => TERMS[term].name

export function termNow() {
  const [year, month] = today().split('-').map(Number)
  const term = TERMS.findIndex(({ taught, over }) => [...taught, ...over].includes(month))
  const { taught } = TERMS[term]
  const isHoliday = !taught.includes(month)
  // The first term goes on in January.
  const begun = Date.UTC(month < taught[0] ? year - 1 : year, taught[0] - 1)
  const ended = new Date(begun).setUTCMonth(taught[0] - 1 + taught.length)
  return { month, term, isHoliday, passed: isHoliday ? 1 : (utcMidnight(today()) - begun) / (ended - begun) }
}

const unitsOf = (volumes: TaughtVolume[]) => volumes.flatMap(({ units }) => units)

type Line = Pick<TextbookSyncView, 'cursor' | 'manualCursor' | 'progressReason'>

function lineAt(volumes: TaughtVolume[], { volumeId, unitIndex, above }: SyncProgress & { above?: string }): Line {
  const unitAbove = unitsOf(volumes).findIndex(
    ({ id, children }) => above && (id === above || children?.some((lesson) => lesson.id === above)),
  )
  if (unitAbove >= 0) return { cursor: unitAbove + 1, manualCursor: unitAbove + 1 }
  const place = volumes.findIndex(({ id }) => id === volumeId)
  if (place < 0) return { cursor: null, progressReason: 'unknown-volume' }
  if (!Number.isInteger(unitIndex) || unitIndex < 0 || unitIndex > volumes[place].units.length) {
    return { cursor: null, progressReason: 'out-of-range' }
  }
  const cursor = unitsOf(volumes.slice(0, place)).length + unitIndex
  return { cursor, manualCursor: cursor }
}

/** False when the book has no such place. */
export function setLine(studentId: string, volumes: TaughtVolume[], progress: SyncProgress): boolean {
  const { subject, catalogId, volumeId, unitIndex } = progress
  const { cursor } = lineAt(volumes, { subject, catalogId, volumeId, unitIndex })
  if (cursor === null) return false
  const unit = unitsOf(volumes)[cursor - 1]
  const above = unit?.children?.at(-1)?.id ?? unit?.id
  linesSetBy(studentId)[subject] = { subject, catalogId, volumeId, unitIndex, above }
  return true
}

export function learnedLineOf(pupil: Pupil, subject: string, { catalogId, volumes }: PupilBook): Line {
  const set = linesSetBy(pupil._id)[subject]
  if (set) return set.catalogId === catalogId ? lineAt(volumes, set) : { cursor: null, progressReason: 'stale-catalog' }
  return lineByDate(pupil, volumes)
}

function lineByDate(pupil: Pupil, volumes: TaughtVolume[]) {
  // A student has left school behind.
  if (pupil.stage === 'university') return { cursor: unitsOf(volumes).length }

  const now = termNow()
  const termsAhead = ({ grade, term }: TaughtVolume) =>
    grade === null ? Number.POSITIVE_INFINITY : 2 * (grade - pupil.grade) + term - now.term
  const current = unitsOf(volumes.filter((volume) => termsAhead(volume) === 0))
  const behind = volumes.slice(0, volumes.findLastIndex((volume) => termsAhead(volume) < 0) + 1)
  return { cursor: unitsOf(behind).length + Math.floor(current.length * now.passed) }
}

interface TaughtUnit {
  volume: TaughtVolume
  /** A volume without a fixed time counts as one of the pupil's year. */
  grade: number
  topics: Requirement[]
}

/** The units of the pupil's book, and the place of the one being taught. */
export function courseOf(pupil: Pupil, subject: string): { units: TaughtUnit[]; place: number } {
  const book = bookOf(pupil, subject)
  const units = book.volumes.flatMap((volume) =>
    volume.units.map((unit) => ({
      volume,
      grade: volume.grade ?? pupil.grade,
      topics: lessonsIn([{ ...volume, units: [unit] }]).map(({ requirement }) => requirement),
    })),
  )
  // Some subjects end before the school does, and a parent may switch one on before it begins.
  const lastYear = pupil.stage === 'university' ? 12 : Math.max(pupil.grade, units[0]?.grade ?? 0)
  const last = units.findLastIndex(({ volume }) => volume.grade !== null && volume.grade <= lastYear)
  const line = learnedLineOf(pupil, subject, book).cursor ?? lineByDate(pupil, book.volumes).cursor
  // Behind the last unit of the year nothing is being taught until the next year begins.
  return { units, place: clamp(line === last + 1 ? last : line, 0, units.length - 1) }
}
