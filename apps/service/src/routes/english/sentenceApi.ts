import type { SentenceVerdict, sentenceApi } from '#api/sentenceApi.ts'
import { allWrittenSentences } from '#model/work/english/englishDays.ts'
import { answer } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { countOf, sumOf } from '#server/sums.ts'
import '#model/history/englishDays.ts'

answer<typeof sentenceApi.activity>('GET /students/:id/sentence/activity', ({ pupil, query: { date = today() } }) => {
  const records = allWrittenSentences().filter(({ studentId, day }) => studentId === pupil._id && day === date)
  const count = (wanted: SentenceVerdict) => countOf(records, ({ verdict }) => verdict === wanted)
  const [pass, fail, last] = [count('pass'), count('fail'), records.at(-1)]
  return {
    items: records.map((record) => ({ ...record, at: record.createdAt })).reverse(),
    totals: {
      rounds: records.length,
      pass,
      fail,
      unjudged: count('unjudged'),
      passRate: pass && pass / (pass + fail),
      banked: last?.paid === undefined ? (last?.bankedAfter ?? 0) : 0,
      paid: sumOf(records, ({ paid = 0 }) => paid),
    },
  }
})
