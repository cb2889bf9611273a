import { CURRICULUM_STATS } from '#generated/curriculumStats.ts'
import type { CurriculumStandard, CurriculumStats } from './curriculumStandard.ts'

export interface CurriculumSource {
  /** Stored as the chosen subject. */
  id: string
  subject: string
  title: string
  stage: string
  subtitle: string
  /** The compulsory-education standard, as an item's source line names it. */
  source: string
  /** The senior-high standard. */
  sourceHigh: string
  /** Known without loading the module. */
  stats: CurriculumStats
  /** Printed in bold in the standard's sentences. Tried in order, so a word stands before its own beginning. */
  hotWords: string[]
  load: () => Promise<CurriculumStandard>
}

interface Row {
  id: keyof typeof CURRICULUM_STATS
  subject: string
  /** The subject as the standards' titles spell it, where that differs. */
  formalName?: string
  stage: string
  subtitle: string
  hotWords: string
  module: () => Promise<{ default: CurriculumStandard }>
}

const ROWS: Row[] = [
  {
    id: 'math',
    subject: '数学',
    stage: '小学 · 初中 · 高中',
    subtitle: '从数与图形到函数、几何与概率统计',
    hotWords:
      '数感 量感 绝对值 运算能力 推理意识 空间观念 几何直观 数据意识 模型意识 应用意识 运算律 数量关系 方程 不等式 函数 勾股定理 全等 相似 平均数 概率 向量 数列 导数 证明',
    module: () => import('#generated/kg-math.js'),
  },
  {
    id: 'physics',
    subject: '物理',
    stage: '初中 · 高中',
    subtitle: '物质、运动和相互作用、能量与实验探究',
    hotWords:
      '物态变化 密度 加速度 速度 惯性 摩擦力 压强 浮力 杠杆 反射 折射 电磁感应 磁场 电场 机械能 内能 比热容 欧姆定律 电功率 能量守恒 牛顿运动定律 万有引力 动量 简谐运动',
    module: () => import('#generated/kg-physics.js'),
  },
  {
    id: 'chemistry',
    subject: '化学',
    stage: '初中 · 高中',
    subtitle: '物质的性质、组成、结构与变化',
    hotWords:
      '科学探究 化学变化 质量守恒定律 化学方程式 元素周期 元素 分子 原子 离子 溶液 金属 物质的量 氧化还原反应 化学键 化学平衡 反应速率 官能团 有机化合物',
    module: () => import('#generated/kg-chemistry.js'),
  },
  {
    id: 'biology',
    subject: '生物',
    formalName: '生物学',
    stage: '初中 · 高中',
    subtitle: '从细胞到生物圈的大概念',
    hotWords:
      '细胞 组织 器官 生态系统 生物圈 光合作用 呼吸作用 蒸腾作用 神经系统 激素 免疫 传染病 基因 染色体 遗传 变异 进化 自然选择 蛋白质 稳态',
    module: () => import('#generated/kg-biology.js'),
  },
  {
    id: 'chinese',
    subject: '语文',
    stage: '小学 · 初中 · 高中',
    subtitle: '在学习任务群里阅读、表达与探究',
    hotWords:
      '识字 写字 汉字 积累 梳理 诵读 阅读 表达 交流 整本书 文学作品 革命传统 传统文化 观点 有理有据 想象 欣赏 鉴赏 跨媒介',
    module: () => import('#generated/kg-chinese.js'),
  },
  {
    id: 'english',
    subject: '英语',
    stage: '小学 · 初中 · 高中',
    subtitle: '主题、语篇、语言知识、文化、技能与策略',
    hotWords:
      '人与自我 人与社会 人与自然 语篇 语音 词汇 语法 语用 语境 文化 理解性技能 表达性技能 元认知策略 认知策略 交际策略 情感管理策略 衔接 连贯',
    module: () => import('#generated/kg-english.js'),
  },
  {
    id: 'history',
    subject: '历史',
    stage: '初中 · 高中',
    subtitle: '中国与世界,从古代到今天',
    hotWords:
      '中华文明 统一多民族 中央集权 民族交融 丝绸之路 科举 鸦片战争 辛亥革命 五四运动 中国共产党 抗日战争 改革开放 文艺复兴 工业革命 资本主义 社会主义 冷战 经济全球化',
    module: () => import('#generated/kg-history.js'),
  },
  {
    id: 'geography',
    subject: '地理',
    stage: '初中 · 高中',
    subtitle: '认识全球、认识区域,学会用地理工具',
    hotWords:
      '地图 经纬 自转 公转 板块 地形 气候 河流 自然资源 自然灾害 人口 城镇 农业 工业 交通 区位 地理位置 可持续发展',
    module: () => import('#generated/kg-geography.js'),
  },
]

// Nobody has compared the wording with the printed standards, and every source line says so.
const UNVERIFIED = '（据课标整理，措辞以正式文本为准）'

/** The first is the subject that the browser opens with. */
export const CURRICULUM_SOURCES: CurriculumSource[] = ROWS.map(
  ({ id, subject, formalName = subject, stage, subtitle, hotWords, module }) => ({
    id,
    subject,
    title: `${subject}课程标准与知识讲解`,
    stage,
    subtitle,
    source: `《义务教育${formalName}课程标准（2022年版）》${UNVERIFIED}`,
    sourceHigh: `《普通高中${formalName}课程标准（2017年版）》${UNVERIFIED}`,
    stats: CURRICULUM_STATS[id],
    hotWords: hotWords.split(' '),
    load: async () => (await module()).default,
  }),
)
