// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, type Mock, test, vi } from 'vitest'
import { UpdateDownloadProgress } from '#kit/widgets/UpdateDownloadProgress.tsx'
import { notifyVersionGate, type VersionGateEvent } from '#service/apiError.ts'
import { UpdateGate } from './UpdateGate.tsx'

type Client = { CLIENT_TYPE: string; IS_HARMONY: boolean; IS_ANDROID_SHELL: boolean; updater: object | null }
const browser: Client = { CLIENT_TYPE: 'h5', IS_HARMONY: false, IS_ANDROID_SHELL: false, updater: null }
const client = vi.hoisted(() => ({ current: {} as Client }))
vi.mock('#service/identity.ts', async (original) => ({
  ...(await original<object>()),
  get CLIENT_TYPE() {
    return client.current.CLIENT_TYPE
  },
  get IS_HARMONY() {
    return client.current.IS_HARMONY
  },
  get IS_ANDROID_SHELL() {
    return client.current.IS_ANDROID_SHELL
  },
  desktopUpdater: () => client.current.updater,
  androidUpdater: () => client.current.updater,
  canSelfUpdate: () => client.current.updater !== null,
}))

type Progress = { url: string; phase: string; received: number; total: number }
let progress: (event: Progress) => void
let install: Mock<(wanted: object) => Promise<unknown>>
const updater = {
  onProgress: (listener: typeof progress) => {
    progress = (event) => act(() => listener(event))
    return () => {}
  },
  downloadAndInstall: (wanted: object) => install(wanted),
}
beforeEach(() => {
  client.current = browser
  location.hash = '#/practice'
  install = vi.fn(() => new Promise(() => {}))
})
afterEach(() => {
  location.hash = ''
})

const demand = (kind: VersionGateEvent['kind']) => act(() => notifyVersionGate({ kind, targetVersion: '2.0.0' }))
const texts = (role: string) => screen.queryAllByRole(role).map(({ textContent }) => textContent)

const desktop = { ...browser, CLIENT_TYPE: 'desktop' }
const outside = '当前版本(v1.2.60)不在服务范围,需升级后才能继续使用。'
test.each([
  ['refreshing wins', { ...desktop, updater }, 'h5-refresh', '刷新后即可使用', ['立即刷新'], []],
  [
    'HarmonyOS',
    { ...browser, IS_HARMONY: true },
    'force-update',
    '到 v2.0.0,搜索',
    ['我已更新,重新检查', '暂不更新'],
    ['打开官网'],
  ],
  ['Android', { ...browser, IS_ANDROID_SHELL: true }, 'force-update', outside, ['重试下载', '知道了'], ['打开官网']],
  ['desktop', { ...desktop, updater }, 'force-update', outside, [], ['打开官网下载']],
  ['older desktop', desktop, 'force-update', '不受云端服务支持,目标版本 v2.0.0。', ['知道了'], ['打开官网']],
  ['browser', browser, 'force-update', '⛔版本更新', [], ['打开官网']],
] as const)('an update demanded of: %s', async (_name, host, kind, text, buttons, links) => {
  client.current = host
  render(<UpdateGate>练习页</UpdateGate>)
  demand(kind)
  await act(async () => {})
  expect(document.body.textContent).not.toContain('练习页')
  expect(screen.getByRole('main').textContent).toContain(text)
  expect(texts('button')).toEqual(buttons)
  expect(texts('link')).toEqual(links)
})

test('the sign-in page explains a refused version by itself', () => {
  location.hash = '#/login'
  render(<UpdateGate>登录页</UpdateGate>)
  demand('force-update')
  expect(document.body.textContent).toBe('登录页')
})

test('a failed download can be tried again; afterwards the program goes on', async () => {
  client.current = { ...desktop, updater }
  install.mockResolvedValueOnce({ ok: false, message: '网络中断' })
  install.mockResolvedValueOnce({ ok: true, launched: false, filePath: 'D:\\Vellora.exe' })
  render(<UpdateGate>练习页</UpdateGate>)
  demand('force-update')
  fireEvent.click(await screen.findByText('重试下载'))
  await screen.findByText('更新包已下载到 D:\\Vellora.exe,运行该安装包即可完成升级。')
  expect(install).toHaveBeenCalledTimes(2)
  fireEvent.click(screen.getByText('知道了'))
  expect(document.body.textContent).toBe('练习页')
})

test('an installer that the phone has taken over is not downloaded again unasked', async () => {
  const downloadAndInstall = vi.fn(async () => {})
  client.current = { ...browser, IS_ANDROID_SHELL: true, updater: { downloadAndInstall } }
  render(<UpdateGate>练习页</UpdateGate>)
  demand('force-update')
  await screen.findByText('练习页')
  demand('force-update')
  await screen.findByText(/^安装包已交给系统安装/)
  expect(downloadAndInstall).toHaveBeenCalledOnce()
  fireEvent.click(screen.getByText('重试下载'))
  await screen.findByText('练习页')
  expect(downloadAndInstall).toHaveBeenCalledTimes(2)
})

test('the progress of a download, hidden for one address only', () => {
  client.current = { ...desktop, updater }
  const onBackground = vi.fn()
  const { container } = render(<UpdateDownloadProgress onBackground={onBackground} />)
  const MB = 1024 * 1024
  const come = (url: string, received: number, total: number, phase = 'downloading') =>
    progress({ url, phase, received, total })
  come('a', 1.5 * MB, 0)
  expect(container.textContent).toContain('正在下载更新 1.5 MB')
  expect(screen.getByRole('progressbar').getAttribute('aria-valuenow')).toBe('60')
  come('a', 2 * MB, 3 * MB)
  expect(container.textContent).toContain('正在下载更新 66% (2.0/3.0 MB)')

  fireEvent.click(screen.getByText('后台下载'))
  expect(onBackground).toHaveBeenCalledOnce()
  come('a', 2.5 * MB, 3 * MB)
  expect(container.textContent).toBe('')
  come('b', MB, 4 * MB)
  expect(container.textContent).toContain('25%')
  come('b', 0, 0, 'error')
  expect(container.textContent).toBe('')
})
