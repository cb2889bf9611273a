import { expect, test } from 'vitest'
import { EVERYDAY_SENTENCES, EVERYDAY_SLIPS } from '#model/judge/everydaySentences.fixture.ts'
import { FAULTY_SENTENCES, RIGHT_SENTENCES } from './writingChecks.fixture.ts'
import { fixOptionsFor, readText } from './writingChecks.ts'

test('right sentences are left alone', () => {
  const marked = [...RIGHT_SENTENCES, ...EVERYDAY_SENTENCES].flatMap((text) =>
    readText(text).issues.map(({ quote, problem }) => `${quote}: ${problem}`),
  )
  expect(marked).toEqual([])
})

// A thousand sentences, each mended in several ways: on a busy machine more than the usual time.
test('a fault is found, and the first option mends it', { timeout: 120_000 }, () => {
  const faulty = [...FAULTY_SENTENCES, ...EVERYDAY_SLIPS]
  const mended = faulty.map(([text = '']) => {
    const quote = readText(text).issues[0]?.quote ?? ''
    return [text, fixOptionsFor({ text, quote })[0]?.text]
  })
  expect(mended).toEqual(faulty)
})

test.each([
  ['那天以经黑了！！我门还在等。', 2, '那天已经黑了！我们还在等。'],
  ['爸爸说今天不去了,明天在去,我很失忘。', 1, '爸爸说今天不去了，明天再去，我很失望。'],
])('one fix mends every fault within its quote: %s', (text, passages, mended) => {
  const quotes = new Set(readText(text).issues.map(({ quote }) => quote))
  let now = text
  for (const quote of quotes) now = fixOptionsFor({ text: now, quote })[0]!.text
  expect([quotes.size, now]).toEqual([passages, mended])
})
