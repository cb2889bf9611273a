import { expect, test } from 'vitest'
import type { AttemptDetail, AttemptResult } from '#api/attemptsApi.ts'
import type { DefectProbeStep } from '#api/defectMiningApi.ts'
import { creditBalanceOf } from '#model/family/credits.ts'
import { addPupil } from '#model/family/pupils.ts'
import {
  addQuestion,
  correctAnswer,
  findQuestion,
  type Question,
  questionSupply,
  withdrawQuestion,
} from '#model/practice/questions.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { formsOf, sampleOf, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { fingerprintOf, patternWith } from '#seed/questions/pattern.ts'
import { serviceForTests } from '#server/testing.ts'

const { newcomer, service } = await serviceForTests()
const studentId = 's-xiaomiao'

test.each([
  ['mastered', ['放学晚了远远就能看见灯光', '没有人等的话，灯就不会亮着', '外婆是在等我回家'], true, 'applied'],
  ['not_mastered', ['不知道', '我不会', '忘了'], null, 'skipped'],
])(
  'what rules can’t judge costs nothing, and the follow-up decides: %s',
  async (verdict, replies, isCorrect, status) => {
    const answer = '因为这盏灯用了很多年，已经像家里的一个人一样了。'
    const given = {
      studentId,
      questionId: 'q-chinese-passage',
      answer,
      reasoning: '从最后一句话想到的',
      durationMs: 60_000,
    }
    const result = await newcomer.post<AttemptResult>('/attempts', given)
    expect(result).toMatchObject({ isCorrect: null, evidenceStatus: 'pending', masteryDelta: 0 })

    const { attemptId } = result
    const ask = (reply?: string) =>
      newcomer.post<DefectProbeStep>(`/students/${studentId}/defect-mining/probe`, { attemptId, answer: reply })
    await ask()
    let step: DefectProbeStep | undefined
    for (const reply of replies) step = await ask(reply)
    expect(step).toMatchObject({ done: true, verdict })
    expect(await ask()).toEqual(step)
    const detail = await newcomer.get<AttemptDetail>(`/attempts/${attemptId}?studentId=${studentId}`)
    expect(detail).toMatchObject({ isCorrect, evidenceStatus: status })
  },
)

test.each([
  ['q-math-books', '120÷10', '「120÷10」算出来是多少?', '12', 'mastered', true],
  ['q-math-books', '120÷10', '「120÷10」算出来是多少?', '13', 'not_mastered', null],
  ['q-math-books', '12或13', '只能留一个答案:写下你留的那个。', '12', 'mastered', true],
  ['q-word-mend', '操场还是椅子', '只能留一个答案:写下你留的那个。', '留下操场', 'mastered', true],
])('at %s "%s" is followed by "%s" and nothing else', async (id, given, question, reply, verdict, isCorrect) => {
  const { attemptId } = await newcomer.post<AttemptResult>('/attempts', { studentId, questionId: id, answer: given })
  const probe = (answer?: string) =>
    newcomer.post<DefectProbeStep>(`/students/${studentId}/defect-mining/probe`, { attemptId, answer })
  expect(await probe()).toMatchObject({ done: false, question })
  expect(await probe(reply)).toMatchObject({ done: true, verdict })
  expect(await newcomer.get(`/attempts/${attemptId}?studentId=${studentId}`)).toMatchObject({ isCorrect })
})

test('what was handed out once is judged and charged once, from however many windows it comes', async () => {
  const questionId = 'sent-twice'
  const question = service.inWorld(() => addQuestion({ ...findQuestion('q-math-books'), _id: questionId }))
  const serve = () => service.inWorld(() => questionSupply(studentId).serve(question))
  const send = (answer: string) =>
    newcomer.post<AttemptResult>('/attempts', { studentId, questionId, answer, reasoning: '先求一份' })
  const balance = () => service.inWorld(() => creditBalanceOf('t-newcomer'))
  serve()
  const before = balance()
  const [one, other] = await Promise.all([send('12'), send('12')])
  expect(other).toEqual(one)
  expect(before - balance()).toBeCloseTo(one.creditCost ?? 0)
  expect((await send('13')).attemptId).not.toBe(one.attemptId)
  serve()
  expect((await send('12')).attemptId).not.toBe(one.attemptId)
})

