import type { CheckLevel } from '#api/writingApi.ts'
import { groupBy } from '#domain/lists.ts'
import { COMMON_WORDS } from '#seed/proof/commonWords.ts'
import { FRAGMENTS } from '#seed/proof/fragments.ts'
import { IDIOMS } from '#seed/proof/idioms.ts'
import { LONG_WORDS } from '#seed/proof/longWords.ts'
import { MISSPELLINGS, MISWRITTEN_IDIOMS } from '#seed/proof/misspellings.ts'
import { misspelt, type ProofRule, rule } from '#seed/proof/rule.ts'
import { CHECKLIST, READING_RULES } from '#seed/proofRules.ts'
import { doubtsIn, type Slip, slipsAmong, wordStarts } from './spelling.ts'
import { isWord, type TextWord, withKinds, wordsIn } from './wordKinds.ts'
import { isAlike } from './wordList.ts'
import { type Particle, wrongParticles } from './writingParticles.ts'
import { halvesIn, pairsTwice, repeatsIn, stutters } from './writingRepeats.ts'

export interface Fault {
  start: number
  end: number
  match: RegExpMatchArray | [string]
  rule: ProofRule
  level: CheckLevel
  /** Of the checklist; none where the paragraph was read as a whole. */
  itemId?: string
}

const WORDS = new Set([...COMMON_WORDS, ...MISSPELLINGS.map(([right]) => right!)])
/** They are words by themselves. */
const PARTICLES = '的地得了着在是有我你他她它就都也还又再不没把被和跟对给让向从到去来说看想很太真最更这那一上下里'

/** Whether two characters that would be miswritten end one word and begin the next: 已经 + 长大. */
function isSeam(text: string, start: number): boolean {
  if (WORDS.has(text.slice(start - 1, start + 1))) return true
  return PARTICLES.includes(text[start]!) && WORDS.has(text.slice(start + 1, start + 3))
}

/** Most rules are about two characters, and are looked up by them. */
const ITEMS = [...CHECKLIST, { id: undefined, level: 'minor' as const, rules: READING_RULES }].map((item) => ({
  ...item,
  rules: item.rules.filter(({ cue }) => !cue),
  byCue: groupBy(item.rules, ({ cue }) => cue),
}))

/**
 * For all matches. A pattern that begins with a look back would take it at every character, so that it comes behind the
 * one that must stand there: (?<=跑)的 becomes 的(?<=(?:跑)的).
 */
