// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { answer, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import * as versions from '#service/api/appVersionApi.ts'
import { VersionCard } from './VersionCard.tsx'

/**
 * Hoisted because `vi.mock` is lifted above the imports, and its factory needs this object. Tests
 * change `kind` to switch the platform.
 */
const host = vi.hoisted(() => ({ kind: 'desktop', downloadAndInstall: vi.fn(), downloadToDownloads: vi.fn() }))
vi.mock('#service/identity.ts', async (load) => ({
  ...(await load<object>()),
  // A getter, so that each read sees the present `host.kind`. A plain value would stay at
  // `desktop` for the phone test.
  get CLIENT_TYPE() {
    return host.kind
  },
  canSelfUpdate: () => host.kind === 'desktop',
  desktopUpdater: () => (host.kind === 'desktop' ? { ...host, onProgress: () => () => {} } : null),
  androidUpdater: () => (host.kind === 'mobile' ? host : null),
}))

/**
 * Placed around the running version 1.2.60: one newer, the same, one older that is still in the
 * pool, and one older that has left it.
 */
const RELEASES = [
  { version: '1.2.62', inPool: true },
  { version: '1.2.60', inPool: true },
  { version: '1.2.58', inPool: true, downloadUrl: 'https://x.test/app-v1.2.58.apk?x=1' },
  { version: '1.2.51', inPool: false },
]

// The mocks outlive a test, so calls and answers are cleared and the successful defaults set
// again. The list answers as the code asks for it: everything without a filter, the pool alone
// with `inPool`.
beforeEach(() => {
  host.kind = 'desktop'
  host.downloadAndInstall.mockReset().mockResolvedValue({ ok: true, launched: false, filePath: 'C:\\setup.exe' })
  host.downloadToDownloads.mockReset().mockResolvedValue({ ok: true })
  answer(versions, 'listAppReleases', (filter) => RELEASES.filter(({ inPool }) => inPool || !filter?.inPool))
})

/**
 * Clicks the buttons one after another by their accessible names. `findByRole` waits, since a
 * button may appear only once the click before it has been answered.
 */
async function press(...names: string[]) {
  const { user } = await renderPage(<VersionCard />, { as: 'parent' })
  for (const name of names) await user.click(await screen.findByRole('button', { name }))
}

test.each([
  ['1.2.62', 'status', '发现新版本 v1.2.62,可下载安装。'],
  ['1.2.60.0', 'status', '已是最新版本。'],
  ['1.2.6', 'alert', '当前 v1.2.60 高于线上 v1.2.6(服务器版本配置待更新)。'],
])('the newest version is %s', async (latestVersion, role, text) => {
  answer(versions.appVersionApi, 'get', { latestVersion })
  await press('检查更新')
  expect(screen.getByRole(role).textContent).toBe(text)
})

test('an upgrade without an address of its own takes the installer of its version', async () => {
  await press('更新记录', 'v1.2.62', '同意并下载')
  expect(host.downloadAndInstall.mock.calls).toEqual([
    [{ url: expect.stringMatching(/\/Vellora-Setup-prod-v1\.2\.62\.exe$/) }],
  ])
  // `launched` is false in the default answer, so the text names the file. The question is gone
  // because success clears the choice.
  screen.getByText(/^v1.2.62 安装包已下载到 C:/)
  expect(screen.queryByText('同意并下载')).toBeNull()
})

test.each([
  ['is not in the pool', 'v1.2.51', false],
  ['has a pool that cannot be read', 'v1.2.58', true],
])('a downgrade that %s is refused before any download', async (_case, name, isPoolBroken) => {
  // The full list still loads and only the question about the pool fails. Version 1.2.58 is in the
  // pool otherwise, so the refusal comes from the failed read.
  if (isPoolBroken) answer(versions, 'listAppReleases', (filter) => (filter?.inPool ? refuse('忙') : RELEASES))
  await press('更新记录', name, '同意并下载')
  expect(screen.getByText(/当前不可回退/).className).toContain('st-msg--err')
  expect(host.downloadToDownloads).not.toHaveBeenCalled()
})

test('a phone saves under a plain name, and a missing permission reads as a failure', async () => {
  host.kind = 'mobile'
  host.downloadToDownloads.mockRejectedValue(new Error('E: INSTALL_PERMISSION_DENIED'))
  await press('更新记录', 'v1.2.58', '同意并下载')
  expect(host.downloadToDownloads).toHaveBeenCalledWith(expect.objectContaining({ fileName: 'app-v1.2.58.apk_x_1' }))
  expect(screen.getByText(/^需要先允许/).className).toContain('st-msg--err')
  // `getByText` throws when nothing matches, so this checks that the question stays open after a
  // failure.
  screen.getByText('同意并下载')
})
