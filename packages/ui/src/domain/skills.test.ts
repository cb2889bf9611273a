/*
 * Pins the numbers of the skill rules: probabilities, rarity, level requirements, slots, and the
 * totals of equipped skills. Inputs outside the range or of the wrong type stand beside ordinary
 * ones, because the functions are meant to correct them instead of throwing.
 */
import { expect, test } from 'vitest'
import {
  aggregateSkillEffects,
  clampProbability,
  clampSkillSlots,
  hasLevelledProbabilities,
  levelProbability,
  probabilityLadder,
  rarityOfFactor,
  reviewIntervalFactor,
  SKILL_EFFECT_DEFS,
  type SkillEffectKind,
  skillEffectDefsOf,
  skillLevelForAbility,
  skillLevelRequirement,
  skillTopRequirement,
} from './skills.ts'

/**
 * Looks the code up by kind, so the tests below survive a renamed code.
 */
const codeOf = (kind: SkillEffectKind) => SKILL_EFFECT_DEFS.find((def) => def.kind === kind)!.code

test('probabilities stay usable', () => {
  // The string '0.3' is not converted; like NaN it takes the fallback of 0.1.
  expect([0, 2, '0.3', Number.NaN, 0.123456].map((value) => clampProbability(value))).toEqual([
    0.01, 1, 0.1, 0.1, 0.1235,
  ])
  expect(levelProbability([0.1, 0.2, 0.3], 0.7, 2)).toBe(0.2)
  // Level 5 has no entry of its own, so the common probability applies.
  expect(levelProbability([0.1, 0.2, 0.3], 0.7, 5)).toBe(0.7)
  expect(probabilityLadder(0.5, 0.1).slice(4)).toEqual([0.9, 1, 1, 1, 1, 1])
  // A step of 2 is out of range and gives way to the default of 0.05.
  expect(probabilityLadder(0.5, 2, 2)).toEqual([0.5, 0.55])
  expect(hasLevelledProbabilities([0.1, 0.10001])).toBe(false)
  expect(hasLevelledProbabilities([0.1, 0.2])).toBe(true)
})

test('harder skills are rarer and their top is lower', () => {
  expect([1.39, 1.4, 2, 2.6, undefined].map(rarityOfFactor)).toEqual([
    'common',
    'uncommon',
    'rare',
    'legendary',
    'common',
  ])
  expect([1, 2, 3.34, 9, undefined].map(skillTopRequirement)).toEqual([90, 79, 65, 55, 90])
  expect(skillLevelRequirement(1, 1)).toBe(5)
  expect(skillLevelRequirement(10, 1)).toBe(90)
  // The bonus of 0.5 counts as 0.2 only, and 90 less a fifth is 72.
  expect(skillLevelRequirement(10, 1, 0.5)).toBe(72)
  expect([0, 45, 99].map((score) => skillLevelForAbility(score))).toEqual([1, 5.5, 10.9])
  expect([0, 2.9, 7, null].map(clampSkillSlots)).toEqual([1, 2, 3, 1])
})

test('a skill lists at most five effects, each once', () => {
  const codes = SKILL_EFFECT_DEFS.map((def) => def.code)
  expect(new Set(codes).size).toBe(codes.length)
  // The repeated and the unknown code take no place among the five.
  expect(skillEffectDefsOf([codes[0], 'constructor', codes[0], ...codes.slice(1, 8)])).toEqual(
    SKILL_EFFECT_DEFS.slice(0, 5),
  )
  expect(skillEffectDefsOf(null)).toEqual([])
})

test('the effects of equipped skills add up to their caps', () => {
  const flat = [codeOf('bean_flat_amount')]
  const credit = [codeOf('credit_discount_ratio')]
  const double = [codeOf('bean_double_chance')]
  expect(aggregateSkillEffects([{ codes: flat, level: 3 }]).flatAmount).toBe(2)
  // Level 12 counts as 10 and gives 5, level 0 counts as 1 and gives 1; the sum of 6 is cut to 5.
  expect(aggregateSkillEffects([{ codes: flat, level: 12 }, null, { codes: flat, level: 0 }]).flatAmount).toBe(5)
  // The larger discount counts alone, so levels 4 and 7 give 0.07 and not 0.11.
  expect(aggregateSkillEffects([4, 7].map((level) => ({ codes: credit, level }))).creditDiscountRatio).toBe(0.07)
  expect(aggregateSkillEffects([{ codes: double, level: 2, levelProbabilities: [0.1, 0.2] }]).doubleChance).toBe(0.2)
  expect(aggregateSkillEffects([{ codes: double, level: 5 }]).doubleChance).toBe(0.1)

  // One copy is not enough to reach each cap: the shop discount gives 0.1 at level 10 against a
  // cap of 0.2. The copies also show that an effect is listed once.
  const all = SKILL_EFFECT_DEFS.map((def) => ({ codes: [def.code], level: 10, acquisitionProbability: 1 }))
  const { defs, ...amounts } = aggregateSkillEffects([...all, ...all, ...all])
  expect(defs).toEqual(SKILL_EFFECT_DEFS)
  expect(amounts).toEqual({
    doubleChance: 1,
    extraRatio: 0.5,
    flatAmount: 5,
    extraFloor: 1,
    dailyFirstDouble: true,
    streakRatioPerDay: 0.1,
    earnCapRatio: 0.2,
    spendCapRatio: 0.2,
    shopDiscountRatio: 0.2,
    obtainRatio: 0.2,
    reqDownRatio: 0.2,
    reviewIntervalRatio: 0.2,
    petExpChanceRatio: 0.3,
    creditDiscountRatio: 0.1,
  })
})

test('review intervals stretch by a fifth at most', () => {
  expect(
    [0.1, 0.5, -1, Number.NaN].map((reviewIntervalRatio) => reviewIntervalFactor({ reviewIntervalRatio })),
  ).toEqual([1.1, 1.2, 1, 1])
  expect(reviewIntervalFactor(null)).toBe(1)
})
