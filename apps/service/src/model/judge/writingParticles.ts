import { readFileSync } from 'node:fs'
import { isWord, kindsOf, type TextWord } from './wordKinds.ts'
import { chanceOf } from './wordModel.ts'

export const PARTICLES = ['的', '地', '得'] as const
export type Particle = (typeof PARTICLES)[number]
export const isParticle = (text: string): text is Particle => PARTICLES.some((one) => one === text)

/** No clause has as many words; a text without marks may. */
const FAR = 40
const isMark = ({ text }: TextWord) => !/[一-龥]/.test(text)
const isLong = ({ text }: TextWord) => text.length > 1

const DEGREES = new Set(
  '很 真 太 更 又 最 非常 特别 十分 格外 那么 这么 多么 比较 不太 挺 越来越 更加 不 有点 有点儿 极 相当 如此 越 越发 较 好'.split(
    ' ',
  ),
)
const TELLING = /^(?:[把被将是有了着过的地得都也])$/

/** 很 for all words of degree, n for 孩子, n1 for 人; words that tell much by themselves stand for themselves. */
function kindOf(word: TextWord | undefined): string {
  if (!word) return '-'
  if (TELLING.test(word.text)) return word.text
  if (DEGREES.has(word.text)) return '很'
  return (word.kinds[0] ?? '?') + (isLong(word) ? '' : '1')
}

/** How much oftener than usual 地 and 得 follow a word, in steps from -2 to 3; x where that isn't known. */
function leaningOf({ text }: TextWord): string {
  const usual = chanceOf(text, '的') + 2.6
  return ['地', '得']
    .map((particle) => Math.round((usual - chanceOf(text, particle)) / 1.3))
    .map((steps) => (Number.isFinite(steps) ? Math.max(-2, Math.min(3, steps)) : 'x'))
    .join('')
}

/**
 * What tells which particle stands at `_`: 慢慢_ and _走 are the words beside it, 慢慢*_ and _*走 those beyond, .慢_ and
 * _走. parts of words, v_n kinds of words, 3-1_n a leaning and the kind behind, 3-1_*n that and the clause's last word.
 */
export function cluesAt(words: TextWord[], at: number): string[] {
  let from = at
  while (from > Math.max(0, at - FAR) && !isMark(words[from - 1]!)) from--
  let end = at + 1
  while (end < Math.min(words.length, at + FAR) && !isMark(words[end]!)) end++
  if (from === at) return []
  const [first, second, third] = words.slice(from, at).reverse()
  const after = words.slice(at + 1, end)
  const [next, afterNext] = after
  const [a, b, c] = [first, second, third].map(kindOf)
  const [x, y, z] = [0, 1, 2].map((place) => kindOf(after[place]))
  const leaning = leaningOf(first!)
  const core = after.find(({ kinds }) => /^[vn]/.test(kinds))?.kinds[0]
  const turn = after.findIndex(({ text }) => /^(?:都|也|直|不|没|没有|快)$/.test(text))
  return [
    '_',
    `${first!.text}_`,
    `.${first!.text.at(-1)}_`,
    ...(second ? [`${second.text}*_`] : []),
    ...(next ? [`_${next.text}`, `_${next.text[0]}.`, `_.${next.text.at(-1)}`] : []),
    ...(afterNext ? [`_*${afterNext.text}`] : []),
    `${a}_${x}`,
    `${b}${a}_`,
    `_${x}${y}`,
    `${b}${a}_${x}`,
    `${a}_${x}${y}`,
    `${c}${b}*_`,
    `_*${y}${z}`,
    `${leaning}_`,
    `${leaning}_${x}`,
    `${leaning}_*${kindOf(after.at(-1))}`,
    `${leaning}_>${core}`,
    `${leaning}_都${Math.min(turn, 2)}`,
  ]
}

/** Words by chance: 树上 + 地 + 鸟, 雨下 + 地 + 很大. */
const CHANCE = /^[上下高来]$/

/** Words in which each 的, 地 and 得 that may be a particle stands alone. */
export const withParticles = (words: TextWord[]): TextWord[] =>
  words.flatMap((word) => {
    const { text, start } = word
    if (text.length !== 2 || !isParticle(text[1]!) || !CHANCE.test(text[0]!)) return [word]
    return [
      { text: text[0]!, kinds: kindsOf(text[0]!), start },
      { text: text[1]!, kinds: 'u', start: start + 1 },
    ]
  })

let known: Map<string, [地: number, 得: number]> | undefined

/** How much a clue speaks for 地 and for 得 rather than for 的. */
function weights() {
  if (known) return known
  const list = readFileSync(new URL('../../seed/proof/particles.txt', import.meta.url), 'utf8')
  const entries = list.slice(list.indexOf('\n\n')).matchAll(/(\S+) (\S+) (\S+)\n/g)
  known = new Map([...entries].map(([, clue, manner, result]) => [clue!, [Number(manner), Number(result)]]))
  return known
}

