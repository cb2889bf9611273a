import type { DailyStudySummary } from '#service/api/behaviorApi.ts'

export type Tone = 'up' | 'down' | 'flat' | 'plain' | 'na'

/** The minus is the typographer's, as wide as the plus. */
export const signOf = (value: number): string => (value > 0 ? '+' : value < 0 ? '−' : '')
export const toneOf = (value: number): Tone => (value > 0 ? 'up' : value < 0 ? 'down' : 'flat')

/** A count towards a whole number never shows decimals on its way. */
export const formatCountValue = (counted: number, target: number | null): string =>
  String(target === null || Number.isInteger(target) ? Math.round(counted) : Math.round(counted * 100) / 100)

export function greetingAt(hour: number): string {
  if (hour < 5) return '夜深了'
  if (hour < 11) return '早上好'
  if (hour < 14) return '中午好'
  return hour < 18 ? '下午好' : '晚上好'
}

const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

export function formatDateLine(dayKey: string): string {
  const date = new Date(dayKey)
  return `${date.getUTCMonth() + 1} 月 ${date.getUTCDate()} 日 · ${WEEKDAYS[date.getUTCDay()]}`
}

export const formatMonthDay = (dayKey: string): string => `${Number(dayKey.slice(5, 7))}/${Number(dayKey.slice(8, 10))}`

export interface Tile {
  label: string
  to: string
  /** A tile shows its value, or else its word. */
  value?: number
  word?: string
  unit?: string
  sign?: string
  sub: string
  track?: number
  tone?: Tone
}

type Face = Omit<Tile, 'label' | 'to'>

const UNREAD: Face = { word: '暂时没读到', sub: '下拉刷新试试', tone: 'na' }

function answersFace({ questionCount, correctCount, correctRate }: DailyStudySummary): Face {
  if (!(questionCount > 0)) return { value: 0, unit: '题', sub: '还没练' }
  const rate = typeof correctRate === 'number' ? ` · 正确率 ${Math.round(100 * correctRate)}%` : ''
  return { value: questionCount, unit: '题', sub: `对 ${correctCount} 题${rate}` }
}

function masteryFace({ masteryDelta: delta }: DailyStudySummary): Face {
  if (!delta) return { word: '持平', sub: '今天没有变化' }
  const sub = delta > 0 ? '今天的净提升' : '今天的净下降'
  return { value: Math.abs(delta), sign: signOf(delta), sub, tone: toneOf(delta) }
}

function planFace(done: number, total: number): Face {
  if (!total) return { word: '—', sub: '今天没有计划' }
  const face = { value: done, unit: `/ ${total} 项`, track: Math.round((done / total) * 100) }
  return done >= total ? { ...face, sub: '都做完了', tone: 'up' } : { ...face, sub: `还差 ${total - done} 项` }
}

const textbookFace = (percent: number | null): Face =>
  percent === null ? { word: '—', sub: '还没开始' } : { value: percent, unit: '%', sub: '按课时顺序', track: percent }

export interface BoardFigures {
  daily: DailyStudySummary | null
  plan: { done: number; total: number }
  /** Null while it can't be read. */
  textbook: { percent: number | null } | null
}

export const statTilesOf = ({ daily, plan, textbook }: BoardFigures): Tile[] => [
  { label: '今天答题', to: '/report', ...(daily ? answersFace(daily) : UNREAD) },
  { label: '掌握度', to: '/capability-tree', ...(daily ? masteryFace(daily) : UNREAD) },
  { label: '今天计划', to: '/plans', ...planFace(plan.done, plan.total) },
  { label: '教材进度', to: '/capability-tree', ...(textbook ? textbookFace(textbook.percent) : UNREAD) },
]
