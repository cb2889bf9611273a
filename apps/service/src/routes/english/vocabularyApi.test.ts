import { expect, onTestFinished, test, vi } from 'vitest'
import type { SelfCheckBaseline, SelfCheckItem, VocabCard, VocabularyReport } from '#api/vocabularyApi.ts'
import { addPupil } from '#model/family/pupils.ts'
import { isDue, review, unreviewed } from '#model/work/english/reviews.ts'
import { reviewWord } from '#model/work/english/vocabulary.ts'
import { TRAINING_WORDS } from '#seed/trainingWords.ts'
import { CONVERSION_PAIRS } from '#seed/wordFamilies.ts'
import { beginningOf, RIVALLED_WORDS, VOCAB_LEVELS, WORD_LIST } from '#seed/wordList.ts'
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

test('a card whose Chinese fits several words tells the beginning of the one it wants', () => {
  expect(['taxi', 'hurt', 'tooth', 'apple'].map(beginningOf)).toEqual([
    't 开头，4 个字母',
    'hu 开头，4 个字母',
    'to 开头，5 个字母',
    undefined,
  ])
  const names = new Set([...WORD_LIST, ...TRAINING_WORDS].map(({ word }) => word))
  expect([...RIVALLED_WORDS.keys()].filter((word) => !names.has(word))).toEqual([])
})

test('the cards are the report’s due words, and an answer takes a word out of both', async () => {
  const cards = await as.pupil.get<VocabCard[]>(`${AT}/reverse-review`)
  expect(cards.map(({ word }) => word)).toEqual((await report()).atRiskWords.map(({ word }) => word))
  const items = cards.slice(0, 2).map(({ vocabId }, at) => ({ vocabId, isCorrect: at === 0 }))
  const results = await as.pupil.post<{ delta: number }[]>(`${AT}/flashcard-submit`, { items })
  expect(results.map(({ delta }) => Math.sign(delta))).toEqual([1, -1])
  expect((await report()).atRiskWords).toHaveLength(cards.length - 2)
})

test.each([
  ['vocabulary/reverse-review', 'vocabulary/flashcard-submit', ({ vocabId }) => ({ vocabId, isCorrect: false })],
  ['collocations/review', 'collocations/review/submit', ({ phrase }) => ({ phrase, correct: false })],
  ['cn-phrases/due', 'cn-phrases/flashcard-submit', ({ phraseId }) => ({ phraseId, isCorrect: false })],
] as [string, string, (card: Record<string, string>) => object][])(
  'a card of %s that is answered in two windows counts once',
  async (due, submit, answerTo) => {
    const [card] = await as.pupil.get<Record<string, string>[]>(`/students/s-xiaohe/${due}`)
    const send = () => as.pupil.post(`/students/s-xiaohe/${submit}`, { items: [answerTo(card)] })
    const phrases = () => as.pupil.get('/students/s-xiaohe/cn-phrases/report')
    const first = [await send(), (await report()).weakWords, await phrases()]
    expect([await send(), (await report()).weakWords, await phrases()]).toEqual(first)
  },
)

test('a late answer to a card whose word was practised elsewhere tells the score of today', async () => {
  const [{ vocabId }] = await as.pupil.get<{ vocabId: string }[]>(`${AT}/reverse-review`)
  const miss = () => as.pupil.post(`${AT}/flashcard-submit`, { items: [{ vocabId, isCorrect: false }] })
  await miss()
  const practised = as.service.inWorld(() => reviewWord('s-xiaohe', vocabId, true))
  expect(await miss()).toEqual([{ applied: true, delta: 0, masteryScore: practised?.masteryScore }])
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

  for (const asked of [
    { content: 'Where can you read books?', options: ['museum', 'garden', 'library'], answer: 'AC' },
    { content: 'Who works at a school?\nA. teacher  B. farmer', answer: 'A' },
  ]) {
    const exam = { ...asked, type: 'choice', difficulty: 1, knowledgePointId: 'node-english-been' }
    const { questionId } = await as.operator.post<{ questionId: string }>('/admin/questions/import-exam', exam)
    await as.newcomer.post('/attempts', { studentId: 's-xiaomiao', questionId, answer: asked.answer })
  }
  expect((await cards()).map(({ word }) => word).sort()).toEqual(['library', 'museum', 'teach', 'teacher'])
})

test('what was missed in the evening is due all of the next day', () => {
  onTestFinished(() => void vi.useRealTimers())
  const at = (time: string) => vi.setSystemTime(Date.parse(`2026-09-${time}:00+08:00`))
  vi.useFakeTimers({ toFake: ['Date'] })
  at('16T20:00')
  const card = unreviewed()
  review('s-xiaohe', card, false)
  const isDueAt = (time: string) => at(time) && isDue(card)
  expect(['16T23:59', '17T00:00', '17T17:00'].map(isDueAt)).toEqual([false, true, true])
})

test('answered words give an estimate by themselves, and without any there is none', async () => {
  const pupilWith = (count: number, isNew = false) =>
    as.service.inWorld(() => {
      const { _id } = addPupil({ tenantId: 't-newcomer', name: '小词', stage: 'junior', grade: 7 })
      const words = WORD_LIST.filter(({ level }) => level === 'junior').slice(0, count)
      for (let turn = 0; turn < 6; turn++) for (const { word } of words) reviewWord(_id, word, turn > 0 || !isNew)
      return _id
    })
  const id = pupilWith(30)
  const at = `/students/${id}/vocabulary`
  const admin = as.signedIn('admin')
  const estimates = async () => {
    const { overall, levels } = await admin.get<VocabularyReport>(`${at}/report`)
    expect(overall.Nhat).toBeGreaterThanOrEqual(30)
    return levels.map(({ estimate }) => estimate?.measuredCount)
  }
  expect(await estimates()).toEqual([undefined, 30, undefined])
  for (const level of VOCAB_LEVELS) await admin.post(`${at}/estimates/${level}/recompute`)
  expect(await estimates()).toEqual([undefined, 30, undefined])

  // Too few for an estimate, but not none.
  const { overall, levels } = await admin.get<VocabularyReport>(`/students/${pupilWith(12)}/vocabulary/report`)
  expect([overall.Nhat, ...levels.map(({ estimate }) => estimate)]).toEqual([12, undefined, undefined, undefined])

  // What cards have taught counts as itself, and says nothing of other words.
  const taught = await admin.get<VocabularyReport>(`/students/${pupilWith(30, true)}/vocabulary/report`)
  expect(taught.levels[1]).toMatchObject({ masteredCount: 30, estimate: { ciLower: 30 } })
  expect(taught.overall.Nhat).toBeLessThan(45)
})
