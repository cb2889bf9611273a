import { describe, expect, test } from 'vitest'
import type { DayPlan } from '#api/plansApi.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import type { GrammarCatalog, GrammarPointDetail } from '#api/specialTrainingApi.ts'
import type { TextbookCatalog } from '#api/textbookCatalogsApi.ts'
import type { LessonRequirement, RequirementScopeSummary, TextbookSyncView } from '#api/textbookSyncApi.ts'
import { type ExamModeGroup, examModeGroupKey } from '#domain/examModes.ts'
import { addPupil } from '#model/family/pupils.ts'
import { POINTS } from '#model/school/knowledge.ts'
import { findRequirement, requirementsOf, SYLLABUS } from '#model/school/syllabus.ts'
import { ensureExamModes, forEachExamModeGroup } from '#page/capability/examModes.loader.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const sync = '/textbook-sync/s-xiaomiao'
const grammar = '/special-training/english-grammar'
const query = (fields: Record<string, string>) => new URLSearchParams(fields)
const viewOf = (subject: string) => as.newcomer.get<TextbookSyncView>(`${sync}?${query({ subject })}`)
const lessonOf = (subject: string, volumeId: string, lessonId: string) =>
  as.newcomer.get<LessonRequirement>(`${sync}/lesson-requirement?${query({ subject, volumeId, lessonId })}`)

/** The groups as a page finds them. */
async function groupsFor(reqIds: string[]) {
  await ensureExamModes(reqIds)
  const groups = new Map<string, ExamModeGroup>()
  forEachExamModeGroup((group) =>
    groups.set(examModeGroupKey(group.kind, group.reqId, group.canDoText, group.elementText), group),
  )
  return groups
}

const keysOf = (reqId: string, canDo: string[], elements: GrammarPointDetail['elements']) =>
  canDo.flatMap((text, index) => [
    examModeGroupKey('dir', reqId, text),
    ...elements!.directions
      .find(({ i, canDoText }) => i === index && canDoText === text)!
      .elements.map((element) => examModeGroupKey('pt', reqId, text, element)),
  ])

describe('what the service tells finds its exam modes through the loader', { timeout: 60_000 }, () => {
  test.each([...SYLLABUS.keys()])('in every lesson of %s, and every item lies in one', async (subject) => {
    const [reqIds, keys]: string[][] = [[], []]
    for (const { volumeId, lessons } of (await viewOf(subject)).steps) {
      for (const { content, contracts, elements } of await Promise.all(
        lessons.map(({ id }) => lessonOf(subject, volumeId, id)),
      )) {
        const ids = content.map(({ reqId }) => reqId!)
        reqIds.push(...ids)
        keys.push(...ids.flatMap((id) => keysOf(id, contracts[id].canDo, elements[id])))
      }
    }
    const groups = await groupsFor(reqIds)
    expect(keys.filter((key) => !groups.has(key))).toEqual([])
    const items = requirementsOf(subject).map(({ id }) => id)
    expect(reqIds.sort()).toEqual(items.sort())
  })

  test('at every grammar point', async () => {
    const { branches } = await as.parent.get<GrammarCatalog>(grammar)
    expect(branches.map(({ name }) => name)).toEqual(['词法', '语法', '句法', '时态'])
    const reqIds = branches.flatMap(({ categories }) => categories.flatMap(({ points }) => points.map((p) => p.reqId)))
    const groups = await groupsFor(reqIds)
    for (const reqId of reqIds) {
      const { canDo, elements } = await as.parent.get<GrammarPointDetail>(
        `${grammar}/points/${encodeURIComponent(reqId)}`,
      )
      expect(keysOf(reqId, canDo, elements).filter((key) => groups.has(key))).toHaveLength(13)
    }
  })
})

test('each point of the question bank stands for a requirement of its own', () => {
  const covered = POINTS.filter(({ subject }) => SYLLABUS.has(subject))
  expect(covered.filter(({ reqId }) => !findRequirement(reqId)).map(({ id }) => id)).toEqual([])
  expect(new Set(POINTS.map(({ reqId }) => reqId)).size).toBe(POINTS.length)
})

test("a question for a lesson carries one of its modes, and the answer raises that mode's count", async () => {
  const [{ volumeId, lessons }] = (await viewOf('英语')).steps
  const scope = { scopeType: 'lesson', lessonId: lessons[0].id, subject: '英语' }
  const ask = () => as.newcomer.post<PracticeQuestion>('/students/s-xiaomiao/practice/requirement-question', scope)
  const { _id: questionId, modeId, answer } = await ask()
  const { reqIds, modeStats: before } = await lessonOf('英语', volumeId, scope.lessonId)
  const rows = [...(await groupsFor(reqIds)).values()].flatMap((group) => (group.reqId === reqIds[0] ? group.rows : []))
  expect(rows.find((row) => row.modeId === modeId)?.难度).toBe(1)

  await as.newcomer.post('/attempts', { studentId: 's-xiaomiao', questionId, answer })
  const { modeStats, mastery } = await lessonOf('英语', volumeId, scope.lessonId)
  expect([before, modeStats]).toEqual([{}, { [modeId!]: { attempts: 1, perfect: 0 } }])
  const point = await as.newcomer.get<GrammarPointDetail>(
    `${grammar}/students/s-xiaomiao/points/${encodeURIComponent(reqIds[0])}`,
  )
  expect(point.mastery).toEqual({ score: mastery[reqIds[0]].score, gate: { n: 0, N: 8 } })
  expect((await ask()).modeId).not.toBe(modeId)
})

