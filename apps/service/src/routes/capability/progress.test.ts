import { expect, test } from 'vitest'
import type { RequirementWeakPoint } from '#api/capabilityApi.ts'
import type { DayPlan, PlanPinResult } from '#api/plansApi.ts'
import type {
  AttributionMatrix,
  ErrorAttributionReport,
  ErrorTimeline,
  SemanticSearchResult,
  WrongTopicsReport,
} from '#api/reportsApi.ts'
import type { StudentSkillList } from '#api/skillsApi.ts'
import { TRAINING_ITEMS } from '#domain/trainings.ts'
import { addPupil, findPupil } from '#model/family/pupils.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { dimensionChangesOf, dimensionsOf } from '#model/practice/dimensions.ts'
import { masteriesOf } from '#model/practice/mastery.ts'
import { questionsOfNode } from '#model/practice/questions.ts'
import { equipmentOf } from '#model/practice/skills.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { PHRASES } from '#seed/cnPhrases.ts'
import { WORD_LIST } from '#seed/wordList.ts'
import { timeAgo } from '#server/days.ts'
import { sumOf } from '#server/sums.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const PUPIL = '/students/s-xiaohe'

test('themes, profile, matrix and timeline count the same wrong answers', async () => {
  const report = <Answer>(path: string) => as.parent.get<Answer>(`${PUPIL}/reports/${path}`)
  const { totals } = await report<ErrorAttributionReport>('error-attribution?days=28')
  const { themes } = await report<WrongTopicsReport>('wrong-topics?days=28')
  const { rows } = await report<AttributionMatrix>('error-attribution/matrix?days=28&topNodes=99')
  const { series } = await report<ErrorTimeline>('error-attribution/timeline?days=28&level=axis&subject=*')
  expect(totals.wrong).toBeGreaterThan(10)
  expect([
    sumOf(themes, ({ wrongCount }) => wrongCount),
    sumOf(rows, ({ total }) => total),
    sumOf(series, ({ items }) => items.hit),
  ]).toEqual([totals.wrong, totals.wrong, totals.attributed])
  expect([totals.unAttributed, totals.unconfirmed]).toEqual([0, totals.wrong - totals.attributed])
  expect(themes[0].lastWrongAt).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d$/)
})

test('the causes are told of a subject that the child still has', async () => {
  const opened = async () => {
    return (await as.parent.get<ErrorTimeline>(`${PUPIL}/reports/error-attribution/timeline?subject=auto`)).subject
  }
  const before = await opened()
  const pupil = as.service.inWorld(() => findPupil('s-xiaohe'))
  const { subjects } = pupil
  as.service.inWorld(() => {
    pupil.subjects = subjects?.filter(({ subject }) => subject !== before)
  })
  expect(subjects?.map(({ subject }) => subject)).toEqual(expect.arrayContaining([before, await opened()]))
  expect(await opened()).not.toBe(before)
  as.service.inWorld(() => Object.assign(pupil, { subjects }))
})

test('the timeline of one subject counts no unexplained mistakes of another', async () => {
  const studentId = as.service.inWorld(() => {
    const { _id } = addPupil({ tenantId: 't-family', name: '林小麦', stage: 'junior', grade: 8 })
    for (const questionId of ['q-chinese-sentence-2', 'q-math-extremum-2']) {
      recordAttempt({ studentId: _id, questionId, answer: '不知道' })
    }
    return _id
  })
  const unexplained = async (subject: string) => {
    const path = `/students/${studentId}/reports/error-attribution/timeline?subject=${subject}`
    return (await as.parent.get<ErrorTimeline>(path)).unattributed.outOfScopeItems
  }
  expect([await unexplained('*'), await unexplained('语文'), await unexplained('数学')]).toEqual([1, 1, 0])
})

test('the search finds the example that its card suggests, and nothing twice', async () => {
  const search = async (query: string) =>
    (await as.parent.get<SemanticSearchResult>(`/semantic/search?q=${encodeURIComponent(query)}`)).knowledge
  expect((await search('一元二次方程的解法'))[0].name).toContain('一元二次方程')
  expect((await search('因式分解')).filter(({ name }) => name === '因式分解')).toMatchObject([
    { text: expect.any(String) },
  ])
})

test('a pinned item outlasts a new planning', async () => {
  const pin = () => as.parent.post<PlanPinResult>(`${PUPIL}/plans/pin-topic`, { nodeId: 'node-math-books' })
  const { date, duplicate, taskCount } = await pin()
  await as.pupil.post(`${PUPIL}/plans/regenerate`, { date })
  expect([duplicate, (await pin()).duplicate]).toEqual([false, true])
  expect((await as.pupil.get<DayPlan>(`${PUPIL}/plans?date=${date}`)).tasks).toHaveLength(taskCount)
})

