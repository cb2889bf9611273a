// @vitest-environment jsdom
import { act, fireEvent, render, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { MemoryRouter, useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { rememberedLoginKey } from '#service/rememberedLogin.ts'
import { AuthProvider, clearSession } from '#service/session.tsx'
import { controlBackend, settle } from '#service/testBackend.fixture.ts'
import { LoginPage } from './LoginPage.tsx'

/**
 * Replaced before each test. The helpers below read the variable when called, so they reach the
 * current one.
 */
let backend = controlBackend()
const user = userEvent.setup()

beforeEach(() => {
  backend = controlBackend()
  localStorage.clear()
  clearSession()
  // Less motion: the button's answer comes at once.
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
})

/**
 * Shows the router's path, so that a test can read where a sign-in led.
 */
const Place = () => <output data-testid="place">{useLocation().pathname}</output>
const open = async () => {
  render(
    <AuthProvider>
      <MemoryRouter initialEntries={['/login']}>
        <LoginPage />
        <Place />
      </MemoryRouter>
    </AuthProvider>,
  )
  await act(settle)
}
/**
 * Wrapped in act, so that React has applied the answer's updates before the next expectation.
 */
const answer = (path: string, status: number, body?: unknown) => act(() => backend.call(path).answer(status, body))
/**
 * The scope tells apart buttons of the same name in the page and in a dialog, such as the one that
 * sends a code.
 */
const press = async (name: string | RegExp, scope = screen as Pick<typeof screen, 'getByRole'>) => {
  await user.click(scope.getByRole('button', { name }))
  await act(settle)
}
/**
 * Counts the requests still without an answer: the test of the held Enter key expects 0 after its
 * one sign-in was answered.
 */
const asked = (path: string) => backend.paths().filter((sent) => sent.startsWith(path)).length
const typed = (label: RegExp) => (screen.getByLabelText(label) as HTMLInputElement).value

test('a parent signs in with Enter, is remembered without the password, and lands at home', async () => {
  await open()
  await user.type(screen.getByLabelText(/手机号/), 'mama')
  // Enter in a field reaches the form's key handler, which clicks the submit button.
  await user.type(screen.getByLabelText('密码'), 'secret88{Enter}')
  expect(backend.call('/auth/login').body).toEqual({ account: 'mama', password: 'secret88' })
  const login = { accessToken: 'a', refreshToken: 'r', userId: 'u', tenantId: 't', roles: ['parent'] }
  await answer('/auth/login', 200, login)
  await answer('/students/me', 200, [{ _id: 's1' }])
  expect(screen.getByTestId('place').textContent).toBe('/parent')
  expect(localStorage.getItem(rememberedLoginKey('parent'))).toBe('{"account":"mama","remember":true}')
  // Looks through the whole storage, so the password would be found under any key.
  expect(JSON.stringify({ ...localStorage })).not.toContain('secret88')
})

test('each role fills in its own account; what is typed first stays', async () => {
  localStorage.setItem(rememberedLoginKey('parent'), '{"account":"mama","remember":true}')
  await open()
  expect(typed(/手机号/)).toBe('mama')
  // The account is filled in already, so the focus goes to the first empty field. This needs the
  // stubbed matchMedia, which claims a fine pointer.
  expect(document.activeElement).toBe(screen.getByLabelText('密码'))

  fireEvent.click(screen.getByRole('tab', { name: '学生' }))
  expect(typed(/学生姓名/)).toBe('')
  fireEvent.click(screen.getByRole('tab', { name: '家长' }))
  // Changed before the role's switch has settled, so a remembered account that arrives later must
  // not overwrite it.
  fireEvent.change(screen.getByLabelText(/手机号/), { target: { value: 'papa' } })
  await act(settle)
  expect(typed(/手机号/)).toBe('papa')
})

test('a refusal is told in words, a refused version by its own notice until the role changes', async () => {
  await open()
  await press('登 录')
  // A request that gets no answer at all, unlike the refusals with a status below.
  await act(() => backend.call('/auth/login').lose())
  expect(screen.getByRole('alert').textContent).toBe('连接不上服务器,请检查网络后重试')

  await press('登 录')
  await answer('/auth/login', 426, { code: 'FORCE_UPDATE_REQUIRED', message: 'too old', targetVersion: '9.0' })
  // The version notice takes the place of the error line, so the two never show together here.
  expect(screen.getAllByRole('alert')).toHaveLength(1)
  expect(screen.getByRole('alert').textContent).toContain('页面资源已更新')
  await press('登 录')
  // The role changes while the sign-in is under way. This cancels the attempt, so the 401 that
  // follows belongs to no visible form and shows no alert.
  fireEvent.click(screen.getByRole('tab', { name: '学生' }))
  await answer('/auth/login', 401, { message: '账号或密码不正确' })
  expect(screen.queryByRole('alert')).toBeNull()
})

test('Enter held down signs in once', async () => {
  await open()
  const field = screen.getByLabelText('密码')
  fireEvent.keyDown(field, { key: 'Enter' })
  await answer('/auth/login', 401, { message: '账号或密码不正确' })
  // The repeat flag marks a key that is held down. fireEvent is used because it can set the flag
  // directly.
  fireEvent.keyDown(field, { key: 'Enter', repeat: true })
  await act(settle)
  // The first request was answered above, so one counted here would be a second sign-in.
  expect(asked('/auth/login')).toBe(0)
})

test('Enter on a small button presses that button only', async () => {
  await open()
  // The form's key handler leaves Enter alone on buttons, so the focused one gets its ordinary
  // click.
  screen.getByRole('button', { name: '显示密码' }).focus()
  await user.keyboard('{Enter}')
  expect(screen.getByRole('button', { name: '隐藏密码' })).toBeTruthy()
  expect(asked('/auth/login')).toBe(0)
})

test('registering needs consent, and a code needs a phone and a solved puzzle', async () => {
  await open()
  await press('注册新账号')
  await press('注册并进入')
  expect(screen.getByRole('alert').textContent).toBe('请先阅读并同意《用户协议》与《隐私政策》')
  // The missing consent is found before any request is made.
  expect(asked('/auth/register')).toBe(0)

  // Eleven digits, but beginning with 12. It is refused before a puzzle is fetched.
  await user.type(screen.getByLabelText('手机号'), '12800138000')
  await press('发送验证码')
  expect(screen.getByRole('alert').textContent).toBe('请输入正确的手机号')
  expect(asked('/captcha')).toBe(0)

  await user.clear(screen.getByLabelText('手机号'))
  // The spaces around the number must be gone in the request.
  await user.type(screen.getByLabelText('手机号'), ' 13800138000 ')
  await press('发送验证码')
  expect(backend.call('/captcha/slider/challenge').body).toEqual({ phone: '13800138000', scene: 'register' })
  await answer('/captcha/slider/challenge', 200, { challengeId: 'c1', bg: 'b', piece: 'p', pieceY: 40 })

  const handle = screen.getByRole('slider')
  // One step to the right and a confirmation. The request below shows that a single step gives x =
  // 4.
  const pull = () => {
    fireEvent.keyDown(handle, { key: 'ArrowRight' })
    fireEvent.keyDown(handle, { key: 'Enter' })
  }
  pull()
  await act(settle)
  expect(backend.call('/captcha/slider/verify').body).toMatchObject({ challengeId: 'c1', x: 4 })
  await answer('/captcha/slider/verify', 200, { passed: false, token: '', message: '没有对准' })
  // A failed attempt fetches a new puzzle, while the dialog stays open and still shows why the
  // last one failed.
  await answer('/captcha/slider/challenge', 200, { challengeId: 'c2', bg: 'b', piece: 'p', pieceY: 40 })
  expect(within(screen.getByRole('dialog')).getByRole('alert').textContent).toBe('没有对准')
  expect(asked('/sms')).toBe(0)

  pull()
  await act(settle)
  await answer('/captcha/slider/verify', 200, { passed: true, token: 'once' })
  expect(screen.queryByRole('dialog')).toBeNull()
  // The token from the solved puzzle goes along with the request for the code.
  expect(backend.call('/sms/codes').body).toEqual({ phone: '13800138000', scene: 'register', captchaToken: 'once' })
  await answer('/sms/codes', 200, { expiresAt: '', cooldownSeconds: 60, debugCode: '246810' })
  expect(screen.getByText('验证码已生成(测试环境):246810')).toBeTruthy()
  // The button counts down from the answer's cooldownSeconds and can't be pressed meanwhile, and
  // the focus moves on to the code's field.
  expect((screen.getByRole('button', { name: '60s' }) as HTMLButtonElement).disabled).toBe(true)
  expect(document.activeElement).toBe(screen.getByLabelText('短信验证码'))
})

test('closing the puzzle sends nothing', async () => {
  await open()
  await press('忘记密码？')
  const dialog = within(screen.getByRole('dialog'))
  await user.type(dialog.getByLabelText('注册手机号'), '13800138000')
  await press('发送验证码', dialog)
  await answer('/captcha/slider/challenge', 200, { challengeId: 'c1', bg: 'b', piece: 'p', pieceY: 40 })
  fireEvent.keyDown(screen.getByRole('slider'), { key: 'ArrowRight' })
  fireEvent.keyDown(screen.getByRole('slider'), { key: 'Enter' })
  await act(settle)
  // Closed while the check of the puzzle is still unanswered. The pass that arrives afterwards
  // must not request a code.
  await press('关闭', within(screen.getByRole('dialog', { name: '拖动滑块完成验证' })))
  await answer('/captcha/slider/verify', 200, { passed: true, token: 'once' })
  expect(asked('/sms')).toBe(0)
})

test('a reset password takes the place of the one in the sign-in form, or clears it', async () => {
  await open()
  await user.type(screen.getByLabelText(/手机号/), '13800138000')
  await user.type(screen.getByLabelText('密码'), 'forgotten')
  // Two rounds on one page: with the account remembered, the new password is filled in; without,
  // the field is emptied.
  for (const [remember, expected] of [
    [true, 'brandnew8'],
    [false, ''],
  ] as const) {
    const box = screen.getByRole('checkbox', { name: '记住账号' }) as HTMLInputElement
    // A click toggles the box, so it is made only when the state differs.
    if (box.checked !== remember) await user.click(box)
    await press('忘记密码？')
    const dialog = within(screen.getByRole('dialog'))
    // Typed in the first round only. The second expects the dialog to have kept the number.
    if (remember) await user.type(dialog.getByLabelText('注册手机号'), ' 13800138000')
    await user.type(dialog.getByLabelText('新密码'), 'brandnew8')
    await press('重置密码', dialog)
    expect(backend.call('/auth/password/reset').body).toMatchObject({ phone: '13800138000', password: 'brandnew8' })
    await answer('/auth/password/reset', 200, {})
    expect(dialog.getByRole('status').textContent).toBe('密码已重置,请使用新密码登录')
    await press('取消', dialog)
    // The anchor leaves out labels that merely end in the same word, such as that of the new
    // password.
    expect(typed(/^密码/)).toBe(expected)
  }
})
