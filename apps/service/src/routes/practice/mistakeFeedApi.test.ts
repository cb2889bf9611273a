import { expect, test } from 'vitest'
import type { QuestionDraft } from '#api/mistakeBookApi.ts'
import type { MistakeFeed } from '#api/mistakeFeedApi.ts'
import { drawAnew } from '#model/practice/drawnQuestions.ts'
import { questionSupply } from '#model/practice/questions.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { sampleOf } from '#seed/questionBank.ts'
import { fingerprintOf, patternWith } from '#seed/questions/pattern.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const feed = (query: string) => as.pupil.get<Required<MistakeFeed>>(`/mistake-book/students/s-xiaohe?${query}`)

test('the count on a filter is what choosing it shows', async () => {
  const { summary, items, truncated } = await feed('outcome=wrong&limit=1')
  expect([items.length, truncated]).toEqual([1, true])
  for (const [filter, count] of [
    ['range=week', summary.byRange?.week],
    ['source=paper', summary.bySource?.paper],
    ['subject=数学', summary.bySubject?.数学],
  ] as const) {
    expect((await feed(`outcome=wrong&${filter}`)).items).toHaveLength(count!)
    expect(count).toBeLessThan(summary.total!)
  }
})

test('each question that was missed has an entry of its own, also where one pattern has drawn both', async () => {
  const missed = as.service.inWorld(() => {
    const pattern = sampleOf(patternWith(fingerprintOf('m8s-two-heights-one-area'))!)
    return [0, 1].map(() => {
      const { _id: questionId, content } = questionSupply('s-xiaomiao').serve(drawAnew('s-xiaomiao', pattern, 0))
      recordAttempt({ studentId: 's-xiaomiao', questionId, answer: '?' })
      return content
    })
  })
  const { items } = await as.newcomer.get<Required<MistakeFeed>>('/mistake-book/students/s-xiaomiao')
  expect(items.map(({ questionText }) => questionText).sort()).toEqual(missed.sort())
})

test('a mistake stands under what its own question is about, not under a narrower point of the same requirement', async () => {
  as.service.inWorld(() => recordAttempt({ studentId: 's-xiaomiao', questionId: 'q-speed-bike', answer: '83' }))
  const { items } = await as.newcomer.get<Required<MistakeFeed>>('/mistake-book/students/s-xiaomiao')
  expect(items.find(({ myAnswer }) => myAnswer === '83')?.curriculumNames).toEqual(['常见的数量关系'])
})

test('a contribution is withdrawn once, with its draft', async () => {
  const withdraw = () => as.parent.del('/students/s-xiaohe/mistake-book/photo-1/contribution')
  await withdraw()
  expect((await feed('source=photo')).items[0].contributionState).toBe('archived')
  expect(await as.pupil.get<QuestionDraft[]>('/students/s-xiaohe/question-drafts')).toMatchObject([
    { status: 'promoted' },
  ])
  await expect(withdraw()).rejects.toThrow(/^400/)
})

test('operators read the same answers, and nobody else does', async () => {
  const path = '/admin/students/s-xiaohe/attempts'
  const [{ id }] = await as.operator.get<{ id: string }[]>(path)
  expect(await as.operator.get(`${path}/${id}`)).toEqual(await as.pupil.get(`/attempts/${id}?studentId=s-xiaohe`))
  await expect(as.parent.get(path)).rejects.toThrow(/^40[13]/)
  await expect(as.newcomer.get(`/attempts/${id}?studentId=s-xiaomiao`)).rejects.toThrow(/^404/)
})

test("what a paper still hides from the pupil isn't told by the mistake book either", async () => {
  const told = async (who: typeof as.pupil) => {
    const { items } = await who.get<Required<MistakeFeed>>('/mistake-book/students/s-xiaohe?source=paper')
    const entry = items.find(({ questionText }) => questionText?.includes('两边长分别是 3 和 7'))!
    return [entry.myAnswer, entry.correctAnswer, entry.wrongCause, Boolean(entry.analysis)]
  }
  expect(await told(as.parent)).toEqual(['13 或 17', '17', '概念不清', true])
  expect(await told(as.pupil)).toEqual(['13 或 17', undefined, undefined, false])
})
