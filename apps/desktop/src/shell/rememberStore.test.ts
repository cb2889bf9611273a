import { mkdirSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { RememberRole } from '@vellora/bridge'
import { beforeEach, expect, test } from 'vitest'
import { createMemoryHost } from '../host/memoryHost.ts'
import { rememberStore } from './rememberStore.ts'

let files: string[]
let sealing: 'works' | 'is missing' | 'fails'
const { secrets } = createMemoryHost()
const refuse = () => {
  throw new Error('locked')
}
const store = () =>
  rememberStore(files, {
    available: () => sealing !== 'is missing',
    seal: (text) => (sealing === 'fails' ? refuse() : secrets.seal(text)),
    open: (sealed) => (sealing === 'fails' ? refuse() : secrets.open(sealed)),
  })
const enc = (password: string) => secrets.seal(password).toString('base64')
const put = (copy: number, content: unknown) => writeFileSync(files[copy], `\uFEFF${JSON.stringify(content)}`)
const read = (copy: number) => JSON.parse(readFileSync(files[copy], 'utf8').replace('\uFEFF', ''))
const roles = (copy: number) => read(copy).roles
const anna = { account: 'anna', password: 'secret', remember: true }

beforeEach(() => {
  sealing = 'works'
  files = ['state', 'local'].map((name) => {
    const folder = join(mkdtempSync(join(tmpdir(), 'vellora-remember-')), name)
    mkdirSync(folder)
    return join(folder, 'remember.json')
  })
})

test('a sign-in is kept sealed in both copies, for each role apart', () => {
  expect(store().set('parent', anna)).toBe(true)
  for (const copy of [0, 1]) {
    expect(read(copy)).toEqual({
      v: 1,
      roles: { parent: { account: 'anna', enc: enc('secret'), remember: true } },
    })
    expect(readdirSync(join(files[copy], '..'))).toEqual(['remember.json'])
  }
  expect(store().get('parent')).toEqual(anna)
  expect(store().get('student')).toBeNull()
  expect(store().set('parent', { ...anna, remember: false })).toBe(true)
  expect([roles(0), roles(1)]).toEqual([{}, {}])
  expect(store().clear('student')).toBe(true)

  const teacher = 'teacher' as RememberRole
  expect([store().get(teacher), store().set(teacher, anna), store().clear(teacher)]).toEqual([null, false, false])
})

test('without a secret store only the account is kept', () => {
  for (const state of ['is missing', 'fails'] as const) {
    sealing = state
    expect(store().set('student', anna)).toBe(true)
    expect(roles(0).student).toEqual({ account: 'anna', remember: true })
    expect(store().get('student')).toEqual({ ...anna, password: '' })
  }
})

test('an entry of the second copy goes into the first as it was stored', () => {
  const entry = { account: 'anna', enc: enc('secret') }
  put(1, { v: 3, roles: { parent: entry } })
  sealing = 'fails'
  expect(store().get('parent')).toEqual({ ...anna, password: '' })
  expect(roles(0).parent).toEqual(entry)
  sealing = 'works'
  expect(store().get('parent')).toEqual(anna)
  store().set('student', anna)
  expect(read(1).v).toBe(3)
})

test('a password in the clear is sealed as soon as that is possible', () => {
  const plain = { account: 'anna', password: 'secret', remember: true }
  const sealed = { account: 'anna', enc: enc('secret'), remember: true }
  put(0, { v: 1, roles: { parent: plain } })
  sealing = 'is missing'
  expect(store().get('parent')).toEqual(anna)
  expect(roles(0).parent).toEqual(plain)
  sealing = 'works'
  expect(store().get('parent')).toEqual(anna)
  expect(roles(0).parent).toEqual(sealed)

  put(0, { v: 1, roles: {} })
  put(1, { v: 1, roles: { parent: plain } })
  sealing = 'is missing'
  expect(store().get('parent')).toEqual(anna)
  expect(roles(0)).toEqual({})
  sealing = 'works'
  store().clear('student')
  store().set('student', anna)
  expect(roles(1).parent).toEqual(sealed)
})

test('damaged files count as empty, and a folder that is not there as not written', () => {
  for (const content of ['', '[]', '{"roles":[]}', '{"v":1,"roles":{"parent":{"account":""}}}']) {
    writeFileSync(files[0], content)
    expect(store().get('parent')).toBeNull()
  }
  files = [join(files[0], 'below a file', 'remember.json')]
  expect(store().set('parent', anna)).toBe(false)
})
