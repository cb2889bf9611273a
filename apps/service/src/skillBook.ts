import { DIMENSION_NAMES, dimensionsOf, hasHistory, timeAgo } from './learner.ts'

interface SkillSeed {
  name: string
  domain: string
  /** The first one counts most. */
  dimensions: string[]
  difficulty: number
  /** Levels that the pupil's ability would already allow. */
  behind: number
  description: string
  effects: string[]
}

const skill = (
  name: string,
  domain: string,
  dimensions: string[],
  difficulty: number,
  behind: number,
  description: string,
  ...effects: string[]
): SkillSeed => ({ name, domain, dimensions, difficulty, behind, description, effects })

const SKILLS: SkillSeed[] = [
  skill('速算达人', '学习', ['计算能力', '记忆力'], 1, 0, '不打草稿也能算得又快又准', 'bean_harvest'),
  skill('估一估', '生活', ['计算能力', '理解力'], 1.4, 2, '先估出大概，再动笔细算'),
  skill('单位管家', '学习', ['计算能力', '元认知'], 1.1, 1, '每个数都带着正确的单位'),
  skill('比例行家', '生活', ['计算能力', '逻辑推理'], 1.6, 3, '打折、配料、地图都难不倒'),
  skill('方程高手', '学习', ['计算能力', '理解力'], 1.5, 4, '把文字里的关系写成等式'),
  skill('数据侦探', '职场', ['计算能力', '逻辑推理'], 2.1, 6, '从一堆数字里看出规律', 'lucky_double'),
  skill('记账小能手', '生活', ['计算能力', '执行功能'], 1, 5, '钱花在哪里一清二楚'),
  skill('步步有据', '思维', ['逻辑推理', '语言表达'], 1.8, 1, '每一步都说得出理由', 'easy_climb'),
  skill('分类讨论', '思维', ['逻辑推理', '元认知'], 2.3, 5, '不漏掉任何一种可能'),
  skill('找反例', '思维', ['逻辑推理', '理解力'], 2.7, 7, '一个例子推翻一句话'),
  skill('抓关键词', '学习', ['理解力', '阅读能力'], 1, 0, '题目问什么，一眼就看到', 'first_double'),
  skill('换句话说', '沟通', ['理解力', '语言表达'], 1.3, 2, '用自己的话讲明白'),
  skill('画图解题', '学习', ['空间想象', '理解力'], 1.6, 3, '把条件都画到图上'),
  skill('古诗小仓库', '学习', ['记忆力', '阅读能力'], 1, 0, '张口就来，一字不差', 'long_memory'),
  skill('单词串串烧', '学习', ['记忆力', '理解力'], 1.2, 1, '一个词根带出一串单词'),
  skill('时间轴', '学习', ['记忆力', '逻辑推理'], 1.5, 4, '大事先后心里有数'),
  skill('讲个故事', '沟通', ['语言表达', '阅读能力'], 1.4, 3, '有头有尾，听得入迷'),
  skill('长文快读', '学习', ['阅读能力', '专注力'], 1.7, 2, '读得快，也记得住'),
  skill('批注达人', '学习', ['阅读能力', '元认知'], 2, 5, '边读边和作者聊天'),
  skill('回头检查', '思维', ['元认知', '专注力'], 1.2, 0, '交卷前自己先当一回老师', 'bean_guard'),
  skill('错题医生', '思维', ['元认知', '逻辑推理'], 1.9, 4, '同一个坑不掉两次'),
  skill('番茄时钟', '生活', ['专注力', '执行功能'], 1, 1, '坐得住，二十五分钟不分心'),
  skill('今日清单', '职场', ['执行功能', '元认知'], 1.3, 5, '先做要紧的，再做喜欢的'),
]

const LEVEL_TITLES = ['初识', '上手', '熟练', '稳当', '拿手', '出色', '精通', '高手', '大师', '传奇']
/** The score that a skill's main ability must reach. */
const GATE = 60

const idOf = (index: number) => `skill-${index + 1}`
const obtainedDaysAgo = (index: number) => 84 - index * 3

/** What the level asks for, as an ability score. */
const requirement = (difficulty: number, level: number) => {
  const top = 100 - Math.round(10 + 10.5 * (difficulty - 1))
  return Math.round((5 + ((top - 5) / 9) * (level - 1)) * 10) / 10
}

function standingIn({ dimensions, difficulty, behind }: SkillSeed, studentId: string) {
  const scores = new Map(dimensionsOf(studentId, 0).map((entry) => [entry.name, entry.gradeScore]))
  const parts = dimensions.map((dimension, place) => {
    const score = scores.get(dimension) ?? null
    const status = score === null ? 'unassessed' : score >= GATE ? 'ok' : 'waived'
    return { dimension, weight: place === 0 ? 0.65 : 0.35, score, status }
  })
  const effective = Math.round(parts.reduce((sum, { weight, score }) => sum + weight * (score ?? 0), 0) * 10) / 10
  const reached = LEVEL_TITLES.filter((_, place) => requirement(difficulty, place + 1) <= effective).length
  return { parts, effective, level: Math.max(1, reached - behind) }
}

export function skillMarksOf(studentId: string) {
  if (!hasHistory(studentId)) return { items: [] }
  return {
    items: SKILLS.map((seed, index) => ({
      skillId: idOf(index),
      name: seed.name,
      level: standingIn(seed, studentId).level,
      dominantDimensionId: `dim-${DIMENSION_NAMES.indexOf(seed.dimensions[0] ?? '') + 1}`,
      obtainedAt: timeAgo(obtainedDaysAgo(index)),
      difficulty: seed.difficulty,
    })),
  }
}

/** The pupil's standing in one skill; null for an unknown one. */
export function skillDetailOf(studentId: string, skillId: string) {
  const index = SKILLS.findIndex((_, place) => idOf(place) === skillId)
  const seed = SKILLS[index]
  if (!seed || !hasHistory(studentId)) return null
  const { name, domain, description, difficulty, effects } = seed
  const { parts, effective, level } = standingIn(seed, studentId)
  return {
    skill: {
      id: skillId,
      name,
      domain,
      description,
      difficulty,
      attributeCodes: effects,
      acquisitionProbability: 0.12,
      levels: LEVEL_TITLES.map((title, place) => ({
        level: place + 1,
        requiredAvg: requirement(difficulty, place + 1),
        description: `${title}「${name}」：${description}`,
      })),
    },
    owned: true,
    level,
    effective,
    gate: GATE,
    gateBlocked: false,
    nextRequiredAvg: level < 10 ? requirement(difficulty, level + 1) : null,
    stageLabel: '初中',
    equipped: index === 0,
    obtainedAt: timeAgo(obtainedDaysAgo(index)),
    dimensionBreakdown: parts,
    upgrades: Array.from({ length: level - 1 }, (_, step) => ({
      level: step + 2,
      at: timeAgo(Math.round((obtainedDaysAgo(index) * (level - 1 - step)) / (level + 1))),
      reason: 'upgrade',
    })),
  }
}
