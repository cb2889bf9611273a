import { twoDigits } from '#domain/numbers.ts'
import type { PageRect } from '#service/api/examPapersApi.ts'
import type { HomeworkPhotoBlock, HomeworkPhotoItem, HomeworkPhotoTaskDetail } from '#service/api/homeworkPhotosApi.ts'
import { effectiveOutcome, hwMarkClass, isAutoConfirmed } from './vocabulary.ts'

const STALLED_AFTER_MS = 720_000

const isUnderWay = ({ status }: { status: string }) => status === 'pending' || status === 'analyzing'

export type Recognition = ReturnType<typeof recognitionOf>

/** How far the recognition has come, counted from its last beginning. */
export function recognitionOf({ task, pages }: HomeworkPhotoTaskDetail, retriedAt = 0, now = Date.now()) {
  const isAnalysing = isUnderWay(task) || pages.some(isUnderWay)
  const ms = isAnalysing ? Math.max(0, now - Math.max(Date.parse(task.createdAt), retriedAt)) || 0 : 0
  const seconds = Math.floor(ms / 1000)
  return {
    isAnalysing,
    isStalled: ms > STALLED_AFTER_MS,
    isBackgroundBusy: Object.values(task.bg ?? {}).some((job) => job?.status === 'running'),
    haveAllFailed: pages.length > 0 && pages.every(({ status }) => status === 'failed'),
    elapsed: `${Math.floor(seconds / 60)} 分 ${twoDigits(seconds % 60)} 秒`,
  }
}

export const markOf = (item: HomeworkPhotoItem) => hwMarkClass(effectiveOutcome(item).outcome)

export function figuresOf({ task, items }: HomeworkPhotoTaskDetail) {
  const count = (counts: (item: HomeworkPhotoItem) => boolean) => items.filter(counts).length
  const deleted = task.discardedCount ?? 0
  const proofread = count(({ textConfirmedBy }) => textConfirmedBy === 'user')
  const toProofread = proofread + count(({ textConfirmedBy }) => textConfirmedBy === 'auto_unconfirmed')
  return {
    total: items.length + deleted,
    correct: count((item) => markOf(item) === 'is-ok'),
    wrong: count((item) => markOf(item) === 'is-bad'),
    undecided: count((item) => markOf(item) === ''),
    deleted,
    proofread,
    toProofread,
    autoConfirmed: count(({ textConfirmedBy }) => isAutoConfirmed(textConfirmedBy)),
    progress: toProofread ? Math.round((100 * proofread) / toProofread) : 100,
  }
}

/** Start and length of what spans these stretches, with a margin, inside the page. */
function padded(stretches: [start: number, length: number][]): [number, number] {
  const from = Math.min(...stretches.map(([start]) => start))
  const to = Math.max(...stretches.map(([start, length]) => start + length))
  const pad = Math.max(0.08 * (to - from), 0.015)
  const start = Math.max(0, from - pad)
  return [start, Math.min(1, to + pad) - start]
}

/** The part of the page that shows an item; null when its blocks don't tell. */
export function itemFocusFrame(blocks: readonly Pick<HomeworkPhotoBlock, 'bbox'>[]): PageRect | null {
  const boxes = blocks.flatMap(({ bbox }) => (bbox && bbox.w > 0 && bbox.h > 0 ? [bbox] : []))
  if (boxes.length === 0) return null
  const [x, w] = padded(boxes.map((box) => [box.x, box.w]))
  const [y, h] = padded(boxes.map((box) => [box.y, box.h]))
  return w > 0.02 && h > 0.02 ? { x, y, w, h } : null
}

export const percent = (share: number): string => `${(100 * share).toFixed(4)}%`

/** Where a box of the page lies in a picture that shows only the frame. */
export const placeInFrame = (box: PageRect, frame: PageRect) => ({
  left: percent((box.x - frame.x) / frame.w),
  top: percent((box.y - frame.y) / frame.h),
  width: percent(box.w / frame.w),
  height: percent(box.h / frame.h),
})

/** Items that a reload left as they were stay the same objects, so that their cards aren't drawn again. */
export function keepUnchanged(before: readonly HomeworkPhotoItem[], items: HomeworkPhotoItem[]): HomeworkPhotoItem[] {
  const known = new Map(before.map((item) => [JSON.stringify(item), item]))
  return items.map((item) => known.get(JSON.stringify(item)) ?? item)
}
