import type { HomeworkPhotoBlock, TeacherMark } from '#api/homeworkPhotosApi.ts'
import type { MistakeFeedEntry } from '#api/mistakeFeedApi.ts'
import type { StudentProfile } from '#api/studentsApi.ts'
import { escapeHtml } from '#domain/texts.ts'
import { JUNIOR_SHEETS } from './juniorSheets.ts'
import { PRIMARY_SHEETS } from './primarySheets.ts'
import { schoolSubjects } from './schooling.ts'
import { SENIOR_SHEETS } from './seniorSheets.ts'
import { isSheetFor, type Sheet } from './sheets.ts'

/** A photo or a drawing as SVG markup, which can be turned and cropped without decoding any pixels. */
export interface Picture {
  width: number
  height: number
  markup: string
}

/** A question on a sheet as a pupil answered it and a teacher marked it, with what is true of it. */
interface Exercise {
  question: string
  response: string
  mark?: TeacherMark
  correction?: string
  /** How the question is read at first; the automatic proofreading puts it right. */
  misread?: { text: string; reason: string }
  /** What is special about the reading of the response. */
  reading?: Partial<HomeworkPhotoBlock>
  answer: string
  /** For the mistake book. */
  notes: Pick<MistakeFeedEntry, 'subject' | 'wrongCause' | 'curriculumNames' | 'analysis'>
}

export const SUM = '计算：(−2)² − 3 × (−4)'
export const SPEED = '小明骑车 10 分钟行驶了 3 千米，他的平均速度是多少米每秒？'

const maths = (topic: string, analysis: string, wrongCause?: string) => ({
  subject: '数学',
  curriculumNames: [topic],
  analysis,
  wrongCause,
})

/** A sheet with the teacher's marks; its last answer is hard to read. */
const pageOf = ({ subject, questions }: Sheet): Exercise[] =>
  questions.map(({ point, stem, written, key, outcome, slip }, at) => ({
    question: stem,
    response: written,
    mark: outcome === 'correct' ? 'right' : 'wrong',
    reading: at === questions.length - 1 ? { confidence: 0.78 } : undefined,
    answer: key,
    notes: { subject, curriculumNames: [point], wrongCause: slip?.cause, analysis: slip?.steps.join('\n') },
  }))

/** The others stand below, and are for junior school. */
const MARKED_SHEETS = { ...PRIMARY_SHEETS, ...JUNIOR_SHEETS, ...SENIOR_SHEETS }
type MarkedSheet = keyof typeof MARKED_SHEETS

const WORKSHEETS = {
  数学练习: [
    {
      question: SUM,
      response: '8',
      mark: 'wrong',
      correction: '16',
      answer: '16',
      notes: maths(
        '有理数的混合运算',
        '(−2)² 是两个 −2 相乘，得 4，不是 −4。\n原式 = 4 + 12 = 16。',
        '负号/符号处理错误',
      ),
    },
    {
      question: '解方程：3x − 5 = 2x + 7',
      response: 'x = 12',
      mark: 'right',
      answer: 'x = 12',
      notes: maths('一元一次方程', '移项得 3x − 2x = 7 + 5，所以 x = 12。'),
    },
    {
      question: '一个多边形的内角和是 720°，它是几边形？',
      response: '四边形',
      mark: 'wrong',
      misread: { text: '一个多边形的内角和是 72O°，它是几边形？', reason: '数字 0 被读成了字母 O' },
      reading: { confidence: 0.78 },
      answer: '六边形',
      notes: maths('多边形的内角和', '(n − 2) × 180° = 720°，得 n − 2 = 4，还要再加 2，所以 n = 6。', '步骤跳跃'),
    },
    {
      question: '直角三角形的两条直角边长分别是 5 和 12，求斜边长。',
      response: '13',
      reading: { confidence: 0.55 },
      answer: '13',
      notes: maths('勾股定理', '5² + 12² = 169，斜边长是 169 的算术平方根 13。'),
    },
    {
      question: '因式分解：2x² − 18',
      response: '2(x² − 9)',
      reading: { confidence: 0.84, formula: true },
      answer: '2(x + 3)(x − 3)',
      notes: maths('因式分解', '提出 2 以后，x² − 9 还能用平方差公式继续分解。', '步骤跳跃'),
    },
  ],
  物理练习: [
    {
      question: SPEED,
      response: '0.3',
      mark: 'wrong',
      answer: '5',
      notes: {
        subject: '物理',
        wrongCause: '单位错误',
        curriculumNames: ['速度'],
        analysis: '先统一单位：3 千米是 3000 米，10 分钟是 600 秒，3000 ÷ 600 = 5。',
      },
    },
    {
      question: '一块金属的质量是 54 克，体积是 20 立方厘米，它的密度是多少？',
      response: '',
      answer: '2.7 g/cm³',
      notes: { subject: '物理', curriculumNames: ['密度'] },
    },
  ],
  英语练习: [
    {
      question: 'She has lived in Hangzhou ____ 2019. (for / since)',
      response: 'since',
      mark: 'right',
      answer: 'since',
      notes: { subject: '英语', analysis: '2019 是一个时间点，现在完成时里用 since 引出起点。' },
    },
    {
      question: 'This box is much ____ (heavy) than that one.',
      response: 'heavyer',
      mark: 'wrong',
      correction: 'heavier',
      reading: { confidence: 0.81, aiIssue: { kind: 'misread', reason: '第 5 个字母连笔，可能是 y，也可能是 i' } },
      answer: 'heavier',
      notes: {
        subject: '英语',
        wrongCause: '拼写/发音错误',
        analysis: '辅音字母加 y 结尾的形容词，把 y 变成 i 再加 er。',
      },
    },
  ],
  ...(Object.fromEntries(Object.entries(MARKED_SHEETS).map(([name, sheet]) => [name, pageOf(sheet)])) as Record<
    MarkedSheet,
    Exercise[]
  >),
} satisfies Record<string, Exercise[]>

