/*
 * Holds the shop's fixed catalogues and the lookups into them: item types, interface effects,
 * avatar frames and badge tiers. Lists declared `as const` supply the union types, and the tables
 * are keyed by those unions, so a new id goes into the list first and then into its table. Label
 * lookups hand unknown input back as text, while the effect finders answer null and the guards
 * answer false. That lets callers pass ids as they were stored, without checking them beforehand.
 */
import { entryOf, isOneOf, type Table } from './lookup.ts'

export const SHOP_ITEM_TYPES = [
  'skin',
  'avatar',
  'avatar_frame',
  'consumable',
  'donation',
  'pet_food',
  'pet_supply',
  'pet_outfit',
  'pet_accessory',
  'pet_species',
  'pet_house',
  'pet_furniture',
  'menu_effect',
  'filter_effect',
  'load_effect',
  'english_tree_seed',
] as const

/**
 * Derived from the list, so a type added there also becomes a valid key of the label table.
 */
export type ShopItemType = (typeof SHOP_ITEM_TYPES)[number]

export const SHOP_ITEM_TYPE_LABELS: Table<ShopItemType, string> = {
  skin: '皮肤',
  avatar: '头像',
  avatar_frame: '头像框',
  consumable: '道具',
  donation: '捐赠',
  pet_food: '宠物粮',
  pet_supply: '宠物用品',
  pet_outfit: '宠物服装',
  pet_accessory: '宠物配饰',
  pet_species: '宠物',
  pet_house: '宠物小屋',
  pet_furniture: '宠物家具',
  menu_effect: '菜单特效',
  filter_effect: '筛选特效',
  load_effect: '加载动效',
  english_tree_seed: '种子',
}

/**
 * An unknown type is shown as its own code, so 'gift' stays 'gift'. Null and undefined give an
 * empty string, because String(null) would otherwise print the word null.
 */
export function shopItemTypeLabel(type: string | null | undefined): string {
  return entryOf(SHOP_ITEM_TYPE_LABELS, type) ?? String(type ?? '')
}

/** An effect that changes how the interface itself behaves. */
export interface InterfaceEffect {
  id: string
  name: string
  icon: string
  desc: string
  /** In beans. */
  price: number
  /**
   * The numbers run on across the three catalogues: 60, 63, 64 and 66 for the menu, 61 for the
   * filter and 62 for loading. A list merged from them therefore sorts without ties.
   */
  sortOrder: number
}

export const MENU_EFFECTS: readonly InterfaceEffect[] = [
  {
    id: 'liquid-pill',
    name: '液态胶囊',
    icon: '🫧',
    desc: '菜单选中项变成半透明玻璃胶囊，切换时滑过去并弹性回弹',
    price: 160,
    sortOrder: 60,
  },
  {
    id: 'rail-hover',
    name: '悬浮放大',
    icon: '🔍',
    desc: '菜单收起成图标时，鼠标划过去图标会像 Dock 一样接连鼓起、探出轨道，并浮出它的名字',
    price: 180,
    sortOrder: 63,
  },
  {
    id: 'status-badge',
    name: '状态点徽标',
    icon: '🔴',
    desc: '菜单里哪一项有新东西（待领任务、待领奖品、没弄懂的错题），那一项右边就亮起一个会呼吸的小点，旁边滚出数字；点进去看过就收起来',
    price: 150,
    sortOrder: 64,
  },
  {
    id: 'top-mega',
    name: '顶部横排',
    icon: '🗂',
    desc: '导航搬到窗口顶部横排，鼠标停在一组上就整条落下大面板：一栏一个页面，配图标和一句话说明',
    price: 220,
    sortOrder: 66,
  },
]

export const FILTER_EFFECTS: readonly InterfaceEffect[] = [
  {
    id: 'water-drop',
    name: '水滴筛选',
    icon: '💧',
    desc: '筛选胶囊点一下分裂成水滴状的选项，选完其余融回一个',
    price: 180,
    sortOrder: 61,
  },
]

