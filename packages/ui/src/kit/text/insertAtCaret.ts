/** Puts a text in at the caret, in place of a selection; without a usable position, at the end. */
export function insertAtCaret(
  text: string | null | undefined,
  insert: string,
  selectionStart?: number | null,
  selectionEnd?: number | null,
  maxLength?: number,
): { text: string; caret: number } {
  const old = text ?? ''
  const within = (value: number | null | undefined, low: number): value is number =>
    typeof value === 'number' && value >= low && value <= old.length
  const start = within(selectionStart, 0) ? selectionStart : old.length
  const end = within(selectionEnd, start) ? selectionEnd : start
  const whole = old.slice(0, start) + insert + old.slice(end)
  const caret = start + insert.length
  if (!maxLength || maxLength < 0 || whole.length <= maxLength) return { text: whole, caret }
  return { text: whole.slice(0, maxLength), caret: Math.min(caret, maxLength) }
}
