import { expect, test } from 'vitest'
import { entryOf } from '#domain/lookup.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { judgeAnswer } from '#model/judge/judge.ts'
import { dice } from '#server/random.ts'
import { drawnQuestion, isAmbiguous } from '../../questionBank.ts'
import { inBankWriting } from '../figures.ts'
import { type Figure, PATTERNS, type Pattern, STEPS, type Step } from '../pattern.ts'
import { SHARED } from '../shared.ts'
import type { Question } from '../written.ts'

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

/** How each usual mistake is judged. */
const scoresOfSlips = (question: Question) => question.slips!.map(([given]) => judgeAnswer(question, given).score)

/** All that is wrong with a question and what its mistakes score. */
function* faultsOf(pattern: Pattern, figures: Figure[], question: Question, scores: (number | null)[]) {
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
  for (const [place, [given, cause]] of slips.entries()) {
    // Of two lines one may be right.
    if ((scores[place] ?? 1) > 0.5) yield `the mistake "${given}" should be judged wrong`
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

function lookAtDrawings(pattern: Pattern, step: Step): void {
  const roll = dice(step + 1)
  const drawn = new Set<string>()
  /** An example of each kind. */
  const faults = new Map<string, string>()
  let mistakes = 0
  // Where there are few, all have come long before the last turn.
  for (let turn = 0; turn < 100 * Math.min(pattern.size, ENOUGH) && drawn.size < ENOUGH; turn++) {
    const figures = pattern.draw(roll, step)
    if (drawn.has(figures.join())) continue
    const question = drawn.size < LOOKED_AT && drawnQuestion(pattern, step, figures)
    const scores = question ? scoresOfSlips(question) : []
    // With which a mistake leads to the right result, or two to the same wrong one: these are never asked.
    if (question && (scores.includes(1) || isAmbiguous(question))) continue
    drawn.add(figures.join())
    if (!question) continue
    mistakes = Math.max(mistakes, scores.length)
    for (const situation of [pattern.ask(...figures).content].flat().keys()) {
      const inIt = drawnQuestion(pattern, step, figures, situation)
      const scoresInIt = inIt._id === question._id ? scores : scoresOfSlips(inIt)
      for (const fault of faultsOf(pattern, figures, inIt, scoresInIt))
        faults.set(fault.replace(/[\d\s./−]+/g, ''), `with (${figures.join(', ')}) ${fault}`)
    }
  }
  expect([...faults.values()]).toEqual([])
  expect(mistakes, 'usual mistakes').toBeGreaterThan(1)
  const expected = pattern.proves ? pattern.size : Math.floor(pattern.size / STEPS.length)
  expect(drawn.size, 'different drawings (tell by `few` if there are no more)').toBeGreaterThanOrEqual(expected)
}

// Those that science shares with other subjects are looked at there.
const CASES = PATTERNS.filter(({ id }) => !id.startsWith(SHARED)).flatMap((pattern) =>
  STEPS.map((step) => [`${pattern.id}, ${['easy', 'usual', 'demanding'][step]}`, pattern, step] as const),
)

/** Several workers share the cases: there is a file here for each part. */
const PARTS = 4

export function sweep(part: number): void {
  const cases = CASES.filter((_, place) => place % PARTS === part - 1)
  test.each(cases)('%s: every drawing is right', (_, pattern, step) => lookAtDrawings(pattern, step))
}
