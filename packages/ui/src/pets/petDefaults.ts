// What the pets are when nothing is configured or published. The backend starts from the same values.
import type { PetConfig } from '#service/api/petAdminApi.ts'
import type { PetRecord } from '#service/api/petApi.ts'
import type { FurniturePreset, HouseTheme } from '#service/api/publishedContentApi.ts'

export const PET_NAME_MAX_LENGTH = 8

export const PET_CONFIG_DEFAULTS = {
  enabled: true,
  decay: {
    satietyPerHour: 4,
    cleanlinessPerHour: 3,
    nightQuietEnabled: true,
    nightStartHour: 22,
    nightEndHour: 8,
    nightFactor: 0.5,
  },
  cooldown: { feed: 30, clean: 30, play: 60 },
  interact: { feedSatiety: 30, cleanCleanliness: 40, playIntimacy: 8, playCapPerDay: 10 },
  attribute: { levelWeight: true },
  unlock: { firstSkill: true, evolutionByAttribute: true },
  gift: { enabled: true, threshold: 100 },
  exp: { perfectChanceMax: 0.8 },
  autoCare: { enabled: true },
} satisfies PetConfig

interface PetSpeciesPreset {
  speciesId: string
  name: string
  defaultColor: string
  svgTemplate: string
  unlockRule: string
  ear: PetRecord['ear']
  icon: string
}

const species = (
  speciesId: string,
  name: string,
  defaultColor: string,
  ear: PetRecord['ear'],
  icon: string,
  unlockRule = '糖豆兑换',
): PetSpeciesPreset => ({ speciesId, name, defaultColor, svgTemplate: 'pet_basic', unlockRule, ear, icon })

/** As the backend lists them; the painters keep colours and tags of their own, which differ on purpose. */
export const PET_SPECIES_PRESETS: readonly PetSpeciesPreset[] = [
  species('sp_xuezi', '学仔', '#7c9cff', 'round', '🔵', '获得第一个人生技能，它就会来到你身边'),
  species('sp_tuantu', '团兔', '#ffb4c8', 'long', '🐰'),
  species('sp_xingmi', '星咪', '#c9a7ff', 'point', '🐱'),
  species('sp_chaizi', '柴柴', '#f7b267', 'point', '🐶'),
  species('sp_longlong', '龙龙', '#7ee0c0', 'horn', '🐲'),
  species('sp_xiaoxiao', '霄霄', '#9b6bf2', 'horn', '🦄'),
  species('sp_maimai', '麦麦', '#efc49b', 'long', '🐶'),
  species('sp_xueqiu', '雪球', '#e0a96d', 'point', '🐱'),
  species('sp_naitang', '奶糖', '#efdcc8', 'point', '🐈'),
  species('sp_banban', '斑斑', '#edeff2', 'point', '🐯'),
  species('sp_dodo', '嘟嘟', '#f0a6be', 'round', '🐷'),
  species('sp_juzi', '橘子', '#f0784e', 'point', '🍊'),
  species('sp_paopao', '泡泡', '#f7a8c0', 'round', '🪼'),
  species('sp_linlin', '粼粼', '#b4dcf7', 'point', '🦊'),
]

/** The first one is the default house. */
export const HOUSE_THEME_PRESETS: readonly HouseTheme[] = [
  { themeId: 'h_cream', name: '奶油小屋', icon: '🧁', wallpaper: '#fff3e6', floor: '#f0c79a' },
  { themeId: 'h_night', name: '星夜小屋', icon: '🌙', wallpaper: '#233057', floor: '#3a4a7a' },
  { themeId: 'h_forest', name: '森林树屋', icon: '🌲', wallpaper: '#dff3e2', floor: '#b98a5a' },
]

export const FURNITURE_PRESETS: readonly FurniturePreset[] = [
  { furnitureId: 'f_desk', name: '学习书桌', emoji: '📚', x: 40, y: 122 },
  { furnitureId: 'f_sofa', name: '云朵懒人沙发', emoji: '🛋️', x: 156, y: 124 },
  { furnitureId: 'f_lamp', name: '星星落地灯', emoji: '🌟', x: 26, y: 86 },
  { furnitureId: 'f_plant', name: '绿植盆栽', emoji: '🪴', x: 184, y: 114 },
  { furnitureId: 'f_bed', name: '顶篷小床', emoji: '🛏️', x: 98, y: 126 },
  { furnitureId: 'f_balloon', name: '热气球吊灯', emoji: '🎈', x: 100, y: 42 },
]
