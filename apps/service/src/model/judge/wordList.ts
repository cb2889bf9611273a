import { readFileSync } from 'node:fs'
import { groupBy } from '#domain/lists.ts'
import { LOOK_ALIKES } from '#seed/proof/lookAlikes.ts'
import { MIX_UPS } from '#seed/proof/misspellings.ts'

/** Costs are logarithms of how rare something is. */
export const NO_WORD = Number.POSITIVE_INFINITY
/** What speaks against having meant another character: one that sounds the same is taken most easily. */
const SAME_LOOK = 1
const OTHER_TONE = 2
const NEARLY_SAME_SOUND = 3
/** Many sound alike, but pupils mix up only some, and these more or less often. */
const oddity = (times: number) => (times === 0 ? 1.8 : 0.9 - 0.7 * Math.log(Math.min(10, times)))
/** How much it counts what stands beside a word. */
const SEAM = 0.7

/** They sound alike, and go by what is meant: other rules know them. */
const TOLD_APART = ['的地得', '他她它', '那哪', '作做', '带戴', '坐做']

export const isToldApart = (one: string, other: string) =>
  one !== other && TOLD_APART.some((group) => group.includes(one) && group.includes(other))

/** A character that may have been meant. */
export interface Other {
  char: string
  id: number
  doubt: number
  isAlike: boolean
}

/** "shàng", without its tone, and as those hear it who mix up sh and s, l and n, ang and an. */
function heard(sound: string) {
  const toneless = sound
    .normalize('NFD')
    .replace(/[\u0300\u0301\u0304\u030c]/g, '')
    .normalize('NFC')
  const loose = toneless
    .replace(/^([zcs])h/, '$1')
    .replace(/^l/, 'n')
    .replace(/ng$/, 'n')
  return { sound, toneless, loose }
}

/** For a character those that pupils may have meant. */
function othersBy(soundLines: string, idOf: (char: string) => number): (char: string) => Other[] {
  const readings = soundLines
    .trim()
    .split('\n')
    .flatMap((line) => {
      const sounds = line.split(' ')
      const chars = sounds.pop()!
      return sounds.map((sound) => ({ ...heard(sound), chars }))
    })
  const sounding = groupBy(readings, ({ loose }) => loose)
  const looking = groupBy(
    LOOK_ALIKES.flatMap((group) => Array.from(group, (char) => ({ char, group }))),
    ({ char }) => char,
  )
  const readingsOf = new Map<string, typeof readings>()
  for (const reading of readings) {
    for (const char of reading.chars) readingsOf.set(char, [...(readingsOf.get(char) ?? []), reading])
  }
  const find = (char: string) => {
    const doubts = new Map<string, number>()
    const suspect = (chars: string, doubt: number) => {
      for (const other of chars) if (!(doubts.get(other)! <= doubt)) doubts.set(other, doubt)
    }
    for (const { group } of looking.get(char) ?? []) suspect(group, SAME_LOOK)
    for (const { sound, toneless, loose } of readingsOf.get(char) ?? []) {
      for (const other of sounding.get(loose)!) {
        const isSame = other.toneless === toneless
        suspect(other.chars, other.sound === sound ? 0 : isSame ? OTHER_TONE : NEARLY_SAME_SOUND)
      }
    }
    for (const other of char + (TOLD_APART.find((group) => group.includes(char)) ?? '')) doubts.delete(other)
    return [...doubts].map(([other, doubt]) => ({
      char: other,
      id: idOf(other),
      doubt: doubt + oddity(MIX_UPS.get(char + other) ?? 0),
      isAlike: doubt < NEARLY_SAME_SOUND,
    }))
  }
  const found = new Map<string, Other[]>()
  return (char) => {
    if (!found.has(char)) found.set(char, find(char))
    return found.get(char)!
  }
}

/** Like a Map of numbers above 0, but several times as quick. It is made for up to 200,000. */
class Table {
  private readonly keys = new Int32Array(1 << 18)
  private readonly values = new Int32Array(1 << 18)

  private slotOf(key: number): number {
    let slot = Math.imul(key, 0x9e3779b1) >>> 14
    while (this.keys[slot] !== 0 && this.keys[slot] !== key) slot = (slot + 1) & (this.keys.length - 1)
    return slot
  }

  /** 0 where there is none. */
  get(key: number): number {
    return this.values[this.slotOf(key)]!
  }

  set(key: number, value: number): void {
    const slot = this.slotOf(key)
    this.keys[slot] = key
    this.values[slot] = value
  }
}

/** Keys are made of a node or a character and the character behind it; there are fewer than 8192 characters. */
export const keyOf = (before: number, char: number) => before * 8192 + char

/**
 * Words as a tree: a node and a character lead to the next node, and a node that ends a word has its cost. In the file
 * those that begin with the same character share a line, and a sign behind each tells its figure.
 */
function readWords() {
  const file = readFileSync(new URL('../../seed/proof/words.txt', import.meta.url), 'utf8')
  const [, words, seams, sounds] = file.split('\n\n') as [string, string, string, string]
  const ids = new Uint16Array(65536)
  let last = 0
  const learn = (text: string, at = 0) => {
    const code = text.charCodeAt(at)
    ids[code] ||= ++last
    return ids[code]!
  }
  /** 0 for a character that stands in no word. */
  const idOf = (char: string) => ids[char.charCodeAt(0)]!

  const next = new Table()
  const costs = [NO_WORD]
  const grow = (node: number, char: number) => {
    const key = keyOf(node, char)
    if (next.get(key) === 0) next.set(key, costs.push(NO_WORD) - 1)
    return next.get(key)
  }
  for (const line of words.split('\n')) {
    const first = grow(0, learn(line))
    let node = first
    for (let at = 1; at < line.length; at++) {
      const code = line.charCodeAt(at)
      if (code > 126) {
        node = grow(node, learn(line, at))
      } else {
        costs[node] = (code - 48) / 4
        node = first
      }
    }
  }

  const meetings = new Table()
  for (const line of seams.split('\n')) {
    for (let at = 1; at < line.length; at += 2) {
      meetings.set(keyOf(learn(line), learn(line, at)), line.charCodeAt(at + 1) - 47)
    }
  }
  const any = idOf('　')
  const weightOf = (figure: number) => figure && SEAM * ((figure - 1) / 4 - 8)
  const seam = (before: number, after: number) => {
    const figure = meetings.get(keyOf(before, after))
    if (figure > 0) return weightOf(figure)
    return weightOf(meetings.get(keyOf(before, any))) + weightOf(meetings.get(keyOf(any, after)))
  }
  return { next, costs, seam, idOf, othersOf: othersBy(sounds, idOf) }
}

let words: ReturnType<typeof readWords> | undefined

/** What is known of words; read when first asked for. */
export function knownWords() {
  words ??= readWords()
  return words
}

/** Whether a character sounds the same as another one, whatever its tone, or looks nearly the same. */
export const isAlike = (wrong: string, right: string) =>
  knownWords()
    .othersOf(right)
    .some(({ char, isAlike }) => char === wrong && isAlike)

/** Whether each character of a pair is a word too: 过 + 成, but not 幸 + 苦. */
export function standAlone(pair: string): boolean {
  const { next, costs, idOf } = knownWords()
  return Array.from(pair).every((char) => costs[next.get(keyOf(0, idOf(char)))]! < NO_WORD)
}
