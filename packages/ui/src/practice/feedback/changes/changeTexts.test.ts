import { expect, test } from 'vitest'
import { capabilityBasis, displayConfidence } from './changeTexts.ts'

test.each([
  [0, 0.62],
  [40, 1],
  [-60, 0.1],
])('an evidence score of %d gives the estimate %d', (score, estimate) => {
  expect(displayConfidence(score)).toBeCloseTo(estimate)
})

test('the reasons of a change stand one a line; a factor that changes nothing is left out', () => {
  const change = { dimension: '计算能力', delta: 1, basis: '算得准', difficultyFactor: 1.1, balanceFactor: 1.004 }
  expect(capabilityBasis(change, 6)).toBe('算得准\n难度 6（折 5 档尺第 ? 档）· 难度系数 ×1.1')
  expect(capabilityBasis({ dimension: '计算能力', delta: 1, balanceFactor: 0.9, systemAdjusted: true })).toBe(
    '本维已高于 50 分：答对少加、答错多扣 ×0.9\n系统规则约束调整',
  )
})
