/** The seeded pupils' learning so far: one has practised for three months, everybody else has only just begun. */

const DAY_MS = 86_400_000
/**
 * Added to the clock before the UTC date is cut out, which makes that date the one in Beijing:
 * 17:00 UTC on the 3rd becomes 01:00 on the 4th.
 */
const BEIJING_MS = 8 * 3_600_000

export const hasHistory = (studentId: string): boolean => studentId === 's-xiaohe'

/** The day so many days ago in Beijing, YYYY-MM-DD. */
export const dayAgo = (days: number): string =>
  new Date(Date.now() + BEIJING_MS - days * DAY_MS).toISOString().slice(0, 10)

/** A time of that day in Beijing. */
export const timeAgo = (days: number, clock = '19:20'): string =>
  new Date(`${dayAgo(days)}T${clock}:00+08:00`).toISOString()

/** What the practised pupil had done today before the service started. */
export const EARLIER_TODAY = { questions: 21, correct: 17, gain: 2.3 }

/** Minutes of study for each weekday, Sunday first; some weeks leave a day out. */
const WEEK_MINUTES = [72, 38, 46, 0, 52, 41, 95]

/**
 * Made up from the date alone, so the same calendar day gives the same figure however often it is
 * asked for, except that today has a fixed base of its own.
 */
export function studySeconds(studentId: string, daysBack: number): number {
  if (!hasHistory(studentId) || daysBack > 91) return 0
  const day = dayAgo(daysBack)
  // A bare YYYY-MM-DD is parsed as midnight UTC, so the weekday must be read in UTC too; the local
  // one could be a day off.
  const minutes = WEEK_MINUTES[new Date(day).getUTCDay()]!
  // Past days that fall on the 4th, 13th, 22nd or 31st are left out; today never is.
  const left = daysBack > 0 && Number(day.slice(8)) % 9 === 4
  // Each minute counts as 52 to 64 seconds, depending on the day of the month, so that totals look
  // uneven. A past Monday the 10th gives 38 * 62 = 2356; today, on a 15th, gives 43 * 54 = 2322.
  return left ? 0 : Math.round((daysBack === 0 ? 43 : minutes) * (52 + (Number(day.slice(8)) % 13)))
}

interface DimensionSeed {
  name: string
  score: number | null
  confidence: number
  /** Requirements of the school year, and those practised. */
  total: number
  /**
   * At most `total` in the seeds; both are 0 for a dimension that no requirement belongs to.
   */
  covered: number
  evidence: number
}

const dimension = (name: string, score: number | null, confidence = 0, total = 0, covered = 0, evidence = 0) => ({
  name,
  score,
  confidence,
  total,
  covered,
  evidence,
})

const DIMENSIONS: DimensionSeed[] = [
  dimension('记忆力', 81.6, 0.72, 64, 41, 118),
  dimension('理解力', 74.2, 0.81, 132, 87, 264),
  dimension('逻辑推理', 66.8, 0.78, 96, 58, 203),
  dimension('语言表达', 71.5, 0.49, 48, 19, 46),
  dimension('计算能力', 88.3, 0.84, 72, 55, 231),
  dimension('空间想象', 57.4, 0.44, 38, 13, 35),
  dimension('专注力', 79, 0.66, 0, 0, 74),
  dimension('创造力', null),
  dimension('阅读能力', 76.9, 0.58, 54, 26, 81),
  dimension('元认知', 62.3, 0.63, 0, 0, 92),
  dimension('执行功能', 69.7, 0.21, 12, 3, 7),
]

/** What a first answer already tells something about. */
const FIRST_SCORES: Record<string, number> = { 理解力: 61, 逻辑推理: 58, 计算能力: 64 }

export const DIMENSION_NAMES = DIMENSIONS.map(({ name }) => name)

/**
 * The practised pupil gets the seeds whatever `answers` says. For others, four answers give 理解力 a
 * score of 61, confidence 0.08, one covered requirement and four pieces of evidence, while 记忆力
 * stays unassessed with zeros. The ids count from 1 in seed order, and `insightOf` relies on that
 * to find the seed again.
 */
export function dimensionsOf(studentId: string, answers: number) {
  return DIMENSIONS.map((seed, index) => {
    const first = answers > 0 ? (FIRST_SCORES[seed.name] ?? null) : null
    const { score, confidence, covered, evidence } = hasHistory(studentId)
      ? seed
      : { score: first, confidence: first && 0.08, covered: first ? 1 : 0, evidence: first ? answers : 0 }
    return {
      dimensionId: `dim-${index + 1}`,
      name: seed.name,
      gradeScore: score,
      assessed: score !== null,
      confidence: confidence ?? 0,
      gradePoolKnown: true,
      gradeTotalCount: seed.total,
      gradeCoveredCount: covered,
      gradeEvidenceCount: evidence,
    }
  })
}

