import { entryOf, type Table } from './lookup.ts'

/** Subjects are named in Chinese everywhere, in the backend's records too. */
export const SUBJECTS = ['数学', '语文', '英语', '物理', '化学', '生物', '历史', '地理', '道法', '科学'] as const

export type Subject = (typeof SUBJECTS)[number]

export const SUBJECT_DISPLAY_ORDER: readonly Subject[] = [
  '语文',
  '数学',
  '英语',
  '物理',
  '化学',
  '生物',
  '历史',
  '地理',
  '道法',
  '科学',
]

// biome-ignore format: a table
export const QUESTION_TYPES: Table<Subject, readonly string[]> = {
  数学: ['选择题(概念辨析)', '填空题(计算/求值)', '解答题(计算/证明)', '应用题(情境化)'],
  物理: ['选择题(概念/图像)', '填空题(单位/公式)', '计算题', '实验题', '综合题'],
  化学: ['选择题(性质/现象)', '填空题(符号/名称)', '化学方程式题', '推断题', '实验题', '计算题'],
  生物: ['选择题(概念/结构)', '填空题(名称/过程)', '简答/分析题(生理过程)', '遗传推断题', '实验题'],
  科学: ['选择题(现象/概念)', '判断题', '观察/实验记录题', '猜想验证题', '设计制作题'],
  历史: ['选择题(史实/时间线)', '填空题(时间/人物/事件)', '材料分析题', '论述题'],
  道法: ['选择题(概念/原理)', '填空题(概念/术语)', '简答题(原理说明)', '材料分析题', '论述题'],
  地理: ['选择题(概念/判读)', '填空题(名称/方位)', '读图分析题', '区位/综合题', '区域论述题'],
  英语: ['选择题(词汇/语法)', '填空题(时态/词形)', '听力题', '完形/阅读题', '写作题'],
  语文: ['选择题(字音/词义)', '选择题(病句辨析)', '选择题(阅读理解)', '填空题(默写/词语)', '阅读简答/分析题', '文言文翻译题', '写作题'],
}

/** What a mistake can be put down to. A subject without a list of its own uses that of 数学. */
// biome-ignore format: a table
export const ERROR_CAUSES: Table<Subject, readonly string[]> = {
  数学: ['计算错误', '审题错误', '公式误用', '概念混淆', '运算顺序错误', '步骤跳跃', '思路空白', '推理不严谨', '负号/符号处理错误', '知识迁移错误'],
  物理: ['概念不清', '条件忽视', '受力分析遗漏', '单位错误', '图像误读', '实验设计缺陷', '公式选取错误', '计算失误'],
  化学: ['性质记忆错误', '符号错误', '规则误用', '推断跳跃', '计算错误', '实验缺陷', '方程式配平错误', '实验现象误判'],
  生物: ['结构混淆', '过程断链', '遗传推断错误', '概念泛化', '实验变量不清', '图表误读', '实验步骤遗漏', '术语表述错误'],
  科学: ['观察遗漏', '生活经验误用', '概念混淆', '猜测无依据', '步骤混乱', '结论过度', '测量/读数错误', '推理链条断裂'],
  历史: ['时间混淆', '史实张冠李戴', '因果颠倒', '材料误读', '评价绝对化', '表达空泛', '时代背景混淆', '答题要点遗漏'],
  道法: ['概念混淆', '原理背诵错误', '材料-原理脱节', '审题偏差', '观点片面', '表述不规范', '答题角度单一', '材料信息遗漏'],
  地理: ['方位/方向错误', '等值线误读', '概念混淆', '成因分析片面', '区域记忆错误', '答题要素遗漏', '地理特征混淆', '区位因素遗漏'],
  英语: ['词义混淆', '规则误用', '听力漏听', '阅读定位错误', '中式表达', '拼写/发音错误', '时态/语态错误', '固定搭配错误'],
  语文: ['字词记忆错误', '信息遗漏', '概括偏差', '情感把握错误', '文言翻译错误', '表达混乱', '语感依赖', '成分分析错误', '修辞手法误判', '结构作用理解错误'],
}

/** The kind of a faulty sentence and the 语文 error cause it counts as. */
export const SENTENCE_ERROR_CAUSE_MAP: Readonly<Partial<Record<string, string>>> = {
  搭配不当: '成分分析错误',
  成分残缺: '成分分析错误',
  语序不当: '成分分析错误',
  句式杂糅: '成分分析错误',
  结构混乱: '成分分析错误',
  重复赘余: '成分分析错误',
  不合逻辑: '语感依赖',
  表意不明: '语感依赖',
}

/** The place of a subject in lists; subjects outside the ten, such as 信息科技, come last. */
export function subjectRank(subject: string | null | undefined): number {
  const place = (SUBJECT_DISPLAY_ORDER as readonly string[]).indexOf(subject?.trim() ?? '')
  return place < 0 ? SUBJECT_DISPLAY_ORDER.length : place
}

const CHOICE = '选择题('
const BLANKS = '填空题('
const READING_WORDS = /阅读|理解|语境|含义|上下文|文本|句意/
const FAULTY_SENTENCE_WORDS = /病句|语病|句式|搭配|成分|杂糅/

/** The label of the subject's list that a freely written question type means, or the text itself with plain marks. */
export function normalizeQuestionType(type: string | null | undefined, subject?: string | null): string {
  const text = (type ?? '')
    .replace(/（/g, '(')
    .replace(/）/g, ')')
    .replace(/／/g, '/')
    .replace(/\u3000/g, ' ')
    .replace(/，/g, ',')
    .trim()
  const labels = entryOf(QUESTION_TYPES, subject)
  if (!labels || labels.includes(text)) return text
  const found =
    (text.startsWith(CHOICE) && choiceLabel(labels, text.slice(CHOICE.length, -1))) ||
    (text.startsWith(BLANKS) && labels.find((label) => label.startsWith(BLANKS))) ||
    labels.find((label) => headOf(label) === headOf(text)) ||
    labels.find((label) => namesOneOf(headOf(label), headOf(text)))
  return found || text
}

function choiceLabel(labels: readonly string[], inner: string): string | undefined {
  const choices = labels.filter((label) => label.startsWith(CHOICE))
  const reading = () => [...choices, ...labels].find((label) => label.includes('阅读'))
  const faultySentence = () => choices.find((label) => label.includes('病句'))
  return (
    (READING_WORDS.test(inner) && reading()) || (FAULTY_SENTENCE_WORDS.test(inner) && faultySentence()) || choices[0]
  )
}

/** The part before the bracket. */
function headOf(label: string): string {
  return label.split('(', 1)[0].trim()
}

/** Whether a head such as 完形/阅读题 offers the asked one among its pieces. */
function namesOneOf(head: string, asked: string): boolean {
  const core = (text: string) => text.trim().replace(/题$/, '')
  return (
    head.includes('/') &&
    head.split('/').some((piece) => core(piece).includes(core(asked)) || core(asked).includes(core(piece)))
  )
}
