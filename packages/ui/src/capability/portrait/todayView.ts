/*
 * Prepares the texts and numbers for today's study, the week's bars and the coins earned.
 * Unreadable input becomes null, zero or a neutral text instead of an error. A missing summary
 * still yields the date line and the bars, since these depend only on the day list and the given
 * date.
 */
import { isNumber } from '#domain/values.ts'
import type { DailyStudySummary, StudyDay } from '#service/api/behaviorApi.ts'
import type { Wallet } from '#service/api/walletApi.ts'

const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']
const DAY_KEY = /^(\d{4})-(\d{2})-(\d{2})$/

/**
 * Missing, negative and non-numeric values all become 0.
 */
const count = (value: unknown) => (isNumber(value) && value > 0 ? Math.round(value) : 0)

export interface WeekBar {
  date: string
  /** Per cent of the week's longest day. */
  height: number
  active: boolean
  today: boolean
  /** "3/1", and the minutes learned that day. */
  label: string
  minutes: number
}

interface TodayView {
  mode: 'na' | 'idle' | 'data'
  dateLine: string
  bars: WeekBar[]
  minutes: number | null
  questions: number | null
  correct: number | null
  /** Per cent. */
  accuracy: number | null
  /** In points of the capability score. */
  abilityChange: number | null
}

/** A day of study as charts take it; null when the day can't be read. */
export function studyDayOf({ date, seconds }: Partial<StudyDay>): StudyDay | null {
  // Cutting to ten characters lets a full timestamp pass as its day.
  const day = String(date ?? '').slice(0, 10)
  return DAY_KEY.test(day) ? { date: day, seconds: isNumber(seconds) ? Math.max(0, seconds) : 0 } : null
}

export function todayView(
  summary: Partial<DailyStudySummary> | null,
  days: readonly StudyDay[] | null | undefined,
  today: string,
): TodayView {
  const view: TodayView = {
    mode: 'na',
    dateLine: dateLineOf(today),
    bars: weekBars(days ?? [], today),
    minutes: null,
    questions: null,
    correct: null,
    accuracy: null,
    abilityChange: null,
  }
  if (!summary) return view
  // Rounding comes before the mode is chosen, so 29 seconds without any questions count as idle.
  const minutes = count(isNumber(summary.studySeconds) ? summary.studySeconds / 60 : 0)
  const questions = count(summary.questionCount)
  const { correctCount, correctRate, dimensionEffectiveSum } = summary
  // Absent results stay null, apart from a real zero. The accuracy keeps one decimal: a rate of
  // 0.8567 becomes 857 / 10 = 85.7.
  return {
    ...view,
    mode: minutes > 0 || questions > 0 ? 'data' : 'idle',
    minutes,
    questions,
    correct: isNumber(correctCount) ? Math.round(correctCount) : null,
    accuracy: isNumber(correctRate) ? Math.round(correctRate * 1000) / 10 : null,
    abilityChange: isNumber(dimensionEffectiveSum) ? Math.round(dimensionEffectiveSum * 10) / 10 : null,
  }
}

function dateLineOf(today: string): string {
  const [, year, month, day] = DAY_KEY.exec(today) ?? []
  if (!year) return ''
  // Built and read in UTC, so the local time zone can't shift the weekday.
  const weekday = new Date(Date.UTC(Number(year), Number(month) - 1, Number(day))).getUTCDay()
  return `${Number(month)}月${Number(day)}日 ${WEEKDAYS[weekday]}`
}

function weekBars(days: readonly StudyDay[], today: string): WeekBar[] {
  // Takes the last seven readable entries, so `days` must arrive oldest first. Gaps aren't filled,
  // and there may be fewer than seven bars.
  const week = days.flatMap((day) => studyDayOf(day) ?? []).slice(-7)
  // The leading 0 keeps an empty week from giving -Infinity.
  const longest = Math.max(0, ...week.map(({ seconds }) => seconds))
  // A day of 20 seconds is active yet shows 0 minutes, because only the minutes are rounded.
  return week.map(({ date, seconds }) => ({
    date,
    height: longest > 0 ? Math.round((seconds / longest) * 100) : 0,
    active: seconds > 0,
    today: date === today,
    label: `${Number(date.slice(5, 7))}/${Number(date.slice(8))}`,
    minutes: Math.round(seconds / 60),
  }))
}

export const weekLabel = (bars: readonly WeekBar[]): string =>
  bars.length > 0
    ? `近 ${bars.length} 天学习时长：${bars.map(({ label, minutes }) => `${label} ${minutes} 分钟`).join('，')}`
    : '近 7 天学习时长'

interface BeansView {
  icon: string
  name: string
  beans: number | null
  title: string
}

export function beansView(wallet: Partial<Wallet> | null): BeansView {
  const icon = wallet?.currencyIcon?.trim() || '🍬'
  const name = wallet?.currencyName?.trim() || '糖豆'
  // A cap that is missing or not positive means no limit is mentioned.
  const cap = isNumber(wallet?.dailyEarnCap) && wallet.dailyEarnCap > 0 ? wallet.dailyEarnCap : null
  const beans = isNumber(wallet?.todayEarned) ? Math.max(0, Math.round(wallet.todayEarned)) : null
  // Used below only when `beans` is a number, so "null" never reaches the title.
  const earned = `今日已获 ${beans} ${icon}`
  const title = beans === null ? `今日获取${name}：暂无数据` : cap === null ? earned : `${earned}，今日上限 ${cap}`
  return { icon, name, beans, title }
}
