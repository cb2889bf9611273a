import { chinaDateKey } from './dateKeys.ts'
import { isOneOf, type Table } from './lookup.ts'
import { twoDigits } from './numbers.ts'
import { isNumber } from './values.ts'

export const EXAM_PAPER_KINDS = ['exam', 'homework', 'sheet'] as const

export type ExamPaperKind = (typeof EXAM_PAPER_KINDS)[number]

export const EXAM_PAPER_KIND_LABELS: Table<ExamPaperKind, string> = {
  exam: '试卷',
  homework: '作业',
  sheet: '散页',
}

export function normalizeExamPaperKind(value: unknown): ExamPaperKind {
  const kind = typeof value === 'string' ? value.trim().toLowerCase() : ''
  return isOneOf(EXAM_PAPER_KINDS, kind) ? kind : 'exam'
}

/** Photos of one paper, unless the backend's configuration says otherwise. */
export const EXAM_PAPER_MAX_PAGES = 20
/** All compressed photos of one upload together. */
export const EXAM_UPLOAD_PHOTO_BYTES_MAX = 10 * 1024 * 1024
/** All photo data URLs of one request together, in characters. */
export const EXAM_UPLOAD_PAYLOAD_MAX = 16 * 1024 * 1024
/** The shortest edge in pixels at which a cropped photo stays recognisable. */
export const EXAM_PHOTO_MIN_SHORT_EDGE = 720
export const EXAM_PAPER_NOTE_MAX = 2000
export const EXAM_PAPER_TITLE_MAX = 30
export const HOMEWORK_TASK_PHOTOS_MAX = 6
export const HOMEWORK_TASK_TEXT_MAX = 4000

export type PageRotation = 0 | 90 | 180 | 270

const TURNS = { left: 270, right: 90, '180': 180 } as const

export function rotatePage(rotation: number, direction: keyof typeof TURNS): PageRotation {
  const current = [0, 90, 180, 270].includes(rotation) ? rotation : 0
  return ((current + TURNS[direction]) % 360) as PageRotation
}

export const REQUIREMENT_TRAINING_STATUS_LABELS: Table<'untrained' | 'weak' | 'developing' | 'solid', string> = {
  untrained: '未训练',
  weak: '掌握不牢',
  developing: '掌握中等',
  solid: '已掌握',
}

/** The grouping key of papers whose subject isn't known yet. */
export const NO_SUBJECT_KEY = '__none__'

export function subjectOrPending(subject: string | null | undefined): string {
  return subject?.trim() || '待识别学科'
}

/** What can have changed since a paper's last analysis, in the order in which it is told. */
const CHANGE_PHRASES = {
  pages_added: '新增了照片',
  page_removed: '删掉了一页照片',
  note_changed: '补充信息已修改',
  page_rotated: '照片已摆正',
  subject_changed: '学科已修改',
  kind_changed: '类别已修改',
  page_cropped: '照片已裁剪',
} as const

export type ExamPaperChangeKind = keyof typeof CHANGE_PHRASES

export const EXAM_PAPER_CHANGE_KINDS = Object.keys(CHANGE_PHRASES) as ExamPaperChangeKind[]

/** The note above a paper that changed after its last analysis; empty when nothing known changed. */
export function examPaperChangeNote(changes: unknown): string {
  const given = Array.isArray(changes) ? changes.map((change) => String(change).trim()) : []
  const phrases = EXAM_PAPER_CHANGE_KINDS.filter((kind) => given.includes(kind)).map((kind) => CHANGE_PHRASES[kind])
  if (!phrases.length) return ''
  return `${phrases.join('、')}，下面的统计、错因与课标对照还是改动前的快照 —— 重新分析才会更新。`
}

interface ExamPaperStep {
  /** The scene key is `exam_paper.` and this. */
  sub: string
  label: string
  /** The full name, as credit ledgers show it. */
  node: string
}

