// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type SmsCodeRecord, type SmsConfig, smsAdminApi } from '#service/api/smsAdminApi.ts'
import { SmsAdminPage } from './SmsAdminPage.tsx'
import { smsConfigToForm, smsFormToConfig } from './smsForm.ts'

const CONFIG: SmsConfig = {
  enabled: true,
  mode: 'mock',
  codeLength: 6,
  ttlSeconds: 300,
  resendIntervalSeconds: 60,
  dailyLimitPerPhone: 10,
  dailyLimitPerIp: 200,
  maxVerifyAttempts: 5,
  aliyun: { accessKeySecret: '__UNCHANGED__' },
}
const codesOf = (phone: string): { items: SmsCodeRecord[] } => ({
  items: [
    { id: phone, phone, scene: 'register', createdAt: '', expiresAt: '', attempts: 0, maxAttempts: 5, status: 'sent' },
  ],
})
/**
 * Callers must set the answer for the codes before they call this, as it provides the
 * configuration alone.
 */
const open = () => {
  answer(smsAdminApi, 'config', CONFIG)
  return renderPage(<SmsAdminPage />, { as: 'operator' })
}

// Empty text is sent as 0 and blanks around a number are ignored. Infinity is a number to
// JavaScript, so its row shows that finite values are required.
test.each([
  ['', 0],
  [' 4.5 ', 4.5],
  ['-1', '参数必须为有效数字'],
  ['abc', '参数必须为有效数字'],
  ['Infinity', '参数必须为有效数字'],
])('a number typed as "%s" is sent as %s', (ttlSeconds, sent) => {
  const wanted = smsFormToConfig({ ...smsConfigToForm(CONFIG), ttlSeconds })
  expect(typeof wanted === 'string' ? wanted : wanted.ttlSeconds).toBe(sent)
})

test('a typed secret is sent once and never shown again; the mock hint follows what is stored', async () => {
  answer(smsAdminApi, 'codes', { items: [] })
  // The reply carries the real mode, and the page is expected to take over the reply rather than
  // what was typed.
  const save = answer(smsAdminApi, 'setConfig', { ...CONFIG, mode: 'real' })
  const { user } = await open()
  await user.clear(screen.getByLabelText(/^AccessKeySecret/))
  await user.keyboard('s3cret')
  await user.click(screen.getByLabelText(/^真实下发/))
  // The real mode is picked but not saved yet, so the hint must still be there.
  await screen.findByText(/^当前为 mock 模式/)
  await user.click(screen.getByText('保存配置'))
  expect(save.calls).toMatchObject([[{ mode: 'real', aliyun: { accessKeySecret: 's3cret' } }]])
  await screen.findByDisplayValue('__UNCHANGED__')
  expect(screen.queryByText(/^当前为 mock 模式/)).toBeNull()
})

test('a failed reload replaces the page until one succeeds, which refills the form', async () => {
  answer(smsAdminApi, 'codes', { items: [] })
  const { user } = await open()
  // Makes the field 60, so the 6 at the end can't be a leftover of the first load.
  await user.type(screen.getByLabelText('验证码位数'), '0')
  answer(smsAdminApi, 'config', () => refuse('数据库繁忙'))
  await user.click(screen.getByText('重新加载'))
  // Held back, so the page can be looked at while the retry is still running.
  const retry = answerLater(smsAdminApi, 'config')
  await user.click(await screen.findByText('重试'))
  expect(screen.queryByText('基础配置')).toBeNull()
  await retry.reply(CONFIG)
  await screen.findByDisplayValue('6')
})

test('only the latest filter writes the list, which outlasts a failure whose notice goes after 4 s', async () => {
  // The fake clock keeps moving with real time, because the waiting queries would otherwise hang;
  // the 4 seconds can still be skipped.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  // Registered at once, so the real clock returns even if an expectation fails.
  onTestFinished(() => void vi.useRealTimers())
  const codes = answerLater(smsAdminApi, 'codes')
  const { user } = await open()
  await user.type(screen.getByPlaceholderText('按手机号筛选'), '9')
  // The newer request is answered first and the older one after it, so a list that took the last
  // reply would show 138.
  await codes.call(1).reply(codesOf('139'))
  await codes.call(0).reply(codesOf('138'))
  await user.click(screen.getByText('刷新'))
  await codes.refuse('繁忙')
  await screen.findByText('记录加载失败:繁忙')
  // The failed refresh leaves the rows of the last good reply in place.
  await screen.findByText('139 · 家长注册')
  await act(() => vi.advanceTimersByTimeAsync(4000))
  expect(screen.queryByRole('alert')).toBeNull()
})
