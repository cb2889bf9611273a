import { existsSync, readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { expect, test, vi } from 'vitest'
import { attemptsOf } from '#model/practice/attempts.ts'
import { answer, routes } from '#server/answer.ts'
import { serviceForTests } from '#server/testing.ts'
import { startService } from './service.ts'

const as = await serviceForTests()

const fault = (kind: string, match: string) => as.nobody.post('/_control/fault', { kind, match })

async function chat(): Promise<{ pieces: string[]; kinds: string[] }> {
  const { body } = await as.pupil.send('POST', '/students/s-xiaohe/pet/chat/stream', { message: '你好' })
  const pieces: string[] = []
  const decoder = new TextDecoder()
  for await (const piece of body!) pieces.push(decoder.decode(piece, { stream: true }))
  const frames = pieces.join('').split('\n\n').slice(0, -1)
  return { pieces, kinds: frames.map((frame) => JSON.parse(frame.slice('data: '.length)).type) }
}

test('a stream arrives in pieces that end inside its frames', async () => {
  const { pieces, kinds } = await chat()
  expect(pieces.length).toBeGreaterThan(3)
  expect(pieces.slice(0, -1).filter((piece) => piece.endsWith('\n\n'))).toEqual([])
  expect([kinds.at(0), kinds.at(-1)]).toEqual(['token', 'done'])
})

test.each([
  ['stream-error', 'error'],
  ['stream-end', 'token'],
])('the switchboard makes it end with %s', async (kind, last) => {
  await fault(kind, '/chat/stream')
  expect((await chat()).kinds.at(-1)).toBe(last)
})

test.each([
  ['drop', 0],
  ['lost-reply', 1],
])('the fault %s leaves the caller without a reply and records %d answers', async (kind, recorded) => {
  const count = () => as.service.inWorld(() => attemptsOf('s-xiaomiao').length)
  const before = count()
  await fault(kind, '/attempts')
  const sent = as.newcomer.post('/attempts', { studentId: 's-xiaomiao', questionId: 'q-math-books', answer: '12' })
  await expect(sent).rejects.toThrow('fetch failed')
  expect(count() - before).toBe(recorded)
})

test.each(['__proto__', '1e308'])('%s in path and query makes no route fail', async (nonsense) => {
  const names = ['date', 'dateKey', 'from', 'to', 'days', 'weeks', 'limit', 'subject', 'period', 'knowledgeNodeId']
  // Each of them twice.
  const query = new URLSearchParams([
    ['studentId', 's-xiaohe'],
    ...[...names, ...names].map((name) => [name, nonsense]),
  ])
  const paths = routes
    .filter(({ address, door }) => address.startsWith('GET ') && door !== 'control')
    .map(({ address }) =>
      address
        .slice(4)
        .replace(/(?<=\/(?:students|children)\/):\w+/, 's-xiaohe')
        .replace(/:\w+/g, nonsense),
    )
  const statuses = await Promise.all(
    paths.map(async (path) => `${(await as.operator.send('GET', `${path}?${query}`)).status} ${path}`),
  )
  expect(statuses.length).toBeGreaterThan(200)
  expect(statuses.filter((status) => status.startsWith('5'))).toEqual([])
})

test('a route that is given twice stops the start, unless that is lenient', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const options = { stateFile: null, adminToken: 't', port: 0, consolePort: 0 }
  answer<null>('GET /students/:someone/wallet', () => null)
  await expect(startService({ ...options, lenient: false })).rejects.toThrow('GET /students/:someone/wallet')
  await (await startService({ ...options, lenient: true })).close()
  routes.pop()
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('left out GET /students/:someone/wallet'))
})

test('each namespace is answered by one file, which has its name', () => {
  const names = readdirSync(new URL('./routes/', import.meta.url), { recursive: true, encoding: 'utf8' })
    .map((file) => basename(file))
    .filter((name) => name.endsWith('Api.ts'))
  const isOfPage = (name: string) =>
    existsSync(new URL(`../../../packages/ui/src/service/api/${name}`, import.meta.url))
  expect(names.filter((name, place) => !isOfPage(name) || names.indexOf(name) < place)).toEqual([])
})
