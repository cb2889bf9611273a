// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { ApiError, classifyVersionGate, creditsGateListener, versionGateListener } from './apiError.ts'
import { beginSession, setAccessToken, setRefreshToken } from './identity.ts'
import { apiRequest } from './request.ts'
import { hasSignInExpired, useSignInExpired } from './signedIn.ts'
import { controlBackend, settle } from './testBackend.fixture.ts'
import { apiTrafficLog, clearApiTraffic, subscribeApiTraffic } from './trafficLog.ts'

let backend = controlBackend()
const stored = () => [localStorage.getItem('vellora_access_token'), localStorage.getItem('vellora_refresh_token')]
const signIn = (name: string) => {
  beginSession()
  setAccessToken(`a-${name}`)
  setRefreshToken(`r-${name}`)
}
/** The outcome of a request, so that a failure is no unhandled rejection while others are played through. */
const outcome = (request: Promise<unknown>) => request.catch((error: unknown) => error)

beforeEach(() => {
  backend = controlBackend()
  localStorage.clear()
  location.hash = ''
  clearApiTraffic()
  signIn('1')
})

test('sends the client, the bearer and what the caller wants', async () => {
  const request = apiRequest('/x', { method: 'post', headers: { 'x-client-type': 'own', 'x-more': '1' }, body: '{}' })
  await settle()
  const { headers } = backend.call('/x')
  expect(Object.fromEntries(headers)).toEqual({
    authorization: 'Bearer a-1',
    'content-type': 'application/json',
    'x-client-type': 'own',
    'x-client-version': '1.2.60',
    'x-more': '1',
  })
  await backend.call('/x').answer(204)
  expect(await request).toBeNull()
})

test('requests that meet an expired token share one refresh and repeat once each', async () => {
  const requests = ['/a', '/b', '/c'].map((path) => outcome(apiRequest(path)))
  await settle()
  await backend.call('/a').answer(401)
  await backend.call('/b').answer(401)
  expect(backend.paths()).toEqual(['/c', '/auth/refresh'])
  await backend.call('/c').answer(401)
  const refresh = backend.call('/auth/refresh')
  expect([refresh.body, refresh.headers.get('authorization')]).toEqual([{ refreshToken: 'r-1' }, null])
  await refresh.answer(200, { accessToken: 'a-2', refreshToken: 'r-2' })

  expect(backend.waiting.map(({ path, headers }) => [path, headers.get('authorization')])).toEqual([
    ['/a', 'Bearer a-2'],
    ['/b', 'Bearer a-2'],
    ['/c', 'Bearer a-2'],
  ])
  await backend.call('/a').answer(200, 'ok')
  await backend.call('/b').answer(200, [1])
  await backend.call('/c').answer(401, { code: 'X', message: 'no', request_id: 'r' })
  expect(await Promise.all(requests)).toEqual([null, [1], expect.objectContaining({ status: 401, code: 'X' })])
  expect(backend.paths()).toEqual([])
})

test.each([
  ['refused', 401, { code: 'NO' }],
  ['no tokens', 200, {}],
  ['no JSON', 200, '<html>'],
])('a failed refresh (%s) lets the first answer stand', async (_name, status, body) => {
  const request = outcome(apiRequest('/a'))
  await settle()
  await backend.call('/a').answer(401, { code: 'TOKEN_EXPIRED', message: '登录已过期' })
  await backend.call('/auth/refresh').answer(status, body)
  expect(await request).toMatchObject({ status: 401, message: '登录已过期' })
  expect(stored()).toEqual(['a-1', 'r-1'])
  expect(hasSignInExpired()).toBe(status === 401)
  beginSession()
  expect(hasSignInExpired()).toBe(false)
})

test.each([
  ['is refused', 401],
  ['brings another pair', 200],
])('a refresh that %s goes on with the pair that another window has stored meanwhile', async (_name, status) => {
  const request = outcome(apiRequest('/a'))
  await settle()
  await backend.call('/a').answer(401)
  localStorage.setItem('vellora_access_token', 'a-other')
  localStorage.setItem('vellora_refresh_token', 'r-other')
  await backend.call('/auth/refresh').answer(status, { accessToken: 'a-2', refreshToken: 'r-2' })
  const again = backend.call('/a')
  expect(again.headers.get('authorization')).toBe('Bearer a-other')
  await again.answer(200, 1)
  expect([await request, ...stored(), hasSignInExpired()]).toEqual([1, 'a-other', 'r-other', false])
})

