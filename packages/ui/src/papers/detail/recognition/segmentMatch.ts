// Ties a question to the large question of the segment archive that holds it.
import type { PageRect, PaperQuestionRow, QuestionSegment } from '#service/api/examPapersApi.ts'
import { usableBoxOf } from './recognitionLabels.ts'

/** Segment boxes lie on a grid of this size; a question's box is given in fractions. */
const GRID = 1000
const THINNEST = 0.005

export interface SegmentMatch {
  index: number
  by: 'position' | 'questionNo' | 'sectionNo'
}

interface Sought {
  pageIndex: number
  questionNo?: string
  bbox?: PageRect
  positionUsable: boolean
}

export const partsOf = (segment: QuestionSegment | undefined) => segment?.segments ?? []

export const normalizeQuestionNo = (value: unknown): string =>
  String(value ?? '')
    .trim()
    .replace(/(?<![.．、:：\s])[.．、:：\s]+$/, '')
    .toUpperCase()

/** 3 of 3(2). */
export function baseQuestionNo(value: unknown): string {
  const number = normalizeQuestionNo(value)
  // From one closing bracket to the next, so that a long text is read once.
  return number.replace(/(^|[）)\]】])([^（([【）)\]】]*)[（([【][^）)\]】]*[）)\]】]$/, '$1$2').trim() || number
}

function indexByPosition(segments: QuestionSegment[], pageIndex: number, { x, y, w, h }: PageRect): number {
  if (!(w > 0 && h > 0)) return -1
  const [x0, y0, x1, y1] = [x, y, x + w, y + h].map((value) => value * GRID)
  const [centreX, centreY] = [(x0 + x1) / 2, (y0 + y1) / 2]
  let best = { index: -1, area: 0 }
  for (const [index, segment] of segments.entries()) {
    for (const part of partsOf(segment)) {
      if (part.pageIndex !== pageIndex || !part.box) continue
      const [left, top, right, bottom] = part.box
      if (centreX >= left && centreX <= right && centreY >= top && centreY <= bottom) return index
      const area =
        Math.max(0, Math.min(x1, right) - Math.max(x0, left)) * Math.max(0, Math.min(y1, bottom) - Math.max(y0, top))
      if (area > best.area) best = { index, area }
    }
  }
  return best.index
}

/** By position, by number, by the number of its section. Two candidates give none: a guess may show a wrong picture. */
export function matchQuestionSegment(segments: QuestionSegment[], question: Sought): SegmentMatch | null {
  const { pageIndex, questionNo, bbox, positionUsable } = question
  const placed = positionUsable && bbox ? indexByPosition(segments, pageIndex, bbox) : -1
  if (placed >= 0) return { index: placed, by: 'position' }

  const number = normalizeQuestionNo(questionNo)
  if (!number) return null
  const numbered = (wanted: string) =>
    segments.flatMap((segment, index) => {
      const isOnPage = partsOf(segment).some((part) => part.pageIndex === pageIndex)
      return isOnPage && normalizeQuestionNo(segment.questionNo) === wanted ? index : []
    })
  const same = numbered(number)
  const candidates = same.length > 0 ? same : numbered(baseQuestionNo(number))
  return candidates.length === 1 ? { index: candidates[0], by: same.length > 0 ? 'questionNo' : 'sectionNo' } : null
}

export function rectOfBox([x0, y0, x1, y1]: readonly number[]): PageRect {
  return { x: x0 / GRID, y: y0 / GRID, w: Math.max(0, x1 - x0) / GRID, h: Math.max(0, y1 - y0) / GRID }
}

export interface Figure {
  pageIndex: number
  rect?: PageRect
  kind: 'question' | 'segment'
}

/** One picture for each page that the question, or its large question, stands on. */
export function figuresOf(q: PaperQuestionRow, segment: QuestionSegment | undefined): Figure[] {
  const own = usableBoxOf(q)
  const parts = partsOf(segment).flatMap(({ pageIndex, box }): Figure[] => {
    if (box?.length !== 4 || !box.every(Number.isFinite)) return []
    const rect = rectOfBox(box)
    return rect.w > THINNEST && rect.h > THINNEST ? [{ pageIndex, rect, kind: 'segment' }] : []
  })
  const question: Figure = { pageIndex: q.pageIndex, rect: own, kind: 'question' }
  const figures = own || parts.length === 0 ? [question, ...parts] : parts
  return figures
    .filter((figure) => figure === figures.find(({ pageIndex }) => pageIndex === figure.pageIndex))
    .sort((one, other) => one.pageIndex - other.pageIndex)
}

/** 跨第 1–2 页; empty for a segment of one part. */
export function pageSpanOf(segment: QuestionSegment): string {
  const pages = partsOf(segment).map(({ pageIndex }) => pageIndex + 1)
  return pages.length > 1 ? `跨第 ${pages[0]}–${pages.at(-1)} 页` : ''
}
