// How each cause of wrong answers has come and gone, computed from the answers.
import type { ErrorTimeline, ErrorTimelineSeries } from '#api/reportsApi.ts'
import { findPupil } from '#model/family/pupils.ts'
import { adviceAgainst, causeOf } from '#model/judge/causes.ts'
import { enabledSubjectsOf } from '#page/family/childProfile.ts'
import { FAMILY_LABELS, familyOf } from '#seed/causeFamilies.ts'
import { lastDays, type Span, today, within } from '#server/days.ts'
import { countOf, groupsOf } from '#server/sums.ts'
import { type Attempt, attemptsOf, isWrong } from './attempts.ts'

const QUIET_AFTER_DAYS = 14

const daysSince = (day: string) => (Date.parse(today()) - Date.parse(day)) / 86_400_000
const spoken = (day: string) => `${Number(day.slice(5, 7))}月${Number(day.slice(8))}日`

/** State, its label, its end mark and what it means. */
const VERDICTS = {
  new: ['新出现', 'ongoing', '最近才第一次出现，先不用紧张。'],
  relapsed: ['又出现了', 'ongoing', '安静了一段时间，最近又出现了。'],
  occasional: ['偶尔出现', 'ongoing', '隔一阵才出现一次，还不算习惯。'],
  recurring: ['反复出现', 'ongoing', '隔几天就会错在这里，值得专门练一练。'],
  frequent: ['经常出现', 'ongoing', '这段时间常常出现，值得先解决。'],
  no_exposure: ['之后没练到', 'no_exposure', '最近没再出现，但也没练过同类的题，还不能算好。'],
  insufficient: ['证据还少', 'thin', '之后只练过一两次，再练几次才看得准。'],
  resolving: ['在变好', 'watch', '之后练过几次都没再犯，正在变好。'],
  stable: ['已稳住', 'settled', '之后练过很多次都没再犯，已经稳住了。'],
} as const

function stateOf(hitDays: string[], hitBefore: boolean, cleanAnswers: number): keyof typeof VERDICTS {
  if (daysSince(hitDays.at(-1)!) >= QUIET_AFTER_DAYS) {
    return cleanAnswers >= 6
      ? 'stable'
      : cleanAnswers >= 3
        ? 'resolving'
        : cleanAnswers
          ? 'insufficient'
          : 'no_exposure'
  }
  if (hitDays.length === 1) return hitBefore ? 'relapsed' : 'new'
  return hitDays.length >= 10 ? 'frequent' : hitDays.length >= 7 ? 'recurring' : 'occasional'
}

/** `everHit` are all wrong answers of one cause; right answers at the same learning items speak against it. */
function seriesOf(
  label: string,
  level: string,
  everHit: Attempt[],
  inWindow: Attempt[],
  span: Span,
): ErrorTimelineSeries {
  const hits = everHit.filter(({ day }) => within(span, day))
  const last = hits.at(-1)!
  const items = new Set(hits.map(({ reqId }) => reqId))
  const clean = inWindow.filter(({ reqId, result }) => items.has(reqId) && result.isCorrect)
  const cleanAfter = countOf(clean, ({ createdAt }) => createdAt > last.createdAt)
  const hitDays = [...new Set(hits.map(({ day }) => day))]
  const state = stateOf(hitDays, everHit.length > hits.length, cleanAfter)
  const [stateLabel, kind, sentence] = VERDICTS[state]
  const lastOpportunityAt = [last.day, clean.at(-1)?.day ?? ''].sort()[1]
  const family = familyOf(causeOf(last)!)
  return {
    seriesKey: `${last.subject}:${label}`,
    causeLabel: label,
    causeType: causeOf(last),
    level,
    subject: last.subject,
    axisLabel: FAMILY_LABELS[family],
    state,
    stateLabel,
    endMark: {
      kind,
      atDate: last.day,
      explain: { text: `最后一次出现在${spoken(last.day)}，之后在同类题上做对了 ${cleanAfter} 道。` },
    },
    lastOpportunityAt,
    firstHitAt: everHit[0].day,
    points: [...hits, ...clean].map((attempt) => ({
      atDate: attempt.day,
      result: isWrong(attempt) ? 'hit' : 'miss',
      hitsInEvent: Number(isWrong(attempt)),
      sourceKind: 'practice',
    })),
    chartAvailable: true,
    items: { hit: hits.length, bySource: [{ sourceKind: 'practice', hit: hits.length }] },
    sentences: {
      state: sentence,
      fact: `共 ${hits.length} 次，分布在 ${hitDays.length} 天，最近一次是${spoken(last.day)}的「${last.topic}」。`,
      ...(kind === 'ongoing' && {
        tip: { text: adviceAgainst(causeOf(last)!, last.subject), action: '去知识与能力里看看' },
      }),
    },
    // Every wrong answer counts here, as it does in the cause profile.
    repeatHitsOnSameQuestion: 0,
    exposureGapDays: daysSince(lastOpportunityAt),
  }
}

type Filters = { days?: string; level?: string; subject?: string; causeKey?: string }

export function causeTimelineOf(studentId: string, filters: Filters): ErrorTimeline {
  const { level = 'errorType', subject: asked = 'auto', causeKey } = filters
  const days = Number(filters.days ?? 56)
  const span = lastDays(days)
  const inWindow = attemptsOf(studentId, span)
  const labelOf = (attempt: Attempt) =>
    level === 'anchor'
      ? attempt.topic
      : level === 'axis'
        ? FAMILY_LABELS[familyOf(causeOf(attempt)!)]
        : causeOf(attempt)!
  const wrongs = attemptsOf(studentId).filter(
    (attempt) => isWrong(attempt) && causeOf(attempt) && (!causeKey || causeOf(attempt) === causeKey),
  )
  const recent = wrongs.filter(({ day }) => within(span, day))
  const all = groupsOf(wrongs, (attempt) => attempt.subject + labelOf(attempt))
    .filter(([, hits]) => within(span, hits.at(-1)!.day))
    .map(([, hits]) => seriesOf(labelOf(hits[0]), level, hits, inWindow, span))
  const met = groupsOf(recent, (attempt) => attempt.subject).map(([name]) => name)
  const own = enabledSubjectsOf(findPupil(studentId))
  // 科学 ends with primary school.
  const busiest = met.find((name) => own.includes(name)) ?? met[0] ?? null
  const subject = asked === '*' ? null : asked === 'auto' ? busiest : asked
  const isShown = (about: { subject?: string }) => !subject || about.subject === subject
  const series = all.filter(isShown)
  const ongoing = countOf(series, ({ endMark }) => endMark.kind === 'ongoing')
  const unexplained = countOf(inWindow, (each) => isShown(each) && isWrong(each) && !causeOf(each))
  return {
    ready: inWindow.length > 0,
    window: { days, startDate: span.from, endDate: span.to },
    subject,
    series,
    degrades: [],
    conservation: { ok: all.reduce((sum, { items }) => sum + items.hit, 0) === recent.length },
    axisSummary: series.length
      ? { text: `最近两周还在出现的有 ${ongoing} 类，没再出现的有 ${series.length - ongoing} 类。` }
      : null,
    dataNotes: [],
    otherSubjectCount: all.length - series.length,
    unattributed: { outOfScopeItems: unexplained, noSubjectItems: 0 },
    pendingConfirm: { items: 0, note: '' },
  }
}
