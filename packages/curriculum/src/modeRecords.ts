import { byCodePoint } from './modeIds.ts'

/** File prefixes with their subjects, in the code-point order of the subjects' names. */
export const MODE_SUBJECTS = {
  it: '信息科技',
  chemistry: '化学',
  history: '历史',
  geography: '地理',
  math: '数学',
  physics: '物理',
  biology: '生物',
  science: '科学',
  english: '英语',
  chinese: '语文',
  politics: '道德与法治',
} as const

export type SubjectPrefix = keyof typeof MODE_SUBJECTS
export const SUBJECT_PREFIXES = Object.keys(MODE_SUBJECTS) as SubjectPrefix[]

/** 题型 and 任务功能. */
export type Step = readonly [type: string, task: string]
/** 情境 and 核心素养. */
export type Pair = readonly [situation: string, competence: string]

export interface Rules {
  ladderB: Step[]
  /** For each cap its cycle of ladders. */
  cycles: Map<number, Step[][]>
  values: Record<'题型' | '任务功能' | '情境' | '核心素养', Set<string>>
  /** By 题型 or 任务功能; what is not named here can be asked of every requirement. */
  needs: Map<string, Need>
}

/** What a requirement must have before questions of a kind can be asked of it. */
export interface Need {
  stage?: string
  /** One of them stands in its branch, its topic or its own texts; none for any. */
  words: string[]
}

/** What has a requirement id and so a place in a shard. */
export interface Requirement {
  id: string
  /** File and line. */
  place: string
  name: string
  /** 第三学段, 高中, 小学, … */
  stage: string
  branch: string
  opens?: number
  pinned: boolean
}

export interface Element {
  text: string
  ladder: Step[]
  extras: { difficulty: number; step: Step; mixed: string[] }[]
}

export interface Direction {
  canDo: string
  pair: Pair
  elements: Element[]
}

export interface Item extends Requirement {
  topic: string
  digits: string
  clause: string
  cap: number
  level: string
  notYet: string[]
  pair: Pair
  directions: Direction[]
}

export interface Topic extends Requirement {
  pair: Pair
  items: Item[]
  /** The anchor item and a second one. Only a topic that mixes has a group, and its id a shard. */
  mixed?: [Item, Item]
}

export interface SubjectSource {
  prefix: SubjectPrefix
  subject: string
  rules: Rules
  /** In the order of the files, which is that of teaching. */
  topics: Topic[]
}

export const itemsOf = ({ topics }: SubjectSource): Item[] => topics.flatMap((topic) => topic.items)

/** From the youngest pupils to the oldest. */
export const STAGES = ['第一学段', '第二学段', '第三学段', '第四学段', '高中']

export const schoolOf = (stage: string): '义教' | '高中' => (stage === '高中' ? '高中' : '义教')

export const topicId = (catalogue: string, stage: string, branch: string, topic: string): string =>
  `${catalogue}.${stage}｜${branch}｜${topic}`

export const contentId = (catalogue: string, stage: string, branch: string, topic: string, digits: string): string =>
  `${catalogue}.${stage}|${branch}|${topic}.content.${digits}`

// Of the comparison signs "=" comes first, so that the cases of a discriminant read =, <, >.
const signsInOrder = (text: string) => text.replace(/[<=]/g, (sign) => (sign === '<' ? '=' : '<'))

/** An item's elements in the order of their groups. */
export const sortedElements = (item: Item) =>
  item.directions
    .flatMap((direction, dirIndex) =>
      direction.elements.map((element, elIndex) => ({ direction, dirIndex, element, elIndex })),
    )
    .sort((a, b) => byCodePoint(signsInOrder(a.element.text), signsInOrder(b.element.text)))
