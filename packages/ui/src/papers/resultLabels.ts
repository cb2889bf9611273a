/*
 * Holds the display texts and colours for a paper's results, keyed by the codes that come with the
 * data, together with the rules that sort questions into filters. Some types and lists are derived
 * from the tables, so a new key extends them as well. Small functions stand in front of the tables
 * where a code may be unknown or absent, and give it a fallback.
 */
import { type ExamPaperKind, type JudgementState, judgementStateOf } from '#domain/examPapers.ts'
import { entryOf, isOneOf, type Table } from '#domain/lookup.ts'
import type { QuestionAppeal, QuestionOutcome, TrainingStatus } from '#service/api/examPapersApi.ts'

/**
 * The source of `PaperScenario` and `PAPER_SCENARIOS`: an entry added here joins both. `generic`
 * has to stay, as it is the heading for unknown scenarios.
 */
export const PAPER_SCENARIO_HEADINGS = {
  exam_standard: '本卷结论',
  exam_answer_sheet: '本卷结论（答案在答题卡上）',
  homework_graded: '本次作业结论',
  sheet_questions: '本题组结论',
  sheet_answers_only: '作答记录',
  free_response: '逐题结论',
  blank_material: '这份材料没有作答',
  generic: '结论',
} as const

export type PaperScenario = keyof typeof PAPER_SCENARIO_HEADINGS

/**
 * The cast is needed because `Object.keys` gives plain strings.
 */
export const PAPER_SCENARIOS = Object.keys(PAPER_SCENARIO_HEADINGS) as PaperScenario[]

export const scenarioHeading = (scenario: string | undefined): string =>
  entryOf(PAPER_SCENARIO_HEADINGS, scenario) ?? PAPER_SCENARIO_HEADINGS.generic

/**
 * Keyed by any string, but partial: looking up a flag may give undefined, which the type makes
 * callers handle.
 */
export const SCENARIO_FLAG_LABELS: Readonly<Partial<Record<string, string>>> = {
  low_coverage: '页/题没收全',
  partial_coverage: '少量页或题缺失',
  weak_evidence: '多是 AI 推断',
  all_blank: '没有作答痕迹',
  numbering_gap: '题号有断档',
}

export const OUTCOME_LABELS: Table<QuestionOutcome, string> = {
  correct: '做对',
  wrong: '做错',
  partial: '部分对',
  blank: '未作答',
  unknown: '未判定',
}

/**
 * Blank shares its colour with wrong, in line with `isWrongLikeOutcome`, which counts both as
 * wrong.
 */
export const OUTCOME_COLORS: Table<QuestionOutcome, string> = {
  correct: 'var(--ok)',
  wrong: 'var(--danger)',
  partial: 'var(--warn, #d9a300)',
  blank: 'var(--danger)',
  unknown: 'var(--muted)',
}

/** Counts as a wrong question everywhere, and is offered for practice. */
export const isWrongLikeOutcome = (outcome: string | null | undefined): boolean =>
  isOneOf(['wrong', 'partial', 'blank'], outcome)

/**
 * A `Record` over the union, so a new judgement state won't compile until it has a note.
 */
export const JUDGEMENT_STATE_NOTES: Record<JudgementState, string> = {
  judged: '已经判出对错的题',
  unanswered: '卷面上没作答的题 —— 不会做同样要归因，算错题',
  undecided: '判不出对错的题 —— 不是「做对」，也没算错；点开看具体原因',
}

export type CauseFamily = 'knowledge' | 'comprehension' | 'reasoning' | 'execution' | 'state' | 'strategy' | 'unknown'

export const CAUSE_FAMILY_LABELS: Table<CauseFamily, string> = {
  knowledge: '知识没掌握',
  comprehension: '审题',
  reasoning: '思路',
  execution: '计算/表达',
  state: '状态',
  strategy: '方法习惯',
  unknown: '未归因',
}

export const CAUSE_FAMILY_COLORS: Table<CauseFamily, string> = {
  knowledge: 'var(--danger)',
  comprehension: 'var(--warn)',
  reasoning: '#7950f2',
  execution: 'var(--primary)',
  state: 'var(--muted-2)',
  strategy: 'var(--teal-ink, #177e6d)',
  unknown: 'var(--bar-mid)',
}

/**
 * The second value inside `var()` applies only where the theme doesn't define the property.
 */
export const TRAINING_STATUS_COLORS: Table<TrainingStatus, string> = {
  untrained: 'var(--danger)',
  weak: 'var(--warn, #d9a300)',
  developing: 'var(--accent, #4a7dff)',
  solid: 'var(--ok)',
}

export const APPEAL_STATUS_LABELS: Table<QuestionAppeal['status'], string> = {
  pending: '等家长确认',
  approved: '家长已确认',
  rejected: '家长认为还是错的',
  revoked: '已撤回',
}

/** What a paper's ratio is computed over. */
type DenominatorKind = 'score' | 'count' | 'none'

/**
 * Accepts anything: null becomes the string 'null', matches neither kind and ends as 'none', for
 * which no ratio is promised.
 */
export function normalizeDenominatorKind(value: unknown): DenominatorKind {
  const kind = String(value)
  return isOneOf(['score', 'count'], kind) ? kind : 'none'
}

export const DENOMINATOR_LABELS: Record<DenominatorKind, string> = {
  score: '得分率',
  count: '正确率',
  none: '分母不全，不给比率',
}

export const JUDGE_FAILURE_REASON_LABELS: Readonly<Partial<Record<string, string>>> = {
  upstream_quota: '上游余额不足',
  upstream_auth: '上游凭证失效',
  upstream_forbidden: '上游拒绝访问',
  rate_limit: '触发限流',
  timeout: '请求超时',
  bad_json: '返回格式破损',
  other: '其它错误',
}

/**
 * The tuple gives both the `QuestionFilter` type and the list that a stored filter is checked
 * against at run time.
 */
export const QUESTION_FILTERS = ['wrong', 'correct', 'undecided', 'all'] as const

export type QuestionFilter = (typeof QUESTION_FILTERS)[number]

export const QUESTION_FILTER_LABELS: Record<QuestionFilter, string> = {
  wrong: '做错的',
  correct: '做对的',
  undecided: '未识别的',
  all: '全部',
}

const EXAM_EMPTY_TEXTS = {
  wrong: '这份卷子没有判出错题',
  correct: '这份卷子还没有全对的题',
  undecided: '每一道都判出来了，没有未识别的题',
  all: '没有识别到题目',
}

/**
 * Exam and sheet share one object, so changing it in place would affect both. Homework copies it
 * and replaces only the two texts that speak of an exam paper.
 */
export const QUESTION_FILTER_EMPTY_TEXTS: Record<ExamPaperKind, Record<QuestionFilter, string>> = {
  exam: EXAM_EMPTY_TEXTS,
  sheet: EXAM_EMPTY_TEXTS,
  homework: { ...EXAM_EMPTY_TEXTS, wrong: '这份作业没有判出错题', correct: '这份作业还没有全对的题' },
}

/**
 * The filters don't mirror the outcomes one to one: 'partial' and 'blank' both fall under 'wrong',
 * and a partly right answer is not listed as correct.
 */
export function matchesQuestionFilter(outcome: string | null | undefined, filter: QuestionFilter): boolean {
  if (filter === 'wrong') return isWrongLikeOutcome(outcome)
  if (filter === 'correct') return outcome === 'correct'
  // Reached by 'all' and 'undecided' only; 'all' accepts even a missing outcome.
  return filter === 'all' || judgementStateOf(outcome) === 'undecided'
}
