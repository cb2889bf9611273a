import { CLASSICAL_WORDS, type ClassicalWord } from './catalogue.ts'
import type { ClassicalProgress } from './entries.ts'
import { isReviewDue, isWordLit } from './wordState.ts'

export const STATUS_FILTERS = [
  { value: 'all', label: '全部' },
  { value: 'unlit', label: '未点亮' },
  { value: 'lit', label: '已点亮' },
  { value: 'due', label: '待复习' },
] as const

export const STAGE_FILTERS = [
  { value: 'all', label: '不分学段' },
  { value: '小学', label: '小学' },
  { value: '初中', label: '初中' },
] as const

export interface WordFilter {
  query: string
  status: (typeof STATUS_FILTERS)[number]['value']
  stage: (typeof STAGE_FILTERS)[number]['value']
}

export function matchesWordQuery({ id, word, usages }: ClassicalWord, query: string): boolean {
  const sought = query.trim().replaceAll('\u3000', '').toLowerCase()
  const holds = (text: string) => text.includes(sought)
  return (
    holds(word) ||
    holds(id.toLowerCase()) ||
    usages.some(({ gloss, sentence, title }) => [gloss, sentence, title].some(holds))
  )
}

export function filterWords(
  { query, status, stage }: WordFilter,
  map: ClassicalProgress,
  day: string,
): ClassicalWord[] {
  const statusOf = (word: ClassicalWord) => {
    if (isReviewDue(word, map[word.id], day)) return 'due'
    return isWordLit(word, map[word.id], day) ? 'lit' : 'unlit'
  }
  return CLASSICAL_WORDS.filter(
    (word) =>
      (stage === 'all' || word.stage === stage) &&
      (status === 'all' || statusOf(word) === status) &&
      matchesWordQuery(word, query),
  )
}