/** Requirements that moved a dimension, with the changes of the last days. */
const MOVES: [requirement: string, basis: string, delta: number, daysBack: number, difficulty: number][] = [
  ['二次函数的最值', '配方步骤完整，结论正确', 3.6, 0, 6],
  ['等腰三角形', '漏掉一种位置情况', -1.8, 0, 5],
  ['散文的主旨', '主旨概括准确，引用恰当', 2.4, 1, 5],
  ['现在完成时', '时间状语判断正确', 1.9, 2, 4],
  ['压强', '公式选对，单位换算出错', -0.9, 2, 5],
  ['因式分解', '十字相乘一次到位', 2.7, 3, 6],
  ['密度的应用', '先列已知量再代入', 1.5, 5, 4],
  ['洋务运动', '因果关系说得清楚', 2.1, 6, 5],
  ['光合作用', '实验变量判断有误', -1.2, 9, 6],
  ['比例尺', '图上距离换算正确', 1.1, 12, 3],
]

/** What moves the dimensions that no requirement belongs to: how the pupil works. */
const HABITS: [basis: string, delta: number, daysBack: number][] = [
  ['交卷前验算，改对了一处', 2.6, 0],
  ['漏看了题里的一个条件', -1.4, 0],
  ['连续 25 分钟没有走神', 2.1, 1],
  ['先估算，再列式', 1.7, 3],
  ['做题中途离开了两次', -1.1, 5],
  ['做完后讲清了自己的思路', 2.3, 8],
]

/**
 * Lengths include today, so `d7` takes in 0 to 6 days back.
 */
const SPANS = [
  { key: 'today', days: 1 },
  { key: 'd7', days: 7 },
  { key: 'month', days: 30 },
]

export function insightOf(studentId: string, dimensionId: string) {
  // An id that matches no dimension falls through to the defaults below and ends with empty lists
  // and zero sums instead of an error.
  const place = Number(dimensionId.slice('dim-'.length)) - 1
  const { name = '', score = null, total = 0 } = DIMENSIONS[place] ?? {}
  const isKnown = hasHistory(studentId) && score !== null
  // Habits are padded to the shape of a move, with an empty requirement and difficulty 0; the
  // empty string later keeps the requirement fields out of the change.
  const moves = total > 0 ? MOVES : HABITS.map(([basis, ...when]) => ['', basis, ...when, 0] as (typeof MOVES)[number])
  // Minutes run from 58 down to 13 over the ten moves, which keeps them at two digits as the time
  // format needs. Deltas are scaled by 0.6 to 1.4 according to the dimension's place, so
  // dimensions differ: 3.6 becomes 2.2 for `dim-1` and stays 3.6 for `dim-3`.
  const recent = (isKnown ? moves : []).map(([requirement, basis, delta, daysBack, difficulty], index) => ({
    daysBack,
    at: timeAgo(daysBack, `20:${58 - index * 5}`),
    delta: Math.round(delta * (0.6 + (place % 5) * 0.2) * 10) / 10,
    basis,
    reason: requirement ? 'capability_delta' : 'evidence',
    ...(requirement && { reqId: `req-${requirement}`, reqName: requirement, difficulty }),
  }))
  const sum = (list: typeof recent) => list.reduce((all, { delta }) => all + delta, 0)
  const habits = { reqId: null, name: '', reason: 'evidence', count: recent.length, delta: sum(recent) }
  // The first five moves stand for the origins, with counts of 9, 7, 5, 5 and 3.
  const requirements = recent.slice(0, 5).map(({ reqId, reqName, reason, delta }, index) => ({
    reqId,
    name: reqName,
    reason,
    count: 9 - index * 2 + (index > 2 ? 2 : 0),
    delta: delta * 2,
  }))
  return {
    dimensionId,
    description: `${name}在学习中的表现`,
    windows: SPANS.map(({ key, days }) => {
      const changes = recent.filter(({ daysBack }) => daysBack < days)
      // Whatever is not above zero counts as down, so `up` and `down` add up to `count`.
      const up = changes.filter(({ delta }) => delta > 0).length
      const start = `${dayAgo(days - 1)}T00:00:00+08:00`
      return { key, start, delta: sum(changes), count: changes.length, up, down: changes.length - up }
    }),
    origins: total > 0 || !isKnown ? requirements : [habits],
    recent: recent.map(({ daysBack, ...change }) => change),
  }
}
