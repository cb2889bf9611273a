// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { namePageRoutes } from '#kit/pageLinks.ts'
import { answer, answerLater, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { notificationsAdminApi, type SentMessageEntry } from '#service/api/notificationsAdminApi.ts'
import { FIRST_DRAFT, hitLimitOf, sendRefusal } from './broadcastRules.ts'
import { MessageBroadcastAdminPage } from './MessageBroadcastAdminPage.tsx'

const USERS = [
  { _id: 'u1', name: 'zhang', roles: ['parent'] },
  { _id: 'u2', name: '李一诺', phone: '13800000002', roles: ['student'] },
]
const MESSAGE = { title: '维护', content: '今晚' }
const title = () => screen.getByLabelText<HTMLInputElement>(/^标题/)

async function compose(audience: RegExp) {
  answer(notificationsAdminApi, 'users', USERS)
  answer(notificationsAdminApi, 'sent', [])
  const { user } = await renderPage(<MessageBroadcastAdminPage />, { as: 'operator' })
  await user.type(title(), ' 维护')
  await user.type(screen.getByLabelText(/^内容/), '今晚 ')
  await user.click(screen.getByLabelText(audience))
  return user
}

test('the hit limit stays between 1 and 200, and nothing typed is 20', () => {
  expect([0, -3, 500, 7].map(hitLimitOf)).toEqual([20, 1, 200, 7])
})

test('ticks outlast the filter and a failure, Enter sends nothing, and "all" names nobody', async () => {
  const failing = answer(notificationsAdminApi, 'send', () => refuse('繁忙'))
  const user = await compose(/指定用户/)
  for (const field of [title(), screen.getByLabelText(/^跳转链接/)]) await user.type(field, '{Enter}')
  expect([failing.calls, screen.queryByText('请至少选择一位接收用户')]).toEqual([[], null])
  await user.click(screen.getByText('发送给 0 位用户'))
  screen.getByText('请至少选择一位接收用户')
  await user.click(screen.getByLabelText(/李一诺/))
  await user.type(screen.getByPlaceholderText('按姓名/手机号搜索'), 'ZHANG{Enter}')
  await user.click(screen.getByRole('checkbox'))
  await user.click(screen.getByText('发送给 2 位用户'))
  await screen.findByText('发送失败: 繁忙')
  expect(failing.calls).toEqual([[{ all: false, userIds: ['u2', 'u1'], title: '维护', content: '今晚' }]])

  const { calls } = answer(notificationsAdminApi, 'send', { sent: 9 })
  await user.click(screen.getByLabelText(/📢/))
  await user.click(screen.getByText('全员群发'))
  await screen.findByText('发送成功:已送达 9 位用户(全部学生/家长账号)')
  expect([calls, title().value]).toEqual([[[{ all: true, title: '维护', content: '今晚' }]], ''])
})

test.each([
  [0, '未命中学生(请检查画像描述/确认画像已回填)', ' 维护'],
  [3, '发送成功:命中 3 名学生,已送达 3 个账号', ''],
])('a message by profile that matches %d pupils', async (matched, notice, left) => {
  answer(notificationsAdminApi, 'sendByProfile', { matched, sent: matched })
  const user = await compose(/按画像定向/)
  await user.type(screen.getByLabelText(/^目标群体描述/), '计算弱')
  await user.click(screen.getByText('按画像发送(命中 0 名学生)'))
  await screen.findByText(notice)
  expect(title().value).toBe(left)
})

test('whoever was found for another description is listed no more', async () => {
  const search = answerLater(notificationsAdminApi, 'searchByProfile')
  const user = await compose(/按画像定向/)
  const description = screen.getByLabelText(/^目标群体描述/)
  const preview = () => user.click(screen.getByText('预览命中'))
  await user.type(description, '计算弱')
  await preview()
  await user.type(description, '的高中生')
  await search.call(0).reply([{ studentId: 's1', name: '旧名单', distance: 0.9 }])
  expect(screen.queryByText('旧名单')).toBeNull()
  await preview()
  await search.call(1).reply([{ studentId: 's2', name: '新名单', distance: 0.9 }])
  screen.getByText('新名单')
  await user.type(screen.getByLabelText('命中上限'), '0')
  expect(screen.queryByText('新名单')).toBeNull()
})

test('a message whose reply was lost is looked for in the history, and not sent a second time', async () => {
  const user = await compose(/全员群发/)
  const press = () => user.click(button('全员群发'))
  const history: SentMessageEntry[] = []
  const arrives = () => history.push({ _id: `s${history.length}`, createdAt: '', scope: 'broadcast', ...MESSAGE })
  // Another window has sent the same words since the page was opened.
  arrives()
  answer(notificationsAdminApi, 'sent', () => [...history])
  const { calls } = answer(notificationsAdminApi, 'send', loseReply)
  await press()
  await screen.findByText(/^发送失败: 没有收到服务器的答复/)
  expect([calls.length, title().value]).toEqual([1, ' 维护'])

  arrives()
  await press()
  await screen.findByText(/^发送成功:没有收到服务器的答复/)
  expect([calls.length, title().value]).toEqual([1, ''])

  // The same words once more are another message.
  await user.type(title(), '维护')
  await user.type(screen.getByLabelText(/^内容/), '今晚')
  await press()
  await screen.findByText(/^发送失败: 没有收到服务器的答复/)
  expect(calls).toHaveLength(2)
})

test.each([
  ['https://a.cn/x', false],
  ['plans', false],
  ['/plan', false],
  ['/plans?date=2027-01-01', true],
  ['/training/writing/w1', true],
])('a link to %s: %s', (link, isSent) => {
  namePageRoutes(['/', '/plans', '/training/writing/:workspaceId'].map((path) => ({ path })))
  const refusal = sendRefusal({ ...FIRST_DRAFT, title: '维护', content: '今晚', link })
  expect(refusal).toEqual(isSent ? null : expect.stringContaining('网址请写在内容里'))
})
