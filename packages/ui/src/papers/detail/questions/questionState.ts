// What a viewer may see of a question and do with it.
import { entryOf } from '#domain/lookup.ts'
import { FIGURE_GAP_PRACTICE_ENABLED } from '#kit/text/stemMaterial.ts'
import type { PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { isWrongLikeOutcome, OUTCOME_LABELS } from '../../resultLabels.ts'

/** The pupil practises and may lower a verdict; a parent revises and decides appeals. */
export interface Viewer {
  canPractice: boolean
  canRevise: boolean
  canMarkWrong: boolean
}

/** Loads the paper again; quietly after a failure that is told already, next to its button. */
export type Reload = (how?: { quietly?: boolean }) => Promise<void>

export const outcomeLabel = (outcome: string | undefined): string => entryOf(OUTCOME_LABELS, outcome) ?? outcome ?? ''

export const questionTitle = ({ questionNo, index }: PaperQuestionRow): string => `第 ${questionNo || index + 1} 题`

const OPTION_LINE = /^\s*(?:[A-DＡ-Ｄ][.、．)）]|[(（]\s*[\d一二三四五六七八九十]+\s*[)）]|[①-⑩])/

export const isOptionLine = (line: string): boolean => OPTION_LINE.test(line)

export type QuestionState = ReturnType<typeof questionStateOf>

export function questionStateOf(q: PaperQuestionRow, isPupil: boolean) {
  const { gate, remediation } = q
  const type = q.questionType?.toLowerCase()
  const wrongLike = isWrongLikeOutcome(q.outcome)
  const done = remediation?.status === 'done'
  const hasVariant = Boolean(remediation?.question?.stem?.trim())
  return {
    type,
    wrongLike,
    done,
    hasVariant,
    needsNewVariant: hasVariant && Boolean(remediation?.attempts?.length) && !done,
    practiceBlocked: gate?.canPractice === false && !done,
    explainBlocked: gate?.canExplain === false && isPupil,
    answersLocked: gate?.explainBlock === 'need_practice' && isPupil,
    gateText: gate?.practiceBlockText || gate?.explainBlockText || '',
    stemIncomplete: q.needsStemCompletion === true && q.stemGapOnlyFigure !== true,
    explainable: wrongLike && type !== 'essay' && type !== 'drawing',
  }
}

export function practiceButtonOf(q: PaperQuestionRow, isPupil: boolean, figurePractice = FIGURE_GAP_PRACTICE_ENABLED) {
  const { done, practiceBlocked, needsNewVariant, hasVariant, stemIncomplete } = questionStateOf(q, isPupil)
  const lacksFigure = q.stemGapOnlyFigure === true && !figurePractice
  const best = q.remediation?.bestScore ? `（${q.remediation.bestScore} 分）` : ''
  const button = (label: string, title: string) => ({
    label,
    title,
    disabled: !isPupil || practiceBlocked || lacksFigure,
  })

  if (done) return button('✓ 已练到满分', '这道错题已经练到满分，点开回看类似题与标准答案')
  if (practiceBlocked) return button('明天再练', q.gate?.practiceBlockText || '今天不能练这道题的相似题')
  if (hasVariant) {
    const label = needsNewVariant ? '再练一道新题' : '继续练'
    return button(label + best, '到答题页做这道错题的类似题（判分/分析与平时做题同一套），答到完美即完成')
  }
  if (lacksFigure)
    return button('暂不能练', '这类题需要原卷上的图才能出类似题，这一版还没开通 —— 可以先看原题，或请家长直接改判')
  if (stemIncomplete) {
    const gaps = q.stemGaps?.join('、') || '缺材料'
    return button('补全题干', `题干不完整（${gaps}）：先在答题页从原卷取回那段材料，才能出类似题`)
  }
  return button(
    '练类似题',
    isPupil ? '按这道错题的考点重新出一道类似题（一次模型调用，约 10–30 秒）' : '家长端只读：练习请让学生自己登录后做',
  )
}

/** An explanation fits a question for as long as this stays the same. */
export const explainedIdentity = (q: PaperQuestionRow): string =>
  `${q.outcome}|${q.attributionReason}|${q.studentAnswer}|${q.correctAnswer}|${q.stem}`
