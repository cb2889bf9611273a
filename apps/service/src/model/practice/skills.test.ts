import { expect, test } from 'vitest'
import type { PetState } from '#api/petApi.ts'
import type { Skill, StudentSkillItem } from '#api/skillsApi.ts'
import type { SavingsGoal, ShopItem, Wallet } from '#api/walletApi.ts'
import { addPupil } from '#model/family/pupils.ts'
import { awardBeans, bookBeans, earnBeans } from '#model/purse/beans.ts'
import { chargeWork } from '#model/purse/charges.ts'
import { bookAttempt, recordAttempt } from '#model/work/answers/answering.ts'
import { inDays, review, unreviewed } from '#model/work/english/reviews.ts'
import { PET_CONFIG_DEFAULTS } from '#page/pets/petDefaults.ts'
import { schoolSubjects } from '#seed/schooling.ts'
import { timeAgo } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'
import { changeAttempt } from './attempts.ts'
import { scoring } from './dimensions.ts'
import { findQuestion } from './questions.ts'
import { equipmentOf, ownedSkillsOf, standingIn } from './skills.ts'

const as = await serviceForTests()
const { inWorld } = as.service
const book = await as.operator.get<Skill[]>('/skills?status=all')

const setAll = async (fields: Partial<Skill>) => {
  for (const { id } of book) await as.operator.put(`/skills/${id}`, fields)
}
const everyLevel = (chance: number) => ({ acquisitionProbability: chance, levelProbabilities: Array(10).fill(chance) })

const newPupil = () => inWorld(() => addPupil({ tenantId: 't-family', name: '新同学', stage: 'primary', grade: 6 })._id)

/** What the skills of a new pupil did at each of so many answers. */
function answers(count: number, studentId = newPupil(), questionId = 'q-math-books', isRight = true) {
  return inWorld(() => {
    const { answer, keyPoints } = findQuestion(questionId)
    const reasoning = keyPoints.map(({ text, expectation }) => `${text}：${expectation}`).join('。')
    return Array.from({ length: count }, () => {
      const { skillEvents } = bookAttempt({ studentId, questionId, answer: isRight ? answer : '1', reasoning }).result
      return [...(skillEvents?.gained ?? []), ...(skillEvents?.upgraded ?? [])]
    })
  })
}
const standing = async (studentId: string, skillId: string) =>
  as.operator.get<StudentSkillItem>(`/students/${studentId}/skills/${skillId}/detail`)

test('each right answer draws once, for one level of one skill, by the chance that operators set', async () => {
  await setAll(everyLevel(1))
  const id = newPupil()
  const sure = answers(25, id)
  expect(sure.map(({ length }) => length)).toEqual(Array(25).fill(1))
  inWorld(() => {
    const owned = ownedSkillsOf(id)
    expect(owned.reduce((sum, { level }) => sum + level, 0)).toBe(25)
    expect(owned.filter(({ level, upgrades }) => upgrades.length !== level - 1)).toEqual([])
    expect(owned.filter(({ skill }) => !skill.subjects?.includes('数学'))).toEqual([])
  })
  expect(answers(5, id, 'q-math-books', false).flat()).toEqual([])

  await setAll(everyLevel(0.01))
  expect(answers(25).flat().length).toBeLessThan(3)
  await setAll({ ...everyLevel(1), status: 'disabled' })
  expect(answers(5, id).flat()).toEqual([])
  await setAll({ status: 'active' })
})

test('a skill in words waits until the school year asks for words, or the child gives reasons unasked', () => {
  const summary = book.find(({ name }) => name === '写摘要')!
  const isOpenTo = (studentId: string) => inWorld(() => !standingIn(studentId, [summary])[0].unevaluable)
  const [first, third] = [1, 3].map((grade) => {
    const year = { stage: 'primary', grade } as const
    return inWorld(() => addPupil({ tenantId: 't-family', name: '小一', ...year, subjects: schoolSubjects(year) })._id)
  })
  const seen = [isOpenTo(third), isOpenTo(first)]
  for (const reasoning of ['', '读一读“鱼”，声音是往上走的，是第二声。']) {
    inWorld(() => recordAttempt({ studentId: first, questionId: 'q-first-fish', answer: 'C', reasoning }))
    seen.push(isOpenTo(first))
  }
  expect(seen).toEqual([true, false, false, true])
})

test('the gold line follows the difficulty; a main ability below it holds the skill back', async () => {
  const [skill] = book
  const main = skill.abilityComposition![0].dimension
  const id = newPupil()
  // Few answers shall move the scores far.
  inWorld(() => Object.assign(scoring(), { k: 0.05 }))
  answers(20, id, 'q-math-books', false)
  const seen = []
  for (const difficulty of [1, 3.34]) {
    await as.operator.put(`/skills/${skill.id}`, { difficulty })
    const { gate, gateBlocked, blockedDimensions } = await standing(id, skill.id)
    seen.push([gate, gateBlocked, blockedDimensions?.[0]?.dimension])
  }
  expect(seen).toEqual([
    [10, false, undefined],
    [35, true, main],
  ])
  await as.operator.put(`/skills/${skill.id}`, { difficulty: 1 })
  inWorld(() => Object.assign(scoring(), { k: 0.00693 }))
})