/** The AI steps of a paper's analysis, in order. */
export const EXAM_PAPER_OCR_STEPS: readonly ExamPaperStep[] = [
  { sub: 'ocr', label: '卷面识别', node: '手写题·卷面识别' },
  { sub: 'ocr_structure', label: '卷面识别·结构', node: '手写题·卷面识别·区块结构' },
  { sub: 'ocr_stem', label: '卷面识别·题干', node: '手写题·卷面识别·印刷题干' },
  { sub: 'ocr_answer', label: '卷面识别·作答', node: '手写题·卷面识别·黑笔作答' },
  { sub: 'ocr_mark', label: '卷面识别·批改', node: '手写题·卷面识别·红笔批改' },
  { sub: 'ocr_reading', label: '卷面识别·阅读', node: '手写题·卷面识别·阅读材料' },
  { sub: 'ocr_sheet', label: '卷面识别·答题卡', node: '手写题·卷面识别·答题卡' },
  { sub: 'ocr_extract', label: '卷面识别·成题', node: '手写题·卷面识别·文本成题' },
  { sub: 'ocr_segment', label: '卷面识别·切题', node: '手写题·卷面识别·逐题切分' },
  { sub: 'ocr_judge', label: '卷面识别·逐题核对', node: '手写题·卷面识别·逐题看图核对' },
  { sub: 'ocr_rescan', label: '卷面识别·重新识别', node: '手写题·卷面识别·重新识别' },
  { sub: 'subject', label: '学科识别', node: '手写题·学科识别' },
  { sub: 'analyze', label: '判卷', node: '手写题·判卷' },
  { sub: 'req_pick', label: '课标对照', node: '手写题·课标对照' },
  { sub: 'gap', label: '知识缺口', node: '手写题·知识缺口' },
  { sub: 'explain', label: '知识讲解', node: '手写题·知识讲解' },
  { sub: 'question_explain', label: '单题讲解', node: '手写题·单题讲解' },
  { sub: 'remediation', label: '错题变式题', node: '手写题·错题闭环' },
  { sub: 'req_fill', label: '课标补录', node: '手写题·课标补录' },
  { sub: 'essay', label: '作文评分', node: '手写题·作文评分' },
  { sub: 'drawing', label: '作图题复核', node: '手写题·作图题复核' },
  { sub: 'title', label: '自动命名', node: '手写题·自动命名' },
  { sub: 'task_parse', label: '作业单整理', node: '手写题·作业单整理' },
]

/** How the operators let pages be read. */
export const EXAM_EXTRACT_MODES = ['whole', 'parallel', 'per_page', 'deepseek_ocr', 'file_parse'] as const

type ExamExtractMode = (typeof EXAM_EXTRACT_MODES)[number]

export const EXAM_EXTRACT_MODE_LABELS: Table<ExamExtractMode, string> = {
  whole: '整卷识别',
  parallel: '分项并行',
  per_page: '逐页识别',
  deepseek_ocr: 'DeepSeek OCR（先转 markdown 再结构化）',
  file_parse: '文档解析（Files API，图按原位保留）',
}

export const EXAM_EXTRACT_MODE_NOTES: Table<ExamExtractMode, string> = {
  whole: '一次调用读完所有页，最省 token。输出过长时可能被截断。',
  parallel: '五路专用提示词并发：结构 / 题干 / 作答 / 批改 / 材料。准确率最高，输入 token 约 ×5。',
  per_page: '一页一次调用。最慢、丢掉页间关系，仅作故障回退。',
  deepseek_ocr:
    '先用 DeepSeek OCR 把每页转成 markdown，再交文本模型合并。图表与红笔批改会丢，需 OCR 模型选 DeepSeek 引擎。',
  file_parse: '整卷拼成 PDF 上传 Files API，图表按原位保留给模型。但拿不到可回看的解析文本，且只能用 deepseek-flash。',
}

export const JUDGEMENT_STATES = ['judged', 'unanswered', 'undecided'] as const

