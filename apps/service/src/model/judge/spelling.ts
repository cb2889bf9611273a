import { groupBy } from '#domain/lists.ts'
import { LIKELY_SLIPS } from '#seed/proof/likelySlips.ts'
import { ONLY_SURNAMES, SURNAMES } from '#seed/proof/surnames.ts'
import { type Other, othersOf } from './alikes.ts'
import { EDGE, standAlone, wordModel } from './wordModel.ts'

/** A character in whose place another one makes the text much likelier, and the word that this one gives. */
export interface Slip {
  at: number
  right: string
  start: number
  word: string
  gain: number
  /** Where two ordinary words as well may meet, or pupils are known to slip, more or less is enough. */
  enough: number
}

const LONGEST = 4
/** Longer ones are no language. */
const LONGEST_CLAUSE = 400
/** By how much a text has to become likelier. */
const ENOUGH = 10
/** Two ordinary words that meet look like one with another character: 学 + 笑. */
const ENOUGH_FOR_TWO = 11
/** Where pupils are known to write a word so. */
const ENOUGH_FOR_KNOWN = 3
const ENOUGH_FOR_KNOWN_TWO = 5
/** Whoever writes nearly a phrase of four characters means it. */
const PHRASE = 5
/** A rarer one hardly is a word at all. */
const USUAL_ALONE = 10

/** Hardly anybody writes them but in names. */
const GIVEN_NAMES = '怡嫣欣梓涵琪奕辰桐瑶婷娜芳霞涛娟磊雯萱轩睿昊浩宸妍彤莹琳倩颖娇媛晗伟予墨'

/** Whether two characters belong to somebody's name: 李想, 李景行, 何子涵. */
export function isInName(text: string, start: number): boolean {
  const [before, first, third] = [start - 1, start, start + 2].map((at) => text[at] ?? '。')
  const isSurname = ONLY_SURNAMES.includes(before!) || ONLY_SURNAMES.includes(first!)
  return isSurname || (SURNAMES.includes(first!) && GIVEN_NAMES.includes(third!))
}

/** A word at a place, with what the cheapest way costs up to its end and from there on. */
interface Reading {
  word: number
  start: number
  before: number
  after: number
  from?: Reading
}

/** All ways to read a clause as words, by where these begin and where they end. */
function readClause(ids: number[], first: Reading[] = [{ word: EDGE, start: -1, before: 0, after: 0 }]) {
  const { nodeBehind, wordAt, costBehind } = wordModel()
  const starting = ids.map((): Reading[] => [])
  const ending = ids.map((): Reading[] => [])
  ending[0] = first
  const last: Reading = { word: EDGE, start: ids.length, before: 0, after: 0 }
  starting.push([last])
  ending.push([])
  const read = (reading: Reading, start: number) => {
    reading.before = Number.POSITIVE_INFINITY
    for (const from of ending[start]!) {
      const cost = from.before + costBehind(from.word, reading.word)
      if (cost < reading.before) {
        reading.before = cost
        reading.from = from
      }
    }
  }
  for (let start = 0; start < ids.length; start++) {
    let node = 0
    for (let stop = start + 1; stop <= ids.length && stop <= start + LONGEST; stop++) {
      node = nodeBehind(node, ids[stop - 1]!)
      const word = wordAt[node]!
      if (word > 0 || stop === start + 1) {
        const reading = { word, start, before: 0, after: 0 }
        read(reading, start)
        starting[start]!.push(reading)
        ending[stop]!.push(reading)
      }
      if (node === 0) break
    }
  }
  read(last, ids.length)
  for (let stop = ids.length; stop > 0; stop--) {
    for (const reading of ending[stop]!) {
      reading.after = Number.POSITIVE_INFINITY
      for (const next of starting[stop]!) {
        reading.after = Math.min(reading.after, costBehind(reading.word, next.word) + next.after)
      }
    }
  }
  return { starting, ending, last }
}

/** Where the words of a clause end, in the likeliest way to read it. */
export function wordEndsIn(clause: string): number[] {
  const { last } = readClause(Array.from(clause, wordModel().idOf))
  const ends: number[] = []
  for (let reading = last; reading.start > 0; reading = reading.from!) ends.unshift(reading.start)
  return ends
}

/** 越唱越响, 喘起气来, 沙啦沙啦: they are meant so. */
const FRAMED = /(?<=([越又边]))[一-龥](?=\1)|起(?=[一-龥]{1,2}来)|([一-龥]{2})\2/g

const placesIn = (clause: string, find: RegExp) =>
  new Set(
    [...clause.matchAll(find)].flatMap(({ 0: { length }, index }) => Array.from({ length }, (_, at) => index + at)),
  )

/** What a clause costs at least where these words end and those begin. */
function costBetween(ending: Reading[], starting: Reading[]): number {
  let least = Number.POSITIVE_INFINITY
  for (const { word, before } of ending) {
    for (const next of starting) {
      least = Math.min(least, before + wordModel().costBehind(word, next.word) + next.after)
    }
  }
  return least
}

/** What a clause costs at least with a word between two places. */
function costWith(word: number, ending: Reading[], starting: Reading[]): number {
  const { costBehind } = wordModel()
  let before = Number.POSITIVE_INFINITY
  let after = Number.POSITIVE_INFINITY
  for (const one of ending) before = Math.min(before, one.before + costBehind(one.word, word))
  for (const one of starting) after = Math.min(after, costBehind(word, one.word) + one.after)
  return before + after
}