test('what lies above the line counts by weight, of a minor ability only a quarter beyond the main one', async () => {
  const { gate, effective, dimensionBreakdown } = await standing('s-xiaohe', 'skill-1')
  const [main, second] = dimensionBreakdown!.map(({ score, weight }) => ({ weight, above: score! - gate }))
  expect(main.above).toBeGreaterThan(second.above)
  expect(effective).toBeCloseTo(main.weight * main.above + second.weight * second.above, 1)

  const reversed = [...book[0].abilityComposition!].map(({ dimension }, place) => ({
    dimension,
    weight: [0.35, 0.65][place],
  }))
  await as.operator.put('/skills/skill-1', { abilityComposition: reversed })
  const counted = second.above + (main.above - second.above) / 4
  expect((await standing('s-xiaohe', 'skill-1')).effective).toBeCloseTo(0.65 * second.above + 0.35 * counted, 1)
})

/** An equipped skill at L10 with this effect, which operators have just given it. */
async function wear(studentId: string, code: string): Promise<void> {
  const skillId = 'skill-100'
  await as.operator.put(`/skills/${skillId}`, { attributeCodes: [code] })
  inWorld(() => {
    const attempt = recordAttempt({ studentId, questionId: 'q-math-books', answer: '1' })
    const skillEvents = { gained: [{ skillId, name: '', level: 10 }] }
    changeAttempt(attempt, { result: { ...attempt.result, skillEvents } })
    equipmentOf(studentId).worn = [{ skillId, at: '' }]
  })
}

const PUPIL = '/students/s-xiaohe'
const SKIN = 'i_skin_ink'

/** What the pupil is shown or charged, and the share of it that is left with the effect. */
const EFFECTS: [code: string, what: string, share: number, ask: () => Promise<number>][] = [
  [
    'smart_buyer',
    'the price on the shelf',
    0.9,
    async () => (await as.pupil.get<ShopItem[]>(`${PUPIL}/shop/items`)).find(({ itemId }) => itemId === SKIN)!.price,
  ],
  [
    'smart_buyer',
    'the price of a savings goal',
    0.9,
    async () => {
      await as.pupil.put(`${PUPIL}/wallet/savings/goal`, { targetItemId: SKIN })
      const { savings } = await as.pupil.get<{ savings: SavingsGoal }>(`${PUPIL}/wallet/savings`)
      await as.pupil.post(`${PUPIL}/wallet/savings/cancel`)
      return savings.targetPrice
    },
  ],
  [
    'smart_buyer',
    'what a purchase takes',
    0.9,
    async () => {
      const balance = async () => (await as.pupil.get<Wallet>(`${PUPIL}/wallet`)).balance
      const before = await balance()
      await as.pupil.post(`${PUPIL}/shop/orders`, { itemId: 'i_petfood_apple' })
      return before - (await balance())
    },
  ],
  [
    'easy_climb',
    'what the next level needs',
    0.8,
    async () => (await standing('s-xiaohe', 'skill-1')).nextRequiredAvg!,
  ],
  [
    'pet_coach',
    "the pet's chance of experience",
    1.3,
    async () => (await as.pupil.get<PetState>(`${PUPIL}/pet`)).pet!.perfectExpChance!,
  ],
  [
    'long_memory',
    'the pause before the next review',
    1.2,
    async () => {
      const entry = { ...unreviewed(), streak: 5 }
      inWorld(() => review('s-xiaohe', entry, true))
      return Date.parse(entry.nextReviewAt) - Date.parse(inDays(0))
    },
  ],
  [
    'ai_saver',
    'the credits for an answer',
    0.9,
    async () => inWorld(() => chargeWork({ _id: 's-xiaohe' }, 'homework_photo')),
  ],
]

test.each(EFFECTS)('%s changes %s', async (code, _, share, ask) => {
  await as.operator.put('/admin/pet/config', { ...PET_CONFIG_DEFAULTS, exp: { perfectChanceMax: 0.5 } })
  await wear('s-xiaohe', 'bean_guard')
  const before = await ask()
  await wear('s-xiaohe', code)
  expect((await ask()) / before).toBeCloseTo(share, 1)
})

test('the first reward of a day is doubled, of whatever kind, and a gift is none', async () => {
  const id = newPupil()
  await wear(id, 'first_double')
  const paid = inWorld(() => {
    const at = timeAgo(3)
    bookBeans(id, 'gift', 5, 'feedback_reward', { at })
    return [
      awardBeans(id, 15, 'quest', { at }),
      earnBeans(id, 15, 'answer', { at }),
      awardBeans(id, 15, 'quest', { at }),
    ]
  })
  expect(paid).toEqual([30, 15, 15])
})

test('without a chance from operators no pet wins experience', async () => {
  await as.operator.put('/admin/pet/config', { ...PET_CONFIG_DEFAULTS, exp: { perfectChanceMax: 0 } })
  expect((await as.pupil.get<PetState>(`${PUPIL}/pet`)).pet!.perfectExpChance).toBe(0)
})

test('skill_finder brings more skills', async () => {
  await setAll(everyLevel(0.4))
  const plain = answers(60).flat().length
  const finder = newPupil()
  await wear(finder, 'skill_finder')
  expect(answers(60, finder).flat().length).toBeGreaterThan(plain)
})
