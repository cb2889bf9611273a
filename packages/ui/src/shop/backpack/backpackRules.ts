/*
 * Decides what a backpack row says and which buttons it has, without sending requests or keeping
 * state. `belongingOf` comes first: it turns a raw row and the pet house into a `Belonging`, and
 * the other row rules work from its item and `isOn`. Hints and buttons are both built as lists of
 * conditional entries from which the misses are filtered out. The last two functions word the
 * outcome of an action.
 */
import { entryOf } from '#domain/lookup.ts'
import { isEnglishTreeSeedItem } from '#domain/shopItems.ts'
import type { PetHouseState, PetLevelUpResult } from '#service/api/petApi.ts'
import type { InventoryRow, ShopItem } from '#service/api/walletApi.ts'
import { creditPackAmount, isEquippable, isLevelUpFood, isPetWearable } from '../shopItem.ts'

/** A row whose item still exists. `isOn`: it is worn, equipped, lived in or placed. */
export type Belonging = { item: ShopItem; itemId: string; isOn: boolean }

/**
 * Brings three sources of "in use" into one flag: a house compares its theme with the one lived
 * in, furniture looks for its item id in the house, and other items use the row's `equipped`.
 */
export function belongingOf({ item, itemId, equipped }: InventoryRow, house?: PetHouseState | null): Belonging | null {
  if (!item) return null
  // The theme id must be present before it is compared. With no house loaded and no theme in the
  // payload, undefined would equal undefined and the item would count as lived in.
  if (item.type === 'pet_house')
    return { item, itemId, isOn: Boolean(house?.themeId) && house?.themeId === item.payload?.themeId }
  return { item, itemId, isOn: item.type === 'pet_furniture' ? (house?.furniture ?? []).includes(itemId) : equipped }
}

/** While pets are switched off what is theirs can't be used. */
export const isResting = ({ item }: Belonging, hasPets: boolean): boolean => !hasPets && item.type.startsWith('pet_')

/**
 * Skins and effects are left out even when on; effects tell their state through the hints instead.
 */
export const showsInUse = ({ item, isOn }: Belonging): boolean =>
  isOn && (isPetWearable(item) || ['avatar_frame', 'pet_house', 'pet_furniture'].includes(item.type))

const CARES = {
  feed: { label: '喂给TA', hint: '喂给宠物能填饱肚子' },
  clean: { label: '用它清洁', hint: '给宠物洗白白' },
  play: { label: '陪TA玩', hint: '陪宠物玩能加亲密度' },
}

/**
 * Food is always for feeding, whatever its payload says; supplies count only with one of the two
 * known effects. The result doubles as a key of `CARES` and as the `does` of a button.
 */
function careOf({ type, payload }: ShopItem): keyof typeof CARES | null {
  if (type === 'pet_food') return 'feed'
  return type === 'pet_supply' && (payload?.effect === 'clean' || payload?.effect === 'play') ? payload.effect : null
}

/**
 * The order matters: callers pick index 0 for on and 1 for off.
 */
type Hints = readonly [on: string, off: string]

const MENU_HINTS: Record<string, Hints> = {
  'rail-hover': ['正在使用：侧栏收起时，鼠标停在图标上会放大并显示名字', '点右侧「使用」换到侧栏图标上'],
  'top-mega': ['正在使用：导航在窗口顶部，鼠标停在组名上会落下面板', '点右侧「使用」把导航换到窗口顶部'],
  'status-badge': [
    '正在使用：菜单里有新动静的那几项，右边会亮起呼吸小点和计数；没有待办时留一枚静止灰点',
    '点右侧「使用」换到左侧菜单上',
  ],
}
/**
 * Used for a menu effect whose id has no entry in `MENU_HINTS`.
 */
const PILL_HINTS: Hints = ['正在使用：左侧菜单的选中项就是这枚玻璃胶囊', '点右侧「使用」换到左侧菜单上']

/**
 * Keyed by item type, unlike `MENU_HINTS`, which goes by effect id. A type without an entry adds
 * no hint.
 */
const STATE_HINTS: Record<string, Hints> = {
  pet_house: ['正在住的小屋', '点右侧「用作小屋」换宠物面板的小屋'],
  pet_furniture: ['已摆在宠物小屋里', '点右侧「摆上」把它放进宠物小屋'],
  filter_effect: ['正在使用：「我的手写题」顶部那排筛选会先收成一颗胶囊', '点右侧「使用」换到筛选胶囊上'],
  load_effect: [
    '正在使用：学习看板多一张「近 7 天每天学习时长」图，数字从 0 长上来',
    '点右侧「使用」，学习看板就会用上它',
  ],
}

