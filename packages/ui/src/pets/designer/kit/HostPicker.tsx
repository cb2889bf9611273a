import type { ReactNode } from 'react'
import { PAINTER_SPECIES, type PainterSpecies, PET_SPECIES_INFO } from '../../data/species.ts'
import { DesignerSelect } from './fields.tsx'

const PET_SPECIES_OPTIONS = PAINTER_SPECIES.map((value) => ({ value, label: PET_SPECIES_INFO[value].name }))

interface HostPickerProps {
  value: PainterSpecies
  onChange: (host: PainterSpecies) => void
  ariaLabel: string
  children: ReactNode
}

/** Chooses the built-in pet on which a draft is tried. */
export function HostPicker({ children, ...select }: HostPickerProps) {
  return (
    <div className="row">
      <span className="small">宿主</span>
      <DesignerSelect {...select} options={PET_SPECIES_OPTIONS} />
      {children}
    </div>
  )
}
