import type {
  HomeworkPhotoBgJob,
  HomeworkPhotoBlock,
  HomeworkPhotoItem,
  HomeworkPhotoStatus,
} from '#api/homeworkPhotosApi.ts'
import { hasHistory, pupils } from '#model/family/pupils.ts'
import { listItemIssues } from '#page/papers/photoAnalysis/proofreading.ts'
import { isAutoConfirmed } from '#page/papers/photoAnalysis/vocabulary.ts'
import { blocksOf, exercisesOn, type Picture, type SheetName, sheetPicture } from '#seed/worksheets.ts'
import { dayOf, lastDays, timeAgo, within } from '#server/days.ts'
import { memory, slice } from '#server/store.ts'
import { filedMistakesOf, questionDraftsOf } from '../answers/mistakes.ts'
import { newRecordId } from './paperPages.ts'
import { judgeItem, preOutcomeOf } from './photoVerdicts.ts'
import { keepPhotos, SAMPLE_NOTE, showsPhoto } from './pictures.ts'

export interface PhotoPage {
  pageId: string
  status: 'pending' | 'analyzing' | 'done' | 'failed'
  /** Gone after 30 days. */
  picture?: Picture
  /** No photo is really read here: a page's recognition gives the items of this sample sheet. */
  sheet: SheetName
}

type PhotoItem = HomeworkPhotoItem & { isDiscarded?: boolean }

interface PhotoTask {
  id: string
  studentId: string
  createdAt: string
  createdByRole: string
  pages: PhotoPage[]
  items: PhotoItem[]
  /** When the background jobs began. */
  recognisedAt?: number
  /** Without its photos; it still counts against that day's quota. */
  isDeleted?: boolean
}

export const photoSettings = slice('homeworkPhotoSettings', 1, () => ({ featureEnabled: true, dailyQuota: 5 }))

/** How long the recognition takes for a page, and the background jobs together. */
export const photoPace = memory(() => ({ pageMs: 4000, jobsMs: 20_000 }))

const withPhotosKept = (old: PhotoTask[]) => {
  for (const { pages } of old) keepPhotos(pages)
  return old
}

/** Of all pupils, oldest first. */
export const allPhotoTasks = slice(
  'homeworkPhotos',
  2,
  (): PhotoTask[] => pupils().flatMap(({ _id }) => (hasHistory(_id) ? seedTasks(_id) : [])),
  { 2: withPhotosKept },
)

/** Photos are kept for 30 days, what came of them for good. */
export function forgetOldPhotos(): void {
  for (const { createdAt, pages } of allPhotoTasks()) {
    if (!within(lastDays(30), dayOf(createdAt))) for (const page of pages) page.picture = undefined
  }
}

/** What the recognition finds of an exercise. Only on the sheet's own picture does it lie where the sheet has it. */
function readBlocks({ picture, sheet }: PhotoPage, index: number): HomeworkPhotoBlock[] {
  const blocks = blocksOf(exercisesOn(sheet)[index], index)
  if (picture?.markup !== sheetPicture(sheet).markup) for (const block of blocks) block.bbox = undefined
  if (picture && showsPhoto(picture)) blocks[0].aiIssue = { kind: 'misread', reason: SAMPLE_NOTE }
  return blocks
}

export function recognisePage(task: PhotoTask, page: PhotoPage, idOf: (index: number) => string = newRecordId): void {
  const pageIndex = task.pages.indexOf(page)
  page.status = 'done'
  for (const index of exercisesOn(page.sheet).keys()) {
    const blocks = readBlocks(page, index)
    const textConfirmedBy = listItemIssues(blocks).length ? 'auto_unconfirmed' : 'auto_high_confidence'
    const item: PhotoItem = { id: idOf(index), taskId: task.id, pageIndex, index, blocks, textConfirmedBy }
    task.items.push({ ...item, ...preOutcomeOf(item) })
  }
  task.items.sort((one, other) => one.pageIndex - other.pageIndex)
}

