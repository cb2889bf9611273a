// No model reads the pupils' translations here: each sentence tells what its translation has to say.
import { countEach } from '#domain/lists.ts'
import { inPlainWords } from '#seed/plainWords.ts'
import { findingsOf } from './clauses.ts'

const charactersOf = (text: string): string[] => inPlainWords(text).match(/[\p{L}\p{N}]/gu) ?? []

function sharedCount(one: Map<string, number>, other: string[]): number {
  return [...countEach(other)].reduce((sum, [character, count]) => sum + Math.min(count, one.get(character) ?? 0), 0)
}

/** How many characters others share with the text, from 0 to 1. It tells what a text is about, not what it says of it. */
export function likenessTo(text: string): (other: string) => number {
  const mine = charactersOf(text)
  const counts = countEach(mine)
  return (other) => {
    const theirs = charactersOf(other)
    return Math.min(1, (2.3 * sharedCount(counts, theirs)) / (mine.length + theirs.length || 1))
  }
}

export const likeness = (one: string, other: string): number => likenessTo(one)(other)

const WOMEN = /她|[女婆婶]|多萝西|爱姆/
const MEN = /[他它]|男|叔叔|老爷爷|亨利|托托|奥兹|人/
/** Who may be named, and the pronoun that stands for them. */
const PERSONS: [names: RegExp, pronoun: RegExp][] = [
  [/多萝西|女孩|姑娘/, /她/],
  [/爱姆|婶婶/, /她/],
  [/女巫|婆婆|老太太|老奶奶|老妇/, /她/],
  [/托托/, /他(?!们)/],
  [/亨利|叔叔/, /他(?!们)/],
  [/北风/, /风/],
  [/太阳/, /太阳/],
]

/** Somebody is named who doesn't take part, "he" stands for "she" or "you" for "I". */
function namesAnother(mine: string, reference: string): boolean {
  const swaps = (one: RegExp, other: RegExp) =>
    one.test(mine) && !other.test(mine) && other.test(reference) && !one.test(reference)
  return (
    PERSONS.some(([names, pronoun]) => names.test(mine) && !names.test(reference) && !pronoun.test(reference)) ||
    [swaps(/我/, /[你您]/), swaps(/[你您]/, /我/)].some(Boolean) ||
    (/她(?!们)/.test(mine) && MEN.test(reference) && !WOMEN.test(reference)) ||
    (/他(?!们)/.test(mine) && WOMEN.test(reference) && !MEN.test(reference))
  )
}

/** In plain words. The one for the other turns round what is said. */
const OPPOSITES =
  `大:小 多:少 长:短 高:矮|低 远:近 老|年纪大:年轻|年纪小 好:坏|恶 美:丑 快:慢|久才 早:晚|迟 冷|凉|冰:热|暖 黑|暗:亮 黑:白
  开门|打开:关 哭:笑 软:硬 上去|往上|向上|爬上|升:下去|往下|向下|爬下|降|落 进|入:出 东:西 南:北 左:右 男:女 高兴|快活|开心:难过|伤心
  胖:瘦 强:弱 胜|赢:输|败 松:紧 穿|戴:脱|摘 聪明:笨|傻 安静:吵 干净:脏 满:空 新:旧 醒:睡 生:死 春:秋 夏:冬 白天:夜 常|总是|往往:很少|难得|偶尔|从不`
    .split(/\s+/)
    .map((pair) => pair.split(':').map((side) => new RegExp(side)))

/** From two on, since "one" may be any article; "十分", "四周" and "一双眼睛" count nothing. */
const countsOf = (text: string): string[] =>
  text
    .replace(/十分|四周|四处|四面|四方|四看|两边|两侧|两旁|一双|三心二意|[百千万]/g, '')
    .replace(/[两俩双2]/g, '二')
    .replace(/[3-9]/g, (digit) => '三四五六七八九'[Number(digit) - 3])
    .match(/[二三四五六七八九十]/g) ?? []

/** Each beside its other one: "门后" isn't "门前", nor "爬下" "爬上". */
const SIDES = [/(.)前/g, /(.)后/g, /(.)[里内中]/g, /(.)外/g, /(.)上/g, /(.)下/g]

