import type { Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { allAttempts } from '../../apps/service/src/model/practice/attempts.ts'
import { accounts, planExtremum, signIn, startWorld } from './support.ts'

const world = await startWorld()
planExtremum(world)
// Nothing rests, so that each point asks its first question.
world.service.inWorld(() => allAttempts().splice(0))
const paperRow = '65f0c0ffee00000000000001'

interface Attempt {
  submission: Record<string, unknown>
  result: { isCorrect: boolean; isPerfect: boolean }
}

/** What the service has got so far, oldest first. */
const attempts = async () => (await world.control<{ list: Attempt[] }>('GET /attempts')).list
const penalties = async () => (await world.control<{ penalties: object[] }>('GET /behavior')).penalties

let page: Page

beforeAll(async () => {
  // The verdict comes with the answer to the submission, so that these journeys end with the practice page.
  await world.control('PUT /attempts', { stream: false })
  page = await world.open()
  await signIn(page, accounts.pupil)
})

const visit = (query: string) => page.evaluate((hash) => location.assign(hash), `#/session?${query}`)

/** Opens a visit and waits for its question. */
async function practise(query: string): Promise<void> {
  await visit(query)
  await submitButton().waitFor()
}

const submitButton = () => page.getByRole('button', { name: '提交正式作答' })
const reasoning = () => page.getByRole('textbox', { name: '答题思路' })

/** Submits, and returns what arrived; the page has then moved on to the feedback. */
async function submit(): Promise<Attempt> {
  const before = (await attempts()).length
  await submitButton().click()
  await page.waitForFunction(() => location.hash.startsWith('#/feedback'))
  await submitButton().waitFor({ state: 'detached' })
  const list = await attempts()
  expect(list).toHaveLength(before + 1)
  return list.at(-1)!
}

test('from sign-in through a question of every type to a submitted answer', async () => {
  await practise('node=node-math-extremum')
  await reasoning().fill('要先配方，才能看出开口方向和对称轴。')
  await page.getByRole('radio', { name: '15' }).click()
  const choice = await submit()
  expect(choice.submission).toMatchObject({ answer: 'B', planTaskId: 'node-math-extremum', mode: 'formal' })
  expect(choice.result).toMatchObject({ isCorrect: true, isPerfect: true })

  await practise('node=node-math-books')
  await reasoning().pressSequentially('科普书 1 份', { delay: 5 })
  await page.getByRole('textbox', { name: '答案' }).fill('12')
  const fill = await submit()
  expect(fill.submission).toMatchObject({ answer: '12', reasoningInputStats: { editCount: 6, charsTyped: 6 } })
  expect(fill.result.isCorrect).toBe(true)

  await practise('node=node-math-absolute')
  await reasoning().fill('绝对值只管竖线里面')
  for (const [left, right] of [
    ['|−5|', '5'],
    ['−|3|', '−3'],
    ['|2 − 9| + 1', '8'],
    ['−|−2| · 2', '−4'],
  ]) {
    await page.locator(`[data-left="${left}"]`).click()
    await page.locator(`[data-right="${right}"]`).click()
  }
  expect((await submit()).result.isCorrect).toBe(true)

  await practise('node=node-science-seeds')
  await reasoning().fill('两组要放在一起比较，其他条件必须一样才公平。')
  await page.getByRole('textbox', { name: '答案' }).fill('只改变有没有光，种子、水、空气和温度都相同')
  expect((await submit()).result.isCorrect).toBe(true)

  expect(await penalties()).toEqual([])
})

test('the reasoning can be a photo', async () => {
  await practise('node=node-biology-starch')
  await page.getByRole('radio').first().click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '拍照录入' }).click()
  // This browser has no camera.
  await page.getByRole('button', { name: '从相册选' }).click()
  const photo = await page.screenshot({ type: 'jpeg' })
  const reading = page.getByText('正在识别拍照思路').waitFor()
  await (await chooser).setFiles({ name: '草稿.jpg', mimeType: 'image/jpeg', buffer: photo })
  await reading
  await expect.poll(() => reasoning().inputValue()).toContain('先圈出题目里的条件')
  expect((await submit()).submission.reasoning).toContain('先圈出题目里的条件')
})

test.each([
  [
    'a knowledge point',
    'node=node-physics-bridge',
    '速度、路程与时间',
    '结束学习 ✕',
    { knowledgeNodeId: 'node-physics-bridge' },
  ],
  [
    'a part of the curriculum',
    `rscope=${encodeURIComponent('{"scopeType":"req","reqId":"LM2026.小学|词法|动词.content.bc717459","subject":"英语"}')}&name=完成时&from=etree`,
    '完成时',
    '结束学习 · 回英语树 ✕',
    { scope: { scopeType: 'req' } },
  ],
  ['a wrong question of a paper', `remedy=${paperRow}`, '错题重练', '返回试卷 →', { topic: '等腰三角形' }],
  ['a theorem', 'thm=vieta&k=proof', '定理练习 · 韦达定理', '返回定理卡 →', null],
])('questions are made for %s', async (_source, query, title, end, session) => {
  await practise(query)
  await page.getByRole('heading', { name: title }).waitFor()
  await page.getByRole('button', { name: end }).waitFor()
  await reasoning().fill('先看条件，再想方法。')
  const option = page.getByRole('radio').first()
  const field = page.getByRole('textbox', { name: '答案' })
  await option.or(field).waitFor()
  if (await option.isVisible()) await option.click()
  else await field.fill('36°')
  const { submission } = await submit()
  const { list } = await world.control<{ list: { _id: string }[] }>('GET /sessions')
  const own = list.find(({ _id }) => _id === submission.sessionId)
  if (session) expect(own).toMatchObject(session)
  else expect(submission.sessionId).toBeNull()
})

test('a page that can give no question is left for free', async () => {
  await visit('node=limit')
  await page.getByText('今日学习时长已达上限').waitFor()
  const before = await penalties()
  await page.getByRole('button', { name: '返回首页' }).click()
  await page.waitForFunction(() => location.hash === '#/')
  await visit('node=balance')
  await page.getByRole('button', { name: '已充值,重新检测' }).waitFor()
  expect(await penalties()).toEqual(before)
})
