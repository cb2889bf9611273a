import { expect, test } from 'vitest'
import type { SentenceCashResult, SentenceRound, SentenceStats, SentenceSubmitResult } from '#api/sentenceApi.ts'
import type { Wallet } from '#api/walletApi.ts'
import type { WordformAnswerResult, WordformRoundStart, WordformStats } from '#api/wordformApi.ts'
import { judge } from '#model/wordformItems.ts'
import { verbForms } from '#page/english/verbForms.ts'
import { CONVERSION_PAIRS } from '#seed/wordFamilies.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const AT = '/students/s-xiaohe'
const balance = async () => (await as.pupil.get<Wallet>(`${AT}/wallet`)).balance
const start = () => as.pupil.post<SentenceRound>(`${AT}/sentence/start`, {})
const submit = ({ roundNo }: SentenceRound, text: string) =>
  as.pupil.post<SentenceSubmitResult>(`${AT}/sentence/submit`, { roundNo, text })
const next = (token?: string) => as.pupil.post<SentenceRound>(`${AT}/sentence/next`, { token })

/** Meets whatever a run can draw. */
function sentenceFor({ verb, requirements }: SentenceRound) {
  const { base, past, pp, ing } = verbForms(verb)
  const predicates: Record<string, string> = { past, prog: `are ${ing}`, perf: `have ${pp}` }
  const predicate = predicates[requirements[0]?.k] ?? `will not ${base}`
  return `If you ask, my two sisters and Tom's friends ${predicate} at home today because they like it.`
}

test('a run doubles with every pass and pays by itself at the top', async () => {
  const before = await balance()
  let round = await start()
  expect(await submit(round, 'The judge has a timeout.')).toMatchObject({ verdict: 'unjudged' })
  for (const banked of [1, 2, 4, 8]) {
    const { settle, nextToken } = await submit(round, sentenceFor(round))
    expect(settle).toMatchObject({ banked, autoCash: false })
    round = await next(nextToken)
  }
  const { settle } = await submit(round, sentenceFor(round))
  expect(settle).toMatchObject({ banked: 16, autoCash: true, paid: (await balance()) - before })
  expect(await as.parent.get<SentenceStats>(`${AT}/sentence/stats`)).toMatchObject({ total: 9, unjudged: 1, pass: 7 })
})

test('a failed sentence loses the stake, and a repeated request pays once', async () => {
  const first = await start()
  const second = await next((await submit(first, sentenceFor(first))).nextToken)
  expect(await submit(second, 'Is very nice.')).toMatchObject({ verdict: 'fail', settle: { delta: -1, banked: 0 } })

  const before = await balance()
  const round = await start()
  expect(await submit(round, sentenceFor(round))).toEqual(await submit(round, sentenceFor(round)))
  const cash = () => as.pupil.post<SentenceCashResult>(`${AT}/sentence/cash`, {})
  await cash()
  expect(await cash()).toEqual({ amount: 1, paid: (await balance()) - before })
})

test('the judge praises and fails only what it can tell', async () => {
  let round: SentenceRound
  do {
    round = await start()
    const { verdict, nextToken } = await submit(round, `Can you ${round.verb}?`)
    expect(verdict).toBe('pass')
    round = await next(nextToken)
  } while (round.requirements[0].k !== 'modal')
  // Taught with the modal verbs, though by its form it is none.
  const { verdict, reasons } = await submit(round, `I have to ${round.verb} now.`)
  expect([verdict, reasons]).toEqual(['pass', [`有主语，也用上了 ${round.verb}。`]])
})

test.each([
  [' Careful', undefined],
  ['carefully', 'pos'],
  ['careless', 'sibling'],
  ['carefull', 'spell'],
  ['caresome', 'foreign'],
])('"%s" for careful', (input, errorKind) => {
  const verdict = judge(CONVERSION_PAIRS[0], 'T5', { idx: 0, input })
  expect([verdict.result, verdict.errorKind]).toEqual([!errorKind, errorKind])
})

test('a word-form answer that is sent again counts once', async () => {
  const stats = () => as.pupil.get<WordformStats>(`${AT}/wordform/stats`)
  const before = await stats()
  const { sessionId } = await as.pupil.post<WordformRoundStart>(`${AT}/wordform/session/start`, { mode: 'review' })
  const send = () =>
    as.pupil.post<WordformAnswerResult>(`${AT}/wordform/session/${sessionId}/answer`, { idx: 0, choice: 'verb' })
  expect(await send()).toEqual(await send())
  const after = await stats()
  expect([after.accuracy30.answered, after.pairs.due]).toEqual([before.accuracy30.answered + 1, before.pairs.due - 1])
})
