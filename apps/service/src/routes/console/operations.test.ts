import { expect, test } from 'vitest'
import type { RightsBatchResult, RightsQuestion, RightsStats } from '#api/copyrightAdminApi.ts'
import type { ErrorLogRecord } from '#api/errorLogsApi.ts'
import type { SmsConfig } from '#api/smsAdminApi.ts'
import { sendCode, useCode } from '#model/family/registration.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()

test("a forced minimum refuses its own app's older clients until a save leaves it out", async () => {
  const statusOf = async (type: string, path = '/tips') =>
    (await as.pupil.send('GET', path, undefined, { 'x-client-type': type, 'x-client-version': '1.2.9' })).status
  const version = { env: 'prod', app: 'desktop', latestVersion: '1.2.62' }
  await as.operator.put('/app/version', { ...version, forceMinVersion: '1.2.10' })
  const asked = [statusOf('desktop'), statusOf('desktop', '/app/version'), statusOf('mobile'), statusOf('h5')]
  expect(await Promise.all(asked)).toEqual([426, 200, 200, 200])
  await as.operator.put('/app/version', version)
  expect(await statusOf('desktop')).toBe(200)
})

test.each([
  [
    'a forced minimum that no client reaches',
    '/app/version',
    { app: 'desktop', latestVersion: '1.2.62', forceMinVersion: '12.6.2' },
  ],
  ['a version that no client can compare with', '/app/version', { app: 'desktop', latestVersion: 'abc' }],
  ['a charge below nothing', '/credits/feedback-policy', { submitCost: -1 }],
  ['a bonus that takes credits away', '/admin/payments/config', { promotion: { extraPct: -1 } }],
  ['a commission above the price', '/admin/partner/config', { agreementVersion: '1', commissionPct: 3 }],
])('%s is refused and changes nothing', async (_, path, body) => {
  const stored = () => as.operator.get(path === '/app/version' ? `${path}?app=desktop` : path)
  const before = await stored()
  expect((await as.operator.send('PUT', path, body)).status).toBe(400)
  expect(await stored()).toEqual(before)
})

test('clients are offered no version whose server is stopped, dropped or closed for rollback', async () => {
  const offered = async () =>
    (await as.nobody.get<{ version: string }[]>('/app/releases?inPool=true')).map(({ version }) => version)
  await as.operator.post('/admin/version-pool/slot/stop', { slot: 3 })
  expect(await offered()).toEqual(['1.2.62', '1.2.58'])
  const client = { 'x-client-type': 'desktop', 'x-client-version': '1.2.60' }
  const refusal = await as.pupil.send('GET', '/tips', undefined, client)
  expect([refusal.status, await refusal.json()]).toMatchObject([426, { targetVersion: '1.2.58' }])
  await as.operator.post('/admin/version-pool/slot/start', { slot: 3 })
  await as.operator.put('/admin/version-pool', { size: 2 })
  await as.operator.post('/admin/version-pool/attach', { clientVersion: '1.2.63' })
  expect(await offered()).toEqual(['1.2.63', '1.2.62', '1.2.60'])
  await as.operator.put('/admin/version-pool', { allowRollback: false })
  expect(await offered()).toEqual([])
})

test('times of versions come as Beijing writes them', async () => {
  await as.operator.put('/admin/version-pool', { size: 3 })
  for (const path of ['/admin/version-pool', '/app/version']) {
    const { updatedAt } = await as.operator.get<{ updatedAt: string }>(path)
    const clock = new Date(updatedAt).toLocaleString('sv', { timeZone: 'Asia/Shanghai' })
    expect(updatedAt.slice(0, 19).replace('T', ' ')).toBe(clock)
  }
})

test('a refusal is logged without its query, and found by Beijing time', async () => {
  await as.pupil.send('GET', '/nowhere?phone=13800000001')
  const find = (query: string) => as.operator.get<ErrorLogRecord[]>(`/admin/error-logs?path=nowhere&${query}`)
  const [record] = await find('status=404')
  expect(record.tenantId).toBe('t-family')
  expect(JSON.stringify(record)).not.toContain('13800000001')
  const minuteIn = (timeZone: string) =>
    new Date(record.ts).toLocaleString('sv', { timeZone }).slice(0, 16).replace(' ', 'T')
  expect(await find(`from=${minuteIn('Asia/Shanghai')}&to=${minuteIn('Asia/Shanghai')}`)).toHaveLength(1)
  expect(await find(`to=${minuteIn('UTC')}`)).toEqual([])
})

