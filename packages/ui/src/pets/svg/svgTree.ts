// Designers' drawings as page elements. Their text is never inserted as markup: only known elements and attributes are
// taken over, one by one.
import { createElement, type ReactElement, type ReactNode } from 'react'
import { painterAttrToProp } from '../paint/painterSvg.ts'
import { svgTokens } from './svgTokens.ts'
import { ANCHOR_PREFIX, isAllowedSvgAttribute, isAllowedSvgTag, RIG_PIVOT_PREFIX } from './vocabulary.ts'

export interface SvgElement {
  kind: 'element'
  tag: string
  attrs: Record<string, string>
  kids: SvgNode[]
}

export type SvgNode = SvgElement | { kind: 'text'; text: string }

/** Browsers stumble over pages that are nested without end; no drawing needs so much. */
const DEEPEST = 200

/**
 * Masks and clips whose own shapes are masked in turn would have to be painted times ten for every step of such a
 * chain, and a few lines could hold up every page on which the pet is shown. Their shapes go uncut.
 */
const CUTTERS = new Set(['mask', 'clipPath'])
const CUTS = new Set(['mask', 'clip-path'])

/** A tolerant reading: what isn't allowed is left out with all that it holds, and so are the anchors of gear. */
export function parseSvgTree(source: unknown): SvgNode[] {
  const root: SvgNode[] = []
  const open: SvgElement[] = []
  let skipped = 0
  for (const token of svgTokens(typeof source === 'string' ? source : '')) {
    if (token.kind === 'aside') continue
    const siblings = open.at(-1)?.kids ?? root
    if (token.kind === 'text') {
      if (!skipped && token.text.trim()) siblings.push({ kind: 'text', text: token.text })
    } else if (token.closing) {
      if (skipped) skipped -= 1
      else open.pop()
    } else if (skipped) {
      if (!token.selfClosing) skipped += 1
    } else {
      const { name: tag, attrs, selfClosing } = token
      const isKept =
        open.length < DEEPEST &&
        isAllowedSvgTag(tag) &&
        attrs.every(({ name }) => isAllowedSvgAttribute(name)) &&
        !attrs.find(({ name }) => name === 'id')?.value.startsWith(ANCHOR_PREFIX)
      if (isKept) {
        const element: SvgElement = { kind: 'element', tag, attrs: {}, kids: [] }
        const isCutting = open.some((outer) => CUTTERS.has(outer.tag))
        for (const { name, value } of attrs) if (!isCutting || !CUTS.has(name)) element.attrs[name] = value
        siblings.push(element)
        if (!selfClosing) open.push(element)
      } else if (!selfClosing) skipped = 1
    }
  }
  return root
}

const FRAME_ATTRIBUTES = new Set(['viewBox', 'width', 'height', 'x', 'y', 'preserveAspectRatio', 'xmlns', 'id'])

/** What a whole drawing inherits from its svg element: many programs write fill="none" there. */
export const inheritedAttrs = ({ attrs }: SvgElement) =>
  Object.fromEntries(Object.entries(attrs).filter(([name]) => !FRAME_ATTRIBUTES.has(name)))

/** The drawing without its svg element. */
export function svgContents(svg: SvgElement): SvgNode[] {
  const attrs = inheritedAttrs(svg)
  return Object.keys(attrs).length > 0 ? [{ kind: 'element', tag: 'g', attrs, kids: svg.kids }] : svg.kids
}

export const isPivotNode = (node: SvgNode) => node.kind === 'element' && !!node.attrs.id?.startsWith(RIG_PIVOT_PREFIX)

export const prefixSvgId = (id: string, prefix: string) => (id && prefix ? prefix + id : id)

/** References to the drawing's own definitions, under the ids that the picture gives them. */
export const prefixSvgUrlRefs = (value: string, prefix: string) =>
  prefix ? value.replace(/url\(\s*(['"]?)#([\p{L}\p{N}_.:-]+)\1\s*\)/gu, `url($1#${prefix}$2$1)`) : value

const REFERRING = new Set(['fill', 'stroke', 'clip-path', 'mask'])

/** The properties of a page element; every id begins with the picture's prefix. */
export function svgProps(attrs: Record<string, string>, idPrefix: string) {
  const props: Record<string, string> = {}
  for (const name in attrs) {
    const value = attrs[name]
    if (name === 'id') props.id = prefixSvgId(value, idPrefix)
    else props[painterAttrToProp(name)] = REFERRING.has(name) ? prefixSvgUrlRefs(value, idPrefix) : value
  }
  return props
}

export function svgNodeToElement(node: SvgNode, key: string, idPrefix: string): ReactNode {
  if (node.kind === 'text') return node.text
  const kids = node.kids
    .filter((kid) => !isPivotNode(kid))
    .map((kid, i) => svgNodeToElement(kid, `${key}.${i}`, idPrefix))
  return createElement(node.tag, { ...svgProps(node.attrs, idPrefix), key }, kids.length > 0 ? kids : undefined)
}

/** The top level as page elements, without its text and the markers of pivots. */
export const svgTreeToElements = (nodes: readonly SvgNode[], idPrefix: string) =>
  nodes.flatMap((node, i) =>
    node.kind === 'text' || isPivotNode(node)
      ? []
      : [svgNodeToElement(node, `${idPrefix || 'n'}${i}`, idPrefix) as ReactElement],
  )
