import { readFileSync } from 'node:fs'

/** Like a Map of numbers above 0, but several times as quick. It is made for up to 200,000. */
class Table {
  private readonly keys = new Uint32Array(1 << 18)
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

/** Costs are logarithms of how rare something is. */
export const NO_WORD = Number.POSITIVE_INFINITY
/** What stands in no list costs about as much as the rarest word. */
const UNKNOWN_COST = 17
/** The number of the word that stands for whatever begins or ends a clause. */
export const EDGE = 1

/** In the files a cost is a sign: "0" is none, and each one behind it a quarter more. */
const NO_COST = '0'.charCodeAt(0)
const figureOf = (sign: number) => sign - NO_COST
const costOf = (sign: number) => figureOf(sign) / 4
const LINE_END = 10
const PHRASE_END = '!'.charCodeAt(0)

/** A node of the tree and a character; there are fewer than 16384 characters. */
const keyOf = (node: number, char: number) => node * 16384 + char

/**
 * Words as a tree: a node and a character lead to the next node, and a node that ends a word has its number. 0 is no
 * node, no character and no word. Each line is a cost and the words that have it; phrases end in an exclamation mark.
 */
function readWords(lines: string) {
  const ids = new Uint16Array(65536)
  const next = new Table()
  const wordAt = new Int32Array(200_000)
  const costs = new Float32Array(200_000)
  const phrases = new Set<number>()
  /** How often a character stands in words. */
  const shares = new Float64Array(16384)
  let lastId = 0
  let lastNode = 0
  let lastWord = 0
  let node = 0
  let cost = UNKNOWN_COST
  let share = 0.1
  costs[0] = cost
  for (let at = 0; at < lines.length; at++) {
    const code = lines.charCodeAt(at)
    if (code > 126) {
      if (ids[code] === 0) ids[code] = ++lastId
      const id = ids[code]!
      shares[id]! += share
      const key = keyOf(node, id)
      node = next.get(key)
      if (node === 0) {
        node = ++lastNode
        next.set(key, node)
      }
      continue
    }
    if (node > 0) {
      wordAt[node] = ++lastWord
      costs[lastWord] = cost
      if (code === PHRASE_END) phrases.add(lastWord)
      node = 0
    }
    if (code >= NO_COST) {
      cost = costOf(code)
      share = Math.exp(-cost)
    }
  }
  return { ids, next, wordAt, costs: costs.subarray(0, lastWord + 1), phrases, shares }
}

/** What often follows a word, in the order of their numbers. */
interface Followers {
  words: number[]
  costs: number[]
  /** What it costs the word more to be followed by any other one. */
  rest: number
}

/**
 * Each line belongs to a word, and tells for each that follows how much higher its number is than that of the one before
 * it, in signs of five bits, and its cost. Few words are ever asked for.
 */
function pairReader(lines: Uint8Array, costs: Float32Array): (word: number) => Followers {
  const starts = new Int32Array(costs.length + 1).fill(lines.length)
  for (let word = 1, at = 0; at < lines.length; at = lines.indexOf(LINE_END, at) + 1) starts[word++] = at
  const found: Followers[] = []

  function read(word: number): Followers {
    const followers: Followers = { words: [], costs: [], rest: 0 }
    let last = 0
    let seen = 0
    let expected = 0
    for (let at = starts[word]!; at < starts[word + 1]! - 1; at++) {
      let digit = figureOf(lines[at]!)
      last += 1 + (digit & 31)
      for (let shift = 5; digit > 31; shift += 5) {
        digit = figureOf(lines[++at]!)
        last += (digit & 31) << shift
      }
      const cost = costOf(lines[++at]!)
      followers.words.push(last)
      followers.costs.push(cost)
      seen += Math.exp(-cost)
      expected += Math.exp(-costs[last]!)
    }
    followers.rest = Math.log(Math.max(0.01, 1 - expected) / Math.max(0.01, 1 - seen))
    return followers
  }
  return (word) => (found[word] ??= read(word))
}

const readSeed = (name: string) => {
  const file = readFileSync(new URL(`../../seed/proof/${name}`, import.meta.url))
  return file.subarray(file.indexOf('\n\n') + 2)
}

function readModel() {
  const file = readSeed('wordModel.txt')
  const pairsAt = file.indexOf('\n\n') + 2
  const { ids, next, wordAt, costs, phrases, shares } = readWords(
    file.toString('utf8', 0, pairsAt - 1) + readSeed('words.txt').toString('utf8'),
  )
  const followersOf = pairReader(file.subarray(pairsAt), costs)

  /** What a word costs behind another one. */
  function costBehind(before: number, word: number): number {
    const { words, costs: pairCosts, rest } = followersOf(before)
    let low = 0
    let high = words.length - 1
    while (low <= high) {
      const middle = (low + high) >> 1
      const follower = words[middle]!
      if (follower === word) return pairCosts[middle]!
      if (follower < word) low = middle + 1
      else high = middle - 1
    }
    return costs[word]! + rest
  }
  return {
    /** The node behind another one, 0 where no word goes on so. */
    nodeBehind: (node: number, char: number) => next.get(keyOf(node, char)),
    wordAt,
    costs,
    phrases,
    costBehind,
    /** 0 for a character that stands in no word. */
    idOf: (char: string) => ids[char.charCodeAt(0)]!,
    /** What a character costs wherever it stands. */
    rarityOf: (char: string) => -Math.log(shares[ids[char.charCodeAt(0)]!]! || 1e-9),
  }
}

let model: ReturnType<typeof readModel> | undefined

/** How everyday Chinese is made of words; read when first asked for. */
export function wordModel() {
  model ??= readModel()
  return model
}

/** 0 for what is no word. */
export function numberOf(word: string): number {
  const { nodeBehind, wordAt, idOf } = wordModel()
  let node = 0
  for (const char of word) {
    node = nodeBehind(node, idOf(char))
    if (node === 0) return 0
  }
  return wordAt[node]!
}

/** What a word costs behind another one: the logarithm of how seldom it stands there. */
export function chanceOf(before: string, word: string): number {
  const [first, next] = [numberOf(before), numberOf(word)]
  return first && next ? wordModel().costBehind(first, next) : NO_WORD
}

/** Whether each character of a pair is a word too, and no rarer than that: 过 + 成, but not 幸 + 苦. */
export const standAlone = (pair: string, rarest = 9.5) =>
  Array.from(pair).every((char) => wordModel().costs[numberOf(char)]! < rarest)
