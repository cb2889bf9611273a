import type { QuestRecord } from '#api/walletApi.ts'
import { periodRange } from '#domain/periods.ts'
import { answersOf, readSentencesOf } from '#model/practice/answers.ts'
import { attemptsOf, isGuess, tally } from '#model/practice/attempts.ts'
import { awardBeans, beanLinesOf } from '#model/purse/beans.ts'
import { beansFor } from '#model/purse/rewards.ts'
import { QUEST_DEFS } from '#seed/quests.ts'
import { type Span, today } from '#server/days.ts'
import { countOf } from '#server/sums.ts'

const linesOf = (wanted: string) => (id: string, span: Span) =>
  countOf(beanLinesOf(id, span), ({ scene, type }) => scene === wanted && type !== 'refund')

const MEASURES = {
  correct: (id: string, span: Span) => tally(answersOf(id, span)).correct,
  /** A mistake counts unless it was a guess. */
  answer: (id: string, span: Span) =>
    countOf(attemptsOf(id, span), (attempt) => !isGuess(attempt)) + readSentencesOf(id, span).length,
  savings: linesOf('savings'),
  quest: linesOf('quest'),
  donate: linesOf('donation'),
}

export function questsOf(studentId: string): QuestRecord[] {
  return QUEST_DEFS.map(({ measure, ...quest }) => {
    const span = periodRange(quest.period === 'daily' ? 'day' : 'week', today())!
    const progress = MEASURES[measure](studentId, span)
    const paid = beanLinesOf(studentId, span).find(({ scene, refId }) => scene === 'quest' && refId === quest.questId)
    const status = paid ? 'claimed' : progress >= quest.target ? 'claimable' : 'active'
    return { ...quest, reward: paid?.amount ?? beansFor(`quest.${quest.questId}`), progress, status }
  })
}

export function claimQuest(studentId: string, questId: string) {
  const quest = questsOf(studentId).find((entry) => entry.questId === questId)
  if (quest?.status === 'claimed') return { ok: false, reason: '这个任务的奖励已经领过了' }
  if (quest?.status !== 'claimable') return { ok: false, reason: '任务还没有完成' }
  return { ok: true, amount: awardBeans(studentId, quest.reward, 'quest', { refId: questId, note: quest.name }) }
}
