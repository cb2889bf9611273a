import { expect, test } from 'vitest'
import type { Submission } from '#model/practice/attempts.ts'
import { QUESTIONS, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { verdictOf } from './verdict.ts'

const questionOf = (id: string) => [...QUESTIONS, ...TOPIC_QUESTIONS].find(({ _id }) => _id === id)!

const verdictOn = (id: string, given: Partial<Submission>, writesLittle = false, question = questionOf(id)) => {
  const submission = { studentId: 's-1', questionId: id, answer: '', ...given }
  return verdictOf({
    question,
    submission,
    distractionCount: 0,
    mastery: 50,
    reqId: 'r-1',
    topic: question.topic ?? '',
    writesLittle,
  })
}

test.each([
  ['q-history-westernization', '引进了西方先进技术，培养了一批人才，促进了中国近代工业的发展', 'applied'],
  ['q-physics-bottle', '水500g，体积500cm³，酒精0.8×500=400g，总质量400+200=600g', 'applied'],
  ['q-physics-bottle', '600 g', 'pending'],
  ['q-explain-boats', '4条，因为13÷4=3……1，3+1=4', 'applied'],
  ['q-explain-boats', '4条', 'pending'],
  ['q-grammar-was-written', 'The play Hamlet was written by Shakespeare', 'pending'],
])('with the box for thoughts left empty, the answer to %s, "%s", is %s', (id, answer, status) => {
  expect(verdictOn(id, { answer })).toMatchObject({ isCorrect: true, evidenceStatus: status })
})

test.each([
  ['q-grammar-saw-film', 'seen', '时态/语态错误'],
  ['q-grammar-bought', 'buyed', '规则误用'],
  ['q-grammar-running', 'is runing', '拼写/发音错误'],
  ['q-gene-sugar', '肾上腺素', '结构混淆'],
  ['q-history-westernization', '培养了人才', '答题要点遗漏'],
  ['q-math-books', '108', '审题错误'],
  ['q-math-books', '13', undefined],
  ['q-gene-sugar', '不知道', undefined],
  ['q-math-books', '不知道', '思路空白'],
  ['q-curve-choose', '35', '步骤跳跃'],
])('the mistake at %s, "%s", is put down to %s', (id, answer, cause) => {
  const { errorAnalysis } = verdictOn(id, { answer })
  expect(errorAnalysis).toMatchObject({ hasError: true, errorTypes: cause ? [cause] : [] })
  expect(errorAnalysis?.primaryErrorType).toBe(cause)
})

test.each([
  ['120÷10=13', '13', '计算错误'],
  ['120 除以 10', '13', '计算错误'],
  ['120÷(9+1)=13', '13', '计算错误'],
  ['120÷10=12，12+1=13', '13', undefined],
  ['120÷10×2=24', '24', undefined],
  ['120÷10=12', '12米', undefined],
  ['120÷10=12，12×9=108', '108', '审题错误'],
])('after the sum "%s", %s is put down to %s', (reasoning, answer, cause) => {
  expect(verdictOn('q-math-books', { reasoning, answer }).errorAnalysis?.primaryErrorType).toBe(cause)
})

test('who needs no figure where one is needed gets a bonus, and only for a perfect answer', () => {
  const reasoning = '三面红色的小正方体都在长方体的顶点，长方体有8个顶点'
  const bonusOf = (given: Partial<Submission>) => {
    const { figureBonusApplied, capabilityDeltas = [] } = verdictOn('q-math-cubes', {
      answer: '8',
      reasoning,
      ...given,
    })
    return [figureBonusApplied, capabilityDeltas.find(({ dimension }) => dimension === '空间想象')?.delta]
  }
  expect(bonusOf({})).toEqual([true, 0.3])
  for (const given of [{ helpViewed: { figure: true } }, { answer: '24' }, { reasoning: '' }])
    expect(bonusOf(given)).toEqual([undefined, undefined])
})

test('thoughts that are left out, or say nothing, tell nothing of a small child', () => {
  const changedBy = (answer: string, writesLittle: boolean, reasoning = '') =>
    verdictOn('q-first-fish', { answer, reasoning }, writesLittle).capabilityDeltas?.map(
      ({ dimension, delta }) => `${dimension} ${delta > 0 ? 'up' : 'down'}`,
    )
  expect(changedBy('C', true)).toEqual(['阅读能力 up'])
  expect(changedBy('A', true)).toEqual(['阅读能力 down'])
  expect(changedBy('A', true, '不会')).toEqual(['阅读能力 down'])
  expect(changedBy('A', false)).toEqual(['阅读能力 down', '语言表达 down'])
})

test.each([
  ['不会', '108', undefined],
  ['平均分成两半，120÷2=60', '60', undefined],
  ['一共120本', '108', undefined],
  ['故事书和科普书共 120 本', '12', 'U'],
  ['先算一共有几份，再用除法算出每份', '12', undefined],
  ['故事书是9份，科普书是1份，120÷10=12', '12', 'R'],
])('the thought "%s" beside the answer %s is on the level %s', (reasoning, answer, level) => {
  expect(verdictOn('q-math-books', { reasoning, answer }).solo?.level).toBe(level)
})

test('a way that leads to the mistake misses the point', () => {
  const { solo } = verdictOn('q-perimeter-garden', { reasoning: '长乘宽，8×5=40', answer: '40' })
  expect(solo?.level).toBe('P')
})

test.each([
  ['q-triangle-third', '80', '180-50-60=80', /^算式列对了,「180-50-60」/],
  ['q-triangle-third', '60', '50+60=110，180-110=60', /^算式列对了,「180-110」/],
  ['q-triangle-third', '65', '50+60=115，180-115=65', /「50\+60=115」这一步算错了/],
  ['q-grammar-running', 'is runing', 'look要用现在进行时', /拼写/],
  ['q-grammar-bought', 'buyed', '', /不规则/],
  ['q-grammar-children', 'childrens', '', /不用再加「s」/],
  ['q-grammar-heavier', 'more heavy', '', /不用「more」/],
  ['q-solve-linear', '6', '3x-6=x+4', /「3x-6=x\+4」这一步是对的/],
  ['q-recite-heron', '一行白路上青天', '', /「路」不对/],
  ['q-recite-heron', '一行白鹭上青', '', /还少 1 个字/],
  ['q-recite-heron', '行白鹭上天', '', /还少 2 个字/],
  ['q-recite-heron', '一行鹭白上青天', '', /先后/],
  ['q-perimeter-garden', '13', '8加5等于13', /「8\+5」这一步是对的/],
  ['q-perimeter-garden', '30', '三七二十一三三得九', /^(?!.*算错了)/],
  ['q-word-mend', '广场', '', /^(?!.*不对)/],
  ['q-solve-linear', '1', '去括号 3x-2=x+4', /「3x-2=x\+4」这一步算错了/],
  ['q-grammar-was-written', 'is written', '用被动', /只有「is」不对/],
  ['q-grammar-goes', 'gose', '', /拼写/],
  ['q-grammar-biggest', 'biggist', '', /拼写/],
  ['q-react-hess', '110.5', '393.5-283', /正的还是负的/],
  ['q-react-hess', '-111', '', /近似值/],
  ['q-react-hess', '-1.105', '', /小数点/],
  ['q-math-books', '120', '', /^(?!数字都对)/],
  ['q-math-books', '120÷10等于13本', '', /和你的答案不一样/],
  ['q-grammar-saw-film', 'said', '', /「said」是 say 变来的/],
  ['q-area-path', '9×7=63米', '', /后面的单位/],
  ['q-area-path', '63m³', '', /后面的单位/],
  ['q-polynomial-like', '5a-2a+3', '', /还没有做完/],
  ['q-math-books', '48', '3×4的2次方=48', /^(?!算式列对了)/],
  ['q-grammar-fifteen', '七', '', /「七」是对的,再把它写成英文/],
  ['q-grammar-twelve', '2', '', /^这里要写英文单词/],
  ['q-curve-choose', '35', '', /「35」是中间一步的结果/],
  ['q-shape-parallelogram', '180', '', /^(?!.*中间一步)/],
])('at %s the answer %s after "%s" hears where it went wrong', (id, answer, reasoning, detail) => {
  expect(verdictOn(id, { answer, reasoning }).errorAnalysis?.detail).toMatch(detail)
})

test.each([
  ['q-recite-heron', '一行白鹭上青天'],
  ['q-grammar-fifteen', 'seven'],
  ['q-past-may', '1919'],
])('what can only be known by heart is perfect without a reason, of which nothing is said: %s', (id, answer) => {
  const { evidenceStatus, isPerfect, reasoningLevel } = verdictOn(id, { answer })
  expect([evidenceStatus, isPerfect, reasoningLevel]).toEqual(['applied', true, undefined])
})

test('advice shows the signs of a hint as they are, and repeats none that tells what went wrong', () => {
  const keyPoints = [
    { text: '9 倍', expectation: '想一想一共有几份。' },
    { text: 'a<b', expectation: '想一想 b>0 & a<3。' },
  ]
  const question = { ...questionOf('q-math-books'), keyPoints }
  const { errorAnalysis, recommendation } = verdictOn('q-math-books', { answer: '13' }, false, question)
  expect(errorAnalysis?.detail).toContain('想一想一共有几份。')
  expect(recommendation).not.toContain('几份')
  expect(recommendation).toContain('<strong>a&lt;b</strong>:想一想 b&gt;0 &amp; a&lt;3。')
})

test.each([
  ['12', '13或12', true],
  ['12', '12还是13', true],
  ['x₁ = 2，x₂ = 3', 'x-2=0或x-3=0', false],
])('where the answer is "%s", one of "%s" has to be chosen: %s', (answer, given, isToChoose) => {
  const question = { ...questionOf('q-math-books'), answer }
  const { isCorrect, recommendation } = verdictOn('q-math-books', { answer: given }, false, question)
  expect([isCorrect, recommendation?.includes('只能留一个')]).toEqual([null, isToChoose])
})

test.each([
  ['q-fraction-divide', '24/12', '整数'],
  ['q-big-number', '三十万零五十', '数字'],
])('at %s the value %s is right, but to be written as %s', (id, answer, form) => {
  const recommendation = `<p>「${answer}」大小是对的,还要写成${form}。</p>`
  expect(verdictOn(id, { answer })).toMatchObject({ isCorrect: null, recommendation })
})

test('a right figure beside a wrong word lacks no unit', () => {
  const blanks = { type: 'fill' as const, content: '温度是____℃，内能____。', answer: '0；不变', slips: [] }
  const question = { ...questionOf('q-physics-bridge'), ...blanks }
  const { correctnessScore, errorAnalysis } = verdictOn('q-physics-bridge', { answer: '0，升高' }, false, question)
  expect(correctnessScore).toBe(0.5)
  expect(`${errorAnalysis?.detail}${errorAnalysis?.errorType}`).not.toMatch(/单位|负/)
})

test('a sum that isn’t worked out is asked for its result', () => {
  expect(verdictOn('q-triangle-third', { answer: '180-110' })).toMatchObject({
    isCorrect: null,
    recommendation: '<p>「180-110」列对了,还要把结果算出来。</p>',
  })
})

test.each([
  ['70', '50+60+70=180', 'clear', true],
  ['70', '检查过了', 'partial', true],
  ['70', '啊啊啊', undefined, false],
  ['80', '又算了一遍', 'error', false],
])('the answer %s with the check "%s"', (answer, verification, level, isCredited) => {
  const { verificationEval, capabilityDeltas } = verdictOn('q-triangle-third', {
    answer,
    verification,
    reasoning: '180-50-60',
  })
  expect(verificationEval?.level).toBe(level)
  expect(capabilityDeltas?.some(({ dimension }) => dimension === '元认知')).toBe(isCredited)
})

test('after a right answer nothing is asked that has been found', () => {
  const asked = [...QUESTIONS, ...TOPIC_QUESTIONS].filter(({ _id, answer }) =>
    /[?？]/.test(verdictOn(_id, { answer }).recommendation ?? ''),
  )
  expect(asked.map(({ _id }) => _id)).toEqual([])
})
