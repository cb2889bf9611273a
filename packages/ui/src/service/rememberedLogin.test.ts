// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import {
  type RememberedLogin,
  type RememberedLoginRole,
  readRememberedLogin,
  refreshRememberedPassword,
  refreshRememberedPasswordFor,
  rememberedLoginKey,
  writeRememberedLogin,
} from './rememberedLogin.ts'

const KEY = rememberedLoginKey('parent')
const entry = { account: '13800138000', password: 'secret88', remember: true }
const ownRecord = () => JSON.parse(localStorage.getItem(KEY) ?? 'null')

/** The shell's store; named operations fail. */
function shellStore(failing: string[] = [], held: Partial<Record<RememberedLoginRole, RememberedLogin>> = {}) {
  const guard = (name: string) => {
    if (failing.includes(name)) throw new Error('refused')
  }
  const remember = {
    get: async (role: RememberedLoginRole) => {
      guard('get')
      return held[role] ?? null
    },
    set: async (role: RememberedLoginRole, next: RememberedLogin) => {
      guard('set')
      held[role] = next
      return true
    },
    clear: async (role: RememberedLoginRole) => {
      guard('clear')
      delete held[role]
      return true
    },
  }
  vi.stubGlobal('vellora', { remember })
  return held
}

beforeEach(() => {
  localStorage.clear()
  vi.unstubAllGlobals()
})

test('without the shell the account alone is kept', async () => {
  expect(await writeRememberedLogin('parent', entry)).toBe(false)
  expect(ownRecord()).toEqual({ account: entry.account, remember: true })
  expect(await readRememberedLogin('parent')).toEqual({ ...entry, password: '' })
  expect(await readRememberedLogin('student')).toBeNull()
  expect(await refreshRememberedPassword([entry.account], 'another8')).toBe(false)
  expect(localStorage.getItem(KEY)).not.toContain('another8')

  await writeRememberedLogin('parent', { ...entry, remember: false })
  expect(ownRecord()).toBeNull()
})

test('an old record with a password fills the form once and is cleaned', async () => {
  localStorage.setItem(KEY, JSON.stringify(entry))
  expect(await readRememberedLogin('parent')).toEqual(entry)
  expect(ownRecord()).toEqual({ account: entry.account, remember: true })
})

test('an old record moves into the shell, and forgetting it then forgets it for good', async () => {
  const held = shellStore()
  localStorage.setItem(KEY, JSON.stringify(entry))
  expect(await readRememberedLogin('parent')).toEqual(entry)
  expect([held.parent, ownRecord()]).toEqual([entry, null])

  localStorage.setItem(KEY, JSON.stringify(entry))
  await writeRememberedLogin('parent', { ...entry, remember: false })
  expect(await readRememberedLogin('parent')).toBeNull()
})

test('a shell that fails leaves the account with the page, never the password', async () => {
  shellStore(['set', 'clear'])
  expect(await writeRememberedLogin('parent', entry)).toBe(false)
  expect(ownRecord()).toEqual({ account: entry.account, remember: true })
  await writeRememberedLogin('parent', { ...entry, remember: false })
  expect(ownRecord()).toBeNull()

  localStorage.setItem(KEY, JSON.stringify(entry))
  shellStore(['get', 'set'])
  expect(await readRememberedLogin('parent')).toEqual(entry)
  expect(ownRecord()).toEqual({ account: entry.account, remember: true })
})

test.each(['{', '[]', '{"account":""}', '{"account":7}', 'null'])('a stored %s is no record', async (text) => {
  localStorage.setItem(KEY, text)
  expect(await readRememberedLogin('parent')).toBeNull()
})

test.each([
  { accounts: [undefined, ' XIAOMING '], remember: true, changed: true },
  { accounts: ['xiaohong'], remember: true, changed: false },
  { accounts: ['', null], remember: true, changed: false },
  { accounts: ['xiaoming'], remember: false, changed: false },
])('a new password for $accounts reaches the remembered pupil: $changed', async ({ accounts, remember, changed }) => {
  const held = shellStore([], { student: { account: 'xiaoming', password: 'before88', remember } })
  expect(await refreshRememberedPasswordFor('student', accounts, 'after888')).toBe(changed)
  expect(held.student?.password).toBe(changed ? 'after888' : 'before88')
  expect(await refreshRememberedPasswordFor('student', accounts, '')).toBe(false)
})
