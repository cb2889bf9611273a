import type { CnPhraseMark, cnPhrasesApi } from '#api/cnPhrasesApi.ts'
import { timeAgo } from '#model/days.ts'
import { hasHistory } from '#model/pupils.ts'
import { sumOf } from '#model/sums.ts'
import { answer } from '#server/answer.ts'

const LEVELS = (
  [
    ['primary', 320, { needsImprovement: 9, pass: 21, good: 46, excellent: 58 }],
    ['junior', 320, { needsImprovement: 24, pass: 30, good: 33, excellent: 15 }],
  ] as const
).map(([level, N, radar]) => ({
  level,
  N,
  radar,
  measuredCount: sumOf(Object.values(radar), (count) => count),
  masteredCount: radar.good + radar.excellent,
}))

const idiom = (text: string, masteryScore: number): CnPhraseMark => ({
  text,
  category: 'idiom',
  level: 'junior',
  masteryScore,
})

answer<typeof cnPhrasesApi.report>('GET /students/:id/cn-phrases/report', ({ pupil }) => {
  if (!hasHistory(pupil._id)) return null
  return {
    overall: {
      N: sumOf(LEVELS, ({ N }) => N),
      measuredCount: sumOf(LEVELS, ({ measuredCount }) => measuredCount),
      masteredCount: sumOf(LEVELS, ({ masteredCount }) => masteredCount),
    },
    levels: LEVELS,
    weakPhrases: [idiom('见微知著', 28), idiom('不期而至', 34), idiom('相得益彰', 41)],
    atRiskPhrases: [idiom('锲而不舍', 62), idiom('络绎不绝', 66), idiom('巧妙绝伦', 71)].map((mark) => ({
      ...mark,
      nextReviewAt: timeAgo(0, '08:00'),
    })),
  }
})
