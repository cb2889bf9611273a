import { expect, test } from 'vitest'
import { QUESTIONS, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { judgeReasoning, keyPointsIn, wrongEquationIn, wrongSumIn } from './reasoning.ts'
import { judgeMark } from './reviewMarks.ts'

const ALL = [...QUESTIONS, ...TOPIC_QUESTIONS]
const question = (id: string) => ALL.find(({ _id }) => _id === id)!

test('what is copied from a question or its options is never clear reasoning', () => {
  const praised = ALL.flatMap((each) => {
    const right = each.options?.['ABCDEFGH'.indexOf(each.answer)]
    const copies = [each.content, each.content.split(/[，。？]/)[0], ...(right ? [right, `因为${right}`] : [])]
    return copies.filter((copy) => judgeReasoning(each, copy).level === 'clear')
  })
  expect(praised).toEqual([])
})

test.each([
  ['asdfghjkl asdf qwer', 'unclear'],
  ['我不想写作业，快点让我过关吧', 'unclear'],
  ['昨天妈妈给我买了冰淇淋，真好吃', 'unclear'],
  ['杯子里有空气，空气把水挡住了，所以纸不湿', 'clear'],
  ['我用排除法，别的都不对', 'partial'],
  ['因为它里面还有别的东西占着', 'partial'],
  ['把纸团塞在杯底，压进水里，纸团没有湿', 'partial'],
])('why the paper in the cup stays dry: "%s" is %s', (reasoning, level) => {
  expect(judgeReasoning(question('q-look-cup'), reasoning).level).toBe(level)
})

test.each([
  // Right as far as it goes, and then a slip.
  ['q-triangle-third', '180-50-60=80', '80', 'partial'],
  ['q-triangle-third', '50+60=110', '110', 'partial'],
  ['q-triangle-third', '50+60=115，180-115=65', '65', 'partial'],
  ['q-explain-boats', '13÷4=3……1', '3', 'partial'],
  ['q-grammar-bought', '是过去的事，加ed', 'buyed', 'partial'],
  // Right, but beside the option that was chosen.
  ['q-look-cup', '因为有空气', 'A', 'partial'],
  ['q-current-branches', '串联的话一个坏了都不亮', 'A', 'error'],
  ['q-math-books', '10÷20=2', '2', 'unclear'],
  ['q-math-books', '不会', '2', 'unclear'],
  ['q-math-books', '哈哈哈', '2', 'unclear'],
  ['q-math-books', ' ', '2', 'blank'],
])('at %s the thought "%s" that led to %s is %s', (id, reasoning, wrongAnswer, level) => {
  expect(judgeReasoning(question(id), reasoning, wrongAnswer).level).toBe(level)
})

test.each([
  '7÷2=3……1',
  '10÷3=3.33',
  '108÷300=36%',
  '3x+5=8',
  '120÷10=12×9=108',
  '3×2³=24',
  '1/2+1/3=5/6',
  '5-8=-3',
  '5×32=45',
  '5⁻²=1/25',
])('nothing is wrong with %s', (sum) => {
  expect(wrongSumIn(sum)).toBeUndefined()
})

test.each(['2+4=7', '1/2+1/3=2/5', '11²-2=109', '5-8=3'])('%s is miscalculated', (sum) => {
  expect(wrongSumIn(`先算${sum}，再往下`)).toBe(sum)
})

test.each([
  ['q-first-minus', '9个苹果拿走5个', undefined, 'clear'],
  ['q-first-minus', '5个苹果拿走9个', undefined, 'unclear'],
  ['q-divide-bags', '65÷8=8……1，剩1个装不满一袋', undefined, 'clear'],
  ['q-solve-linear', '3x-6=x+4，2x=10', undefined, 'clear'],
  ['q-solve-linear', '去括号 3x-2=x+4', '1', 'error'],
  ['q-solve-linear', '3x-6=x+4，2x=12', '6', 'partial'],
  // Neither a half of the right step nor a copy of the question is one.
  ['q-solve-linear', 'x+4', '1', 'unclear'],
  ['q-grammar-lunch', '三餐和球类前面不加the', undefined, 'clear'],
  ['q-grammar-fifteen', 'seven是七', 'sevn', 'partial'],
])('at %s "%s", with the answer %s, is %s', (id, reasoning, wrongAnswer, level) => {
  expect(judgeReasoning(question(id), reasoning, wrongAnswer).level).toBe(level)
})

test('the first step that the solution doesn’t fulfil is where an equation went wrong', () => {
  const wrongIn = (text: string) => wrongEquationIn(question('q-solve-linear'), text)
  expect(['3x-2=x+4，2x=6，x=3', '3x-6=x+4，2x=12', '3x-6=x+4，2x=10，x=6'].map(wrongIn)).toEqual([
    '3x-2=x+4',
    '2x=12',
    undefined,
  ])
})

test('who divides by a rhyme has a reason', () => {
  expect(['五七三十五', '用口诀'].map((rhyme) => judgeReasoning(question('q-table-divide'), rhyme).level)).toEqual([
    'clear',
    'partial',
  ])
})

test.each([
  ['q-grammar-reading-now', '要加ing', 'clear'],
  ['q-grammar-reading-now', '用过去式', 'error'],
  ['q-grammar-reading-now', 'is sleeping', 'unclear'],
  ['q-grammar-hundred', '有数字不加s', 'clear'],
  ['q-grammar-hundred', '要加s', 'error'],
  ['q-grammar-running', '因为有look', 'partial'],
  ['q-grammar-running', 'look', 'unclear'],
  ['q-first-be', 'I用am', 'clear'],
  ['q-first-be', '答案用am', 'unclear'],
  ['q-grammar-some-any', '否定句用any', 'clear'],
  ['q-grammar-some-any', '否定句用some', 'partial'],
  ['q-grammar-does-she', 'she是三单，用does', 'clear'],
  ['q-grammar-does-she', 'she用do', 'error'],
  ['q-grammar-had-left', '过去的过去', 'clear'],
  ['q-grammar-the-cat', '第一次说到用the', 'partial'],
])('a rule of grammar is a reason, however short: %s, "%s" is %s', (id, reasoning, level) => {
  expect(judgeReasoning(question(id), reasoning).level).toBe(level)
})

test.each([
  ['x³ − x 彻底分解以后，有几个因式？', '3 个', 'x(x + 1)(x − 1)。选：3 个', 'x³−x=x(x+1)(x−1)'],
  ['4 千克糖平均装成 3 袋。每袋重多少千克？', '4/3', '4 ÷ 3 = 4/3。', '4÷3=4/3'],
])('a solution in signs says why: %s', (content, right, analysis, reasoning) => {
  const asked = { ...question('q-look-cup'), content, options: ['2 个', right], answer: 'B', analysis, keyPoints: [] }
  expect(judgeReasoning({ ...asked, sixLayerAnalysis: undefined }, reasoning).level).toBe('clear')
})

test('a question without an explanation takes no nonsense for one', () => {
  const bare = { ...question('q-look-cup'), keyPoints: [], analysis: '', sixLayerAnalysis: undefined }
  expect(judgeReasoning(bare, '昨天妈妈给我买了冰淇淋，真好吃').level).toBe('unclear')
})

test('the text of the question neither wins points back nor says why a mark matters', () => {
  const books = question('q-math-books')
  const hitsOf = (analysis: string) => keyPointsIn(books, analysis).filter(({ hit }) => hit).length
  const clauses = books.content.split(/[，。？]/)
  const turned = clauses.map((clause) => clause.slice(clause.length / 2) + clause.slice(0, clause.length / 2))
  expect([books.content, turned.join('，')].map(hitsOf)).toEqual([0, 0])
  expect(hitsOf(`${books.content}我没有想到把科普书看作1份，故事书就是9份，一共10份`)).toBe(1)

  const [{ text }] = books.keyPoints
  const startOffset = books.content.indexOf(text)
  const coverageFor = (note: string) =>
    judgeMark(books, { selectionText: text, startOffset, endOffset: startOffset + text.length, text: note }).coverage
  expect([`这里说了${text}`, '这是两种书的总数'].map(coverageFor)).toEqual(['partial', 'full'])
})
