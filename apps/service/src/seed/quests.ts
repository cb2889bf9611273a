import type { QuestRecord } from '#api/walletApi.ts'

type Measure = 'correct' | 'answer' | 'savings' | 'quest' | 'donate'

type Row = [QuestRecord['period'], Measure, string, string, string, target: number, reward: number]

const ROWS: Row[] = [
  ['daily', 'correct', '✏️', '小试身手', '今天答对 10 题', 10, 15],
  ['daily', 'answer', '📖', '勤学多练', '今天做 20 道题，认真读了题，做错也算', 20, 15],
  ['daily', 'savings', '🐷', '细水长流', '今天往存钱罐里存一次糖豆', 1, 10],
  ['weekly', 'correct', '🎯', '积少成多', '这一周答对 50 题', 50, 40],
  ['weekly', 'correct', '🏆', '百炼成钢', '这一周答对 100 题', 100, 60],
  ['weekly', 'quest', '📅', '说到做到', '这一周领取 5 次任务奖励', 5, 30],
  ['weekly', 'donate', '💝', '乐于分享', '这一周捐赠 3 次', 3, 30],
]

export const QUEST_DEFS = ROWS.map(([period, measure, icon, name, description, target, reward]) => ({
  questId: `${period}_${measure}_${target}`,
  period,
  measure,
  icon,
  name,
  description,
  target,
  reward,
}))
