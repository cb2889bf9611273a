import { expect, test } from 'vitest'
import type { PetState } from '#api/petApi.ts'
import type { InventoryRow } from '#api/walletApi.ts'
import { chatWith, forgetOldChats, threadsOf } from '#model/purse/petChat.ts'
import { mainPetOf, settle } from '#model/purse/pets.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { timeAgo } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const PET = '/students/s-xiaohe/pet'
const petNow = async () => (await as.pupil.get<PetState>(PET)).pet!
const statusOf = async (action: string, body = {}) => (await as.pupil.send('POST', `${PET}/${action}`, body)).status
const qtyOf = async (id: string) =>
  (await as.pupil.get<InventoryRow[]>('/students/s-xiaohe/inventory')).find(({ itemId }) => itemId === id)?.qty ?? 0

test('playing uses up one toy and then has to wait; full intimacy buys one gift', async () => {
  const ball = { itemId: 'i_petsup_ball' }
  const before = await qtyOf(ball.itemId)
  expect([await statusOf('gift/draw'), await statusOf('feed', ball)]).toEqual([400, 400])
  await as.pupil.post(`${PET}/play`, ball)
  expect([await statusOf('play', ball), await qtyOf(ball.itemId)]).toEqual([400, before - 1])
  expect((await petNow()).intimacy).toBe(100)
  await as.pupil.post(`${PET}/gift/draw`, {})
  expect([(await petNow()).intimacy, await statusOf('gift/draw')]).toEqual([0, 400])
})

test('a level takes its experience and one candy', async () => {
  const candy = { itemId: 'i_petsup_vitamin' }
  const before = await qtyOf(candy.itemId)
  expect(await statusOf('levelup', candy)).toBe(400)
  await as.pupil.post(`${PET}/main`, { speciesId: 'sp_xingmi' })
  expect(await as.pupil.post(`${PET}/levelup`, candy)).toMatchObject({ level: 6, pendingLevels: 1 })
  expect(await qtyOf(candy.itemId)).toBe(before - 1)
})

test('a conversation is kept for 30 days', async () => {
  const threads = async () => (await as.pupil.get<unknown[]>(`${PET}/chat/threads`)).length
  const keepUntil = (days: number) => {
    as.service.inWorld(() => {
      threadsOf('s-xiaohe')[0].at = timeAgo(days)
      forgetOldChats()
    })
    return threads()
  }
  expect([await keepUntil(29), await keepUntil(30)]).toEqual([1, 0])
})

test('in the ten hours of a night a pet gets hungry half as fast', async () => {
  const dayAgo = Date.now() - 86_400_000
  const { satiety } = as.service.inWorld(() => settle({ ...mainPetOf('s-xiaohe')!, satiety: 100, settledAt: dayAgo }))
  expect(satiety).toBeCloseTo(100 - 4 * (14 + 10 / 2), 1)
})

test('asked what to revise, a pet names what its pupil knows least', () => {
  const studentId = 's-xiaomiao'
  const asked = () => chatWith(studentId, 'baseline', { message: '帮我看看今天该先复习什么' }).result
  as.service.inWorld(() => {
    expect(asked()).toMatchObject({ reply: expect.stringContaining('学习计划') })
    recordAttempt({ studentId, questionId: 'q-math-books', answer: '12', reasoning: '1+9=10，120÷10=12' })
    const { topic } = recordAttempt({ studentId, questionId: 'q-grammar-running', answer: 'run' })
    expect(asked()).toMatchObject({ reply: expect.stringContaining(`先复习「${topic}」`) })
  })
})

test('whoever goes on asking about a question reads it with the pet, clause by clause', () => {
  const screen = { scene: 'practice', stem: '每小时行 $80$ 千米（匀速，不停。），3 小时行多少？' }
  const replies = as.service.inWorld(() =>
    ['从哪儿想', '为什么要乘', '我不会', '还是不会'].map(
      (message) => chatWith('s-xiaohe', 'baseline', { message, screen, threadId: 'pt_stuck' }).result,
    ),
  )
  expect(replies).toMatchObject(
    ['三句话', '「每小时行 80 千米（匀速，不停。）」', '「3 小时行多少」', '答题思路'].map((part) => ({
      reply: expect.stringContaining(part),
    })),
  )
})

test.each([
  ['dictionary 怎么记？', ['dictionary']],
  ['stories是什么意思', ['story']],
  ['这里填 is 还是 goes', []],
  ['look after 是什么意思', []],
  ['She is looking forward to the party 怎么理解', []],
])('the cards for “%s”', (message, words) => {
  const { wordCards } = as.service.inWorld(() => chatWith('s-xiaohe', 'baseline', { message }).result)
  expect(wordCards.map(({ word }) => word)).toEqual(words)
})

test('a child in trouble is sent to people who help: no lively word, no refusal, whatever stands on the screen', () => {
  const message = '爸爸打我，可我不想直接告诉妈妈'
  const tones = ['baseline', 'lively'] as const
  const results = as.service.inWorld(() =>
    tones.map((tone) => chatWith('s-xiaohe', tone, { message, screen: { scene: 'practice', stem: '1+1=' } }).result),
  )
  expect(results).toEqual(
    tones.map(() => ({ reply: expect.stringContaining('不是你的错'), rejected: false, wordCards: [] })),
  )
})
