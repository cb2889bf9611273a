import { COMMON_WORDS } from '#seed/proof/commonWords.ts'
import { EVERYDAY_WORDS } from '#seed/proof/everydayWords.ts'
import { MISSPELLINGS } from '#seed/proof/misspellings.ts'
import { PUPILS_WORDS } from '#seed/proof/pupilsWords.ts'
import { keyOf, knownWords, NO_WORD, type Other } from './wordList.ts'

/** A character in whose place another one makes the text much likelier, and the word that this one gives. */
export interface Slip {
  at: number
  right: string
  start: number
  word: string
  gain: number
}

const LONGEST = 4
/** What any character costs at most by itself: it may be a name, or a sound. */
const ALONE = 9.3
/** By how much a text has to become likelier. */
const ENOUGH = 6
/** 临床 and 受理 are usual in newspapers, but hardly what a pupil meant. */
const ENOUGH_FOR_STRANGERS = 8.5
const OF_PUPILS = new Set([
  ...COMMON_WORDS,
  ...EVERYDAY_WORDS,
  ...PUPILS_WORDS,
  ...MISSPELLINGS.map(([right]) => right!),
])
/** Words that cost less are usual enough to be meant. */
const USUAL_WORD = 10
const USUAL_ALONE = 7

/** 一 or 了 beside a character says little about it, 辛 much. */
const COMPANY = 0.37
const USUAL_COMPANY = 6.5
/** Longer words are likelier to be two that met. */
const LONG_WORD = 0.9
/** They end what stands before them: 煮面时 + 现剪 is no 实现. */
const ENDS = '时后前里上下中边间'

/** Alone they are followed by a name. */
const SURNAMES =
  '李王刘陈杨赵吴徐孙朱胡郭罗郑梁宋唐韩冯邓曹彭肖袁潘蒋蔡杜苏魏吕沈姚卢姜崔谭陆汪范贾韦邹孟熊秦邱尹薛闫贺顾郝龚邵覃丁廖雷史余戴莫黎叶谢许阿何方侯钟易武常乔程曾夏'
/** They are no words besides: 李想 is a pupil. */
const ONLY_SURNAMES =
  '唐韦庞樊阮裴詹倪聂耿翟俞卞滕戚穆窦柯冉尹李刘陈赵吴孙郭郑冯邓曹彭袁蒋蔡魏吕沈姚卢姜崔谭汪贾邹孟秦邱薛闫郝龚邵覃廖黎'
/** Hardly anybody writes them but in names. */
const GIVEN_NAMES = '怡嫣欣梓涵琪奕辰桐瑶婷娜芳霞涛娟磊雯萱轩睿昊浩宸妍彤莹琳倩颖娇媛晗伟予墨'

/** Whether two characters belong to somebody's name: 李想, 李景行, 何子涵. */
export function isInName(text: string, start: number): boolean {
  const [before, first, third] = [start - 1, start, start + 2].map((at) => text[at] ?? '。')
  const isSurname = ONLY_SURNAMES.includes(before!) || ONLY_SURNAMES.includes(first!)
  return isSurname || (SURNAMES.includes(first!) && GIVEN_NAMES.includes(third!))
}

/**
 * The cheapest way to read a clause as words: what it costs up to each place and from there on, and which places are
 * beyond doubt. `ids` begins and ends with the mark around the clause.
 */
function readClause(text: string, ids: number[]) {
  const { next, costs, seam } = knownWords()
  const end = ids.length - 1
  const seams = ids.map((id, at) => (at === 0 ? 0 : seam(ids[at - 1]!, id)))
  const before = new Array<number>(end + 1).fill(NO_WORD)
  const after = new Array<number>(end + 1).fill(NO_WORD)
  const starts = new Array<number>(end + 1).fill(0)
  /** For each place the costs of the words of one, two, three and four characters that begin there. */
  const words = ids.map((): number[] => [])
  before[1] = 0
  after[end] = 0
  for (let start = 1; start < end; start++) {
    let node = 0
    for (let at = start; at < end && at < start + LONGEST; at++) {
      node = next.get(keyOf(node, ids[at]!))
      if (node === 0 && at > start) break
      const cost = at === start ? Math.min(ALONE, costs[node]!) : costs[node]!
      words[start]!.push(cost)
      const sum = before[start]! + cost - seams[start]!
      if (sum < before[at + 1]!) {
        before[at + 1] = sum
        starts[at + 1] = start
      }
      if (node === 0) break
    }
  }
  for (let start = end - 1; start > 0; start--) {
    for (const [more, cost] of words[start]!.entries()) {
      const stop = start + more + 1
      after[start] = Math.min(after[start]!, cost - seams[stop]! + after[stop]!)
    }
  }

  const isSure = Array.from(text, (char) => GIVEN_NAMES.includes(char))
  // 一颠一颠
  for (const { index } of text.matchAll(/一(.)一\1/g)) isSure.fill(true, index, index + 4)
  for (let stop = end; stop > 1; stop = starts[stop]!) {
    const start = starts[stop]!
    if (stop - start > 1) {
      if (words[start]![stop - start - 1]! >= USUAL_WORD) continue
      isSure.fill(true, start, stop)
    } else if (ONLY_SURNAMES.includes(text[start]!)) {
      isSure[start] = true
    } else if (SURNAMES.includes(text[start]!) && starts[stop + 1] === stop && words[stop]![0]! > USUAL_ALONE) {
      isSure.fill(true, start, start + 3)
    }
  }
  return {
    starts,
    before,
    after,
    isSure,
    whole: before[end]! - seams[end]!,
    aloneCost: (at: number) => words[at]![0]!,
  }
}

