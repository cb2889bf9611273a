import { BARE_TEX_COMMANDS } from './texTables.ts'

const NAME = /[A-Za-z]+/y

/** The group whose opening brace stands just before `start`, and where to read on. */
export function scanBraceGroup(text: string, start: number): { body: string; next: number } {
  let depth = 1
  for (let i = start; i < text.length; i++) {
    const character = text[i]
    if (character === '\\') i++
    else if (character === '{') depth++
    else if (character === '}' && --depth === 0) return { body: text.slice(start, i), next: i + 1 }
  }
  return { body: text.slice(start), next: text.length }
}

/**
 * The next command that is mathematics even without delimiters, with the groups that follow it. `lastBracket` is where the
 * text's last "]" stands; who searches a text many times passes it.
 */
export function findBareTexCommand(
  text: string,
  from: number,
  lastBracket = text.lastIndexOf(']'),
): { start: number; end: number } | null {
  let next = from
  for (;;) {
    const start = text.indexOf('\\', next)
    if (start < 0) return null
    NAME.lastIndex = start + 1
    const name = NAME.exec(text)?.[0]
    next = start + (name ? 1 + name.length : 2)
    if (name && BARE_TEX_COMMANDS.has(name)) return { start, end: endOfArguments(text, next, name, lastBracket) }
  }
}

function endOfArguments(text: string, from: number, name: string, lastBracket: number): number {
  let end = from
  for (;;) {
    let next = end
    while (text[next] === ' ') next++
    if (text[next] === '{') end = scanBraceGroup(text, next + 1).next
    else if (name === 'sqrt' && text[next] === '[' && lastBracket > next) end = text.indexOf(']', next) + 1
    else return end
  }
}

const MATH_MARK = /[\\^_{}=<>≤≥±×÷√π∞]/
const ARITHMETIC = /^[\s\d.+\-−*/()]+$/

/** Whether the text between two dollar signs is a formula rather than prose between two prices. */
export function looksLikeMath(text: string): boolean {
  const content = text.trim()
  return content !== '' && (MATH_MARK.test(content) || ARITHMETIC.test(content))
}

interface Delimited {
  start: number
  end: number
  body: string
  display: boolean
}

const CLOSERS: Readonly<Record<string, string>> = { $$: '$$', '\\(': '\\)', '\\[': '\\]' }

/** The formulas between delimiters, from left to right. */
export function findDelimited(text: string): Delimited[] {
  const found: Delimited[] = []
  const opening = /\$\$?|\\[([]/g
  const lastOf = new Map(Object.values(CLOSERS).map((closer) => [closer, text.lastIndexOf(closer)]))
  for (let match = opening.exec(text); match; match = opening.exec(text)) {
    const [mark] = match
    const start = match.index
    const closer = CLOSERS[mark]
    if (closer) {
      // Two dollar signs enclose at least one character.
      const from = start + (closer === '$$' ? 3 : 2)
      const close = (lastOf.get(closer) ?? -1) >= from ? text.indexOf(closer, from) : -1
      if (close >= 0) {
        opening.lastIndex = close + 2
        found.push({ start, end: close + 2, body: text.slice(start + 2, close), display: closer === '$$' })
      } else opening.lastIndex = start + (mark === '$$' ? 1 : 2)
      continue
    }
    const inline = /[^$\n]+\$/y
    inline.lastIndex = start + 1
    const body = inline.exec(text)?.[0].slice(0, -1)
    if (body === undefined) continue
    opening.lastIndex = start + body.length + 2
    if (looksLikeMath(body)) found.push({ start, end: opening.lastIndex, body, display: false })
  }
  return found
}
