// Whether a pupil's own words say what a sentence of a passage means.
import type { PassageQuestion } from '#seed/reading/shape.ts'
import { countOf } from '#server/sums.ts'
import { CLAUSE_ENDS, denialOf, deniesDenial, deniesTruth } from './clauses.ts'
import { likeness } from './translations.ts'

/** "没有吃的" tells of a need, "没有沙滩热" compares, and "没有余地会挤坏" supposes. */
const NOT_LACKING = /^(?:的|.?[热烫冷凉]|会|就)/

/**
 * "没有着急" takes back "心里很着急". Where the truth denies or fears it, or tells that it is gone, "没有" may be what was to be said:
 * "没有阳光", for "大树挡住了太阳光".
 */
function takesBack(text: string, start: number, said: string, truth: string): boolean {
  const told = truth.split(CLAUSE_ENDS).filter((clause) => clause.includes(said))
  const isLacking = /没有?.?$/.test(text.slice(0, start)) && !NOT_LACKING.test(text.slice(start + said.length))
  const isGone = (clause: string) => /[不没怕免防]/.test(clause) || /[挡缺掉扰]|停(?!下)/.test(clause.replace(said, ''))
  return isLacking && told.length > 0 && !told.some(isGone)
}

/** Whether one of some words stands in a text and counts; undefined without any. */
function isSaid(words: string[], text: string, truth = ''): boolean | undefined {
  const found = words.flatMap((word) => Array.from(text.matchAll(new RegExp(word, 'g'))))
  return found.length
    ? found.some(({ index, 0: said }) => {
        const denial = denialOf(text, index, index + said.length, truth)
        return denial !== 'firm' && !(denial && takesBack(text, index, said, truth))
      })
    : undefined
}

/** A sentence asks for what its key points name; the rest of the score is how much the answer has of the reference. */
export function explain(mine: string, { reference, keyPoints }: PassageQuestion) {
  const truth = [reference, ...keyPoints.map(({ text }) => text)].join('。')
  const isAgainst = deniesTruth(mine.replace(/[。！？!?]+$/, ''), truth)
  const isTurnedRound = deniesDenial(mine, truth)
  const hits = keyPoints.map(({ text, words }) => {
    if (isTurnedRound) return false
    const said = isSaid(words, mine, truth)
    // "不是每次都这样" is what was to be said.
    return said || (said === false && !isAgainst && [reference, text].some((each) => isSaid(words, each) === false))
  })
  const share = countOf(hits, Boolean) / hits.length
  const score = 0.8 * share + 0.2 * likeness(mine, reference)
  // Whoever says half of it isn't wrong, in whatever words.
  return { hits, score: share >= 0.5 ? Math.max(0.5, score) : score }
}
