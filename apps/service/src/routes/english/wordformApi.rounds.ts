import { randomUUID } from 'node:crypto'
import type {
  WordformAnswer,
  WordformAnswerResult,
  WordformItemKind,
  WordformStart,
  wordformApi,
} from '#api/wordformApi.ts'
import { requireTimeLeft } from '#model/family/dailyLimits.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { beansFor } from '#model/purse/rewards.ts'
import { inDays } from '#model/work/english/reviews.ts'
import { scheduleWord } from '#model/work/english/vocabulary.ts'
import { itemOf, judge, kindFor } from '#model/work/english/wordformItems.ts'
import { pairAnswersOf, pairStandingOf } from '#model/work/english/wordforms.ts'
import { countTowardsGoals } from '#model/work/goals/trainingGoals.ts'
import { CONVERSION_PAIRS, type ConversionPair } from '#seed/wordFamilies.ts'
import { answer } from '#server/answer.ts'
import { dated } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { perPupil } from '#server/store.ts'
import { countOf, sumOf } from '#server/sums.ts'

interface Session extends Pick<WordformStart, 'mode' | 'familyId'> {
  plan: { pairId: string; kind: WordformItemKind }[]
  /** The index of the item that waits for its answer. */
  at: number
  /** What it booked is told once more to a page that never got it. */
  lastReply?: WordformAnswerResult
}

const ROUND_LENGTH = 12
/** By right answers in a row: a form is first recognised, then spelled, then written from its meaning. */
const KINDS_BY_STREAK: WordformItemKind[][] = [['T1', 'T3', 'T4'], ['T2'], ['T5', 'T6']]
const CHINESE_KINDS: WordformItemKind[] = ['T5', 'T5', 'T6']

const sessionsOf = perPupil('wordformSessions', 1, (): Record<string, Session> => ({}))
const findPair = (id: string) => CONVERSION_PAIRS.find(({ pairId }) => pairId === id)!

/** Due pairs, then new ones, then the rest; within each, one of every family before the second of any. */
function pairsFor(studentId: string, { mode, familyId }: WordformStart): ConversionPair[] {
  if (mode === 'family') return CONVERSION_PAIRS.filter(({ family }) => family.familyId === familyId)
  const ranked = CONVERSION_PAIRS.map((pair) => {
    const { isDue, reps } = pairStandingOf(studentId, pair)
    return { pair, need: isDue ? 0 : reps ? 2 : 1, place: pair.family.forms.indexOf(pair.to) }
  })
  return ranked
    .filter(({ need }) => mode !== 'review' || need === 0)
    .sort((one, other) => one.need - other.need || one.place - other.place)
    .slice(0, ROUND_LENGTH)
    .map(({ pair }) => pair)
}

/** The kinds that a pair may be asked in take turns. */
function planFor(studentId: string, options: WordformStart): Session['plan'] {
  const turns = new Map<WordformItemKind[], number>()
  return pairsFor(studentId, options).map((pair) => {
    const { streak } = pairStandingOf(studentId, pair)
    const kinds = options.mode === 'zh' ? CHINESE_KINDS : (KINDS_BY_STREAK[streak] ?? KINDS_BY_STREAK.at(-1)!)
    const turn = turns.get(kinds) ?? 0
    turns.set(kinds, turn + 1)
    return { pairId: pair.pairId, kind: kindFor(pair, kinds[turn % kinds.length]) }
  })
}

const nextItemOf = ({ plan, at }: Session) =>
  plan[at] ? itemOf(findPair(plan[at].pairId), plan[at].kind, at, plan.length) : null

answer<typeof wordformApi.start, WordformStart>('POST /students/:id/wordform/session/start', ({ pupil, body }) => {
  const { mode, familyId, resumeSessionId } = body
  const sessions = sessionsOf(pupil._id)
  const begun = Object.entries(sessions).find(
    ([id, old]) => id === resumeSessionId && old.mode === mode && old.familyId === familyId && nextItemOf(old),
  )
  if (!begun) requireTimeLeft(pupil)
  const [sessionId, session] = begun ?? [randomUUID(), { mode, familyId, plan: planFor(pupil._id, body), at: 0 }]
  sessions[sessionId] = session
  const answers = pairAnswersOf(pupil._id).filter((one) => one.sessionId === sessionId)
  return {
    sessionId,
    nextItem: nextItemOf(session),
    answeredCount: session.at,
    correctCount: countOf(answers, ({ isRight }) => isRight),
    candyIssued: sumOf(answers, ({ candy }) => candy),
    planDegraded: mode === 'review' && session.plan.length < ROUND_LENGTH,
  }
})

const ANSWER_FIELDS = {
  idx: 'number',
  choice: 'text',
  input: 'text',
  inputs: ['text'],
  giveUpSlots: ['number'],
} as const

answer<typeof wordformApi.answer, WordformAnswer>(
  'POST /students/:id/wordform/session/:sessionId/answer',
  ANSWER_FIELDS,
  ({ pupil: { _id: studentId }, params: { sessionId }, body }) => {
    const session = sessionsOf(studentId)[sessionId]
    if (!session?.plan) throw notFound('这一轮')
    const booked = body.idx === session.at - 1 ? session.lastReply : undefined
    if (!booked && (body.idx !== session.at || !nextItemOf(session))) throw badRequest('这道题不在作答中')
    const { pairId, kind } = session.plan[body.idx]
    const pair = findPair(pairId)
    const verdict = judge(pair, kind, body)
    if (booked) {
      const { advance, reward, nextItem, answeredCount, completed } = booked
      return { ...verdict, advance, reward, nextItem, answeredCount, completed }
    }

    session.at++
    const { result: isRight, errorKind } = verdict
    const due = beansFor(isRight ? 'wordform.right' : 'wordform.wrong', pair.difficulty)
    const candy = earnBeans(studentId, due, 'wordform', { note: '词性转换' })
    pairAnswersOf(studentId).push({ sessionId, pairId, isRight, errorKind, candy, ...dated() })
    const advance = pairStandingOf(studentId, pair).intervalDays
    const missed = verdict.slotResults?.filter(({ correct }) => !correct).map(({ expected }) => expected)
    for (const word of isRight ? [] : (missed ?? [pair.to.word])) {
      const record = scheduleWord(studentId, word)
      // Who only misspells a word knows it.
      if (record && errorKind !== 'spell') record.nextReviewAt = inDays(advance)
    }
    const nextItem = nextItemOf(session)
    if (!nextItem) countTowardsGoals(studentId, 'wordform-en', { finished: 1 })

    const progress = { nextItem, answeredCount: session.at, completed: !nextItem }
    session.lastReply = { ...verdict, advance, reward: { candy }, ...progress }
    return session.lastReply
  },
)
