import { readFileSync } from 'node:fs'
import { brotliDecompressSync } from 'node:zlib'
import { expect, test, vi } from 'vitest'
import { allCreditLines } from '#model/family/credits.ts'
import { allMessages } from '#model/family/messages.ts'
import { expireTokens, findPerson, people, personOfToken, refresh, signIn } from '#model/family/people.ts'
import { allAttempts } from '#model/practice/attempts.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { allBeanLines } from '#model/purse/beans.ts'
import { textsOf } from './rows.ts'
import { asItWas, newContent, revisedContent } from './steps.ts'
import { allSlices, type Change, growing, Store, type StoredSlice, slice, withoutStep } from './store.ts'
import { serviceForTests } from './testing.ts'

const { service } = await serviceForTests()

const apples = slice('apples', 1, () => ({ count: 0 }))
const pears = growing('pears', 1, (): { ripe: boolean }[] => [])

const plums = slice('plums', 3, () => ({ count: 0 }), {
  2: (old: { count: number }) => Object.assign(old, { count: 2 }),
  3: () => {
    throw new Error('half done')
  },
})

/** Keeps what a database would; `isFull` makes it refuse. */
function fileForTests(stored?: Map<string, StoredSlice>) {
  const disk = { isFull: false, written: [] as Change[][] }
  const write = (changes: Change[]) => {
    if (disk.isFull) throw Object.assign(new Error('database or disk is full'), { code: 'SQLITE_FULL' })
    disk.written.push(changes)
  }
  return { disk, store: new Store({ write, forget: () => {}, setAside: () => '', close: () => {} }, stored) }
}

/** A request that changes something, waits, and changes more. */
function waiting(store: Store, isWriting: boolean) {
  let goOn = () => {}
  const answer = store.serve(isWriting, async () => {
    apples().count++
    await new Promise<void>((resolve) => {
      goOn = resolve
    })
    pears().push({ ripe: true })
    return 'booked'
  })
  return { answer, goOn: () => goOn() }
}

test('only rows that differ are written, and what a waiting request has done goes with the others', async () => {
  const { disk, store } = fileForTests()
  store.run(() => pears().push(...Array.from({ length: 100 }, () => ({ ripe: false }))))
  const slow = waiting(store, true)
  await store.serve(false, async () => pears().push({ ripe: false }))
  slow.goOn()
  expect(await slow.answer).toBe('booked')
  await store.serve(true, async () => pears().length)
  const told = disk.written.map((changes) => changes.map(({ name, rows }) => `${name} ${[...rows.keys()]}`).sort())
  expect(told).toEqual([['pears 0,1,2,3'], ['apples 0', 'pears 3'], ['pears 3']])
})

test('on a full disk nothing is booked, also not beside a request that waits; reading goes on, and so does all with room', async () => {
  const warn = vi.spyOn(console, 'warn').mockClear().mockReturnValue()
  const { disk, store } = fileForTests()
  const pick = () => store.serve(true, async () => ++apples().count)
  await pick()
  const slow = waiting(store, true)
  disk.isFull = true
  await expect(pick()).rejects.toThrow('磁盘已满')
  expect(await store.serve(false, async () => apples().count++)).toBe(1)
  disk.isFull = false
  slow.goOn()
  await expect(slow.answer).rejects.toThrow('没有保存')
  expect(store.run(() => [apples().count, pears().length])).toEqual([1, 0])
  expect(await pick()).toBe(2)
  expect(warn).toHaveBeenCalledOnce()
})

test('a record that no text can be made of is taken back with all that was done beside it', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const { store } = fileForTests()
  await store.serve(true, async () => apples().count++)
  const endless: { ripe: boolean; inside?: object } = { ripe: true }
  endless.inside = endless
  const both = store.serve(true, async () => pears().push(endless) && apples().count++)
  await expect(both).rejects.toThrow('没有保存')
  expect(await store.serve(true, async () => [++apples().count, pears().length])).toEqual([2, 0])
})

test('steps of which one fails leave the stored value and its version as they were', () => {
  const { disk, store } = fileForTests(
    new Map([['plums', { version: 1, seeded: [], rows: ['{"count":1}'], value: { count: 1 } }]]),
  )
  expect(() => store.run(plums)).toThrow('half done')
  expect(() => store.run(plums)).toThrow('half done')
  store.run(() => apples().count++)
  expect(disk.written.flat().map(({ name }) => name)).toEqual(['apples'])
})

