import { get } from 'node:http'
import { afterAll, expect, test } from 'vitest'
import type { TutorSession } from '#api/tutorSessionsApi.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { serviceForTests } from '#server/testing.ts'
import { startPublisher } from './publisher/server.ts'

const as = await serviceForTests()
const publisher = await startPublisher({ port: 0, backend: as.service.console, adminToken: 'test-token' })
afterAll(publisher.close)
const withoutToken = as.signedIn('admin')

const session = await as.pupil.post<TutorSession>('/sessions', { studentId: 's-xiaohe', topic: '因式分解' })
await as.pupil.post('/auth/avatar-image', { dataUrl: 'data:image/png;base64,AA==' })
const [attempt] = as.service.inWorld(() => attemptsOf('s-xiaohe'))

test.each([
  ['the path', 'GET', '/students/s-xiaohe/wallet'],
  ['a path that is spelt otherwise', 'GET', '/%73tudents/s-%78iaohe/wallet'],
  ['a path of another shape', 'GET', '/textbook-sync/s-xiaohe'],
  ['the query', 'GET', '/attempts/history?studentId=s-xiaohe'],
  ['the body', 'POST', '/behavior/events', { studentId: 's-xiaohe', events: [] }],
  ['a record', 'GET', `/sessions/${session._id}/progress`],
  ['her picture', 'GET', '/auth/avatar-image/u-pupil'],
])('a pupil named by %s is open to herself, her parent and operators only', async (_, method, path, body?: object) => {
  const callers = [as.pupil, as.parent, as.operator, as.newcomer, as.designer, as.nobody]
  const answers = await Promise.all(callers.map((caller) => caller.send(method, path, body)))
  expect(answers.map(({ status }) => status)).toEqual([200, 200, 200, 403, 403, 401])
})

test("one's own name opens no other pupil's records", async () => {
  const own = { studentId: 's-xiaomiao', to: '计算错误' }
  await expect(as.newcomer.post(`/attempts/${attempt.id}/error-arbitration`, own)).rejects.toThrow('404')
  await expect(as.parent.get('/students/s-xiaomiao/wallet')).rejects.toThrow('403')
  await expect(as.newcomer.del('/students/s-xiaomiao')).rejects.toThrow('403')
})

test.each(['/admin/feedback', '/%61dmin/feedback'])("%s asks for the operators' token", async (path) => {
  await expect(withoutToken.get(path)).rejects.toThrow('403')
  await expect(as.nobody.get(path)).rejects.toThrow('403')
  expect(await as.operator.get(path)).toBeInstanceOf(Array)
})

test("the operators' token needs no sign-in, and a wrong one is named as the cause", async () => {
  const ask = (token: string) => as.nobody.send('GET', '/credits/pricing', undefined, { 'x-admin-token': token })
  expect((await ask('test-token')).status).toBe(200)
  expect(await (await ask('rotated')).json()).toMatchObject({ message: expect.stringContaining('x-admin-token') })
  await expect(as.nobody.get('/credits/pricing')).rejects.toThrow('401')
  await expect(as.nobody.put('/settings/ai-debug', { enabled: true })).rejects.toThrow('403')
})

test("with the operators' token the operator acts, whoever is signed in beside it; /auth tells who that is", async () => {
  const token = { 'x-admin-token': 'test-token' }
  const ask = async (caller: typeof as.pupil, method: string, path: string, more = {}) =>
    (await caller.send(method, path, method === 'PUT' ? {} : undefined, { ...token, ...more })).json()
  // A parent who may use the console too is not meant by its token.
  await as.operator.post('/admin/families/t-family/admin', { enabled: true })
  expect(await ask(as.nobody, 'PUT', '/admin/version-pool')).toMatchObject({ updatedBy: 'admin' })
  for (const [caller, account] of [
    [as.pupil, 'xiaohe'],
    [as.operator, 'admin'],
  ] as const) {
    expect(await ask(caller, 'PUT', '/admin/version-pool')).toMatchObject({ updatedBy: 'admin' })
    expect(await ask(caller, 'GET', '/auth/me')).toMatchObject({ account })
  }
  expect(await ask(as.parent, 'PUT', '/admin/version-pool')).toMatchObject({ updatedBy: 'parent' })
  await as.operator.post('/admin/families/t-family/admin', { enabled: false })
  const expired = { authorization: 'Bearer gone' }
  expect(await ask(as.nobody, 'GET', '/notifications', expired)).toHaveProperty('items')
  expect(await ask(as.nobody, 'GET', '/auth/me', expired)).toMatchObject({ code: 'TOKEN_EXPIRED' })
})

test('only operators switch things for everybody', async () => {
  await expect(as.parent.put('/settings/capture-guard', { protect: true })).rejects.toThrow('403')
  await withoutToken.put('/settings/capture-guard', { protect: true })
  expect(await as.pupil.get('/settings/capture-guard')).toMatchObject({ protect: true })
})

test.each([
  ['a program on this machine', 200, {}],
  ['the page that a browser shows', 200, { origin: 'http://127.0.0.1:4173' }],
  ['the page in its window', 200, { origin: 'http://vellora.localhost' }],
  ['the page in Electron', 200, { origin: 'vellora://page' }],
  ['a web site', 403, { origin: 'https://evil.example' }],
  ['a web site with a similar name', 403, { origin: 'http://localhost.evil.example' }],
  ['a page without an address', 403, { origin: 'null' }],
  ['a web site whose name points here', 403, { host: 'evil.example:3000' }],
])('%s is answered with %i at every door', async (_, status, more) => {
  const { pupils, console } = as.service
  const doors = [
    `${pupils}/health`,
    `${pupils}/credits/pricing`,
    `${console}/admin/feedback`,
    new URL('/socket.io/?EIO=4&transport=polling', pupils),
    `http://127.0.0.1:${publisher.port}/health`,
  ]
  const asked = doors.map((url) => statusOf(url, { 'x-admin-token': 'test-token', ...more }))
  expect(await Promise.all(asked)).toEqual(asked.map(() => status))
})

/** `fetch` sets a `Host` of its own. */
const statusOf = (url: string | URL, headers: Record<string, string>) =>
  new Promise((resolve, reject) => {
    get(url, { headers }, (answer) => resolve(answer.resume().statusCode)).once('error', reject)
  })

test("the controls refuse every web page but the service's own", async () => {
  const from = async (origin: string) => (await as.nobody.send('DELETE', '/_control/fault', {}, { origin })).status
  const own = new URL(as.service.pupils).origin
  expect(await Promise.all(['https://example.com', 'http://127.0.0.1:1', 'null', own].map(from))).toEqual([
    403, 403, 403, 200,
  ])
})