const KNOWN = groupBy(
  LIKELY_SLIPS.flatMap(([right, ...wrongs]) => wrongs.map((wrong) => ({ wrong, right: right! }))),
  ({ wrong }) => wrong,
)
const LONGEST_KNOWN = Math.max(...[...KNOWN.keys()].map(({ length }) => length))

/** 学 + 笑 */
export const areTwoWords = (written: string) => written.length === 2 && standAlone(written, 10.5)

/** What pupils are known to miswrite so, where it makes the clause likelier. */
function knownSlipsIn(clause: string, { starting, ending, last }: ReturnType<typeof readClause>): Slip[] {
  const slips: Slip[] = []
  const gainBy = (start: number, stop: number, word: string) => {
    const mended = readClause(Array.from(word, wordModel().idOf), ending[start]).ending.at(-1)!
    return last.before - costBetween(mended, starting[stop]!)
  }
  for (let start = 0; start < clause.length; start++) {
    for (let stop = start + 2; stop <= clause.length && stop <= start + LONGEST_KNOWN; stop++) {
      const written = clause.slice(start, stop)
      for (const { right: word } of KNOWN.get(written) ?? []) {
        const gain = gainBy(start, stop, word)
        const place = Array.from(word).findIndex((char, at) => char !== written[at])
        const enough = areTwoWords(written) ? ENOUGH_FOR_KNOWN_TWO : ENOUGH_FOR_KNOWN
        if (gain > 0) slips.push({ at: start + place, right: word[place]!, start, word, gain, enough })
      }
    }
  }
  return slips
}

function slipsInClause(clause: string): Slip[] {
  const { nodeBehind, wordAt, costs, phrases, idOf } = wordModel()
  const ids = Array.from(clause, idOf)
  const reading = readClause(ids)
  const { starting, ending, last } = reading
  const upTo = ending.map((readings) => Math.min(...readings.map(({ before }) => before)))
  const from = starting.map((readings) => Math.min(...readings.map(({ after }) => after)))
  const framed = placesIn(clause, FRAMED)
  const slips = knownSlipsIn(clause, reading)

  /** Tries another character at a place: all words that it gives with what stands around it, from `start` on. */
  const tryOther = (start: number, node: number, place: number, { char, id, node: first, doubt }: Other) => {
    let other = start === place ? first : nodeBehind(node, id)
    for (let stop = place + 1; other > 0; stop++) {
      const word = wordAt[other]!
      const size = stop - start
      const isCandidate = word > 0 && (size > 1 || costs[word]! < USUAL_ALONE)
      /** What is left of the clause's cost for the word and what stands around it. */
      const rest = last.before - doubt + (phrases.has(word) ? PHRASE : 0)
      if (isCandidate && rest > upTo[start]! + from[stop]!) {
        const gain = rest - costWith(word, ending[start]!, starting[stop]!)
        if (gain > 0) {
          const text = clause.slice(start, place) + char + clause.slice(place + 1, stop)
          const enough = areTwoWords(clause.slice(start, stop)) ? ENOUGH_FOR_TWO : ENOUGH
          slips.push({ at: place, right: char, start, word: text, gain, enough })
        }
      }
      if (stop === ids.length || size === LONGEST) return
      other = nodeBehind(other, ids[stop]!)
    }
  }
  for (let start = 0; start < ids.length; start++) {
    let node = 0
    for (let place = start; place < ids.length && place < start + LONGEST; place++) {
      if (!framed.has(place)) {
        for (const other of othersOf(clause[place]!)) tryOther(start, node, place, other)
      }
      node = nodeBehind(node, ids[place]!)
      if (node === 0) break
    }
  }
  return slips
}

/** 霜叶红于二月花: lines of five or seven characters that go together, without the little words of our days. */
const isVerse = (clause: string, beside: string | undefined) =>
  (clause.length === 5 || clause.length === 7) &&
  clause.length === beside?.length &&
  !/[的了着过们吗呢吧很就都也]/.test(clause + beside)

/** Whatever would make a text likelier, be it by little. */
export function doubtsIn(text: string): Slip[] {
  const doubts: Slip[] = []
  // Titles are left out, and what is only named or quoted: “西呱”, “出门看火伴”.
  const clauses = [...text.matchAll(/《[^》]{0,40}》|“[\u4e00-\u9fa5]{1,7}”|[\u4e00-\u9fa5]{2,}/g)].filter(
    ([clause]) => !/^[《“]/.test(clause),
  )
  for (const [place, { 0: clause, index }] of clauses.entries()) {
    if (clause.length > LONGEST_CLAUSE) continue
    if ([clauses[place - 1], clauses[place + 1]].some((beside) => isVerse(clause, beside?.[0]))) continue
    for (const slip of slipsInClause(clause)) {
      // 「挫着」应写作「搓着」 says more than 挫.
      if (slip.word.length === 1) slip.word += clause[slip.at + 1] ?? ''
      slip.at += index
      slip.start += index
      doubts.push(slip)
    }
  }
  return doubts
}

/** What is surely wrong, the surest first; of those that touch the same word only one. */
export function slipsAmong(doubts: Slip[]): Slip[] {
  const taken = new Set<number>()
  return doubts
    .filter(({ gain, enough }) => gain >= enough)
    .sort((one, other) => other.gain - other.enough - (one.gain - one.enough))
    .filter(({ start, word }) => {
      const places = Array.from(word, (_, at) => start + at)
      if (places.some((place) => taken.has(place))) return false
      for (const place of places) taken.add(place)
      return true
    })
}
