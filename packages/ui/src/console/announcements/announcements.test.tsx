// @vitest-environment jsdom
import { screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { announcementAdminApi } from '#service/api/announcementAdminApi.ts'
import { tipsApi } from '#service/api/tipsApi.ts'
import { AnnouncementAdminPage } from './AnnouncementAdminPage.tsx'
import { TipsAdminPage } from './TipsAdminPage.tsx'

test('nothing is saved over an announcement that was never read; afterwards it goes as typed', async () => {
  answer(announcementAdminApi, 'get', () => refuse('数据库繁忙'))
  const save = answer(announcementAdminApi, 'save', { title: '', html: '', updatedAt: '今天' })
  const { user } = await renderPage(<AnnouncementAdminPage />, { as: 'operator' })
  await user.type(screen.getByLabelText('标题'), '别的{Enter}')
  expect(save.calls).toEqual([])

  answer(announcementAdminApi, 'get', { title: '维护', html: '  ' })
  await user.click(await screen.findByText('重试'))
  await screen.findByText('暂无公告内容')
  await screen.findByText(/尚未设置过公告/)
  await user.type(screen.getByLabelText('标题'), ' {Enter}')
  expect(save.calls).toEqual([[{ title: '维护 ', html: '  ' }]])
  await screen.findByText('最近更新:今天')
})

test("what another operator has published meanwhile is neither mixed with one's own nor replaced unseen", async () => {
  answer(announcementAdminApi, 'get', { title: '维护', html: '半小时' })
  const save = answer(announcementAdminApi, 'save', () => loseReply())
  const { user } = await renderPage(<AnnouncementAdminPage />, { as: 'operator' })
  answer(announcementAdminApi, 'get', { title: '恢复', html: '请重新登录' })
  await user.type(screen.getByLabelText(/^正文/), '内')
  await user.click(button('保存公告'))
  await screen.findByText(/^保存失败: 公告刚被别人改过/)
  expect(save.calls).toEqual([])
  await user.click(button('保存公告'))
  expect(save.calls).toEqual([[{ title: '维护', html: '半小时内' }]])

  // Its reply was lost, and it had arrived.
  answer(announcementAdminApi, 'get', { title: '维护', html: '半小时内' })
  await user.type(screen.getByLabelText(/^正文/), '恢复')
  await user.click(button('保存公告'))
  expect(save.calls[1]).toEqual([{ title: '维护', html: '半小时内恢复' }])
})

test('a failed action on a tip keeps the field, the edit and the dialog for another try, a slow one what was typed since', async () => {
  answer(tipsApi, 'list', [{ id: 't1', content: '先审题', status: 'active' }])
  const create = answer(tipsApi, 'create', () => refuse('繁忙'))
  for (const name of ['update', 'remove'] as const) answer(tipsApi, name, () => refuse('繁忙'))
  const { user } = await renderPage(<TipsAdminPage />, { as: 'operator' })

  await user.type(screen.getByLabelText('新贴士内容'), ' {Enter}多画图{Enter}')
  expect(create.calls).toEqual([[{ content: '多画图' }]])
  await screen.findByDisplayValue('多画图')
  const slow = answerLater(tipsApi, 'create')
  await user.type(screen.getByLabelText('新贴士内容'), '{Enter}表')
  await slow.reply()
  screen.getByDisplayValue('多画图表')

  await user.click(screen.getByText('编辑'))
  await user.keyboard('!{Enter}')
  await screen.findByDisplayValue('先审题!')
  await user.click(screen.getByText('取消'))

  await user.click(screen.getByText('删除'))
  const confirm = () => user.click(within(screen.getByRole('dialog')).getByRole('button', { name: '删除' }))
  await confirm()
  await within(screen.getByRole('dialog')).findByText('操作失败: 繁忙')
  answer(tipsApi, 'remove', undefined)
  answer(tipsApi, 'list', [])
  await confirm()
  await screen.findByText('暂无小贴士')
  expect(screen.queryByRole('dialog')).toBeNull()
})
