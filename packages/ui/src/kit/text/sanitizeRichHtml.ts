import { TAG_NAME } from '#domain/texts.ts'
import { keepsAttribute, RICH_SVG_TAGS, RICH_TAGS, TEACHING_IMAGES } from './richLists.ts'

const TAG_START = new RegExp(`<(/?)(${TAG_NAME})`, 'iy')
const BLOCK_START = /<(?:!--|script|style)/iy
const BLOCK_END: Readonly<Record<string, RegExp>> = {
  '<!--': /-->/g,
  '<script': /<\/script>/gi,
  '<style': /<\/style>/gi,
}
const TAG_END = />/g
const SCRIPT = /<\/?script/iy
const ATTRIBUTE = /"[^"]*"|'[^']*'|([a-z][^\s"'=/>]*)(?:\s*=\s*("[^"]*"|'[^']*'|[^\s"'>]+))?/gi

/**
 * Reduces markup from outside to an allow-list of text, tables, code, figures and the service's own images. One walk from
 * left to right; what is no tag stays text and is written so that it can't become one.
 */
export function sanitizeRichHtml(given: string | null | undefined): string {
  // An answer may hold a number where a text was promised.
  const html = String(given ?? '')
  const tagEnds = findTagEnds(html)
  const endOf = forwardSearch(html)
  const out: string[] = []
  // A "<" of the text waits for what will follow it.
  let angle = false
  const write = (piece: string) => {
    if (!piece) return
    if (angle) out.push(/^[a-z/!?]/i.test(piece) ? '&lt;' : '<')
    angle = piece === '<'
    if (!angle) out.push(piece)
  }

  let at = 0
  for (let start = html.indexOf('<'); start >= 0; start = html.indexOf('<', at)) {
    write(html.slice(at, start))

    BLOCK_START.lastIndex = start
    const block = BLOCK_START.exec(html)?.[0].toLowerCase()
    const blockEnd = block ? endOf(BLOCK_END[block], start + block.length) : 0
    if (blockEnd) {
      at = blockEnd
      continue
    }

    TAG_START.lastIndex = start
    const [head = '', slash = '', name = ''] = TAG_START.exec(html) ?? []
    const tagEnd = head ? tagEnds[start + head.length] : 0
    if (tagEnd) {
      if (RICH_TAGS.has(name.toLowerCase())) write(cleanTag(slash, name, html.slice(start + head.length, tagEnd - 1)))
      at = tagEnd
      continue
    }

    // A lone quote keeps a script tag from being read as one; it goes up to the next ">" all the same.
    SCRIPT.lastIndex = start
    at = (SCRIPT.test(html) && endOf(TAG_END, start)) || start + 1
    if (at === start + 1) write('<')
  }
  write(html.slice(at))
  return out.join('') + (angle ? '<' : '')
}

/** For each place, where a tag ends whose attributes begin there; 0 where none does. Quoted strings are skipped whole. */
export function findTagEnds(html: string): Int32Array {
  const ends = new Int32Array(html.length + 1)
  const nextQuote = { '"': -1, "'": -1 }
  for (let at = html.length - 1; at >= 0; at--) {
    const character = html[at]
    if (character === '>') ends[at] = at + 1
    else if (character === '"' || character === "'") {
      const closing = nextQuote[character]
      ends[at] = closing < 0 ? 0 : ends[closing + 1]
      nextQuote[character] = at
    } else ends[at] = ends[at + 1]
  }
  return ends
}

/** Finds where a mark next ends, 0 for nowhere; what was once sought in vain is not sought again further on. */
function forwardSearch(html: string): (mark: RegExp, from: number) => number {
  const spent = new Set<RegExp>()
  return (mark, from) => {
    if (spent.has(mark)) return 0
    mark.lastIndex = from
    if (mark.exec(html)) return mark.lastIndex
    spent.add(mark)
    return 0
  }
}

function cleanTag(slash: string, name: string, attributes: string): string {
  const tag = name.toLowerCase()
  const selfClosing = attributes.endsWith('/')
  let kept = ''
  for (const [, written, value] of attributes.slice(0, selfClosing ? -1 : undefined).matchAll(ATTRIBUTE)) {
    const attribute = written?.toLowerCase()
    if (!written || !attribute || !keepsAttribute(tag, attribute, value)) continue
    if (tag === 'img' && attribute === 'src') {
      const source = value?.replace(/^(["'])(.*)\1$/s, '$2') ?? ''
      if (source.startsWith(TEACHING_IMAGES)) kept += ` src="${source.replaceAll('"', '&quot;')}"`
      continue
    }
    const shownName = RICH_SVG_TAGS.has(tag) ? written : attribute
    kept += value === undefined ? ` ${shownName}` : ` ${shownName}=${value}`
  }
  const shownTag = RICH_SVG_TAGS.has(tag) ? name : tag
  const inside = `${slash}${shownTag}${kept}${selfClosing ? ' /' : ''}`
  return `<${inside.replace(/<(?=[a-z/!?])/gi, '&lt;')}>`
}
