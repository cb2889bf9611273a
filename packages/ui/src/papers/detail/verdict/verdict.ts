// Which of an analysis's conclusions may be shown, and how.
import { EXAM_PAPER_QUALITY_ISSUES } from '#domain/examPapers.ts'
import { entryOf, isOneOf } from '#domain/lookup.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import {
  CAUSE_FAMILY_COLORS,
  CAUSE_FAMILY_LABELS,
  DENOMINATOR_LABELS,
  normalizeDenominatorKind,
  PAPER_SCENARIOS,
  type PaperScenario,
} from '../../resultLabels.ts'

export function scenarioOf(paper: ExamPaper): PaperScenario {
  const scenario = paper.scenario?.trim()
  return isOneOf(PAPER_SCENARIOS, scenario) ? scenario : 'generic'
}

export type MainVerdict =
  | { kind: 'blank'; big: string; small: string; advice: string }
  | { kind: 'insufficient' | 'ratio'; big: string; small: string }
  | { kind: 'noRatio' }

const BLANK_ADVICE = {
  retake: '建议重拍最糊的那几页（换个光线、把纸压平），再重新分析。',
  reupload: '请确认拍的是有题干的那一面；如果传错了图，删掉重传即可。',
  add_pages:
    '这份材料里只有印刷的题目、没有写字的痕迹 —— 如果本来就没做，留着它没有分析价值；如果做了但没拍到，补拍作答的那几页。',
}

export function mainVerdictOf(paper: ExamPaper): MainVerdict {
  const { accuracyBasis, blankCause, summary } = paper
  const scenario = scenarioOf(paper)
  if (scenario === 'blank_material') {
    const { title, action } = entryOf(EXAM_PAPER_QUALITY_ISSUES, blankCause) ?? EXAM_PAPER_QUALITY_ISSUES.unclear
    return { kind: 'blank', big: '没有作答', small: title, advice: BLANK_ADVICE[action] }
  }
  if (paper.analysis?.insufficientSample === true)
    return { kind: 'insufficient', big: '样本不足', small: '错题不到 3 道' }

  const denominator = normalizeDenominatorKind(paper.denominatorKind)
  const isCovered = (paper.coverage?.level ?? 'low') !== 'low'
  const isCountable = !isOneOf(['sheet_answers_only', 'free_response'], scenario)
  if (!isCovered || !isCountable || !accuracyBasis || denominator === 'none') return { kind: 'noRatio' }
  const percent = denominator === 'score' ? summary?.scoreRatePct : summary?.accuracyPct
  return {
    kind: 'ratio',
    big: typeof percent === 'number' ? `${percent}%` : '—',
    small: DENOMINATOR_LABELS[denominator] + (accuracyBasis === 'ai_only' ? ' · AI 判分口径' : ''),
  }
}

/** By family; an analysis without families gives its four most frequent error types instead. */
export function causeSegmentsOf({ familyProfile, errorProfile }: ExamPaper) {
  const causes = familyProfile?.length
    ? familyProfile.map(({ family, count }) => ({
        label: entryOf(CAUSE_FAMILY_LABELS, family) ?? family,
        color: entryOf(CAUSE_FAMILY_COLORS, family) ?? 'var(--bar-mid)',
        count,
      }))
    : (errorProfile ?? []).slice(0, 4).map(({ errorType, family, count }) => ({
        label: errorType,
        color: entryOf(CAUSE_FAMILY_COLORS, family) ?? 'var(--danger)',
        count,
      }))
  const counted = causes.filter(({ count }) => count > 0)
  const total = counted.reduce((sum, { count }) => sum + count, 0)
  const segments = counted.map((cause) => ({ ...cause, width: Math.max(3, Math.round((cause.count / total) * 100)) }))
  return { total, segments }
}