export type JudgementState = (typeof JUDGEMENT_STATES)[number]

export const JUDGEMENT_STATE_LABELS: Table<JudgementState, string> = {
  judged: '已判定',
  unanswered: '未作答',
  undecided: '未判定',
}

/** What a question row's outcome says about its judgement. */
export function judgementStateOf(outcome: string | null | undefined): JudgementState {
  const value = outcome?.trim()
  if (value === 'blank') return 'unanswered'
  return isOneOf(['correct', 'wrong', 'partial'], value) ? 'judged' : 'undecided'
}

/** Why a whole paper came out empty, and what helps. */
export const EXAM_PAPER_QUALITY_ISSUES = {
  unclear: { title: '多数页识别不清，可能是没拍清', action: 'retake' },
  no_content: { title: '未检测到题目内容，请确认上传了正确的图片', action: 'reupload' },
  no_answer: { title: '这份材料没有作答痕迹', action: 'add_pages' },
} as const

export const EVIDENCE_LEVELS = ['strong', 'medium', 'weak', 'none'] as const

export type EvidenceLevel = (typeof EVIDENCE_LEVELS)[number]

export const EVIDENCE_LEVEL_LABELS: Table<EvidenceLevel, string> = {
  strong: '强证据',
  medium: '卷面答案',
  weak: 'AI 推断',
  none: '无法判定',
}

/** How many of a paper's rows stand on each level of evidence. */
type EvidenceCounts = Partial<Record<EvidenceLevel, number | null>>

const countOf = (value: unknown) => (isNumber(value) ? Math.max(0, value) : 0)

export function evidenceTotal(counts: EvidenceCounts | null | undefined): number {
  return EVIDENCE_LEVELS.reduce((sum, level) => sum + countOf(counts?.[level]), 0)
}

/** Whether more than half of the judgements are only the AI's inference. */
export function isMostlyInferred(counts: EvidenceCounts | null | undefined, total: number): boolean {
  return countOf(total) > 0 && countOf(counts?.weak) / countOf(total) > 0.5
}

type EssayBand = 'band5' | 'band4' | 'band3' | 'band2' | 'band1'

/** English essays, best band first. */
export const ESSAY_BAND_LABELS: Table<EssayBand, string> = {
  band5: '第五档',
  band4: '第四档',
  band3: '第三档',
  band2: '第二档',
  band1: '第一档',
}

export const ESSAY_BAND_CRITERIA: Table<EssayBand, string> = {
  band5: '覆盖全部内容要点，语言准确、句式有变化，行文连贯得体，字数达标',
  band4: '覆盖主要要点，有少量语言错误但不影响理解，行文基本连贯',
  band3: '要点有遗漏，语言错误较多但基本可读，连贯性一般',
  band2: '只覆盖个别要点，语言错误多、明显影响理解',
  band1: '只写出零散词句或基本未作答，无法传达完整信息',
}

export const ESSAY_POINT_COVERAGE_LABELS: Table<'full' | 'partial' | 'missing', string> = {
  full: '写到',
  partial: '写到一部分',
  missing: '没写',
}

/** The Beijing day of an instant; nothing for a text that is no date. */
export function paperDayKey(time: string | number | Date | null | undefined): string {
  const instant = new Date(time ?? Number.NaN).getTime()
  return Number.isNaN(instant) ? '' : chinaDateKey(instant)
}

/** The day so many days later on the device's calendar. */
export function addDaysToLocalKey(dayKey: string, days: number): string {
  const [year, month, day] = dayKey.split('-').map(Number)
  const date = new Date(year, month - 1, day + days)
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
}

/** 3月5日, with the year in front when the reference day lies in another one. */
export function shortDateLabel(dayKey: string, referenceKey?: string | null): string {
  const [year, month, day] = dayKey.split('-')
  const label = `${Number(month)}月${Number(day)}日`
  return referenceKey && referenceKey.slice(0, 4) !== year ? `${year}年${label}` : label
}
