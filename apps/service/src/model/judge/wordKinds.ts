import { readFileSync } from 'node:fs'
import { wordEndsIn } from './spelling.ts'
import { chanceOf, numberOf, wordModel } from './wordModel.ts'

/** So many of the shorter words may be one: 中华 + 人民 + 共和国. */
const LONGEST = 4

let known: Map<string, string> | undefined

/** Words and their kinds. */
function words(): Map<string, string> {
  if (known) return known
  const list = readFileSync(new URL('../../seed/proof/wordKinds.txt', import.meta.url), 'utf8')
  const entries = list.slice(list.indexOf('\n\n')).matchAll(/([一-龥]+)([a-z]+)/g)
  known = new Map([...entries].map(([, word, kinds]) => [word!, kinds!]))
  return known
}

export const isWord = (text: string) => words().has(text)
export const kindsOf = (word: string) => words().get(word) ?? ''

/** 工工整整, but not 爸爸妈妈 or 妈妈给给. */
const isDoubled = (word: string) =>
  /^([一-龥])\1([一-龥])\2$/.test(word) &&
  !/^n/.test(kindsOf(word.slice(0, 2))) &&
  !(words().has(word.slice(0, 2)) && words().has(word.slice(2)))

export interface TextWord {
  text: string
  kinds: string
  start: number
}

/** What two words cost that stand together: the less, the likelier. */
const costOfTwo = (first: string, next: string) => wordModel().costs[numberOf(first)]! + chanceOf(first, next)

/** The likeliest way to cut a text into words. */
export function wordsIn(text: string): TextWord[] {
  const list = words()
  const found: TextWord[] = []
  for (const { 0: clause, index } of text.matchAll(/[一-龥]+|[^一-龥]/g)) {
    const ends = clause.length > 1 ? wordEndsIn(clause) : [clause.length]
    let next = 0
    for (let start = 0, end = 0; start < clause.length; start = end) {
      while (ends[next]! <= start) next++
      const isKnown = (word: string) => list.has(word) || isDoubled(word)
      const isWhole = (stop: number) => isKnown(clause.slice(start, stop))
      const whole = ends.slice(next, next + LONGEST).findLast(isWhole)
      end = whole ?? ends[next]!
      // 这句话 and 不停的 often stand together, and are no words. 小伙伴 is 小 + 伙伴, not 小伙 + 伴.
      if (!whole) {
        const stops = Array.from({ length: end - start - 1 }, (_, size) => end - 1 - size).filter(isWhole)
        const costs = new Map(
          stops
            .filter((stop) => isKnown(clause.slice(stop, end)))
            .map((stop) => [costOfTwo(clause.slice(start, stop), clause.slice(stop, end)), stop]),
        )
        end = costs.get(Math.min(...costs.keys())) ?? stops[0] ?? start + 1
      }
      const word = clause.slice(start, end)
      found.push({ text: word, kinds: list.get(word) ?? (isDoubled(word) ? 'z' : ''), start: index + start })
    }
  }
  return found
}

/** As rules about words read it: 弟弟n 把p 积木n 搭v 得u 又d 高a 。 */
export const withKinds = (words: TextWord[]): string =>
  words.map(({ text, kinds }) => (/[a-z ]/.test(text) ? '□ ' : `${text}${kinds} `)).join('')
