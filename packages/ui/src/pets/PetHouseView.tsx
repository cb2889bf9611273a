import type { PetHouseState } from '#service/api/petApi.ts'
import { PetRoomScene } from './house/PetRoomScene.tsx'
import { type PetAppearance, PetFigure } from './PetFigure.tsx'
import { PetHouseScene } from './PetHouseScene.tsx'
import { gearFromInventory } from './petGear.ts'
import { houseFurniture, houseTheme, usePetHouseCatalogVersion } from './petHouseCatalog.ts'
import type { ItemById } from './petState.ts'
import { usePetRenderMode } from './rig/petRenderMode.ts'

interface PetHouseViewProps {
  /** nothing stands for the default house */
  house: PetHouseState | null | undefined
  itemById: ItemById
  petState?: PetAppearance | null
  size?: number
}

/** A pet's house with the furniture that the pupil owns: a room to walk in for a pet with moving parts, else a picture. */
export function PetHouseView({ house, itemById, petState, size = 280 }: PetHouseViewProps) {
  usePetHouseCatalogVersion()
  const mode = usePetRenderMode(petState?.speciesId, petState?.ear, 'full')
  const theme = houseTheme(house?.themeId)
  const look = {
    wallpaper: house?.wallpaper || theme.wallpaper,
    floor: house?.floor || theme.floor,
    night: theme.themeId === 'h_night',
    furnitureDefs: (house?.furniture ?? []).flatMap(
      (id) => houseFurniture(itemById.get(id)?.payload?.furnitureId) ?? [],
    ),
    size,
  }
  if (!petState) return <PetHouseScene {...look} />
  if (mode === 'figure') {
    const renderPet = () => <PetFigure state={petState} itemById={itemById} size={120} motion="idle" />
    return <PetHouseScene {...look} renderPet={renderPet} />
  }
  const { speciesId, ear, defaultColor: color, mood, name } = petState
  return (
    <PetRoomScene {...look} pet={{ speciesId, ear, color, mood, name, ...gearFromInventory(petState, itemById) }} />
  )
}
