import { expect, test } from 'vitest'
import { entryOf } from '#domain/lookup.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { isFair } from '#model/drawnQuestions.ts'
import { judgeAnswer } from '#model/judge.ts'
import { ownRequirementOf } from '#model/requirementQuestions.ts'
import { DRAWN_QUESTIONS, drawnQuestion } from '../questionBank.ts'
import { dice } from '../random.ts'
import { amountOf, fraction, inBankWriting, money, worthOf } from './figures.ts'
import { asked, PATTERNS, type Pattern, STEPS, type Step } from './pattern.ts'
import { SHARED } from './shared.ts'

/** So many drawings of each pattern and step are looked at. */
const LOOKED_AT = 30
const ENOUGH = 100

const WRITING: [slip: RegExp, rule: string][] = [
  [/undefined|NaN\b|Infinity|\[object/, 'a figure is missing'],
  [/\d\.\d{5}/, 'a decimal is too long'],
  [/[+−×÷] −/, 'a negative number behind a sign belongs in brackets'],
  [/[\d)] ?- ?[\d(]/, 'the minus is "−"'],
  [/\p{Script=Han}[,;:?!]/u, 'Chinese has marks of its own: ，；：？！'],
]

/** All that is wrong with the question for some figures. */
function* faultsOf(pattern: Pattern, step: Step, figures: Parameters<Pattern['ask']>, situation: number) {
  const question = drawnQuestion(pattern, step, figures, situation)
  const { content, answer, slips = [], options, analysis, keyPoints, sixLayerAnalysis } = question
  const { ways = [], keys, content: stems } = inBankWriting(pattern.ask(...figures))

  /** Of a choice the text stands behind the letter. */
  const textOf = (given: string) => options?.['ABCDEF'.indexOf(given)] ?? given
  for (const option of options ?? [])
    if (option !== textOf(answer) && pattern.proves?.(option, ...figures))
      yield `the option "${option}" is proved right too`
  if (pattern.proves && !pattern.proves(textOf(answer), ...figures)) yield `the answer "${answer}" isn't proved right`
  for (const way of [answer, ...ways])
    if (judgeAnswer(question, String(way)).score !== 1) yield `"${way}" should be judged right`
  if (!options && !ways.length) yield 'name other ways in which pupils write the answer'

  if (!slips.length) yield 'no usual mistake is left'
  for (const [given, cause] of slips) {
    if (judgeAnswer(question, given).score !== 0) yield `the mistake "${given}" should be judged wrong`
    if (!options && pattern.proves?.(given, ...figures)) yield `the mistake "${given}" is proved right`
    if (!entryOf(ERROR_CAUSES, question.subject)?.includes(cause)) yield `${question.subject} knows no cause "${cause}"`
  }
  if (options && !/^[A-F]$/.test(answer)) yield 'the answer has to be the text of an option'
  if (new Set(options).size !== (options?.length ?? 0)) yield `two options are the same: ${options}`

  if (!keyPoints.length) yield `no key information stands in "${content}"`
  for (const [text] of keys)
    if (![stems].flat().some((stem) => stem.includes(text))) yield `"${text}" stands in no stem`

  const told = [content, analysis, ...keyPoints.map(({ expectation }) => expectation), ...slips.map((slip) => slip[2])]
  for (const text of [...told, ...Object.values(sixLayerAnalysis ?? {})].map(String))
    for (const [slip, rule] of WRITING) if (slip.test(text)) yield `${rule}: "${text}"`
}

const isShared = ({ id }: Pattern) => id.startsWith(SHARED)

// Those that science shares with other subjects are looked at there.
const CASES = PATTERNS.filter((pattern) => !isShared(pattern)).flatMap((pattern) =>
  STEPS.map((step) => [`${pattern.id}, ${['easy', 'usual', 'demanding'][step]}`, pattern, step] as const),
)

test.each(CASES)('%s: every drawing is right', (_, pattern, step) => {
  const roll = dice(step + 1)
  const drawn = new Set<string>()
  /** An example of each kind. */
  const faults = new Map<string, string>()
  let mistakes = 0
  for (let turn = 0; turn < 100 * ENOUGH && drawn.size < ENOUGH; turn++) {
    const figures = pattern.draw(roll, step)
    if (drawn.has(figures.join())) continue
    const isLookedAt = drawn.size < LOOKED_AT
    if (isLookedAt && !isFair(drawnQuestion(pattern, step, figures))) continue
    drawn.add(figures.join())
    if (!isLookedAt) continue
    mistakes = Math.max(mistakes, drawnQuestion(pattern, step, figures).slips!.length)
    for (const situation of [pattern.ask(...figures).content].flat().keys())
      for (const fault of faultsOf(pattern, step, figures, situation))
        faults.set(fault.replace(/[\d\s./−]+/g, ''), `with (${figures.join(', ')}) ${fault}`)
  }
  expect([...faults.values()]).toEqual([])
  expect(mistakes, 'usual mistakes').toBeGreaterThan(1)
  const expected = pattern.proves ? pattern.size : Math.floor(pattern.size / STEPS.length)
  expect(drawn.size, 'different drawings (tell by `few` if there are no more)').toBeGreaterThanOrEqual(expected)
})

test('every pattern belongs to a requirement of its stage', () => {
  const topics = DRAWN_QUESTIONS.filter(ownRequirementOf).map(({ topic }) => topic)
  expect(PATTERNS.map(({ topic }) => topic).filter((topic) => !topics.includes(topic))).toEqual([])
})

test('what science shares with other subjects has the causes of science', () => {
  const causes = PATTERNS.filter(isShared).flatMap((pattern) =>
    drawnQuestion(pattern, 0, pattern.draw(dice(1), 0)).slips!.map(([, cause]) => cause),
  )
  expect(causes.length).toBeGreaterThan(100)
  expect(causes.filter((cause) => !ERROR_CAUSES.科学.includes(cause))).toEqual([])
})

test('options are given and shuffled as texts, and told apart by their letters', () => {
  const ask = () => ({
    content: 'I ____ home.',
    keys: [],
    options: ['went', 'goed', 'go'],
    answer: 'went',
    analysis: '',
    slips: [['goed'], ['go']],
  })
  const { options = [], answer, slips = [] } = asked({ id: 'past', ask } as unknown as Pattern, [])
  const textOf = (letter: string) => options['ABC'.indexOf(letter)]
  expect([answer, ...slips.map(([letter]) => letter)].map(textOf)).toEqual(['went', 'goed', 'go'])
})

test('terms are written as in the bank', () => {
  expect(inBankWriting(['y = 1x + -3', '(-2, 5)', 'x² + 21x', 0.1 + 0.2, '- 易错'])).toEqual([
    'y = x − 3',
    '(−2, 5)',
    'x² + 21x',
    '0.3',
    '- 易错',
  ])
  expect([fraction(4, 6), fraction(3, -6), fraction(6, 3)]).toEqual(['2/3', '-1/2', '2'])
  expect([money(35), money(40), money(5)]).toEqual(['3 元 5 角', '4 元', '5 角'])
})

test.each([
  ['5/6', {}, 5 / 6],
  ['y = −2x² + 3(x − 1)', { x: 3 }, -12],
  ['2 + 3 × 4 cm', {}, 14],
  ['√16 − (−1)²', {}, 3],
  ['7……3', {}, 7],
])('"%s" with %o is worth %d', (term, letters, worth) => {
  expect(worthOf(term, letters)).toBeCloseTo(worth)
})

test.each([
  ['1 小时 20 分钟', '分钟', 80],
  ['3 元 5 角', '角', 35],
  ['3 米 5 分米', '米', 3.5],
])('%s in %s are %d', (text, unit, amount) => {
  expect(amountOf(text, unit)).toBeCloseTo(amount)
})