function searcher({ source }: RegExp): RegExp {
  const parts = /^\(\?<([=!])/.exec(source)
  let end = 0
  for (let depth = 0; parts && (end === 0 || depth > 0); end++) {
    if (source[end] === '\\') end++
    else if (source[end] === '(') depth++
    else if (source[end] === ')') depth--
  }
  const char = /^(?:[一-龥]|\[[一-龥]+\])(?![?*+{|])/.exec(source.slice(end))?.[0]
  if (!parts || !char) return new RegExp(source, 'g')
  return new RegExp(
    `${char}(?<${parts[1]}(?:${source.slice(4, end - 1)})${char})${source.slice(end + char.length)}`,
    'g',
  )
}

const searchers = new Map<ProofRule, RegExp>()

/** 合不合, 一针一线地 + 织, 刚好够 + 买, 帮 + 盲人: they are no other words miswritten. */
const AS_MEANT =
  /([一-龥])不\1|(?:([一-龥])\2|一[一-龥]一[一-龥])地[一-龥]|(?:刚好|正好|刚|只|足|不)够[一-龥]|帮盲人|抄过|花辫|合撑|时捡|不下[一二三四五六七八九十百]|谁动|[一二三四]辩|爱理人|街尾|墓前|画涂|[胶布凉皮球草雨棉拖]鞋了/g

const plain = (words = '') => words.replace(/[a-z ]/g, '')

/** In the order of the text. */
export function faultsIn(text: string): Fault[] {
  const words = wordsIn(text)
  const kinds = withKinds(words)
  const present = new Set(words.map((word) => word.text))
  const starts = wordStarts(text)
  // 理发店: longer words are no accident.
  for (const { text, start } of words) {
    if (text.length > 2) for (let at = 0; at < text.length; at++) starts.set(start + at, start)
  }
  const pairs = new Set<string>()
  for (let at = 1; at < text.length; at++) pairs.add(text.slice(at - 1, at + 1))
  const faults = ITEMS.flatMap(({ id, level, rules, byCue }) =>
    [...rules, ...[...pairs].flatMap((pair) => byCue.get(pair) ?? [])].flatMap((rule) => {
      if (rule.needs && !rule.needs.some((word) => present.has(word))) return []
      if (!searchers.has(rule)) searchers.set(rule, searcher(rule.find))
      if (rule.inWords)
        return [...kinds.matchAll(searchers.get(rule)!)].map((found): Fault => {
          const start = plain(kinds.slice(0, found.index)).length
          const match = found.map((part) => plain(part)) as [string]
          return { start, end: start + match[0].length, match, rule, level, itemId: id }
        })
      return [...text.matchAll(searchers.get(rule)!)].flatMap((match): Fault | [] => {
        const start = match.index
        const end = start + match[0].length
        if (rule.cue === match[0] && isSeam(text, start)) return []
        // 金属 + 与, not 属与 for 属于. Rules that name what stands beside them know better.
        const isApart = rule.find.source === match[0] && starts.get(start) !== starts.get(start + 1)
        return rule.cue && isApart ? [] : { start, end, match, rule, level, itemId: id }
      })
    }),
  )
  const known = new Set<number>()
  const learn = ({ start, end, rule }: Fault) => {
    for (let place = start; place < end && !rule.yields; place++) known.add(place)
  }
  faults.forEach(learn)
  const doubts = doubtsIn(text)
  const others = [
    ...phraseSlipsIn(text, doubts),
    ...echoesIn(text),
    ...doublesIn(words, text),
    ...shortIn(text),
    ...shortPhrasesIn(text),
    ...particlesIn(words),
  ].filter(({ start }) => !known.has(start))
  others.forEach(learn)
  const meant = [...text.matchAll(AS_MEANT)].map(({ 0: { length }, index }) => [index, index + length] as const)
  const slips = slipsAmong(doubts)
    .filter(({ start, word }) => !Array.from(word).some((_, at) => known.has(start + at)))
    .filter(({ at }) => !meant.some(([start, end]) => start <= at && at < end))
    .map(({ at, right, start, word }): Fault => {
      const rule = misspelt(text.slice(start, start + word.length), word, right)
      return { start: at, end: at + 1, match: [text[at]!], rule, ...characters }
    })
  // What 的 should be can't be told behind a miswritten word: 很幸苦地工作.
  const miswritten = [...faults, ...others, ...slips].filter(({ itemId }) => itemId === 'characters')
  const isClear = ({ itemId, start }: Fault) =>
    itemId !== 'particles' || !miswritten.some((other) => other.start < start && other.end >= start - 1)
  const all = [...faults, ...others, ...slips].filter(isClear)
  const isBeside = (one: Fault, other: Fault) => other.start <= one.end + 1 && other.end >= one.start - 1
  return all
    .filter((fault) => !fault.rule.yields || !all.some((other) => !other.rule.yields && isBeside(fault, other)))
    .sort((a, b) => a.start - b.start)
}

const PHRASES = new Set([...IDIOMS, ...LONG_WORDS, ...FRAGMENTS, ...MISWRITTEN_IDIOMS.map(([right]) => right!)])
/** Where each pair of characters stands in a phrase: one that is off by one character keeps a pair. */
const phrasesWith = groupBy(
  [...PHRASES].flatMap((phrase) =>
    Array.from({ length: phrase.length - 1 }, (_, at) => ({ phrase, at, pair: phrase.slice(at, at + 2) })),
  ),
  ({ pair }) => pair,
)
/** 鸦雀声: what phrases of four characters become when one is forgotten. */
const SHORTENED = new Map(
  [...IDIOMS].flatMap((phrase): [string, string][] =>
    phrase.length === 4 && new Set(phrase).size === 4
      ? [1, 2].map((at) => [phrase.slice(0, at) + phrase.slice(at + 1), phrase])
      : [],
  ),
)
const characters = { level: 'major', itemId: 'characters' } as const

/** Where a text departs from a phrase, if nowhere or by one character only. */
function departures(text: string, start: number, phrase: string): number[] | null {
  const places: number[] = []
  for (let at = 0; at < phrase.length; at++) {
    if (text[start + at] === phrase[at]) continue
    if (places.length > 0 || text[start + at] === undefined) return null
    places.push(start + at)
  }
  return places
}

/** Whether a character may as well be, or begin, a word of its own: 实验 + 时 is no 实验室. */
const isFree = (char: string, next = '') => PARTICLES.includes(char) || WORDS.has(char + next)
const VERBS_AT_END = '时事式失后中可能会熟长等站坐走过输进近种做作行难高多少用掉'

/** Phrases in which one character is another that sounds or looks the same. */
function phraseSlipsIn(text: string, doubts: Slip[]): Fault[] {
  const slips = new Map<number, Fault>()
  const right = new Set<number>()
  for (let from = 0; from < text.length - 1; from++) {
    for (const { phrase, at } of phrasesWith.get(text.slice(from, from + 2)) ?? []) {
      const start = from - at
      const places = start < 0 ? null : departures(text, start, phrase)
      if (places?.length === 0) for (let place = 0; place < phrase.length; place++) right.add(start + place)
      const place = places?.[0]
      if (place === undefined || slips.has(place)) continue
      const [wrong, meant] = [text[place]!, phrase[place - start]!]
      const isFirst = place === start && (PARTICLES.includes(wrong) || WORDS.has(text.slice(place - 1, place + 1)))
      const isLast = place === start + phrase.length - 1 && isFree(wrong, text[place + 1])
      const isVerb = phrase.length === 3 && place === start + 2 && VERBS_AT_END.includes(wrong)
      // 小 + 松树 is no 小松鼠, 大 + 喷嚏 no 打喷嚏.
      const others = place === start ? text.slice(place + 1, place + 3) : text.slice(place - 1, place + 1)
      const isTwoWords = phrase.length === 3 && isWord(others) && (place > start || isWord(wrong))
      if (!isAlike(wrong, meant) || isFirst || isLast || isVerb || isTwoWords) continue
      const rule = misspelt(text.slice(start, start + phrase.length), phrase, meant)
      slips.set(place, { start: place, end: place + 1, match: [wrong], rule, ...characters })
    }
  }
  return [...slips.values()].filter(({ start }) => !right.has(start) && doubts.some(({ at }) => at === start))
}

const ECHO = /([一-龥])([一-龥])\2(?=[，。！？的了是]|$)/g
const TWICE = rule(ECHO, '这里多写了一个字', '写完用手指点着，一个字一个字地读', '')

const doublesIn = (words: TextWord[], text: string): Fault[] =>
  [...repeatsIn(words), ...pairsTwice(text), ...stutters(text)].map(({ text, start }) => ({
    start,
    end: start + text.length,
    match: [text],
    rule: TWICE,
    ...characters,
  }))

const shortIn = (text: string): Fault[] =>
  halvesIn(text).map((match) => {
    const [{ length }, , last] = match
    const end = match.index + length
    const way = rule(/$/, '这个词只写了一半', '把它读出声来，少了哪个字', `$2${last}`)
    return { start: end - 1, end, match, rule: way, level: 'major', itemId: 'characters' }
  })

const shortPhrasesIn = (text: string): Fault[] =>
  Array.from(text).flatMap((_, start): Fault | [] => {
    const part = text.slice(start, start + 3)
    const phrase = SHORTENED.get(part)
    // 七八下
    if (
      !phrase ||
      /^[二三四五六七八九]{2}/.test(part) ||
      [part, part.slice(0, 2), part.slice(1), part.slice(2) + text[start + 3]].some(isWord)
    )
      return []
    const way = rule(/$/, `「${phrase}」少写了一个字`, '把它读出声来，少了哪个字', phrase)
    return { start, end: start + 3, match: [part], rule: way, ...characters }
  })

/** A word whose last character stands there twice: 故事事. */
const echoesIn = (text: string): Fault[] =>
  [...text.matchAll(ECHO)].flatMap((match): Fault | [] => {
    const [{ length }, first, last] = match
    const isWord =
      WORDS.has(`${first}${last}`) &&
      !'一仅'.includes(first!) &&
      !'有仅刚常长天渐爷奶爸妈哥姐弟妹叔伯姑舅婆公星宝人'.includes(last!)
    const end = match.index + length
    // 高高兴兴
    if (text[match.index - 1] === first) return []
    // 脸红红的, 打的的人
    if (text[end] === '的' && '红圆胖高大小白黑长尖甜酸香软硬凉暖'.includes(last!)) return []
    if (`${first}${last}` === '打的') return []
    return isWord ? { start: end - 1, end, match, rule: TWICE, ...characters } : []
  })

const MANNER = rule(/的/, '动作前面要用「地」', '「的」后面跟事物，「地」后面跟动作', '地')
const RESULT = rule(/的/, '说动作怎么样，前面用「得」', '「得」跟在动作后面，说它的样子或结果', '得')
const BELONGS: Record<Particle, ProofRule> = {
  的: rule(/地|得/, '事物前面要用「的」', '后面是人、东西或地方时，用「的」', '的'),
  地: MANNER,
  得: RESULT,
}

const particlesIn = (words: TextWord[]): Fault[] =>
  wrongParticles(words).map(({ start, written, right }) => ({
    start,
    end: start + 1,
    match: [written],
    rule: BELONGS[right],
    level: 'major',
    itemId: 'particles',
  }))
