import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import type { ClassicsShelfBook } from '#service/api/classicsApi.ts'
import { chapterWith } from './classics.fixture.ts'
import { DraftKeeper } from './reader/draftKeeper.ts'
import { resumeSentence, startSentence } from './reader/position.ts'
import { bookFigures, chapterAddress, shelfFigures, volumePercent } from './shelf/figures.ts'
import { recordedNote } from './words/lookup.ts'

/**
 * Sentences outside the list hold a blank, not an empty string, so these cases also require that
 * white space does not count as a draft.
 */
const draftsOn = (indices: number[]) => (index: number) => (indices.includes(index) ? '译文' : ' ')

// With no position in the address the reader opens after the last draft: drafts on 1 and 6 give 7,
// although 2 to 5 are empty, and a draft on 8 stays at 8. From position 3, with 3 and 4 drafted,
// it opens at 5. Positions such as 9 of 8 or 1.5 are ignored.
test.each([
  [[], null, 1],
  [[1, 2, 3, 4, 5], null, 6],
  [[1, 6], null, 7],
  [[3, 4, 7], '3', 5],
  [[2], '9', 3],
  [[2], '1.5', 3],
  [[8], null, 8],
  [[1, 2, 3, 4, 5, 6, 7, 8], '1', 8],
])('of eight sentences with drafts on %j and at=%s the reader opens at %i', (drafts, at, start) => {
  expect(startSentence(8, at, draftsOn(drafts))).toBe(start)
})

test.each([
  [1, 4, 4],
  [1, 99, 8],
  [1, 1, null],
  [1, 2, null],
  [1, 3, null],
  [2, 4, null],
])('a bookmark in chapter %i at %i offers %s', (chapterIndex, sentenceIndex, offered) => {
  const chapter = { ...chapterWith(), progress: { chapterIndex, sentenceIndex } }
  expect(resumeSentence(chapter, 8, 2, draftsOn([3]))).toBe(offered)
})

test('the shelf leads with the open volume that was begun, and counts open volumes only', () => {
  // Each volume has 20 chapters and 100 sentences, so two open volumes must give 40 and 200. The
  // cast lets the fixture leave out fields that the figures do not read.
  const volume = (id: string, more: object) =>
    ({ id, readable: true, availableChapters: 20, sentenceCount: 100, ...more }) as ClassicsShelfBook
  const progress = { chapterIndex: 10, sentenceIndex: 1 }
  const books = [volume('closed', { readable: false, progress }), volume('new', {}), volume('begun', { progress })]
  expect(shelfFigures(books)).toMatchObject({
    primary: books[2],
    others: books.slice(0, 2),
    chapters: 40,
    sentences: 200,
  })
  expect(shelfFigures(books.slice(0, 1)).primary).toBeUndefined()
  // Being in chapter 10 of 20 means that 9 are finished, which gives 45.
  expect(books.slice(1).map(volumePercent)).toEqual([0, 45])
})

test('the figures and links of a volume', () => {
  // 30 own translations for 10 sentences make 60 of 20 over both chapters, so the share of 300
  // percent has to be cut to 100.
  const chapter = { index: 1, titleEn: '', sentenceCount: 10, translatedCount: 10, myTranslationCount: 30 }
  const figures = bookFigures([chapter, { ...chapter, translatedCount: 0 }])
  expect(figures).toMatchObject({ coverage: 50, myShare: 100, lacking: 1, covered: 1 })
  expect(bookFigures([])).toMatchObject({ coverage: 0, myShare: 0 })
  expect([1, 7].map((at) => chapterAddress('b', 2, at).split('?')[1])).toEqual([
    'mode=translate',
    'at=7&mode=translate',
  ])
})

test.each([
  [{ masteryPenalty: { from: 50, to: 40 }, markedUnknown: true, reviewScheduled: true }, /50 → 40.*明天也会/],
  [{ markedUnknown: true }, /掌握分 −10）；复习排期不变/],
  [{ reviewScheduled: true }, /并排进复习.*不再重复扣/],
  [{}, /都不再变动/],
  [{ creditLinked: false, markedUnknown: true }, /解析不到它的原形/],
])('the note after a lookup with %j', (effects, note) => {
  // The effects are spread last, so the row with creditLinked false overrides the default given
  // here.
  const word = { key: 'a', display: 'a', chapterIndex: 1, sentenceIndex: 1 }
  expect(recordedNote({ word, due: 0, creditLinked: true, ...effects })).toMatch(note)
})

describe('saving drafts', () => {
  beforeEach(() => void vi.useFakeTimers())
  afterEach(() => void vi.useRealTimers())

  function slowService() {
    const sent: string[] = []
    const waiting: ((ok: boolean) => void)[] = []
    const keeper = new DraftKeeper((index, text) => {
      sent.push(`${index}:${text}`)
      return new Promise<void>((done, failed) => waiting.push((ok) => (ok ? done() : failed(new Error('lost')))))
    })
    // Settles the oldest pending request, then lets the promise callbacks run, so the keeper has
    // dealt with the reply before the test goes on.
    const end = (ok = true) => {
      waiting.shift()!(ok)
      return vi.advanceTimersByTimeAsync(0)
    }
    const save = (index: number, text: string) => {
      keeper.type(index, text)
      keeper.save()
    }
    return { keeper, sent, end, save }
  }

  test('waits for a pause in the typing, and sends an unchanged text no second time', async () => {
    const { keeper, sent, end } = slowService()
    keeper.type(1, '托')
    vi.advanceTimersByTime(799)
    keeper.type(1, '托托')
    // 1598 ms have passed since the first text but 799 since the second, and nothing has gone out:
    // typing starts the pause afresh.
    vi.advanceTimersByTime(799)
    expect(sent).toEqual([])
    vi.advanceTimersByTime(1)
    keeper.save()
    await end()
    expect([sent, keeper.saveState.get()]).toEqual([['1:托托'], 'saved'])
  })

  test('saves of a sentence go one after another, and the last text wins even if it is the old one', async () => {
    const { sent, end, save } = slowService()
    save(1, '一')
    save(1, '一二')
    save(1, '')
    expect(sent).toEqual(['1:一'])
    await end()
    expect(sent).toEqual(['1:一', '1:'])
  })

  test('after a lost reply the sentence is saved again with the next one, whatever it holds by then', async () => {
    const { keeper, sent, end, save } = slowService()
    save(1, '一')
    await end(false)
    expect(keeper.saveState.get()).toBe('error')
    // Typed but not saved by itself; it is the save of sentence 2 that takes the failed sentence
    // along, with its present text.
    keeper.type(1, '')
    save(2, '二')
    expect(sent).toEqual(['1:一', '1:', '2:二'])
  })

  test('an answer of the chapter replaces only texts that were saved before it was asked for', async () => {
    const { keeper, end, save } = slowService()
    save(1, '早')
    await end()
    save(2, '晚')
    // Sentence 2 is still unanswered at this point. Its reply comes before the chapter is adopted,
    // yet the loaded text may be older than the save, so the local one must stay.
    keeper.beforeLoad()
    await end()
    keeper.adopt(chapterWith({ 1: { draft: '别处改的' }, 2: { draft: '旧' } }).paragraphs[0])
    expect([1, 2].map(keeper.textOf)).toEqual(['别处改的', '晚'])
  })
})