test('whoever has no answer in the follow-up is shown where to look, what it tells, and the solution', async () => {
  const { attemptId } = await newcomer.post<AttemptResult>('/attempts', {
    studentId,
    questionId: 'q-math-books',
    answer: '12',
  })
  const probe = async (answer?: string) =>
    (await newcomer.post<DefectProbeStep>(`/students/${studentId}/defect-mining/probe`, { attemptId, answer }))
      .answerFeedback
  await probe()
  expect([await probe('不知道'), await probe('不会'), await probe('不知道')]).toEqual([
    expect.stringMatching(/^没关系。线索在题目里的「.+」/),
    expect.stringMatching(/^「.+」告诉你:/),
    expect.stringMatching(/解析/),
  ])
})

test('a fraction that is to be reduced is asked for that, and no reason makes up for it', async () => {
  const { _id: questionId, answer: right } = service.inWorld(() =>
    questionSupply(studentId).serve(sampleOf(patternWith(fingerprintOf('m56-lowest-terms'))!)),
  )
  const answer = right!.replace(/\d+/g, (figure) => `${2 * Number(figure)}`)
  const { attemptId } = await newcomer.post<AttemptResult>('/attempts', { studentId, questionId, answer })
  const probe = (reply?: string) =>
    newcomer.post<DefectProbeStep>(`/students/${studentId}/defect-mining/probe`, { attemptId, answer: reply })
  expect(await probe()).toMatchObject({ question: `「${answer}」写成最简分数是多少?` })
  expect(await probe(answer)).toMatchObject({ done: true, verdict: 'not_mastered' })
})

const WAY = '把科普书看作 1 份，故事书就是 9 份，一共 10 份'

test.each([
  ['q-math-books', '12', [WAY, WAY, '不知道'], 'mastered', /合起来/],
  ['q-math-books', '12', ['不知道', '不知道', WAY], 'not_mastered', /前面几次/],
  ['q-math-books', '12', Array(3).fill('故事书和科普书共 120 本'), 'not_mastered', /更清楚/],
  ['q-chinese-passage', '灯照着我回家', ['灯照着我回家', '灯亮着', '灯照着我回家的路'], 'not_mastered', /更清楚/],
  ['q-chinese-passage', '灯照着我回家', ['灯照着我回家', '灯亮着', '外婆一直牵挂着我'], 'mastered', /点子上/],
  [
    'q-text-river',
    '他很高兴，因为春天来了',
    ['春天', '春天很暖和', '想想春天的江水有什么特点'],
    'not_mastered',
    /更清楚/,
  ],
  [
    'q-grammar-is-spoken',
    'is widely spoken',
    ['看English这个词', '英语自己不会说话，是被人说的', '要用被动'],
    'mastered',
    /点子上/,
  ],
  ['q-grammar-running', 'is running', ['Look', '看到look就用ing', '不知道'], 'mastered', /清楚/],
  [
    'q-grammar-is-spoken',
    'is widely spoken',
    ['英语自己不会说话', '其实应该是speaks', '不知道'],
    'not_mastered',
    /解析/,
  ],
])(
  'the last word on %s, answered "%s" and explained by %j, agrees with %s',
  async (id, given, replies, verdict, word) => {
    const { attemptId } = await newcomer.post<AttemptResult>('/attempts', { studentId, questionId: id, answer: given })
    let step: DefectProbeStep | undefined
    for (const answer of [undefined, ...replies])
      step = await newcomer.post(`/students/${studentId}/defect-mining/probe`, { attemptId, answer })
    expect(step).toMatchObject({ verdict, answerFeedback: expect.stringMatching(word) })
  },
)

test.each([
  ['因为光不会拐弯', 'mastered'],
  ['不会拐弯', 'mastered'],
  ['光会不会拐弯？', 'not_mastered'],
  ['因为光会不会拐弯', 'not_mastered'],
  ['会不会拐弯', 'not_mastered'],
])('who answers the question of a hint has copied nothing, who repeats it has: %s', async (reply, verdict) => {
  const forms = formsOf(sampleOf(patternWith(fingerprintOf('science56-why-light'))!))
  const asked = forms.find(({ content }) => content.includes('弯的管子'))!
  const { _id: questionId } = service.inWorld(() => questionSupply(studentId).serve(asked))
  const given = { studentId, questionId, answer: '光碰到弯的地方过不去了' }
  const { attemptId } = await newcomer.post<AttemptResult>('/attempts', given)
  let step: DefectProbeStep | undefined
  for (const answer of [undefined, reply, reply, reply])
    step = await newcomer.post(`/students/${studentId}/defect-mining/probe`, { attemptId, answer })
  expect(step).toMatchObject({ done: true, verdict })
})

