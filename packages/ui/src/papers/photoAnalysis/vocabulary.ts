/*
 * Holds the limits, labels and colours of the homework photo pages, and the small rules by which
 * items and blocks are read. The tables turn codes into the words shown. The functions settle
 * which of several values counts, such as a verdict before a suggestion or a corrected text before
 * the recognised one, so that counts, marks and texts agree wherever they are used.
 */
import { labelIn, type Table } from '#domain/lookup.ts'
import type { PageRect } from '#service/api/examPapersApi.ts'
import type {
  HomeworkBlockType,
  HomeworkOutcome,
  HomeworkPhotoBlock,
  HomeworkPhotoItem,
  HomeworkPhotoStatus,
  HomeworkTextIssue,
} from '#service/api/homeworkPhotosApi.ts'

export const HW_PHOTOS_MAX = 4
/**
 * 1.5 × 1024 × 1024 bytes, the 1.5MB that the tray's messages name; a photo of exactly this size
 * still passes.
 */
export const HW_PHOTO_MAX_BYTES = 1572864
/**
 * Used when cropping. `HOMEWORK_STEP` in photoPreparation.ts has the same number for fresh photos;
 * change both together, or a cropped photo is held to another size than an uncropped one.
 */
export const HW_PHOTO_MAX_EDGE = 1568
/**
 * In pixels, and inclusive: a short edge of exactly 800 is enough.
 */
export const HW_PHOTO_MIN_SHORT_EDGE = 800
export const HW_CONFIDENCE_GATE_PCT = 90
/**
 * Measured in shares of the page, not in pixels, so this is the whole page at any size.
 */
export const HW_FULL_FRAME: PageRect = { x: 0, y: 0, w: 1, h: 1 }

export const HW_BLOCK_TYPES: readonly HomeworkBlockType[] = ['question', 'response', 'correction', 'other']

export const HW_BLOCK_TYPE_LABELS: Table<HomeworkBlockType, string> = {
  question: '题目',
  response: '作答',
  correction: '订正',
  other: '其他',
}

export const HW_BLOCK_TYPE_COLOURS: Table<HomeworkBlockType, string> = {
  question: '#3b82f6',
  response: '#f59e0b',
  correction: '#22c55e',
  other: '#94a3b8',
}

/** Only these hold an item back from being judged until their text is confirmed. */
export const HW_GATED_BLOCK_TYPES: readonly HomeworkBlockType[] = ['question', 'response']
export const isGatedBlockType = (type: HomeworkBlockType): boolean => HW_GATED_BLOCK_TYPES.includes(type)

export const HW_TASK_STATUS_LABELS: Table<HomeworkPhotoStatus, string> = {
  pending: '待分析',
  analyzing: '识别中',
  awaiting_confirm: '待核对',
  confirmed: '已确认',
  partial_failed: '部分页未识别成功',
  failed: '识别失败',
}

/**
 * Two codes share one label: the user isn't told whether a verdict was tried without result or
 * never given.
 */
export const HW_OUTCOME_LABELS: Table<HomeworkOutcome, string> = {
  wrong: '做错',
  partial: '部分对',
  correct: '做对',
  undecidable: '未判定',
  unknown: '未判定',
}

export const HW_OUTCOME_COLOURS: Table<HomeworkOutcome, string> = {
  wrong: 'var(--danger)',
  partial: 'var(--warn, #d9a300)',
  correct: 'var(--ok)',
  undecidable: 'var(--muted)',
  unknown: 'var(--muted)',
}

export const HW_PRE_OUTCOME_BASIS_LABELS = {
  not_attempted: '没作答',
  teacher_mark: '卷面批改痕迹',
  correction_block: '有订正',
  proofread_downgrade: '智能校对发现问题',
  none: '没有可判依据',
}

export const HW_JUDGE_LEVEL_LABELS = { L1: '老师批改', L2: '题库匹配', L3: 'AI 判定' }

export const HW_UNDECIDABLE_REASON_LABELS = {
  no_reference: '没找到参考答案',
  symbolic_equivalence_unsupported: '这个式子要专业符号计算才能判断,请自行核对',
  formula_not_supported: '公式题暂不自动判定,请自行核对',
  illegible: '字迹无法辨认',
  no_question: '没识别到题干',
}