const menuEffectHint = ({ payload }: ShopItem, equipped: boolean): string =>
  (entryOf(MENU_HINTS, payload?.effectId) ?? PILL_HINTS)[equipped ? 0 : 1]

/**
 * Conditions that miss leave false, null, undefined or 0 in the list, and the final filter keeps
 * only strings. Several hints can apply at once, and their order here is the order on screen.
 */
export function hintsOf({ item, isOn }: Belonging): string[] {
  const [credits, care] = [creditPackAmount(item), careOf(item)]
  return [
    credits && `使用可得 ${credits} 积分`,
    care && CARES[care].hint,
    isLevelUpFood(item) && '经验攒够后喂 1 颗，宠物升 1 级（在首页宠物面板也能喂）',
    isPetWearable(item) && '给宠物穿上，在首页宠物面板能看到',
    entryOf(STATE_HINTS, item.type)?.[isOn ? 0 : 1],
    item.type === 'menu_effect' && menuEffectHint(item, isOn),
    item.type === 'pet_species' && '活体宠物不进背包，领取后直接住进首页宠物面板的「图鉴」',
    isEnglishTreeSeedItem(item) && '种下后左侧菜单多出「英语树」，永久生效（只能种一次）',
  ].filter((hint) => typeof hint === 'string')
}

export interface RowButton {
  does: 'use' | 'plant' | 'equip' | keyof typeof CARES | 'levelUp' | 'dress' | 'house' | 'furniture'
  label: string
  title?: string
}

/**
 * The entries are independent, so an item may get several buttons. A house already lived in gets
 * none for moving out: it is left by choosing another one.
 */
export function buttonsOf({ item, isOn }: Belonging): RowButton[] {
  const care = careOf(item)
  const buttons: (RowButton | false | null)[] = [
    creditPackAmount(item) !== null && {
      does: 'use',
      label: '使用',
      title: '使用后积分进入家庭积分账户，可在家长端「积分」页查看',
    },
    isEnglishTreeSeedItem(item) && {
      does: 'plant',
      label: '种下',
      title: '种下后左侧菜单会多出「英语树」入口，永久生效',
    },
    isEquippable(item) && { does: 'equip', label: isOn ? '卸下' : '装备' },
    care && { does: care, label: CARES[care].label },
    isLevelUpFood(item) && { does: 'levelUp', label: '喂它升级', title: '经验攒够后喂 1 颗，宠物升 1 级' },
    isPetWearable(item) && { does: 'dress', label: isOn ? '脱下' : '穿上' },
    item.type === 'pet_house' &&
      !isOn && { does: 'house', label: '用作小屋', title: '换成这间小屋，首页宠物面板立刻生效' },
    item.type === 'pet_furniture' && {
      does: 'furniture',
      label: isOn ? '收起' : '摆上',
      title: isOn ? '从小屋里收起来' : '摆进宠物小屋',
    },
  ]
  // `flatMap` drops the false and null entries, since an empty array adds nothing, and narrows the
  // type to `RowButton` as well.
  return buttons.flatMap((button) => button || [])
}

/** Only a menu effect is commented on; `rows` is the backpack before the change. */
export function equipText({ item, isOn: wasOn }: Belonging, rows: readonly InventoryRow[]): string | null {
  if (item.type !== 'menu_effect') return null
  if (wasOn) return `已卸下「${item.name}」，界面回到默认样式`
  // The item itself was off, so in the rows from before the change an equipped one of the same
  // type is another item, the one being replaced. Without one, the effect's hint is reused with
  // its leading 正在使用 cut off, so that the text runs on from the name with the colon.
  const other = rows.find((row) => row.equipped && row.item?.type === item.type)
  return other
    ? `已换上「${item.name}」，原来的「${other.item?.name || '另一款'}」已自动换下（同类只能装备一件）`
    : `已换上「${item.name}」${menuEffectHint(item, true).replace('正在使用', '')}`
}

export function levelUpText({ evolved, itemName, level, pendingLevels }: PetLevelUpResult): string {
  if (evolved) return `${itemName}吃下去，宠物进阶啦！`
  // Level 5 with 2 pending reads 宠物升到 Lv.5，还能再升 2 级; with 0 pending the second half is dropped.
  return pendingLevels > 0 ? `宠物升到 Lv.${level}，还能再升 ${pendingLevels} 级` : `宠物升到 Lv.${level} 啦`
}
