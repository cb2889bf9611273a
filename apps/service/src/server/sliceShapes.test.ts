import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { expect, test, vi } from 'vitest'
import { isPlainObject } from '#domain/values.ts'
import '../service.ts'
import { loadRoutes } from '../routing.ts'
import { valueFromTexts } from './rows.ts'
import { allSlices, type Change, Store } from './store.ts'

// What the pupil's past holds depends on the day.
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-11-18T10:00:00+08:00') })
await loadRoutes((file, error) => {
  throw new Error(`${file}: ${error}`)
})

const file = fileURLToPath(new URL('./sliceShapes.txt', import.meta.url))

/** The fields that all of them have, with their types. */
function shapeOf(values: unknown[]): string {
  const given = values.filter((value) => value !== null && value !== undefined)
  if (given.length && given.every(Array.isArray)) return `[${shapeOf(given.flat())}]`
  if (!given.length || !given.every(isPlainObject))
    return [...new Set(given.map((value) => typeof value))].sort().join('|')
  const names = [...new Set(given.flatMap(Object.keys))].sort()
  // Under ids there are records of one kind.
  if (names.some((name) => !/^_?[a-z][A-Za-z_]*$/.test(name))) return `{*: ${shapeOf(given.flatMap(Object.values))}}`
  const common = names.filter((name) => given.every((record) => record[name] !== undefined))
  return `{${common.map((name) => `${name}: ${shapeOf(given.map((record) => record[name]))}`).join(', ')}}`
}

test('a slice of another shape has another version', async () => {
  const written: Change[] = []
  const store = new Store({ write: (changes) => written.push(...changes), forget() {}, setAside: () => '', close() {} })
  store.seed((what, error) => {
    throw new Error(`${what}: ${error}`)
  })
  const shapes = written.map(({ name, version, rows }) => {
    return [`${name} ${version}`, shapeOf([valueFromTexts([...rows.values()])])] as const
  })
  const before = new Map(
    readFileSync(file, 'utf8')
      .split('\n')
      .map((line) => line.split(': ', 1).concat(line.slice(line.indexOf(': ') + 2)) as [string, string]),
  )
  const changed = shapes.filter(([name, shape]) => (before.get(name) ?? shape) !== shape)
  const help = 'Families have these slices as they were: raise their versions, and give the step that leads there.'
  expect(
    changed.map(([name, shape]) => ({ name, was: before.get(name), is: shape })),
    help,
  ).toEqual([])
  const lines = shapes.map(([name, shape]) => `${name}: ${shape}\n`).sort()
  await expect(lines.join(''), 'With the new versions in place, `-u` notes the new shapes.').toMatchFileSnapshot(file)
})

test("the seeded world is the same whichever slice is read after the pupil's past", () => {
  const drawn = /[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}|\b[0-9a-f]{24,}\b|VL\d{15,}/g
  const worldRead = (names: string[]) => {
    const store = new Store()
    return store.run(() => {
      for (const name of names) store.read(name)
      const texts = Object.entries(allSlices()).map(([name, value]) => [name, JSON.stringify(value).replace(drawn, '')])
      return new Map(texts as [string, string][])
    })
  }
  const world = worldRead([])
  const turned = worldRead(['history', ...[...world.keys()].reverse()])
  expect([...turned].filter(([name, text]) => text !== world.get(name)).map(([name]) => name)).toEqual([])
})