export const LOAD_EFFECTS: readonly InterfaceEffect[] = [
  {
    id: 'data-reveal',
    name: '数据浮现',
    icon: '📈',
    desc: '打开学习看板时，数字从 0 长上来，还多一张「近 7 天每天学习时长」图，从左往右画出来',
    price: 200,
    sortOrder: 62,
  },
]

/**
 * Strict equality lets any value be passed as the id; one that isn't a string simply matches
 * nothing and gives null.
 */
const effectIn = (effects: readonly InterfaceEffect[], id: unknown) =>
  effects.find((effect) => effect.id === id) ?? null

/**
 * Each finder searches its own catalogue only, so 'water-drop' is found as a filter effect and
 * gives null here.
 */
export const findMenuEffect = (id: unknown): InterfaceEffect | null => effectIn(MENU_EFFECTS, id)
export const findFilterEffect = (id: unknown): InterfaceEffect | null => effectIn(FILTER_EFFECTS, id)
export const findLoadEffect = (id: unknown): InterfaceEffect | null => effectIn(LOAD_EFFECTS, id)

/**
 * The guards ask the finders, so an effect added to a catalogue is accepted without a second list
 * of ids. Narrowing to string holds because each catalogue id is a string.
 */
export const isMenuEffectId = (id: unknown): id is string => findMenuEffect(id) !== null
export const isFilterEffectId = (id: unknown): id is string => findFilterEffect(id) !== null
export const isLoadEffectId = (id: unknown): id is string => findLoadEffect(id) !== null

interface ItemWithPayload {
  type: string
  payload?: { effect?: unknown } | null
}

/**
 * Either mark is enough: the type itself, or a payload effect under another type such as
 * 'consumable'. A missing item or payload yields undefined in the comparisons and so false.
 */
export function isEnglishTreeSeedItem(item: ItemWithPayload | null | undefined): boolean {
  return item?.type === 'english_tree_seed' || item?.payload?.effect === 'english_tree_seed'
}

export const AVATAR_FRAME_IDS = [
  'ring',
  'mint',
  'sakura',
  'ocean',
  'ember',
  'royal',
  'starlight',
  'candy',
  'aurora',
  'meteor',
  'orbit',
  'pulse',
] as const

type AvatarFrameId = (typeof AVATAR_FRAME_IDS)[number]

interface AvatarFrame {
  /**
   * Repeats the key of the table entry, so that a frame passed on alone still carries its id; the
   * two must be kept equal.
   */
  id: AvatarFrameId
  name: string
  /** The background painted behind the avatar. */
  ring: string
  /**
   * A colour, left out by the plainer frames, so whoever draws a frame has to cope without it.
   */
  glow?: string
  /**
   * Names the movement only. Frames without it, such as 'ember', have a glow but name no movement.
   */
  anim?: 'spin' | 'meteor' | 'orbit' | 'pulse'
}

/**
 * In 'starlight' the order of the joined layers matters: CSS paints the first on top, so the
 * opaque linear gradient must stay last or it would hide the stars. The conic gradients of
 * 'royal', 'aurora', 'meteor' and 'orbit' begin and end on the same colour, which avoids a visible
 * seam where the circle closes. 'candy' repeats every 40 degrees, nine times in a full turn, and
 * so closes evenly too.
 */