test('a sign-in without a stored token has expired, until one is stored', async () => {
  localStorage.clear()
  const request = outcome(apiRequest('/a'))
  await settle()
  await backend.call('/a').answer(401)
  expect([await request, backend.paths(), hasSignInExpired()]).toEqual([
    expect.objectContaining({ status: 401 }),
    [],
    true,
  ])
  localStorage.setItem('vellora_refresh_token', 'r-other')
  expect(hasSignInExpired()).toBe(false)
})

test('whoever reads that the sign-in has expired sees that go once it is renewed after all', async () => {
  const { result } = renderHook(useSignInExpired)
  const refresh = async (status: number, pair?: object) => {
    void outcome(apiRequest('/a'))
    await settle()
    await backend.call('/a').answer(401)
    await backend.call('/auth/refresh').answer(status, pair)
  }
  await act(() => refresh(401))
  expect(result.current).toBe(true)
  await act(() => refresh(200, { accessToken: 'a-2', refreshToken: 'r-2' }))
  expect(result.current).toBe(false)
})

test('a wrong password costs no refresh', async () => {
  const request = outcome(apiRequest('/auth/login', { method: 'POST' }))
  await settle()
  await backend.call('/auth/login').answer(401, '')
  expect(await request).toMatchObject({ code: '401', message: 'HTTP 401', requestId: 'unknown' })
})

test('a refresh that ends after a sign-out stores nothing', async () => {
  const request = outcome(apiRequest('/a'))
  await settle()
  await backend.call('/a').answer(401)
  localStorage.clear()
  beginSession()
  await backend.call('/auth/refresh').answer(200, { accessToken: 'a-2', refreshToken: 'r-2' })
  expect(stored()).toEqual([null, null])
  expect(await request).toMatchObject({ status: 401 })
  expect(backend.paths()).toEqual([])
})

test('a change of user during a refresh: the next user keeps their tokens, refreshes alone, and repeats nothing of the former', async () => {
  const former = outcome(apiRequest('/former'))
  const late = outcome(apiRequest('/late'))
  await settle()
  await backend.call('/former').answer(401)
  const formerRefresh = backend.call('/auth/refresh')
  signIn('next')
  const next = outcome(apiRequest('/next'))
  await settle()
  await backend.call('/next').answer(401)
  expect(backend.paths()).toEqual(['/late', '/auth/refresh', '/auth/refresh'])
  await formerRefresh.answer(200, { accessToken: 'a-2', refreshToken: 'r-2' })
  expect(stored()).toEqual(['a-next', 'r-next'])
  await backend.call('/late').answer(401)
  await backend.call('/auth/refresh').answer(200, { accessToken: 'a-next2', refreshToken: 'r-next2' })
  expect(backend.paths()).toEqual(['/next'])
  await backend.call('/next').answer(200, 1)
  expect(await next).toBe(1)
  expect([await former, await late]).toMatchObject([{ status: 401 }, { status: 401 }])
  expect(apiTrafficLog.filter(({ kind }) => kind === 'response').map(({ path }) => path)).toEqual(['/next'])
})

test.each([
  [200, { code: 'FORCE_UPDATE_REQUIRED', targetVersion: '2.0' }, { kind: 'force-update', targetVersion: '2.0' }],
  [409, { code: 'H5_REFRESH_REQUIRED' }, { kind: 'h5-refresh', targetVersion: null }],
  [409, { code: 'OTHER' }, null],
  [400, { code: 'H5_REFRESH_REQUIRED' }, null],
])('%i %j tells the version gate before it fails', async (status, body, event) => {
  const gate = vi.fn(() => {
    throw new Error('swallowed')
  })
  const leave = versionGateListener.fill(gate)
  const request = outcome(apiRequest('/a'))
  await settle()
  await backend.call('/a').answer(status, body)
  expect(await request).toBeInstanceOf(ApiError)
  expect(gate.mock.calls).toEqual(event ? [[event]] : [])
  leave()
})

