/*
 * Turns one nested table of subjects, modules and points into a flat list of tree nodes, built
 * once on load, and into the starting mastery of one seeded pupil. Both derive a point's key as
 * `node-` plus its table id, so a mastery entry is matched to its node by key alone. Mastery lives
 * in the store, in a slice keyed by pupil and then by node; the lookups search plain lists by id.
 */
import { notFound } from './errors.ts'
import { QUESTIONS, type Question } from './questionBank.ts'
import type { Store } from './store.ts'

export interface Mastery {
  score: number
  assessed: boolean
  confidence: number
  evidenceCount: number
  lastEvidenceAt?: string
}

export interface KnowledgeNode {
  id: string
  name: string
  parentId: string | null
  nodeType: 'subject' | 'module' | 'knowledge_point'
  /**
   * Set on knowledge points only; subject and module nodes leave it out.
   */
  subject?: string
  order: number
}

/** What the question bank asks about: subject, module, and its points with the seeded pupil's mastery, if any. */
const MODULES: [subject: string, module: string, points: [id: string, name: string, score?: number][]][] = [
  [
    '数学',
    '函数',
    [
      ['math-extremum', '二次函数的最值', 62],
      ['math-promotion', '一次函数的图象', 88],
      ['math-logarithm', '对数的运算'],
    ],
  ],
  [
    '数学',
    '数与式',
    [
      ['math-books', '和倍问题', 71.5],
      ['math-factor', '因式分解', 48],
      ['math-absolute', '绝对值', 83],
    ],
  ],
  [
    '数学',
    '图形',
    [
      ['math-isosceles', '等腰三角形', 55],
      ['math-cubes', '长方体的切割', 66],
    ],
  ],
  [
    '语文',
    '语言运用',
    [
      ['chinese-sentence', '病句辨析', 58],
      ['chinese-poem', '古诗文默写', 91],
      ['chinese-works', '作家与作品', 77],
    ],
  ],
  ['语文', '阅读', [['chinese-passage', '散文的主旨', 52]]],
  [
    '英语',
    '语法',
    [
      ['english-borrow', '现在完成时', 44],
      ['english-been', 'have been 与 have gone', 60],
      ['english-look', 'look 的短语', 72],
    ],
  ],
  [
    '物理',
    '力学',
    [
      ['physics-bridge', '压强', 57],
      ['physics-units', '物理量的单位', 85],
      ['physics-bottle', '密度的应用'],
    ],
  ],
  [
    '化学',
    '物质的变化',
    [
      ['chemistry-reactions', '化学反应的类型'],
      ['chemistry-tube', '制取氧气'],
      ['chemistry-balance', '化学方程式的配平'],
    ],
  ],
  [
    '生物',
    '植物与遗传',
    [
      ['biology-starch', '光合作用', 69],
      ['biology-earlobe', '基因的显性与隐性', 50],
    ],
  ],
  [
    '历史',
    '中国近代史',
    [
      ['history-years', '近代史大事年表', 64],
      ['history-westernization', '洋务运动', 59],
    ],
  ],
  [
    '地理',
    '地球与地图',
    [
      ['geography-globe', '经纬网', 73],
      ['geography-scale', '比例尺', 81],
    ],
  ],
  [
    '道法',
    '社会生活',
    [
      ['politics-rumour', '网络与信息', 90],
      ['politics-freedom', '规则与自由', 76],
    ],
  ],
  [
    '科学',
    '物质与生命',
    [
      ['science-ice', '水的三态'],
      ['science-seeds', '对比实验'],
    ],
  ],
]

/**
 * A Set keeps first-seen order, so 数学, spread over three rows, yields one root at place 0 and 语文
 * follows at 1. Each parent stands before its children in the flat list.
 */
export const KNOWLEDGE: KnowledgeNode[] = [...new Set(MODULES.map(([subject]) => subject))].flatMap(
  (subject, place) => {
    const root: KnowledgeNode = {
      id: `subject-${subject}`,
      name: subject,
      parentId: null,
      nodeType: 'subject',
      order: place,
    }
    // `order` is the index after filtering, so it restarts in each subject: 函数, 数与式 and 图形 get 0,
    // 1 and 2.
    const modules = MODULES.filter(([name]) => name === subject).flatMap(([, name, points], order) => {
      const module: KnowledgeNode = {
        id: `module-${subject}-${name}`,
        name,
        parentId: root.id,
        nodeType: 'module',
        order,
      }
      return [
        module,
        ...points.map(
          ([id, point], index): KnowledgeNode => ({
            id: `node-${id}`,
            name: point,
            parentId: module.id,
            nodeType: 'knowledge_point',
            subject,
            order: index,
          }),
        ),
      ]
    })
    return [root, ...modules]
  },
)

/**
 * An unknown id gives an empty string, whereas the question lookup below throws.
 */
export const nodeName = (id: string): string => KNOWLEDGE.find((node) => node.id === id)?.name ?? ''

export const findQuestion = (id: string): Question => {
  const question = QUESTIONS.find((entry) => entry._id === id)
  if (!question) throw notFound('题目')
  return question
}

/** Mastery of the knowledge points, by pupil and node. */
export function masteryOf(store: Store, studentId: string): Record<string, Mastery> {
  const slice = store.slice('mastery', (): Record<string, Record<string, Mastery>> => ({ 's-xiaohe': seedMastery() }))
  // A pupil without an entry gets an empty one stored on the spot, so even a read changes the
  // slice. The caller receives that very object, not a copy.
  slice[studentId] ??= {}
  return slice[studentId]
}

/**
 * Points without a score get no entry at all; the test is against undefined, so a score of 0 would
 * be kept. Evidence grows with the score: 62 / 12 rounds to 5 and gives 6, while 88 gives 8.
 */
const seedMastery = (): Record<string, Mastery> =>
  Object.fromEntries(
    MODULES.flatMap(([, , points]) => points).flatMap(([id, , score]) =>
      score === undefined
        ? []
        : [[`node-${id}`, { score, assessed: true, confidence: 0.6, evidenceCount: 1 + Math.round(score / 12) }]],
    ),
  )