export const AVATAR_FRAMES_BY_ID: Table<AvatarFrameId, AvatarFrame> = {
  ring: { id: 'ring', name: '素圈', ring: 'linear-gradient(140deg, #aebccd, #66788f)' },
  mint: { id: 'mint', name: '薄荷', ring: 'linear-gradient(140deg, #b6f0d2, #2fa888)' },
  sakura: { id: 'sakura', name: '樱花', ring: 'linear-gradient(140deg, #ffd9e4, #f0719c)' },
  ocean: { id: 'ocean', name: '海洋', ring: 'linear-gradient(160deg, #8fe3f5, #2f7de0 55%, #1b3f9c)' },
  ember: {
    id: 'ember',
    name: '余烬',
    ring: 'linear-gradient(160deg, #ffd76a, #ff7a3c 50%, #c4261d)',
    glow: 'rgba(255, 112, 48, 0.45)',
  },
  royal: {
    id: 'royal',
    name: '皇家',
    ring: 'conic-gradient(#f8df8b, #b07b1e, #fff1ba, #b07b1e, #f8df8b)',
    glow: 'rgba(214, 164, 52, 0.45)',
  },
  starlight: {
    id: 'starlight',
    name: '星光',
    ring: [
      'radial-gradient(circle at 50% 4%, #fff 0 4%, transparent 5%)',
      'radial-gradient(circle at 93% 36%, #ffe9a8 0 3%, transparent 4%)',
      'radial-gradient(circle at 80% 89%, #fff 0 3.5%, transparent 4.5%)',
      'radial-gradient(circle at 16% 87%, #ffe9a8 0 3%, transparent 4%)',
      'radial-gradient(circle at 7% 35%, #fff 0 3%, transparent 4%)',
      'linear-gradient(160deg, #3a3f8f, #7a5bd0)',
    ].join(', '),
    glow: 'rgba(122, 91, 208, 0.45)',
  },
  candy: {
    id: 'candy',
    name: '糖果',
    ring: 'repeating-conic-gradient(#ff7fa8 0 20deg, #ffe08a 20deg 40deg)',
  },
  aurora: {
    id: 'aurora',
    name: '极光',
    ring: 'conic-gradient(#5cf0c0, #4aa8ff, #a56bff, #ff7ac6, #5cf0c0)',
    glow: 'rgba(92, 200, 240, 0.45)',
    anim: 'spin',
  },
  meteor: {
    id: 'meteor',
    name: '流星',
    ring: 'conic-gradient(#1d2a5c 0 62%, #5f86e8 84%, #fff 98%, #1d2a5c)',
    glow: 'rgba(95, 134, 232, 0.5)',
    anim: 'meteor',
  },
  orbit: {
    id: 'orbit',
    name: '星轨',
    ring: 'conic-gradient(#2b2350 0 9%, #ffd166 11% 15%, #2b2350 17% 59%, #6fd6ff 61% 65%, #2b2350 67%)',
    glow: 'rgba(111, 214, 255, 0.4)',
    anim: 'orbit',
  },
  pulse: {
    id: 'pulse',
    name: '脉动',
    ring: 'linear-gradient(140deg, #ff9a8b, #ff3d77)',
    glow: 'rgba(255, 61, 119, 0.55)',
    anim: 'pulse',
  },
}

export function isAvatarFrameId(value: unknown): value is AvatarFrameId {
  return isOneOf(AVATAR_FRAME_IDS, value)
}

/**
 * From the easiest to the rarest; the beans in the table below rise in the same order, from 30 to
 * 200.
 */
export const BADGE_TIERS = ['easy', 'medium', 'hard', 'legend'] as const

export type BadgeTier = (typeof BADGE_TIERS)[number]

interface BadgeTierMeta {
  label: string
  /** What a badge of the tier pays unless the operators say otherwise. */
  beans: number
  hint: string
}

export const BADGE_TIER_META: Table<BadgeTier, BadgeTierMeta> = {
  easy: { label: '轻松', beans: 30, hint: '顺手就能拿到' },
  medium: { label: '进阶', beans: 60, hint: '要坚持几天' },
  hard: { label: '挑战', beans: 120, hint: '要长期积累' },
  legend: { label: '传说', beans: 200, hint: '千里挑一的长线目标' },
}

/**
 * Falls back like the item type label: 'legend' gives 传说, 'mythic' stays 'mythic' and undefined
 * gives an empty string.
 */
export function badgeTierLabel(tier: string | null | undefined): string {
  return entryOf(BADGE_TIER_META, tier)?.label ?? String(tier ?? '')
}

export const LEADERBOARD_CONFIG = {
  /** Answers a pupil needs before entering the accuracy board, unless the backend sends its own number. */
  accuracyMinQuestions: 20,
  boardSize: 20,
  podiumSize: 3,
} as const
