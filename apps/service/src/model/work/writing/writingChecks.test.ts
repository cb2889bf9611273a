import { expect, test } from 'vitest'
import { EVERYDAY_SENTENCES, EVERYDAY_SLIPS } from '#model/judge/everydaySentences.fixture.ts'
import { FAULTY_SENTENCES, RIGHT_SENTENCES } from './writingChecks.fixture.ts'
import { fixOptionsFor, readText } from './writingChecks.ts'

test('right sentences are left alone', { timeout: 120_000 }, () => {
  const marked = [...RIGHT_SENTENCES, ...EVERYDAY_SENTENCES].flatMap((text) =>
    readText(text).issues.map(({ quote, problem }) => `${quote}: ${problem}`),
  )
  expect(marked).toEqual([])
})

test('a pupil is told which character is wrong', () => {
  expect(readText('我们座公共汽车去动物园。').issues[0]?.problem).toBe('「座」应写作「坐」')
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

test.each([
  ['我紧紧抓住绳子，脚蹬着地，身体往后仰。', '动作一个接一个，看得见'],
  ['就在这时，小刚大喊：“一二，加油！一二，加油！”大家一起用力。', '让人物自己开口'],
  ['我抓住了这次难得的机会，又抓紧时间练习了好几天。', undefined],
  ['那天放学以后，我像往常一样，一个人慢慢地走回家。', undefined],
])('what is good about “%s”', (text, note) => {
  expect(readText(text).strengths[0]?.note).toBe(note)
})
