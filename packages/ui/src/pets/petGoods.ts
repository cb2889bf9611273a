// The pet goods with which the backend stocks the bean shop.
import type { ShopItem, ShopItemPayload } from '#service/api/walletApi.ts'
import { FURNITURE_PRESETS, HOUSE_THEME_PRESETS, PET_SPECIES_PRESETS } from './petDefaults.ts'

type Label = [itemId: string, name: string, price: number, icon: string, sortOrder: number]

const good = (
  type: string,
  [itemId, name, price, icon, sortOrder]: Label,
  payload: ShopItemPayload,
  desc?: string,
): ShopItem => ({ itemId, name, type, price, icon, payload, sortOrder, ...(desc && { desc }) })

const outfit = (label: Label, tone: string, outfitKey: string, desc: string) =>
  good('pet_outfit', label, { layer: 'outfit', tone, outfitKey }, desc)

const accessory = (label: Label, slot: string, gearKey: string, desc: string) =>
  good('pet_accessory', label, { layer: 'accessory', slot, gearKey }, desc)

function species(itemId: string, speciesId: string, price: number, sortOrder: number, desc: string) {
  const { name, icon } = PET_SPECIES_PRESETS.find((preset) => preset.speciesId === speciesId)!
  return good('pet_species', [itemId, name, price, icon, sortOrder], { speciesId }, desc)
}

function house(itemId: string, themeId: string, price: number, sortOrder: number) {
  const { name, icon } = HOUSE_THEME_PRESETS.find((preset) => preset.themeId === themeId)!
  return good('pet_house', [itemId, name, price, icon, sortOrder], { themeId })
}

function furniture(itemId: string, furnitureId: string, price: number, sortOrder: number) {
  const { name, emoji } = FURNITURE_PRESETS.find((preset) => preset.furnitureId === furnitureId)!
  return good('pet_furniture', [itemId, name, price, emoji, sortOrder], { furnitureId })
}

