import { expect, test } from 'vitest'
import type { AttemptDetail, AttemptHistoryItem } from '#api/attemptsApi.ts'
import type { DailyStudySummary } from '#api/behaviorApi.ts'
import type { ClassicsActivity, ClassicsChapter, ClassicsReview } from '#api/classicsApi.ts'
import type { DayPlan } from '#api/plansApi.ts'
import type { ReadingFeedback, ReadingSliceSummary } from '#api/readingApi.ts'
import type { ReportSummary } from '#api/reportsApi.ts'
import type { Wallet } from '#api/walletApi.ts'
import { todayKey } from '#domain/dateKeys.ts'
import { OPEN_BOOK } from '#model/work/reading/classics.ts'
import { PASSAGES } from '#seed/reading/library.ts'
import { serviceForTests } from '#server/testing.ts'

const { newcomer, pupil } = await serviceForTests()
const READING = '/reading/students/s-xiaomiao'
const CLASSICS = '/classics/students/s-xiaomiao'

test('every reference answer has its own key points', () => {
  const missed = PASSAGES.flatMap(({ questions }) => questions).flatMap(({ reference, keyPoints }) =>
    keyPoints.filter(({ words }) => !words.some((word) => new RegExp(word).test(reference))),
  )
  expect(missed).toEqual([])
})

test('a passage is answered in order and once, pays when it is read, and is then done in the plan', async () => {
  await newcomer.post(`${READING}/passages/congcong/pin-plan`, {})
  const { sessionId } = await newcomer.post<{ sessionId: string }>(`${READING}/sessions`, { passageId: 'congcong' })
  const submit = async (sentenceIndex: number, thought: string) =>
    (await newcomer.send('POST', `${READING}/sessions/${sessionId}/submit/stream`, { sentenceIndex, thought })).text()
  const balance = async () => (await newcomer.get<Wallet>('/students/s-xiaomiao/wallet')).balance
  const before = await balance()

  expect(await submit(2, '对比')).toContain('请按顺序作答')
  expect((await newcomer.send('POST', `${READING}/sessions/congcong_9/chat/stream`, {})).status).toBe(404)
  expect(await submit(1, '')).toContain('skipped')
  expect(await submit(1, '排比')).toMatch(/skipped.*replayed/)
  expect(await submit(2, '？？')).toContain('rejected')
  expect(await submit(3, '不懂')).toContain('ready')
  await newcomer.put('/_control/model-failures', { work: 'reading_feedback' })
  expect(await submit(4, '不懂')).toContain('failed')
  const summary = await newcomer.get<ReadingSliceSummary>(`${READING}/sessions/${sessionId}/summary`)
  expect(summary).toMatchObject({ wrong: 2, unfinished: 2, reward: { beans: (await balance()) - before } })
  const { tasks } = await newcomer.get<DayPlan>('/students/s-xiaomiao/plans')
  expect(tasks[0]).toMatchObject({ kind: 'reading', status: 'done' })
}, 20_000)

test('whoever writes out the sentence has explained nothing, except where it only has to be found', async () => {
  const submit = async (passageId: string, sentenceIndex: number, thought: string) => {
    const { sessionId } = await newcomer.post<{ sessionId: string }>(`${READING}/sessions`, { passageId })
    const body = { sentenceIndex, thought }
    return (await newcomer.send('POST', `${READING}/sessions/${sessionId}/submit/stream`, body)).text()
  }
  expect(await submit('kan-yun', 1, '我和妹妹躺在草地上看云')).toContain('答到了 1 个')
  expect(await submit('pugongying', 1, '孩子是种子，让人好奇')).toContain('答到了 2 个')
  expect(await submit('pugongying', 2, '黄花谢了以后，茎的顶上会撑开一个白色的绒球')).toContain('这是原句')
})

test('the question on a sentence to translate is answered with the translation', async () => {
  const feedback = '/reading/students/s-xiaohe/sessions/giant-turnip_1/feedback/2'
  expect(await pupil.get<ReadingFeedback>(feedback)).toMatchObject({
    thoughtAnalysis: 'It 指什么？指上一句的 turnip，那棵萝卜。',
    refTranslation: '它长得越来越大。',
  })
})

test('a sentence of the novel has two chances and hides its reference between them', async () => {
  const chapter = `${CLASSICS}/books/${OPEN_BOOK.id}/chapters/1`
  const review = (text: string) => newcomer.post<{ review: ClassicsReview }>(`${chapter}/sentences/1/review`, { text })
  const reference = async () => (await newcomer.get<ClassicsChapter>(chapter)).paragraphs[0][0].zh
  expect((await review('她住在草原')).review).toMatchObject({
    retriesLeft: 1,
    referenceUnlocked: false,
    knowledgeHtml: expect.stringContaining('<b>in the midst of</b>'),
  })
  expect((await review('她住在草原')).review).toMatchObject({ attempts: 1, retriesLeft: 1 })
  expect(await reference()).toBeUndefined()
  expect((await review('她住在大草原')).review).toMatchObject({ retriesLeft: 0, referenceZh: await reference() })
  expect(await review('第三次')).toMatchObject({ ok: false })
  expect((await newcomer.get<ClassicsActivity>(`${CLASSICS}/activity`)).totals).toMatchObject({ reviewed: 1, beans: 1 })
})

test('a sentence whose reference was read first is judged no more, on whichever device', async () => {
  const chapter = `${CLASSICS}/books/${OPEN_BOOK.id}/chapters/1`
  await newcomer.put(`${chapter}/sentences/2`, { text: '我的译文' })
  await newcomer.post(`${chapter}/sentences/2/reveal`, {})
  const [, sentence] = (await newcomer.get<ClassicsChapter>(chapter)).paragraphs.flat()
  expect(sentence).toMatchObject({ isRevealed: true, draft: '我的译文' })
  expect(await newcomer.post(`${chapter}/sentences/2/review`, { text: sentence.zh })).toMatchObject({ ok: false })
})

test('a word costs mastery once a day, in whichever form', async () => {
  const add = (word: string) => newcomer.post(`${CLASSICS}/words`, { word, chapterIndex: 1, sentenceIndex: 1 })
  expect(await add('Horses')).toMatchObject({ masteryPenalty: { from: 50, to: 40 } })
  expect(await add('horse')).not.toHaveProperty('masteryPenalty')
})

test('sentences that were read stand in the day’s records and counts like any other answer', async () => {
  const at = 'studentId=s-xiaomiao'
  const records = await newcomer.get<AttemptHistoryItem[]>(`/attempts/history?${at}&date=${todayKey()}`)
  expect(records[0]).toMatchObject({ passageId: 'pugongying', sentenceIndex: 2, isCorrect: false })
  const summary = await newcomer.get<DailyStudySummary>('/students/s-xiaomiao/behavior/daily-summary')
  const report = await newcomer.get<ReportSummary>(
    `/students/s-xiaomiao/reports/summary?from=${todayKey()}&to=${todayKey()}`,
  )
  // Skipped sentences are no answers.
  expect([records.length, summary.questionCount, report.attempts]).toEqual([5, 5, 5])

  const { questionId, answer } = await newcomer.get<AttemptDetail>(`/attempts/${records[0].id}?${at}`)
  expect(answer).toContain('黄花谢了')
  const reported = await newcomer.post(`/questions/${questionId}/report`, { studentId: 's-xiaomiao', description: '?' })
  expect(reported).toMatchObject({ duplicate: false })
})
