// Whether a pupil's own words say what a Chinese word or idiom means.
import type { CnPhraseEvaluation } from '#api/cnPhrasesApi.ts'
import type { Phrase } from '#seed/cnPhrases.ts'
import { GIVES_UP } from './claims.ts'
import { CLAUSE_ENDS, denialOf, type Finding, findingsOf } from './clauses.ts'

export const PASS_MARK = 80

/** What was before, what would be, and what others do is not what the phrase says. */
const ASIDE = /本来|原来|以前|原先|起初|一?开始|之前|刚才|如果|要是|假如|不然|否则|避免|防止|免得|怕|不像|不再/

/** Null for words that are neither known to be right nor to be wrong. */
export function judgeExplanation({ text, meaning, cues, opposites }: Phrase, explanation: string) {
  const said = explanation.replaceAll(text, '')
  const [named, against] = [findingsOf(cues, said), findingsOf(opposites, said)]
  const hits = named.filter(({ isDoubtful }) => !isDoubtful)
  const faults = [
    ...against.filter(({ beside, isDoubtful }) => !isDoubtful && !ASIDE.test(beside)),
    ...named.filter(({ start, end, beside }) => denialOf(said, start, end) && !ASIDE.test(beside)),
  ]
  // "不会分心" gives nothing up.
  const givesUp = GIVES_UP.test(said) && /^[做写说记得了过的啊呀。]*$/.test(said.replace(GIVES_UP, ''))
  const lastOf = (findings: Finding[]) => Math.max(-1, ...findings.map(({ start }) => start))
  const lastClause = said.slice(lastOf(faults), Math.max(0, lastOf(hits)))
  const passed = hits.length > 0 && (faults.length === 0 || CLAUSE_ENDS.test(lastClause))
  if (!passed && !givesUp && (hits.length > 0 || faults.length === 0)) return null
  const right = [...new Set(hits.map((hit) => hit.said))]
  const points = right.filter((point) => !right.some((longer) => longer !== point && longer.includes(point)))
  return {
    ok: true,
    text,
    passed,
    score: passed ? Math.min(100, PASS_MARK + 10 * (points.length - 1)) : givesUp ? 0 : 40,
    directionCorrect: passed,
    keyPoints: points.map((point) => `“${point}”说对了`),
    missingPoints: passed ? [] : ['还没有说出它真正的意思'],
    comment: passed ? '意思抓住了，再用它造一个句子会记得更牢。' : '读一读下面的意思，明天再用自己的话说一遍。',
    referenceMeaning: meaning,
  } satisfies CnPhraseEvaluation
}
