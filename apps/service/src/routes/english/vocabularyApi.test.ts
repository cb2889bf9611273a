import { expect, test } from 'vitest'
import type { SelfCheckBaseline, SelfCheckItem, VocabCard, VocabularyReport } from '#api/vocabularyApi.ts'
import { TRAINING_WORDS } from '#seed/trainingWords.ts'
import { CONVERSION_PAIRS } from '#seed/wordFamilies.ts'
import { VOCAB_LEVELS, WORD_LIST } from '#seed/wordList.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const AT = '/students/s-xiaohe/vocabulary'
const report = () => as.pupil.get<VocabularyReport>(`${AT}/report`)

test('the word list fills every level, and no meaning on a card fits two words', () => {
  const words = [...WORD_LIST, ...TRAINING_WORDS]
  expect(words.length).toBeGreaterThanOrEqual(600)
  for (const level of VOCAB_LEVELS) expect(words.filter((word) => word.level === level).length).toBeGreaterThan(100)
  expect(new Set(words.map(({ meaning }) => meaning)).size).toBe(words.length)
  const names = new Set(words.map(({ word }) => word))
  expect(CONVERSION_PAIRS.filter(({ to }) => !names.has(to.word))).toEqual([])
})

test('the cards are the report’s due words, and an answer takes a word out of both', async () => {
  const cards = await as.pupil.get<VocabCard[]>(`${AT}/reverse-review`)
  expect(cards.map(({ word }) => word)).toEqual((await report()).atRiskWords.map(({ word }) => word))
  const items = cards.slice(0, 2).map(({ vocabId }, at) => ({ vocabId, isCorrect: at === 0 }))
  const results = await as.pupil.post<{ delta: number }[]>(`${AT}/flashcard-submit`, { items })
  expect(results.map(({ delta }) => Math.sign(delta))).toEqual([1, -1])
  expect((await report()).atRiskWords).toHaveLength(cards.length - 2)
})

test('who claims to know the invented words gets a baseline that the estimate leaves out', async () => {
  const { items } = await as.pupil.post<{ items: SelfCheckItem[] }>(`${AT}/self-check/items?level=senior&size=40`, {})
  await as.pupil.post(`${AT}/self-check/submit`, {
    level: 'senior',
    items: items.map((item) => ({ ...item, known: true })),
  })
  expect(await as.pupil.get<SelfCheckBaseline>(`${AT}/self-check/senior`)).toMatchObject({
    reliable: false,
    correctedRate: 0,
  })
  expect((await report()).levels[2].estimate?.probeCount).toBe(0)
})

test('a card is reported once', async () => {
  const send = () => as.pupil.post(`${AT}/report`, { vocabId: 'v-apple', type: 'meaning', description: '释义不对' })
  expect([await send(), await send()]).toEqual([{ duplicate: false }, { duplicate: true }])
})

test('what an English question asks for comes up on the cards', async () => {
  const cards = async () => (await as.newcomer.get<VocabCard[]>('/students/s-xiaomiao/vocabulary/reverse-review')) ?? []
  expect(await cards()).toEqual([])
  await as.newcomer.post('/attempts', { studentId: 's-xiaomiao', questionId: 'q-english-borrow-2', answer: 'taught' })
  expect((await cards()).map(({ word }) => word)).toEqual(['teach'])
})
