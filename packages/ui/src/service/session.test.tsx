// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { StrictMode } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { CONNECTION_RESTORED_EVENT } from './identity.ts'
import { storeEnglishTreeLeafCounts } from './leafCounts.ts'
import { allowNextLogout, logoutGuard } from './logoutGuard.ts'
import { PORTRAIT_CACHE_KEYS, SHELL_PREFETCH_FLAGS, turnPortraitPrefetchOn } from './prefetchKeys.ts'
import { readCachedQuery, resetQueryCache } from './queryCache.ts'
import { type Auth, AuthProvider, clearSession, useAuth } from './session.tsx'
import { signInStorage } from './signInStorage.ts'
import { controlBackend, settle } from './testBackend.fixture.ts'

let backend = controlBackend()
let auth: { current: Auth }

beforeEach(() => {
  backend = controlBackend()
  localStorage.clear()
  clearSession()
  resetQueryCache()
})
const start = () => {
  const wrapper = ({ children }: { children: React.ReactNode }) => (
    <StrictMode>
      <AuthProvider>{children}</AuthProvider>
    </StrictMode>
  )
  auth = renderHook(() => useAuth(), { wrapper }).result
}
const answer = (path: string, status: number, body?: unknown) => act(() => backend.call(path).answer(status, body))
const signInAnswer = (name: string, role: string) => ({
  accessToken: `a-${name}`,
  refreshToken: `r-${name}`,
  userId: `u-${name}`,
  tenantId: 't',
  roles: [role],
})
/** Signs in up to the point where the pupil is being loaded; `done` is the sign-in's own end. */
async function signIn(name: string, role: string) {
  const done = auth.current.login(` ${name} `, 'secret')
  await act(settle)
  await answer('/auth/login', 200, signInAnswer(name, role))
  return { done }
}
const traces = () => JSON.stringify([{ ...localStorage }, { ...sessionStorage }, auth.current])

test('a pupil signs in: tokens, user, profile and pupil are loaded exactly once', async () => {
  start()
  const { done: roles } = await signIn('he', 'student')
  expect(backend.paths().sort()).toEqual(['/auth/me', '/students/me'])
  await answer('/students/me', 200, [{ _id: 's1', name: '小禾' }])
  await answer('/auth/me', 200, { displayName: '禾', skin: 'ocean', hasPassword: true })
  expect(await roles).toEqual(['student'])
  expect(backend.paths()).toEqual([])
  expect(auth.current).toMatchObject({
    token: 'a-he',
    studentId: 's1',
    studentProfile: { name: '小禾' },
    kidId: null,
    isStudent: true,
    isParent: false,
    user: { account: 'he', displayName: '禾', skin: 'ocean' },
  })
  expect(JSON.parse(localStorage.getItem('vellora_user')!)).toMatchObject({ userId: 'u-he', skin: 'ocean' })

  const edit = auth.current.updateProfile({ avatar: '🐱' })
  await act(settle)
  await answer('/auth/me', 200, { avatar: '🐱' })
  await answer('/students/me', 200, [{ _id: 's1', avatar: '🐱' }])
  await edit
  expect(auth.current.studentProfile?.avatar).toBe('🐱')
  expect(auth.current.user).toMatchObject({ avatar: '🐱', displayName: '禾', skin: 'ocean', hasPassword: true })
})

test.each([
  ['the stored child', 's2', 's2', []],
  ['the first child when the stored one is gone', 's9', 's1', null],
])('a parent gets %s', async (_name, stored, chosen, ownProfiles) => {
  start()
  localStorage.setItem('vellora_kid_id', stored)
  const { done } = await signIn('ma', 'parent')
  await answer('/students/me', 200, ownProfiles)
  await answer('/students/bound', 200, [{ _id: 's1' }, { _id: 's2' }])
  await done
  expect([auth.current.studentId, auth.current.kidId]).toEqual([chosen, chosen])
  await act(async () => auth.current.setKidId('s3'))
  expect(auth.current).toMatchObject({ studentId: 's3', kidId: 's3', studentProfile: null })
})

test('a failed sign-in changes nothing', async () => {
  start()
  const done = auth.current.login('x', 'y').catch((error: unknown) => error)
  await act(settle)
  await answer('/auth/login', 401, { code: 'BAD_CREDENTIALS', message: '账号或密码不正确' })
  expect(await done).toMatchObject({ status: 401, message: '账号或密码不正确' })
  expect([auth.current.token, localStorage.length]).toEqual([null, 0])
})

test('a pupil who could not be loaded at sign-in is loaded when the connection is back, and only then', async () => {
  start()
  const { done } = await signIn('he', 'student')
  await answer('/students/me', 502)
  await answer('/auth/me', 200, {})
  await done
  const reconnect = () => act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  await reconnect()
  await answer('/students/me', 200, [{ _id: 's1' }])
  expect(auth.current.studentId).toBe('s1')
  await reconnect()
  expect(backend.paths()).toEqual([])
})

