/*
 * Measures the particle judge on everyday sentences with one particle swapped at a time, then
 * holds it to silence on correct sentences with unusual 地 and 得.
 */
import { expect, test } from 'vitest'
import { EVERYDAY_SENTENCES } from './everydaySentences.fixture.ts'
import { wordsIn } from './wordKinds.ts'
import { isParticle, PARTICLES, wrongParticles } from './writingParticles.ts'

test('of three miswritten particles more than two are found, and the right one is offered', () => {
  const offers = EVERYDAY_SENTENCES.flatMap((sentence) =>
    wordsIn(sentence).flatMap(({ text, start }) => {
      if (!isParticle(text)) return []
      return PARTICLES.filter((written) => written !== text).map((written) => {
        // Particles are one character long, so later starts stay put; the words are cut anew
        // because the swap may change them.
        const faulty = sentence.slice(0, start) + written + sentence.slice(start + 1)
        const found = wrongParticles(wordsIn(faulty)).find((one) => one.start === start)
        return found && (found.right === text ? 'right' : 'wrong')
      })
    }),
  )
  // Swaps that went unnoticed stay in the list as undefined, so they lower both shares.
  const share = (offer: string) => offers.filter((one) => one === offer).length / offers.length
  expect(share('right')).toBeGreaterThan(0.67)
  expect(share('wrong')).toBeLessThan(0.01)
})

test.each([
  '老师把手指按在地图册上。',
  '他指了指天，又指了指地。',
  '爷爷一片叶子一片叶子地捉虫。',
  '客人得从头一直吸到尾。',
  '你还得再练练。',
])('地 and 得 may be words of their own, or tell how: %s', (sentence) => {
  expect(wrongParticles(wordsIn(sentence))).toEqual([])
})
