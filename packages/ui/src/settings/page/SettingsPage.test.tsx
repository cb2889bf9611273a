// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { answer, button, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { authApi } from '#service/api/authApi.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { partnerApi } from '#service/api/partnerApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { SettingsPage } from './SettingsPage.tsx'

// Every test starts from these answers; a test that needs another one replaces it by calling
// answer again.
beforeEach(() => {
  answer(partnerApi, 'switch', { enabled: true })
  answer(userSettingsApi, 'getTeachingImage', { enabled: true, defaultModel: 'deepseek-chat' })
  // Refused on purpose: the last test still finds the button that turns the marking off, so a
  // failed read has to show the switch as on.
  answer(userSettingsApi, 'getMorphemeMarking', () => refuse('忙'))
  answer(creditsApi, 'imagePricing', { 'qwen-image-2.0-pro-2026-06-22': 1.2 })
})

/**
 * Sets the whole value in a single change event. The label must match in full, so '新密码' doesn't
 * also find '确认新密码'.
 */
const type = (label: string, value: string) => fireEvent.change(screen.getByLabelText(label), { target: { value } })

test('a reload that fails leaves a half-typed password and the switches alone', async () => {
  await renderPage(<SettingsPage />, { as: 'parent' })
  type('新密码', 'half')
  // The first load has succeeded by now; only the reload set off by the event below loses its
  // answers.
  answer(studentsApi, 'bound', loseReply)
  answer(userSettingsApi, 'getTeachingImage', loseReply)
  act(() => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  await flush()
  // The typed text is local state of the password form, so it would be gone if the failed reload
  // had unmounted the settings.
  expect(screen.getByLabelText<HTMLInputElement>('新密码').value).toBe('half')
  button('关闭教学配图')
})

test('a double click only asks whether to sign out', async () => {
  const { user } = await renderPage(<SettingsPage />, { as: 'parent' })
  // The second click must not count as the confirmation, so the question is still open afterwards.
  await user.dblClick(button('退出登录'))
  await flush()
  button('确认退出')
  screen.getByText(/ · 家长账号 · /)
})

test("a parent's new password never reaches the child's remembered sign-in", async () => {
  const change = answer(authApi, 'changePassword', undefined)
  answer(authApi, 'updateProfile', ({ displayName }) => ({ displayName }))
  const { user } = await renderPage(<SettingsPage />, { as: 'parent' })
  // The device remembers the child's login 'xiaohe', and the parent is about to take exactly that
  // as display name. Matching by display name would overwrite the child's password with the
  // parent's.
  const remember = { get: async () => ({ account: 'xiaohe', password: 'of-the-child', remember: true }), set: vi.fn() }
  Object.assign(globalThis, { vellora: { remember } })
  // The stub sits on the global object and would leak into later tests.
  onTestFinished(() => void Object.assign(globalThis, { vellora: undefined }))
  type('显示名', 'xiaohe')
  await user.click(button('保存'))
  // The same text in all three fields is turned down in the form, so no request is made.
  for (const label of ['当前密码', '新密码', '确认新密码']) type(label, 'password1')
  await user.click(button('修改密码'))
  screen.getByText('新密码不能与当前密码相同')
  expect(change.calls).toEqual([])

  type('当前密码', 'former')
  await user.click(button('修改密码'))
  await screen.findByText('密码已修改,下次登录请使用新密码')
  // The change itself went through, so the refresh did run and found no entry of this parent.
  expect(remember.set).not.toHaveBeenCalled()
})

test('after a lost answer the new password may hold, also when the old one is refused next', async () => {
  answer(authApi, 'changePassword', loseReply)
  const { user } = await renderPage(<SettingsPage />, { as: 'parent' })
  // Both attempts send the same fields, since a lost answer doesn't clear the form.
  type('当前密码', 'former12')
  for (const label of ['新密码', '确认新密码']) type(label, 'password1')
  await user.click(button('修改密码'))
  screen.getByText(/新密码可能已经生效/)
  // A plain refusal this time. The hint must still appear, because the first attempt may have
  // changed the password.
  answer(authApi, 'changePassword', () => refuse('原密码不正确'))
  await user.click(button('修改密码'))
  screen.getByText(/^修改失败: 原密码不正确.*可能已经生效/)
})

test('an emoji is sent only when it changed, and the default as an empty text', async () => {
  // Acts as the server: without an avatar in the request it answers with the stored 🐼, which then
  // becomes the saved emoji.
  const update = answer(authApi, 'updateProfile', (fields) => ({ displayName: '禾妈', avatar: fields.avatar ?? '🐼' }))
  const { user } = await renderPage(<SettingsPage />, { as: 'parent' })
  type('显示名', ' 禾妈 ')
  await user.click(button('保存'))
  await user.click(button('头像 🐼'))
  // Choosing the emoji that is already stored is no change, and the name was saved just before.
  expect(button('保存').disabled).toBe(true)
  await user.click(button('使用默认头像'))
  await user.click(button('保存'))
  expect(update.calls).toEqual([[{ displayName: '禾妈' }], [{ displayName: '禾妈', avatar: '' }]])
})

test('a name that was emptied stays, and is shown again', async () => {
  answer(authApi, 'me', { displayName: '禾妈' })
  const update = answer(authApi, 'updateProfile', {})
  const { user } = await renderPage(<SettingsPage />, { as: 'parent' })
  // A lone space differs from '禾妈' once trimmed, so Save is enabled, yet the request carries no
  // name.
  type('显示名', ' ')
  await user.click(button('保存'))
  expect(update.calls).toEqual([[{}]])
  screen.getByDisplayValue('禾妈')
})

test('an emoji whose answer was lost counts as saved when it is', async () => {
  answer(authApi, 'updateProfile', loseReply)
  const { user } = await renderPage(<SettingsPage />, { as: 'parent' })
  await user.click(button('头像 🐼'))
  // Set after the page has loaded, so only the reload after the lost answer sees the emoji as
  // stored.
  answer(authApi, 'me', { avatar: '🐼' })
  await user.click(button('保存'))
  screen.getByText(/^保存失败: 没有收到服务器的答复/)
  expect(button('保存').disabled).toBe(true)
})

test('a photo that is too large never gets to the crop dialog', async () => {
  await renderPage(<SettingsPage />, { as: 'parent' })
  // One byte above the limit. The bytes are no real picture, which doesn't matter because the size
  // is checked before any decoding.
  const file = new File([new Uint8Array(2 * 1024 * 1024 + 1)], 'me.png', { type: 'image/png' })
  fireEvent.change(screen.getByLabelText('选择头像图片'), { target: { files: [file] } })
  screen.getByText('图片不能超过 2MB（当前 2.0MB），请换一张或先压缩')
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('a switch that could not be set stays as it was, and says so as a failure', async () => {
  answer(userSettingsApi, 'setTeachingImage', () => refuse('暂时不可用'))
  const { user } = await renderPage(<SettingsPage />, { as: 'parent' })
  // The marking's read was refused before this test began, and its switch still shows as on.
  button('关闭词根标记')
  await user.click(button('关闭教学配图'))
  // The refused switch must use the error style, not the look of a success message.
  expect(screen.getByText('设置失败: 暂时不可用').className).toContain('st-msg--err')
  screen.getByLabelText('推理深度')
  // The price comes from the imagePricing answer given before each test.
  screen.getByText(/约 1.2 元\/张/)
})