test('a sign-out while everything is under way leaves no trace', async () => {
  start()
  const { done } = await signIn('former', 'student')
  const edit = auth.current.updateProfile({ displayName: 'former' })
  await act(settle)
  await act(async () => auth.current.logout())
  expect(localStorage.length).toBe(0)
  await answer('/students/me', 200, [{ _id: 's-former' }])
  while (backend.waiting.length > 0) await answer('', 200, { displayName: 'former', skin: 'ocean' })
  await Promise.all([done, edit])
  expect(traces()).not.toContain('former')
  expect(document.documentElement.dataset.skin).toBe('default')
})

test.each([
  ['after a sign-out', true],
  ['without one', false],
])('the next user, signed in %s, never sees the former one’s pupil', async (_name, signsOut) => {
  start()
  const { done: former } = await signIn('former', 'student')
  const formerPupil = backend.call('/students/me')
  await answer('/auth/me', 200, { displayName: 'former', skin: 'ocean' })
  storeEnglishTreeLeafCounts(1, { 'twig-of-former': 3 })
  if (signsOut) await act(async () => auth.current.logout())
  const { done: next } = await signIn('ma', 'parent')
  await act(() => formerPupil.answer(200, [{ _id: 's-former' }]))
  await answer('/students/me', 200, [])
  await answer('/students/bound', 200, [])
  await Promise.all([former, next])
  await answer('/auth/me', 200, { name: '妈妈' })
  expect(traces()).not.toContain('former')
  expect(auth.current).toMatchObject({ studentId: null, user: { userId: 'u-ma', name: '妈妈' } })
  expect(backend.paths()).toEqual([])
})

test('a profile answer from before an edit does not undo the edit', async () => {
  start()
  const { done } = await signIn('he', 'student')
  const old = backend.call('/auth/me')
  const edit = auth.current.updateProfile({ displayName: '新' })
  await act(settle)
  await act(() => backend.waiting.find(({ method }) => method === 'PATCH')!.answer(200, { displayName: '新' }))
  await edit
  await act(() => old.answer(200, { displayName: '旧', hasPassword: true }))
  expect(auth.current.user?.displayName).toBe('新')
  await answer('/auth/me', 200, { displayName: '新', hasPassword: true })
  expect(auth.current.user).toMatchObject({ displayName: '新', hasPassword: true })
  await answer('/students/me', 200, [])
  await done
})

test('the account name stays with its user over a WeChat sign-in', async () => {
  start()
  const { done: first } = await signIn('he', 'student')
  await answer('/students/me', 200, [])
  await first
  for (const [name, account] of [
    ['he', 'he'],
    ['other', undefined],
  ] as const) {
    const done = auth.current.applyWechatLogin(signInAnswer(name, 'student') as never)
    await act(settle)
    await answer('/students/me', 200, [])
    await done
    expect(auth.current.user?.account).toBe(account)
  }
})

test('the logout guard holds a sign-out back; a pass lets one through', async () => {
  start()
  const { done } = await signIn('he', 'student')
  const leave = logoutGuard.fill(() => true)
  await act(async () => auth.current.logout())
  expect(auth.current.token).toBe('a-he')
  allowNextLogout()
  await act(async () => auth.current.logout())
  expect(auth.current.token).toBeNull()
  allowNextLogout()
  leave()
  await answer('/students/me', 200, [])
  await done
})

test('what the first screens need is loaded ahead, and a sign-out stops what has not begun', async () => {
  const loadPage = vi.fn(async () => {})
  turnPortraitPrefetchOn(loadPage)
  Object.assign(SHELL_PREFETCH_FLAGS, { unread: true, pet: true, navBadge: true })
  start()
  const { done: first } = await signIn('he', 'student')
  expect(loadPage).not.toHaveBeenCalled()
  await answer('/students/me', 200, [{ _id: 's1' }])
  await first
  expect(loadPage).toHaveBeenCalledTimes(1)
  // The profile and the five answers of the pupil's home; everything else waits for the first screen.
  expect(backend.paths()).toHaveLength(6)

  const { done: again } = await signIn('he', 'student')
  expect(backend.paths().filter((path) => path.includes('/wallet'))).toHaveLength(1)
  await answer('/students/s1/wallet', 200, { balance: 3 })
  const today = new Date(Date.now() + 8 * 3600_000).toISOString().slice(0, 10)
  expect(readCachedQuery(PORTRAIT_CACHE_KEYS.beans('s1', today))).toEqual({ balance: 3 })
  const open = backend.waiting.length
  await act(async () => auth.current.logout())
  expect(readCachedQuery(PORTRAIT_CACHE_KEYS.beans('s1', today))).toBeNull()
  await act(() => new Promise((resolve) => setTimeout(resolve, 150)))
  expect(backend.waiting).toHaveLength(open)
  await answer('/students/me', 200, [])
  await again
})

test('useAuth asks for its provider', () => {
  start()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(() => renderHook(useAuth)).toThrow('useAuth 必须在 AuthProvider 内使用')
})

// The last one, for from here on the window keeps to itself.
test('a sign-in page that is drawn anew takes over nobody who has signed in beside it', () => {
  signInStorage.keepOwn()
  localStorage.setItem('vellora_access_token', 'a-ma')
  localStorage.setItem('vellora_user', JSON.stringify({ userId: 'u-ma', roles: ['parent'] }))
  start()
  expect(auth.current).toMatchObject({ token: null, user: null })
})