export const itemsOf = ({ items }: PhotoTask): PhotoItem[] => items.filter(({ isDiscarded }) => !isDiscarded)

export const failedPagesOf = ({ pages }: PhotoTask): number[] =>
  pages.flatMap(({ status }, index) => (status === 'failed' ? [index] : []))

export function statusOf(task: PhotoTask): HomeworkPhotoStatus {
  const failed = failedPagesOf(task).length
  for (const busy of ['analyzing', 'pending'] as const)
    if (task.pages.some(({ status }) => status === busy)) return busy
  if (failed) return failed === task.pages.length ? 'failed' : 'partial_failed'
  return itemsOf(task).every(({ mistakeBookEntryId }) => mistakeBookEntryId) ? 'confirmed' : 'awaiting_confirm'
}

/** The share of the jobs' time in which each runs. */
const JOB_SPANS = { proofread: [0, 0.4], autojudge: [0.4, 0.8], attribution: [0.8, 1] } as const

/** No timer runs: what the jobs have done by now is written when somebody looks. */
export function runJobs(task: PhotoTask, at?: string) {
  if (task.recognisedAt === undefined) return undefined
  const items = itemsOf(task)
  const share = (Date.now() - task.recognisedAt) / Math.max(1, photoPace().jobsMs)
  const job = (name: keyof typeof JOB_SPANS): HomeworkPhotoBgJob => {
    const [from, to] = JOB_SPANS[name]
    if (share < from || share >= to) return { status: share < from ? 'idle' : 'done' }
    return { status: 'running', done: Math.floor((items.length * (share - from)) / (to - from)), total: items.length }
  }
  const jobs = { proofread: job('proofread'), autojudge: job('autojudge'), attribution: job('attribution') }
  for (const item of items) {
    const { question, misread } = exercisesOn(task.pages[item.pageIndex].sheet)[item.index]
    const [stem] = item.blocks
    if (jobs.proofread.status === 'done' && misread && !stem.aiFix && stem.textFinal === undefined) {
      stem.aiFix = { text: question, kind: 'misread', reason: misread.reason }
    }
    if (jobs.autojudge.status === 'done' && isAutoConfirmed(item.textConfirmedBy) && !item.verdict) {
      judgeItem(task.studentId, item, at)
    }
  }
  return { ...jobs, draft: { status: share < 1 ? 'idle' : 'skipped' } satisfies HomeworkPhotoBgJob }
}

function seedTasks(studentId: string): PhotoTask[] {
  let serial = 0
  const seed = (id: string, createdAt: string, createdByRole: string, sheets: SheetName[], read: number) => {
    const pages = sheets.map(
      (sheet, at): PhotoPage => ({ pageId: `${id}-${at + 1}`, status: 'failed', picture: sheetPicture(sheet), sheet }),
    )
    const task: PhotoTask = { id, studentId, createdAt, createdByRole, pages, items: [], recognisedAt: 0 }
    // The first item of a page is the one that was offered to the question bank, if any was.
    for (const page of pages.slice(0, read))
      recognisePage(task, page, (index) => (index ? `${page.pageId}-${index + 1}` : `photo-${++serial}`))
    runJobs(task, createdAt)
    return task
  }
  const yesterday = seed('homework-photos-1', timeAgo(1, '20:40'), 'parent', ['数学练习'], 1)
  const earlier = seed('homework-photos-2', timeAgo(12, '20:15'), 'student', ['物理练习', '英语练习', '数学练习'], 2)
  for (const { photoEntryId, status } of questionDraftsOf(studentId)) {
    const entry = filedMistakesOf(studentId).find((one) => one.photoEntryId === photoEntryId)
    if (entry) entry.contributionState = status === 'promoted' ? 'promoted' : 'contribution_started'
  }
  return [earlier, yesterday]
}
