import { expect, test } from 'vitest'
import type { DimensionTree, SubjectTree } from '#api/capabilityApi.ts'
import type { PetGiftList } from '#api/petGiftsApi.ts'
import type { SimilarQuestion } from '#api/practiceApi.ts'
import type { StudentSkillList } from '#api/skillsApi.ts'
import type { ShopItem } from '#api/walletApi.ts'
import { attemptsOf, changeAttempt } from '#model/practice/attempts.ts'
import { questionsLike } from '#model/practice/requirementQuestions.ts'
import { ownedSkillsOf } from '#model/practice/skills.ts'
import { pointOf } from '#model/school/contentNodes.ts'
import { serviceForTests } from '#server/testing.ts'

const { service, operator, parent, pupil } = await serviceForTests()
const PUPIL = '/students/s-xiaohe'

const namesInTree = async () =>
  (await pupil.get<SubjectTree>(`${PUPIL}/capability/tree`)).nodes!.map(({ name }) => name)
const goods = async () => (await pupil.get<ShopItem[]>(`${PUPIL}/shop/items`)).map(({ name }) => name)
const variants = async () =>
  (await pupil.get<SimilarQuestion[]>(`${PUPIL}/practice/q-math-factor/similar`)).map(() => '变式')
const petGifts = async () => (await pupil.get<PetGiftList>(`${PUPIL}/pet/gifts`)).gifts!.map(({ name }) => name)
/** What practice of the point's requirement takes its questions from. */
const askedForRequirement = async () =>
  service.inWorld(() => questionsLike({ reqId: pointOf('node-history-years')?.reqId }).map(({ content }) => content))
const onlyFor = (grade_range: number[]) => ({ grade_range })
const gift = { name: '森林皮肤', icon: '🌲', weight: 5, status: 'active', kind: 'item', qty: 1, sortOrder: 9 }
const exam = { content: '虎门销烟发生在哪一年？', answer: '1839', type: 'fill', difficulty: 1 }

test.each([
  ['英语树种子', goods, true, false, () => operator.put('/settings/english-tree-enabled', { enabled: false })],
  ['变式', variants, true, false, () => operator.post('/admin/vector/switch', { enabled: false })],
  [
    '化学方程式的配平',
    namesInTree,
    true,
    false,
    () => operator.patch('/content/nodes/node-chemistry-balance', onlyFor([9, 9])),
  ],
  // She has answers on it.
  ['因式分解', namesInTree, true, true, () => operator.patch('/content/nodes/node-math-factor', onlyFor([9, 9]))],
  [
    exam.content,
    askedForRequirement,
    false,
    true,
    () => operator.post('/admin/questions/import-exam', { ...exam, knowledgePointId: 'node-history-years' }),
  ],
  [
    '海洋皮肤',
    petGifts,
    false,
    true,
    () => operator.put('/admin/pet/gifts/pg_new', { ...gift, name: '海洋皮肤', itemId: 'i_skin_ocean' }),
  ],
  // She owns it.
  [
    '森林皮肤',
    petGifts,
    false,
    false,
    () => operator.put('/admin/pet/gifts/pg_owned', { ...gift, itemId: 'i_skin_forest' }),
  ],
])('%s: what operators set is what the pupil sees', async (name, seen, before, after, set) => {
  const isSeen = async () => (await seen()).includes(name)
  expect(await isSeen()).toBe(before)
  await set()
  expect(await isSeen()).toBe(after)
})

test('scores fall with each new school year, by the factor of its day, and only then', async () => {
  const scores = async () => {
    const { dimensions } = await parent.get<DimensionTree>(`${PUPIL}/capability/tree?view=dimension`)
    return dimensions.flatMap(({ name, gradeScore }) => (name === '理解力' || name === '计算能力' ? gradeScore! : []))
  }
  const lowered = (list: number[], ...factors: number[]) =>
    list.map((score, place) => 50 + 50 * Math.tanh(factors[place] * Math.atanh(score / 50 - 1)))
  const setDecay = (byDimension: object) =>
    operator.post('/system/config/capability_grade_advance_decay', { value: { default: 0.5, byDimension } })
  const first = await scores()
  await setDecay({ 理解力: 0.8 })
  await operator.post('/admin/capability/recompute-baseline', {})
  expect(await scores()).toEqual(first)
  await parent.post(`${PUPIL}/advance-grade`)
  await setDecay({ 理解力: 1 })
  const second = await scores()
  for (const [place, score] of lowered(first, 0.8, 0.5).entries()) expect(second[place]).toBeCloseTo(score, 0)
  await parent.post(`${PUPIL}/advance-grade`)
  for (const [place, score] of lowered(second, 1, 0.5).entries()) expect((await scores())[place]).toBeCloseTo(score, 0)
})

test('a new school year lowers skills to what the abilities are still good for, and tells so', async () => {
  const { skill } = service.inWorld(() => {
    const [own] = ownedSkillsOf('s-xiaohe')
    const last = attemptsOf('s-xiaohe').at(-1)!
    const upgraded = [{ skillId: own.skill.id, level: 10, name: '' }]
    changeAttempt(last, { result: { ...last.result, skillEvents: { gained: [], upgraded } } })
    return own
  })
  const standing = async () =>
    (await pupil.get<StudentSkillList>(`${PUPIL}/skills`)).items.find((item) => item.skill.id === skill.id)!
  expect((await standing()).level).toBe(10)
  await parent.post(`${PUPIL}/advance-grade`)
  const { level, upgrades } = await standing()
  expect([1, 2, 3, 4, 5, 6, 7, 8, 9]).toContain(level)
  expect(upgrades?.at(-1)).toMatchObject({ level, reason: 'grade_remap' })
})
