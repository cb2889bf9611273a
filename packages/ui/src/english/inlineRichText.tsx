import { createElement, Fragment, type ReactNode } from 'react'
import { findTagEnds } from '#kit/text/sanitizeRichHtml.ts'

const BLOCK_OR_MEDIA = /<\s*(?:svg|img|table|thead|tbody|tr|td|th|ul|ol|li|pre|h3)\b/i
const TAG_HEAD = /<(\/?)([a-z][a-z0-9]*)/gi
const INLINE_TAGS: ReadonlySet<string> = new Set('b strong i em u s span code sub sup mark small p div'.split(' '))
const EMPTY_TAGS: ReadonlySet<string> = new Set(['br', 'hr', 'img'])
const ENTITIES: Readonly<Record<string, string>> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#39;': "'",
  '&apos;': "'",
  '&nbsp;': '\u00a0',
}

const decode = (text: string) => text.replace(/&(?:amp|lt|gt|quot|#39|apos|nbsp);/g, (entity) => ENTITIES[entity])

/** Draws a line of markup without its attributes; null for markup that holds blocks or pictures. */
export function renderInlineRichText(html: string | null | undefined): ReactNode[] | null {
  if (!html) return [html]
  if (BLOCK_OR_MEDIA.test(html)) return null

  const tagEnds = findTagEnds(html)
  const root: ReactNode[] = []
  const open: { tag: string; children: ReactNode[] }[] = []
  const innermost = () => open.at(-1)?.children ?? root
  const close = () => {
    const element = open.pop()
    if (element) innermost().push(draw(element.tag, innermost().length, element.children))
  }

  let at = 0
  const write = (end: number) => {
    if (end > at) innermost().push(decode(html.slice(at, end)))
  }
  for (const { 0: head, 1: slash, 2: name = '', index } of html.matchAll(TAG_HEAD)) {
    const end = tagEnds[index + head.length]
    if (index < at || !end) continue
    write(index)
    at = end
    const tag = name.toLowerCase()
    if (slash) close()
    else {
      open.push({ tag, children: [] })
      if (html[end - 2] === '/' || EMPTY_TAGS.has(tag)) close()
    }
  }
  write(html.length)
  while (open.length > 0) close()
  return root.length > 0 ? root : null
}

const draw = (tag: string, key: number, children: ReactNode[]): ReactNode =>
  tag === 'br' ? <br key={key} /> : createElement(INLINE_TAGS.has(tag) ? tag : Fragment, { key }, children)
