import type { classicsApi } from '#api/classicsApi.ts'
import { allTranslations } from '#model/work/english/englishDays.ts'
import { answer } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { countOf, sumOf } from '#server/sums.ts'
import '#model/history/englishDays.ts'

answer<typeof classicsApi.activity>('GET /classics/students/:id/activity', ({ pupil, query }) => {
  const { date = today(), bookId } = query
  const records = allTranslations().filter(
    (record) => record.studentId === pupil._id && record.day === date && (!bookId || record.bookId === bookId),
  )
  const scores = records.flatMap(({ accuracy }) => accuracy ?? [])
  return {
    items: records.map((record) => ({ ...record, lastAt: record.createdAt })).reverse(),
    totals: {
      translated: countOf(records, ({ kinds }) => kinds.includes('translate')),
      reviewed: scores.length,
      avgAccuracy: scores.length ? Math.round(sumOf(scores, (score) => score) / scores.length) : null,
      beans: sumOf(records, ({ awardedToday = 0 }) => awardedToday),
    },
  }
})
