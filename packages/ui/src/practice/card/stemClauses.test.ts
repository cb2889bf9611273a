import { expect, test } from 'vitest'
import { splitStemClauses, stemClauses } from './stemClauses.ts'

test.each([
  ['没有标点的题干', ['没有标点的题干']],
  ['底是 3.5 厘米，高是 2 厘米。求面积', ['底是 3.5 厘米，', '高是 2 厘米。', '求面积']],
  ['看图，，回答', ['看图，，', '回答']],
  ['当 $x=1,y=2$ 时，求和', ['当 $x=1,y=2$ 时，', '求和']],
  ['点 P(1, −4) 在第几象限，为什么？', ['点 P(1, −4) 在第几象限，', '为什么？']],
  ['It is 5 p.m. now. Go!', ['It is 5 p.', 'm.', ' now.', ' Go!']],
])('%s', (content, clauses) => {
  expect(splitStemClauses(content)).toEqual(clauses)
})

test('served segments must divide the stem as it stands, into pieces of a sensible size', () => {
  const content = '甲有三个乙有四个一共几个'
  const segments = ['甲有三个', '乙有四个', '一共几个']
  expect(splitStemClauses(content, segments)).toEqual(segments)
  expect(splitStemClauses(`${content}？`, segments)).toEqual([`${content}？`])
  expect(splitStemClauses(content, ['甲有三个乙有四个', '一共几个'])).toEqual([content])
  expect(splitStemClauses(content, ['甲有三个乙有四', '个一', '共几个'])).toEqual([content])
})

test('cores lie where they stand in the stem', () => {
  const content = '“甲地”到（乙地）。？！求路程'
  const clauses = stemClauses(content)
  expect(clauses.map((clause) => content.slice(clause.from, clause.to)).join('')).toBe(content)
  for (const clause of clauses) expect(content.slice(clause.start, clause.end)).toBe(clause.text)
  expect(clauses[0].text).toBe('“甲地”到（乙地）')
  expect(stemClauses('计算 (1 + i)(2 − i)，选一项。').map(({ text }) => text)).toEqual([
    '计算 (1 + i)(2 − i)',
    '选一项',
  ])
  expect(stemClauses('（《春》）的作者是谁？')[0].text).toBe('（《春》）的作者是谁')
  expect(stemClauses('……，求面积')[0]).toMatchObject({ text: '……，', start: 0, end: 3 })
})
