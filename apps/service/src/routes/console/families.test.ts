import { expect, test } from 'vitest'
import type { AttemptResult } from '#api/attemptsApi.ts'
import type { ExamPaper } from '#api/examPapersApi.ts'
import type { FamilyUsageReport } from '#api/familiesAdminApi.ts'
import type { MistakeFeed } from '#api/mistakeFeedApi.ts'
import type { ProfileHit } from '#api/notificationsAdminApi.ts'
import type { BankSnapshot, QuestionVersionHistory } from '#api/questionBankApi.ts'
import type { QuestionReport } from '#api/questionReportsApi.ts'
import type { AdminStudentEntry } from '#api/studentsAdminApi.ts'
import { findFamily } from '#model/family/families.ts'
import { messagesOf } from '#model/family/messages.ts'
import { pupils } from '#model/family/pupils.ts'
import { allAttempts, attemptsOf } from '#model/practice/attempts.ts'
import { addQuestion, findQuestion, questionSupply } from '#model/practice/questions.ts'
import { allBeanLines, walletOf } from '#model/purse/beans.ts'
import { grantReward } from '#model/purse/feedback.ts'
import { deposit, giveUpGoal, setGoal } from '#model/purse/shop.ts'
import { dayAgo, today } from '#server/days.ts'
import { allSlices } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service

const reportOf = async (studentId: string) => {
  const reports = await as.operator.get<QuestionReport[]>('/admin/question-reports')
  return `/admin/question-reports/${reports.find((report) => report.studentId === studentId)!._id}`
}
const usage = (period: string, anchor = dayAgo(1)) =>
  as.operator.get<FamilyUsageReport>(`/admin/families/usage?period=${period}&anchor=${anchor}&trend=5`)

test('a pupil found right has the attempt and the question corrected; a wrong answer is never taken over', async () => {
  await expect(
    as.operator.post(`${await reportOf('s-other-0')}/arbitrate`, { verdict: 'question_wrong' }),
  ).rejects.toThrow('400')
  const ruling = await as.operator.post(`${await reportOf('s-other-2')}/arbitrate`, { verdict: 'student_correct' })
  expect(ruling).toMatchObject({ correctAnswer: '14', scoreCorrectedAttempts: 1 })
  inWorld(() => {
    const { result, questionId } = attemptsOf('s-other-2').find((attempt) => attempt.questionId === 'q-made-7c41e9')!
    expect([result.isCorrect, result.masteryDelta > 0, findQuestion(questionId).answer]).toEqual([true, true, '14'])
  })
})

test('the reported answer is confirmed, not a later one; where there were two, the operator has to name the right one', async () => {
  const [studentId, questionId] = ['s-xiaomiao', 'q-geography-scale']
  const answered = (answer: string) => as.newcomer.post('/attempts', { studentId, questionId, answer })
  const report = () => as.newcomer.post(`/questions/${questionId}/report`, { studentId, type: 'answer' })
  const arbitrate = async (more = {}) =>
    as.operator.post(`${await reportOf(studentId)}/arbitrate`, { verdict: 'student_correct', ...more })
  await answered('15')
  await report()
  await answered('999')
  expect(await arbitrate()).toMatchObject({ correctAnswer: '15', scoreCorrectedAttempts: 1 })

  // Only a report that is still open makes another one a repeat.
  expect([await report(), await report()]).toMatchObject([{ duplicate: false }, { duplicate: true }])
  await expect(arbitrate()).rejects.toThrow('请填写正确标准答案')
  expect(await arbitrate({ correctAnswer: '999' })).toMatchObject({ correctAnswer: '999', scoreCorrectedAttempts: 1 })
})

