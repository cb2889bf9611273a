import type { ReviewJudgeResult, ReviewMark } from '#api/questionReviewApi.ts'
import type { Question } from './questions.ts'

/** A mark counts when it lies on key information, and counts fully when the note says something about why. */
export function judgeMark(
  { content, keyPoints }: Question,
  { startOffset, endOffset, text }: ReviewMark,
): ReviewJudgeResult {
  const hits = keyPoints.flatMap((point, index) => {
    const at = content.indexOf(point.text)
    const start = Math.max(at, startOffset)
    const end = Math.min(at + point.text.length, endOffset)
    return at >= 0 && end > start
      ? [{ index, point, whole: { start: at, end: at + point.text.length }, start, end }]
      : []
  })
  const explains = hits.some(({ point }) => sharedRun(text, point.expectation))
  const coverage = hits.length === 0 ? 'none' : explains ? 'full' : 'partial'
  const ranges = hits.map(({ whole, start, end }) => (explains ? whole : { start, end }))
  const words = {
    full: ['找得准，也说清了它为什么重要。', ''],
    partial: [
      '你找对了地方，不过只说了它是什么，还没有说清它为什么重要。',
      '接着往下想：有了这个条件，下一步可以求出什么？少了它，这道题还能做吗？',
    ],
    none: [
      '这一句交代的是背景或提问的方式，去掉它并不影响解题，所以不算关键信息。',
      '再读一遍题目：哪一个数、哪一个条件一改，答案就跟着变？',
    ],
  }[coverage]
  return {
    coverage,
    coverageScore: { full: 1, partial: 0.5, none: 0 }[coverage],
    coveredKeyIndices: hits.map((hit) => hit.index),
    markedRanges: ranges,
    markedTexts: ranges.map(({ start, end }) => content.slice(start, end)),
    reason: words[0]!,
    guidance: words[1]!,
  }
}

const sharedRun = (note: string, expectation: string): boolean =>
  Array.from({ length: Math.max(0, note.length - 1) }, (_, at) => note.slice(at, at + 2)).some(
    (run) => /^[^\s，。、；：]{2}$/.test(run) && expectation.includes(run),
  )
