import { withoutBlanks } from '#domain/texts.ts'
import type { KeyPoint } from '#service/api/practiceApi.ts'

/** Key points that tell the pupil where to write instead of what matters. */
export const BLANK_INSTRUCTION_PATTERNS: readonly RegExp[] = [
  /_{2,}/,
  /＿{2,}/,
  /[(（]\s*[)）]/,
  /请在.{0,8}(?:横线|填|作答|写)/,
  /(?:横线|空格|括号|空白)[上中里]?.{0,4}(?:填|写|作答)/,
  /(?:填写|写出|作答|回答).{0,6}(?:正确|标准|恰当|完整)/,
  /答案[填写]在/,
  /答\s*[:：]\s*$/,
]

export interface KeyPointContext {
  options?: readonly string[]
  /** The stem. */
  content?: string
  answer?: string
  answers?: readonly string[]
}

/** A key point with its position in the question's own list, which the review's verdicts refer to. */
export interface ShownKeyPoint {
  item: KeyPoint
  index: number
}

/** The key points worth showing: neither an echo of the options or the answer, nor about the blank, nor off the stem. */
export function filterKeyPoints(
  keyPoints: readonly KeyPoint[] | null | undefined,
  { options, content, answer, answers }: KeyPointContext = {},
): ShownKeyPoint[] {
  if (!Array.isArray(keyPoints)) return []
  const all = keyPoints.map((item, index) => ({ item, index }))
  const rest = dropBlankInstructions(dropAnswerEchoes(dropOptionEchoes(all, options), answer, answers))
  return keepStemRelated(rest, content)
}

const textOf = ({ item }: ShownKeyPoint): string => (typeof item?.text === 'string' ? item.text : '')
const withoutLabel = (text: string): string => text.replace(/^[\sA-Z0-9.、:：)]+/, '').trim()

function dropOptionEchoes(points: ShownKeyPoint[], options: readonly string[] | undefined): ShownKeyPoint[] {
  if (!Array.isArray(options) || options.length === 0) return points
  const texts = options.map((option) => String(option ?? '').trim())
  const stems = texts
    .filter((text) => text.length >= 4)
    .map(withoutLabel)
    .filter((text) => text.length >= 3)
  return points.filter((point) => {
    const text = textOf(point).trim()
    if (!text || texts.includes(text)) return false
    const bare = withoutLabel(text)
    return !stems.some((stem) => bare.includes(stem) || stem.includes(bare))
  })
}

const EDGE_MARKS = '[，。；：、！？“”‘’（）《》【】,.;:!?"\'()]+'
const EDGES = new RegExp(`^${EDGE_MARKS}|${EDGE_MARKS}$`, 'g')

export const normalizeAnswerText = (text: unknown): string => withoutBlanks(String(text ?? '')).replace(EDGES, '')

function dropAnswerEchoes(
  points: ShownKeyPoint[],
  answer: string | undefined,
  answers: readonly string[] | undefined,
): ShownKeyPoint[] {
  const candidates = [...new Set([answer, ...(answers ?? [])].map(normalizeAnswerText))].filter(
    (candidate) => candidate.length >= 2,
  )
  if (candidates.length === 0) return points
  return points.filter((point) => {
    const expectation = normalizeAnswerText(point.item?.expectation)
    const text = normalizeAnswerText(textOf(point))
    return !candidates.some(
      (candidate) =>
        containsNumberAware(expectation, candidate) ||
        (candidate.length >= 6 && containsNumberAware(text, candidate) && candidate.length / text.length >= 0.6),
    )
  })
}

/** Numbers are found as numbers: 12 is not in 120, in 3.12 or in x12. */
export function containsNumberAware(text: string, candidate: string): boolean {
  if (!/^[\d.]+$/.test(candidate)) return text.includes(candidate)
  const isFree = (at: number) => !/[\d.A-Za-z]/.test(text[at] ?? '')
  for (let at = text.indexOf(candidate); at >= 0; at = text.indexOf(candidate, at + 1)) {
    if (isFree(at - 1) && isFree(at + candidate.length)) return true
  }
  return false
}

const dropBlankInstructions = (points: ShownKeyPoint[]): ShownKeyPoint[] =>
  points.filter(({ item }) => {
    if (typeof item?.text !== 'string') return false
    const text = item.text.trim()
    return !BLANK_INSTRUCTION_PATTERNS.some((pattern) => pattern.test(text))
  })

function keepStemRelated(points: ShownKeyPoint[], content: string | undefined): ShownKeyPoint[] {
  const stem = withoutBlanks(content ?? '')
  if (!stem) return points
  const related = points.filter((point) => {
    const text = withoutBlanks(textOf(point))
    if (!text) return false
    // Two characters in common are the weakest relation there is, so longer runs need no look of their own.
    if (text.length === 1) return stem.includes(text)
    for (let at = 0; at + 2 <= text.length; at += 1) if (stem.includes(text.slice(at, at + 2))) return true
    return false
  })
  return related.length ? related : points
}
