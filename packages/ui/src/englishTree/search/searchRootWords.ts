import type { RootWord } from '#service/api/englishTreeApi.ts'
import { remember } from '../model/remember.ts'

export interface RootWordHit {
  w: string
  /** 0 is the query, 1 begins with it, 2 holds its parts. */
  rank: number
  /** Every place where the word sits. */
  points: { x: number; y: number }[]
}

export interface RootWordSearchResult {
  query: string
  active: boolean
  hits: RootWordHit[]
  /** Words that match, also beyond the limit, and the places where they sit. */
  total: number
  points: number
  truncated: boolean
}

export const EMPTY_ROOT_WORD_SEARCH: RootWordSearchResult = {
  query: '',
  active: false,
  hits: [],
  total: 0,
  points: 0,
  truncated: false,
}

const PREVIEW_WORDS = 6

export function searchRootWords(
  words: readonly RootWord[] | null | undefined,
  text: string | null | undefined,
  limit = 400,
): RootWordSearchResult {
  const query = (text ?? '').trim().toLowerCase().replace(/\s+/g, ' ')
  if (!query) return EMPTY_ROOT_WORD_SEARCH
  const tokens = query.split(' ')
  const found = new Map<string, RootWordHit>()
  let points = 0
  for (const { w, x, y } of words ?? []) {
    const lower = w?.toLowerCase()
    if (!lower || !tokens.every((token) => lower.includes(token))) continue
    const rank = lower === query ? 0 : lower.startsWith(query) ? 1 : 2
    remember(found, lower, (): RootWordHit => ({ w, rank, points: [] })).points.push({ x, y })
    points++
  }
  const hits = [...found.values()].sort((a, b) => a.rank - b.rank).slice(0, Math.max(0, Math.floor(limit)))
  return { query, active: true, hits, total: found.size, points, truncated: found.size > hits.length }
}

export interface SearchReach {
  /** Root words of the tree as far as it has grown, and of the whole one. */
  shownWords: number
  fullWords: number
  /** Matches in the whole tree, when the grown one has none. */
  fullTotal: number
  canHighlight?: boolean
}

export function rootWordSearchStatus(
  { active, query, hits, total, truncated }: RootWordSearchResult,
  { shownWords, fullWords, fullTotal, canHighlight = true }: SearchReach,
): { tone: 'hint' | 'hit' | 'miss'; text: string; preview: string[] } {
  if (!active) return { tone: 'hint', text: '输入单词即可模糊匹配根上的词（大小写不限、支持词中片段）', preview: [] }
  if (total > 0) {
    const limited = truncated ? `（仅高亮前 ${hits.length} 个）` : ''
    const text = `找到 ${total} 个词${limited}${canHighlight ? '' : '（当前为省电线稿，无法高亮）'}`
    return { tone: 'hit', text, preview: hits.slice(0, PREVIEW_WORDS).map(({ w }) => w) }
  }
  const text =
    fullTotal > 0 && fullWords > shownWords
      ? `「${query}」在当前显示的 ${shownWords} 个词里没有；全量树里有 ${fullTotal} 个 —— 把生长值调到 100% 就能查到`
      : `没有找到「${query}」${fullWords > 0 ? `—— 根上共 ${fullWords} 个词，换个拼法或只输前几个字母` : ''}`
  return { tone: 'miss', text, preview: [] }
}