/** Where the words of a clause end, in the likeliest way to read it. */
export function wordEndsIn(clause: string): number[] {
  const text = `。${clause}。`
  const { starts } = readClause(text, Array.from(text, knownWords().idOf))
  const ends: number[] = []
  for (let stop = text.length - 1; stop > 1; stop = starts[stop]!) ends.unshift(stop - 1)
  return ends
}

function slipsInClause(clause: string): Slip[] {
  const { next, costs, seam, idOf, othersOf } = knownWords()
  const text = `。${clause}。`
  const end = text.length - 1
  const ids = Array.from(text, idOf)
  const { before, after, isSure, whole, aloneCost } = readClause(text, ids)
  const slips: Slip[] = []

  /** What the rest of a word says for another character at a place in it. */
  const support = (start: number, stop: number, place: number) => {
    if (stop - start === 1) return 0
    let usual = ALONE
    for (let at = start; at < stop; at++) if (at !== place) usual = Math.min(usual, aloneCost(at))
    return COMPANY * (usual - USUAL_COMPANY) - (stop - start > 2 ? LONG_WORD : 0)
  }
  /** Tries another character at a place: all words that it gives with what stands around it, from `start` on. */
  const tryOther = (start: number, node: number, place: number, { char, id, doubt }: Other) => {
    let other = next.get(keyOf(node, id))
    for (let stop = place + 1; other > 0; stop++) {
      const isAlone = stop - start === 1
      if (costs[other]! < NO_WORD && (!isAlone || aloneCost(place) < ALONE)) {
        const first = start === place ? id : ids[start]!
        const last = stop - 1 === place ? id : ids[stop - 1]!
        const sides = seam(ids[start - 1]!, first) + seam(last, ids[stop]!)
        const against = doubt + (place === start && ENDS.includes(text[place]!) ? 3 : 0)
        const gain =
          whole - (before[start]! + costs[other]! - sides + after[stop]!) - against + support(start, stop, place)
        if (gain > 0) {
          const word = text.slice(start, place) + char + text.slice(place + 1, stop)
          slips.push({ at: place - 1, right: char, start: start - 1, word, gain })
        }
      }
      if (stop === end || stop === start + LONGEST) return
      other = next.get(keyOf(other, ids[stop]!))
    }
  }
  for (let start = 1; start < end; start++) {
    let node = 0
    for (let place = start; place < end && place < start + LONGEST; place++) {
      if (!isSure[place]) for (const other of othersOf(text[place]!)) tryOther(start, node, place, other)
      node = next.get(keyOf(node, ids[place]!))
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
  // Titles are left out, and words that are only named: “西呱”.
  const clauses = [...text.matchAll(/《[^》]*》|“[^”]{1,3}”|[\u4e00-\u9fa5]{2,}/g)].filter(
    ([clause]) => !/^[《“]/.test(clause),
  )
  for (const [place, { 0: clause, index }] of clauses.entries()) {
    if ([clauses[place - 1], clauses[place + 1]].some((beside) => isVerse(clause, beside?.[0]))) continue
    for (const slip of slipsInClause(clause)) {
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
    .filter(({ gain, word }) => gain >= (word.length !== 2 || OF_PUPILS.has(word) ? ENOUGH : ENOUGH_FOR_STRANGERS))
    .sort((one, other) => other.gain - one.gain)
    .filter(({ start, word }) => {
      const places = Array.from(word, (_, at) => start + at)
      if (places.some((place) => taken.has(place))) return false
      for (const place of places) taken.add(place)
      return true
    })
}