export const PET_SHOP_PRESETS: readonly ShopItem[] = [
  good('pet_food', ['i_petfood_apple', '糖霜苹果', 30, '🍎', 10], { satiety: 25 }),
  good('pet_food', ['i_petfood_cake', '星星蛋糕', 60, '🍰', 11], { satiety: 45 }),
  good('pet_food', ['i_petfood_milk', '暖暖牛奶', 40, '🥛', 12], { satiety: 32 }),
  good('pet_supply', ['i_petsup_soap', '泡泡香波', 40, '🧼', 20], { effect: 'clean', cleanliness: 40 }),
  good('pet_supply', ['i_petsup_ball', '陪伴毛线球', 50, '🧶', 21], { effect: 'play', intimacy: 10 }),
  good(
    'pet_supply',
    ['i_petsup_vitamin', '元气VC糖', 35, '💊', 22],
    { effect: 'care' },
    '升级口粮 · 经验攒够后喂 1 颗，宠物升 1 级',
  ),
  outfit(['i_petoutfit_scholar', '小博士袍', 180, '🎓', 30], '#5b6cff', 'scholar', '整套替换身体外观 · 蓝袍学士风'),
  outfit(
    ['i_petoutfit_explorer', '探险家斗篷', 200, '🧭', 31],
    '#2f9e77',
    'explorer',
    '整套替换身体外观 · 森系探险斗篷',
  ),
  outfit(['i_petoutfit_star', '星光连体衣', 240, '✨', 32], '#e6a23c', 'star', '整套替换身体外观 · 星光连体服'),
  accessory(['i_petacc_hat', '毛线小帽', 90, '🧢', 40], 'hat', 'beanie', '帽子 · 戴在头顶的暖乎小帽'),
  accessory(['i_petacc_crown', '小皇冠', 260, '👑', 41], 'hat', 'crown', '帽子 · 三尖金冠镶宝石'),
  accessory(['i_petacc_grad', '学位帽', 300, '🎓', 42], 'hat', 'grad', '帽子 · 斜方帽板配流苏'),
  accessory(['i_petacc_glasses', '圆框眼镜', 100, '👓', 43], 'glasses', 'round', '眼镜 · 架在眼前的圆框镜'),
  accessory(['i_petacc_shade', '酷黑墨镜', 120, '🕶️', 44], 'glasses', 'shade', '眼镜 · 酷黑镜片'),
  accessory(['i_petacc_star', '星星镜', 140, '⭐', 45], 'glasses', 'star', '眼镜 · 星星造型镜框'),
  accessory(['i_petacc_scarf', '条纹围巾', 85, '🧣', 46], 'scarf', 'stripe', '围巾 · 围在下巴,两条垂尾带绒球'),
  accessory(['i_petacc_bowtie', '蝴蝶结领巾', 110, '🎀', 47], 'scarf', 'bowtie', '围巾 · 颈间蝴蝶结'),
  accessory(['i_petacc_fluff', '毛领披肩', 160, '🧥', 48], 'scarf', 'fluff', '围巾 · 蓬松毛领披肩'),
  accessory(['i_petacc_collar', '铃铛项圈', 95, '🔔', 49], 'collar', 'bell', '项圈 · 贴颈佩戴,带铃铛'),
  accessory(['i_petacc_tie', '正装领结', 100, '👔', 50], 'collar', 'tie', '项圈 · 贴颈佩戴,正装领结'),
  accessory(['i_petacc_tag', '名牌颈链', 130, '🏷️', 51], 'collar', 'tag', '项圈 · 贴颈佩戴,带小名牌'),
  species('i_pet_tuantu', 'sp_tuantu', 380, 60, '斜长耳 · 绒球尾 · 门牙'),
  { ...species('i_pet_xingmi', 'sp_xingmi', 460, 61, '尖三角耳 · 长翘尾 · 胡须'), status: 'off' },
  { ...species('i_pet_chaizi', 'sp_chaizi', 560, 62, '突出吻部 · 卷尾 · 眉点'), status: 'off' },
  species('i_pet_longlong', 'sp_longlong', 880, 63, '双角 · 蝙蝠翼 · 尾鳍 · 爪'),
  species('i_pet_xiaoxiao', 'sp_xiaoxiao', 1280, 64, '金独角 · 青蓝电光鬃 · 锁链宝珠尾 · 金胸甲'),
  species('i_pet_maimai', 'sp_maimai', 1500, 65, '站立人形 · 垂耳 · 双臂双腿 · 可换装'),
  species('i_pet_xueqiu', 'sp_xueqiu', 2000, 66, '圆胖坐姿 · 大尖耳 · 大绿眼 · 抬爪挥手 · 粗立尾'),
  species('i_pet_naitang', 'sp_naitang', 1680, 67, '宽短耳 · 圆脸 · 蹲坐姿 · 奶白斑 · 蓝眼 · 卷尾'),
  species('i_pet_banban', 'sp_banban', 1880, 68, '圆胖坐姿 · 大尖耳 · 蓝翼 · 王字纹 · 蓝虎纹'),
  species('i_pet_dodo', 'sp_dodo', 1180, 69, '圆胖坐姿 · 圆垂耳 · 猪鼻 · 细卷尾 · 微笑'),
  species('i_pet_juzi', 'sp_juzi', 1880, 70, '正圆团子 · 矮宽三角耳 · 橘顶奶油腹 · 贴身体粗弯尾'),
  species('i_pet_paopao', 'sp_paopao', 2180, 71, '半透明水母 · 穹顶伞盖 · 五条垂触手 · 圆豆眼'),
  species('i_pet_linlin', 'sp_linlin', 2380, 72, '四足站姿 · 三缕羽状渐变尾 · 额心冰晶 · 颈胸蓬毛'),
  house('i_house_cream', 'h_cream', 320, 73),
  house('i_house_night', 'h_night', 380, 74),
  house('i_house_forest', 'h_forest', 420, 75),
  furniture('i_furn_desk', 'f_desk', 130, 80),
  furniture('i_furn_sofa', 'f_sofa', 150, 81),
  furniture('i_furn_lamp', 'f_lamp', 110, 82),
  furniture('i_furn_plant', 'f_plant', 90, 83),
  furniture('i_furn_bed', 'f_bed', 180, 84),
  furniture('i_furn_balloon', 'f_balloon', 70, 85),
]
