// The invisible shapes by which a designer's drawing tells where gear sits on it. Only heights and half widths are read.
import type { PetBodyGeometry } from '../data/bodies.ts'
import { svgTokens } from './svgTokens.ts'
import { ANCHOR_PREFIX } from './vocabulary.ts'

interface SvgShape {
  tag: string
  attrs: Readonly<Record<string, string>>
}

/** An attribute as a decimal number; undefined when it is missing, empty or no number. */
export function parseSvgNumber(text: string | undefined) {
  if (!text?.trim() || !/^[\s\d.e+-]*$/i.test(text)) return undefined
  const value = Number(text)
  return Number.isFinite(value) ? value : undefined
}

/** The same of a node by the attribute's name; a text has none. */
export const numericAttr = (node: SvgShape | { kind: 'text' }, name: string) =>
  'attrs' in node ? parseSvgNumber(node.attrs[name]) : undefined

/** All of the named numbers, or undefined when the shape lacks one. */
export function shapeNumbers<Name extends string>(shape: SvgShape, ...names: Name[]) {
  const numbers = {} as Record<Name, number>
  for (const name of names) {
    const value = numericAttr(shape, name)
    if (value === undefined) return undefined
    numbers[name] = value
  }
  return numbers
}

interface Band {
  top: number
  bottom: number
  halfW: number
}

const rectBand = (shape: SvgShape): Band | undefined => {
  const rect = shape.tag === 'rect' && shapeNumbers(shape, 'y', 'width', 'height')
  return rect ? { top: rect.y, bottom: rect.y + rect.height, halfW: rect.width / 2 } : undefined
}

const middle = ({ top, bottom }: Band) => (top + bottom) / 2

function readBodyAnchor(shape: SvgShape | undefined) {
  if (!shape) return undefined
  const circle = shape.tag === 'circle' && shapeNumbers(shape, 'cy', 'r')
  if (circle) return { cy: circle.cy, rx: circle.r, ry: circle.r }
  const band = rectBand(shape)
  if (band) return { cy: middle(band), rx: band.halfW, ry: (band.bottom - band.top) / 2 }
  return shape.tag === 'ellipse' ? shapeNumbers(shape, 'cy', 'rx', 'ry') : undefined
}

export function readHeadAnchor(shape: SvgShape | undefined) {
  if (!shape) return undefined
  if (shape.tag === 'circle') return shapeNumbers(shape, 'cy', 'r')
  const oval = shapeNumbers(shape, 'cy', 'rx')
  return oval && { cy: oval.cy, r: oval.rx }
}

/** The height and half width of a band around the pet. */
function readBandAnchor(shape: SvgShape | undefined) {
  if (!shape) return undefined
  const band = rectBand(shape)
  if (band) return { y: middle(band), halfW: band.halfW }
  const oval = shape.tag === 'ellipse' && shapeNumbers(shape, 'cy', 'rx')
  return oval ? { y: oval.cy, halfW: oval.rx } : undefined
}

export const readNeckAnchor = readBandAnchor

export function readChestAnchor(shape: SvgShape | undefined) {
  const band = readBandAnchor(shape)
  return band && { y: band.y, wTop: band.halfW, wBot: band.halfW }
}

export function readTorsoAnchor(shape: SvgShape | undefined) {
  if (!shape) return undefined
  const band = rectBand(shape)
  if (band) return { top: band.top, bot: band.bottom, wTop: band.halfW, wBot: band.halfW }
  const oval = shape.tag === 'ellipse' && shapeNumbers(shape, 'cy', 'rx', 'ry')
  return oval ? { top: oval.cy - oval.ry, bot: oval.cy + oval.ry, wTop: oval.rx, wBot: oval.rx } : undefined
}

type Anchor<Shape extends keyof PetBodyGeometry> = NonNullable<PetBodyGeometry[Shape]>

export interface PetSvgAnchors {
  body: Pick<PetBodyGeometry, 'cy' | 'rx' | 'ry'>
  head?: Anchor<'head'>
  neck?: Anchor<'neck'>
  chest?: Anchor<'chest'>
  torso?: Anchor<'hb'>
}

/** Where gear sits on a drawing; null when it doesn't tell its body. Reads any text, checked or not. */
export function readBodyAnchors(source: unknown): PetSvgAnchors | null {
  const shapes = new Map<string, SvgShape>()
  for (const token of svgTokens(typeof source === 'string' ? source : '')) {
    if (token.kind !== 'tag' || token.closing) continue
    const id = token.attrs.findLast(({ name }) => name === 'id')?.value
    if (!id?.startsWith(ANCHOR_PREFIX)) continue
    const attrs = Object.fromEntries(token.attrs.map(({ name, value }) => [name, value]))
    shapes.set(id.slice(ANCHOR_PREFIX.length), { tag: token.name, attrs })
  }
  const body = readBodyAnchor(shapes.get('body'))
  if (!body) return null
  const head = readHeadAnchor(shapes.get('head'))
  const neck = readNeckAnchor(shapes.get('neck'))
  const chest = readChestAnchor(shapes.get('chest'))
  const torso = readTorsoAnchor(shapes.get('torso'))
  return { body, ...(head && { head }), ...(neck && { neck }), ...(chest && { chest }), ...(torso && { torso }) }
}

/** The anchors as the body that gear is fitted to. */
export const anchoredBody = ({ body, torso, ...others }: PetSvgAnchors): PetBodyGeometry => ({
  ...body,
  ...others,
  ...(torso && { hb: torso }),
})
