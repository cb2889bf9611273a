import type { wordformApi } from '#api/wordformApi.ts'
import { type ErrorKind, pairAnswersOf, pairStandingOf } from '#model/work/english/wordforms.ts'
import { CONVERSION_PAIRS, WORD_FAMILIES, type WordFamily } from '#seed/wordFamilies.ts'
import { answer } from '#server/answer.ts'
import { lastDays, within } from '#server/days.ts'
import { countOf, groupsOf, shareOf } from '#server/sums.ts'

const pairsOf = (studentId: string, family: WordFamily) =>
  CONVERSION_PAIRS.filter((pair) => pair.family === family).map((pair) => {
    const { pairId, from, to, derivation, difficulty } = pair
    return { pairId, fromWord: from.word, toWord: to.word, derivation, difficulty, ...pairStandingOf(studentId, pair) }
  })

function summaryOf(studentId: string, family: WordFamily) {
  const pairs = pairsOf(studentId, family)
  const learnedPairs = countOf(pairs, ({ reps }) => reps)
  return { ...family, pairCount: pairs.length, learnedPairs, duePairs: countOf(pairs, ({ isDue }) => isDue) }
}

answer<typeof wordformApi.families>('GET /students/:id/wordform/families', ({ pupil, query }) => {
  const wanted = (query.q ?? '').toLowerCase()
  const found = WORD_FAMILIES.filter(({ forms }) => forms.some(({ word, zh }) => `${word} ${zh}`.includes(wanted)))
  const items = found.slice(0, Number(query.limit) || undefined).map((family) => summaryOf(pupil._id, family))
  return { items, total: found.length }
})

answer<typeof wordformApi.family>('GET /students/:id/wordform/family/:familyId', ({ pupil, params }) => {
  const family = WORD_FAMILIES.find(({ familyId }) => familyId === params.familyId)
  return family ? { ...family, pairs: pairsOf(pupil._id, family) } : null
})

answer<typeof wordformApi.stats>('GET /students/:id/wordform/stats', ({ pupil }) => {
  const families = WORD_FAMILIES.map((family) => summaryOf(pupil._id, family))
  const pairs = CONVERSION_PAIRS.map((pair) => pairStandingOf(pupil._id, pair))
  const learned = countOf(pairs, ({ reps }) => reps)
  const all = pairAnswersOf(pupil._id)
  const recent = all.filter(({ day }) => within(lastDays(30), day))
  const tally = (answers: typeof all) => ({ answered: answers.length, correct: countOf(answers, (one) => one.isRight) })
  const { answered, correct } = tally(recent)
  const errors = (kind: ErrorKind) => countOf(recent, ({ errorKind }) => errorKind === kind)
  const booked = groupsOf(all, ({ pairId }) => pairId).filter(([, answers]) => answers.some((one) => !one.isRight))
  return {
    families: {
      total: families.length,
      touched: countOf(families, ({ learnedPairs }) => learnedPairs),
      due: countOf(families, ({ duePairs }) => duePairs),
    },
    pairs: {
      total: pairs.length,
      learned,
      due: countOf(pairs, ({ isDue }) => isDue),
      retired: countOf(pairs, ({ status }) => status === 'retired'),
      untouched: pairs.length - learned,
    },
    rounds: { last30: new Set(recent.map(({ sessionId }) => sessionId)).size },
    accuracy30: { rate: answered ? shareOf(correct, answered) : null, correct, answered },
    errorKinds30: {
      pos: errors('pos'),
      sibling: errors('sibling'),
      spell: errors('spell'),
      foreign: errors('foreign'),
    },
    notebook: {
      booked: booked.length,
      spellPending: countOf(booked, ([, answers]) => answers.at(-1)?.errorKind === 'spell'),
    },
    daily: groupsOf(recent, ({ day }) => day)
      .map(([day, answers]) => ({ day, ...tally(answers) }))
      .sort((one, other) => one.day.localeCompare(other.day)),
    disclaimer: '这里数的是次数，不是比例。点了「不会」的题算答错，但不归入这四类。',
  }
})
