import { findDelimited } from '#kit/text/mathText.ts'

/** A clause of the stem without its edge punctuation; offsets count UTF-16 units of the stem. */
export interface StemClause {
  /** The clause as it stands in the stem. */
  from: number
  to: number
  /** Its core: what the pupil marks, drags and reads back. */
  text: string
  start: number
  end: number
}

const CUTS = new Set('。！？；：，、?!;:,')
/** "(1, 4)", "{1, 2, 3}" */
const COORDINATES = /[([{][^()[\]{}\p{Script=Han}]{1,40}[)\]}]/gu

/** Cuts a stem into clauses; served segments are taken when they are a true division of the stem. */
export function splitStemClauses(content: string, segments?: readonly string[]): string[] {
  if (
    segments &&
    segments.length >= 3 &&
    segments.join('') === content &&
    Math.max(...segments.map((segment) => segment.length)) <= content.length / 2
  ) {
    return [...segments]
  }
  const pieces: string[] = []
  const add = (piece: string) => {
    if (piece.length <= 1 && pieces.length) pieces[pieces.length - 1] += piece
    else if (piece) pieces.push(piece)
  }
  const whole = [
    ...findDelimited(content),
    ...Array.from(content.matchAll(COORDINATES), ({ 0: text, index }) => ({ start: index, end: index + text.length })),
  ]
  let from = 0
  for (let at = 0; at < content.length; at += 1) {
    const mark = content[at]
    if (!CUTS.has(mark) && (mark !== '.' || /\d/.test(content[at + 1] ?? ''))) continue
    if (whole.some(({ start, end }) => start < at && at < end)) continue
    add(content.slice(from, at + 1))
    from = at + 1
  }
  add(content.slice(from))
  return pieces.length < 2 ? [content] : pieces
}

const isEdgeMark = (char: string | undefined): boolean =>
  char !== undefined && /[\s，。、；：“”‘’「」（）【】《》？！～·—…"'(){}.,;:!~]/.test(char)

const BRACKETS = [...'()（）《》“”「」【】{}'.matchAll(/../g)].map(([[open, close]]) => [open!, close!] as const)

/**
 * A clause's core and where it lies; a clause of nothing but punctuation stays whole. A bracket at the edge belongs to the
 * core when its other half stands inside, as in "(1 + i)(2 − i)".
 */
export function trimClausePunctuation(clause: string, from: number): StemClause {
  const to = from + clause.length
  let first = 0
  let last = clause.length
  while (isEdgeMark(clause[first])) first += 1
  if (first === last) return { from, to, text: clause, start: from, end: to }
  while (isEdgeMark(clause[last - 1])) last -= 1
  const count = (mark: string) => clause.slice(first, last).split(mark).length
  while (BRACKETS.some(([open, close]) => clause[last] === close && count(open) > count(close))) last += 1
  while (BRACKETS.some(([open, close]) => clause[first - 1] === open && count(close) > count(open))) first -= 1
  return { from, to, text: clause.slice(first, last), start: from + first, end: from + last }
}

export function stemClauses(content: string, segments?: readonly string[]): StemClause[] {
  let from = 0
  return splitStemClauses(content, segments).map((piece) => {
    const clause = trimClausePunctuation(piece, from)
    from = clause.to
    return clause
  })
}
