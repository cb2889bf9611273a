import { afterAll, expect, test } from 'vitest'
import { startService } from './service.ts'

const service = await startService({ stateFile: null, adminToken: 't', port: 0, consolePort: 0 })
afterAll(service.close)

const post = (url: string, body: object, headers = {}) =>
  fetch(url, {
    method: 'POST',
    headers: { 'content-type': 'application/json', ...headers },
    body: JSON.stringify(body),
  })

const signedIn = post(`${service.pupils}/auth/login`, { account: 'xiaohe', password: 'xiaohe123' }).then(
  (answer) => answer.json() as Promise<{ accessToken: string; refreshToken: string }>,
)

async function chat(): Promise<{ pieces: string[]; kinds: string[] }> {
  const { accessToken } = await signedIn
  const answer = await post(
    `${service.pupils}/students/s-xiaohe/pet/chat/stream`,
    { message: '你好' },
    { authorization: `Bearer ${accessToken}` },
  )
  const pieces: string[] = []
  const decoder = new TextDecoder()
  for await (const piece of answer.body!) pieces.push(decoder.decode(piece, { stream: true }))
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
  await post(`${new URL(service.pupils).origin}/_control/fault`, { kind, match: '/chat/stream' })
  expect((await chat()).kinds.at(-1)).toBe(last)
})

test('a refresh token works once, an expired access token not at all', async () => {
  const me = (token: string) => fetch(`${service.pupils}/auth/me`, { headers: { authorization: `Bearer ${token}` } })
  const { accessToken, refreshToken } = await signedIn
  expect((await me(accessToken)).status).toBe(200)
  await post(`${service.pupils}/_control/expire-tokens`, {})
  expect((await me(accessToken)).status).toBe(401)
  const next = await (await post(`${service.pupils}/auth/refresh`, { refreshToken })).json()
  expect((await me(next.accessToken)).status).toBe(200)
  expect((await post(`${service.pupils}/auth/refresh`, { refreshToken })).status).toBe(401)
})
