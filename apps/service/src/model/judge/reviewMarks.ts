import type { ReviewJudgeResult, ReviewMark } from '#api/questionReviewApi.ts'
import type { Question } from '#seed/questions/written.ts'
import { ownWordsIn } from './ownWords.ts'
import { plain } from './wording.ts'

const WORDS = {
  full: ['找得准，也说清了它为什么重要。', ''],
  partial: [
    '你找对了地方，不过只说了它是什么，还没有说清它为什么重要。',
    '接着往下想：有了这个条件，下一步可以求出什么？少了它，这道题还能做吗？',
  ],
  data: ['你找到了题目给的数据，不过最关键的一处还不是它。', '再读一遍题目：哪一句话决定了这些数据怎样用？'],
  none: ['这一句还不是最关键的：答案主要由别处的条件决定。', '再读一遍题目：哪一个数、哪一个条件一改，答案就跟着变？'],
}

/**
 * A mark counts when it lies on key information, and counts fully when the note says in words of its own why. Other data
 * of the stem are needed too, and count in part.
 */
export function judgeMark(question: Question, { startOffset, endOffset, text }: ReviewMark): ReviewJudgeResult {
  const { content, keyPoints } = question
  const hits = keyPoints.flatMap((point, index) => {
    const at = content.indexOf(point.text)
    const start = Math.max(at, startOffset)
    const end = Math.min(at + point.text.length, endOffset)
    return at >= 0 && end > start
      ? [{ index, point, whole: { start: at, end: at + point.text.length }, start, end }]
      : []
  })
  const marked = [content.slice(startOffset, endOffset), ...hits.map(({ point }) => point.text)]
    .map(plain)
    .filter(Boolean)
  const note = marked.reduce((rest, words) => rest.replaceAll(words, ' '), ownWordsIn(question, text))
  const explains = hits.some(({ point }) => sharedRun(note, point.expectation))
  const hasData = /\d/.test(content.slice(startOffset, endOffset))
  const found = hits.length ? (explains ? 'full' : 'partial') : hasData ? 'data' : 'none'
  const coverage = found === 'data' ? 'partial' : found
  const ranges =
    found === 'data'
      ? [{ start: startOffset, end: endOffset }]
      : hits.map(({ whole, start, end }) => (explains ? whole : { start, end }))
  const [reason, guidance] = WORDS[found]
  return {
    coverage,
    coverageScore: { full: 1, partial: 0.5, none: 0 }[coverage],
    coveredKeyIndices: hits.map((hit) => hit.index),
    markedRanges: ranges,
    markedTexts: ranges.map(({ start, end }) => content.slice(start, end)),
    reason,
    guidance,
  }
}

const sharedRun = (note: string, expectation: string): boolean =>
  Array.from({ length: Math.max(0, note.length - 1) }, (_, at) => note.slice(at, at + 2)).some(
    (run) => /^[^\s，。、；：]{2}$/.test(run) && expectation.includes(run),
  )
