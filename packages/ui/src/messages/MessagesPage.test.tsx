// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { UNREAD_CHANGED_EVENT } from '#kit/data/events.ts'
import { unreadMessages } from '#kit/data/unreadMessages.ts'
import {
  answer,
  answerLater,
  button,
  flush,
  PUPIL,
  refuse,
  renderPage,
  SIBLING,
} from '#kit/testing/renderPage.fixture.tsx'
import { type NotificationRecord, notificationsApi } from '#service/api/notificationsApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { MessagesPage } from './MessagesPage.tsx'

/**
 * The title doubles as the id, so titles within one list must differ. Fields in `more` win over
 * the defaults.
 */
const message = (title: string, more?: Partial<NotificationRecord>): NotificationRecord => ({
  _id: title,
  type: 'system',
  title,
  content: '',
  status: 'unread',
  createdAt: new Date().toISOString(),
  ...more,
})
const PRIZE = message('有奖品', {
  type: 'item_reward',
  link: '/',
  attachment: { kind: 'item', giftId: 'g1', name: '小兔', itemType: 'pet_species' },
})

/**
 * Sets the answers before rendering, because the page asks for its list and its counts as it
 * opens. A `nextCursor` is what makes the list have more pages. `told` counts the announcements
 * that the unread number changed; its listener sits on the shared window and so is removed after
 * each test.
 */
async function open(items: NotificationRecord[], as: 'pupil' | 'parent' = 'pupil', nextCursor?: string) {
  const list = answer(notificationsApi, 'list', { items, hasMore: Boolean(nextCursor), nextCursor })
  answer(notificationsApi, 'summary', { unread: 3, total: 9, byType: {} })
  const told = vi.fn()
  window.addEventListener(UNREAD_CHANGED_EVENT, told)
  onTestFinished(() => window.removeEventListener(UNREAD_CHANGED_EVENT, told))
  const page = await renderPage(<MessagesPage />, { as, at: '/messages' })
  const press = (name: string | RegExp) => page.user.click(button(name))
  return { ...page, list, told, press }
}

test('a claim runs once, may be tried again after a refusal, and is announced once the message is read', async () => {
  // Left unanswered until the test replies, so that the second press falls into the running claim.
  const claim = answerLater(walletApi, 'claimGift')
  const read = answerLater(notificationsApi, 'markRead')
  const { press, told, list, address } = await open([PRIZE])
  await press('有奖品')
  await press('有奖品')
  expect(claim.calls).toEqual([['s1', 'g1']])
  // The refusal frees the card again; the next press is the second request, `call(1)`.
  await claim.reply({ ok: false })
  screen.getByText('领取失败，请稍后再试')

  await press('有奖品')
  // A prize that was already claimed still counts as a success, with its own wording for a pet.
  await claim.call(1).reply({ ok: true, already: true, petSpeciesId: 'rabbit' })
  screen.getByText('这只宠物已经住进你的图鉴啦，去首页宠物面板看看它')
  screen.getByRole('dialog', { name: '🎁 恭喜获得' })
  // The claim is through but the marking as read is still pending, and the announcement waits for
  // it.
  expect(told).not.toHaveBeenCalled()
  // After a claim even a refused marking ends in the announcement, and the list isn't fetched a
  // second time.
  await read.refuse('忙')
  expect(told).toHaveBeenCalledOnce()
  expect(list.calls).toHaveLength(1)

  await press('知道了')
  // Claimed by now, so the same press no longer claims but follows the message's link.
  await press('有奖品')
  expect(address()).toBe('/')
})

test('a parent reads of a prize, and neither claims nor follows it', async () => {
  answer(notificationsApi, 'markRead', undefined)
  const { press, address, told } = await open([PRIZE], 'parent')
  screen.getByText('奖品发给孩子的账号，请让孩子在自己的账号里点「领取」')
  await press('有奖品')
  // The parent's press marks the message as read, which is announced, but the page stays where it
  // is.
  expect(told).toHaveBeenCalledOnce()
  expect(address()).toBe('/messages')
})

test('a link leaves the card alone; the card leads on even when it could not be marked', async () => {
  const read = answer(notificationsApi, 'markRead', () => refuse('忙'))
  const { user, address, told } = await open([message('计划', { type: 'plan_ready', content: 'https://a.cn/x' })])
  await user.click(screen.getByRole('link', { name: '打开链接' }))
  // The click on the link didn't reach the card, or the message would have been marked.
  expect(read.calls).toEqual([])
  button('计划').focus()
  // Space on the focused title makes the browser's own click, which bubbles to the card.
  await user.keyboard(' ')
  expect(address()).toBe('/plans')
  // The marking was refused and nothing was claimed, so no change is announced.
  expect(told).not.toHaveBeenCalled()
})

// The summary names 3 unread both times, so it is the loaded message that decides whether a
// request is sent.
test.each([
  ['unread', 1],
  ['read', 0],
] as const)('marking all with a loaded message that is %s asks %i times', async (status, times) => {
  const all = answer(notificationsApi, 'markReadMany', undefined)
  const { press, told } = await open([message('一', { status })])
  await press('全部已读')
  expect(all.calls).toHaveLength(times)
  expect(told).toHaveBeenCalledTimes(times)
})

