import { expect, test } from 'vitest'
import type { ExamPaper, PaperAnalysisStatus } from '#api/examPapersApi.ts'
import type { SentenceCashResult, SentenceRound, SentenceSubmitResult } from '#api/sentenceApi.ts'
import type { WordformRoundStart } from '#api/wordformApi.ts'
import { pricing } from '#model/family/billing.ts'
import { allCreditLines, bookCredits, creditBalanceOf, spendingLeft } from '#model/family/credits.ts'
import { settingsOfFamily } from '#model/family/familySettings.ts'
import { findPupil } from '#model/family/pupils.ts'
import { makeImage } from '#model/family/teachingImages.ts'
import { chargeReuse } from '#model/practice/questionReuse.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { openPassages, requirePassage } from '#model/practice/readingPassages.ts'
import { isRead, readingsOf } from '#model/practice/readings.ts'
import { chargeSubmission, feedbackPolicy } from '#model/purse/feedback.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { chargePaper } from '#model/work/papers/paperCharges.ts'
import { papersOf } from '#model/work/papers/papers.ts'
import { OPEN_BOOK } from '#model/work/reading/classics.ts'
import { NOVEL_CHAPTERS } from '#seed/classics/chapters.ts'
import { PHRASES } from '#seed/cnPhrases.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service
const AT = '/students/s-xiaohe'
const PAPER = `${AT}/exam-papers/65f0c0ffee000000000000aa`
const EXPLAINED = `${AT}/exam-papers/questions/65f0c0ffee00000000000001/explain`

/** The statuses of the requests, one line for each. */
const outcomes = (requests: [method: string, path: string, body?: object][]) =>
  Promise.all(
    requests.map(
      async ([method, path, body]) => `${method} ${path} ${(await as.pupil.send(method, path, body)).status}`,
    ),
  )
const expectAll = async (status: number, requests: Parameters<typeof outcomes>[0]) =>
  expect(await outcomes(requests)).toEqual(requests.map(([method, path]) => `${method} ${path} ${status}`))

const AI_WORK: Parameters<typeof outcomes>[0] = [
  ['GET', `${AT}/practice/next?knowledgeNodeId=node-math-extremum`],
  ['POST', `${AT}/theorem-practice/vieta`, {}],
  ['POST', `${PAPER}/analyze-async`, {}],
  ['POST', `${PAPER}/knowledge-explain?force=1`, {}],
  ['POST', `${PAPER}/remediation/generate`, { questionIds: ['65f0c0ffee00000000000001'] }],
  ['POST', `${AT}/exam-papers/questions/65f0c0ffee00000000000001/rescan`, {}],
  ['POST', `${EXPLAINED}?force=1`, {}],
  ['POST', `${AT}/homework-tasks/batches`, { dateKey: '2026-01-05', text: '数学 第 3 页' }],
  ['POST', `${AT}/pet/chat/stream`, { message: '你好' }],
  ['POST', `/reading${AT}/sessions/s1/chat/stream`, { message: '你好' }],
  ['POST', `${AT}/cn-phrases/review-evaluate`, { phraseId: PHRASES[0].phraseId, answer: PHRASES[0].meaning }],
]

test('the time limit stops new rounds; what was begun goes on, and beans at stake can be taken', async () => {
  const round = await as.pupil.post<WordformRoundStart>(`${AT}/wordform/session/start`, { mode: 'new' })
  const { roundNo, verb } = await as.pupil.post<SentenceRound>(`${AT}/sentence/start`, {})
  const text = `My friends will ${verb} it.`
  const { nextToken } = await as.pupil.post<SentenceSubmitResult>(`${AT}/sentence/submit`, { roundNo, text })
  await as.parent.put(AT, { dailyLimitEnabled: true, dailyLimitMinutes: 0 })

  await expectAll(403, [
    ['POST', `${AT}/wordform/session/start`, { mode: 'new' }],
    ['POST', `${AT}/sentence/next`, { token: nextToken }],
    ['GET', `${AT}/vocabulary/reverse-review`],
    ['GET', `${AT}/collocations/review`],
    ['GET', `${AT}/cn-phrases/due`],
    ['POST', `${AT}/vocabulary/adaptive/start?level=junior`, {}],
    ['GET', `${AT}/practice/next?knowledgeNodeId=node-math-extremum`],
    ['GET', `${AT}/english-tree/word-drill`],
    ['GET', `/classics${AT}/books/${OPEN_BOOK.id}/chapters/${NOVEL_CHAPTERS.at(-1)?.index}`],
  ])
  const [begun, untouched] = inWorld(() => {
    const readings = readingsOf('s-xiaohe')
    const isBegun = ({ id }: Passage) =>
      Boolean(readings[id]?.answers.length) && !isRead('s-xiaohe', requirePassage(id))
    return [openPassages().find(isBegun), openPassages().find(({ id }) => !readings[id])].map((one) => ({
      passageId: one?.id,
    }))
  })
  await expectAll(403, [['POST', '/reading/students/s-xiaohe/sessions', untouched]])
  await as.pupil.post('/reading/students/s-xiaohe/sessions', begun)
  await as.pupil.post(`${AT}/wordform/session/start`, { mode: 'new', resumeSessionId: round.sessionId })
  expect(await as.pupil.post<SentenceCashResult>(`${AT}/sentence/cash`, {})).toMatchObject({ amount: 1 })
  await as.parent.put(AT, { dailyLimitEnabled: false })
})

