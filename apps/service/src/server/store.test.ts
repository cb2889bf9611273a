import { mkdtempSync, readdirSync, readFileSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { expireTokens, findPerson, personOfToken, refresh, signIn } from '#model/people.ts'
import { Store, slice } from './store.ts'

const newFile = () => join(mkdtempSync(join(tmpdir(), 'vellora-service-')), 'state.json')

const apples = slice('apples', 2, () => ['seeded'])
const pears = slice('pears', 1, () => ['seeded'])

test.each([
  ['of the same versions is taken over', { version: 2, value: ['kept'] }, 'kept'],
  ['with one slice of another version is seeded anew, all of it', { version: 1, value: ['kept'] }, 'seeded'],
  ['without versions is seeded anew', { list: ['kept'] }, 'seeded'],
])('a state file %s', (_, saved, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const file = newFile()
  writeFileSync(file, JSON.stringify({ apples: saved, pears: { version: 1, value: ['kept'] } }))
  expect(new Store(file).run(() => [...apples(), ...pears()])).toEqual([expected, expected])
})

test('on a full disk the service goes on, says so once, and stores all as soon as there is room', () => {
  const warn = vi.spyOn(console, 'warn').mockClear().mockReturnValue()
  const file = newFile()
  writeFileSync(`${file}.1.tmp`, 'half')
  const store = new Store(file)
  store.run(() => apples().push('picked'))
  for (const _ of ['first', 'second']) {
    symlinkSync('/dev/full', `${file}.${process.pid}.tmp`)
    store.flush()
    expect(readdirSync(dirname(file))).toEqual([])
  }
  expect(warn).toHaveBeenCalledOnce()
  store.flush()
  expect(new Store(file).run(apples)).toEqual(['seeded', 'picked'])
})

test('a slice cannot be declared twice', () => {
  expect(() => slice('apples', 2, () => [])).toThrow('declared twice')
})

test('a service that takes over knows who is signed in, though the file holds no token', () => {
  const file = newFile()
  const store = new Store(file)
  const first = store.run(() => signIn(findPerson('parent')!))
  store.run(() => refresh(first.refreshToken))
  // That answer was lost, so the page asks again.
  const tokens = store.run(() => refresh(first.refreshToken)!)
  store.flush()
  expect(readFileSync(file, 'utf8')).not.toContain(tokens.refreshToken)

  new Store(file).run(() => {
    expect(personOfToken(tokens.accessToken).account).toBe('parent')
    expect(() => personOfToken(first.accessToken)).toThrow('登录已过期')
    expect(refresh(first.refreshToken)).toBeUndefined()
    expireTokens()
    expect(() => personOfToken(tokens.accessToken)).toThrow('登录已过期')
    expect(refresh(tokens.refreshToken)).toBeDefined()
  })
})
