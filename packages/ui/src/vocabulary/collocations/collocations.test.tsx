// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { collocationsApi } from '#service/api/collocationsApi.ts'
import { CollocationBookPage } from './CollocationBookPage.tsx'
import { CollocationCardsPage } from './CollocationCardsPage.tsx'
import { collocationMasteryLabel, parentCollocationVerdict } from './notebook.ts'

/**
 * Common ground of hits, cards and entries; the tests spread it and add the fields that their
 * endpoint has besides.
 */
const hit = (phrase: string) => ({ phrase, senses: ['照顾'], examLevels: [] })

// 89 and 49 lie just under a threshold, while 90, 70 and 50 show that a threshold itself belongs
// to the higher label.
test('the labels change at 90, 70 and 50', () => {
  expect([90, 89, 70, 50, 49].map(collocationMasteryLabel)).toEqual(['熟练', '已掌握', '已掌握', '有点印象', '待强化'])
})

// The rows follow the order of the checks. In the second, 15 weak ones would do for a warning too,
// but 12 due come first. In the third, 9 due are just too few, and the weak ones win over 20
// mastered out of 30. 6 of 10 is exactly the share for praise, 5 falls short.
test.each([
  [0, 0, 0, 0, '还没有开始积累固定搭配。'],
  [30, 12, 15, 0, '有 12 条积压着没复习，建议这两天先清一轮。'],
  [30, 9, 10, 20, '10 条还没稳（掌握分低于 50），是当前的薄弱区。'],
  [10, 5, 3, 6, '6 条已经掌握，整体比较稳。'],
  [10, 5, 3, 5, '收了 10 条，5 条该复习了。'],
])('the parent’s verdict on %i entries, %i due, %i weak, %i mastered', (total, due, weak, mastered, verdict) => {
  expect(parentCollocationVerdict({ total, due, weak, mastered })).toBe(verdict)
})

/**
 * The book returns a single entry but a total of 31, and no page size, so the default of 30 makes
 * it two pages.
 */
async function openNotebook() {
  const stats = answer(collocationsApi, 'stats', { total: 31, due: 0, mastered: 0, weak: 0, byLevel: [], recent: [] })
  const entry = { ...hit('give up'), sourceKind: 'scan', masteryScore: 3, reviewCount: 0, due: true }
  const book = answer(collocationsApi, 'book', { items: [entry], total: 31, page: 1 })
  return { stats, book, ...(await renderPage(<CollocationBookPage />)) }
}

test('the newest lookup wins, and what is collected from it is marked and counted', async () => {
  // The replies are held back so that the test can give them in the wrong order.
  const catalog = answerLater(collocationsApi, 'catalog')
  answer(collocationsApi, 'collect', { phrase: 'look after', duplicate: true })
  const { user, stats } = await openNotebook()
  // One character is under the minimum of 2, so this makes no catalog call; the list of calls
  // below holds just the two later texts.
  await user.type(screen.getByLabelText('查找搭配'), '照{Enter}')
  screen.getByText('至少输入 2 个字')
  // Sends 照看, then swaps the last character and sends 照顾 while the first lookup is still open.
  await user.keyboard('看{Enter}{Backspace}顾{Enter}')
  expect(catalog.calls.map(([, text]) => text)).toEqual(['照看', '照顾'])
  await catalog.call(1).reply([hit('look after')])
  // The older lookup answers last and must not replace the newer hits.
  await catalog.call(0).reply([hit('keep an eye on')])
  expect(screen.queryByText('keep an eye on')).toBeNull()
  await user.click(button('＋ 收进本子'))
  // The click lands on the text of the notice, not on its close button, and has to close it all
  // the same.
  await user.click(await screen.findByText('「look after」本来就在本子里'))
  // Two stats calls are the first load and the reload after collecting. A duplicate marks the hit
  // as collected just like a new phrase.
  expect([screen.queryByText(/本来就在/), button('已收录'), stats.calls.length]).toMatchObject([
    null,
    { disabled: true },
    2,
  ])
})