test('a corrected answer is one that pupils can give, and decides from then on', async () => {
  const answered = (questionId: string, answer: string) =>
    as.newcomer.post<{ isCorrect: boolean }>('/attempts', { studentId: 's-xiaomiao', questionId, answer })
  const correct = async (questionId: string, correctAnswer: string) => {
    await as.newcomer.post(`/questions/${questionId}/report`, { studentId: 's-xiaomiao', type: 'answer' })
    const report = await reportOf('s-xiaomiao')
    return as.operator.post(`${report}/arbitrate`, { verdict: 'question_wrong', correctAnswer })
  }
  await expect(correct('q-math-extremum', '16')).rejects.toThrow('选项的字母')
  await correct('q-math-extremum', '19')
  expect(await answered('q-math-extremum', 'C')).toMatchObject({ isCorrect: true })
  const history = await as.operator.get<QuestionVersionHistory>('/question-bank/questions/q-math-extremum/versions')
  expect(history).toMatchObject({
    revisionSeq: 2,
    revisions: [{ kind: 'enrich' }, { seq: 2, kind: 'judge', changes: [{ field: 'answer', after: 'C' }] }],
  })
  await correct('q-geography-scale', '0.5（或1/2）')
  for (const answer of ['0.5', '1/2'])
    expect(await answered('q-geography-scale', answer)).toMatchObject({ isCorrect: true })
  const swapped = '|−5|→−3|−|3|→5||2 − 9| + 1→8|−|−2| · 2→−4'
  await expect(correct('q-math-absolute', '8')).rejects.toThrow('每一对')
  await correct('q-math-absolute', swapped)
  expect(await answered('q-math-absolute', swapped)).toMatchObject({ isCorrect: true })
})

test('a corrected key counts under every id, for a similar question and the mistake book, and is sent with the verdict', async () => {
  const paperOf = () => as.pupil.get<ExamPaper>('/students/s-xiaohe/exam-papers/65f0c0ffee000000000000aa')
  const similarTo8 = async () => (await paperOf()).questions?.find(({ questionNo }) => questionNo === '8')?.remediation
  const questionId = 'q-math-isosceles'
  const forms = inWorld(() =>
    ['', '.one', '.other'].map((end) => addQuestion({ ...findQuestion(questionId), _id: questionId + end })._id),
  )
  const answered = (who: typeof as.pupil, studentId: string, id: string) =>
    who.post<AttemptResult>('/attempts', { studentId, questionId: id, answer: '33' })
  const missedBy = async (who: typeof as.pupil, studentId: string) =>
    (await who.get<MistakeFeed>(`/mistake-book/students/${studentId}`)).items?.filter(
      ({ myAnswer }) => myAnswer === '33',
    ).length
  const { answer: oldKey, keyPoints } = inWorld(() => findQuestion(questionId))
  const unexplained = { studentId: 's-xiaomiao', questionId, answer: oldKey }
  const { attemptId, evidenceStatus } = await as.newcomer.post<AttemptResult>('/attempts', unexplained)
  expect(evidenceStatus).toBe('pending')
  for (const id of forms) await answered(as.pupil, 's-xiaohe', id)
  await answered(as.newcomer, 's-xiaomiao', forms[1])
  expect([await missedBy(as.pupil, 's-xiaohe'), await missedBy(as.newcomer, 's-xiaomiao')]).toEqual([1, 1])
  expect(await similarTo8()).toMatchObject({ status: 'open', bestScore: 0 })

  const beans = () => inWorld(() => walletOf('s-xiaohe').balance)
  const before = beans()
  await as.pupil.post(`/questions/${forms[2]}/report`, { studentId: 's-xiaohe', type: 'answer' })
  const ruling = await as.operator.post(`${await reportOf('s-xiaohe')}/arbitrate`, { verdict: 'student_correct' })
  expect(ruling).toMatchObject({ scoreCorrectedAttempts: 3 })
  expect([await missedBy(as.pupil, 's-xiaohe'), await missedBy(as.newcomer, 's-xiaomiao')]).toEqual([0, 0])
  expect(await similarTo8()).toMatchObject({ status: 'done', bestScore: 100 })
  expect(beans()).toBe(before)
  const late = await answered(as.newcomer, 's-xiaomiao', forms[2])
  expect(late).toMatchObject({ isCorrect: true, standardAnswer: '33' })
  const [{ id }] = inWorld(() => attemptsOf('s-xiaomiao').filter(({ result }) => result.isCorrect === false))
  expect(await as.newcomer.get(`/attempts/${id}?studentId=s-xiaomiao`)).toMatchObject({
    isCorrect: false,
    answerDispute: { conflict: true, studentCorrect: true },
    question: { answer: '33', analysis: '' },
  })
  const probe = (answer?: string) => as.newcomer.post('/students/s-xiaomiao/defect-mining/probe', { attemptId, answer })
  for (const answer of [undefined, ...Array(2).fill(keyPoints[0].expectation)]) await probe(answer)
  expect(await probe(keyPoints[0].expectation)).toMatchObject({ verdict: 'not_mastered', correctAnswer: '33' })
})

