import { type ReactNode, useId, useMemo } from 'react'
import { petActionAnimationStyle } from './actions/keyframes.ts'
import { type PetMotion, usePetAction } from './actions/usePetAction.ts'
import { type PetMood, petMoodOf } from './data/moods.ts'
import { ACCESSORY_DRAW_ORDER } from './paint/accessories.ts'
import { painterMarkupToElements } from './paint/painterSvg.ts'
import { furOf, speciesSvgSource, usePetCatalogVersion } from './petCatalog.ts'
import { renderPetSvgString, resolvePetSpecies } from './petSpecies.ts'
import { drawDesignerPet, type WornGear, withPublishedGear } from './svg/designerPet.ts'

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
  /** a designer's drawing in place of the published one; an empty text stands for the built-in painting */
  svgSource?: string | null
  motion?: PetMotion
  onTap?: () => void
}

interface PetLook {
  speciesId?: string | null
  ear?: string | null
  mood: PetMood
  worn: WornGear
  source: string
}

/** Draws the inside of a picture; every id begins with the prefix. */
function drawPet({ speciesId, ear, mood, worn, source }: PetLook, idPrefix: string): ReactNode {
  const painted = () => renderPetSvgString(resolvePetSpecies(speciesId, ear), idPrefix, mood, worn.gear)
  return drawDesignerPet(source, worn, idPrefix) ?? painterMarkupToElements(painted(), 'n', worn.pieces)
}

/** The accessories that can be worn, in the order in which they are drawn. */
export const wearable = (accessories: PetSvgProps['accessories']) =>
  ACCESSORY_DRAW_ORDER.flatMap((wanted) =>
    (accessories ?? []).flatMap(({ slot, key }) => (slot === wanted && key ? [{ slot, key }] : [])),
  )

/** A pet in one piece: still, or moved as a whole by its actions. */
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
  svgSource,
  motion = 'none',
  onTap,
}: PetSvgProps) {
  const idPrefix = `p${useId().replace(/[^a-z0-9]/gi, '')}`
  const acc = wearable(accessories)
  const accKey = acc.map(({ slot, key }) => `${slot} ${key}`).join()
  const published = usePetCatalogVersion()
  // biome-ignore lint/correctness/useExhaustiveDependencies: `accKey` stands for the accessories
  const drawing = useMemo(() => {
    const worn = withPublishedGear({ acc, outfit, tone, color: furOf(speciesId, color) }, idPrefix)
    const source = svgSource ?? speciesSvgSource(speciesId)
    return drawPet({ speciesId, ear, mood: petMoodOf(mood), worn, source }, idPrefix)
  }, [speciesId, ear, mood, accKey, outfit, tone, color, idPrefix, svgSource, published])
  const { action, turn, play, rest } = usePetAction(motion, petMoodOf(mood))
  const tap = () => {
    if (motion === 'full') play('tap')
    onTap?.()
  }
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: tapping the pet is play; what can be done is offered by controls
    <svg
      // a new element for each request, so that the same action plays again from its start
      key={turn ? `${idPrefix}-a${turn}` : idPrefix}
      className={className}
      width={size}
      height={size}
      viewBox="0 0 120 120"
      role="img"
      aria-label={title}
      data-pet-action={action?.actionKey}
      style={{
        display: 'block',
        overflow: 'visible',
        ...(action && { ...petActionAnimationStyle(action), cursor: onTap && 'pointer' }),
      }}
      onClick={tap}
      onAnimationEnd={rest}
    >
      {drawing}
    </svg>
  )
}
