// Reads the painters' own markup and turns it into page elements. Nothing is ever inserted as raw markup.
import { createElement, type ReactElement, type ReactNode } from 'react'

export interface PainterSvgNode {
  tag: string
  attrs: Record<string, string>
  kids: PainterSvgNode[]
}

const TAG = /<(\/?)([a-zA-Z][\w:-]*)((?:\s+[\w:-]+='[^']*')*)\s*(\/?)>/g

/** The attributes of a tag that `TAG` has matched, so that every value is known to end. */
function readAttributes(text: string) {
  const attrs: Record<string, string> = {}
  for (let at = 0, equals = text.indexOf('='); equals >= 0; equals = text.indexOf('=', at)) {
    const end = text.indexOf("'", equals + 2)
    attrs[text.slice(at, equals).trim()] = text.slice(equals + 2, end)
    at = end + 1
  }
  return attrs
}

/** Knows the one form that the painters write, with attribute values in single quotes, and passes over the rest. */
export function parsePainterSvg(markup: string): PainterSvgNode[] {
  const top: PainterSvgNode[] = []
  const open: PainterSvgNode[] = []
  for (const [, closing, tag, attributes, selfClosing] of markup.matchAll(TAG)) {
    if (closing) {
      open.pop()
      continue
    }
    const node: PainterSvgNode = { tag: tag!, attrs: readAttributes(attributes!), kids: [] }
    const siblings = open.at(-1)?.kids ?? top
    siblings.push(node)
    if (!selfClosing) open.push(node)
  }
  return top
}

const propNames = new Map<string, string>()

/** The property of a page element that an SVG attribute becomes. */
export function painterAttrToProp(name: string) {
  let prop = propNames.get(name)
  if (prop === undefined) {
    if (name === 'class') prop = 'className'
    else if (/^(data|aria)-/.test(name)) prop = name
    else prop = name.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase())
    propNames.set(name, prop)
  }
  return prop
}
export { painterAttrToProp as svgAttrToProp }

/** Stands in the painters' markup for a drawing that isn't theirs: `pieces` holds it as a page element. */
export const pieceMark = (index: number) => `<g data-piece='${index}'/>`

export function painterNodeToElement(
  { tag, attrs, kids }: PainterSvgNode,
  key: string,
  pieces: readonly ReactNode[] = [],
): ReactElement {
  if (attrs['data-piece']) return createElement('g', { key }, pieces[Number(attrs['data-piece'])])
  const props: Record<string, string> = { key }
  for (const name in attrs) props[painterAttrToProp(name)] = attrs[name]
  return createElement(tag, props, ...kids.map((kid, i) => painterNodeToElement(kid, `${key}.${i}`, pieces)))
}

export const painterMarkupToElements = (markup: string, keyPrefix: string, pieces?: readonly ReactNode[]) =>
  parsePainterSvg(markup).map((node, i) => painterNodeToElement(node, `${keyPrefix}.${i}`, pieces))