test('a filter leads back to the first page, and a failed load keeps the entries and says so', async () => {
  const { user } = await openNotebook()
  // Leaves page 1 first, or the page 1 expected at the end would prove nothing.
  await user.click(button('下一页'))
  screen.getByText('第 2 / 2 页 · 共 31 条')
  // From here on the book is refused, so the change of tab is the load that fails while the entry
  // of the earlier one has to stay.
  const book = answer(collocationsApi, 'book', () => refuse('本子打不开'))
  await user.click(screen.getByRole('tab', { name: '待复习' }))
  await screen.findByText('本子打不开')
  screen.getByText('give up')
  expect(book.calls.at(-1)).toEqual(['s1', { filter: 'due', page: 1 }])
})

test('a notebook that was not read is not called empty, and comes with the retry of the page', async () => {
  for (const name of ['stats', 'book'] as const) answer(collocationsApi, name, () => refuse('繁忙'))
  const { user } = await renderPage(<CollocationBookPage />)
  // Stats can be read by now, the book still can't: the page appears, but its list must not claim
  // to be empty.
  answer(collocationsApi, 'stats', { total: 9, due: 0, mastered: 0, weak: 0, byLevel: [], recent: [] })
  await user.click(button('重试'))
  expect(screen.queryByText('本子还是空的')).toBeNull()
  const entry = { ...hit('give up'), sourceKind: 'scan', masteryScore: 3, reviewCount: 0, due: true }
  // Now the book answers as well, so the next retry brings the entry.
  answer(collocationsApi, 'book', { items: [entry], total: 9, page: 1 })
  await user.click(button('重试'))
  screen.getByText('give up')
})

test('a run is judged here even when a report fails, and the next run waits for its own list', async () => {
  const card = (phrase: string) => ({
    ...hit(phrase),
    masteryScore: 40,
    fresh: false,
    lead: 'take',
    blanks: 2,
    openEnded: true,
  })
  answer(collocationsApi, 'review', ['take care of sb', 'take part in sth', 'spend time doing sth'].map(card))
  // The report of the third card is refused, the other two get a score of 58.
  const sent = answer(collocationsApi, 'submit', (_, [{ phrase }]) =>
    phrase.startsWith('spend') ? refuse('没记上') : [{ masteryScore: 58 }],
  )
  const { user } = await renderPage(<CollocationCardsPage />)
  screen.getByText('take ＿＿ ＿＿ …')
  // The first Enter meets an empty field and must send nothing. The answer then has another verb
  // form and its own words in place of sb, and still counts as right.
  await user.keyboard('{Enter}took care of my sister')
  // An Enter that belongs to an input method's composition confirms characters and must not
  // submit.
  fireEvent.keyDown(screen.getByRole('textbox'), { key: 'Enter', isComposing: true })
  expect(sent.calls).toEqual([])
  await user.keyboard('{Enter}')
  await screen.findByText('掌握分 → 58')
  // The first Enter goes to the button for the next card. The answer has nothing in place of sth,
  // so it is judged wrong.
  await user.keyboard('{Enter}take part in{Enter}')
  await screen.findByText('再记一次')
  await user.keyboard('{Enter}')
  screen.getByText(/这一条按原样写/)
  // The capital letter and the trailing space don't make the answer wrong.
  await user.keyboard('Spend time doing sth {Enter}')
  await screen.findByText('没记上')
  // With the report refused, the score stays at the card's own 40.
  screen.getByText('掌握分 → 40')
  await user.click(button('完成本轮'))
  // 2 of 3 make 67%, and the answer with the failed report is among the right ones.
  for (const text of ['67%', '答对 2', '答错 1', '共 3 张']) screen.getByText(text)

  // This list never arrives, so a card on screen could only come from the old run.
  answerLater(collocationsApi, 'review')
  await user.click(button('再复习一轮'))
  screen.getByText('正在准备本轮卡片…')
  expect(screen.queryByRole('textbox')).toBeNull()
})
