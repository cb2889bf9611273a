import { useId, useMemo } from 'react'
import { petMoodOf } from './data/moods.ts'
import { PetSvg, type PetSvgProps, wearable } from './PetSvg.tsx'
import { furOf, speciesSvgSource, usePetCatalogVersion } from './petCatalog.ts'
import { resolvePetSpecies } from './petSpecies.ts'
import { type RigState, rigStateOfMood } from './rig/bindings.ts'
import { BUILTIN_PET_RIGS } from './rig/builtinRigs.ts'
import { builtinFigure, designerFigure } from './rig/figure.tsx'
import { type RigBehaviour, RigPicture } from './rig/RigPicture.tsx'
import type { PetPaintRequest } from './species/xuezi.ts'
import { withPublishedGear } from './svg/designerPet.ts'
import { parseRigSvg } from './svg/rigSvg.ts'

export interface PetRigProps extends Omit<PetSvgProps, 'motion'>, RigBehaviour {
  /** in place of the state that follows from the mood */
  state?: RigState | null
  light?: PetPaintRequest['light']
}

/** The living picture of a pet. A published drawing without moving parts is shown as a still one. */
export function PetRig(props: PetRigProps) {
  const { speciesId, ear, accessories, outfit, tone, svgSource, state, light = 'soft' } = props
  const { size = 96, className = 'pet-rig', title = '宠物形象' } = props
  const idPrefix = `rq${useId().replace(/[^a-z0-9]/gi, '')}`
  const published = usePetCatalogVersion()
  const color = furOf(speciesId, props.color)
  const mood = petMoodOf(props.mood)
  const acc = wearable(accessories)
  const accKey = acc.map(({ slot, key }) => `${slot} ${key}`).join()
  const source = svgSource ?? speciesSvgSource(speciesId)
  const species = resolvePetSpecies(speciesId, ear)

  const rig = source.trim() ? parseRigSvg(source) : BUILTIN_PET_RIGS[species]
  // biome-ignore lint/correctness/useExhaustiveDependencies: `accKey` stands for the accessories, `rig` for its source
  const figure = useMemo(() => {
    if (!rig) return null
    const worn = withPublishedGear({ acc, outfit, tone }, idPrefix)
    if ('defsNodes' in rig) return designerFigure(rig, source, worn, idPrefix)
    const { gear, pieces } = worn
    const { publishedOutfit } = gear
    const request = { k: idPrefix, color, mood, light, outfit, tone, accessories: gear.acc, publishedOutfit }
    return builtinFigure(rig, request, pieces)
  }, [rig, idPrefix, color, mood, light, accKey, outfit, tone, published])

  const shown = { ...props, size, className, title }
  if (!rig || !figure) return <PetSvg {...shown} motion={props.subscribeActions ? 'full' : 'none'} />
  return (
    <RigPicture
      {...shown}
      figure={figure}
      parts={rig.parts}
      species={species}
      mood={mood}
      state={state ?? rigStateOfMood(mood)}
    />
  )
}
