import type { ClassicalWord } from './catalogue.ts'
import { daysBetween } from './days.ts'
import { litRewardBeans } from './recording.ts'
import { type EntryOrNone, isFullyPassed, isReviewDue, isWordLit, passedCount, reviewRemaining } from './wordState.ts'

export function litNoteText(
  { word, usages }: ClassicalWord,
  isLit: boolean,
  remaining: number,
  isFirstTime: boolean,
): string {
  if (!isLit) return `还剩 ${remaining} 个用法没考 —— 这个字今天测过了，明天接着考。`
  if (!isFirstTime) return `「${word}」这个字已经点亮过了 —— 点亮奖励每个字只发一次，这次不再发糖豆。`
  return `「${word}」${usages.length} 个用法全部通过 —— 这个字点亮了，奖励 ${litRewardBeans(usages.length)} 颗糖豆。今天这个字练完了。`
}

export function reviewDueText(dueOn: string, today: string): string {
  if (!dueOn) return ''
  const days = daysBetween(today, dueOn)
  const [, month, day] = dueOn.split('-').map(Number)
  const label = `${month} 月 ${day} 日`
  if (days <= 0) return '今天'
  return days === 1 ? `明天（${label}）` : `${days} 天后（${label}）`
}

export function relitNoteText({ word }: ClassicalWord, dueOn: string, today: string): string {
  const when = reviewDueText(dueOn, today)
  return `复习通过 ——「${word}」重新点亮${when && `，下次复习${when}`}。复习不再发糖豆，点亮时领过的那份不会重复。`
}

export function noteAfterRightPick(
  word: ClassicalWord,
  before: EntryOrNone,
  after: EntryOrNone,
  today: string,
): string {
  const isLit = isWordLit(word, after, today)
  if (!isReviewDue(word, before, today)) {
    return litNoteText(word, isLit, word.usages.length - passedCount(word, after), !isFullyPassed(word, before))
  }
  if (isLit) return relitNoteText(word, after?.dueOn ?? '', today)
  return `这一轮还剩 ${reviewRemaining(word, after).length} 个用法没复习 —— 这个字每天只能测一次，明天接着补，补齐就重新点亮。`
}

export function panelMetaText(word: ClassicalWord, entry: EntryOrNone, isDue: boolean): string {
  const stage = word.stage === '不分' ? '课外篇目' : word.stage
  const misses = entry?.wrong ? ` · 错过 ${entry.wrong} 次` : ''
  return `${isDue ? '待复习' : stage} · 已通过 ${passedCount(word, entry)}/${word.usages.length}${misses}`
}

export function reviewBannerText({ usages: { length: n } }: ClassicalWord, remaining: number): string {
  return `这个词以前点亮过，现在到了复习时间 —— 已通过 ${n}/${n} 的记录都在，但这一轮要把 ${n} 个用法全部重新答对才重新点亮（还剩 ${remaining} 个，每天测一个）。`
}
