import type { Table } from '#domain/lookup.ts'
import { inPlainWords } from '#kit/data/errorText.ts'
import type { WordStudyRecord } from '#service/api/englishTreeApi.ts'

export type StudyMode = NonNullable<WordStudyRecord['modes']>[number]

/** What each type of question trains. */
export const QUESTION_TYPE_STEPS: Table<never, { step: string; explanation: string }> = {
  选择题: { step: '认得出', explanation: '看到这个词，能从几个选项里认出它的意思' },
  填空题: { step: '想得起', explanation: '不给选项，自己把单词补全' },
  语法填空题: { step: '用得对', explanation: '把它放进句子里，用对它的形式' },
  词形变化填空题: { step: '变得出', explanation: '按句子的需要，把它变成正确的词形' },
}

export const studyErrorText = (message: string): string =>
  /404|不在英语树|Not Found/i.test(message) ? '这个词暂不可学' : `档案加载失败：${inPlainWords(message)}`

/** One square a step, lit up to the level. */
export const difficultyDots = (level: number, count: number): boolean[] =>
  Array.from({ length: Math.max(count, level, 1) }, (_, step) => step < level)

export function canDoLines({ contract, directions }: WordStudyRecord): string[] {
  if (contract?.canDo?.length) return contract.canDo
  return (directions ?? []).map(
    ({ name, gloss, example }) => `${name}${gloss ? `（${gloss}）` : ''}${example ? `，例：${example}` : ''}`,
  )
}

export interface ExamRow {
  key: string
  text: string
  stat: string
  /** Missing in the row of the whole word. */
  isPerfect?: boolean
  modes: StudyMode[]
}

/** A row for each exam point, and one for the whole word. */
export function examRows({ elements, directions, modes }: WordStudyRecord): ExamRow[] {
  const byStep = [...(modes ?? [])].sort((a, b) => a.难度 - b.难度)
  return [
    ...(elements ?? []).map(({ text, total, perfect }, index) => ({
      key: `pt:${index}`,
      text,
      stat: total > 0 ? `${perfect}/${total} 已完美` : '这一档还没考过',
      isPerfect: total > 0 && perfect >= total,
      modes: byStep.filter(({ tier, elIndex }) => tier === 'pt' && elIndex === index),
    })),
    {
      key: 'dir',
      text: `整词综合：${(directions ?? []).map(({ name }) => name).join(' / ')}`,
      stat: '升级考',
      modes: byStep.filter(({ tier }) => tier === 'dir'),
    },
  ]
}

/** "03-04 16:05" in Beijing time; nothing for a time that can't be read. */
function beijingTime(at: string): string {
  const time = new Date(at || Number.NaN)
  return Number.isNaN(time.getTime()) ? '' : time.toLocaleString('sv', { timeZone: 'Asia/Shanghai' }).slice(5, 16)
}

export function attemptOutcome({ perfect, correct, difficulty, at }: NonNullable<WordStudyRecord['attempts']>[number]) {
  const [tone, verdict] = perfect ? ['perfect', '完美'] : correct ? ['right', '答对'] : ['wrong', '答错']
  return { tone, text: [verdict, `难度 ${difficulty || '—'}`, beijingTime(at)].filter(Boolean).join(' · ') }
}