export type SheetName = keyof typeof WORKSHEETS
export const SHEET_NAMES = Object.keys(WORKSHEETS) as SheetName[]
export const exercisesOn = (sheet: SheetName): Exercise[] => WORKSHEETS[sheet]

/** Of the subjects that the pupil's year is taught. */
export function worksheetsFor(pupil: Pick<StudentProfile, 'stage' | 'grade'>): SheetName[] {
  const isTaught = (name: SheetName) =>
    schoolSubjects(pupil).some(({ subject, enabled }) => enabled && subject === exercisesOn(name)[0].notes.subject)
  return SHEET_NAMES.filter(
    (name) => isSheetFor(MARKED_SHEETS[name as MarkedSheet] ?? { stage: 'junior' }, pupil) && isTaught(name),
  )
}

const WIDTH = 1100
const HEIGHT = 1500
const topOf = (index: number) => 0.13 + index * 0.16

/** What a recognition makes of the exercise at this place of its sheet. */
export function blocksOf(exercise: Exercise, index: number): HomeworkPhotoBlock[] {
  const { question, misread, response, mark, reading, correction } = exercise
  const y = topOf(index)
  const clear = { confidence: 0.97, legible: true }
  const blocks: HomeworkPhotoBlock[] = [
    {
      blockId: 'q',
      type: 'question',
      text: misread?.text ?? question,
      bbox: { x: 0.07, y, w: 0.86, h: 0.04 },
      ...clear,
    },
    {
      blockId: 'r',
      type: 'response',
      text: response,
      teacherMark: mark,
      bbox: { x: 0.1, y: y + 0.05, w: 0.33, h: 0.05 },
      ...clear,
      ...reading,
    },
  ]
  const bbox = { x: 0.52, y: y + 0.05, w: 0.26, h: 0.05 }
  return correction ? [...blocks, { blockId: 'c', type: 'correction', text: correction, bbox, ...clear }] : blocks
}

const written = (x: number, y: number, size: number, fill: string, text = '') =>
  `<text x="${x * WIDTH}" y="${y * HEIGHT}" font-size="${size}" fill="${fill}" font-family="serif">${escapeHtml(text)}</text>`

const MARK_STROKES: Partial<Record<TeacherMark, string>> = { right: 'm0 22 16 20 36-44', wrong: 'l42 42m0-42-42 42' }

export function sheetPicture(sheet: SheetName): Picture {
  const lines = exercisesOn(sheet).map(({ question, response, mark, correction }, index) => {
    const y = topOf(index)
    const stroke = mark && MARK_STROKES[mark]
    return [
      written(0.08, y + 0.027, 28, '#222', `${index + 1}. ${question}`),
      written(0.12, y + 0.086, 40, '#24408e', response),
      written(0.54, y + 0.086, 40, '#b3261e', correction),
      stroke
        ? `<path d="M${0.32 * WIDTH} ${(y + 0.062) * HEIGHT}${stroke}" fill="none" stroke="#d92d20" stroke-width="5" stroke-linecap="round"/>`
        : '',
    ].join('')
  })
  const paper = `<rect width="${WIDTH}" height="${HEIGHT}" fill="#fbf8f0"/>`
  return { width: WIDTH, height: HEIGHT, markup: paper + written(0.42, 0.08, 44, '#222', sheet) + lines.join('') }
}
