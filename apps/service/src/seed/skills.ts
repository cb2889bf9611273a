/*
 * Expands a compact table into full skill records with icon address, ability weights and ten
 * levels. Position carries meaning throughout: a row's place becomes the skill's id, and a title's
 * place becomes the level. What is not in the table is the same for every skill.
 */
import type { Skill } from '#api/skillsApi.ts'
import type { DimensionName } from '#domain/dimensions.ts'
import { type SkillCategory, skillLevelRequirement } from '#domain/skills.ts'

/**
 * The effects are a rest element, so a row may end after its description; its attributeCodes are
 * then an empty list.
 */
type Row = [
  name: string,
  domain: SkillCategory,
  dimensions: [main: DimensionName, second: DimensionName],
  difficulty: number,
  description: string,
  ...effects: string[],
]

/**
 * Add new rows at the end: inserting or moving one renumbers the skills after it, and with them
 * their icons, which are looked up by the same number.
 */
const ROWS: Row[] = [
  ['速算达人', '学习', ['计算能力', '记忆力'], 1, '不打草稿也能算得又快又准', 'bean_harvest'],
  ['估一估', '生活', ['计算能力', '理解力'], 1.4, '先估出大概，再动笔细算'],
  ['单位管家', '学习', ['计算能力', '元认知'], 1.1, '每个数都带着正确的单位'],
  ['比例行家', '生活', ['计算能力', '逻辑推理'], 1.6, '打折、配料、地图都难不倒'],
  ['方程高手', '学习', ['计算能力', '理解力'], 1.5, '把文字里的关系写成等式'],
  ['数据侦探', '职场', ['计算能力', '逻辑推理'], 2.1, '从一堆数字里看出规律', 'lucky_double'],
  ['记账小能手', '生活', ['计算能力', '执行功能'], 1, '钱花在哪里一清二楚'],
  ['步步有据', '思维', ['逻辑推理', '语言表达'], 1.8, '每一步都说得出理由', 'easy_climb'],
  ['分类讨论', '思维', ['逻辑推理', '元认知'], 2.3, '不漏掉任何一种可能'],
  ['找反例', '思维', ['逻辑推理', '理解力'], 2.7, '一个例子推翻一句话'],
  ['抓关键词', '学习', ['理解力', '阅读能力'], 1, '题目问什么，一眼就看到', 'first_double'],
  ['换句话说', '沟通', ['理解力', '语言表达'], 1.3, '用自己的话讲明白'],
  ['画图解题', '学习', ['空间想象', '理解力'], 1.6, '把条件都画到图上'],
  ['古诗小仓库', '学习', ['记忆力', '阅读能力'], 1, '张口就来，一字不差', 'long_memory'],
  ['单词串串烧', '学习', ['记忆力', '理解力'], 1.2, '一个词根带出一串单词'],
  ['时间轴', '学习', ['记忆力', '逻辑推理'], 1.5, '大事先后心里有数'],
  ['讲个故事', '沟通', ['语言表达', '阅读能力'], 1.4, '有头有尾，听得入迷'],
  ['长文快读', '学习', ['阅读能力', '专注力'], 1.7, '读得快，也记得住'],
  ['批注达人', '学习', ['阅读能力', '元认知'], 2, '边读边和作者聊天'],
  ['回头检查', '思维', ['元认知', '专注力'], 1.2, '交卷前自己先当一回老师', 'bean_guard'],
  ['错题医生', '思维', ['元认知', '逻辑推理'], 1.9, '同一个坑不掉两次'],
  ['番茄时钟', '生活', ['专注力', '执行功能'], 1, '坐得住，二十五分钟不分心'],
  ['今日清单', '职场', ['执行功能', '元认知'], 1.3, '先做要紧的，再做喜欢的'],
]

const LEVEL_TITLES = ['初识', '上手', '熟练', '稳当', '拿手', '出色', '精通', '高手', '大师', '传奇']

/**
 * The main dimension weighs 0.65 and the second 0.35, together 1. Titles count from place 0 but
 * levels from 1, so 初识 is level 1 and 传奇 level 10; each level's requirement is computed from that
 * number and the row's difficulty.
 */
export const seedSkills = (): Skill[] =>
  ROWS.map(([name, domain, [main, second], difficulty, description, ...attributeCodes], index) => ({
    id: `skill-${index + 1}`,
    iconUrl: `/skills/skill-${index + 1}/icon`,
    name,
    domain,
    description,
    difficulty,
    attributeCodes,
    status: 'active',
    acquisitionProbability: 0.12,
    abilityComposition: [
      { dimension: main, weight: 0.65 },
      { dimension: second, weight: 0.35 },
    ],
    levels: LEVEL_TITLES.map((title, place) => ({
      level: place + 1,
      requiredAvg: skillLevelRequirement(place + 1, difficulty),
      description: `${title}「${name}」：${description}`,
    })),
  }))
