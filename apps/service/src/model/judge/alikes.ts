import { readFileSync } from 'node:fs'
import { groupBy } from '#domain/lists.ts'
import { MIXED_CHARACTERS } from '#seed/proof/likelySlips.ts'
import { LOOK_ALIKES } from '#seed/proof/lookAlikes.ts'
import { countMixUps } from '#seed/proof/misspellings.ts'
import { wordModel } from './wordModel.ts'

/** What speaks against having meant another character: one that sounds the same is taken most easily. */
const SAME_LOOK = 0.9
const OTHER_TONE = 1.7
const NEARLY_SAME_SOUND = 2.6
/** Many sound alike, but pupils mix up only some, and these more or less often. */
const oddity = (times: number) => (times === 0 ? 1.8 : -0.9 * Math.log(Math.min(10, times)))
const BY_MEANING = 9
/** Of those that pupils often write for another one. */
const OFTEN_MIXED = -2
/** Whoever writes a character that is rarer than this means it. */
const RARE = 10
/** Pupils don't know rarer ones. */
const RAREST = 14

/** The 6763 characters of GB 2312. Whoever writes another one, as 氣 for 气, has learnt it so. */
const SIMPLIFIED = new Set(
  new TextDecoder('gbk').decode(
    Uint8Array.from(Array.from({ length: 72 * 94 }, (_, at) => [0xb0 + Math.floor(at / 94), 0xa1 + (at % 94)]).flat()),
  ),
)

export const isSimplified = (text: string): boolean =>
  // 毕昇, whom every schoolbook names
  Array.from(text.match(/\p{Script=Han}/gu) ?? []).every((char) => SIMPLIFIED.has(char) || char === '昇')

/** They sound alike, and go by what is meant: other rules know them, and only a phrase tells as much. */
const TOLD_APART = '的地得 他她它 那哪 作做 带戴 坐做 棵颗 支只枝 到道倒 在再 代带 厚后 气汽 成城 剩胜 飘漂'.split(' ')

export const isToldApart = (one: string, other: string) =>
  one !== other && TOLD_APART.some((group) => group.includes(one) && group.includes(other))

/** A character that may have been meant. */
export interface Other {
  char: string
  id: number
  /** Where words begin with it. */
  node: number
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
function readSounds(): (char: string) => Other[] {
  const { idOf, nodeBehind, rarityOf } = wordModel()
  const file = readFileSync(new URL('../../seed/proof/sounds.txt', import.meta.url), 'utf8')
  const readings = file
    .slice(file.indexOf('\n\n'))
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
  const mixUps = countMixUps()
  const mixed = new Set(MIXED_CHARACTERS.flatMap(([right, ...wrongs]) => wrongs.map((wrong) => wrong + right)))
  const doubtOf = (char: string, other: string, alike: number) => {
    if (mixed.has(char + other)) return OFTEN_MIXED
    // Pupils write a usual character for a rare one, and hardly ever a rare one for a usual one: 递 is no 的.
    const rarer = Math.max(0, rarityOf(char) - Math.min(RARE, rarityOf(other)))
    const meaning = isToldApart(char, other) ? BY_MEANING : 0
    return alike + meaning + oddity(mixUps.get(char + other) ?? 0) + 0.9 * rarer
  }
  const find = (char: string) => {
    if (!SIMPLIFIED.has(char)) return []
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
    for (const [right, ...wrongs] of MIXED_CHARACTERS) if (wrongs.includes(char)) suspect(right!, SAME_LOOK)
    doubts.delete(char)
    const known = [...doubts].filter(([other]) => rarityOf(other) < RAREST && SIMPLIFIED.has(other))
    return known.map(([other, doubt]) => ({
      char: other,
      id: idOf(other),
      node: nodeBehind(0, idOf(other)),
      doubt: doubtOf(char, other, doubt),
      isAlike: doubt < NEARLY_SAME_SOUND,
    }))
  }
  const found = new Map<string, Other[]>()
  return (char) => {
    if (!found.has(char)) found.set(char, find(char))
    return found.get(char)!
  }
}

let sounds: ReturnType<typeof readSounds> | undefined

/** What pupils may have meant by a character. */
export function othersOf(char: string): Other[] {
  sounds ??= readSounds()
  return sounds(char)
}

/** Whether a character sounds the same as another one, whatever its tone, or looks nearly the same. */
export const isAlike = (wrong: string, right: string) =>
  othersOf(right).some(({ char, isAlike }) => char === wrong && isAlike)
