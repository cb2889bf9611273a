// What patterns find in a pupil's words, and whether it is denied there.

export const CLAUSE_ENDS = /[，。；！？、,.;!?\s]|但是?|可是|然而|不过|却/
export const DENIES = /[不没无未莫]|别(?!人|的|处)|非(?!常)|缺[乏少]|差一?点(?!儿?也)|假装|反义词|相反/
/** They deny nothing, though they look like it. */
const DENIES_NOTHING =
  /还没有?(开始|动手|做|画|写)|不(管|论|仅|但|光|只|断|时|久|同|慎|禁|小心|得不|由得|得了)|恨不得|无论|差不多|了不起|没事|[淹沉埋]没/g

export interface Finding {
  /** The place of the pattern in the list. */
  pattern: number
  said: string
  start: number
  end: number
  /** What else stands in its clause, without what other patterns found there. */
  beside: string
}

export function findingsOf(patterns: readonly RegExp[], text: string): Finding[] {
  const found = patterns.flatMap((each, pattern) =>
    Array.from(text.matchAll(each), ({ 0: said, index }) => ({
      pattern,
      said,
      start: index,
      end: index + said.length,
    })),
  )
  const rest = text.split('').map((sign, at) => (found.some(({ start, end }) => start <= at && at < end) ? ' ' : sign))
  return found.map((finding) => {
    const before = text.slice(0, finding.start).split(CLAUSE_ENDS).at(-1)!.length
    const after = text.slice(finding.end).split(CLAUSE_ENDS)[0].length
    const beside = rest.slice(finding.start - before, finding.end + after).join('')
    return { ...finding, beside: beside.replace(DENIES_NOTHING, '') }
  })
}