test('version demands are read from an error, whatever its status', () => {
  const kindOf = (status: number, code: string) => classifyVersionGate(new ApiError(status, { code }))?.kind
  expect([
    kindOf(400, 'H5_REFRESH_REQUIRED'),
    kindOf(412, 'X'),
    kindOf(400, 'VERSION_HEADER_REQUIRED'),
    kindOf(400, 'X'),
  ]).toEqual(['h5-refresh', 'no-version-header', 'no-version-header', undefined])
})

test.each([
  [
    { code: 'CREDITS_INSUFFICIENT', details: { balance: -12 } },
    false,
    [-12, '积分余额为负(-12),已暂停发起新的 AI 任务。请家长在「家长端-积分」页充值后即可继续学习。'],
  ],
  [{ code: 'X', message: '积分余额为负了' }, false, [null, '积分余额为负了']],
  [{ code: 'CREDITS_INSUFFICIENT' }, true, null],
  [{ code: 'X', message: '别的' }, false, null],
])('%j, quiet %s, opens the credits gate with %j', async (body, quietCreditsGate, notice) => {
  const gate = vi.fn()
  const leave = creditsGateListener.fill(gate)
  const request = outcome(apiRequest('/a', {}, { quietCreditsGate }))
  await settle()
  await backend.call('/a').answer(402, body)
  expect(await request).toMatchObject({ status: 402, code: body.code })
  expect(gate.mock.calls).toEqual(notice ? [[{ balance: notice[0], message: notice[1] }]] : [])
  leave()
})

test('a shortage that a former user still hears of opens nothing', async () => {
  const gate = vi.fn()
  const leave = creditsGateListener.fill(gate)
  const request = outcome(apiRequest('/a'))
  await settle()
  signIn('next')
  await backend.call('/a').answer(402, { code: 'CREDITS_INSUFFICIENT' })
  expect(await request).toMatchObject({ code: 'CREDITS_INSUFFICIENT' })
  expect(gate).not.toHaveBeenCalled()
  leave()
})

test('a refused operators’ token is explained on console operations only', async () => {
  const prompt = vi.fn(() => null)
  vi.stubGlobal('prompt', prompt)
  location.hash = '#/admin/students'
  const refusal = { code: 'FORBIDDEN', message: '需要有效的管理令牌', request_id: 'r1' }
  const ask = async (path: string) => {
    const request = outcome(apiRequest(path))
    await settle()
    const sent = backend.call(path).headers.get('x-admin-token')
    await backend.call(path).answer(403, refusal)
    return [sent, (await request) as ApiError] as const
  }
  const [[none, missing], [, again]] = [await ask('/admin/students'), await ask('/admin/students')]
  expect([none, missing.message, missing.requestId]).toEqual([
    null,
    expect.stringMatching(/^该管理接口需要 x-admin-token/),
    'r1',
  ])
  expect(again.message).toBe(missing.message)
  expect(prompt).toHaveBeenCalledTimes(1)
  localStorage.setItem('vellora_admin_token', 't')
  const [sent, refused] = await ask('/admin/students')
  expect([sent, refused.message]).toEqual(['t', expect.stringMatching(/^管理令牌未被接受/)])
  expect((await ask('/auth/me'))[1].message).toBe(refusal.message)
})

test('the traffic log keeps the last 60 records and no secret', async () => {
  const seen = vi.fn()
  const leave = subscribeApiTraffic(seen)
  for (let i = 0; i < 31; i++) {
    const request = apiRequest(`/auth/x${i}`, { method: 'POST', body: '{"password":"S3CR3T","a":1}' })
    await settle()
    await backend.call('/auth').answer(200, { accessToken: 'S3CR3T', apiKey: 'S3CR3T' })
    await request
  }
  expect(apiTrafficLog).toHaveLength(60)
  expect(apiTrafficLog[0]).toMatchObject({
    kind: 'request',
    method: 'POST',
    path: '/auth/x1',
    body: '{"password":"***","a":1}',
  })
  expect(JSON.stringify(apiTrafficLog)).not.toContain('S3CR3T')
  expect(seen).toHaveBeenLastCalledWith(apiTrafficLog)
  leave()
})
