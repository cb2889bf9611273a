import { memo, type ReactNode, useState } from 'react'
import { PET_HOST_GEOMETRY } from '../../data/bodies.ts'
import type { PainterSpecies } from '../../data/species.ts'
import { PetSvg } from '../../PetSvg.tsx'
import type { GearStyle } from '../../paint/catalogGear.ts'
import { painterMarkupToElements, pieceMark } from '../../paint/painterSvg.ts'
import type { PetGear, PublishedGear } from '../../paint/wearing.ts'
import { speciesSvgSource, usePetCatalogVersion } from '../../petCatalog.ts'
import { BUILTIN_PET_RIGS } from '../../rig/builtinRigs.ts'
import { drawCatalogGear, wearOnDrawing } from '../../svg/designerPet.ts'
import { gearFitFactor, gearScale } from '../../svg/gearFit.ts'
import { validatePetSvg } from '../../svg/validatePetSvg.ts'
import kit from '../kit/designer.module.css'
import { HostPicker } from '../kit/HostPicker.tsx'
import styles from './gear.module.css'

const SIZE = 168

/** The style alone, where pupils see it on the host: each has its own crown, eyes and neck. */
export function wornOn(host: PainterSpecies, style: GearStyle) {
  const { slot, key } = style
  const pieces: ReactNode[] = []
  const published: PublishedGear = (body, eyeY) => {
    pieces.push(drawCatalogGear(style, body, eyeY, 'pvfit'))
    return pieceMark(0)
  }
  const gear: PetGear =
    slot === 'outfit' ? { outfit: slot, publishedOutfit: published } : { acc: [{ slot, key, published }] }
  const drawing = speciesSvgSource(host)
  if (validatePetSvg(drawing).ok) return Object.values(wearOnDrawing(drawing, { gear, pieces }) ?? {}).flat()
  const { parts } = BUILTIN_PET_RIGS[host].build({ k: 'pvfit', accessories: gear.acc, ...gear })
  return painterMarkupToElements((parts.outfit ?? '') + (parts.acc ?? ''), 'worn', pieces)
}

type PreviewProps = Record<'slot' | 'svgSource' | 'fit', string> & Record<'ax' | 'ay' | 'scale', number>

/** A style on a built-in pet, placed as it will be for pupils. */
export const GearStylePreview = memo(({ slot, svgSource, ax, ay, scale, fit }: PreviewProps) => {
  const [host, setHost] = useState<PainterSpecies>('xuezi')
  usePetCatalogVersion()
  const body = PET_HOST_GEOMETRY[host]
  const factor = gearFitFactor(slot, body).toFixed(2)
  const finalScale = gearScale(slot, body, scale, fit).toFixed(2)
  return (
    <div className={kit.preview}>
      <HostPicker ariaLabel="叠加预览宿主" value={host} onChange={setHost}>
        <span className="small">{`自适应 ${factor} × scale ${scale} = 最终 ${finalScale}`}</span>
      </HostPicker>
      <div className={styles.fitting}>
        <PetSvg speciesId={host} size={SIZE} title={`宿主 ${host}`} />
        <svg
          className={styles.overlay}
          width={SIZE}
          height={SIZE}
          viewBox="0 0 120 120"
          role="img"
          aria-label="款式叠加预览"
        >
          {wornOn(host, { slot, key: '', svgSource, anchor: { x: ax, y: ay }, scale, fit })}
        </svg>
      </div>
    </div>
  )
})
