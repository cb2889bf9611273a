import type { PetAttribute, PetPerkEffects } from '#service/api/petApi.ts'
import { PET_ATTRIBUTE_RULES, petAttributeValue } from '../../petState.ts'
import { shelf } from './care.ts'

export interface Perk {
  now: string
  active: boolean
  tag: string
  supplyHref?: string
}

const { autoCareMinAttr, toneLivelyMinAttr } = PET_ATTRIBUTE_RULES

/** Halves go up, also those that a binary fraction puts a hair below. */
const percent = (share: number) => Math.round(Number((100 * share).toFixed(6)))

const working = (now: string): Perk => ({ now, active: true, tag: '在起作用' })
const growing = (now: string): Perk => ({ now, active: false, tag: '越高越多' })
const starved = (now: string, tag: string, type: string): Perk => ({ now, active: true, tag, supplyHref: shelf(type) })

/** What an attribute does for the pet now. `stocked`: the backpack holds what its automatic care uses up. */
export function describeAttributePerk(
  key: PetAttribute,
  value: unknown,
  effects: PetPerkEffects,
  stocked = true,
): Perk {
  const locked = (now: string, threshold: number): Perk => {
    const gap = Math.max(0, threshold - petAttributeValue({ [key]: value }, key))
    return { now, active: false, tag: `还差 ${gap} 点解锁` }
  }
  switch (key) {
    case 'vitality':
      if (!effects.autoFeed) return locked(`活力满 ${autoCareMinAttr} 就解锁：饿了它自己找吃的`, autoCareMinAttr)
      if (stocked) return working('饿了会自己吃完背包里的一份宠物粮')
      return starved('背包里没有宠物粮了，先补给它才能自己找吃的', '粮食吃完了', 'pet_food')
    case 'practice':
      if (!effects.autoClean) return locked(`实践满 ${autoCareMinAttr} 就解锁：脏了它自己洗澡`, autoCareMinAttr)
      if (stocked) return working('脏了会用掉一件洗护用品，自己洗干净')
      return starved('背包里没有洗护用品了，先补给它才能自己洗澡', '用品用完了', 'pet_supply')
    case 'inspire': {
      const more = percent(effects.intimacyScale - 1)
      return more > 0 ? working(`喂它、陪它时亲密度多涨 ${more}%`) : growing('灵感越高，喂它陪它涨的亲密度越多')
    }
    case 'wisdom': {
      const more = percent(effects.expChanceAdd)
      return more > 0 ? working(`答对题时更容易涨经验，概率 +${more}%`) : growing('智慧越高，答对题时涨经验的机会越大')
    }
    case 'express':
      if (effects.tone === 'chatty') return working('它说话很健谈，还会主动多说两句')
      if (effects.tone === 'lively') return working('它说话更活泼')
      return locked(`表达到 ${toneLivelyMinAttr} 它说话会更活泼`, toneLivelyMinAttr)
  }
}
