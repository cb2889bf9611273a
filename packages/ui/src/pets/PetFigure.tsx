import type { PetRecord } from '#service/api/petApi.ts'
import type { PetMotion } from './actions/usePetAction.ts'
import { PetRig } from './PetRig.tsx'
import { PetSvg } from './PetSvg.tsx'
import { gearFromInventory } from './petGear.ts'
import type { ItemById } from './petState.ts'
import { usePetRenderMode } from './rig/petRenderMode.ts'

/** The fields of a pet's record that its picture needs. */
export type PetAppearance = Pick<PetRecord, 'speciesId' | 'ear' | 'mood' | 'name' | 'outfit' | 'accessories'> &
  Partial<Pick<PetRecord, 'defaultColor'>>

interface PetFigureProps {
  state: PetAppearance
  itemById: ItemById
  size?: number
  motion?: PetMotion
}

/** A pupil's own pet in what it wears: with moving parts where it has them and may move, else in one piece. */
export function PetFigure({ state, itemById, size = 96, motion = 'none' }: PetFigureProps) {
  const { speciesId, ear, defaultColor: color, mood, name } = state
  const mode = usePetRenderMode(speciesId, ear, motion)
  const look = { speciesId, ear, color, mood, size, title: `宠物 ${name}`, ...gearFromInventory(state, itemById) }
  if (mode === 'figure') return <PetSvg {...look} motion={motion} />
  const isFull = motion === 'full'
  return <PetRig {...look} subscribeActions={isFull} interactive={isFull} particles={isFull} />
}