// While the count is unknown the page mustn't say that everything was read, neither before the
// refusal nor after it.
test('a count that was refused is no zero', async () => {
  answer(notificationsApi, 'list', { items: [message('甲')], hasMore: false })
  const summary = answerLater(notificationsApi, 'summary')
  const { user, container } = await renderPage(<MessagesPage />, { as: 'pupil', at: '/messages' })
  expect(container.textContent).not.toContain('已全部读完')
  await summary.refuse('忙')
  expect(container.textContent).not.toContain('已全部读完')
  await user.click(button('重试'))
  // The retry is the second request for the summary.
  await summary.call(1).reply({ unread: 1, total: 1, byType: {} })
  screen.getByText('共 1 条 · 1 条未读')
})

test('a count that takes long holds no message back, and is no zero either', async () => {
  // The faked clock also runs along with real time, so that waits inside the testing tools still
  // end.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  answer(notificationsApi, 'list', { items: [message('甲')], hasMore: false })
  const summary = answerLater(notificationsApi, 'summary')
  const { container } = await renderPage(<MessagesPage />, { as: 'pupil', at: '/messages' })
  await act(() => vi.advanceTimersByTimeAsync(2000))
  screen.getByText('甲')
  // Neither the "all read" text nor an error nor a zero may stand in for a count that is merely
  // late.
  expect(container.textContent).not.toMatch(/已全部读完|没读到|未读 0/)
  await summary.reply({ unread: 1, total: 1, byType: {} })
  screen.getByText('共 1 条 · 1 条未读')
})

test('further pages join on; one of a filter that was left is dropped; a failed first page shows the error', async () => {
  const { press } = await open([message('一')], 'pupil', 'c1')
  // Replaces the answer that `open` gave, so the calls recorded here begin with the second page.
  const list = answerLater(notificationsApi, 'list')
  await press('加载更多(已显示 1 条)')
  await list.reply({ items: [message('二')], hasMore: true, nextCursor: 'c2' })
  await press('加载更多(已显示 2 条)')
  // Pressed while the page for `c2` is still on its way, which makes that page one of a filter
  // that was left.
  await press(/只看未读/)
  expect(list.calls).toEqual([[{ cursor: 'c1' }], [{ cursor: 'c2' }], [{ status: 'unread' }]])
  // The new filter is answered first and the abandoned page last. Both replies belong to requests
  // of the same list, so the late '三' would join on if it weren't dropped.
  await list.call(2).reply({ items: [message('四')], hasMore: true, nextCursor: 'c2' })
  await list.call(1).reply({ items: [message('三')], hasMore: false })
  expect(screen.getAllByRole('heading', { level: 3 }).map((title) => title.textContent)).toEqual(['四'])

  await press('全部 9')
  // A refused first page takes the earlier messages away and leaves only the error.
  await list.call(3).refuse('服务忙')
  expect(screen.getByRole('alert').textContent).toContain('服务忙')
  expect(screen.queryByText('四')).toBeNull()
})

test("a message about one child turns to that child, if it is the reader's own", async () => {
  answer(studentsApi, 'bound', [PUPIL, SIBLING])
  // The link names its child as `s2`, and opening it must change the selected child along with the
  // address.
  const weekly = message('周报', { status: 'read', link: '/parent/report?child=s2&from=2027-01-01&to=2027-01-07' })
  const stranger = message('别家', { status: 'read', link: '/parent/tree?child=s9' })
  const { press, address, auth } = await open([weekly, stranger], 'parent')
  await press('周报')
  expect([address(), auth().kidId]).toEqual([weekly.link, 's2'])
})

test('an open list takes in what the badge counts, and keeps the pages that were loaded', async () => {
  // Makes one message of each character, so a page can be written as a short string.
  const page = (titles: string, nextCursor?: string) => ({
    items: [...titles].map((title) => message(title)),
    hasMore: Boolean(nextCursor),
    nextCursor,
  })
  const { press, list } = await open(
    [...'丁丙'].map((title) => message(title)),
    'pupil',
    '丙',
  )
  answer(notificationsApi, 'list', page('乙甲'))
  await press('加载更多(已显示 2 条)')
  // The fresh first page overlaps the loaded ones: '丁' is known already and only '戊' is new.
  answer(notificationsApi, 'list', page('戊丁', '丁'))
  answer(notificationsApi, 'summary', { unread: 4, total: 10, byType: {} })
  // The badge first gets 3, the number the summary already gave, and then 4, which differs.
  await act(async () => unreadMessages.set(3))
  expect(list.calls).toHaveLength(1)
  await act(async () => unreadMessages.set(4))
  await flush()
  // The new message goes in front, '丁' appears once, and '乙甲' from the second page is still there.
  expect(
    screen
      .getAllByRole('heading', { level: 3 })
      .map((title) => title.textContent)
      .join(''),
  ).toBe('戊丁丙乙甲')
  screen.getByText('共 10 条 · 4 条未读')
})
