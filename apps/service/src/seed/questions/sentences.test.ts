import { expect, test } from 'vitest'
import '../questionBank.ts'
import { PATTERNS } from './pattern.ts'

const isOne = (subject: string) =>
  !/\band\b|\b(?:I|you|we|they|children|\w+(?<!')s)$/i.test(subject) || /\bone of\b/i.test(subject)
const hasHelper = (before: string) => /\b(?:do|does|did)(?:n't)?\b/i.test(before)

/** What a hint leads to, where that can be worked out from the words around the gap. */
const RULES: [hint: string, holds: (right: string, before: string, after: string) => boolean][] = [
  ['能不能换成 he、she 或 it', (right, before) => right === (isOne(before) ? 'has' : 'have')],
  ['要变。', (right, before) => isOne(before.replace(/ always$/, '')) && right.endsWith('s')],
  ['要用过去的样子', (_, before) => !hasHelper(before)],
  ['过去式却不是加 ed', (_, before) => !hasHelper(before)],
  ['看看动词变了没有', (_, before) => !hasHelper(before)],
  ['前面已经有 D', (_, before) => hasHelper(before)],
  [
    '离它最近的那个主语',
    (right, before) => isOne(before.split(/ n?or | and | but also /).at(-1)!) === right.endsWith('s'),
  ],
  ['紧跟在后面的东西是一个还是几个', (right, _, after) => /^(?:there )?an? /.test(after) === /^is$/i.test(right)],
  ['用的动词要和前面一样', (right, before) => before.includes(right.split(/n't| /)[0]!)],
]

test.each(RULES)('the hint "%s" leads to the answer', (rule, holds) => {
  const hinted = PATTERNS.filter(({ id }) => /^en\d/.test(id)).flatMap(({ rows = [], ask }) =>
    rows.map(([, cells]) => cells).filter((cells) => String(ask(...cells).keys[0]).includes(rule)),
  )
  expect(hinted).not.toEqual([])
  const misled = hinted.filter(([, sentence, , right]) => {
    const [before, after] = sentence!.split(/ ?(?:____|\[.+?\]) ?/)
    return sentence && !holds(right!, before!, after!)
  })
  expect(misled).toEqual([])
})