test('a scope covers the lessons of its part of the book, and an unknown one nothing', async () => {
  const { steps, sections } = await viewOf('英语')
  const [{ volumeId, lessons }] = steps
  const { unitId = '', reqIds } = await lessonOf('英语', volumeId, lessons[0].id)
  const lessonsIn = (volumeIds: string[]) =>
    steps.flatMap((step) => (volumeIds.includes(step.volumeId) ? step.lessons : []))
  const cases: [Record<string, string>, { name: string }[]][] = [
    [{ scopeType: 'req', reqId: reqIds[0] }, [lessons[0]]],
    [{ scopeType: 'unit', unitId }, lessons],
    [{ scopeType: 'volume', volumeId }, lessonsIn([volumeId])],
    [{ scopeType: 'grade', grade: String(sections[1].grade) }, lessonsIn(sections[1].volumeIds)],
    [{ scopeType: 'subject' }, steps.flatMap((step) => step.lessons)],
    [{ scopeType: 'lesson', lessonId: 'gone' }, []],
  ]
  for (const [scope, covered] of cases) {
    const { resolved, items } = await as.newcomer.get<RequirementScopeSummary>(
      `${sync}/requirement-scope?${query({ ...scope, subject: '英语' })}`,
    )
    expect([resolved, items.map(({ shortName }) => shortName)]).toEqual([
      covered.length > 0,
      covered.map(({ name }) => name),
    ])
  }
})

test('the learned line is kept for its subject and edition, until it is handed back to the calendar', async () => {
  const { volumes, sections, catalog, cursor: byCalendar, grade } = await viewOf('英语')
  const thisYear = volumes.filter(({ volumeId }) =>
    sections.find((one) => one.grade === grade)!.volumeIds.includes(volumeId),
  )
  expect(byCalendar).toBeGreaterThanOrEqual(thisYear[0].start)
  expect(byCalendar).toBeLessThanOrEqual(thisYear.at(-1)!.end)

  const save = (progress: object | null) => as.newcomer.put<TextbookSyncView>(sync, { subject: '英语', progress })
  const progress = { subject: '英语', catalogId: catalog!.id, volumeId: volumes[1].volumeId, unitIndex: 1 }
  await save(progress)
  await expect(save({ ...progress, unitIndex: 99 })).rejects.toThrow('400')
  const cursor = volumes[1].start + 1
  expect(await viewOf('英语')).toMatchObject({ cursor, manualCursor: cursor })
  expect(await viewOf('数学')).not.toHaveProperty('manualCursor')
  expect(await as.newcomer.get(`${sync}?${query({ subject: '英语', version: 'yilin' })}`)).toMatchObject({
    cursor: null,
    progressReason: 'stale-catalog',
  })
  expect((await save(null)).cursor).toBe(byCalendar)
  await expect(as.pupil.put(sync, { subject: '英语', progress })).rejects.toThrow('403')
})

test('the book as operators corrected it holds for panel, scopes, plan and the line set by hand', async () => {
  const subjects = [{ subject: '物理', enabled: true, weight: 1 }]
  const minutes = { weekdayMinutes: 10, holidayMinutes: 10 }
  const profile = { name: '小改', stage: 'junior', grade: 8, subjects, ...minutes } as const
  const { _id: id } = as.service.inWorld(() => addPupil({ tenantId: 't-newcomer', ...profile }))
  const admin = as.signedIn('admin')
  const ofPupil = <Answer>(path: string, fields: Record<string, string> = {}) =>
    admin.get<Answer>(`/textbook-sync/${id}${path}?${query({ subject: '物理', ...fields })}`)
  const namesIn = async (scope: Record<string, string>) =>
    (await ofPupil<RequirementScopeSummary>('/requirement-scope', scope)).items.map(({ shortName }) => shortName)

  const { catalog, volumes } = await ofPupil<TextbookSyncView>('')
  const path = `/admin/textbook-catalogs/${catalog!.id}`
  const progress = { catalogId: catalog!.id, volumeId: volumes[0].volumeId, unitIndex: 1 }
  await admin.put(`/textbook-sync/${id}`, { subject: '物理', progress })
  const book = await as.operator.get<TextbookCatalog>(path)
  const [first, second] = book.nodes
  const [moved] = second.children!.splice(
    second.children!.findIndex(({ name }) => name === '浮力'),
    1,
  )
  await as.operator.put(path, {
    ...book,
    nodes: [{ ...first, children: [moved, ...first.children!] }, ...book.nodes.slice(1)],
  })

  expect((await ofPupil<TextbookSyncView>('')).cursor).toBe(2)
  const [lesson] = moved.children!
  const panel = await ofPupil<LessonRequirement>('/lesson-requirement', { volumeId: first.id, lessonId: lesson.id })
  expect([panel.unitId, panel.content[0].shortName]).toEqual([moved.id, '浮力'])
  expect(await namesIn({ scopeType: 'volume', volumeId: first.id })).toContain('浮力')
  expect(await namesIn({ scopeType: 'volume', volumeId: second.id })).not.toContain('浮力')
  await admin.put(`/textbook-sync/${id}`, { subject: '物理', progress: { ...progress, unitIndex: 0 } })
  const { tasks } = await admin.get<DayPlan>(`/students/${id}/plans`)
  expect(tasks.map(({ content }) => content)).toEqual(['练习课标要求「浮力」'])

  // A book of lessons that stand for nothing can't be practised.
  const unit = { id: 'u1', name: '实验', children: [{ id: 'l1', name: '测量旗杆' }] }
  await as.operator.put(path, { ...book, nodes: [{ ...first, children: [unit] }] })
  expect(await namesIn({ scopeType: 'volume', volumeId: second.id })).toContain('浮力')
})
