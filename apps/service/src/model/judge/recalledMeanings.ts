// Whether a pupil's own words say what a classical word means in a sentence.
import type { ClassicalWord, ClassicalWordUsage } from '#page/chinese/classical/catalogue.ts'
import { isKnownWord, waysToSay } from '#seed/sameWords.ts'
import { GIVES_UP } from './claims.ts'
import { denialOf } from './clauses.ts'

/** "“走”在这里是跑的意思" says 跑. */
const LEADS_IN =
  /^(?!不)(?:[^，、]{0,2}字?(?:在?[这文句古][里中代文]+)?的?意思|[^，、]{1,2}字?(?:在?[这文句古][里中代文]+)?(?=就?是|指)|在?[这文句古][里中代文]+的?)?(?:[应该就也]*是指?|指的?是?|表示|解释[为成]|译[为成])?/

/** What a pupil lists, each also without what leads it in. */
const listedIn = (answer: string): string[][] =>
  answer
    .replace(/…|[.。·]{2,}|["'“”‘’「」（）()]|的意思|^(?:结构)?助词[，、：]?(?=.)/g, '')
    .split(/[\s，,、；;：:。.！!？?/]|或者?/)
    .filter(Boolean)
    .map((said) => [said, said.replace(LEADS_IN, '')].filter(Boolean))

/** How much of a gloss some words hit: the length of the longest of its senses that they share. */
function likeness(gloss: string, stated: string): number {
  const [, variant = ''] = /同“(.)”/.exec(gloss) ?? []
  if (variant && new RegExp(`[同通]${variant}`).test(stated)) return stated.length
  const senses = gloss.replace(/同“.”|……|（.*?）/g, '').split('，')
  const shared = senses.flatMap(waysToSay).map((way) => {
    const at = stated.indexOf(way)
    // One sign may stand in any word: "使用" doesn't say "使".
    if (way.length > 1 ? at >= 0 && !denialOf(stated, at, at + way.length) : stated === way) return way
    // Most of a sense is enough, but "妻子" isn't "妻子和儿女", nor "什么" "为什么".
    return stated.length > 2 && 2 * stated.length > way.length && way.includes(stated) ? stated : ''
  })
  return Math.max(...shared.map(({ length }) => length))
}

/** A known word may still be right, as "安定" is for "安稳". */
const isNear = (gloss: string, stated: string): boolean =>
  Array.from(stated).some((sign) => !/[的了地得着]/.test(sign) && gloss.includes(sign))

/** Null where rules can't tell. Whoever lists the meanings of two usages doesn't know which it is. */
export function judgeRecall({ word, usages }: ClassicalWord, { i, gloss }: ClassicalWordUsage, answer: string) {
  const listed = listedIn(answer)
  const meant = listed.flatMap((ways) => {
    const hits = usages.map((usage) => Math.max(...ways.map((said) => likeness(usage.gloss, said))))
    const best = Math.max(...hits)
    return best > 0 ? [hits[i] === best] : []
  })
  if (meant.length) return meant.every(Boolean) ? 'right' : 'other_sense'
  // Whoever repeats "妻子" takes it for today's word.
  const isWrong = ([said]: string[]) =>
    (said.length > 1 && said === word) || (isKnownWord(said) && !isNear(gloss, said))
  return GIVES_UP.test(answer) || (listed.length > 0 && listed.every(isWrong)) ? 'wrong' : null
}
