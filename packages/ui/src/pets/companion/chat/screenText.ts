// What the pupil sees, as lines of text for the pet to read.

export const SCREEN_TEXT_SKIP_TAGS: ReadonlySet<string> = new Set(
  'SCRIPT STYLE NOSCRIPT TEMPLATE SVG CANVAS IFRAME VIDEO AUDIO INPUT TEXTAREA SELECT OPTION'.split(' '),
)

export const SCREEN_TEXT_BLOCK_TAGS: ReadonlySet<string> = new Set(
  `ADDRESS ARTICLE ASIDE BLOCKQUOTE BR BUTTON DD DETAILS DIV DL DT FIELDSET FIGCAPTION FIGURE FOOTER FORM
  H1 H2 H3 H4 H5 H6 HEADER HR LI LABEL MAIN NAV OL P PRE SECTION SUMMARY TABLE TBODY TD TFOOT TH THEAD TR UL`.split(
    /\s+/,
  ),
)

const IMAGE_COST = 6

export const collapseWhitespace = (text: string | null | undefined): string => (text ?? '').replace(/\s+/g, ' ')
export const collapseAndTrim = (text: string | null | undefined): string => collapseWhitespace(text).trim()

function isUnseen(element: Element): boolean {
  if (element.matches('[data-pet-skip], [hidden], [aria-hidden="true"]')) return true
  const style = globalThis.getComputedStyle?.(element)
  return style?.display === 'none' || style?.visibility === 'hidden' || style?.visibility === 'collapse'
}

/** Stops as soon as the budget is spent, however large the page is. */
function collectScreenText(root: Element, budget: number): string {
  let text = ''
  let left = budget
  function read(node: Node) {
    if (node.nodeType === Node.TEXT_NODE) {
      const piece = collapseWhitespace(node.nodeValue)
      if (!piece.trim()) return
      text += piece
      left -= piece.length
    }
    if (!(node instanceof Element)) return
    const tag = node.tagName.toUpperCase()
    if (SCREEN_TEXT_SKIP_TAGS.has(tag) || isUnseen(node)) return
    if (tag === 'IMG') {
      const alt = collapseAndTrim(node.getAttribute('alt'))
      text += alt ? `\n[图片:${alt}]\n` : '\n[图片]\n'
      left -= IMAGE_COST + alt.length
      return
    }
    const edge = SCREEN_TEXT_BLOCK_TAGS.has(tag) ? '\n' : ''
    text += edge
    for (let child = node.firstChild; child && left > 0; child = child.nextSibling) read(child)
    text += edge
  }
  if (left > 0) read(root)
  return text
}

/** Whole lines, unless the first alone is too long. */
export function readScreenText(limit = 10_000): string {
  if (typeof document === 'undefined') return ''
  const screen = document.querySelector('[data-pet-screen]') ?? document.body
  const text = collectScreenText(screen, limit)
    .split('\n')
    .map(collapseAndTrim)
    .filter(Boolean)
    .filter((line, at, lines) => line !== lines[at - 1])
    .join('\n')
  if (text.length <= limit) return text
  const lastBreak = text.lastIndexOf('\n', limit)
  return text.slice(0, lastBreak < 0 ? limit : lastBreak)
}
