// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, flush, refuse, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { mistakeBookApi } from '#service/api/mistakeBookApi.ts'
import { type MistakeFeed, type MistakeFeedEntry, mistakeFeedApi } from '#service/api/mistakeFeedApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { MistakeBookPage } from './MistakeBookPage.tsx'

/**
 * By default a wrong practice answer whose text is 题目 and the id, so that tests can find its row,
 * as with /题目1/.
 */
const entry = (id: string, more: Partial<MistakeFeedEntry> = {}): MistakeFeedEntry => ({
  id,
  subject: '数学',
  source: 'practice',
  outcome: 'wrong',
  questionText: `题目${id}`,
  occurredAt: '2025-03-01T10:00:00Z',
  ...more,
})
/**
 * Withdrawal is offered only when all of this comes together: a source other than practice or
 * paper, a started contribution and a `photoEntryId`.
 */
const PHOTO = entry('1', { source: 'photo', photoEntryId: 'p1', contributionState: 'contribution_started' })

const shown = () => document.body.textContent

/**
 * Both requests get their answers before the page is drawn, since it loads at once. The extra
 * input is a field outside the book, for the Escape test to type in. The returned `list` shows
 * which requests were made.
 */
async function openBook(feed: MistakeFeed, as: 'pupil' | 'parent' = 'pupil') {
  const list = answer(mistakeFeedApi, 'list', feed)
  answer(mistakeBookApi, 'listMyDrafts', [])
  const page = (
    <>
      <input aria-label="别处" />
      <MistakeBookPage role={as === 'parent' ? as : 'student'} />
    </>
  )
  return { list, ...(await renderPage(page, { as, at: '/mistake-book' })) }
}

test('entries stand by subject, the unclassified last; what is left out is told', async () => {
  const subjects = [' ', '信息科技', '物理', '数学']
  const { list } = await openBook({
    items: subjects.map((subject) => entry(subject, { subject })),
    summary: { total: 350, bySubject: { 数学: 300, 未分学科: 9 } },
    truncated: true,
    scanLimited: ['paper', 'practice'],
  })
  expect(list.calls).toEqual([['s1', { range: 'all', outcome: 'wrong', limit: 200 }]])
  // The parent's text is the heading with its count. 数学 takes its 300 from `bySubject`; 物理 is not
  // in there and is counted from its one entry. The blank subject becomes 未分学科 and shows no total,
  // in spite of the 9.
  expect(screen.getAllByRole('heading', { level: 3 }).map(({ parentElement }) => parentElement?.textContent)).toEqual([
    '数学本页 1 条 · 共 300 条',
    '物理本页 1 条 · 共 1 条',
    '信息科技本页 1 条 · 共 1 条',
    '未分学科本页 1 条',
  ])
  for (const text of ['错题（4 / 350）', '全部 350', '当前筛选共 350 条', '手写题 / 练习题 的取数'])
    expect(shown()).toContain(text)
})

test('filters are kept, but not a subject that is no longer offered', async () => {
  localStorage.setItem('vellora:sel:mistakeBook.subject', '"化学"')
  const feed = { items: [], summary: { subjects: ['数学'] } }
  const { user, unmount } = await openBook(feed)
  await user.click(await screen.findByRole('button', { name: /^近一周/ }))
  await screen.findByText(/这个组合下没有错题/)
  expect(document.activeElement).toBe(button(/^近一周/))
  unmount()
  const { list } = await openBook(feed)
  // The week chosen before the unmount is asked for again, while 化学, which `summary.subjects`
  // doesn't offer, is not sent.
  expect(list.calls.at(-1)).toEqual(['s1', { range: 'week', outcome: 'wrong', limit: 200 }])
})

test('the latest load wins, and a failed one keeps only the same child’s entries', async () => {
  const { user, chooseChild } = await openBook({ items: [entry('1')] }, 'parent')
  // From here on replies are given by hand. Call 0 is for 部分对, call 1 for 做对的 and call 2 for the
  // sibling.
  const list = answerLater(mistakeFeedApi, 'list')
  await user.click(button('部分对'))
  await list.refuse('忙')
  expect(screen.getByRole('alert').textContent).toBe('忙')
  // The failed request was for the same child, so the entry loaded before is still there.
  button(/题目1/)
  await user.click(button('做对的'))
  await chooseChild(SIBLING)
  await list.call(2).refuse('还是忙')
  // The first child's reply comes after the sibling's refusal: neither its 题目2 nor the old 题目1 may
  // appear under the sibling.
  await list.call(1).reply({ items: [entry('2')] })
  expect(shown()).toContain('还是忙')
  expect(shown()).not.toContain('题目')
})

