/*
 * Pins down the rules for counting, sorting, ring values, totals and names. A small helper builds
 * papers with just the fields a case needs, and lists are compared as strings of their ids, which
 * shows the order at a glance.
 */
import { expect, test } from 'vitest'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { loopProgressOf, practiceTotalsOf, shownNameOf } from './paperFigures.ts'
import { facetsOf, listedPapers } from './paperFilters.ts'

/**
 * Papers are finished unless `more` says otherwise, as it is spread last. Without a kind they
 * count as exams.
 */
const paper = (id: string, createdAt: string, subject?: string, more?: Partial<ExamPaper>): ExamPaper => ({
  id,
  createdAt,
  subject,
  status: 'done',
  ...more,
})

/**
 * Paper a was uploaded at 23:30 UTC on 4 March, which is 07:30 on 5 March in Beijing, so counting
 * by UTC days would fail. Paper e matches c in time and subject and differs only in kind.
 */
const PAPERS = [
  paper('a', '2026-03-04T23:30:00Z', undefined, { status: 'analyzing' }),
  paper('b', '2026-03-05T04:00:00Z', '英语', {
    summary: { wrong: 0, accuracyPct: 100 },
    knowledgePending: 0,
    examName: 'Unit 3',
  }),
  paper('c', '2026-03-05T05:00:00Z', '数学', { summary: { wrong: 5, accuracyPct: 60 }, remediationPending: 1 }),
  paper('d', '2025-12-31T04:00:00Z', '数学', { summary: { wrong: 2, accuracyPct: 50 }, knowledgePending: 2 }),
  paper('e', '2026-03-05T05:00:00Z', '数学', { kind: 'homework' }),
]
const idsOf = (papers: ExamPaper[]) => papers.map(({ id }) => id).join('')

test('each count leaves its own filter out, and days are those of Beijing', () => {
  const facets = facetsOf(PAPERS, { kind: 'exam', subject: '数学', dateKey: '2026-03-05' }, '2026-03-05')
  expect(idsOf(facets.shown)).toBe('c')
  // On that day there are a, b and c; in 数学 there are c and d; the exams are all but e. The
  // running paper a has no subject, so the chosen one already excludes it and the last count is 0.
  expect([
    facets.anySubjectCount,
    facets.anyDateCount,
    facets.kindCount('exam'),
    facets.statusCount('running'),
  ]).toEqual([3, 2, 4, 0])
  expect(facets.subjects.map(({ key }) => key)).toEqual(['数学', '英语', '__none__'])
  expect(facets.days.map(({ count }) => count)).toEqual([1, 0, 0, 0, 0, 0, 0])
  expect([...facets.months, ...facets.years].map(({ key }) => key)).toEqual(['2026-03', '2025-12', '2026', '2025'])
})

// Papers a and e have no figures and come last in every sort that uses one. Under `pending`, b
// overtakes a because its count is a known 0. The search case also checks trimming and letter
// case, and finds b through its exam name.
test.each([
  [{ sort: 'pending' }, 'dcbae'],
  [{ sort: 'wrong' }, 'cdbae'],
  [{ sort: 'accuracy' }, 'dcbae'],
  [{ status: 'running' }, 'a'],
  [{ search: ' uNIT ' }, 'b'],
  [{ search: 'undefined' }, ''],
] as const)('listed with %j', (change, ids) => {
  expect(idsOf(listedPapers(PAPERS, { status: 'all', search: '', sort: 'recent', ...change }))).toBe(ids)
})

// The first rows switch off one condition of the accuracy at a time. The later ones show that a
// failed paper ignores its practice counts, that a loop at 0 percent still beats the accuracy, and
// that wrong questions beat knowledge: 1 of 3 gives 33.
test.each<[Partial<ExamPaper>, number | null, string]>([
  [{}, 80, '正确率'],
  [{ denominatorKind: 'count' }, 70, '正确率'],
  [{ coverage: undefined }, null, '正确率'],
  [{ accuracyBasis: null }, null, '正确率'],
  [{ status: 'failed', remediationTotal: 3, remediationDone: 1 }, null, '正确率'],
  [{ remediationTotal: 0, remediationDone: 0, knowledgeTotal: 2, knowledgeDone: 0 }, 0, '掌握'],
  [
    { status: 'partial_failed', remediationTotal: 3, remediationDone: 1, knowledgeTotal: 2, knowledgeDone: 2 },
    33,
    '错题练习',
  ],
])('the ring of a paper with %j', (change, ringValue, ringLabel) => {
  // Score rate and accuracy differ on purpose, so the result tells which of the two was taken.
  const marked = { denominatorKind: 'score', coverage: { level: 'ok' }, summary: { scoreRatePct: 80, accuracyPct: 70 } }
  expect(loopProgressOf(paper('p', '', '', { ...marked, ...change }))).toMatchObject({ ringValue, ringLabel })
})

test('the totals skip papers without a total', () => {
  // Paper a has no `done` and counts as 0 of 3, b adds 1 of 1, and the 9 of c is dropped for want
  // of a total. That leaves 1 of 4, or 25 percent.
  const totals = practiceTotalsOf([
    { id: 'a', remediationTotal: 3, knowledgeTotal: 1, knowledgePromotionEnabled: false },
    { id: 'b', remediationTotal: 1, remediationDone: 1 },
    { id: 'c', remediationDone: 9 },
  ])
  expect(totals).toMatchObject({ wrong: { total: 4, done: 1, pending: 3, percent: 25 }, promotionBlocked: true })
})

// Covers both separator characters, a subject at either end, a title with no separator, and a
// subject full of pattern characters.
test.each([
  ['数学 · 期中考试', '数学', '期中考试'],
  ['期中考试・数学', '数学', '期中考试'],
  ['数学期中', '数学', '数学期中'],
  ['C++ · 测验', 'C++', '测验'],
])('%s of %s is shown as %s', (title, subject, name) => {
  expect(shownNameOf({ title, subject })).toBe(name)
})
