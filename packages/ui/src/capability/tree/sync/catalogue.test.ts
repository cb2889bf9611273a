/*
 * Checks rows, search, choice of lesson, saved position and blocked states as plain functions,
 * without drawing a page. They share one book of two volumes with two units each, and the line at
 * 2.
 */
import { expect, test } from 'vitest'
import type { TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import { catalogueRows, lessonNearCursor, resolveActiveLesson, searchCatalogue } from './catalogue.ts'
import { progressAt, syncBlockedState } from './syncRules.ts'
import { textbook } from './textbook.fixture.ts'

const MATH = textbook('数学')

test.each([
  [0, 'section volume line unit unit volume unit unit'],
  [2, 'section volume unit unit volume line unit unit'],
  [4, 'section volume unit unit volume unit unit line'],
])('with %i units learned the line stands once, before the next unit', (learned, kinds) => {
  // Lessons are left out to keep the expected text short. At 2 the line comes after the heading of
  // the second volume, not before it.
  const rows = catalogueRows(MATH, learned, 8, null).filter(({ kind }) => kind !== 'lesson')
  expect(rows.map(({ kind }) => kind).join(' ')).toBe(kinds)
})

// The row count includes the headings above a hit: 单元1 gives section, volume, unit and two
// lessons, which makes 5. The line is not among them.
test.each([
  ['初二', 8, 15],
  ['下册', 4, 8],
  ['单元1', 2, 5],
  ['课3', 1, 4],
  ['化学', 0, 0],
])('a search for %s finds %i lessons in %i rows', (words, lessonCount, rows) => {
  const hits = searchCatalogue(MATH, words)
  expect(hits?.lessonCount).toBe(lessonCount)
  expect(catalogueRows(MATH, 2, 8, hits)).toHaveLength(rows)
})

test('the lesson to open is the remembered one, else the nearest above the line, else the nearest below', () => {
  expect(resolveActiveLesson(MATH, '数学:数学下:l3')).toMatchObject({ lessonId: 'l3', volumeName: '八年级下册' })
  // r3 exists but has no requirement, so the cursor at 2 decides and leads to unit 1.
  expect(resolveActiveLesson(MATH, '数学:数学下:r3')?.lessonId).toBe('l1')
  expect(lessonNearCursor(MATH, 0)?.lessonId).toBe('l0')
  expect(lessonNearCursor(MATH, 9)?.lessonId).toBe('l3')
})

test('the line is saved in the volume above it, under the catalogue of that book', () => {
  // Gives both volumes the same id, so that only the version tells them apart.
  const inBook = <Part extends { volumeId: string }>(part: Part) => ({
    ...part,
    volumeId: 'one',
    version: part.volumeId === '数学上' ? 'a' : 'b',
  })
  const books = ['a', 'b'].map((version) => ({ version, catalogId: `目录${version}` }))
  const view = { ...MATH, books, volumes: MATH.volumes.map(inBook), steps: MATH.steps.map(inBook) }
  // 2 is the end of the first volume, 3 is unit 3 - 2 = 1 of the second, and 9 is cut to 4, the
  // end of the book.
  const saved = [0, 2, 3, 9].map((target) => progressAt(view, target))
  expect(saved.map((one) => `${one?.catalogId} ${one?.unitIndex}`)).toEqual([
    '目录a 0',
    '目录a 2',
    '目录b 1',
    '目录b 2',
  ])
})

// The fourth case lacks both the catalogue and the school years; the missing catalogue is reported
// because it is checked first.
test.each<[Partial<TextbookSyncView>, string | undefined]>([
  [{}, undefined],
  [{ subject: '', catalog: null }, '还没有启用任何学科'],
  [{ subjects: [], catalog: null }, '「数学」还没配教材版本'],
  [{ catalog: null, schedulesEmpty: true }, '暂无「人教版 · 数学」的教材目录'],
  [
    { catalog: null, subjects: [{ subject: '数学', version: 'a', versionLabels: ['甲', '乙'] }] },
    '暂无「数学」的教材目录',
  ],
  [{ schedulesEmpty: true }, '这条目录还没标注学年学期'],
])('%j is blocked by: %s', (more, title) => {
  expect(syncBlockedState(textbook('数学', more))?.title).toBe(title)
})