/** So much likelier, as a logarithm, must another particle be than the one that was written. */
const SURE: Record<Particle, number> = { 的: 3.2, 地: 5.3, 得: 5.1 }

/** 美丽地晚霞, 重重的摔在地上: there hardly anything else fits, so half of it is enough. */
function isPlain(words: TextWord[], at: number): boolean {
  const [before, written, next, afterNext] = words.slice(at - 1, at + 3)
  if (!before || !isLong(before) || !next) return false
  const isLook = /^a/.test(before.kinds) && !/^(.)\1$/.test(before.text)
  if (written!.text === '地') return isLook && isLong(next) && next.kinds === 'n'
  return /^[az]/.test(before.kinds) && /^v/.test(next.kinds) && /^[到在进着]$/.test(afterNext?.text ?? '')
}

/** What is only done, and can't be named: 客人得从头吃到尾, 慢得恰到好处. */
const isDeed = (word: TextWord | undefined) => /^[vpdcilz][^n]*$/.test(word?.kinds ?? '')

/** 按在地图上, 他指了指地, 一片叶子一片叶子地捉虫. */
function isMeant(words: TextWord[], at: number): boolean {
  const [before, next] = [words[at - 1], words[at + 1]]
  if (words[at]!.text !== '地' || !before) return false
  if (!next || isMark(next)) return !isLong(before) || !/[abzi]/.test(before.kinds)
  const row = words.slice(Math.max(0, at - 6), at).map(({ text }) => text)
  return isWord(`地${next.text[0]}`) || /一([一-龥])[一-龥]{0,3}一\1[一-龥]{0,3}$/.test(row.join(''))
}

/** 滚烫的锅她端得, but not 这是我买得. */
function isCapable(words: TextWord[], at: number): boolean {
  const [before, next] = [words[at - 1], words[at + 1]]
  if (words[at]!.text !== '得' || !before || isLong(before) || !/^v/.test(before.kinds)) return false
  if (next && !isMark(next)) return false
  const from = words.findLastIndex((word, place) => place < at && isMark(word))
  return !words.slice(from + 1, at).some(({ text }) => text.endsWith('是'))
}

/** 辣的给我, 选的也是同一本, 不是大声的呐喊: here 的 stands for a thing, or before a deed that is one. */
function isNaming(words: TextWord[], at: number, right: Particle): boolean {
  const isBe = ({ text }: TextWord) => text.endsWith('是')
  const behind = words.slice(at + 1, at + FAR)
  const end = behind.findIndex(isMark)
  const clause = end < 0 ? behind : behind.slice(0, end)
  if (right === '得') return clause.some(isBe)
  const before = words[at - 1]!
  // 搬不动的留下来, but not 他听不懂的摇了摇头
  const isAble = /^[不得]$/.test(words[at - 2]?.text ?? '') && at > 2 && (at === 3 || isMark(words[at - 4]!))
  return (
    isAble ||
    (!isLong(before) && /^a/.test(before.kinds)) ||
    (clause.length === 1 && words.slice(Math.max(0, at - 4), at).some(isBe))
  )
}

/** Each 的, 地 or 得 that can't be right, with what belongs there. */
export function wrongParticles(words: TextWord[]): { start: number; written: Particle; right: Particle }[] {
  const cut = withParticles(words)
  return cut.flatMap(({ text, start }, at) => {
    // What swears isn't mended.
    if (!isParticle(text) || isMeant(cut, at) || isCapable(cut, at) || /^他?[妈娘]$/.test(cut[at - 1]?.text ?? ''))
      return []
    const [next, afterNext] = cut.slice(at + 1, at + 3)
    // 简单地缝上, but not 布置地作文题目
    const isDone = text === '地' && /v/.test(next?.kinds ?? '') && !/^n/.test(afterNext?.kinds ?? '')
    // 我得最后一个走, 白菜得赶在霜降前收完, but not 有顺序得走进去
    const isDuty = text === '得' && /^[rn][^a]*$/.test(cut[at - 1]?.kinds ?? '') && cut[at - 2]?.text !== '有'
    const isNoThing = isDone || (isDuty && /^[mb]/.test(next?.kinds ?? '')) || isDeed(next)
    const scores = {
      的: text !== '的' && isNoThing ? Number.NEGATIVE_INFINITY : 0,
      地: isDuty ? Number.NEGATIVE_INFINITY : 0,
      得: 0,
    }
    for (const clue of cluesAt(cut, at)) {
      const [manner, result] = weights().get(clue) ?? [0, 0]
      scores.地 += manner / 10
      scores.得 += result / 10
    }
    const right = PARTICLES.reduce((best, one) => (scores[one] > scores[best] ? one : best))
    if (right === text || (text === '的' && isNaming(cut, at, right))) return []
    return scores[right] - scores[text] > (isPlain(cut, at) ? SURE[text] / 2 : SURE[text])
      ? [{ start, written: text, right }]
      : []
  })
}
