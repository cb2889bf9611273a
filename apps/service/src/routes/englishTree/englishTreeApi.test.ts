import { expect, test } from 'vitest'
import type {
  CandyClaimResult,
  EnglishTreeCandies,
  EnglishTreeGrowth,
  LeafDrillQuestion,
  WordStudyRecord,
} from '#api/englishTreeApi.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { addQuestion, findQuestion } from '#model/practice/questions.ts'
import { englishTree } from '#model/work/english/englishTree.ts'
import { candyRules } from '#model/work/english/englishTreeCandies.ts'
import { REQUIREMENT_CODES } from '#seed/englishTree/requirements.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service
const PUPIL = '/students/s-xiaomiao'
const get = <T>(path: string) => as.newcomer.get<T>(`${PUPIL}/english-tree/${path}`)

async function answerRightly(scope: object, more = {}) {
  const asked = { scopeType: 'req', ...scope }
  const { _id } = await as.newcomer.post<PracticeQuestion>(`${PUPIL}/practice/requirement-question`, asked)
  const { answer } = inWorld(() => findQuestion(_id))
  await as.newcomer.post('/attempts', { studentId: 's-xiaomiao', questionId: _id, answer, durationMs: 40_000, ...more })
}

test.each(['短语动词', '问候告别'])('a right answer at %s ripens its own candy, which pays once', async (point) => {
  const { twigs } = inWorld(englishTree)
  const { id, leaves } = twigs.find(({ label }) => label === point)!
  const before = await get<EnglishTreeGrowth>('growth')
  const englishTreeLeafCounts = Object.fromEntries(twigs.map((twig) => [twig.id, 3]))
  await answerRightly({ reqId: leaves[0].reqId, subject: '英语' }, { englishTreeLeafCounts })
  inWorld(() => Object.assign(candyRules(), { matureThreshold: 2 }))
  expect((await get<EnglishTreeCandies>('candies')).items.filter(({ mature }) => mature)).toMatchObject([
    { twigId: id },
  ])
  const claim = () => as.newcomer.post<CandyClaimResult>(`${PUPIL}/english-tree/candies/${id}/claim`)
  expect(await claim()).toMatchObject({ ok: true, beans: 1, progress: 1 })
  expect(await claim()).toEqual({ ok: false, reason: 'NOT_MATURE' })
  expect((await get<EnglishTreeGrowth>('growth')).growth).toBeGreaterThan(before.growth)
})

test('every word leaf can come to full green, and every grammar point of the table has its requirement', () => {
  const { leaves, twigs } = inWorld(englishTree)
  const tooFew = leaves.filter(({ words }) => words && words.length < 4)
  expect(tooFew.map(({ label }) => label)).toEqual([])
  const reqIds = new Map(twigs.map(({ label, leaves }) => [label, leaves[0].reqId]))
  const lost = [...REQUIREMENT_CODES].filter(([point, code]) => !reqIds.get(point)?.endsWith(code))
  expect(lost).toEqual([])
})

test("practice stored under the tree's own name for a grammar point still counts for it", async () => {
  const { leafKey } = inWorld(englishTree).twigs.find(({ label }) => label === '反身代词')!.leaves[0]
  const stage = async () => (await get<{ leafStages: Record<string, number> }>('progress')).leafStages[leafKey]
  const before = await stage()
  const asked = QUESTIONS.find(({ subject }) => subject === '英语')!
  inWorld(() => addQuestion({ ...asked, _id: 'old', reqId: 'etree.反身代词' }))
  await as.newcomer.post('/attempts', {
    studentId: 's-xiaomiao',
    questionId: 'old',
    answer: asked.answer,
    durationMs: 9000,
  })
  expect(await stage()).toBe(before + 1)
})

test('after a wrong answer the drill goes on to another word, and comes back to the missed one at the end', async () => {
  const { leafKey, words } = inWorld(englishTree).leaves.find((leaf) => leaf.words && leaf.words.length > 2)!
  const ids = words!.map(({ vocabId }) => vocabId)
  const asked: string[] = []
  for (let round = 0; round <= ids.length; round++) {
    const { questionId } = await get<LeafDrillQuestion>(`word-drill?leafKey=${encodeURIComponent(leafKey)}`)
    asked.push(questionId)
    const optionId = round === 0 ? 'wrong' : questionId
    await as.newcomer.post(`${PUPIL}/english-tree/word-drill/submit`, { questionId, optionId, leafKey })
  }
  expect(asked).toEqual([...ids, ids[0]])
})

test('practice on a root word shows on its study card; a word that the tree lacks has none', async () => {
  await answerRightly({ word: 'egg' })
  expect(await get<WordStudyRecord>('word-study?word=egg')).toMatchObject({
    baseLevel: 1,
    attempts: [{ correct: true }],
  })
  await expect(get('word-study?word=../icons')).rejects.toThrow('不在英语树')
})

test('two misses running at the second step of a root word lead back to the first, which begins anew', async () => {
  const level = async () => (await get<WordStudyRecord>('word-study?word=play')).baseLevel
  const master = () => answerRightly({ word: 'play' }, { reasoning: '先读懂整句话，再想这个词' })
  const miss = async () => {
    const asked = { scopeType: 'req', word: 'play' }
    const { _id } = await as.newcomer.post<PracticeQuestion>(`${PUPIL}/practice/requirement-question`, asked)
    await as.newcomer.post('/attempts', { studentId: 's-xiaomiao', questionId: _id, answer: 'x', durationMs: 40_000 })
  }
  const answers = [master, master, miss, master, miss, miss, master, master]
  const levels: unknown[] = []
  for (const send of answers) {
    await send()
    levels.push(await level())
  }
  expect(levels).toEqual([1, 2, 2, 2, 2, 1, 1, 2])
})
