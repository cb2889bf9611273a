import { expect, test } from 'vitest'
import { recoveryCap } from './scoreRecovery.ts'

test.each([
  [-3.4, 1, '1.7'],
  [-1.3, 2, '0.65'],
  [Number.NaN, 1, '0'],
  [undefined, 1, '0'],
])('of %s at most half can be won back', (lost, decimals, cap) => {
  expect(recoveryCap(lost, decimals)).toBe(cap)
})
