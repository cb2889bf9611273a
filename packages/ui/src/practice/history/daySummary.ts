import { countEach } from '#domain/lists.ts'
import type { AttemptHistoryItem } from '#service/api/attemptsApi.ts'
import { correctnessPercent } from '../feedback-tone.tsx'
import { effectiveDurationSeconds, OTHER_SUBJECT, subjectOf } from './attemptTexts.ts'

/** The day's subjects, the most practised first and the subjectless last. */
export function subjectCounts(attempts: readonly AttemptHistoryItem[]): [subject: string, count: number][] {
  const counts = countEach(attempts.map(subjectOf))
  const rank = ([subject, count]: [string, number]) => (subject === OTHER_SUBJECT ? 0 : count)
  return [...counts].sort((one, other) => rank(other) - rank(one))
}

export function daySummary(attempts: readonly AttemptHistoryItem[]) {
  const total = attempts.length
  const correct = attempts.filter(({ isCorrect }) => isCorrect === true).length
  // A sentence of a reading has no stem to review.
  const reviewable = attempts.filter(({ passageId }) => !passageId)
  const seconds = attempts.reduce((sum, attempt) => sum + effectiveDurationSeconds(attempt), 0)
  return {
    total,
    correct,
    partial: attempts.filter((attempt) => correctnessPercent(attempt) !== null).length,
    wrong: total - correct,
    rate: total && Math.round((100 * correct) / total),
    review: reviewable.reduce((sum, { reviewCount }) => sum + reviewCount, 0),
    unreviewed: reviewable.filter(({ reviewCount }) => reviewCount === 0).length,
    readingCount: total - reviewable.length,
    seconds,
    avg: total && Math.round(seconds / total),
  }
}

export function emptyDayText(day: { isToday: boolean; hasClassics: boolean; hasSentences: boolean }): string {
  if (day.hasClassics && day.hasSentences) {
    return '这一天没有做过题目，但有名著翻译与句子补全的记录（分别见下方「名著翻译」「句子补全」）。'
  }
  if (day.hasClassics) return '这一天没有做过题目，但有名著翻译动作（译句与评判结果见下方「名著翻译」）。'
  if (day.hasSentences) return '这一天没有做过题目，但有句子补全记录（造句与判定见下方「句子补全」）。'
  return day.isToday
    ? '今天还没有做过的题目。完成一次学习会话后，这里会按时间列出全部题目。'
    : '这一天没有作答记录，可切换日期查看。'
}
