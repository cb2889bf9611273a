// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type FamilyAdminEntry, familiesAdminApi } from '#service/api/familiesAdminApi.ts'
import { FamilyAdminPage } from './FamilyAdminPage.tsx'

const family = (name: string, more: Partial<FamilyAdminEntry> = {}): FamilyAdminEntry => ({
  _id: `t-${name}`,
  name,
  createdAt: '',
  allDisabled: false,
  hasAdmin: false,
  ownerUserId: 'u1',
  parentCount: 1,
  studentCount: 1,
  profileCount: 1,
  memberCount: 2,
  ...more,
})
const show = () => renderPage(<FamilyAdminPage />, { as: 'operator' })

test('the total tells when the list has ended, even after a full batch', async () => {
  const all = Array.from({ length: 100 }, (_, at) => family(`家${at}`))
  answer(familiesAdminApi, 'list', ({ offset = 0 } = {}) => ({ items: all.slice(offset, offset + 50), total: 100 }))
  await show()
  fireEvent.click(screen.getByText('加载更多(已显示 50 条)'))
  await screen.findByText('家99')
  expect(screen.queryByText(/^加载更多/)).toBeNull()
})

test('only the exact word deactivates; a failure keeps the dialog, and success is told after the reload', async () => {
  const list = answerLater(familiesAdminApi, 'list')
  const deactivate = answerLater(familiesAdminApi, 'deactivate')
  const { user } = await show()
  await list.reply({ items: [family('林家')], total: 1 })
  await user.click(screen.getByText('注销'))
  await user.keyboard('确认删除 ')
  await user.click(screen.getByText('确认注销'))
  expect(deactivate.calls).toEqual([])

  await user.type(screen.getByPlaceholderText('输入「确认删除」'), '{Backspace}')
  await user.click(screen.getByLabelText(/^硬删除/))
  await user.click(screen.getByText('确认注销'))
  await user.click(screen.getByRole('dialog').parentElement!)
  await deactivate.refuse('繁忙')
  expect(screen.getByRole('dialog').textContent).toContain('注销失败: 繁忙')

  await user.click(screen.getByText('确认注销'))
  await deactivate.reply({ affected: { users: 2, links: 1, students: 3, profileLogs: 4 } })
  await list.reply({ items: [], total: 0 })
  expect(deactivate.calls[1]).toEqual(['t-林家', 'hard'])
  screen.getByText('已注销「林家」:删除身份数据(账号 2 / 绑定 1 / 档案 3 / 档案日志 4)')
})

test('a disabled family can lose its administrator but not get one', async () => {
  const items = [
    family('甲', { allDisabled: true, hasAdmin: true, ownerIsAdmin: true }),
    family('乙', { allDisabled: true }),
  ]
  answer(familiesAdminApi, 'list', { items, total: 2 })
  const { calls } = answer(familiesAdminApi, 'setAdmin', { changed: false, adminCount: 1 })
  const { user } = await show()
  for (const button of screen.getAllByText(/^(注销|设为管理员)$/)) expect(button).toHaveProperty('disabled', true)
  await user.click(screen.getByText('取消管理员'))
  await user.click(screen.getByText('确认取消'))
  await screen.findByText(/^已取消「甲」的管理员:该家庭户主的 admin 角色已移除\(已是该状态,无变更\)。/)
  expect(calls).toEqual([['t-甲', false]])
})
