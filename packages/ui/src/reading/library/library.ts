import { entryOf, isOneOf } from '#domain/lookup.ts'
import { READING_PASSAGE_BEANS_MAX, READING_PASSAGE_BEANS_MIN } from '#domain/trainings.ts'
import type { ReadingPassage, ReadingProgress } from '#service/api/readingApi.ts'

export const READING_SUBJECTS = ['语文', '英语'] as const
export const READING_GENRE_CLASSICAL = '文言文'
export const READING_GENRE_MODERN = '现代文'
export const READING_STAGES = { primary: '小学', junior: '初中', senior: '高中' }
export const READING_STATUS_FILTERS = { all: '全部', todo: '未开始', doing: '进行中', done: '已完成' }
export const READING_SORTS = {
  default: '默认排序',
  recent: '最近练习',
  sentAsc: '句数少 → 多',
  sentDesc: '句数多 → 少',
}
export const READING_REWARD_TEXT = `整篇读完得 ${READING_PASSAGE_BEANS_MIN}~${READING_PASSAGE_BEANS_MAX} 颗糖豆（按整篇得分发放）`

type LibraryMode = 'classical' | 'modern' | 'subject'

export const libraryMode = (genre: string | null): LibraryMode =>
  genre === READING_GENRE_CLASSICAL ? 'classical' : genre === READING_GENRE_MODERN ? 'modern' : 'subject'

/** The subject that the address asks for; the libraries of a genre have none to choose. */
export const askedSubject = (mode: LibraryMode, subject: string | null): string | null =>
  mode === 'subject' && isOneOf(READING_SUBJECTS, subject) ? subject : null

export interface Library {
  mode: LibraryMode
  subject: string
  stage: string
}

export function passagesOf(all: readonly ReadingPassage[], { mode, subject, stage }: Library): ReadingPassage[] {
  if (mode === 'subject') return all.filter((passage) => passage.subject === subject)
  const chinese = all.filter((passage) => passage.subject === '语文')
  if (mode === 'modern') return chinese.filter(({ genre }) => genre === READING_GENRE_MODERN)
  return chinese.filter((passage) => passage.genre === READING_GENRE_CLASSICAL && passage.stage === stage)
}

/** The libraries that lie beside this one, itself included: the stages of classical Chinese, or the subjects. */
export function neighbours(all: readonly ReadingPassage[], library: Library) {
  const counted = (value: string, label: string, other: Partial<Library>) => ({
    value,
    label,
    count: passagesOf(all, { ...library, ...other }).length,
  })
  if (library.mode === 'modern') return []
  return library.mode === 'classical'
    ? Object.entries(READING_STAGES).map(([stage, label]) => counted(stage, label, { stage }))
    : READING_SUBJECTS.map((subject) => counted(subject, subject, { subject }))
}

export function libraryName({ mode, subject, stage }: Library): string {
  if (mode === 'classical') return `${entryOf(READING_STAGES, stage) ?? READING_STAGES.primary}文言`
  return mode === 'modern' ? READING_GENRE_MODERN : subject
}

export function passageStatus(progress: ReadingProgress | undefined): 'todo' | 'doing' | 'done' {
  if (progress?.finished) return 'done'
  return progress && progress.answered > 0 ? 'doing' : 'todo'
}

export function visiblePassages(
  passages: readonly ReadingPassage[],
  progressOf: ReadonlyMap<string, ReadingProgress>,
  { search, status, sort }: { search: string; status: string; sort: string },
): ReadingPassage[] {
  const wanted = search.trim().toLowerCase()
  const kept = passages
    .filter(({ title, author }) => [title, author].some((text) => text?.toLowerCase().includes(wanted)))
    .filter(({ id }) => status === 'all' || passageStatus(progressOf.get(id)) === status)
  const last = ({ id }: ReadingPassage) => progressOf.get(id)?.lastPracticedAt ?? ''
  if (sort === 'sentAsc') return kept.sort((a, b) => a.sentenceCount - b.sentenceCount)
  if (sort === 'sentDesc') return kept.sort((a, b) => b.sentenceCount - a.sentenceCount)
  if (sort === 'recent') return kept.sort((a, b) => Number(last(a) < last(b)) - Number(last(a) > last(b)))
  return kept
}

export const gradeRangeText = (grades: readonly number[] | null | undefined): string =>
  grades?.length ? `${grades[0]}–${grades.at(-1)} 年级` : ''

export const sliceRangeText = (from: number | null | undefined, to: number | null | undefined): string =>
  typeof from === 'number' && typeof to === 'number' ? `${from}~${to}` : ''

export const lengthText = ({ sentenceCount, charCount }: ReadingPassage): string =>
  `${sentenceCount} 句 · ${charCount ?? 0} 字`
