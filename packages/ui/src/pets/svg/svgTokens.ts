// Reads designers' SVG text tag by tag. The check and the drawing both see a source through this one reader: what is
// drawn is what was checked.

export interface SvgAttribute {
  name: string
  value: string
  /** where its name stands in the text */
  at: number
}

export interface SvgTag {
  kind: 'tag'
  closing: boolean
  selfClosing: boolean
  name: string
  attrs: SvgAttribute[]
  at: number
  /** just behind the tag */
  end: number
  /** an attribute's value that opens with a quote and never ends */
  unclosed?: SvgAttribute
}

type SvgToken =
  | SvgTag
  | { kind: 'text'; text: string }
  /** a comment, an XML declaration or a document declaration, by the way it opens */
  | { kind: 'aside'; at: number; opening: '<!--' | '<?' | '<!'; closed: boolean }

const NAME = /[\w:.-]*/y
const SPACE = /\s*/y
const ATTRIBUTE_NAME = /[^\s=/>]*/y
const BARE_VALUE = /[^\s/>]*/y

/** Where a run of such characters ends. */
function endOf(run: RegExp, text: string, at: number) {
  run.lastIndex = at
  run.test(text)
  return run.lastIndex
}

/** The tag at a "<", or null when that is only a character. */
export function readSvgTag(text: string, at: number): SvgTag | null {
  const closing = text[at + 1] === '/'
  const nameAt = at + (closing ? 2 : 1)
  let here = endOf(NAME, text, nameAt)
  if (here === nameAt) return null
  const name = text.slice(nameAt, here)
  const tag: SvgTag = { kind: 'tag', closing, selfClosing: closing, name, attrs: [], at, end: text.length }
  if (closing) {
    tag.end = text.indexOf('>', here) + 1
    return tag.end > 0 ? tag : null
  }
  while (here < text.length) {
    here = endOf(SPACE, text, here)
    if (text[here] === '>' || text.startsWith('/>', here)) {
      tag.selfClosing = text[here] === '/'
      tag.end = here + (tag.selfClosing ? 2 : 1)
      return tag
    }
    const from = here
    here = endOf(ATTRIBUTE_NAME, text, here)
    const attribute = { name: text.slice(from, here), value: '', at: from }
    here = endOf(SPACE, text, here)
    if (text[here] === '=') {
      here = endOf(SPACE, text, here + 1)
      const quote = text[here]
      if (quote === '"' || quote === "'") {
        const close = text.indexOf(quote, here + 1)
        if (close < 0) tag.unclosed = attribute
        else attribute.value = text.slice(here + 1, close)
        here = close < 0 ? text.length : close + 1
      } else {
        const valueAt = here
        here = endOf(BARE_VALUE, text, here)
        attribute.value = text.slice(valueAt, here)
      }
    }
    if (attribute.name) tag.attrs.push(attribute)
    if (here === from) here += 1
  }
  return tag
}

const ASIDES = [
  ['<!--', '-->'],
  ['<?', '?>'],
  ['<!', '>'],
] as const

/** Everything in a source, in its order; a "<" that opens nothing is text. */
export function* svgTokens(text: string): Generator<SvgToken> {
  // nothing is looked for behind its last occurrence, or a source full of openings would be searched over and over
  const last = { '-->': text.lastIndexOf('-->'), '?>': text.lastIndexOf('?>'), '>': text.lastIndexOf('>') }
  let from = 0
  for (let at = text.indexOf('<'); at >= 0; at = text.indexOf('<', Math.max(from, at + 1))) {
    if (at > from) yield { kind: 'text', text: text.slice(from, at) }
    from = at
    const aside = ASIDES.find(([opening]) => text.startsWith(opening, at))
    if (aside) {
      const [opening, mark] = aside
      const inside = at + opening.length
      const closed = inside <= last[mark]
      yield { kind: 'aside', at, opening, closed }
      if (closed) from = text.indexOf(mark, inside) + mark.length
      else from = opening === '<?' && at < last['>'] ? text.indexOf('>', at) + 1 : text.length
    } else if (text[at + 1] !== '/' || at < last['>']) {
      const tag = readSvgTag(text, at)
      if (tag) {
        yield tag
        from = tag.end
      }
    }
  }
  if (from < text.length) yield { kind: 'text', text: text.slice(from) }
}
