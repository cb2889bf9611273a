/** The number in a typed text. Anything else is refused here: in JSON it would travel as null, which means "none". */
export function typedNumber(text: string, field: string): number {
  const number = Number(text)
  if (!text.trim() || !Number.isFinite(number)) throw new Error(`${field}「${text.trim()}」不是数字`)
  return number
}
