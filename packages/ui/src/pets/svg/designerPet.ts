// Designers' drawings of pets and of what pets wear.
import { createElement, type ReactNode } from 'react'
import type { PetBodyGeometry } from '../data/bodies.ts'
import { type GearStyle, placeCatalogGear } from '../paint/catalogGear.ts'
import { painterMarkupToElements, pieceMark } from '../paint/painterSvg.ts'
import {
  type GearPiece,
  isNeckwear,
  type PetGear,
  type PublishedGear,
  paintAccessoriesFor,
  paintOutfitFor,
} from '../paint/wearing.ts'
import { gearStyleFor } from '../petCatalog.ts'
import { anchoredBody, readBodyAnchors } from './anchors.ts'
import { parseSvgTree, type SvgNode, svgNodeToElement, svgTreeToElements } from './svgTree.ts'
import { validatePetSvg } from './validatePetSvg.ts'
import { WithinPicture } from './WithinPicture.tsx'

/** What a pet wears, and the drawings of its published pieces, which the painters' markup only marks. */
export interface WornGear {
  gear: PetGear
  pieces: readonly ReactNode[]
}

/** A published piece as it is worn. */
export function drawCatalogGear(style: GearStyle, body: PetBodyGeometry, eyeY: number | undefined, idPrefix: string) {
  const drawing = svgNodeToElement(placeCatalogGear(style, body, eyeY), 'gear', idPrefix)
  return createElement(WithinPicture, { key: idPrefix }, drawing)
}

/**
 * The one step through which all gear goes, whoever drew the pet: a style that designers published under its slot and
 * key is worn in place of the built-in one.
 */
export function withPublishedGear(gear: PetGear, idPrefix: string): WornGear {
  const pieces: ReactNode[] = []
  const publishedGear = (slot: string, key: string): PublishedGear | undefined => {
    const found = gearStyleFor(slot, key)
    if (found.kind === 'constant') return undefined
    return (body, eyeY) => {
      const index = pieces.length
      pieces.push(drawCatalogGear(found.style, body, eyeY, `${idPrefix}g${index}`))
      return pieceMark(index)
    }
  }
  const acc = gear.acc?.map(({ slot, key }) => ({ slot, key, published: publishedGear(slot, key) }))
  const publishedOutfit = gear.outfit ? publishedGear('outfit', gear.outfit) : undefined
  return { gear: { ...gear, acc, publishedOutfit }, pieces }
}

/** The clothes and accessories on a designer's drawing; null when it doesn't tell where its body is. */
export function wearOnDrawing(source: string, { gear, pieces }: WornGear) {
  const anchors = readBodyAnchors(source)
  if (!anchors) return null
  const body = anchoredBody(anchors)
  const elements = (markup: readonly string[], key: string) => painterMarkupToElements(markup.join(''), key, pieces)
  const eyeY = body.head?.cy ?? body.cy - 18
  const accessories = (isWanted: (piece: GearPiece) => boolean) =>
    paintAccessoriesFor(body, { acc: gear.acc?.filter(isWanted) }, eyeY)
  return {
    outfit: elements(paintOutfitFor(body, gear), 'outfit'),
    neckwear: elements(accessories(isNeckwear), 'neck'),
    headwear: elements(
      accessories((piece) => !isNeckwear(piece)),
      'head',
    ),
  }
}

/** Drawings fill the picture of 120 units, whatever size their program wrote down. */
export const fillPicture = (node: SvgNode): SvgNode =>
  node.kind === 'text' || node.tag !== 'svg' ? node : { ...node, attrs: { ...node.attrs, width: '120', height: '120' } }

/** A designer's drawing of a species, dressed; null when it doesn't pass the check. */
export function drawDesignerPet(source: string, worn: WornGear, idPrefix: string): ReactNode {
  const checked = source.trim() ? validatePetSvg(source) : null
  if (!checked?.ok) return null
  const drawing = svgTreeToElements(parseSvgTree(checked.svg).map(fillPicture), `${idPrefix}b`)
  const dressed = wearOnDrawing(source, worn)
  const children = dressed ? [...drawing, ...dressed.outfit, ...dressed.neckwear, ...dressed.headwear] : drawing
  return createElement(WithinPicture, null, children)
}
