import { expect, test } from 'vitest'
import type { FixIssueResult, StepSuggestResult, WritingGrade, WritingWorkspace } from '#api/writingApi.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const CARDS = '/students/s-xiaohe/writing/workspaces'
const read = (id: string) => as.pupil.get<WritingWorkspace>(`${CARDS}/${id}`)

test('only a changed step makes the later ones and the review stale', async () => {
  const { steps } = await read('w-planned')
  await as.pupil.patch(`${CARDS}/w-planned/steps/details`, steps.details)
  await as.pupil.post(`${CARDS}/w-planned/evaluate`, {})
  expect(await read('w-planned')).toMatchObject({ stepsPassed: true, callsUsed: 1, review: { cached: true } })

  await as.pupil.patch(`${CARDS}/w-planned/steps/details`, { items: [] })
  const card = await read('w-planned')
  expect(card.staleBy).toEqual({ opening: 'details', ending: 'details', evaluate: 'details' })
  expect(card).toMatchObject({ stepsPassed: false, review: { stale: true } })
  await expect(as.pupil.post(`${CARDS}/w-planned/evaluate`, {})).rejects.toThrow()
})

test('directions cost beans once for the same content', async () => {
  const ask = () => as.pupil.post<StepSuggestResult>(`${CARDS}/w-begun/suggest`, { stepKey: 'emotion' })
  const first = await ask()
  expect(first.cost).toBe(50)
  expect(await ask()).toEqual({ ...first, cost: 0 })
})

test('a fix costs beans once for the same passage of the same text', async () => {
  const problem = '「以经」应写作「已经」'
  const fix = (text: string) =>
    as.pupil.post<FixIssueResult>(`${CARDS}/w-graded/article/fix`, { text, quote: '天以经黑了', problem })
  const costs: number[] = []
  for (const text of ['天以经黑了。', '天以经黑了。', '那天以经黑了。']) costs.push((await fix(text)).cost)
  expect(costs).toEqual([10, 0, 10])
})

test('a long faultless text that shows little is told what to try', async () => {
  const text = '我走进院子，看见爷爷坐在门口等我，他说：“回来就好。”'.repeat(30)
  await as.pupil.put(`${CARDS}/w-graded/article`, { paragraphs: [{ id: 'p1', text }] })
  const grade = await as.pupil.post<WritingGrade>(`${CARDS}/w-graded/grade`, { force: true })
  expect([grade.weaknesses, grade.suggestions?.length]).toEqual([[], 1])
})