function isOnOtherSide(mine: string, reference: string): boolean {
  const [said, meant] = [mine, reference].map((text) =>
    SIDES.map((side) => new Set(Array.from(text.matchAll(side), ([, thing]) => thing))),
  )
  return said.some((things, at) =>
    [...things].some((thing) => meant[at ^ 1].has(thing) && !meant[at].has(thing) && !said[at ^ 1].has(thing)),
  )
}

/** They tell nothing of how big or how many something is, or the other way round: "不大" is small. */
const NO_MEASURES = /大[家约概多]|小[男女]?孩|小朋友|小[时心]|多少|不太?[大小多高长远]/g

function turnsRound(...texts: [mine: string, reference: string]): boolean {
  const [mine, reference] = texts.map((text) => text.replace(NO_MEASURES, ''))
  const isFor = (said: RegExp, meant: RegExp) =>
    said.test(mine) && !meant.test(mine) && meant.test(reference) && !said.test(reference)
  const meantCounts = countsOf(reference)
  return (
    isOnOtherSide(mine, reference) ||
    OPPOSITES.some(([one, other]) => isFor(one, other) || isFor(other, one)) ||
    countsOf(mine).some((count) => !meantCounts.includes(count))
  )
}

/** A gap in a pattern holds no denial. */
const patternOf = (wording: string) => new RegExp(inPlainWords(wording).replaceAll('.', '[^不没无]'), 'g')

export interface Comparison {
  /** From 0 to 1: from 0.9 on all is said, below 0.6 too little. */
  score: number
  /** By point. */
  hits: boolean[]
  /** The clauses of the reference whose points are left out. */
  lacking: string[]
}

/** Each point is a list of wordings. One of them makes it, in a clause that denies nothing more than the reference does. */
export function compareTranslation(mine: string, reference: string, points: readonly string[][]): Comparison {
  const wordings = points.flatMap((point, at) => point.map((wording) => ({ at, pattern: patternOf(wording) })))
  const patterns = wordings.map(({ pattern }) => pattern)
  const madeIn = (text: string, mayBeDenied: (at: number) => boolean) =>
    new Set(
      findingsOf(patterns, text).flatMap(({ pattern, isDoubtful }) => {
        const { at } = wordings[pattern]
        return !isDoubtful || mayBeDenied(at) ? at : []
      }),
    )
  const [said, meant] = [mine, reference].map(inPlainWords)
  const undenied = madeIn(meant, () => false)
  const made = madeIn(said, (at) => !undenied.has(at))

  const closeness = likeness(mine, reference)
  const share = made.size / points.length
  const isWhole = share === 1 && !namesAnother(mine, reference) && !turnsRound(said, meant)
  const isPart = share >= 0.5 || closeness >= 0.7
  const left = wordings.filter(({ at }) => !made.has(at))
  return {
    score: isWhole ? Math.max(0.9, closeness) : isPart ? 0.6 + 0.19 * share : 0.59 * Math.max(share, closeness),
    hits: points.map((_, at) => made.has(at)),
    lacking: clausesOf(reference).filter((clause) =>
      left.some(({ pattern }) => inPlainWords(clause).search(pattern) >= 0),
    ),
  }
}

const clausesOf = (text: string): string[] => text.split(/[，。；：！？“”]/).filter(Boolean)

/** The pupil's clauses as right, wrong or more than was needed, and then what they leave out. */
export function clauseMarks(mine: string, reference: string, { score, lacking }: Comparison) {
  const meant = countEach(charactersOf(reference))
  const isStray = (clause: string) => {
    const characters = charactersOf(clause)
    return score < 0.9 && sharedCount(meant, characters) < characters.length / 2
  }
  const stray = lacking.length > 0 ? 'wrong' : 'extra'
  return [
    ...mine.split(/(?<=[，。；！？])/).map((text) => ({ kind: isStray(text) ? stray : 'correct', text })),
    ...lacking.map((text) => ({ kind: 'missing', text })),
  ]
}
