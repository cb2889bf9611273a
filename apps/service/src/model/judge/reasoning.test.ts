import { expect, test } from 'vitest'
import type { ReasoningLevel } from '#api/attemptsApi.ts'
import { QUESTIONS, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { keyPointsIn } from './ownWords.ts'
import { judgeReasoning } from './reasoning.ts'
import { judgeMark } from './reviewMarks.ts'
import { rightStepsIn, wrongEquationIn, wrongSumIn } from './workings.ts'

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

test('what explains a question is never called wrong, whatever was answered', () => {
  const blamed = ALL.flatMap((each) =>
    (each.slips ?? []).flatMap(([answer]) =>
      each.keyPoints.filter(({ expectation }) => judgeReasoning(each, expectation, answer).level === 'error'),
    ),
  )
  expect(blamed).toEqual([])
})

// biome-ignore format: a table
const BESIDE_A_RIGHT_ANSWER: Record<string, [id: string, thought: string, level: ReasoningLevel][]> = {
  'a reason that the question knows': [
    ['q-look-cup', '杯子里有空气，空气把水挡住了，所以纸不湿', 'clear'],
    ['q-first-teens', '1个十是10，再加4个一就是14', 'clear'],
    ['q-first-ones', '看个位上的数', 'clear'],
    ['q-chance-balls', '红球最多', 'clear'],
    ['q-math-books', '把科普书看作 1 份，故事书就是 9 份，一共 10 份', 'clear'],
    ['q-current-branches', '如果是串联，一盏断了另一盏也灭', 'clear'],
    ['q-science-seeds', '改变的是光照，其他条件都不变', 'clear'],
  ],
  'a way to the result': [
    ['q-triangle-third', '1. 50+60=110\n2. 180-110=70', 'clear'],
    ['q-physics-bridge-2', '1200÷750=1.6', 'clear'],
    ['q-divide-bags', '65÷8=8……1，剩1个装不满一袋', 'clear'],
    ['q-solve-linear', '3x-6=x+4，2x=10', 'clear'],
    ['q-table-divide', '五七三十五', 'clear'],
    ['q-react-mole', '气体摩尔体积是22.4，用11.2除以22.4', 'clear'],
    ['q-speed-bike', '因为路程就是速度乘时间', 'clear'],
    ['q-speed-bike', '速度加时间', 'partial'],
    ['q-first-candies', '9+3=6', 'partial'],
    ['q-first-cranes', '9减4', 'partial'],
    ['q-math-books', '120除以10', 'partial'],
    ['q-first-minus', '9个苹果拿走5个', 'partial'],
    ['q-react-mole', '标准状况下是22.4，所以乘起来', 'partial'],
    ['q-float-boat', 'F浮=G', 'partial'],
    ['q-float-boat', 'F=10N', 'unclear'],
  ],
  'a few words: right only as the solution has them': [
    ['q-look-bat', '蝙蝠没有羽毛', 'clear'],
    ['q-look-bat', '蝙蝠有羽毛', 'partial'],
    ['q-current-ohm', '电压除以电流', 'clear'],
    ['q-current-ohm', '电流除以电压', 'partial'],
    ['q-past-shang', '商鞅在楚国变法', 'partial'],
    ['q-good-smoke', '抽烟不伤害身体', 'partial'],
    ['q-first-cranes', '9-4，送出去就变少', 'clear'],
    ['q-look-cup', '因为杯子里面没有空气占着地方', 'partial'],
  ],
  'something about the question': [
    ['q-first-cranes', '我用手指头数的', 'partial'],
    ['q-grammar-belongs', 'Lucy是一个人', 'partial'],
    ['q-look-cup', '我用排除法，别的都不对', 'partial'],
    ['q-look-cup', '因为它里面还有别的东西占着', 'partial'],
    ['q-look-cup', '把纸团塞在杯底，压进水里，纸团没有湿', 'partial'],
    ['q-table-divide', '用口诀', 'partial'],
    ['q-math-books', '我觉得应该先把它们加起来', 'partial'],
    ['q-first-teens', '1 个十和 4 个一合起来是多少', 'partial'],
    ['q-look-flower', '花渴了', 'partial'],
    ['q-good-queue', '要排队', 'partial'],
    ['q-good-river', '不会游泳不能下水', 'partial'],
    ['q-good-library', '不会打扰别人', 'partial'],
    ['q-first-signs', '图书馆要安静', 'partial'],
  ],
  'no thought': [
    ['q-math-books', ' ', 'blank'],
    ['q-math-books', '不会', 'unclear'],
    ['q-good-river', '不会', 'unclear'],
    ['q-math-books', '我是随便猜的一个答案', 'unclear'],
    ['q-math-books', '哈哈哈哈哈哈哈哈哈哈', 'unclear'],
    ['q-cylinder-cone', '不知道圆锥怎么算', 'unclear'],
    ['q-chance-balls', '我猜的，红球吧', 'unclear'],
    ['q-look-cup', 'asdfghjkl asdf qwer', 'unclear'],
    ['q-look-cup', '我不想写作业，快点让我过关吧', 'unclear'],
    ['q-look-cup', '昨天妈妈给我买了冰淇淋，真好吃', 'unclear'],
    ['q-look-flower', '今天很热', 'unclear'],
    ['q-first-signs', '我读了题，想了想', 'unclear'],
    ['q-first-signs', '老师上课讲过这个', 'unclear'],
    ['q-first-signs', '先读题，再想，最后写答案', 'unclear'],
    ['q-first-signs', '因为题目里说的', 'unclear'],
  ],
  'only the answer, or the question': [
    ['q-first-teens', '就是14', 'unclear'],
    ['q-first-signs', '安静', 'unclear'],
    ['q-first-signs', '选C', 'unclear'],
    ['q-look-animals', '就是麻雀', 'unclear'],
    ['q-first-sum', '8 + 5', 'unclear'],
    ['q-luck-coins', '概率是1/4', 'partial'],
  ],
  'the name of a way, or a step of it': [
    ['q-set-subsets', '2³', 'partial'],
    ['q-set-subsets', '2的3次方', 'partial'],
    ['q-current-branches', '欧姆定律', 'partial'],
  ],
  'a rule of grammar, however short': [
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
    ['q-grammar-lunch', '三餐和球类前面不加the', 'clear'],
    ['q-grammar-only-to-find', 'only后面加不定式', 'clear'],
    ['q-grammar-belongs', 'it是三单', 'clear'],
    ['q-grammar-only-to-find', 'only to do 表示没想到的结果', 'clear'],
    ['q-grammar-nor-i', '就近原则，I用am', 'clear'],
    ['q-english-borrow-3', '用一般现在时', 'error'],
    ['q-grammar-going-to', '一般将来时', 'clear'],
    ['q-grammar-going-to', '过去式', 'error'],
    ['q-grammar-there-apples', '复数', 'clear'],
    ['q-first-an', '辅音', 'error'],
    ['q-grammar-there-apples', '单数', 'error'],
    ['q-grammar-running', 'now是现在', 'partial'],
    ['q-grammar-running', '一般现在时', 'error'],
    ['q-grammar-goes', '一般现在时', 'clear'],
    ['q-grammar-has-hair', '一般现在时', 'clear'],
    ['q-grammar-bought', 'last week', 'partial'],
    ['q-grammar-should-have-told', '过去该做没做', 'partial'],
    ['q-grammar-will-have', '虚拟语气', 'unclear'],
  ],
}

test.each(
  Object.entries(BESIDE_A_RIGHT_ANSWER).flatMap(([kind, thoughts]) => thoughts.map((thought) => [kind, ...thought])),
)('%s: at %s "%s" is %s', (_, id, thought, level) => {
  expect(judgeReasoning(question(id), thought).level).toBe(level)
})

// biome-ignore format: a table
const BESIDE_A_WRONG_ANSWER: Record<string, [id: string, thought: string, answer: string, level: ReasoningLevel][]> = {
  'right as far as it goes': [
    ['q-triangle-third', '180-50-60=80', '80', 'partial'],
    ['q-triangle-third', '50+60=110', '110', 'partial'],
    ['q-triangle-third', '50+60=115，180-115=65', '65', 'partial'],
    ['q-explain-boats', '13÷4=3……1', '3', 'partial'],
    ['q-math-books', '120÷10×9', '108', 'partial'],
    ['q-math-books', '9+1=10，120÷10=13', '13', 'partial'],
    ['q-math-books', '10x=120', '13', 'partial'],
    ['q-react-mole', '气体摩尔体积是22.4，用11.2除以22.4', '5', 'partial'],
    ['q-solve-linear', '3x-6=x+4，2x=12', '6', 'partial'],
    ['q-grammar-bought', '是过去的事，加ed', 'buyed', 'partial'],
    ['q-react-hess', '393.5-283=110.5', '110.5', 'partial'],
    ['q-geography-scale', '6×500000', '3000000', 'partial'],
    ['q-speed-bike', '速度乘时间', '210', 'partial'],
  ],
  'right, but another answer was put down': [
    ['q-look-cup', '因为有空气', 'A', 'partial'],
    ['q-segment-short', '两点之间线段最短', 'A', 'partial'],
    ['q-grammar-fifteen', 'seven是七', 'sevn', 'partial'],
  ],
  'the way to the mistake': [
    ['q-solve-linear', '去括号 3x-2=x+4', '1', 'error'],
    ['q-perimeter-garden', '8×5=40', '40', 'error'],
    ['q-first-be', 'I用is', 'B', 'error'],
    ['q-force-lift', '支持力小于重力', 'A', 'error'],
  ],
  'true, or nobody can tell': [
    ['q-look-soil', '糖会溶解在水里', 'C', 'unclear'],
    ['q-line-ray', '线段是直的', 'A', 'unclear'],
    ['q-current-branches', '串联的话一个坏了都不亮', 'A', 'unclear'],
    ['q-react-mole', '标准状况下是22.4，所以乘起来', '250.88', 'unclear'],
    ['q-grammar-only-to-find', 'only后面加ing表示结果', 'A', 'unclear'],
    ['q-luck-coins', '两枚都正面朝上是三种结果里的一种', '1/3', 'unclear'],
    ['q-math-books', '10÷20=2', '2', 'unclear'],
    // Neither a half of the right step nor a copy of the question is one.
    ['q-solve-linear', 'x+4', '1', 'unclear'],
  ],
  'no thought': [
    ['q-math-books', '不会', '2', 'unclear'],
    ['q-math-books', '哈哈哈', '2', 'unclear'],
    ['q-math-books', ' ', '2', 'blank'],
  ],
}

test.each(
  Object.entries(BESIDE_A_WRONG_ANSWER).flatMap(([kind, thoughts]) => thoughts.map((thought) => [kind, ...thought])),
)('%s: at %s "%s", which led to %s, is %s', (_, id, thought, wrongAnswer, level) => {
  expect(judgeReasoning(question(id), thought, wrongAnswer).level).toBe(level)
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
  '108÷300=36',
  'x+3×4=20',
  '3×4=10+2',
  '8+5=13。13+2=15',
])('nothing is wrong with %s', (sum) => {
  expect(wrongSumIn(sum)).toBeUndefined()
})

test.each(['2+4=7', '1/2+1/3=2/5', '11²-2=109', '5-8=3'])('%s is miscalculated', (sum) => {
  expect(wrongSumIn(`先算${sum}，再往下`)).toBe(sum)
})

test('the first step that the solution doesn’t fulfil is where an equation went wrong', () => {
  const wrongIn = (text: string) => wrongEquationIn(question('q-solve-linear'), text)
  expect(['3x-2=x+4，2x=6，x=3', '3x-6=x+4，2x=12', '3x-6=x+4，2x=10，x=6'].map(wrongIn)).toEqual([
    '3x-2=x+4',
    '2x=12',
    undefined,
  ])
})

test.each([
  ['x³ − x 彻底分解以后，有几个因式？', '3 个', 'x(x + 1)(x − 1)。选：3 个', 'x³−x=x(x+1)(x−1)'],
  ['4 千克糖平均装成 3 袋。每袋重多少千克？', '4/3', '4 ÷ 3 = 4/3。', '4÷3=4/3'],
  ['(2, 1) 与 (3, m) 的数量积为 0，求 m 的值。', 'm = −6', '2 × 3 + 1 × m = 0，m = −6。', '2×3+1m=0，m=-6'],
  [
    '议会共有 100 席，某党有 33 席，离过半数还差几席？',
    '18 席',
    '过半数至少是 51 席，51 − 33 = 18。',
    '过半就是51席，51-33',
  ],
  [
    '① 港珠澳大桥通车。② 武汉长江大桥通车。③ 青藏铁路通车。按先后排列。',
    '②③①',
    '武汉（1957 年），青藏（2006 年），港珠澳（2018 年）。',
    '1957、2006、2018',
  ],
])('a solution in signs and figures says why: %s', (content, right, analysis, reasoning) => {
  const asked = { ...question('q-look-cup'), content, options: ['2 个', right], answer: 'B', analysis, keyPoints: [] }
  expect(judgeReasoning({ ...asked, sixLayerAnalysis: undefined }, reasoning).level).toBe('clear')
})

test.each([
  ['a10=3+9×2=21', ['3+9×2=21']],
  ['首项等于公差', []],
])('the right steps in "%s" are %j', (text, steps) => {
  expect(rightStepsIn(question('q-chance-sequence'), text)).toEqual(steps)
})

test('the words of an option are no reason for another', () => {
  const options = ['发生、净化、干燥、收集', '发生、收集、净化、干燥']
  const analysis = `<p>先除杂质。选：<b>${options[0]}</b></p>`
  const asked = { ...question('q-look-cup'), content: '装置按什么顺序连接？', options, answer: 'A', analysis }
  const gas = { ...asked, keyPoints: [], slips: [], sixLayerAnalysis: undefined }
  expect(judgeReasoning(gas, '收集完了再净化', 'B').level).toBe('unclear')
})

test('a hint that asks which of two it is names neither', () => {
  const keyPoints = [{ text: 'clever', expectation: '剩下的中心是名词还是形容词？' }]
  const asked = { ...question('q-first-be'), content: '____ clever she is!', options: ['What a', 'How'], answer: 'B' }
  const clever = { ...asked, keyPoints, analysis: '<p>只剩形容词 clever，用 how。</p>', sixLayerAnalysis: undefined }
  expect(['形容词', '名词'].map((thought) => judgeReasoning(clever, thought).level)).toEqual(['clear', 'error'])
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
