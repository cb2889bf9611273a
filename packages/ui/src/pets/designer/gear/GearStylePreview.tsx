import { memo, useState } from 'react'
import { PET_HOST_GEOMETRY } from '../../data/bodies.ts'
import type { PainterSpecies } from '../../data/species.ts'
import { PetSvg } from '../../PetSvg.tsx'
import { placeCatalogGear } from '../../paint/catalogGear.ts'
import { gearFitFactor, gearScale } from '../../svg/gearFit.ts'
import { svgTreeToElements } from '../../svg/svgTree.ts'
import kit from '../kit/designer.module.css'
import { HostPicker } from '../kit/HostPicker.tsx'
import styles from './gear.module.css'

const SIZE = 168

type PreviewProps = Record<'slot' | 'svgSource' | 'fit', string> & Record<'ax' | 'ay' | 'scale', number>

/** A style on a built-in pet, placed as it will be for pupils. */
export const GearStylePreview = memo(({ slot, svgSource, ax, ay, scale, fit }: PreviewProps) => {
  const [host, setHost] = useState<PainterSpecies>('xuezi')
  const body = PET_HOST_GEOMETRY[host]
  const placed = placeCatalogGear({ slot, key: '', svgSource, anchor: { x: ax, y: ay }, scale, fit }, body)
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
          {svgTreeToElements([placed], 'pvfit')}
        </svg>
      </div>
    </div>
  )
})
