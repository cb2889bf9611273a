import { type MouseEventHandler, type ReactNode, useId, useMemo } from 'react'
import { type PetMood, petMoodOf } from './data/moods.ts'
import { ACCESSORY_DRAW_ORDER } from './paint/accessories.ts'
import { painterMarkupToElements } from './paint/painterSvg.ts'
import type { PetGear } from './paint/wearing.ts'
import { renderPetSvgString, resolvePetSpecies } from './petSpecies.ts'

export interface PetSvgProps {
  /** with or without its "sp_" */
  speciesId?: string | null
  /** the kind of ears, for species without a painter */
  ear?: string | null
  color?: string | null
  mood?: string | null
  accessories?: readonly { slot?: string | null; key?: string | null }[] | null
  outfit?: string | null
  /** the outfit's colour */
  tone?: string | null
  size?: number
  className?: string
  /** the picture's accessible name */
  title?: string
  onTap?: MouseEventHandler<SVGSVGElement>
}

export interface PetLook {
  speciesId?: string | null
  ear?: string | null
  mood: PetMood
  gear: PetGear
}

/** Draws the inside of a picture; nothing when it has no drawing of that pet. Every id begins with the prefix. */
export type DrawPet = (look: PetLook, idPrefix: string) => ReactNode[] | null

const drawPaintedPet: DrawPet = ({ speciesId, ear, mood, gear }, idPrefix) =>
  painterMarkupToElements(renderPetSvgString(resolvePetSpecies(speciesId, ear), idPrefix, mood, gear), 'n')

/** Asked in this order. The painters come last, for they can draw every pet: published drawings go before them. */
const DRAWERS: readonly DrawPet[] = [drawPaintedPet]

function drawPet(look: PetLook, idPrefix: string) {
  for (const draw of DRAWERS) {
    const drawing = draw(look, idPrefix)
    if (drawing) return drawing
  }
  return null
}

const wearable = (accessories: PetSvgProps['accessories']) =>
  ACCESSORY_DRAW_ORDER.flatMap((wanted) =>
    (accessories ?? []).flatMap(({ slot, key }) => (slot === wanted && key ? [{ slot, key }] : [])),
  )

/** The still picture of a pet. */
export function PetSvg({
  speciesId,
  ear,
  color,
  mood,
  accessories,
  outfit,
  tone,
  size = 96,
  className = 'pet-svg',
  title = '宠物形象',
  onTap,
}: PetSvgProps) {
  const idPrefix = `p${useId().replace(/[^a-z0-9]/gi, '')}`
  const acc = wearable(accessories)
  const worn = acc.map(({ slot, key }) => `${slot} ${key}`).join()
  const drawing = useMemo(
    () => drawPet({ speciesId, ear, mood: petMoodOf(mood), gear: { acc, outfit, tone, color } }, idPrefix),
    [speciesId, ear, mood, worn, outfit, tone, color, idPrefix],
  )
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: tapping the pet is play; what can be done is offered by controls
    <svg
      className={className}
      width={size}
      height={size}
      viewBox="0 0 120 120"
      role="img"
      aria-label={title}
      style={{ display: 'block', overflow: 'visible' }}
      onClick={onTap}
    >
      {drawing}
    </svg>
  )
}
