import type { englishTreeApi } from '#api/englishTreeApi.ts'
import { requireTimeLeft } from '#model/family/dailyLimits.ts'
import { switches } from '#model/family/switches.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { afterAttempt } from '#model/work/answers/answering.ts'
import { englishTree, growthOf, leafStagesOf, solvedSlotsOf } from '#model/work/english/englishTree.ts'
import { candiesOf, candyRules, ripenCandies, ripeningOf } from '#model/work/english/englishTreeCandies.ts'
import { wordStudyOf } from '#model/work/english/rootWordStudy.ts'
import { reviewWord } from '#model/work/english/vocabulary.ts'
import { findBankWord } from '#model/work/english/wordBank.ts'
import { findWord, WORD_LIST } from '#seed/wordList.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { dice } from '#server/random.ts'
import { perPupil } from '#server/store.ts'

const isOn = () => switches().englishTree

answer<typeof englishTreeApi.progress>('GET /students/:id/english-tree/progress', ({ pupil }) => ({
  enabled: isOn(),
  leafStages: leafStagesOf(pupil._id),
}))

answer<typeof englishTreeApi.growth>('GET /students/:id/english-tree/growth', ({ pupil }) => ({
  ...growthOf(pupil._id),
  enabled: isOn(),
}))

answer<typeof englishTreeApi.wordStudy>('GET /students/:id/english-tree/word-study', ({ pupil, query }) =>
  isOn() ? wordStudyOf(pupil._id, query.word ?? '') : { enabled: false },
)

/** By leaf. A word that was missed comes again after the others. */
const lastMissedOf = perPupil('treeMissed', 1, (): Record<string, string> => ({}))

function slotsOf(leafKey: string | undefined) {
  const leaf = englishTree().leaves.find((entry) => entry.leafKey === leafKey)
  if (!leaf) throw notFound('这片叶')
  return leaf.words ?? []
}

answer<typeof englishTreeApi.drill>(
  'GET /students/:id/english-tree/word-drill',
  ({ pupil, query: { leafKey = '' } }) => {
    requireTimeLeft(pupil)
    const unsolved = slotsOf(leafKey).filter(({ vocabId }) => !solvedSlotsOf(pupil._id)[leafKey]?.includes(vocabId))
    const after = unsolved.findIndex(({ vocabId }) => vocabId === lastMissedOf(pupil._id)[leafKey])
    const slot = unsolved[after + 1] ?? unsolved[0]
    if (!slot || !isOn()) return null
    const asked = findWord(slot.vocabId)!
    const alike = WORD_LIST.filter(({ pos, meaning }) => pos === asked.pos && meaning !== asked.meaning)
    // Spread over the whole list, so that they come from other themes and mean nothing similar.
    const { whole } = dice(WORD_LIST.indexOf(asked))
    const first = whole(0, alike.length - 1)
    const offered = [0, 1, 2].map((third) => alike[(first + Math.floor((third * alike.length) / 3)) % alike.length])
    offered.splice(whole(0, 3), 0, asked)
    const options = offered.map(({ vocabId }) => ({ id: vocabId, label: findBankWord(vocabId)!.meaning }))
    return { questionId: asked.vocabId, stem: `${asked.word} 的意思是？`, options }
  },
)

answer<typeof englishTreeApi.submit, Parameters<typeof englishTreeApi.submit>[1]>(
  'POST /students/:id/english-tree/word-drill/submit',
  ({ pupil, body: { questionId, optionId, leafKey } }) => {
    const slots = slotsOf(leafKey)
    if (!slots.some(({ vocabId }) => vocabId === questionId)) throw notFound('题目')
    if (!isOn()) return null
    const correct = optionId === questionId
    const solved = new Set(solvedSlotsOf(pupil._id)[leafKey])
    if (correct) solvedSlotsOf(pupil._id)[leafKey] = [...solved.add(questionId)]
    else lastMissedOf(pupil._id)[leafKey] = questionId
    reviewWord(pupil._id, questionId, correct)
    const patched = slots.map(({ vocabId }) => ({ vocabId, correct: solved.has(vocabId) }))
    const leafPatch = { leafKey, leafStage: leafStagesOf(pupil._id)[leafKey], slots: patched }
    return { correct, ...(!correct && { answer: findBankWord(questionId)!.meaning }), leafPatch }
  },
)

answer<typeof englishTreeApi.candies>('GET /students/:id/english-tree/candies', ({ pupil }) => ({
  enabled: isOn(),
  items: candiesOf(pupil._id),
  threshold: candyRules().matureThreshold,
}))

answer<typeof englishTreeApi.claimCandy>(
  'POST /students/:id/english-tree/candies/:twigId/claim',
  ({ pupil, params }) => {
    const candy = candiesOf(pupil._id).find(({ twigId }) => twigId === params.twigId)
    if (!candy) throw notFound('这颗糖豆')
    if (!isOn()) return { ok: false, reason: 'DISABLED' }
    if (!candy.mature) return { ok: false, reason: 'NOT_MATURE' }
    const beans = earnBeans(pupil._id, 1, 'english_tree', { note: `英语树 · ${candy.label}`, refId: candy.twigId })
    if (beans === 0) return { ok: false, reason: 'CAPPED' }
    const { matureThreshold } = candyRules()
    const progress = candy.progress - matureThreshold
    ripeningOf(pupil._id)[candy.twigId] = { progress, claimed: true }
    return { ok: true, beans, progress, mature: progress >= matureThreshold, claimed: true }
  },
)

afterAttempt(({ studentId, reqId, submission, result }) => {
  const { englishTreeLeafCounts: counts } = submission as { englishTreeLeafCounts?: Record<string, number> }
  if (counts && result.isCorrect && isOn()) ripenCandies(studentId, reqId, counts)
})
