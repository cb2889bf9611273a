import { readFileSync } from 'node:fs'

interface Word {
  kinds: string
  /** The commoner a word, the less it costs to find it in a text. */
  cost: number
}

const UNKNOWN = 16
const DOUBLED = 12
const LONGEST = 8

let known: Map<string, Word> | undefined
/** Of the words that begin with a character, the length of the longest. */
const longest = new Map<string, number>()

/** The list is in the order of how common the words are. */
function words(): Map<string, Word> {
  if (known) return known
  const list = readFileSync(new URL('../seed/proof/wordKinds.txt', import.meta.url), 'utf8')
  known = new Map()
  for (const [, word, kinds] of list.slice(list.indexOf('\n\n')).matchAll(/([一-龥]+)([a-z]+)/g)) {
    if (known.has(word!)) continue
    known.set(word!, { kinds: kinds!, cost: Math.log(known.size + 1) + 2 })
    longest.set(word![0]!, Math.max(longest.get(word![0]!) ?? 0, word!.length))
  }
  return known
}

export const isWord = (text: string) => words().has(text)
export const kindsOf = (word: string) => words().get(word)?.kinds ?? ''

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

/** The likeliest way to cut a text into words. */
export function wordsIn(text: string): TextWord[] {
  const list = words()
  const costs = [0]
  const starts = [0]
  for (let end = 1; end <= text.length; end++) {
    costs[end] = costs[end - 1]! + (list.get(text[end - 1]!)?.cost ?? UNKNOWN)
    starts[end] = end - 1
    for (let start = Math.max(0, end - LONGEST); start < end - 1; start++) {
      const mayBeDoubled = end - start === 4 && text[start] === text[start + 1]
      if (!mayBeDoubled && end - start > (longest.get(text[start]!) ?? 0)) continue
      const word = text.slice(start, end)
      const cost = costs[start]! + (list.get(word)?.cost ?? (isDoubled(word) ? DOUBLED : Number.POSITIVE_INFINITY))
      if (cost < costs[end]!) [costs[end], starts[end]] = [cost, start]
    }
  }
  const found: TextWord[] = []
  for (let end = text.length; end > 0; end = starts[end]!) {
    const word = text.slice(starts[end], end)
    found.push({ text: word, kinds: list.get(word)?.kinds ?? (isDoubled(word) ? 'z' : ''), start: starts[end]! })
  }
  return found.reverse()
}

/** As rules about words read it: 弟弟n 把p 积木n 搭v 得u 又d 高a 。 */
export const withKinds = (words: TextWord[]): string =>
  words.map(({ text, kinds }) => (/[a-z ]/.test(text) ? '□ ' : `${text}${kinds} `)).join('')
