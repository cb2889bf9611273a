import type { QuestRecord } from '#api/walletApi.ts'
import { periodRange } from '#domain/periods.ts'
import { attemptsOf, tally } from './attempts.ts'
import { beanLinesOf, bookBeans } from './beans.ts'
import { type Span, today } from './days.ts'
import { studySecondsOf } from './studyTime.ts'

const MEASURES = {
  correct: (id: string, span: Span) => tally(attemptsOf(id, span)).correct,
  perfect: (id: string, span: Span) => tally(attemptsOf(id, span)).perfect,
  minutes: (id: string, span: Span) => Math.floor(studySecondsOf(id, span) / 60),
  days: (id: string, span: Span) => new Set(attemptsOf(id, span).map(({ day }) => day)).size,
}

type Row = [QuestRecord['period'], keyof typeof MEASURES, string, string, string, target: number, reward: number]

const ROWS: Row[] = [
  ['daily', 'correct', '✏️', '小试身手', '今天答对 5 题', 5, 10],
  ['daily', 'perfect', '🏆', '有理有据', '今天完美回答 1 题：答案对，思路也清楚', 1, 8],
  ['daily', 'minutes', '⏱️', '静下心来', '今天学习满 60 分钟', 60, 6],
  ['weekly', 'days', '📅', '细水长流', '这一周有 5 天做过题', 5, 40],
  ['weekly', 'correct', '🎯', '积少成多', '这一周答对 60 题', 60, 50],
]

export const QUEST_DEFS = ROWS.map(([period, measure, icon, name, description, target, reward]) => ({
  questId: `${period}-${measure}`,
  period,
  measure,
  icon,
  name,
  description,
  target,
  reward,
}))

export function questsOf(studentId: string): QuestRecord[] {
  return QUEST_DEFS.map(({ measure, ...quest }) => {
    const span = periodRange(quest.period === 'daily' ? 'day' : 'week', today())!
    const progress = MEASURES[measure](studentId, span)
    const isPaid = beanLinesOf(studentId, span).some(({ scene, refId }) => scene === 'quest' && refId === quest.questId)
    return { ...quest, progress, status: isPaid ? 'claimed' : progress >= quest.target ? 'claimable' : 'active' }
  })
}

export function claimQuest(studentId: string, questId: string) {
  const quest = questsOf(studentId).find((entry) => entry.questId === questId)
  if (quest?.status === 'claimed') return { ok: false, reason: '这个任务的奖励已经领过了' }
  if (quest?.status !== 'claimable') return { ok: false, reason: '任务还没有完成' }
  bookBeans(studentId, 'gift', quest.reward, 'quest', { refId: questId, note: quest.name })
  return { ok: true, amount: quest.reward }
}