test('what fails in the console is not logged as a doing of the family that is signed in beside it', async () => {
  await as.parent.send('GET', '/admin/missing', undefined, { 'x-admin-token': 'test-token' })
  const [record] = await as.operator.get<ErrorLogRecord[]>('/admin/error-logs?path=/admin/missing')
  expect(record).toMatchObject({ status: 404 })
  expect(record.tenantId).toBeUndefined()
})

test('codes follow what operators configure, and the secret never comes back', async () => {
  const saved = { codeLength: 4, maxVerifyAttempts: 2, aliyun: { accessKeySecret: 's3cret' } }
  const config = await as.operator.put<SmsConfig>('/admin/sms/config', saved)
  expect(config.aliyun.accessKeySecret).toBe('__UNCHANGED__')
  const purpose = { phone: '13900000009', scene: 'register' } as const
  as.service.inWorld(() => {
    const { code } = sendCode(purpose, '10.0.0.7')
    for (const guess of ['x', 'y', code]) expect(() => useCode(purpose, guess)).toThrow('验证码不正确')
  })
  expect(await as.operator.get('/admin/sms/codes?ip=10.0.0.7')).toMatchObject({
    items: [{ status: 'failed', attempts: 2, debugCode: expect.stringMatching(/^\d{4}$/) }],
  })
})

test('a batch of tags that is sent again is undone to what stood before the first', async () => {
  const PATH = '/admin/copyright'
  const first = async () =>
    (await as.operator.get<{ items: RightsQuestion[] }>(`${PATH}/questions?pageSize=1`)).items[0]
  const { _id, copyright } = await first()
  const tag = (questionId = _id) =>
    as.operator.post<RightsBatchResult>(`${PATH}/batch-tag`, {
      tier: 'R4',
      reviewedBy: 'admin',
      questionIds: [questionId],
    })
  await tag()
  const { items } = await as.operator.get<{ items: RightsQuestion[] }>(`${PATH}/questions?pageSize=9`)
  await tag(items[8]._id)
  const { before } = await tag()
  expect((await first()).copyright?.tier).toBe('R4')
  await as.operator.post(`${PATH}/undo`, { items: before })
  expect((await first()).copyright).toEqual(copyright)
})

test('a batch undone leaves a question with the tag that it had before, also where that was the same', async () => {
  const PATH = '/admin/copyright'
  const read = () => as.operator.get<{ items: RightsQuestion[] }>(`${PATH}/questions?pageSize=2`)
  const ids = (await read()).items.map(({ _id }) => _id)
  const tag = (questionIds: string[]) =>
    as.operator.post<RightsBatchResult>(`${PATH}/batch-tag`, { tier: 'R4', reviewedBy: 'admin', questionIds })
  await tag(ids.slice(0, 1))
  const { items: stood } = await read()
  await as.operator.post(`${PATH}/undo`, { items: (await tag(ids)).before })
  expect((await read()).items).toEqual(stood)
})

test('undoing a batch leaves alone what a colleague has decided since', async () => {
  const PATH = '/admin/copyright'
  const { items } = await as.operator.get<{ items: RightsQuestion[] }>(`${PATH}/questions?pageSize=2`)
  const tag = (tier: string, questions: RightsQuestion[]) =>
    as.operator.post<RightsBatchResult>(`${PATH}/batch-tag`, {
      tier,
      reviewedBy: 'admin',
      questionIds: questions.map(({ _id }) => _id),
    })
  const { before } = await tag('unknown', items)
  await tag('R4', items.slice(1))
  const undo = () => as.operator.post(`${PATH}/undo`, { items: before })
  expect(await undo()).toEqual({ reverted: 1, requested: 2 })
  // As after a lost reply.
  expect(await undo()).toEqual({ reverted: 1, requested: 2 })
  const now = await as.operator.get<{ items: RightsQuestion[] }>(`${PATH}/questions?pageSize=2`)
  expect(now.items.map(({ copyright }) => copyright?.tier)).toEqual([items[0].copyright?.tier, 'R4'])
})

test('a question that was asked for several requirements stands in the bank once', async () => {
  const { items } = await as.operator.get<{ items: RightsQuestion[] }>('/admin/copyright/questions?pageSize=200')
  const stems = items.map(({ content }) => content)
  expect(stems.filter((stem, place) => stems.indexOf(stem) !== place)).toEqual([])
})

test('a question that is drawn for a pupil is the own work of the system, and not left to reviewers', async () => {
  const stats = () => as.operator.get<RightsStats>('/admin/copyright/stats')
  const before = await stats()
  const scope = { scopeType: 'subject', subject: '数学' }
  await as.newcomer.post('/students/s-xiaomiao/practice/requirement-question', scope)
  const { total, unknownGoverned } = await stats()
  expect([total, unknownGoverned]).toEqual([before.total + 1, before.unknownGoverned])
})
