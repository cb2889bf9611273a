import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { chanceOf, NO_WORD, numberOf, wordModel } from './wordModel.ts'

// A tenth is left for what no list holds.
test.each(['学校', '高兴', '一只'])('what may follow %s adds up to nine tenths', (word) => {
  const { costs, costBehind } = wordModel()
  const shares = Array.from(costs, (_, next) => (next > 0 ? Math.exp(-costBehind(numberOf(word), next)) : 0))
  expect(shares.reduce((sum, share) => sum + share)).toBeCloseTo(0.9, 1)
})

test('a word costs little where it often stands', () => {
  expect(chanceOf('慢慢', '地')).toBeLessThan(chanceOf('慢慢', '得'))
  expect(chanceOf('己经', '是')).toBe(NO_WORD)
})

test.each(['wordModel.txt', 'words.txt'])('each word of %s is known', (name) => {
  const lines = readFileSync(new URL(`../../seed/proof/${name}`, import.meta.url), 'utf8').split('\n\n')[1]!
  expect(lines.match(/[一-龥]+/g)!.filter((word) => numberOf(word) === 0)).toEqual([])
})
