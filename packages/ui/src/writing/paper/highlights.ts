/**
 * Finds where quoted passages stand in a text and returns ranges that don't overlap, sorted so
 * that a caller can slice the text from left to right.
 */
export const HIGHLIGHT_KINDS = ['good', 'must'] as const

export type Mark = { quote: string; kind: (typeof HIGHLIGHT_KINDS)[number] }
type MarkedRange = { start: number; end: number; kind: Mark['kind'] }

/** Each mark takes the first occurrence of its quote that no earlier mark touches. */
export function placeMarks(text: string, marks: readonly Mark[]): MarkedRange[] {
  const placed: MarkedRange[] = []
  for (const { quote, kind } of marks) {
    if (!quote) continue
    // Ends are exclusive, so ranges may touch: 0–2 and 2–4 fit together, 0–2 and 1–3 don't.
    const isTaken = (at: number) => placed.some(({ start, end }) => at < end && start < at + quote.length)
    let start = text.indexOf(quote)
    while (start >= 0 && isTaken(start)) start = text.indexOf(quote, start + 1)
    if (start >= 0) placed.push({ start, end: start + quote.length, kind })
  }
  return placed.sort((a, b) => a.start - b.start)
}
