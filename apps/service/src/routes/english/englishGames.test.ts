import { expect, test } from 'vitest'
import type { SentenceCashResult, SentenceRound, SentenceStats, SentenceSubmitResult } from '#api/sentenceApi.ts'
import type { Wallet } from '#api/walletApi.ts'
import type { WordformAnswerResult, WordformRoundStart, WordformStats } from '#api/wordformApi.ts'
import { inDays } from '#model/work/english/reviews.ts'
import { scheduleWord } from '#model/work/english/vocabulary.ts'
import { judge } from '#model/work/english/wordformItems.ts'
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
  await as.pupil.put('/_control/model-failures', { work: 'sentence_judge' })
  expect(await submit(round, 'The phone has a timeout.')).toMatchObject({ verdict: 'unjudged' })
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

test('a misspelt verb is told once, not as a missing tense too', async () => {
  const first = await start()
  const second = await next((await submit(first, sentenceFor(first))).nextToken)
  const misspelt = `${verbForms(second.verb).past}ed`
  const { reasons = [] } = await submit(second, `My two sisters have ${misspelt} at home today.`)
  expect(reasons[0]).toContain(`你写的是 ${misspelt}`)
  expect(reasons.join()).not.toContain('没有做到')
})

test('beans that were won are paid with the next start, but not once a further requirement was drawn', async () => {
  const before = await balance()
  const first = await start()
  const { nextToken } = await submit(first, sentenceFor(first))
  await start()
  expect(await balance()).toBe(before + 1)

  const second = await start()
  await next((await submit(second, sentenceFor(second))).nextToken)
  await start()
  expect([await balance(), nextToken]).toEqual([before + 1, expect.any(String)])
})

test('what is longer than any sentence is refused before anything is judged or taken', async () => {
  const round = await start()
  expect(await submit(round, `I ${round.verb} `.repeat(20_000))).toEqual({ blocked: true, message: expect.any(String) })
  expect(await submit(round, sentenceFor(round))).toMatchObject({ verdict: 'pass' })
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
  [' Careful.', undefined],
  ['“Ｃａｒｅｆｕｌ”。', undefined],
  ['carefully', 'pos'],
  ['careless', 'sibling'],
  ['carefull', 'spell'],
  ['caresome', 'foreign'],
])('"%s" for careful', (input, errorKind) => {
  const verdict = judge(CONVERSION_PAIRS[0], 'T5', { idx: 0, input })
  expect([verdict.result, verdict.errorKind]).toEqual([!errorKind, errorKind])
})

test('a word that was given up outweighs a misspelt one beside it', () => {
  const happiness = CONVERSION_PAIRS.find(({ to }) => to.word === 'happiness')!
  const mistakeIn = (inputs: string[], giveUpSlots: number[] = []) =>
    judge(happiness, 'T6', { idx: 0, inputs, giveUpSlots }).errorKind
  expect(mistakeIn(['happy', 'happyly', 'happiness'], [2])).toBeUndefined()
  expect(mistakeIn(['happy', 'happyly', 'happily'])).toBe('pos')
  expect(mistakeIn(['happy', 'happyly', 'happiness'])).toBe('spell')
})

test('a missed form is due when the round says, a misspelt one keeps its day', async () => {
  const due = async (input: string) => {
    const { sessionId, nextItem } = await as.pupil.post<WordformRoundStart>(`${AT}/wordform/session/start`, {
      mode: 'zh',
    })
    const pair = CONVERSION_PAIRS.find(({ to }) => to.zh === nextItem?.promptZh)!
    const record = as.service.inWorld(() => scheduleWord('s-xiaohe', pair.to.word))!
    record.nextReviewAt = '2999-01-01'
    const answer = { idx: 0, input: input || `${pair.to.word}e` }
    const path = `${AT}/wordform/session/${sessionId}/answer`
    const { advance } = await as.pupil.post<WordformAnswerResult>(path, answer)
    return [record.nextReviewAt, inDays(advance ?? 0)]
  }
  const [nextReviewAt, expected] = await due('nonsense')
  expect(nextReviewAt).toBe(expected)
  expect(await due('')).toContain('2999-01-01')
})

test('a word-form answer that is sent again counts once, and another one gets its own verdict', async () => {
  const stats = () => as.pupil.get<WordformStats>(`${AT}/wordform/stats`)
  const before = await stats()
  const path = `${AT}/wordform/session`
  const { sessionId } = await as.pupil.post<WordformRoundStart>(`${path}/start`, { mode: 'review' })
  const send = (choice: unknown) =>
    as.pupil.post<WordformAnswerResult>(`${path}/${sessionId}/answer`, { idx: 0, choice })
  await expect(send(7)).rejects.toThrow('格式不对')
  const wrong = await send('nonsense')
  const right = await send(wrong.expected)
  expect(await send('nonsense')).toEqual(wrong)
  expect([wrong.result, right.result, right.errorKind]).toEqual([false, true, undefined])
  expect([right.advance, right.reward, right.nextItem]).toEqual([wrong.advance, wrong.reward, wrong.nextItem])
  const after = await stats()
  expect([after.accuracy30.answered, after.pairs.due]).toEqual([before.accuracy30.answered + 1, before.pairs.due - 1])
})
