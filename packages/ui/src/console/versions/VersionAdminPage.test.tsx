// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { appVersionApi } from '#service/api/appVersionApi.ts'
import { VersionAdminPage } from './VersionAdminPage.tsx'

const ANDROID = { latestVersion: '1.0.9', forceMinVersion: '1.0.5', downloadUrl: 'https://x.example/a.apk' }

async function openVersions() {
  answer(appVersionApi, 'get', (_env, _init, app) => (app === 'android' ? ANDROID : refuse('数据库繁忙')))
  const update = answer(appVersionApi, 'update', undefined)
  return { update, ...(await renderPage(<VersionAdminPage />, { as: 'operator' })) }
}

test("after a failed load the former app's texts stay, and cannot be saved until the chosen app's have come", async () => {
  const { user, update } = await openVersions()
  await user.click(screen.getByText(/^桌面端/))
  await screen.findByText('加载失败: 数据库繁忙')
  await user.type(screen.getByDisplayValue(ANDROID.downloadUrl), '?{Enter}')
  await user.click(await screen.findByText('保存版本配置'))
  expect(update.calls).toEqual([])

  answer(appVersionApi, 'get', { latestVersion: '2.0.0' })
  await user.click(screen.getByText('重新加载'))
  await user.click(await screen.findByText('保存版本配置'))
  expect(update.calls).toEqual([
    [{ env: 'prod', app: 'desktop', latestVersion: '2.0.0', downloadUrl: '', releaseNotes: '' }],
  ])
})

test('an emptied minimum is left out, and a blank latest version is refused', async () => {
  const { user, update } = await openVersions()
  await user.clear(screen.getByDisplayValue('1.0.5'))
  await user.keyboard(' {Enter}')
  expect(JSON.stringify(update.calls)).not.toContain('forceMinVersion')

  await user.clear(screen.getByDisplayValue('1.0.9'))
  await user.keyboard(' {Enter}')
  await screen.findByText('最新版本必填')
  expect(update.calls).toHaveLength(1)
})