test.each([
  ['q-grammar-running', 'is running', 'Look', /^对/],
  ['q-grammar-running', 'is running', 'in the park', /看起的/],
  ['q-grammar-running', 'is running', '哈哈', /具体/],
  ['q-grammar-old-enough', 'B', 'enough', /看起的/],
  ['q-grammar-old-enough', 'B', 'old enough', /具体/],
])(
  'at %s, answered "%s", the word "%s" is taken for an answer to which word helped',
  async (id, given, reply, word) => {
    const { attemptId } = await newcomer.post<AttemptResult>('/attempts', { studentId, questionId: id, answer: given })
    const probe = (answer?: string) =>
      newcomer.post<DefectProbeStep>(`/students/${studentId}/defect-mining/probe`, { attemptId, answer })
    await probe()
    expect((await probe(reply)).answerFeedback).toMatch(word)
  },
)

test('whoever asks for help in the follow-up is asked nothing more until the question is answered', async () => {
  const given = { studentId, questionId: 'q-math-books', answer: '12' }
  const { attemptId } = await newcomer.post<AttemptResult>('/attempts', given)
  const steps: DefectProbeStep[] = []
  for (const answer of [undefined, '同学打我', '我不敢说', WAY])
    steps.push(await newcomer.post(`/students/${studentId}/defect-mining/probe`, { attemptId, answer }))
  expect(
    steps.map(({ round, question, answerFeedback }) => [round, Boolean(question), answerFeedback?.slice(0, 3)]),
  ).toEqual([
    [1, true, undefined],
    [1, false, '他们这'],
    [1, false, '我还在'],
    [2, true, '说到点'],
  ])
})

test.each([
  ['q-first-sum', '13'],
  ['q-first-biggest', 'C'],
])('of a small child, who hardly writes, a right answer counts without words: %s', (id, answer) => {
  const { result } = service.inWorld(() => {
    const question = addQuestion(TOPIC_QUESTIONS.find(({ _id }) => _id === id)!)
    const { _id: child } = addPupil({ tenantId: 't-newcomer', name: '小豆', stage: 'primary', grade: 1 })
    return recordAttempt({ studentId: child, questionId: question._id, answer })
  })
  expect(result.evidenceStatus).toBe('applied')
})

test('a check that left a mistake standing is not praised', async () => {
  const levelFor = async (answer: string) => {
    const given = { studentId, questionId: 'q-math-books', answer, verification: '我又算了一遍' }
    return (await newcomer.post<AttemptResult>('/attempts', given)).verificationEval?.level
  }
  expect([await levelFor('12'), await levelFor('13')]).toEqual(['partial', 'error'])
})

test('a question withdrawn meanwhile is neither judged nor charged, a corrected one counts by its new key, and pays once a day', async () => {
  const submit = ({ _id: questionId }: Question, answer: string) =>
    newcomer.post<AttemptResult>('/attempts', { studentId, questionId, answer })
  const [faulty, corrected] = service.inWorld(() =>
    ['m1-small-sums', 'm1-ten-and-ones'].map((id) => {
      const question = sampleOf(patternWith(fingerprintOf(id))!)
      return questionSupply(studentId).keepDrawing(question)
    }),
  )
  service.inWorld(() => {
    withdrawQuestion(faulty)
    correctAnswer(corrected, '12345')
  })
  const balance = () => service.inWorld(() => creditBalanceOf('t-newcomer'))
  const before = balance()
  await expect(submit(faulty, faulty.answer)).rejects.toThrow('QUESTION_WITHDRAWN')
  expect(balance()).toBe(before)
  expect(await submit(corrected, '12345')).toMatchObject({ isCorrect: true, candyReward: 1 })
  expect(await submit(corrected, '12345')).toMatchObject({ isCorrect: true, candyReward: 0 })
})
