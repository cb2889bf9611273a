import type { PetAttribute, PetRecord, PetState } from '#service/api/petApi.ts'
import type { Belongings } from '../useBelongings.ts'
import type { PetCareKind } from './care.ts'
import type { PetActionRunner } from './usePetActions.ts'

/** What is unfolded or chosen in the drawer. It lasts while the drawer is closed. */
export interface DrawerView {
  /** Set while the pet is being renamed. */
  typedName?: string
  picker?: PetCareKind
  attribute?: PetAttribute
  showsAllActs?: boolean
  dexKey?: string
  showsGifts?: boolean
}

export interface TabProps {
  studentId: string
  state: PetState
  pet: PetRecord
  belongings: Belongings
  view: DrawerView
  change: (view: DrawerView) => void
  run: PetActionRunner
  /** The key of the action that is running. */
  busy: string | null
}
