// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answer, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { creditsApi } from '#service/api/creditsApi.ts'
import { type Skill, skillsApi } from '#service/api/skillsApi.ts'
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { loadDesktopAdminToken, storeAdminToken } from '#service/identity.ts'
import { ManagerHomePage } from './ManagerHomePage.tsx'

// The page decides once, when it loads, whether it runs in the shell.
const shell = vi.hoisted(() => {
  const bridge = { token: null as string | null, adminToken: async () => bridge.token }
  Object.assign(globalThis, { vellora: bridge })
  return bridge
})

const skill = (domain: string, status: Skill['status']): Skill => ({
  id: '',
  name: '',
  description: '',
  domain,
  status,
})

async function openHome(token: string | null, list: () => Skill[] = () => []) {
  shell.token = token
  await loadDesktopAdminToken({ force: true })
  answer(skillsApi, 'list', list)
  answer(templatesAdminApi, 'list', () => refuse('没有模板'))
  answer(creditsApi, 'pricing', () => refuse('没有单价'))
  return renderPage(<ManagerHomePage />, { as: 'nobody', at: '/admin' })
}

test("the shell's token replaces a pasted one, and figures that fail only lose their stat", async () => {
  storeAdminToken('pasted')
  await openHome('x'.repeat(40), () => [skill('思维', 'active'), skill('学习', 'disabled'), skill('思维', 'active')])
  for (const text of ['已设置 · 40 位 · 本机自动注入', '3 项技能(启用 2)', '模板库', '当前单价'])
    await screen.findByText(text)
  expect(screen.getAllByText(/^(思维|学习) \d$/).map((chip) => chip.textContent)).toEqual(['思维 2', '学习 1'])
})

test('without any token the card says what to do, and the target can be switched above the error', async () => {
  const { user } = await openHome(null, () => refuse('需要有效的 x-admin-token', { status: 403 }))
  for (const text of ['未设置', /^本机未提供令牌/, '需要有效的 x-admin-token', '本地']) await screen.findByText(text)
  await user.click(screen.getByText('填入令牌'))
  await user.keyboard('  {Enter}')
  expect(localStorage.getItem('vellora_admin_token')).toBeNull()
})

test("a re-read that gets nothing keeps the stored token, no longer as the shell's", async () => {
  const { user } = await openHome('x'.repeat(16))
  shell.token = null
  await user.click(screen.getByText('重新读取本机令牌'))
  await screen.findByText('已设置 · 16 位')
  expect(screen.queryByText(/^本机未提供令牌/)).toBeNull()
})
