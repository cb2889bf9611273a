// How far a pupil has come in a subject's textbook: where the line was put by hand, else by grade and month.
import type { SyncProgress, TextbookSyncView } from '#api/textbookSyncApi.ts'
import { clamp } from '#domain/numbers.ts'
import { utcMidnight } from '#domain/periods.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { dayOf, today } from '#server/days.ts'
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

/** When most schools begin and end each term, and the holiday after it. */
const TERMS = [
  { name: '上学期', begins: '09-01', ends: '02-01', holiday: '寒假' },
  { name: '下学期', begins: '02-20', ends: '07-01', holiday: '暑假' },
]

export const termName = (term: number): string => TERMS[term].name

export function termNow() {
  const [year, date] = [Number(today().slice(0, 4)), today().slice(5)]
  const term = Number(date >= TERMS[1].begins && date < TERMS[0].begins)
  const { begins, ends, holiday } = TERMS[term]
  const yearBegun = date < begins ? year - 1 : year
  const begun = utcMidnight(`${yearBegun}-${begins}`)
  const ended = utcMidnight(`${yearBegun + Number(ends < begins)}-${ends}`)
  const passed = Math.min(1, (utcMidnight(today()) - begun) / (ended - begun))
  const schoolYear = year - Number(date < TERMS[0].begins)
  return { term, passed, schoolYear, holiday: passed < 1 ? undefined : holiday }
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

/** The school year for which the pupil's grade holds, by the year in which it begins. */
function yearOfGrade({ gradeSince, createdAt }: Pupil): number {
  // Some parents move their child up in June already; who is entered then is still in the year before.
  const isEntered = createdAt && dayOf(createdAt) === gradeSince
  return Number(gradeSince.slice(0, 4)) - Number(gradeSince.slice(5) < (isEntered ? TERMS[1].ends : '06-01'))
}

/** Until its grade begins a pupil has holidays, and again when it isn't moved up afterwards. */
function termOf(pupil: Pupil): Pick<ReturnType<typeof termNow>, 'term' | 'passed' | 'holiday'> {
  const now = termNow()
  const year = yearOfGrade(pupil)
  if (year === now.schoolYear) return now
  const { holiday } = TERMS[1]
  return year > now.schoolYear ? { term: 0, passed: 0, holiday } : { term: 1, passed: 1, holiday }
}

function lineByDate(pupil: Pupil, volumes: TaughtVolume[]) {
  // A student has left school behind.
  if (pupil.stage === 'university') return { cursor: unitsOf(volumes).length }

  const now = termOf(pupil)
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

interface Course {
  units: TaughtUnit[]
  /** Of the one being taught. */
  place: number
  /** So many units are learned, where that was set by hand. */
  learned?: number
}

/** The units of the pupil's book, and how far it is taught. */
export function courseOf(pupil: Pupil, subject: string): Course {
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
  const { cursor, manualCursor } = learnedLineOf(pupil, subject, book)
  const line = cursor ?? lineByDate(pupil, book.volumes).cursor
  // Nothing is being taught in the holidays, nor behind the last unit of the year until the next one begins.
  const isBetween = line === last + 1 || (manualCursor === undefined && termOf(pupil).holiday)
  return { units, place: clamp(isBetween ? line - 1 : line, 0, units.length - 1), learned: manualCursor ?? undefined }
}

/** How many terms of school lie behind the pupil, the present one in parts. */
export function termsTaught(pupil: Pupil, subject: string): number {
  const { units, place, learned } = courseOf(pupil, subject)
  const { grade, volume } = units[place]
  const before = 2 * (grade - 1) + volume.term
  // The next term begins later than this one ends.
  const withShare = (terms: number, share: number) => terms + Math.min(0.99, share)
  if (learned !== undefined) {
    const ofTerm = units.filter((unit) => unit.volume === volume)
    return withShare(before, (learned - units.indexOf(ofTerm[0])) / ofTerm.length)
  }
  const { term, passed } = termOf(pupil)
  // What a parent has switched on before its time begins with its first term.
  return pupil.stage === 'university' ? before + 1 : Math.max(before, withShare(2 * (pupil.grade - 1) + term, passed))
}
