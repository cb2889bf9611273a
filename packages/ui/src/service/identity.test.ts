// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const android = { isNativePlatform: () => true, plugins: { Alipay: { payV2: async () => ({}) } } }

/** The module as a fresh page load sees it. */
async function load(host: Record<string, unknown> = {}, userAgent = 'Chrome') {
  vi.resetModules()
  vi.stubGlobal('navigator', { userAgent })
  for (const [name, value] of Object.entries(host)) vi.stubGlobal(name, value)
  return import('./identity.ts')
}

beforeEach(() => {
  localStorage.clear()
  location.hash = ''
})
afterEach(() => {
  vi.unstubAllGlobals()
})

const override = (value: unknown) => localStorage.setItem('vellora_env_override', JSON.stringify(value))

test.each([
  ['a browser', {}, 'Chrome', 'h5', 'test', ['embed']],
  ['the desktop shell', { vellora: { updater: {} } }, 'x VelloraDesktop/1', 'desktop', 'test', ['embed']],
  ['the Android shell', { velloraAndroid: android }, 'Chrome', 'mobile', 'prod', ['app']],
  ['the HarmonyOS shell', { velloraAndroid: android }, 'x velloraharmony', 'mobile', 'prod', []],
])('%s: client type, environment and payments', async (_name, host, userAgent, clientType, env, payments) => {
  override({ env: 'test' })
  const identity = await load(host, userAgent)
  expect([identity.CLIENT_TYPE, identity.API_ENV, identity.paymentCapabilities()]).toEqual([clientType, env, payments])
  expect(identity.canSelfUpdate()).toBe(clientType === 'desktop')
})

test.each([
  [{ env: 'test' }, 'http://127.0.0.1:3100/api/v1'],
  [{ env: 'prod', apiBase: 'https://a.example/api/v1' }, 'https://a.example/api/v1'],
  [{ env: 'dev', apiBase: 'https://a.example/api/v1' }, 'http://127.0.0.1:3000/api/v1'],
  ['text', 'http://127.0.0.1:3000/api/v1'],
])('override %j', async (value, base) => {
  override(value)
  expect((await load()).API_BASE).toBe(base)
})

test('console pages and pupil pages of one load use different bases', async () => {
  localStorage.setItem('vellora_admin_target', 'Local')
  const { ADMIN_TARGET, apiBaseUrl, setAdminTarget } = await load()
  expect([ADMIN_TARGET, apiBaseUrl()]).toEqual(['cloud', 'http://127.0.0.1:3000/api/v1'])
  location.hash = '#/admin/x'
  expect(apiBaseUrl()).toBe('http://127.0.0.1:3001/api/v1')
  setAdminTarget('local')
  override({ env: 'test' })
  expect((await load()).apiBaseUrl()).toBe('http://127.0.0.1:3002/api/v1')
})

test('whoever hands out the page names the port of both services', async () => {
  const port = Object.assign(document.createElement('meta'), { name: 'service-port', content: '4310' })
  document.head.append(port)
  const { apiBaseUrl } = await load()
  expect(apiBaseUrl()).toBe('http://127.0.0.1:4310/api/v1')
  location.hash = '#/admin'
  expect(apiBaseUrl()).toBe('http://127.0.0.1:4311/api/v1')
  port.remove()
})

test('the shell is asked for the operators’ token once, and again only by force', async () => {
  localStorage.setItem('vellora_admin_token', 'by-hand')
  const adminToken = vi.fn(async () => ' fresh ')
  const { findAdminToken, loadDesktopAdminToken } = await load({ vellora: { adminToken } })
  expect(await Promise.all([findAdminToken(), findAdminToken()])).toEqual(['fresh', 'fresh'])
  expect(adminToken).toHaveBeenCalledTimes(1)
  await loadDesktopAdminToken({ force: true })
  expect(adminToken).toHaveBeenCalledTimes(2)
})

test.each([
  ['a shell without a token never prompts', { vellora: { adminToken: async () => null } }, 0, null],
  ['a browser prompts once for many requests', {}, 1, 'typed'],
])('%s', async (_name, host, prompts, token) => {
  const prompt = vi.fn(() => ' typed ')
  const { findAdminToken, readAdminToken } = await load({ ...host, prompt })
  await Promise.all([findAdminToken(), findAdminToken()])
  expect(prompt).toHaveBeenCalledTimes(prompts)
  expect([await findAdminToken(), readAdminToken()]).toEqual([token, token])
})

test('the pool slot changes to positive integers only and survives a reload', async () => {
  const { rememberPoolQueue, currentPoolSlot } = await load()
  expect(currentPoolSlot()).toBeNull()
  for (const slot of ['3', '0', '-1', '2.5', 'abc']) rememberPoolQueue(new Headers({ 'x-pool-queue': slot }))
  rememberPoolQueue(new Headers())
  expect(currentPoolSlot()).toBe(3)
  expect((await load()).currentPoolSlot()).toBe(3)
})

test.each([
  ['', '0.0.1', -1],
  ['2.0', '1.99.99', 1],
  ['1.2', '1.2.0', 0],
  ['1.2.60', '1.2.6', 54],
  [undefined, null, 0],
])('compareVersions(%s, %s) = %i', async (a, b, difference) => {
  expect((await load()).compareVersions(a, b)).toBe(difference)
})

test.each([
  ['https://a.example:444/api/v1', 'VelloraDesktop', 'https://a.example:444/Vellora-Setup-prod.exe'],
  ['http://a.example:3100/api/v1', 'Chrome', 'http://a.example:8080/Vellora-prod.apk'],
  ['nonsense', 'Chrome', 'https://b.example/old.apk'],
  ['https://a.example/api/v1', 'VelloraHarmony', ''],
])('the installer beside %s for %s', async (apiBase, userAgent, url) => {
  override({ env: 'prod', apiBase })
  expect((await load({}, userAgent)).installerDownloadUrl('https://b.example/old.apk')).toBe(url)
})

test('a shell that lacks a member or fails counts as none', async () => {
  const setContentProtection = async () => {
    throw new Error('no handler')
  }
  const { desktopWindowBridge } = await load({ vellora: { setContentProtection } })
  expect(desktopWindowBridge.onWindowFocusChange(() => {})).toBeNull()
  expect(await desktopWindowBridge.setContentProtection(true)).toBe(false)
  expect(await desktopWindowBridge.setBackgroundThrottling(true)).toBe(false)
})

test('a token that is kept nowhere is a failed sign-in', async () => {
  const { getAccessToken, setAccessToken } = await load()
  localStorage.setItem('vellora_access_token', 'by a caller')
  expect(getAccessToken()).toBe('by a caller')
  vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  expect(() => setAccessToken('a')).toThrow('存不下')
})
