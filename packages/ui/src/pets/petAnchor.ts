// Where the pupil has put the floating pet.
import { clamp } from '#domain/numbers.ts'
import { fieldsOf, isNumber } from '#domain/values.ts'
import { webStorage } from '#service/store.ts'

export const PET_ANCHOR_KEY = 'vl.pet-anchor'
/** Sent on the window after the place has changed, with the anchor as its detail. */
export const PET_ANCHOR_EVENT = 'vl:pet-anchor'
/** Asks the floating pet to let itself be placed. */
export const PET_PLACE_EVENT = 'vl:pet-place'

/** Fractions of the way that the pet's box can go, from the left and the top margin to the opposite ones. */
export interface PetAnchor {
  x: number
  y: number
}

const MARGIN = 8

export const clampPetAnchor = ({ x, y }: PetAnchor): PetAnchor => ({ x: clamp(x, 0, 1), y: clamp(y, 0, 1) })

export function readPetAnchor(): PetAnchor | null {
  const { x, y } = fieldsOf(webStorage.getJson(PET_ANCHOR_KEY))
  return isNumber(x) && isNumber(y) ? clampPetAnchor({ x, y }) : null
}

/** The anchor that puts the centre of the pet's box on a point. */
export function anchorFromViewportPoint(x: number, y: number, { w, h }: { w: number; h: number }, petSize: number) {
  const fraction = (at: number, length: number) =>
    (at - petSize / 2 - MARGIN) / Math.max(1, length - petSize - 2 * MARGIN)
  return clampPetAnchor({ x: fraction(x, w), y: fraction(y, h) })
}

/** Tells the style sheets; without an anchor the pet sits in its usual corner. */
export function setPetAnchor(anchor: PetAnchor | null | undefined) {
  const root = globalThis.document?.documentElement
  if (!root) return
  if (!anchor) {
    root.removeAttribute('data-pet-anchor')
    root.style.removeProperty('--pet-x')
    root.style.removeProperty('--pet-y')
    return
  }
  const { x, y } = clampPetAnchor(anchor)
  root.setAttribute('data-pet-anchor', 'free')
  root.style.setProperty('--pet-x', x.toFixed(4))
  root.style.setProperty('--pet-y', y.toFixed(4))
}
