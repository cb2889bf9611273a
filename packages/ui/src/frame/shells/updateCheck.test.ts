// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { type AppVersion, appVersionApi } from '#service/api/appVersionApi.ts'
import { CLIENT_VERSION, harmonyUpdateHint } from '#service/identity.ts'
import { checkForUpdates } from './updateCheck.ts'

const host = vi.hoisted(() => ({ harmony: false, updater: null as object | null }))
vi.mock('#service/identity.ts', async (load) => ({
  ...(await load<object>()),
  get IS_HARMONY() {
    return host.harmony
  },
  desktopUpdater: () => host.updater,
}))

const release = vi.spyOn(appVersionApi, 'get')
const download = vi.fn()
const goTo = vi.fn()
const said: string[] = []

beforeEach(() => {
  vi.clearAllMocks()
  said.length = 0
  Object.assign(host, { harmony: false, updater: { downloadAndInstall: download } })
  vi.stubGlobal('alert', (text: string) => said.push(text))
  vi.stubGlobal('confirm', () => true)
  release.mockResolvedValue({ latestVersion: '99.0', releaseNotes: '更快了' } as AppVersion)
})

test('without an installer it says why, and on HarmonyOS where updates come from', async () => {
  host.updater = null
  await checkForUpdates(goTo)
  host.harmony = true
  await checkForUpdates(goTo)
  expect(said).toEqual(['当前为本地开发/H5 版本,自动检查更新仅打包版(Windows/Android)可用。', harmonyUpdateHint()])
})

test.each([
  [{ ok: true, launched: true }, '下载完成,安装向导已打开:完成升级后重新打开 Vellora,学习数据保留。'],
  [{ ok: true, launched: false, filePath: 'D:/v.exe' }, '更新包已下载到 D:/v.exe,双击运行即可完成升级。'],
  [{ ok: false, message: '' }, '下载失败:未知错误'],
])('a newer release is downloaded, and the outcome told: %o', async (result, text) => {
  download.mockResolvedValue(result)
  await checkForUpdates(goTo)
  expect(goTo).toHaveBeenCalledWith('/settings#update')
  expect(said).toEqual([text])
})

test('nothing is downloaded when there is nothing newer, the user declines or the service fails', async () => {
  const ask = vi.fn(() => false)
  vi.stubGlobal('confirm', ask)
  await checkForUpdates(goTo)
  expect(ask).toHaveBeenCalledWith(`发现新版本 v99.0(当前 v${CLIENT_VERSION})\n更新内容:更快了\n\n是否立即下载安装?`)
  release.mockResolvedValueOnce({ latestVersion: CLIENT_VERSION })
  await checkForUpdates(goTo)
  release.mockRejectedValueOnce(new Error('服务暂时不可用'))
  await checkForUpdates(goTo)
  expect(said).toEqual([`已是最新版本 v${CLIENT_VERSION}。`, '检查更新失败:服务暂时不可用'])
  expect(goTo).not.toHaveBeenCalled()
  expect(download).not.toHaveBeenCalled()
})
