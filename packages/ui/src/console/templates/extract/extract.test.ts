// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { answer, refuse } from '#kit/testing/answers.fixture.ts'
import { type ImportCheckResult, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { textFile } from '../templates.fixture.ts'
import { classifyImportFiles, splitImportBatches } from './importFiles.ts'
import { type FileResult, mayCommit, runImportCheck, runImportCommit } from './importRuns.ts'

/**
 * Real JSON text is used, so the tests go through parsing as well.
 */
const file = (name: string, content: unknown) => textFile(name, JSON.stringify(content))
/** A text whose JSON has this many characters. */
const item = (length: number) => 'x'.repeat(length - 2)

test('mixed files are sorted by their shape', async () => {
  // Only the first two of these five give a binding. Those for c hold a hash, a space and a .json
  // name, none of which is accepted as a template id.
  const bindings = [
    { sourceNo: 'a', template_id: 'old' },
    { no: 'b', template_ids: ['t-b', 'other'] },
    ...['t#1', 't 1', 't.json'].map((template_id) => ({ no: 'c', template_id })),
  ]
  // All files go into one call because they affect each other: 'later' rebinds a question that
  // 'sheet' has already bound. The 'unread' entries sit in places that must be ignored given the
  // rest of their file.
  const found = await classifyImportFiles([
    file('source', { meta: {}, items: [1], dirty_skipped: ['unread'] }),
    file('list', [' x ', { source_no: 'y' }, '', {}]),
    file('sheet', { items: bindings, dirty_skipped: ['x'] }),
    file('later', { items: [{ source_no: 'a', template_id: 'new' }] }),
    file('removed', { records: [{ sourceNo: 'z' }] }),
    file('empty', [{ no: 1 }, '']),
    file('null', null),
    file('barren', { items: [], records: ['unread'] }),
    textFile('broken', '{'),
  ])
  // Question a has the newer template but keeps its first place, and x appears twice because
  // classification does not remove repeats. 'barren' is unknown although it has records, since an
  // items array keeps them from being read.
  expect(found).toEqual({
    sources: [{ name: 'source', meta: {}, items: [1] }],
    blacklistSourceNos: ['x', 'y', 'x', 'z'],
    blacklistFiles: ['list(2条)', 'sheet·脏题(1条)', 'removed(1条)'],
    templateMap: [
      { sourceNo: 'a', templateId: 'new' },
      { sourceNo: 'b', templateId: 't-b' },
    ],
    templateFiles: ['sheet(2条绑定)', 'later(1条绑定)'],
    unknownFiles: ['empty', 'null', 'barren'],
    parseErrors: [{ file: 'broken', msg: expect.any(String) }],
  })
})

// The limit is 2,400,000 characters. Two items of 1,200,000 reach it exactly and stay together, so
// the third starts a new batch; an item of 3,000,000 gets a batch of its own, between the small
// ones before and after it.
test.each([
  [[], []],
  [
    [1_200_000, 1_200_000, 2],
    [2, 1],
  ],
  [
    [2, 3_000_000, 2, 2],
    [1, 1, 2],
  ],
  [[3_000_000], [1]],
])('items of %j characters go in batches of %j', (lengths, sizes) =>
  expect(splitImportBatches(lengths.map(item)).map(({ length }) => length)).toEqual(sizes),
)

test('answers are merged for each file, and only files that were admitted are sent again', async () => {
  // The faked answer depends on the number of items in its request, and its verdict indexes start
  // at 0 each time, so the merged result reveals how the requests were put together.
  const checked = ({ length }: unknown[]): ImportCheckResult => ({
    fileErrors: [],
    stats: {
      total: length,
      passed: length,
      blocked: 0,
      withFigures: 1,
      figureCount: 2,
      fieldPresence: { content: length },
      copyrightTierDist: { [`R${length}`]: length },
    },
    verdicts: Array.from({ length }, (_, index) => ({ index, ok: true, errs: [], warns: [] })),
  })
  answer(templatesAdminApi, 'checkExtractedImport', ({ items }) =>
    items[0] === 'down' ? refuse('太忙') : { ...checked(items), fileErrors: items[0] === 'draft' ? [{ a: 'F2' }] : [] },
  )
  const commit = answer(templatesAdminApi, 'commitExtractedImport', { rows: [{ imported: true, reasons: [] }] })
  // The four files stand for a failing request, a refused file, a file without items and one
  // needing several requests. The last has five items of 1,000,000 characters: two fit under the
  // limit and a third does not, giving batches of 2, 2 and 1.
  const lists = [['down'], ['draft'], [], Array(5).fill(item(1_000_000))]
  const sources = lists.map((items, place) => ({ name: `${place}`, meta: {}, items }))
  const options = { dropFields: [], blacklistSourceNos: [], templateMap: [] }
  const shown: FileResult[][] = []
  await runImportCheck(sources, options, (results) => shown.push(results))

  // Results are shown once before the first file and again after each one, and committing opens
  // only with the fourth.
  expect(shown.map((results) => [results.length, mayCommit(sources, results)])).toEqual(
    [0, 1, 2, 3, 4].map((n) => [n, n === 4]),
  )
  const [down, , empty, large] = shown[4]
  expect([down.error, empty.check]).toEqual(['太忙', undefined])
  // Indexes that were not shifted by the preceding batches would read 0, 1, 0, 1, 0.
  expect(large.check?.verdicts.map(({ index }) => index)).toEqual([0, 1, 2, 3, 4])
  // Counts are summed over three answers: 2 figures each make 6, and tier R2 gets 2 from both of
  // the full batches.
  expect(large.check?.stats).toMatchObject({
    passed: 5,
    figureCount: 6,
    fieldPresence: { content: 5 },
    copyrightTierDist: { R2: 4, R1: 1 },
  })
  // Having a result for each source is not enough when none of the files was admitted.
  expect(mayCommit(sources.slice(0, 3), shown[3])).toBe(false)

  await runImportCommit(sources, shown[4], options, (results) => shown.push(results))
  // All three requests carry items of the large file; the other three files send nothing.
  expect(commit.calls.map(([{ items }]) => items.length)).toEqual([2, 2, 1])
  // Each faked answer holds one row, so three batches leave three rows, and files that were not
  // sent get no commitRows at all.
  expect(shown.at(-1)?.map(({ commitRows }) => commitRows?.length)).toEqual([undefined, undefined, undefined, 3])
})
