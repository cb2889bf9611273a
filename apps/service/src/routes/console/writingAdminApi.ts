import type { WritingGradeStats, writingAdminApi } from '#api/writingAdminApi.ts'
import { allWritingCards } from '#model/work/writing/writing.ts'
import { GRADE_BANDS, GRADE_DIMENSIONS, GRADE_MAX_TOTAL } from '#page/writing/grades.ts'
import { answer } from '#server/answer.ts'
import { dayOf, lastDays, timeAgo, within } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { slice } from '#server/store.ts'
import { countOf, groupsOf, meanOf, sumOf } from '#server/sums.ts'

/** `marks` in the order of the dimensions. */
type Graded = { at: string; version: string; marks: number[] }

const CURRENT = 'v3'
/** Its grades have no band. */
const FIRST = 'v1'

/** Essays of families that this world doesn't hold. */
const elsewhere = slice('essayGradesElsewhere', 1, (): Graded[] => {
  const { between } = dice(60)
  return Array.from({ length: 180 }, (_, place) => {
    const days = Math.floor(place / 1.5) + 1
    const level = between(0.27, 0.49) + between(0.27, 0.49)
    const marks = GRADE_DIMENSIONS.map(({ max }) => Math.min(max, Math.round(max * (level + between(-0.05, 0.05)))))
    return { at: timeAgo(days), version: days > 105 ? FIRST : days > 45 ? 'v2' : CURRENT, marks }
  })
})

const allGraded = (): Graded[] => [
  ...elsewhere(),
  ...allWritingCards().flatMap(({ grade, updatedAt }) =>
    grade ? [{ at: grade.createdAt ?? updatedAt, version: CURRENT, marks: grade.dims.map(({ score }) => score) }] : [],
  ),
]

const totalOf = ({ marks }: Graded) => sumOf(marks, (mark) => mark)
const bandOf = (graded: Graded) => GRADE_BANDS.find(({ min }) => totalOf(graded) >= min)!
const shareIn = (all: Graded[], counts: (graded: Graded) => boolean) => countOf(all, counts) / (all.length || 1)
const isFirstClass = (graded: Graded) => graded.version !== FIRST && bandOf(graded).grade === 'A'
const isEven = ({ marks }: Graded) => new Set(marks.map((mark, at) => mark / GRADE_DIMENSIONS[at].max)).size === 1

function flagOf(count: number, firstClass: number, modePct: number): NonNullable<WritingGradeStats['flags']>[number] {
  if (count < 30) return { id: 'few', level: 'info', label: '样本偏少', detail: '不足 30 条，占比只能作参考。' }
  if (firstClass > 0.3) return { id: 'a', level: 'danger', label: '一类文过多', detail: '超过三成的作文评为一类。' }
  if (modePct > 0.4) return { id: 'mode', level: 'warn', label: '分数扎堆', detail: '超过四成的作文得了同一个分。' }
  return { id: 'spread', level: 'ok', label: '分数分得开', detail: '一类文没有超过三成，也没有哪个分数超过四成。' }
}

answer<typeof writingAdminApi.stats>('GET /admin/writing/grade-stats', ({ query: { days = '90', promptVersion } }) => {
  const span = Number(days) > 0 ? lastDays(Number(days)) : {}
  const inWindow = allGraded().filter(({ at }) => within(span, dayOf(at)))
  const records = inWindow.filter(({ version }) => !promptVersion || version === promptVersion)
  const scored = records.filter(({ version }) => version !== FIRST)
  const totals = scored.map(totalOf).sort((one, other) => one - other)
  const tops = groupsOf(totals, Number).map(([score, { length: n }]) => ({ score, n, pct: n / totals.length }))
  const mean = sumOf(totals, Number) / (totals.length || 1)
  const modePct = tops.at(0)?.pct ?? 0
  return {
    totals: { records: records.length, scored: scored.length, legacy: records.length - scored.length },
    flags: scored.length ? [flagOf(scored.length, shareIn(scored, isFirstClass), modePct)] : [],
    bands: GRADE_BANDS.map((band) => {
      const { grade, label, min, max, baseScore } = band
      const own = scored.filter((graded) => bandOf(graded) === band)
      const avgBase = meanOf(own, (graded) => baseScore ?? totalOf(graded))
      const figures = { n: own.length, pct: own.length / (scored.length || 1), avgBase, avgTotal: meanOf(own, totalOf) }
      return { grade, label, min, max, ...figures }
    }),
    resolution: {
      mode: tops.at(0)?.score ?? null,
      modePct,
      stdDev: Math.sqrt(sumOf(totals, (total) => (total - mean) ** 2) / (totals.length || 1)),
      distinct: tops.length,
      min: totals.at(0) ?? null,
      max: totals.at(-1) ?? null,
    },
    histogram: Array.from({ length: GRADE_MAX_TOTAL + 1 }, (_, score) => ({
      score,
      n: countOf(totals, (total) => total === score),
    })),
    tops: tops.slice(0, 3),
    dims: GRADE_DIMENSIONS.map(({ key, name, max }, at) => ({
      key,
      name,
      max,
      avg: meanOf(scored, ({ marks }) => marks[at]),
    })),
    threeSamePct: shareIn(scored, isEven),
    versions: groupsOf(inWindow, ({ version }) => version)
      .sort(([one], [other]) => one.localeCompare(other))
      .map(([version, own]) => ({
        promptVersion: version,
        n: own.length,
        avgTotal: meanOf(own, totalOf) ?? 0,
        aPct: shareIn(own, isFirstClass),
      })),
  }
})