test('a record is rewarded once and within the range', async () => {
  const reward = async (amount: number, sugarBeans = 7) =>
    as.operator.post(`${await reportOf('s-other-2')}/reward`, { amount, sugarBeans })
  const beans = () => inWorld(() => walletOf('s-other-2').balance)
  const before = beans()
  await expect(reward(1001)).rejects.toThrow('10 ~ 1000')
  await expect(reward(10, 10_001)).rejects.toThrow('10000 颗')
  expect(await reward(1000)).toMatchObject({ amount: 1000, notified: 2 })
  await expect(reward(10)).rejects.toThrow('已经发放过')
  expect(beans()).toBe(before + 7)
})

test('a child that joins an old family is the newest pupil', async () => {
  const { _id } = await as.signedIn('parent').post<{ _id: string }>('/students', { name: '新来的', stage: 'primary' })
  const { items } = await as.operator.get<{ items: AdminStudentEntry[] }>('/admin/students?limit=30')
  expect(items[0]._id).toBe(_id)
})

test('a deleted question is served no more, and its history tells what became of it', async () => {
  const remove = async () => as.operator.post(`${await reportOf('s-other-10')}/delete-question`)
  expect([await remove(), await remove()]).toEqual([{ deleted: true }, { deleted: false }])
  const [latest] = await as.operator.get<BankSnapshot[]>('/question-bank/snapshots')
  expect([latest.act, latest.before!.total - latest.after!.total]).toEqual(['pool-disable', latest.modified])
  expect(inWorld(() => questionSupply('s-xiaomiao').choose([findQuestion('q-physics-bridge')]))).toBeUndefined()
  const history = await as.operator.get<QuestionVersionHistory>('/question-bank/questions/q-physics-bridge/versions')
  expect(history.preview).toBe(inWorld(() => findQuestion('q-physics-bridge').content.slice(0, 80)))
  expect([history.status, history.statusHistory.at(-1)?.reason]).toEqual(['disabled', '报错属实：删除题目'])
})

test('every report on a deleted question tells that it is gone', async () => {
  await as.operator.post(`${await reportOf('s-other-0')}/delete-question`)
  const reports = await as.operator.get<QuestionReport[]>('/admin/question-reports')
  const states = reports.map(({ questionId, questionDeleted }) => [questionId === 'q-made-7c41e9', !!questionDeleted])
  expect(states.filter(([isOfIt]) => isOfIt)).toEqual(Array(3).fill([true, true]))
})

test.each(['day', 'week', 'month', 'year'])('tiles, trend and families of a %s agree', async (period) => {
  const { summary, prevSummary, series, families } = await usage(period)
  expect(summary.attempts).toBeGreaterThan(0)
  expect(series.slice(-2).map(({ attempts }) => attempts)).toEqual([prevSummary.attempts, summary.attempts])
  expect(sumOf(families, ({ studySeconds }) => studySeconds)).toBe(summary.studySeconds)
})

test('a gift from operators is no use by the family, and savings that were taken back are not spent', async () => {
  const figures = async () => {
    const { activeFamilies, beansEarned, beansSpent } = (await usage('day', today())).summary
    return { activeFamilies, beansEarned, beansSpent }
  }
  await as.pupil.post('/attempts', { studentId: 's-xiaohe', questionId: 'q-math-books', answer: '1' })
  const before = await figures()
  inWorld(() => {
    const { tenantId, profiles } = findFamily('t-other-40')
    const studentId = profiles[0]._id
    grantReward({ status: 'open' }, { amount: 10, sugarBeans: 30 }, { tenantId, studentId }, '反馈')
    expect(setGoal('s-xiaohe', 'i_avatar_owl').ok).toBe(true)
    expect([deposit('s-xiaohe', 5).ok, giveUpGoal('s-xiaohe').ok]).toEqual([true, true])
  })
  expect(await figures()).toEqual(before)
})

test('a day to come is taken for today', async () => {
  expect(await usage('day', dayAgo(-3))).toMatchObject({ anchorClamped: true, range: { from: today() } })
})

