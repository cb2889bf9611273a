// How far a pupil has come in a subject's textbook: where the line was put by hand, else by grade and month.
import type { SyncProgress, TextbookSyncView } from '#api/textbookSyncApi.ts'
import { stageOfGrade } from '#domain/school.ts'
import { perPupil } from '#server/store.ts'
import type { TaughtVolume } from './catalogues.ts'
import { today } from './days.ts'
import type { Pupil } from './pupils.ts'
import { sumOf } from './sums.ts'
import type { Requirement } from './syllabus.ts'
import { volumesOf } from './textbook.ts'

/** By subject. */
export const linesSetBy = perPupil('learnedLines', 1, (): Partial<Record<string, SyncProgress>> => ({}))

/** The months of each term, and the holiday months after it. */
const TERMS = [
  { name: '上学期', taught: [9, 10, 11, 12, 1], over: [] as number[] },
  { name: '下学期', taught: [2, 3, 4, 5, 6], over: [7, 8] },
]

export const termName = (term: number): string => TERMS[term].name

export function termNow() {
  const month = Number(today().slice(5, 7))
  const term = TERMS.findIndex(({ taught, over }) => [...taught, ...over].includes(month))
  const { taught } = TERMS[term]
  const isHoliday = !taught.includes(month)
  return { month, term, isHoliday, passed: isHoliday ? 1 : taught.indexOf(month) / taught.length }
}

const unitCount = (volumes: TaughtVolume[]) => sumOf(volumes, ({ units }) => units.length)

type Line = Pick<TextbookSyncView, 'cursor' | 'manualCursor' | 'progressReason'>

export function lineAt(volumes: TaughtVolume[], { volumeId, unitIndex }: SyncProgress): Line {
  const place = volumes.findIndex(({ id }) => id === volumeId)
  if (place < 0) return { cursor: null, progressReason: 'unknown-volume' }
  if (!Number.isInteger(unitIndex) || unitIndex < 0 || unitIndex > volumes[place].units.length) {
    return { cursor: null, progressReason: 'out-of-range' }
  }
  const cursor = unitCount(volumes.slice(0, place)) + unitIndex
  return { cursor, manualCursor: cursor }
}

export function learnedLineOf(pupil: Pupil, subject: string, catalogId: string, volumes: TaughtVolume[]): Line {
  const set = linesSetBy(pupil._id)[subject]
  if (set) return set.catalogId === catalogId ? lineAt(volumes, set) : { cursor: null, progressReason: 'stale-catalog' }
  return lineByDate(pupil, volumes)
}

function lineByDate(pupil: Pupil, volumes: TaughtVolume[]): Line {
  if (pupil.stage === 'university') return { cursor: null, progressReason: 'no-schedule' }

  const now = termNow()
  const termsAhead = ({ grade, term }: TaughtVolume) =>
    grade === null ? Number.POSITIVE_INFINITY : 2 * (grade - pupil.grade) + term - now.term
  const current = unitCount(volumes.filter((volume) => termsAhead(volume) === 0))
  const behind = volumes.slice(0, volumes.findLastIndex((volume) => termsAhead(volume) < 0) + 1)
  return { cursor: unitCount(behind) + Math.floor(current * now.passed) }
}

/** What is practised now, by unit: the one being taught, back through last year, then what this year still brings. */
export function unitsToPractise(pupil: Pupil, subject: string): Requirement[][] {
  const volumes = volumesOf(subject)
  const units = volumes.flatMap(({ grade, units }) =>
    units.map(({ lessons }) => ({ grade, topics: lessons.map(({ requirement }) => requirement) })),
  )
  // Some subjects end before the school does, and a parent may switch one on before it begins.
  const lastYear = pupil.stage === 'university' ? 12 : Math.max(pupil.grade, units[0]?.grade ?? 0)
  const last = units.findLastIndex(({ grade }) => grade <= lastYear)
  const set = linesSetBy(pupil._id)[subject]
  const line = (set && lineAt(volumes, set).cursor) ?? lineByDate(pupil, volumes).cursor ?? last
  // Behind the last unit of the year nothing is being taught until the next year begins.
  const place = line === last + 1 ? last : line
  const now = units[Math.min(place, units.length - 1)]
  const schoolOf = ({ grade }: { grade: number }) => stageOfGrade('six_three', grade)
  return [
    ...units.slice(0, place + 1).reverse(),
    ...units.slice(place + 1).filter(({ grade }) => grade === now.grade),
  ].flatMap((unit) => (unit.grade >= now.grade - 1 && schoolOf(unit) === schoolOf(now) ? [unit.topics] : []))
}