test('Escape belongs to a field or a dialog first, then closes the entry, then leaves', async () => {
  const { user, address } = await openBook({ items: [entry('1')] }, 'parent')
  await user.click(button(/题目1/))
  // Stands for any open dialog. While it is in the page, Escape must leave the entry open.
  const dialog = document.body.appendChild(document.createElement('div'))
  dialog.setAttribute('aria-modal', 'true')
  await user.keyboard('{Escape}')
  dialog.remove()
  await user.type(screen.getByRole('textbox'), '{Escape}')
  // Takes the focus out of the field, which would otherwise keep the next Escape. It also proves
  // that the entry outlived the first two, as `getByText` throws when nothing is found.
  await user.click(screen.getByText('条目详情'))
  await user.keyboard('{Escape}')
  expect([screen.queryByText('条目详情'), address()]).toEqual([null, '/mistake-book'])
  expect(document.activeElement).toBe(button(/题目1/))
  await user.keyboard('{Escape}')
  expect(address()).toBe('/parent')
})

test('a refused withdrawal can be tried again; a done one is told even when the reload fails', async () => {
  const { user, list } = await openBook({ items: [PHOTO] })
  await user.click(button(/题目1/))
  const withdraw = answerLater(mistakeBookApi, 'withdrawContribution')
  // The second click falls while the first withdrawal is still under way and must not send
  // another.
  await user.dblClick(button('撤回沉淀'))
  expect(withdraw.calls).toEqual([['s1', 'p1']])
  await withdraw.refuse('不行')
  screen.getByText('不行')
  // Opening the book makes one call, so the second one belongs to the refused withdrawal.
  expect(list.calls).toHaveLength(2)
  // The reload succeeds for the list and fails for the drafts, so success, error and the new state
  // 已存档 must all be seen together.
  answer(mistakeFeedApi, 'list', { items: [{ ...PHOTO, contributionState: 'archived' }] })
  answer(mistakeBookApi, 'listMyDrafts', () => refuse('忙'))
  await user.click(button('撤回沉淀'))
  await withdraw.reply(undefined)
  await flush()
  for (const text of ['已撤回沉淀', '忙', '已存档']) screen.getByText(text)
  expect(screen.queryByRole('button', { name: '撤回沉淀' })).toBeNull()
})

test('a paper’s question warns of missing material only when it has none', async () => {
  const paper = { source: 'paper', questionText: '文中写了什么？' } as const
  const { user } = await openBook({ items: [entry('1', paper), entry('2', { ...paper, material: '行\n'.repeat(7) })] })
  const [without, withMaterial] = screen.getAllByRole('button', { name: /文中/ })
  await user.click(without)
  expect(shown()).toContain('题面以外的材料')
  // Only one entry is open at a time, so this replaces the first one and its warning.
  await user.click(withMaterial)
  expect(shown()).not.toContain('题面以外的材料')
  screen.getByText('材料 · 原文')
  button('展开全文')
})

test('formulas are drawn in an open entry, and fit into a line of the list', async () => {
  const half = '$\\frac{1}{2}$'
  const { user } = await openBook({
    items: [entry('1', { questionText: `${half} 米`, options: [`A. ${half}`, 'B. 2'] })],
  })
  await user.click(button(/^1\/2 米/))
  // One fraction is in the stem and one in the options; `dd` leaves out the list, whose row reads
  // 1/2 in plain text.
  expect(document.querySelectorAll('dd .md-frac')).toHaveLength(2)
})

test('a parent without a child is asked to choose one, but not while the children load', async () => {
  const bound = answerLater(studentsApi, 'bound')
  await openBook({ items: [] }, 'parent')
  expect(shown()).not.toContain('请先选择学生')
  // The hook may have asked more than once, so the latest request is the one answered.
  await bound.call(bound.calls.length - 1).reply([])
  screen.getByText('请先选择学生')
})
