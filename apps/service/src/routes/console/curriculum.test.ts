import { expect, test } from 'vitest'
import type { DimensionTree, RequirementWeakPoint, SubjectTree } from '#api/capabilityApi.ts'
import type { QuestTestRunResult } from '#api/questTestApi.ts'
import type { ReadingProgress } from '#api/readingApi.ts'
import type { RequirementItem, RequirementLayers } from '#api/requirementsAdminApi.ts'
import type { TextbookCatalog } from '#api/textbookCatalogsApi.ts'
import type { LessonRequirement, TextbookSyncView } from '#api/textbookSyncApi.ts'
import type { VocabBankDetail } from '#api/vocabularyAdminApi.ts'
import type { VocabCard } from '#api/vocabularyApi.ts'
import { modeTotalOf } from '#page/console/requirements/layers.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const tree = '/students/s-xiaohe/capability/tree'

test("a renamed and a deactivated point show in the pupil's tree and weak points", async () => {
  await as.operator.patch('/content/nodes/node-math-factor', { name: '分解因式' })
  await as.operator.patch('/content/nodes/node-math-absolute', { status: 'offline' })
  await expect(as.operator.patch('/content/nodes/node-math-factor', { grade_range: [9, 7] })).rejects.toThrow('400')
  const names = (await as.pupil.get<SubjectTree>(tree)).nodes.map(({ name }) => name)
  expect(['分解因式', '绝对值'].map((name) => names.includes(name))).toEqual([true, false])
  const weakPoints = '/students/s-xiaohe/capability/requirement-weak-points?limit=99'
  const weak = (await as.pupil.get<RequirementWeakPoint[]>(weakPoints)).map(({ text }) => text)
  expect(['分解因式', '绝对值'].map((name) => weak.includes(name))).toEqual([true, false])
})

test('saved constants move the scores at a real recomputation only', async () => {
  const scores = async () =>
    (await as.pupil.get<DimensionTree>(`${tree}?view=dimension`)).dimensions.map(({ gradeScore }) => gradeScore)
  const before = await scores()
  await as.operator.post('/system/config/capability_score_saturation_k', { value: { value: 0.02 } })
  await as.operator.post('/admin/capability/recompute-baseline', { dryRun: true })
  expect(await scores()).toEqual(before)
  await as.operator.post('/admin/capability/recompute-baseline', { dryRun: false })
  expect(await scores()).not.toEqual(before)
})

test('a catalogue refuses its twin, and an added lesson opens for the pupil without a requirement', async () => {
  const sync = '/textbook-sync/s-xiaohe'
  const view = () => as.pupil.get<TextbookSyncView>(`${sync}?subject=数学`)
  const path = `/admin/textbook-catalogs/${(await view()).catalog?.id}`
  const { version, subject } = await as.operator.get<TextbookCatalog>(path)
  await expect(as.operator.post('/admin/textbook-catalogs', { version, subject, edition: ' ' })).rejects.toThrow('409')
  const unit = { id: 'u1', name: '建模', children: [{ id: 'l1', name: '测量旗杆' }] }
  await as.operator.put(path, { nodes: [{ id: 'v1', name: '建模册', children: [unit] }], schedules: [] })
  expect(await view()).toMatchObject({ total: 1, schedulesEmpty: true, volumes: [{ name: '建模册' }] })
  const lesson = await as.pupil.get<LessonRequirement>(
    `${sync}/lesson-requirement?subject=数学&volumeId=v1&lessonId=l1`,
  )
  expect(lesson.basis).toBe('none')
  await as.operator.send('DELETE', path)
  expect((await view()).catalog).toBeNull()
})

test('the counts of a requirement agree with its structure and its questions', { timeout: 30_000 }, async () => {
  const { items } = await as.operator.get<{ items: RequirementItem[] }>('/admin/requirements')
  const asked = items.filter(({ questionCount }) => questionCount)
  expect(asked.length).toBeGreaterThan(10)
  for (const { reqId, layers, questionCount } of asked) {
    const query = new URLSearchParams({ reqId })
    const structure = await as.operator.get<RequirementLayers>(`/admin/requirements/layers?${query}`)
    const { total } = await as.operator.get<{ total: number }>(`/admin/requirements/questions?${query}`)
    expect([modeTotalOf(structure), total]).toEqual([layers?.l4Count, questionCount])
  }
})

test('a passage that is withdrawn while a pupil reads it is no longer gone on with', async () => {
  const begun = async () =>
    (await as.pupil.get<ReadingProgress[]>('/reading/students/s-xiaohe/progress')).filter(({ finished }) => !finished)
  const [{ passageId }, ...others] = await begun()
  await as.operator.patch(`/admin/reading/passages/${passageId}/status`, { status: 'disabled' })
  expect(await begun()).toEqual(others)
})

test('a word that is switched off leaves the pupil’s cards, and what she knew of it stays on record', async () => {
  const cards = async () =>
    (await as.pupil.get<VocabCard[]>('/students/s-xiaohe/vocabulary/reverse-review')).map(({ word }) => word)
  expect(await cards()).toContain('dictionary')
  const path = '/admin/vocabulary/items/v-dictionary'
  const { mastery } = await as.operator.patch<VocabBankDetail>(path, { status: 'disabled' })
  expect([mastery.students, (await cards()).includes('dictionary')]).toEqual([1, false])
  await expect(as.operator.patch(path, { status: 'gone' })).rejects.toThrow('400')
})

test('the simulated pupil succeeds by her mastery, and an unfinished passage stays back', async () => {
  const run = (masteryScore: number) =>
    as.operator.post<QuestTestRunResult>('/admin/quest-test/run', {
      knowledgeNodeId: 'node-math-extremum',
      masteryScore,
    })
  expect([(await run(100)).summary.isCorrect, (await run(0)).summary.isCorrect]).toEqual([true, false])
  await expect(as.operator.patch('/admin/reading/passages/jiezi-shu/status', { status: 'active' })).rejects.toThrow(
    '400',
  )
})
