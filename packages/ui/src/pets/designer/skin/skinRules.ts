import { isSafeSkinValue } from '#kit/skins/deltas.ts'
import { hexToRgb, NEUTRAL_KEYS, rgbToHsl } from '#kit/skins/neutrals.ts'
import { SKIN_TOKEN_KEYS, type SkinTokenKey, type SkinTokens } from '#kit/skins/skins.ts'
import { skinTokensWithDeltas } from '#kit/skins/skinTokens.ts'
import { SKIN_IDS } from '#service/skinAttribute.ts'
import { HEX_COLOR_PATTERN } from '../../petContentRules.ts'

export type SkinValues = Record<SkinTokenKey, string>

export const SKIN_TOKEN_LABELS: SkinValues = {
  primary: '主色',
  primarySoft: '浅底',
  primaryHover: '悬停',
  bg: '底',
  card: '卡',
  sidebarBg: '侧栏',
  topbarBg: '顶栏',
  cardBorderWidth: '卡描边宽',
  cardBorderStyle: '卡描边样式',
  cardBorderColor: '卡描边色',
  cardRadius: '卡圆角',
  cardShadow: '卡投影',
  btnRadius: '按钮圆角',
  btnPrimaryShadow: '主按钮投影',
  deco: '顶部装饰',
  border: '分隔线',
  bgMuted: '中性块底',
  barTrack: '进度槽',
  barMid: '进度中段',
}

const SKIN_BASE_TOKENS: SkinTokenKey[] = ['primary', 'primarySoft', 'primaryHover', 'bg', 'card', 'sidebarBg']
const SKIN_CHROME_TOKENS: SkinTokenKey[] = [
  'topbarBg',
  'cardBorderWidth',
  'cardBorderStyle',
  'cardBorderColor',
  'cardRadius',
  'cardShadow',
  'btnRadius',
  'btnPrimaryShadow',
  'deco',
]
const SKIN_DERIVED_TOKENS: SkinTokenKey[] = NEUTRAL_KEYS

export const SKIN_TOKEN_GROUPS = [
  { caption: '必填 6 色', tokens: SKIN_BASE_TOKENS },
  { caption: '结构 / 按钮 / 装饰(可选)', tokens: SKIN_CHROME_TOKENS },
  { caption: '中性脚手架(可派生,通常无需改)', tokens: SKIN_DERIVED_TOKENS },
]

export const SKIN_COLOUR_TOKENS: SkinTokenKey[] = [
  ...SKIN_BASE_TOKENS,
  'topbarBg',
  'cardBorderColor',
  ...SKIN_DERIVED_TOKENS,
]

/** Every token of a skin as text; without a delta, as it is built in. */
export function skinValues(skinId: string, delta?: SkinTokens | null) {
  const known = SKIN_IDS.find((id) => id === skinId)
  const tokens: SkinTokens = known ? skinTokensWithDeltas(known, delta) : (delta ?? {})
  return Object.fromEntries(
    SKIN_TOKEN_KEYS.map((key) => [key, typeof tokens[key] === 'string' ? tokens[key] : '']),
  ) as SkinValues
}

export function skinDelta(values: SkinValues, constants: SkinValues): SkinTokens {
  const typed = SKIN_TOKEN_KEYS.map((key) => [key, values[key].trim()] as const)
  return Object.fromEntries(typed.filter(([key, value]) => value && value !== constants[key]))
}

/** A token is written into every pupil's style sheet; the check is the one that their side makes again. */
export const tokenError = (value: string) =>
  isSafeSkinValue(value)
    ? null
    : '须是单个 CSS 值:不能含 ; { } 或注释,括号与引号须成对;图片只能写成 data:image 或本地 #id'

/** The preview wears no more than pupils will, also while a value is being typed. */
export const wearableValues = (values: SkinValues) =>
  Object.fromEntries(
    Object.entries(values).map(([token, value]) => [token, isSafeSkinValue(value) ? value : '']),
  ) as SkinValues

export function skinHueDistance(a: string, b: string) {
  const apart = Math.abs(rgbToHsl(hexToRgb(a))[0] - rgbToHsl(hexToRgb(b))[0])
  return Math.min(apart, 360 - apart)
}

export function skinRgbDistance(a: string, b: string) {
  const other = hexToRgb(b)
  return Math.hypot(...hexToRgb(a).map((channel, at) => channel - other[at]))
}

export const isNearColor = (a: string, b: string) =>
  HEX_COLOR_PATTERN.test(a) && HEX_COLOR_PATTERN.test(b) && skinHueDistance(a, b) < 30 && skinRgbDistance(a, b) < 40

const SKIN_RULE_TOKENS = ['primary', 'primarySoft'] as const
const RULE_SEVEN_REFERENCE_COLOURS = [
  { name: '--ok(对/通过)', colour: '#37b24d' },
  { name: '--danger(错/危险)', colour: '#e03131' },
]

/** Why a pupil could take the main colour for that of right or wrong; null when they can't. */
export function ruleSevenBreach(delta: SkinTokens) {
  for (const token of SKIN_RULE_TOKENS) {
    const value = delta[token] ?? ''
    const near = RULE_SEVEN_REFERENCE_COLOURS.find(({ colour }) => isNearColor(value, colour))
    if (!near) continue
    const hue = Math.round(skinHueDistance(value, near.colour))
    const rgb = Math.round(skinRgbDistance(value, near.colour))
    return `${token} ${value} 与 ${near.name} ${near.colour} 同色系(hue 差 ${hue}° / ΔE ${rgb}),违反铁律 7 —— 学生的「提交」与「对/错反馈」必须一眼可分`
  }
  return null
}
