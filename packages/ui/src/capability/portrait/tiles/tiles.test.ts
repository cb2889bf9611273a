/*
 * Checks the pure view functions behind the portrait tiles, without rendering anything. Small
 * builders create partial service answers and cast them to the full types, so each case names only
 * the fields it depends on. The expectations mostly match a subset of the view, which leaves
 * unmentioned fields free to change. Dates are fixed, so the results don't depend on the day the
 * tests run.
 */
import { expect, test } from 'vitest'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import type { ErrorAttributionReport } from '#service/api/reportsApi.ts'
import type { TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import type { VocabularyReport } from '#service/api/vocabularyApi.ts'
import { causeTileView } from './causeTileView.ts'
import { frequencyTileView } from './frequencyTileView.ts'
import { handTileView } from './handTileView.ts'
import { phraseTileView } from './phraseTileView.ts'
import { readingTileView } from './readingTileView.ts'
import { syncTileView } from './syncTileView.ts'
import { tileLeads, windowSlot } from './tileLeads.ts'
import { wordTileView } from './wordTileView.ts'
import { writingTileView } from './writingTileView.ts'

/**
 * The dated fixtures below are laid out around this day; moving it shifts which window they fall
 * into.
 */
const today = '2026-03-10'

const family = (id: string, count: number) => ({ id, label: `${id}类`, count, share: count })
/**
 * `more` is spread last, so a case can override any default, including `ready` and the totals.
 */
const causes = (families: object[], more = {}) =>
  ({
    ready: true,
    totals: { wrong: 40, attributed: 30, coveragePct: 75 },
    percentagesAvailable: true,
    topErrorTypes: [{ type: '计算失误', count: 9 }],
    suggestions: [],
    families,
    ...more,
  }) as unknown as ErrorAttributionReport

// A default value in destructuring replaces undefined but not null, so null lists need their own
// handling in each view. One answer object serves all four functions here.
test('a list that arrives as null is an empty one', () => {
  const overall = { N: 9, Nhat: 9, proportion: 1, measuredCount: 2 }
  const lists = { volumes: null, steps: null, levels: null, families: null, suggestions: null, topErrorTypes: null }
  const weak = { weakWords: null, atRiskWords: null, weakPhrases: null, atRiskPhrases: null }
  const answer = { catalog: null, overall, ready: true, totals: { wrong: 3 }, ...lists, ...weak } as never
  const modes = [syncTileView(answer), wordTileView(answer), phraseTileView(answer), causeTileView(answer, 4)]
  expect(modes.map(({ mode }) => mode)).toEqual(['empty', 'data', 'data', 'counts'])
})

// The seven families count 9 down to 3, 42 in all. With three rows, two are shown as they are and
// the last gathers the rest: 42 - 9 - 8 = 25.
test('error causes: as many rows as fit, the rest in one', () => {
  const many = ['knowledge', 'comprehension', 'reasoning', 'execution', 'strategy', 'state', 'unknown'].map(
    (id, index) => family(id, 9 - index),
  )
  const three = causeTileView(causes(many), 3)
  expect(three).toMatchObject({ mode: 'shares', rows: [{ count: 9 }, { count: 8 }, { label: '其他', count: 25 }] })
  expect(causeTileView(causes(many), 4)).toMatchObject({ rows: { length: 4 } })
})

// The main cause is named only when it is a known kind and percentages are available. Otherwise
// the line falls back to plain totals, or says that the analysis isn't finished when nothing is
// attributed.
test.each([
  [causes([family('knowledge', 5), family('unknown', 5)]), '主要错在「knowledge类」 · 计算失误 9 道'],
  [causes([family('state', 5)]), '40 道错题 · 已归因 30 道'],
  [causes([family('knowledge', 5)], { percentagesAvailable: false }), '40 道错题 · 已归因 30 道'],
  [causes([], { totals: { wrong: 3, attributed: 0 } }), '3 道错题 · 还没有完成错因分析'],
])('error causes in one sentence', (report, line) => {
  expect(causeTileView(report, 4)).toMatchObject({ line })
})

// The input lists the known cause first, so the expected order proves a deliberate tie-break and
// not just a stable sort.
test('error causes of equal weight: unknown ones first', () => {
  const view = causeTileView(causes([family('knowledge', 5), family('unknown', 5)]), 4)
  expect(view).toMatchObject({ rows: [{ id: 'unknown' }, { id: 'knowledge' }] })
  expect(causeTileView(causes([], { ready: false }), 4).mode).toBe('empty')
})

/**
 * By default a paper is done and two days old, and has no remediation figures.
 */
const paper = (more: Partial<ExamPaper>): ExamPaper => ({ id: 'p', status: 'done', createdAt: '2026-03-08', ...more })
const byCount = (accuracyPct: number) => paper({ denominatorKind: 'count', summary: { accuracyPct } })
const byScore = (scoreRatePct: number) => paper({ denominatorKind: 'score', summary: { scoreRatePct } })

// Accuracy and score rate are different measures, so the larger group is read and the other left
// out: three score papers of 70, 80 and 90 beat two counted ones and average 80. On a tie of one
// each, the counted paper is read.
test.each([
  [[byCount(90), byCount(80), byScore(70), byScore(80), byScore(90)], '平均得分率 80% · 3 份'],
  [[byCount(85)], '正确率 85%'],
  [[byCount(90), byScore(60)], '正确率 90% · 1 份'],
  [[paper({ summary: {} })], '暂无可比读数'],
])('papers are only averaged with their like', (papers, readLine) => {
  expect(handTileView(papers)).toMatchObject({ readLine })
})

test('handwritten papers: what is done, what waits, and the latest one', () => {
  const papers = [
    paper({ remediationTotal: 5, remediationDone: 2, summary: { wrong: 5 } }),
    paper({ status: 'failed', createdAt: '2026-03-09T02:00:00', subject: ' ', kind: 'homework' }),
    paper({ status: 'analyzing' }),
    paper({ isSuperseded: true, createdAt: '2026-03-10' }),
  ]
  // Of four papers three are counted, because the superseded one drops out; it would otherwise be
  // the latest. The blank subject gets a placeholder, and 5 mistakes less 2 done leave 3 to
  // practise.
  const view = handTileView(papers)
  expect(view).toMatchObject({
    stops: [{ value: 3 }, { value: 1 }, { value: 2, tail: '/5' }],
    todoLine: '待批 1 · 失败 1',
    keyLine: '最近 待识别学科作业 03-09 · 需要处理',
    exit: '去练这 3 道错题',
  })
  // A known total of zero reads "0", while a missing total reads "—" in the next case.
  expect(handTileView([paper({ remediationTotal: 0 })])).toMatchObject({ stops: [{}, {}, { value: '0' }] })
  expect(handTileView([paper({})])).toMatchObject({ stops: [{}, {}, { value: '—' }], exit: '去我的手写题' })
  // With no mistakes to practise, the exit mentions papers being graded; one that is merely
  // pending doesn't change it.
  expect(handTileView([paper({ status: 'analyzing' })])).toMatchObject({ exit: '还有 1 份在批改' })
  expect(handTileView([paper({ status: 'pending' })])).toMatchObject({
    keyLine: expect.stringContaining('还没批改'),
    exit: '去我的手写题',
  })
  expect(handTileView([paper({ isSuperseded: true })]).mode).toBe('empty')
})

/**
 * No cursor is set by default, so a case that leaves it out gets the stale view. The two volumes
 * meet at unit 8, which belongs to the second.
 */
const sync = (more: object) =>
  ({
    subject: '数学',
    catalog: { version: 'rj', versionLabel: '人教版' },
    volumes: [
      { name: '上册', start: 0, end: 8 },
      { name: '下册', start: 8, end: 20, scheduleLabel: '2 月 — 6 月' },
    ],
    steps: [{ index: 12, unitName: '勾股定理', lessons: [{ name: '证明' }] }],
    total: 20,
    ...more,
  }) as unknown as TextbookSyncView

// A fractional cursor is floored: 12.9 becomes 12, which lies 4 units into the second volume and
// matches the step with index 12.
test('the place in the textbook', () => {
  expect(syncTileView(sync({ cursor: 12.9 }))).toMatchObject({
    done: 4,
    units: 12,
    bookLine: '勾股定理 · 证明',
    keyLine: '人教版 · 下册 · 第 2 / 2 册',
    exit: '去教材同步',
  })
  // At the very end no step matches, so the book line falls back to the schedule label, and the
  // full volume changes the exit.
  expect(syncTileView(sync({ cursor: 20 }))).toMatchObject({ done: 12, bookLine: '2 月 — 6 月', exit: '去学下一册' })
  expect(syncTileView(sync({ cursor: null, progressReason: 'out-of-range' }))).toMatchObject({
    mode: 'stale',
    note: '目录改过，进度超出了范围',
    exit: '去教材同步定位',
  })
  expect(syncTileView(null).exit).toBe('去设置教材版本')
})

const words = (N: number, everSeenCount: number, masteredCount: number, more = {}) =>
  ({ overall: { N, everSeenCount, ...more }, levels: [{ masteredCount }] }) as unknown as VocabularyReport

// The first case rounds to 100 by itself. In the second, 17 + 67 + 17 makes 101, so the largest
// band gives one up. In the third, 50 mastered of 10 words is cut to 10, which also lifts the seen
// count.
test('the bands of the word store always add up to 100', () => {
  const bands = (report: VocabularyReport) => {
    const view = wordTileView(report)
    return view.mode === 'data' && view.bands.map(({ pct }) => pct)
  }
  expect(bands(words(1000, 333, 111))).toEqual([11, 22, 67])
  expect(bands(words(6, 5, 1))).toEqual([17, 66, 17])
  expect(bands(words(10, 2, 50))).toEqual([100, 0, 0])
})

// 57 due words are shown as "≥50". With none due, the scheduled count takes over the line, and the
// estimate of 61.4 replaces the library size as the head figure.
test('words due for review are counted up to fifty', () => {
  const atRiskWords = Array.from({ length: 57 }, () => ({ word: 'a' }))
  const view = wordTileView({ ...words(100, 0, 0), atRiskWords } as unknown as VocabularyReport)
  expect(view).toMatchObject({ todoLine: '到期 ≥50', exit: '去复习这 ≥50 个词', headLabel: '词库总量' })
  expect(wordTileView(words(100, 0, 0, { scheduledReviewCount: 4, Nhat: 61.4, proportion: 0.6 }))).toMatchObject({
    head: '61',
    todoLine: '在复习 4',
    exit: '去背单词',
  })
  expect(wordTileView(null).mode).toBe('empty')
})

// Heights are relative to the largest count, 50. A count of 1 would be 2 per cent and is raised to
// 8, while a count of 0 keeps a stub of 2.
test('phrases: four bars against the largest, none too low to see', () => {
  const radar = { needsImprovement: 0, pass: 1, good: 50, excellent: 25 }
  const report = { overall: { N: 90, measuredCount: 76, masteredCount: 99 }, levels: [{ radar }] }
  const view = phraseTileView(report as never)
  expect(view).toMatchObject({ bars: [{ height: 2 }, { height: 8 }, { height: 100 }, { height: 50 }] })
  // 99 mastered phrases can't exceed the 90 there are.
  expect(view).toMatchObject({ masteredLine: '掌握 90 条', figs: [{}, {}, { value: '0' }] })
  expect(phraseTileView({ ...report, overall: { N: 90, measuredCount: 0 } } as never).mode).toBe('empty')
})

// The genres repeat every five items, so each name occurs five times and the extra poem makes six.
// The blank and the fifth genre are gathered as the remaining 10.
test('compositions: the latest twenty, and what kinds there are', () => {
  const items = Array.from({ length: 25 }, (_, index) => ({
    lastAt: `2026-02-${String(25 - index).padStart(2, '0')}T10:00:00Z`,
    completed: index % 5 === 0,
    genreName: ['记叙文', '书信', '诗', '', '说明文'][index % 5],
    segments: 3,
  }))
  // The unreadable time sorts last, so it counts towards the total but isn't the latest. Among the
  // newest 20, indexes 0, 5, 10 and 15 are graded, which fills exactly the first four cells.
  const view = writingTileView([...items, { lastAt: 'unknown', genreName: '诗' }])
  expect(view).toMatchObject({
    window: '最近 20 篇 · 语文',
    total: 26,
    cells: { length: 20, 3: true, 4: false },
    genres: '诗 6 · 记叙文 5 · 书信 5 · 其他 10',
    keyLine: '最近 · 记叙文 · 3 段 · 02-25',
  })
  expect(writingTileView([]).mode).toBe('empty')
})

// One empty day at the end doesn't break a streak, but two do.
test.each([
  [[0, 60, 60, 60, 60, 60, 0], 5],
  [[60, 60, 60, 0, 0], '—'],
  [[60, 0, 60, 60], 2],
])('days of study %j make a streak of %s', (seconds, streak) => {
  // The lists end on the 7th, 5th and 4th, before `today`, so the streak runs back from the last
  // listed day.
  const days = seconds.map((value, index) => ({ date: `2026-03-0${index + 1}`, seconds: value }))
  expect(frequencyTileView(days, today)).toMatchObject({ figs: [{}, { value: streak }, {}] })
})

// Minutes are rounded, so 30 seconds make one minute and 29 are told as less than one. The bar is
// full height either way, as it is measured against the longest day.
test('short days of study are told as such', () => {
  const peakLine = (seconds: number) => frequencyTileView([{ date: today, seconds }], today)
  expect(peakLine(29)).toMatchObject({ peakLine: '最长 不足 1 分钟', days: [{ height: 100, today: true }] })
  expect(peakLine(30)).toMatchObject({ peakLine: '最长 1 分钟' })
  expect(peakLine(0).mode).toBe('empty')
})

// Answers are capped per passage and a passage without sentences is dropped: 4 + 10 of 10 + 10
// gives 14 and 70 per cent.
test('reading: sentences answered, never more than there are', () => {
  const passage = (title: string, answered: number, total: number, lastPracticedAt?: string) =>
    ({ title, answered, total, finished: answered >= total, lastPracticedAt }) as never
  expect(readingTileView([passage('背影', 4, 10), passage('春', 12, 10), passage('空', 3, 0)])).toMatchObject({
    answered: 14,
    pct: 70,
    readingLine: '在读 1 篇',
    recentLine: null,
    passages: 2,
    keyLine: '《背影》 4 / 10 句',
  })
  // The recent line needs a practice date, which only the second passage has.
  expect(readingTileView([passage('背影', 4, 10), passage('春', 1, 9, '2026-03-01')])).toMatchObject({
    recentLine: '最近 ·《春》1/9',
  })
})

// The samples sit on both sides of each boundary: 6 and 7 days ago, 13 and 14 days ago, and
// tomorrow. Unreadable and null times fall in neither window.
test('days belong to the last window, the one before, or none', () => {
  const slots = ['2026-03-10T23:00', '2026-03-04', '2026-03-03', '2026-02-25', '2026-02-24', '2026-03-11', 'soon', null]
  expect(slots.map((time) => windowSlot(today, time, 7))).toEqual([
    'cur',
    'cur',
    'prev',
    'prev',
    null,
    null,
    null,
    null,
  ])
})

test('leads compare with the time before; for mistakes fewer is better', () => {
  const none = { today, trend: null, papers: null, compositions: null, days: null, passages: null }
  const points = [3, 8, 2, 1, 9].map((wrong, weekIndex) => ({ weekIndex, wrong, windowStart: '' }))
  expect(tileLeads({ ...none, trend: { ready: true, points } }).cause).toMatchObject({
    dir: 'up',
    value: '-5',
    note: '8 道 → 3 道',
  })
  // Without the first two weeks the 7-day pair is empty, so the comparison moves on to four weeks:
  // 2 + 1 against 9.
  expect(tileLeads({ ...none, trend: { ready: true, points: points.slice(2) } }).cause).toMatchObject({
    axis: '近 30 天',
    dir: 'up',
    value: '-6',
  })
  const papers = [1, 2, 3, 4, 5].map((index) => paper({ isSuperseded: index > 2 }))
  // Superseded papers do count in the lead, unlike in the tile's own figures, so all five appear.
  expect(tileLeads({ ...none, papers }).hand).toMatchObject({ dir: 'up', value: '+5', note: '0 份 → 5 份' })
  // Missing sources must yield null for each key, not a flat lead of zero.
  expect(Object.values(tileLeads(none)).every((lead) => lead === null)).toBe(true)
})
