import { PET_CONFIG_DEFAULTS } from '#pets/petDefaults.ts'
import type { PetConfig } from '#service/api/petAdminApi.ts'

/** One text a dotted path; fractions in whole percent. */
export type PetConfigForm = Record<string, string>

export const PET_SWITCHES = [
  {
    path: 'enabled',
    label: '宠物系统总闸',
    help: '关闭:学生端隐藏宠物、家长端置灰、后端写操作一律 403;时间与数值**冻结**(不继续衰减),已有宠物/装扮/食物全部保留,重新开启即恢复',
  },
  {
    path: 'decay.nightQuietEnabled',
    label: '夜间消耗减半',
    help: '开(默认):夜间时段(默认 22:00–次日 08:00)饱食/清洁按下方倍率扣,默认减半。关:全天按原速率 —— 与加这个功能之前完全一致,可随时回退',
  },
  {
    path: 'attribute.levelWeight',
    label: '属性按技能等级加权',
    help: '开:技能属性贡献 = 难度 × 等级;关:只按难度计(w_s = difficulty)',
  },
  { path: 'unlock.firstSkill', label: '首技能赠送宠物', help: '获得第一个人生技能时自动免费赠送一只(不删不重置,幂等)' },
  {
    path: 'unlock.evolutionByAttribute',
    label: '按属性解锁进化',
    help: 'P1 预留:属性峰值达标触发进化;P0 关闭态不影响现有链路',
  },
  {
    path: 'gift.enabled',
    label: '亲密礼物活动',
    help: '关:学生端不出现礼物区、抽奖接口直接 400;已积累的亲密度原样保留,重新开启即可抽',
  },
  {
    path: 'autoCare.enabled',
    label: '属性自动照顾',
    help: '开:活力≥40 饿了会自己吃背包食物、实践≥40 脏了会自己用清洁用品(每类每天一次,不扣糖豆);关:全部回到手动',
  },
]

type Group = 'decay' | 'cooldown' | 'interact' | 'gift' | 'exp'

const field = (group: Group, key: string, label: string, unit: string, step: number, hint: string) => ({
  group,
  key,
  path: `${group}.${key}`,
  label,
  unit,
  step,
  hint,
})

export const PET_NUMERIC_FIELDS = [
  field('decay', 'satietyPerHour', '饱食消耗', '点/小时', 0.5, '饱食度每小时下降多少'),
  field('decay', 'cleanlinessPerHour', '清洁消耗', '点/小时', 0.5, '清洁度每小时下降多少'),
  field('decay', 'nightStartHour', '夜间起点', '时', 1, '夜间时段从几点开始,0–23 的整点'),
  field('decay', 'nightEndHour', '夜间终点', '时', 1, '夜间时段到次日几点结束,0–23 的整点'),
  field('decay', 'nightFactor', '夜间消耗倍率', '%', 5, '夜间的消耗占白天的多少,50 即减半'),
  field('cooldown', 'feed', '喂食冷却', '分钟', 5, '喂食之后多久才能再喂'),
  field('cooldown', 'clean', '清洁冷却', '分钟', 5, '清洁之后多久才能再洗'),
  field('cooldown', 'play', '陪玩冷却', '分钟', 5, '陪玩之后多久才能再玩'),
  field(
    'interact',
    'feedSatiety',
    '喂食恢复饱食',
    '点',
    1,
    '喂食一次增加的饱食度;只用于没有写明饱食值的商品,内置宠物粮各有自己的数值',
  ),
  field(
    'interact',
    'cleanCleanliness',
    '清洁恢复',
    '点',
    1,
    '清洁一次增加的清洁度;只用于没有写明清洁值的商品,内置洗护用品有自己的数值',
  ),
  field(
    'interact',
    'playIntimacy',
    '陪玩加亲密',
    '点',
    1,
    '陪玩一次增加的亲密度;只用于没有写明亲密值的商品,内置玩具有自己的数值',
  ),
  field('interact', 'playCapPerDay', '每日陪玩上限', '次', 1, '一名学生每天最多陪玩几次'),
  field('gift', 'threshold', '礼物门槛', '亲密度', 10, '亲密度攒到多少可以抽一份礼物'),
  field(
    'exp',
    'perfectChanceMax',
    '完美作答得经验概率上限',
    '%',
    5,
    '照顾得好的宠物从完美作答得到经验的概率；智慧和技能的加成另算在上面，填 0 则完全不得经验',
  ),
]

type NumericField = (typeof PET_NUMERIC_FIELDS)[number]

const isPercent = ({ unit }: NumericField) => unit === '%'

const valueAt = (config: PetConfig, path: string): unknown =>
  path.split('.').reduce<unknown>((part, key) => (part as Record<string, unknown> | undefined)?.[key], config)

/** What an older backend doesn't send reads as its default. */
export function petConfigToForm(config: PetConfig): PetConfigForm {
  const read = (path: string) => valueAt(config, path) ?? valueAt(PET_CONFIG_DEFAULTS, path)
  const shown = (row: NumericField) => (isPercent(row) ? Math.round(Number(read(row.path)) * 100) : read(row.path))
  return Object.fromEntries([
    ...PET_SWITCHES.map(({ path }) => [path, String(read(path))]),
    ...PET_NUMERIC_FIELDS.map((row) => [row.path, String(shown(row))]),
  ])
}

export const DEFAULT_FORM = petConfigToForm(PET_CONFIG_DEFAULTS)

/** An empty field falls back to its default. */
const numberAt = (form: PetConfigForm, path: string): number => Number(form[path]?.trim() || DEFAULT_FORM[path])

export function petFormProblem(form: PetConfigForm): string | null {
  for (const row of PET_NUMERIC_FIELDS) {
    const value = numberAt(form, row.path)
    if (!Number.isFinite(value) || value < 0) return `「${row.label}」须为 ≥ 0 的数字`
    if (isPercent(row) && value > 100) return `「${row.label}」不能超过 100%`
  }
  for (const { path, label } of PET_NUMERIC_FIELDS.filter(({ key }) => /^night.*Hour$/.test(key))) {
    const hour = numberAt(form, path)
    if (hour > 23 || !Number.isInteger(hour)) return `「${label}」须为 0–23 的整点`
  }
  return null
}

export function petFormToConfig(form: PetConfigForm): PetConfig {
  const config = structuredClone(PET_CONFIG_DEFAULTS)
  const write = (path: string, value: boolean | number) => {
    const [group, key] = path.split('.')
    Object.assign(key ? (valueAt(config, group) as object) : config, { [key ?? group]: value })
  }
  for (const { path } of PET_SWITCHES) write(path, form[path] === 'true')
  for (const row of PET_NUMERIC_FIELDS) write(row.path, numberAt(form, row.path) / (isPercent(row) ? 100 : 1))
  return config
}