export const HW_IMPROVEMENT_LABELS = {
  improved: '已改对(知识已掌握,多半是粗心)',
  unchanged_wrong: '订正后仍未改对',
  regressed: '原本做对,订正改错了',
  no_correction_needed: '原本做对,无需订正',
}

export const HW_NOT_ATTEMPTED_LABELS = { blank: '未作答', missing: '没识别到作答' }

/** The most serious first. */
export const HW_ISSUE_ORDER = { missing_block: 0, empty_text: 1, illegible: 2, uncertain: 3, below_confidence: 4 }

/** In the order of their lamps. */
export const HW_BG_JOB_LABELS = {
  proofread: '智能校对',
  autojudge: '自动判定',
  attribution: '错因分析',
  draft: '预备题库',
}

export const HW_BG_STATUS_LABELS = {
  idle: '待触发',
  running: '进行中',
  done: '已完成',
  failed: '失败',
  skipped: '本次无需',
}

export const HW_AI_FIX_KIND_LABELS: Table<HomeworkTextIssue, string> = {
  missing: '欠缺',
  extra: '多余',
  garbled: '乱码',
  misread: '错码',
}

/**
 * An item without an outcome reads the same as one whose outcome is `unknown`.
 */
export const outcomeLabel = (outcome?: HomeworkOutcome): string => labelIn(HW_OUTCOME_LABELS, outcome ?? 'unknown')

export const basisLabel = ({ preOutcomeBasis }: HomeworkPhotoItem): string =>
  labelIn(HW_PRE_OUTCOME_BASIS_LABELS, preOutcomeBasis ?? 'none')

/**
 * Indexes start at 0 and the labels at 1, so index 0 gives 第 1 题.
 */
export const itemLabel = ({ index }: HomeworkPhotoItem): string => `第 ${index + 1} 题`
export const pageLabel = ({ pageIndex }: { pageIndex: number }): string => `第 ${pageIndex + 1} 页`

/**
 * False for `auto_unconfirmed` as well, which in spite of its name still waits for the user to
 * proofread it.
 */
export const isAutoConfirmed = (textConfirmedBy: HomeworkPhotoItem['textConfirmedBy']): boolean =>
  textConfirmedBy === 'auto_high_confidence'

/** Until a verdict decides, what the recognition alone suggests stands in for it. */
export function effectiveOutcome(item: Pick<HomeworkPhotoItem, 'outcome' | 'preOutcome'>) {
  const outcome = item.outcome ?? 'unknown'
  const preOutcome = item.preOutcome ?? 'unknown'
  // A suggestion stands in only where there is one. `undecidable` with the suggestion `wrong`
  // gives `wrong`, preliminary; `correct` with the suggestion `wrong` stays `correct`;
  // `undecidable` without a suggestion stays as it is.
  const preliminary = (outcome === 'unknown' || outcome === 'undecidable') && preOutcome !== 'unknown'
  return { outcome: preliminary ? preOutcome : outcome, preliminary }
}

/**
 * A partly correct answer counts as bad. Anything undecided, unknown or absent gives the empty
 * string, which `figuresOf` counts as undecided, so the three counts add up to the number of
 * items.
 */
export function hwMarkClass(outcome: string | null | undefined): 'is-ok' | 'is-bad' | '' {
  if (outcome === 'correct') return 'is-ok'
  return outcome === 'wrong' || outcome === 'partial' ? 'is-bad' : ''
}

/** An emptied box stays empty: only an absent text falls back. */
export const displayText = ({ textFinal, aiFix, text }: HomeworkPhotoBlock): string =>
  textFinal ?? aiFix?.text ?? text ?? ''

/**
 * Joins the blocks in the order given. The last trim is needed although each text is trimmed: an
 * empty first block would leave a leading space, and blocks that are all empty must give an empty
 * string for `itemSnippet` to fall back.
 */
export const textOfType = (blocks: readonly HomeworkPhotoBlock[], type: HomeworkBlockType): string =>
  blocks
    .filter((block) => block.type === type)
    .map((block) => displayText(block).trim())
    .join(' ')
    .trim()

/**
 * The question comes first, then the response, then a placeholder. The cut at `max` adds no
 * ellipsis.
 */
export const itemSnippet = (blocks: readonly HomeworkPhotoBlock[], max = 46): string =>
  (textOfType(blocks, 'question') || textOfType(blocks, 'response') || '(无文字)').slice(0, max)