test('a spent day and a debt stop every new work of a model, but not what is stored', async () => {
  await as.pupil.post(EXPLAINED, {})
  await as.parent.put(AT, { dailySpendLimitEnabled: true, dailySpendLimitCredits: 0 })
  await expectAll(403, AI_WORK)
  await as.parent.put(AT, { dailySpendLimitEnabled: false })

  const tenantId = 't-family'
  const amount = -1 - inWorld(() => creditBalanceOf(tenantId))
  inWorld(() => bookCredits({ tenantId, type: 'consume', scene: 'answer_analysis', amount }))
  await expectAll(402, AI_WORK)
  await as.pupil.post(EXPLAINED, {})
  inWorld(() => bookCredits({ tenantId, type: 'recharge', scene: 'recharge', amount: 500 }))
})

const CHILD = { studentId: 's-xiaomiao', tenantId: 't-newcomer' }
const QUESTION = 'q-physics-bridge'

test.each<[string, () => unknown]>([
  ['an answer', () => recordAttempt({ ...CHILD, questionId: QUESTION, answer: '1' })],
  ['a question that comes again', () => chargeReuse(findQuestion(QUESTION), CHILD.studentId)],
  ['a paper', () => chargePaper({ ...papersOf('s-xiaohe')[0], paidFor: [] }, CHILD.studentId)],
  ['a picture', () => makeImage(CHILD.studentId, { fingerprint: 'fp-q-math-cubes' }, 'analysis')],
  ['a report', () => chargeSubmission(CHILD)],
])('%s takes only what the day’s limit leaves', (_, work) =>
  inWorld(() => {
    pricing().questionReuseRate = 0.3
    feedbackPolicy().submitCost = 5
    const images = { enabled: true, model: 'qwen-image-2.0-pro-2026-06-22' }
    Object.assign(settingsOfFamily(CHILD.tenantId).teachingImage, images)
    const pupil = findPupil(CHILD.studentId)
    Object.assign(pupil, { dailySpendLimitEnabled: true, dailySpendLimitCredits: 1000 })
    pupil.dailySpendLimitCredits = 1000.1 - spendingLeft(pupil)
    const before = creditBalanceOf(CHILD.tenantId)
    work()
    expect(creditBalanceOf(CHILD.tenantId) - before).toBeCloseTo(-0.1)
    pupil.dailySpendLimitEnabled = false
  }),
)

test('what a child reports arrives, and brings no family into debt', async () => {
  inWorld(() => {
    const amount = 3 - creditBalanceOf('t-family')
    bookCredits({ tenantId: 't-family', type: 'consume', scene: 'answer_analysis', amount })
  })
  const feedback = { category: 'bug', content: '按钮点不动' }
  expect([
    await as.pupil.post('/feedback', feedback),
    await as.pupil.post('/questions/q-math-books/report', { studentId: 's-xiaohe' }),
    inWorld(() => allCreditLines().at(-1)),
  ]).toMatchObject([{ submitCharge: 3 }, { duplicate: false, submitCharge: 0 }, { studentId: 's-xiaohe' }])
  inWorld(() => bookCredits({ tenantId: 't-family', type: 'recharge', scene: 'recharge', amount: 500 }))
})

test('a paper is charged for the pages that are read, not for those that were read before', async () => {
  await as.nobody.put('/_control/papers/pace', { msPerStep: 1 })
  const pagesCharged = async (query = '') => {
    const before = inWorld(() => allCreditLines().length)
    await as.pupil.post(`${PAPER}/analyze-async${query}`, {})
    const status = () => as.pupil.get<PaperAnalysisStatus>(`${PAPER}/analyze-status`)
    await expect.poll(async () => (await status()).running).toBe(false)
    const steps = inWorld(() => allCreditLines().slice(before)).map(({ meta }) => meta?.sub)
    expect(steps.slice(-2)).toEqual(['analyze', 'gap'])
    return steps.length - 2
  }
  const { pages = [] } = await as.pupil.get<ExamPaper>(PAPER)
  await as.pupil.put(PAPER, { note: '最后一题没做完' })
  expect(await pagesCharged()).toBe(0)
  await as.pupil.put(`${AT}/exam-papers/pages/${pages[0].pageId}/rotation`, { rotate: 'left' })
  expect(await pagesCharged()).toBe(1)
  expect(await pagesCharged('?reExtract=1')).toBe(pages.length)
})
