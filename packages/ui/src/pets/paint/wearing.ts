// How a species wears its gear.
import { ellipseHalfWidth, type PetBodyGeometry } from '../data/bodies.ts'
import type { EyeKind, FaceLayout } from '../data/faces.ts'
import { ACCESSORY_DRAW_ORDER, paintAccessory } from './accessories.ts'
import { clipPath, clipped, group, shape } from './markup.ts'
import type { PainterSvgNode } from './painterSvg.ts'

/** A designer's published piece, placed on a body: markup in the painters' form. Glasses follow the eyes. */
export type PublishedGear = (body: PetBodyGeometry, eyeY?: number) => string

export interface GearPiece {
  slot: string
  key: string
  /** drawn in place of the built-in style of that key */
  published?: PublishedGear
}

/** What a pet wears, as the painters take it. */
export interface PetGear {
  acc?: readonly GearPiece[]
  outfit?: string | null
  tone?: string | null
  publishedOutfit?: PublishedGear
  /** a body colour in place of the species' own */
  color?: string | null
}

export const paintOutfitFor = (body: PetBodyGeometry, gear: PetGear | null | undefined) =>
  gear?.outfit
    ? (gear.publishedOutfit && [gear.publishedOutfit(body)]) ||
      paintAccessory(body, 'outfit', gear.outfit, undefined, gear.tone)
    : []

const drawOrder = ({ slot }: GearPiece) => ACCESSORY_DRAW_ORDER.indexOf(slot)
const inDrawOrder = (pieces: readonly GearPiece[] = []) => [...pieces].sort((a, b) => drawOrder(a) - drawOrder(b))

/** The face, or the height of the eyes alone, tells where glasses sit. */
export function paintAccessoriesFor(
  body: PetBodyGeometry,
  gear: PetGear | null | undefined,
  face: number | FaceLayout,
) {
  const [eyeY, eyeX] = typeof face === 'number' ? [face] : [face.ey, face.ex]
  const worn = typeof face === 'number' ? body : clearOfMouth(body, face)
  return inDrawOrder(gear?.acc).flatMap(({ slot, key, published }) =>
    published ? [published(worn, eyeY)] : paintAccessory(worn, slot, key, eyeY, undefined, eyeX),
  )
}

/** How far the mouth reaches below its height when it is open. */
const MOUTH_DEPTH: Record<EyeKind, number> = {
  plain: 10,
  elec: 10,
  cat: 9.6,
  feline: 9.6,
  dog: 11.2,
  spirit: 8.6,
  jelly: 4.6,
  bean: 3.6,
}

/** Most pets are nearly all face: collars and scarves move down as far as the mouth needs, or nobody sees its mood. */
function clearOfMouth(body: PetBodyGeometry, face: FaceLayout): PetBodyGeometry {
  const mouthEnd = face.my + MOUTH_DEPTH[face.kind]
  const neckY = mouthEnd + 2
  const chestY = mouthEnd + 8
  const worn = { ...body }
  if (neckY > (body.neck?.y ?? body.cy - 0.16 * body.ry)) {
    worn.neck = { y: neckY, halfW: body.neck?.halfW ?? 0.97 * ellipseHalfWidth(body, neckY - 6) }
  }
  if (chestY > (body.chest?.y ?? body.cy + 0.22 * body.ry)) {
    const halfWidth = (y: number) => 0.985 * ellipseHalfWidth(body, y)
    worn.chest = {
      y: chestY,
      wTop: body.chest?.wTop ?? halfWidth(chestY - 5),
      wBot: body.chest?.wBot ?? halfWidth(chestY + 5),
    }
  }
  return worn
}

/** The pet under the gear, as path data. */
export interface Figure {
  /** the body, where clothes and scarves would stand out beyond it */
  torso?: string
  /** the head, for species whose head is a shape of its own */
  head?: string
}

export const isNeckwear = ({ slot }: { slot: string }) => slot === 'scarf' || slot === 'collar'

/** A piece by itself, so that hats can move with the head and scarves with the body. */
const slotGroup = ({ slot }: GearPiece, markup: string) => group(markup, `data-slot='${slot}'`)
export const isNeckwearNode = ({ attrs }: PainterSvgNode) => isNeckwear({ slot: attrs['data-slot'] ?? '' })

/** A clip path that ends a little inside or outside of a shape's ink line. */
const clipOf = (id: string, path: string, factor: number, cy: number, more?: string) =>
  clipPath(id, shape(path, { more }), `transform='translate(60 ${cy}) scale(${factor}) translate(-60 ${-cy})'`)

/**
 * Everything a pet wears, in its two parts. Clothes are cut to the body, so that its own outline borders them; scarves
 * and collars go around the body, or behind the chin where there is one. Published pieces are left as they were drawn.
 */
export function paintGear(
  K: string,
  gear: PetGear | null | undefined,
  face: FaceLayout,
  { outfitBody, accessoryBody }: { outfitBody: PetBodyGeometry; accessoryBody: PetBodyGeometry },
  { torso, head }: Figure,
) {
  const clips = {
    ...(torso && { oc: () => clipOf(`${K}oc`, torso, 0.96, outfitBody.cy) }),
    ...(head && {
      nc: () =>
        clipOf(`${K}nc`, `M-60 -60H180V180H-60Z${head}`, 1.04, accessoryBody.head?.cy ?? 44, "clip-rule='evenodd'"),
    }),
  }
  const used = new Set<keyof typeof clips>()
  const cut = (markup: string, clip: keyof typeof clips) => {
    if (!markup || !clips[clip]) return markup
    used.add(clip)
    return clipped(markup, K + clip)
  }
  const clothes = paintOutfitFor(outfitBody, gear).join('')
  const outfit = gear?.publishedOutfit ? clothes : cut(clothes, 'oc')
  const acc = inDrawOrder(gear?.acc)
    .map((piece) => {
      const markup = paintAccessoriesFor(accessoryBody, { acc: [piece] }, face).join('')
      return slotGroup(piece, isNeckwear(piece) && !piece.published ? cut(markup, head ? 'nc' : 'oc') : markup)
    })
    .join('')
  return { defs: [...used].map((clip) => clips[clip]!()), outfit, acc }
}
