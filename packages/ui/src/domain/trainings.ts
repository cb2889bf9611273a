import type { Table } from './lookup.ts'
import { entryOf } from './lookup.ts'
import type { Subject } from './subjects.ts'

export type TrainingMetric = 'passages' | 'minutes' | 'groups'
export type TrainingIcon = 'sentences' | 'book' | 'tree' | 'theorem' | 'wordform' | 'pen' | 'wordgrid' | 'cards'

export interface TrainingItem {
  key: string
  subject: Subject
  name: string
  icon: TrainingIcon
  /** What the pupil can do after it, in one sentence. */
  goal: string
  steps: readonly string[]
  scoring: 'graded' | 'ungraded'
  route: string
  /** What a parent may set a goal in; the first is the default. */
  metrics: readonly TrainingMetric[]
  metering: 'attempts' | 'page'
  roundMetering?: string
}

interface TrainingGroup {
  subject: Subject
  items: readonly TrainingItem[]
}

export const CLASSICS_ROUTE = '/training/classics'
export const ENGLISH_TREE_ROUTE = '/training/english-tree'

export function readingRoute(subject: string, genre?: string | null): string {
  const route = `/reading?subject=${encodeURIComponent(subject)}`
  return genre ? `${route}&genre=${encodeURIComponent(genre)}` : route
}

export const TRAINING_CATALOGUE: readonly TrainingGroup[] = [
  {
    subject: '语文',
    items: [
      {
        key: 'reading-modern',
        subject: '语文',
        name: '现代文逐句精读',
        icon: 'sentences',
        goal: '读完全篇，每段在讲什么都清楚',
        steps: ['选一篇', '逐句作答', '提交即下一句'],
        scoring: 'graded',
        route: readingRoute('语文', '现代文'),
        metrics: ['passages', 'minutes'],
        metering: 'attempts',
      },
      {
        key: 'reading-classic',
        subject: '语文',
        name: '文言文逐句精读',
        icon: 'sentences',
        goal: '每个字都讲得出，译文读得通',
        steps: ['按学段选篇', '逐句写译文', '对照参考译文'],
        scoring: 'graded',
        route: readingRoute('语文', '文言文'),
        metrics: ['passages', 'minutes'],
        metering: 'attempts',
      },
      {
        key: 'writing-zh',
        subject: '语文',
        name: '写作',
        icon: 'pen',
        goal: '想清楚写什么，再看评价怎么改',
        steps: ['填构思', '走完十步', '看评价'],
        scoring: 'ungraded',
        route: '/training/writing',
        metrics: ['minutes'],
        metering: 'page',
      },
      {
        key: 'classical-words-zh',
        subject: '语文',
        name: '文言实词',
        icon: 'wordgrid',
        goal: '一个字的每个用法，都答得对',
        steps: ['点田字格', '答对每个用法', '全通过点亮'],
        scoring: 'graded',
        route: '/training/classical-words',
        metrics: ['minutes'],
        metering: 'page',
      },
    ],
  },
  {
    subject: '英语',
    items: [
      {
        key: 'reading-en',
        subject: '英语',
        name: '逐句精读',
        icon: 'sentences',
        goal: '不靠猜，每句都讲得出意思',
        steps: ['选一篇', '逐句作答', '提交即下一句'],
        scoring: 'graded',
        route: readingRoute('英语'),
        metrics: ['passages', 'minutes'],
        metering: 'attempts',
      },
      {
        key: 'grammar-en',
        subject: '英语',
        name: '语法专项训练',
        icon: 'tree',
        goal: '知道弱点在哪，就专攻那一处',
        steps: ['选分支', '点语法点', '当场出题'],
        scoring: 'graded',
        route: '/training/grammar',
        metrics: ['minutes'],
        metering: 'attempts',
      },
      {
        key: 'classics-en',
        subject: '英语',
        name: '名著翻译',
        icon: 'book',
        goal: '一本书读完，句子都能译',
        steps: ['选书', '按章逐句译', '对照参考译文'],
        scoring: 'ungraded',
        route: CLASSICS_ROUTE,
        metrics: ['minutes'],
        metering: 'page',
      },
      {
        key: 'wordform-en',
        subject: '英语',
        name: '词性转换',
        icon: 'wordform',
        goal: '一个词，变出名词、形容词、副词',
        steps: ['选词族', '认词性', '拼出词形'],
        scoring: 'graded',
        route: '/training/wordform',
        metrics: ['groups', 'minutes'],
        metering: 'page',
        roundMetering: 'wordform-session',
      },
      {
        key: 'sentence-en',
        subject: '英语',
        name: '句子补全',
        icon: 'sentences',
        goal: '用给的谓语，写出通顺的完整句子',
        steps: ['转出谓语', '写成整句', '交完换一轮'],
        scoring: 'graded',
        route: '/training/sentence',
        metrics: ['minutes'],
        metering: 'page',
      },
      {
        key: 'recite-en',
        subject: '英语',
        name: '分层背默',
        icon: 'cards',
        goal: '看中文，能把英文默写出来',
        steps: ['选单元', '过三层卡', '打字默写'],
        scoring: 'graded',
        route: '/training/recite',
        metrics: ['minutes'],
        metering: 'page',
      },
      {
        key: 'english-tree-en',
        subject: '英语',
        name: '英语 · 知识大树',
        icon: 'tree',
        goal: '看清语法和单词怎么长在一起',
        steps: ['选学段', '点开叶', '练一个词'],
        scoring: 'graded',
        route: ENGLISH_TREE_ROUTE,
        metrics: ['minutes'],
        metering: 'page',
      },
    ],
  },
  {
    subject: '数学',
    items: [
      {
        key: 'theorems-math',
        subject: '数学',
        name: '数学定理专项训练',
        icon: 'theorem',
        goal: '定理读得懂，也知道什么时候用',
        steps: ['读定理卡', '练一练', '过关进一格'],
        scoring: 'ungraded',
        route: '/training/theorems',
        metrics: ['minutes'],
        metering: 'page',
      },
    ],
  },
]