test('equipping stops at the slots; what fewer slots take off is told once', async () => {
  const list = () => as.pupil.get<StudentSkillList>(`${PUPIL}/skills`)
  const owned = (await list()).items.filter((item) => item.owned)
  const equip = (place: number) => as.pupil.put(`${PUPIL}/skills/${owned[place].skill.id}/equip`, { equipped: true })
  await equip(0)
  await equip(1)
  await expect(equip(2)).rejects.toThrow('装备栏已满')
  as.service.inWorld(() => Object.assign(equipmentOf('s-xiaohe'), { slots: 1 }))
  expect([(await list()).slotsTrimmed, (await list()).slotsTrimmed]).toEqual([1, 0])
  expect((await as.nobody.send('GET', owned[0].skill.iconUrl!)).headers.get('content-type')).toContain('image/')
})

test('a pupil who has never practised has no weak requirement', async () => {
  const path = 'capability/requirement-weak-points?limit=1'
  expect(await as.pupil.get(`${PUPIL}/${path}`)).toHaveLength(1)
  expect(await as.newcomer.get(`/students/s-xiaomiao/${path}`)).toEqual([])
})

const PAGE = Buffer.concat([Buffer.from('ffd8ffc0001108032003e8', 'hex'), Buffer.alloc(20_000, 9)])
type Call = <Answer>(method: 'get' | 'post' | 'put', path: string, body?: object) => Promise<Answer>

const minuteAt = (page: string) => async (call: Call, studentId: string) => {
  const start = Date.now() - 60_000
  const events = ['page_enter', 'click', 'page_leave'].map((eventType, at) => {
    const clientClock = new Date(start + at * 30_000).toISOString()
    return { sessionId: 'one', eventId: `${studentId}-${at}`, eventType, clientClock, payload: { page } }
  })
  await call('post', '/behavior/events', { studentId, events })
}

test.each<[string, (call: Call, studentId: string) => Promise<unknown>]>([
  ...TRAINING_ITEMS.filter(({ metering }) => metering === 'page').map(
    ({ name, route }) => [name, minuteAt(route)] as [string, ReturnType<typeof minuteAt>],
  ),
  [
    'a round of word cards',
    (call, studentId) => {
      const items = WORD_LIST.slice(0, 5).map(({ vocabId }) => ({ vocabId, isCorrect: true }))
      return call('post', `/students/${studentId}/vocabulary/flashcard-submit`, { items })
    },
  ],
  [
    'an explained idiom',
    (call, studentId) => {
      const [{ phraseId, meaning: answer }] = PHRASES
      return call('post', `/students/${studentId}/cn-phrases/review-evaluate`, { phraseId, answer })
    },
  ],
  [
    'photographed homework',
    (call, studentId) => {
      const pages = [`data:image/jpeg;base64,${PAGE.toString('base64')}`]
      const sent = { clientRequestId: 'portrait', kind: 'homework', subject: '数学', pages }
      return call('post', `/students/${studentId}/exam-papers`, sent)
    },
  ],
])('%s begins the portrait, and moves no score', async (_, work) => {
  const { inWorld } = as.service
  const child = { tenantId: 't-newcomer', name: '小像', stage: 'junior', grade: 8 } as const
  const { _id: id } = inWorld(() => addPupil(child))
  await work((method, path, body) => as.signedIn('admin')[method](path, body), id)
  const scores = inWorld(() =>
    dimensionsOf(id).flatMap(({ name, gradeScore }) => (gradeScore ? [[name, gradeScore]] : [])),
  )
  expect(scores).toEqual([['专注力', 50]])
  expect(inWorld(() => [dimensionChangesOf(id).length, masteriesOf(id).size])).toEqual([0, 0])
})

test('weak is first what was missed lately and is not passed; what is new or was made good comes next', async () => {
  const { id, names } = as.service.inWorld(() => {
    const { _id: id } = addPupil({ tenantId: 't-newcomer', name: '小弱', stage: 'junior', grade: 9 })
    const answerTo = (node: string, daysBack: number, isRight: boolean) => {
      const [question] = questionsOfNode(node)
      const answer = isRight ? question.answer : '错'
      const reasoning = plainAnalysisOf(question)
      return recordAttempt({ studentId: id, questionId: question._id, answer, reasoning }, timeAgo(daysBack)).topic
    }
    const old = answerTo('node-math-books', 60, false)
    answerTo('node-math-books', 59, true)
    const fresh = answerTo('node-math-factor', 2, true)
    const weak = answerTo('node-math-extremum', 3, false)
    for (const daysBack of [2, 1]) answerTo('node-math-extremum', daysBack, true)
    // Who has full mastery needs no more of it.
    for (let count = 0; count < 99; count++) answerTo('node-math-isosceles', 1, true)
    return { id, names: [weak, old, fresh] }
  })
  const path = `/students/${id}/capability/requirement-weak-points`
  const points = await as.signedIn('admin').get<RequirementWeakPoint[]>(path)
  expect(points.map(({ shortName }) => shortName)).toEqual(names)
  expect(points.map(({ isSound }) => isSound)).toEqual([false, true, true])
})
