// The built-in species as the collection drawer and the species pickers list them. The painters stand in
// ../species; this table imports none of them, so that a painter can read its own default colour.

export interface PetSpeciesInfo {
  name: string
  /** default body colour */
  color: string
  icon: string
  /** what marks the species, in a few words */
  tag: string
}

/** The species that a pupil's pet can be, in the order of the collection drawer. */
export const PAINTER_SPECIES = [
  'xuezi',
  'tuantu',
  'xingmi',
  'chaizi',
  'longlong',
  'xiaoxiao',
  'maimai',
  'xueqiu',
  'naitang',
  'banban',
  'dodo',
  'juzi',
  'paopao',
  'linlin',
] as const

export type PainterSpecies = (typeof PAINTER_SPECIES)[number]
/** The penguin can be drawn by its key, but no pet is ever given it. */
export type PetSpeciesKey = PainterSpecies | 'penguin'

export const PET_SPECIES_INFO: Record<PetSpeciesKey, PetSpeciesInfo> = {
  xuezi: { name: '学仔', color: '#7C9CFF', icon: '🔵', tag: '圆耳 · 呆毛 · 圆尾' },
  tuantu: { name: '团兔', color: '#FFB4C8', icon: '🐰', tag: '斜长耳 · 绒球尾 · 门牙' },
  xingmi: { name: '星咪', color: '#C9A7FF', icon: '🐱', tag: '尖三角耳 · 长翘尾 · 胡须 · 竖瞳' },
  chaizi: { name: '柴柴', color: '#F7B267', icon: '🐶', tag: '突出吻部 · 卷尾 · 眉点' },
  longlong: { name: '龙龙', color: '#7EE0C0', icon: '🐲', tag: '双角 · 蝙蝠翼 · 尾鳍 · 爪' },
  xiaoxiao: { name: '霄霄', color: '#9B6BF2', icon: '🦄', tag: '金独角 · 青蓝电光鬃 · 锁链珠尾 · 金胸甲' },
  maimai: { name: '麦麦', color: '#EFC49B', icon: '🐶', tag: '站立人形 · 垂耳 · 双臂双腿 · 可换装' },
  xueqiu: { name: '雪球', color: '#E0A96D', icon: '🐱', tag: '圆胖坐姿 · 大尖耳 · 大绿眼 · 抬爪挥手 · 粗立尾' },
  naitang: { name: '奶糖', color: '#F4EDE2', icon: '🐈', tag: '宽短耳 · 圆脸 · 蹲坐姿 · 奶白斑 · 蓝眼 · 卷尾' },
  banban: { name: '斑斑', color: '#EDEFF2', icon: '🐯', tag: '圆胖坐姿 · 大尖耳 · 蓝翼 · 王字纹 · 蓝虎纹' },
  dodo: { name: '嘟嘟', color: '#F0A6BE', icon: '🐷', tag: '圆胖坐姿 · 圆垂耳 · 猪鼻 · 细卷尾 · 微笑' },
  juzi: { name: '橘子', color: '#F0784E', icon: '🍊', tag: '正圆团子 · 矮宽三角耳 · 橘顶奶油腹 · 贴身体粗弯尾' },
  paopao: { name: '泡泡', color: '#F7A8C0', icon: '🪼', tag: '半透明水母 · 穹顶伞盖 · 五条垂触手 · 圆豆眼' },
  linlin: { name: '粼粼', color: '#B4DCF7', icon: '🦊', tag: '四足站姿 · 三缕羽状尾 · 额心冰晶 · 颈胸蓬毛' },
  penguin: { name: '胖汀', color: '#4A6488', icon: '🐧', tag: '直立圆身 · 白肚皮 · 扁宽橙喙 · 呆毛 · 蹼足' },
}