/** Reached by their route, but not listed on the special-training page. */
export const HIDDEN_TRAINING_KEYS: readonly string[] = ['english-tree-en']

export const VISIBLE_TRAINING_CATALOGUE: readonly TrainingGroup[] = TRAINING_CATALOGUE.map((group) => ({
  ...group,
  items: group.items.filter((item) => !HIDDEN_TRAINING_KEYS.includes(item.key)),
}))

export const TRAINING_ITEMS: readonly TrainingItem[] = TRAINING_CATALOGUE.flatMap((group) => group.items)
export const VISIBLE_TRAINING_ITEMS: readonly TrainingItem[] = VISIBLE_TRAINING_CATALOGUE.flatMap(
  (group) => group.items,
)

export function findTrainingItem(key: unknown): TrainingItem | null {
  if (typeof key !== 'string') return null
  return TRAINING_ITEMS.find((item) => item.key === key.trim()) ?? null
}

export function trainingRoute(key: unknown): string {
  return findTrainingItem(key)?.route ?? '/training'
}

export const TRAINING_METRICS: Table<TrainingMetric, { label: string; unit: string; hint: string }> = {
  passages: { label: '按篇', unit: '篇', hint: '完成整篇记 1 篇' },
  minutes: { label: '按时间', unit: '分钟', hint: '按该项的实际作答时长计' },
  groups: { label: '按组', unit: '组', hint: '走完一轮记 1 组（一轮约 12 题）' },
}

export const TRAINING_GOAL_PERIODS = ['day', 'week', 'month'] as const

export type TrainingGoalPeriod = (typeof TRAINING_GOAL_PERIODS)[number]

export interface TrainingGoalPeriodMeta {
  label: string
  noun: string
  unitSuffix: string
  cardTitle: string
  /** In beans. */
  reward: number
}

/** Holds where the backend sends nothing of its own. */
export const TRAINING_GOAL_PERIOD_META: Table<TrainingGoalPeriod, TrainingGoalPeriodMeta> = {
  day: { label: '日', noun: '今日', unitSuffix: '每日', cardTitle: '每日训练目标', reward: 10 },
  week: { label: '周', noun: '本周', unitSuffix: '每周', cardTitle: '每周训练目标', reward: 30 },
  month: { label: '月', noun: '本月', unitSuffix: '每月', cardTitle: '每月训练目标', reward: 100 },
}

/** The length of one run, in minutes. */
export const TRAINING_SESSION_MINUTES = 20

// What the backend pays for reading: beans for a whole passage by its score, and for a sentence from two scores up.
export const READING_PASSAGE_BEANS_MIN = 1
export const READING_PASSAGE_BEANS_MAX = 10
export const READING_SENTENCE_SCORE_LOW = 80
export const READING_SENTENCE_BEANS_LOW = 1
export const READING_SENTENCE_SCORE_HIGH = 90
export const READING_SENTENCE_BEANS_HIGH = 2

export const ENGLISH_TREE_CANDY_MATURE_DEFAULT = 500
export const ENGLISH_TREE_CANDY_MATURE_MIN = 10
export const ENGLISH_TREE_CANDY_MATURE_MAX = 100_000

/** What the English tree shows while the backend has none for the pupil. */
export function emptyEnglishTreeSnapshot(reason: string): {
  enabled: false
  reason: string
  trees: never[]
  leaves: never[]
} {
  return { enabled: false, reason, trees: [], leaves: [] }
}

/** A usable maturity value of the tree's candies, from a number or its text. */
export function clampCandyMatureValue(value: unknown, fallback = ENGLISH_TREE_CANDY_MATURE_DEFAULT): number {
  const number = typeof value === 'number' || typeof value === 'string' ? Number(value) : Number.NaN
  if (!Number.isFinite(number) || number <= 0) return fallback
  return Math.min(ENGLISH_TREE_CANDY_MATURE_MAX, Math.max(ENGLISH_TREE_CANDY_MATURE_MIN, Math.floor(number)))
}

export const trainingNameOf = (key: string): string => findTrainingItem(key)?.name ?? key

export const metricUnitOf = (metric: string): string => entryOf(TRAINING_METRICS, metric)?.unit ?? ''