test('a stored record of a growing slice cannot be changed in place', () => {
  const store = new Store()
  store.run(() => pears().push({ ripe: false }))
  expect(() => store.run(() => Object.assign(pears()[0], { ripe: true }))).toThrow('read only')
  store.run(() => pears().splice(0, 1, { ripe: true }))
  expect(store.run(pears)).toEqual([{ ripe: true }])
})

test('new content is added to what people have left, and what they have deleted stays away', () => {
  const seed = () => ({
    goods: [
      { itemId: 'hat', price: 5 },
      { itemId: 'scarf', price: 5 },
      { itemId: 'new', price: 5 },
    ],
    cap: 1,
  })
  const stored = {
    goods: [
      { itemId: 'own', price: 9 },
      { itemId: 'hat', price: 8 },
    ],
    cap: 3,
  }
  const expected = { goods: [...stored.goods, { itemId: 'new', price: 5 }], cap: 3 }
  expect(newContent(stored, seed, new Set(['goods', 'cap', 'hat', 'scarf']))).toEqual(expected)
  expect(asItWas(stored)).toBe(stored)

  const texts = () => ['old', 'deleted', 'new'].map((id) => ({ id, text: 'revised', status: 'active' }))
  const own = { id: 'own', text: 'own', status: 'active' }
  const kept = revisedContent('status')([own, { id: 'old', text: '', status: 'draft' }], texts, new Set(['deleted']))
  expect(kept).toEqual([own, { id: 'old', text: 'revised', status: 'draft' }, texts()[2]])
})

test('a slice cannot be declared twice', () => {
  expect(() => slice('apples', 2, () => ({}))).toThrow('declared twice')
})

function isKnown(questionId: string): boolean {
  try {
    return Boolean(findQuestion(questionId))
  } catch {
    return false
  }
}

test('a world from before today opens with all that is in it', () => {
  const packed = readFileSync(new URL('./earlierWorld.json.br', import.meta.url))
  const slices: Record<string, { version: number; value: object }> = JSON.parse(String(brotliDecompressSync(packed)))
  const stored = new Map(
    Object.entries(slices).map(([name, { version, value }]): [string, StoredSlice] => [
      name,
      { version, seeded: [], rows: textsOf(value), value },
    ]),
  )
  const help = `These slices have a new version, and families have worlds of the old one. Give each declaration the step that
leads there, for new content \`{ <new version>: newContent }\`: apps/service/README.md tells how, under "State".
That gives no new field to records that are there: a field needs a step that fills it in.
The world of this test stays as it is.`
  // What is younger than that world has begun with version 1.
  const names = service.inWorld(() => Object.keys(allSlices()))
  const first = names.map((name): [string, { version: number }] => [name, { version: 1 }])
  expect(withoutStep(new Map([...first, ...stored])), help).toEqual([])

  const store = new Store(null, stored)
  store.seed((what, error) => {
    throw new Error(`${what}: ${error}`)
  })
  const lists: Record<string, () => unknown[]> = {
    accounts: people,
    attempts: allAttempts,
    beans: allBeanLines,
    credits: allCreditLines,
    messages: allMessages,
  }
  for (const [name, read] of Object.entries(lists)) {
    expect(store.run(read).length, name).toBe(Object.keys(slices[name].value).length)
  }
  const lost = store.run(() => allAttempts().filter(({ questionId }) => !isKnown(questionId)))
  const ids = new Set(lost.map(({ questionId }) => questionId))
  expect([...ids], 'Questions that were answered stay in the bank: their answers are shown with them').toEqual([])
})

test('a service that takes over knows who is signed in, though no token is stored', () => {
  const { disk, store } = fileForTests()
  const first = store.run(() => signIn(findPerson('parent')!))
  store.run(() => refresh(first.refreshToken))
  // That answer was lost, so the page asks again.
  const tokens = store.run(() => refresh(first.refreshToken)!)
  const rows = disk.written.flat().flatMap((change) => [...change.rows.values()])
  expect(rows.join()).not.toContain(tokens.refreshToken)
  store.run(() => {
    expect(personOfToken(tokens.accessToken).account).toBe('parent')
    expect(() => personOfToken(first.accessToken)).toThrow('登录已过期')
    expect(refresh(first.refreshToken)).toBeUndefined()
    expireTokens()
    expect(() => personOfToken(tokens.accessToken)).toThrow('登录已过期')
    expect(refresh(tokens.refreshToken)).toBeDefined()
  })
})
