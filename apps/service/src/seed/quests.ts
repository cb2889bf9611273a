import type { QuestRecord } from '#api/walletApi.ts'

type Measure = 'correct' | 'perfect' | 'minutes' | 'days'

type Row = [QuestRecord['period'], Measure, string, string, string, target: number, reward: number]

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
