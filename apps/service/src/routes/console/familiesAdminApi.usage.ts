import type { FamilyUsageSummary, familiesAdminApi } from '#api/familiesAdminApi.ts'
import { isOneOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { PERIOD_HISTORY_COUNTS, PERIOD_KINDS, type PeriodRange, periodRange } from '#domain/periods.ts'
import { creditLinesOf } from '#model/family/credits.ts'
import { type Family, families } from '#model/family/families.ts'
import { stretchesOf } from '#model/family/studyTime.ts'
import { answersOf } from '#model/practice/answers.ts'
import { focusScoreOf } from '#model/practice/focus.ts'
import { readingsOf } from '#model/practice/readings.ts'
import { beanLinesOf } from '#model/purse/beans.ts'
import { periodKeyOf, stepAnchor } from '#page/console/familyUsage/anchors.ts'
import { answer } from '#server/answer.ts'
import { type Dated, dated, dayOf, today, within } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { countOf, meanOf, rounded, sumOf } from '#server/sums.ts'

type Figure =
  'attempts' | 'correct' | 'studySeconds' | 'creditsConsumed' | 'beansEarned' | 'beansSpent' | 'readingPassages'

/** One record of any kind, with what it adds to the figures. */
type Use = Dated & { tenantId: string; studentId?: string; adds: Partial<Record<Figure, number>> }

function usesOf({ tenantId, profiles }: Family): Use[] {
  const uses: Use[] = []
  const add = ({ createdAt, day }: Dated, adds: Use['adds'], studentId?: string) =>
    uses.push({ createdAt, day, tenantId, studentId, adds })
  for (const line of creditLinesOf(tenantId)) {
    if (line.type === 'consume' && line.scene !== 'feedback_submit') add(line, { creditsConsumed: -line.amount })
  }
  for (const { _id } of profiles) {
    for (const answer of answersOf(_id)) add(answer, { attempts: 1, correct: answer.result.isCorrect ? 1 : 0 }, _id)
    for (const stretch of stretchesOf(_id)) {
      if (stretch.kind === 'active') add(stretch, { studySeconds: stretch.seconds }, _id)
    }
    // Savings that were taken back are those put by last, and were never spent.
    let takenBack = 0
    for (const line of beanLinesOf(_id).toReversed()) {
      const amount = Math.abs(line.amount)
      if (line.type === 'refund') takenBack += amount
      else if (line.type === 'spend') {
        const kept = line.scene === 'savings' ? Math.min(amount, takenBack) : 0
        takenBack -= kept
        add(line, { beansSpent: amount - kept })
      }
      // What operators give tells nothing of what a family does.
      else if (line.scene !== 'feedback_reward') add(line, { beansEarned: amount })
    }
    for (const { answers, reward } of Object.values(readingsOf(_id))) {
      if (reward) add(dated(answers.at(-1)?.at), { readingPassages: 1 })
    }
  }
  return uses
}

const distinct = (uses: Use[], keyOf: (use: Use) => unknown) => [
  ...new Map(uses.map((use) => [keyOf(use), use])).values(),
]

function figuresOf(uses: Use[]) {
  const sum = (figure: Figure) => sumOf(uses, ({ adds }) => adds[figure] ?? 0)
  const [attempts, correct] = [sum('attempts'), sum('correct')]
  return {
    activeFamilies: distinct(uses, ({ tenantId }) => tenantId).length,
    activeStudents: distinct(
      uses.filter(({ adds }) => adds.attempts),
      ({ studentId }) => studentId,
    ).length,
    attempts,
    correct,
    correctRate: attempts ? rounded((100 * correct) / attempts) : null,
    studySeconds: sum('studySeconds'),
    creditsConsumed: rounded(sum('creditsConsumed'), 2),
    beansEarned: sum('beansEarned'),
    beansSpent: sum('beansSpent'),
    readingPassages: sum('readingPassages'),
  }
}

/** The mean over every pupil's days of study. */
function focusOf(uses: Use[]): number | null {
  const days = distinct(
    uses.filter(({ adds }) => adds.studySeconds),
    ({ studentId, day }) => studentId + day,
  )
  return meanOf(days, ({ studentId, day }) => focusScoreOf(studentId!, day) ?? 0)
}

answer<typeof familiesAdminApi.usage>('GET /admin/families/usage', ({ query }) => {
  const { period = 'day', anchor: wanted = today() } = query
  if (!isOneOf(PERIOD_KINDS, period)) throw badRequest('统计周期不正确')
  if (!/^[2-9]\d{3}-\d\d-\d\d$/.test(wanted) || Number.isNaN(Date.parse(wanted)))
    throw badRequest('请选择 2000 年以后的日期')
  const anchorClamped = wanted > today()
  const anchor = anchorClamped ? today() : wanted
  const trendLength = clamp(Math.floor(Number(query.trend)) || PERIOD_HISTORY_COUNTS[period], 3, 60)
  const ranges = Array.from(
    { length: trendLength },
    (_, back) => periodRange(period, stepAnchor(anchor, period, -back))!,
  )
  const [range, prevRange] = ranges

  const all = families()
  const counted = all
    .filter(({ isSystem, isDisabled }) => !isSystem && !isDisabled)
    .map((family) => ({ ...family, uses: usesOf(family) }))
  const everyUse = counted.flatMap(({ uses }) => uses)
  const during = (span: PeriodRange, uses = everyUse) => uses.filter(({ day }) => within(span, day))
  const summaryOf = (span: PeriodRange): FamilyUsageSummary => ({
    ...figuresOf(during(span)),
    avgFocusScore: focusOf(during(span)),
    newFamilies: countOf(counted, ({ createdAt }) => within(span, dayOf(createdAt))),
  })
  const systemTenantCount = countOf(all, ({ isSystem }) => isSystem)
  const excludedTenantCount = all.length - counted.length

  return {
    range,
    prevRange,
    trendLength,
    anchorClamped,
    summary: summaryOf(range),
    prevSummary: summaryOf(prevRange),
    trendRange: { from: ranges.at(-1)!.from, to: range.to },
    series: ranges
      .toReversed()
      .map((span) => ({ key: periodKeyOf(span.from, period), ...span, ...figuresOf(during(span)) })),
    families: counted.map(({ tenantId, name, members, uses }) => {
      const enabled = members.filter(({ disabled }) => !disabled)
      return {
        tenantId,
        name,
        ...figuresOf(during(range, uses)),
        avgFocusScore: focusOf(during(range, uses)),
        memberCount: enabled.length,
        disabledAccounts: members.length - enabled.length,
        studentAccounts: countOf(enabled, ({ studentId }) => studentId),
        lastActiveAt: uses
          .map(({ createdAt }) => createdAt)
          .sort()
          .at(-1),
      }
    }),
    platform: {
      familyCount: counted.length,
      excludedTenantCount,
      systemTenantCount,
      disabledTenantCount: excludedTenantCount - systemTenantCount,
    },
  }
})
