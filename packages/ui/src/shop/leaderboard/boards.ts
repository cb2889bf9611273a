import { formatDuration, formatInteger, formatNumber, formatPercent } from '#kit/format.ts'
import type { LeaderboardBoard, LeaderboardRow, LeaderboardStanding } from '#service/api/leaderboardApi.ts'

export const LEADERBOARD_BOARDS = [
  { id: 'beans', label: '糖豆榜', hint: '按周期内「赚到」的糖豆算，不是余额' },
  { id: 'duration', label: '学习时长榜', hint: '只算真实学习时长（不含发呆与中途离开）' },
  { id: 'accuracy', label: '正确率榜', hint: '答对题数 ÷ 答题总数' },
  { id: 'pet', label: '宠物榜', hint: '按主力宠物的当前等级比 —— 存量榜，不看今日/本周' },
] as const

export const LEADERBOARD_PERIODS = [
  { id: 'today', label: '今日', noun: '今天', before: '较昨日' },
  { id: 'week', label: '本周', noun: '本周', before: '较上周' },
  { id: 'month', label: '本月', noun: '本月', before: '较上月' },
] as const

/** By what an answer's figures are read. */
export interface Reading {
  board: LeaderboardBoard
  period: (typeof LEADERBOARD_PERIODS)[number]
  currency: string
}

type Score = Pick<LeaderboardRow, 'value' | 'total' | 'prevValue'>

export function boardValueText({ board, currency }: Reading, { value, total = 0 }: Score): string {
  return {
    beans: `${formatInteger(value)} ${currency}`,
    duration: formatDuration(value),
    pet: `Lv${formatInteger(value)}`,
    accuracy: `${formatPercent(value)}（${formatInteger(total)} 题）`,
  }[board]
}

/** Against the period before: 1 up, -1 down, 0 for no change or nothing to compare with. */
export function trendOf({ value, prevValue }: Score): number {
  const change = value - (prevValue ?? value)
  return Math.abs(change) < 1e-9 ? 0 : Math.sign(change)
}

export function boardDeltaText(board: LeaderboardBoard, score: Score): string {
  if (typeof score.prevValue !== 'number') return '—'
  if (!trendOf(score)) return '0'
  const size = Math.abs(score.value - score.prevValue)
  const whole = formatInteger(size)
  const sizes = { beans: whole, pet: whole, duration: formatDuration(size), accuracy: formatNumber(size * 100, 1) }
  return (trendOf(score) > 0 ? '+' : '−') + sizes[board]
}

export function refreshCountdownText(refreshAt: string, now: number): string {
  const left = new Date(refreshAt).getTime() - now
  if (!(left > 0)) return '即将刷新'
  const minutes = Math.floor(left / 60_000)
  const [days, hours] = [Math.floor(minutes / 1440), Math.floor((minutes % 1440) / 60)]
  if (days > 0) return `距刷新 ${days} 天 ${hours} 小时`
  return hours > 0 ? `距刷新 ${hours} 小时 ${minutes % 60} 分` : `距刷新 ${minutes} 分`
}

function gapText({ board, currency }: Reading, gap: number): string {
  return {
    beans: `${formatInteger(gap)} ${currency}`,
    duration: gap < 60 ? `${formatInteger(gap)} 秒` : formatDuration(gap),
    pet: `${formatInteger(gap)} 级`,
    accuracy: `${formatNumber(gap * 100, 1)} 个百分点`,
  }[board]
}

export function myStandingText(reading: Reading, me: LeaderboardStanding | null): string {
  if (!me) return '未取到你的档案'
  const { rank, total = 0, gapToPrev } = me
  const [value, { noun }] = [boardValueText(reading, me), reading.period]
  const base = {
    beans: `${noun}获得 ${value}`,
    duration: `${noun}学习 ${value}`,
    pet: `主力宠物 ${value} · 亲密度 ${formatInteger(total)}`,
    accuracy: `${noun}正确率 ${value}`,
  }[reading.board]
  if (rank)
    return `${base} · ${typeof gapToPrev === 'number' ? `距前一名还差 ${gapText(reading, gapToPrev)}` : '保持住'}`
  const reason = me.reason || '本周期还没有数据'
  return me.value > 0 || total > 0 ? `${base} · ${reason}` : reason
}
