// Where a recorded answer and a question's box came from, and which boxes may be drawn.
import { isOneOf } from '#domain/lookup.ts'
import type { PageRect, PaperQuestionRow } from '#service/api/examPapersApi.ts'

export const ANSWER_SOURCE_LABELS = {
  ocr: '卷面识别直接读出来的',
  segment_review: '逐题图文复核读到后回填的',
  manual: '人工补录的',
  ocr_strike: '卷面识别（这题学生改过答案，已取最终那个）',
  observed: '按卷面裁图更正的（识别值与卷面不一致）',
  rescan: '你点了「重新读一遍」后按单题图重读的',
}

export const BOX_SOURCE_LABELS = {
  model: '模型给的坐标',
  segment: '由大题分割段求出（整段并集）',
  placeholder: '模型没给坐标，系统占位兜底',
}

export const BOX_QUALITY_LABELS = {
  ok: '可用，位置可信',
  repaired: '修过一次后可用',
  unlocated: '没定位到（不画）',
  placeholder: '占位框（不画）',
  segment: '整段并集（不画）',
}

export const VERDICT_OUTCOME_LABELS = { correct: '做对', wrong: '做错', partial: '部分对', unknown: '看不清／未判定' }

/** The band that the backend puts in when it has no coordinates. */
export function isPlaceholderRect(rect: unknown): boolean {
  if (typeof rect !== 'object' || rect === null) return false
  const { x, y, w, h } = rect as PageRect
  return Number(x) === 0 && Number(y) === 0 && Number(w) === 1 && Math.abs(Number(h) - 0.2) < 0.000001
}

export const isUndrawnBoxQuality = (quality: unknown): boolean =>
  isOneOf(['unlocated', 'placeholder', 'segment'], quality)

/** The question's box, if it is one to draw and to match by. */
export const usableBoxOf = ({ bbox, bboxQuality }: PaperQuestionRow): PageRect | undefined =>
  bbox && !isPlaceholderRect(bbox) && !isUndrawnBoxQuality(bboxQuality) ? bbox : undefined

/** Empty for what a careless serialisation leaves behind. */
export function cleanDisplayText(value: unknown): string {
  const text = String(value).trim()
  return text === 'undefined' || text === 'null' || /^\[object [^\]]*\]$/i.test(text) ? '' : text
}
