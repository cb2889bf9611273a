// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answerLater, button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { writingApi } from '#service/api/writingApi.ts'
import { visibleLength } from '../measures.ts'
import { ArticleImportDialog } from './ArticleImportDialog.tsx'
import { IMPORT_FILE_MAX_BYTES, parseImportedArticle, splitSentences } from './parseArticle.ts'

/**
 * The length includes the full stop: sentences(3, 75) is one line of 225 characters, each sentence
 * being 74 characters and the mark.
 */
const sentences = (count: number, length: number) => `${'字'.repeat(length - 1)}。`.repeat(count)

/** The test document's files can't read themselves. */
const textFile = (text: string) =>
  Object.assign(new File([text], 'a.txt', { type: 'text/plain' }), { text: async () => text })

// Just one outer pair of title marks is removed, and an empty pair stays. Quoted speech, a line
// ending in a colon and 25 characters in a row belong to the text. The Windows line ends show that
// they separate blocks as well.
test.each([
  ['春雨', '春雨'],
  ['《我的外婆》', '我的外婆'],
  ['《》', '《》'],
  ['《《题》》', '《题》'],
  ['《你听见了吗？》', '你听见了吗？'],
  ['“妈，我回来了！”', null],
  ['"妈，我回来了！"', null],
  ['他说：', null],
  ['字'.repeat(25), null],
])('the title of a first block %s', (block, title) =>
  expect(parseImportedArticle(`${block}\r\n\r\n正文。`).title).toBe(title),
)

// Each row gives a text, the expected mode and the lengths of the paragraphs. The limit for a
// single block lies between 224 and 225: three sentences of 75 become 150 and 75. Of twenty
// sentences of 65, groups of three make 195, and the last five stay together as 325.
test.each([
  ['nothing', ' \u200b\n', 'single', []],
  ['a line of spaces', '甲。\n  \n乙。', 'lines', [2, 2]],
  ['lines inside blocks', '甲\n乙。\n\n\n丙。', 'blocks', [3, 2]],
  ['a title above lines', '春雨\n\n甲。\n“乙。”\n丙！', 'lines', [2, 4, 2]],
  ['a title above a broken line', '春雨\n\n甲\n乙。', 'blocks', [3]],
  ['224 in one block', sentences(2, 112), 'single', [224]],
  ['225 in one block', sentences(3, 75), 'sentences', [150, 75]],
  ['too few sentences left', sentences(20, 65), 'sentences', [195, 195, 195, 195, 195, 325]],
  ['hardly more sentences than groups', sentences(10, 130), 'sentences', [260, 1040]],
  ['no end mark', '字'.repeat(1300), 'single', [1300]],
  ['one long block among others', `甲。\n\n${sentences(10, 130)}`, 'blocks', [2, 260, 1040]],
  ['31 that cannot be joined', `${sentences(1, 700)}\n`.repeat(31), 'lines', Array(30).fill(700)],
])('%s', (_, text, mode, lengths) => {
  const preview = parseImportedArticle(text)
  // Measured by visible length, so the indent put before each paragraph doesn't count.
  expect([preview.mode, preview.paragraphs.map(visibleLength), preview.mergedFolds]).toEqual([mode, lengths, 0])
})

test('of 31 blocks the first shortest pair is joined', () => {
  // These 31 blocks are one more than the 30 that remain. The pairs 甲乙 and 乙丙 are equally short,
  // and the earlier one is joined.
  const { paragraphs, mergedFolds } = parseImportedArticle(`${'长一些。\n'.repeat(28)}甲。\n乙。\n丙。`)
  expect([paragraphs.slice(28), mergedFolds]).toEqual([['　　甲。乙。', '　　丙。'], 1])
})

// The quotation mark after ？！ belongs to the first sentence, …… ends the second, and the rest
// without an end mark forms its own.
test('closing marks stay with their sentence', () =>
  expect(splitSentences('他问：“真的？！”我点头…… 好')).toEqual(['他问：“真的？！”', '我点头……', '好']))

test('the dialog refuses what is too short or too large, and keeps the text when the import fails', async () => {
  const sent = answerLater(writingApi, 'importArticle')
  const onDone = vi.fn()
  const { user } = await renderPage(
    <ArticleImportDialog
      studentId="s1"
      genre={{ id: 'narrative', name: '记叙文' }}
      stage="junior"
      onClose={() => {}}
      onLost={() => {}}
      onDone={onDone}
    />,
  )
  const send = button('读入并还原构思')
  const pick = (text: string) => user.upload(document.querySelector('input')!, textFile(text))
  fireEvent.change(screen.getByRole('textbox'), { target: { value: sentences(1, 50) } })
  screen.getByText(/还差 1 字/)
  // One byte over the limit, as each of these letters takes a single byte.
  await pick('a'.repeat(IMPORT_FILE_MAX_BYTES + 1))
  screen.getByText(/文件超过 2MB/)
  await pick('\ufffd'.repeat(60))
  screen.getByText(/这个文件读不出来/)
  // The text of 50 characters is still there, since neither file replaced it, and it remains too
  // short.
  expect(send.disabled).toBe(true)

  // One character more than the text refused above, now under a title.
  const text = `春雨\n\n${sentences(1, 51)}`
  await pick(text)
  await screen.findByText(/标题识别到「春雨」/)
  await user.click(send)
  await sent.refuse('读不了', { retryable: false })
  screen.getByText(/不用反复点/)
  // The verdict of no retry is only advice, so a second click sends again.
  await user.click(send)
  await sent.reply({ workspaceId: 'w', imported: { paragraphs: 1 } })
  // The second call carries the text as it was read, title and blank line included, not the
  // paragraphs of the preview.
  expect(sent.calls[1][1]).toEqual({ text, genreId: 'narrative', stage: 'junior' })
  expect([onDone.mock.calls.length, send.disabled]).toEqual([1, true])
})
