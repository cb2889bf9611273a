import type { BehaviourStats } from '#api/behaviorApi.ts'
import { penaltiesOf, stretchesOf } from '#model/family/studyTime.ts'
import { daysOf, onDay, type Span } from '#server/days.ts'
import { countOf, sumOf } from '#server/sums.ts'
import { attemptsOf, tally } from './attempts.ts'

function timesOf(studentId: string, span: Span) {
  const stretches = stretchesOf(studentId, span)
  const [study, breaks, distractions] = ['active', 'break', 'distraction'].map((kind) => {
    const ofKind = stretches.filter((stretch) => stretch.kind === kind)
    return { count: ofKind.length, seconds: sumOf(ofKind, ({ seconds }) => seconds) }
  })
  return { study, breaks, distractions }
}

/** Six parts staying at the work and four parts answering rightly; nothing for a day without study. */
export function focusScoreOf(studentId: string, day: string): number | null {
  const { study, breaks, distractions } = timesOf(studentId, onDay(day))
  if (!study.seconds) return null
  const stayed = study.seconds / (study.seconds + breaks.seconds + distractions.seconds)
  return 60 * stayed + 40 * (tally(attemptsOf(studentId, onDay(day))).correctRate ?? stayed)
}

export function behaviourSummaryOf(studentId: string, span: Required<Span>) {
  const { study, breaks, distractions } = timesOf(studentId, span)
  const scores = daysOf(span).flatMap((day) => focusScoreOf(studentId, day) ?? [])
  return {
    activeStudySeconds: study.seconds,
    effectiveStudySeconds: study.seconds,
    breakCount: breaks.count,
    breakSeconds: breaks.seconds,
    distractionCount: distractions.count,
    distractionSeconds: distractions.seconds,
    distractionPenaltyCount: countOf(penaltiesOf(studentId, span), ({ kind }) => kind === 'distraction'),
    avgFocusScore: scores.length ? Math.round(sumOf(scores, (score) => score) / scores.length) : 0,
  } satisfies BehaviourStats['summary']
}
