// The three kinds of care, and what their cards say.
import type { PetRecord } from '#service/api/petApi.ts'
import type { OwnedRow } from '../../petState.ts'

export const shelf = (type: string): string => `/shop?type=${type}`

export const CARE_KINDS = [
  { kind: 'feed', icon: '🍎', label: '喂食', group: 'food', supply: shelf('pet_food') },
  { kind: 'clean', icon: '🧼', label: '清洁', group: 'cleaning', supply: shelf('pet_supply') },
  { kind: 'play', icon: '🧶', label: '陪伴', group: 'toys', supply: shelf('pet_supply') },
] as const

export type PetCareKind = (typeof CARE_KINDS)[number]['kind']

export const itemName = ({ item }: OwnedRow): string => item.name || '物品'

/** Why this care has to wait; null when it doesn't. */
export function careHindrance(kind: PetCareKind, { cooldowns, playToday, playCapPerDay }: PetRecord): string | null {
  const seconds = cooldowns[`${kind}LeftSec`]
  if (seconds > 0) return `${Math.ceil(seconds / 60)} 分钟后`
  return kind === 'play' && playToday >= playCapPerDay ? '今日已用完' : null
}