test('a message by profile reaches the pupils of the preview', async () => {
  const text = '数学薄弱的初中生'
  const hits = await as.operator.get<{ studentId: string }[]>(
    `/admin/notifications/search-by-profile?text=${text}&limit=200`,
  )
  expect(hits.map(({ studentId }) => studentId)).toContain('s-xiaohe')
  const send = (more: object) =>
    as.operator.post('/admin/notifications/send-by-profile', {
      title: '加油',
      content: '再练一组',
      limit: 200,
      ...more,
    })
  expect(await send({ text })).toMatchObject({ matched: hits.length })
  for (const nobody of ['喜欢钓鱼', '学生？']) expect(await send({ text: nobody })).toEqual({ matched: 0, sent: 0 })
  expect(inWorld(() => messagesOf('u-pupil').filter(({ title }) => title === '加油'))).toHaveLength(1)
})

test.each([
  ['八年级的学生', [8]],
  ['初中8年级', [8]],
  ['高三年级的学生', [12]],
  ['高中一年级', [10]],
  ['初二和高中', [8, 10, 11, 12]],
  ['七、八年级', [7, 8]],
  ['高一、二年级', [10, 11]],
  ['高一、高二年级和九年级', [9, 10, 11]],
  ['3-5年级', [3, 4, 5]],
  ['初一到初三的学生', [7, 8, 9]],
  ['七～九年级', [7, 8, 9]],
  ['高中一年级到三年级', [10, 11, 12]],
  ['初中二年级和三年级、五年级', [5, 8, 9]],
  ['1-3、5年级', [1, 2, 3, 5]],
  ['十一年级', [11]],
  ['中学生', [7, 8, 9, 10, 11, 12]],
])('"%s" reaches the years %j, whatever they are weak at', async (text, grades) => {
  const search = `/admin/notifications/search-by-profile?limit=200&text=`
  const years = async (description: string) => {
    const hits = await as.operator.get<ProfileHit[]>(search + description)
    return [...new Set(hits.map(({ grade }) => grade))].sort((one, other) => one! - other!)
  }
  const taught = inWorld(() => new Set(pupils().map(({ grade }) => grade)))
  expect(await years(text)).toEqual(grades.filter((grade) => taught.has(grade)))
  expect(grades).toEqual(expect.arrayContaining(await years(`数学薄弱的${text}`)))
})

test('a system tenant stays; a deactivated family is locked out, leaves the statistics and is offered nothing', async () => {
  const change = (what: string, body: object) => as.operator.post(`/admin/families/${what}`, body)
  await expect(change('t-office/deactivate', { mode: 'soft' })).rejects.toThrow('系统租户')
  await expect(change('t-office/admin', { enabled: false })).rejects.toThrow('最后一个管理员')
  const before = await usage('week')
  await as.pupil.get('/auth/me')
  await change('t-family/deactivate', { mode: 'soft' })
  await expect(as.pupil.get('/auth/me')).rejects.toThrow('401')
  await expect(as.parent.get('/auth/me')).rejects.toThrow('ACCOUNT_DISABLED')
  const own = before.families.find(({ tenantId }) => tenantId === 't-family')!
  expect((await usage('week')).summary.attempts).toBe(before.summary.attempts - own.attempts)
  const offered = ['/admin/currency/gift/students', '/credits/tenants'].map((path) => as.operator.get<object[]>(path))
  expect(JSON.stringify(await Promise.all(offered))).not.toMatch(/林小禾|t-family"/)
})

test('of a family deleted for good the answers stay, and nothing leads to its people', async () => {
  const ids = inWorld(() =>
    findFamily('t-other-0').members.flatMap(({ userId, studentId }) => [userId, studentId ?? []]),
  )
  const count = () => inWorld(() => [allAttempts().length, allBeanLines().length])
  const before = count()
  const deleted = await as.operator.post('/admin/families/t-other-0/deactivate', { mode: 'hard' })
  expect(deleted).toMatchObject({ affected: { users: 2, students: 1 } })
  expect(await as.operator.get('/admin/students?keyword=王子涵')).toEqual({ items: [], total: 0 })
  expect(count()).toEqual(before)
  const stored = inWorld(() => JSON.stringify(allSlices()))
  expect(ids.flat().filter((id) => stored.includes(`"${id}"`))).toEqual([])
})
