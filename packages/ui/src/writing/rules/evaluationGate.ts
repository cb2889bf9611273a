/*
 * Decides whether an evaluation may be requested, and lists each reason against it. Steps are
 * judged first, then each demand on the segments, then the demand for an edit. All reasons are
 * returned together, so the pupil sees everything still to do.
 */
import { reviewLevelsFor } from '../limits.ts'

export interface EvaluationGateIssue {
  code: string
  /** Step keys or segment kinds. */
  missing: string[]
  message: string
}

/**
 * The optional flags count as unmet when absent, and so does a review layer with no state.
 */
export interface ConceptionSegment {
  kind: string
  /** Review layer to its state. */
  states: Record<string, string>
  isClimax?: boolean
  mirrorFresh?: boolean
  reflectionDone?: boolean
  editedAfterMirror?: boolean
}

const SEGMENT_DEMANDS: [code: string, isMet: (segment: ConceptionSegment) => unknown, message: string][] = [
  [
    'SEGMENT_NOT_PASSED',
    ({ kind, isClimax, states }) => reviewLevelsFor(kind, isClimax).every((level) => states[level] === 'passed'),
    '开头、高潮、结尾三段还没全部达标（各段要过到最低通过层）。',
  ],
  [
    'MIRROR_STALE',
    ({ mirrorFresh }) => mirrorFresh,
    '三段各要有一张「当前版本」的读者视角镜像（改过文就要重新生成）。',
  ],
  [
    'REFLECTION_MISSING',
    ({ reflectionDone }) => reflectionDone,
    '镜像下面的反思单还没填完 —— 只有「想」没有「改」，闭环没闭上。',
  ],
]

/** Why the evaluation can't be asked for yet; empty when it can. */
export function evaluationGate(
  stepsPassed: boolean,
  missing: string[],
  segments: ConceptionSegment[],
  { requireSegments }: { requireSegments?: boolean } = {},
): EvaluationGateIssue[] {
  const issues: EvaluationGateIssue[] = []
  if (!stepsPassed) {
    issues.push({
      code: 'STEP_NOT_PASSED',
      missing,
      message: `还有 ${missing.length} 步没通过：${missing.join('、')}。`,
    })
  }
  // Only an explicit false skips the segments; leaving the option out keeps the demands.
  if (requireSegments === false) return issues

  for (const [code, isMet, message] of SEGMENT_DEMANDS) {
    // Each demand yields at most one issue, which names the kinds of all segments that miss it.
    const kinds = segments.filter((segment) => !isMet(segment)).map(({ kind }) => kind)
    if (kinds.length > 0) issues.push({ code, missing: kinds, message })
  }
  // One edited segment satisfies this for all of them. An empty list passes, here and in the
  // demands above.
  if (segments.length > 0 && !segments.some(({ editedAfterMirror }) => editedAfterMirror)) {
    const message = '看完镜像至少改一处 —— 这才是这次训练真正要的东西。'
    issues.push({ code: 'NO_EDIT_AFTER_MIRROR', missing: ['at least-one'], message })
  }
  return issues
}
