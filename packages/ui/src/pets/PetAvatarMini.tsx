import { PetSvg, type PetSvgProps } from './PetSvg.tsx'

/** A pet as small as an avatar. */
export function PetAvatarMini({ size = 40, ...pet }: Pick<PetSvgProps, 'color' | 'ear' | 'speciesId' | 'size'>) {
  return <PetSvg {...pet} size={size} mood="happy" className="pet-avatar-mini" title="宠物形象" />
}
