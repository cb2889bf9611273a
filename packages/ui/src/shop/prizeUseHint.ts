import { entryOf } from '#domain/lookup.ts'

export interface PrizeGot {
  name: string
  icon?: string
  qty?: number
  itemType?: string
  /** The credits inside, when the prize is a credit pack. */
  creditPack?: number | null
  title?: string
  hint?: string
}

const WEAR_HINT = '到「我的背包」点「穿上 / 脱下」,首页宠物面板立刻换上'

const HINTS = {
  consumable: '到「我的背包」点「使用」即可生效',
  pet_species: '它已经住进你的宠物图鉴，去首页宠物面板的「图鉴」看看',
  pet_food: '到「我的背包」点「喂给TA」,或去首页宠物面板的「养成」喂它',
  pet_supply: '到「我的背包」点「用它清洁 / 陪TA玩」即可生效',
  pet_outfit: WEAR_HINT,
  pet_accessory: WEAR_HINT,
  pet_house: '到「我的背包」点「用作小屋」,首页宠物面板的小屋就换好啦',
  pet_furniture: '到「我的背包」点「摆上」,它就会出现在首页宠物面板的小屋里',
  donation: '到「我的成长 › 荣誉捐赠」把它捐出去',
}

/** Where the pupil finds the prize, and what to do with it. */
export function prizeUseHint({ hint, creditPack, itemType }: PrizeGot): string {
  if (hint) return hint
  if (creditPack) return `到「我的背包」点「使用」，可获得 ${creditPack} 积分`
  return entryOf(HINTS, itemType) ?? '到「我的背包」点「装备」就能换上'
}

export const withQuantity = (name: string, qty = 1): string => (qty > 1 ? `${name} ×${qty}` : name)
