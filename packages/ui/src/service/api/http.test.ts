// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { cachedQuery, readCachedQuery } from '../queryCache.ts'
import { controlBackend, settle } from '../testBackend.fixture.ts'
import { readable } from '../unreadable.ts'
import { ask, get, getList, post } from './http.ts'
import { path } from './path.ts'

const write = path`/students/s1/plans`

test.each([
  ['a write', () => post(write), false],
  ['a write that was refused', () => post(write), false, 400],
  ['a write whose reply was lost', () => post(write), false, null],
  ['a question', () => get(write), true],
  ['a question with a body', () => ask(write, {}), true],
  ['a sign-in', () => post(path`/auth/login`), true],
])('%s: whether the portrait stays cached', async (_name, request, stays, status: number | null = 200) => {
  const backend = controlBackend()
  await cachedQuery('portrait:s1:freq', async () => 'days')
  const ended = request().catch(() => {})
  await settle()
  const [call] = backend.waiting
  await (status === null ? call!.lose() : call!.answer(status, {}))
  await ended
  expect(readCachedQuery('portrait:s1:freq')).toBe(stays ? 'days' : null)
})

test.each([
  [[1], true],
  [null, true],
  [{}, false],
])('asked for a list, the service answers %j: handed on, and fit to be kept: %s', async (answer, isFit) => {
  const backend = controlBackend()
  const request = getList(write)
  await settle()
  await backend.call('/students').answer(200, answer)
  const list = await request
  expect(list).toEqual(answer)
  const keep = () => readable(list)
  if (isFit) expect(keep()).toBe(list)
  else expect(keep).toThrow('服务器的答复不完整')
})
