import type { CheckLevel } from '#api/writingApi.ts'
import { groupBy } from '#domain/lists.ts'
import { COMMON_WORDS } from '#seed/proof/commonWords.ts'
import { FRAGMENTS } from '#seed/proof/fragments.ts'
import { IDIOMS } from '#seed/proof/idioms.ts'
import { LONG_WORDS } from '#seed/proof/longWords.ts'
import { MISSPELLINGS, MISWRITTEN_IDIOMS } from '#seed/proof/misspellings.ts'
import { misspelt, type ProofRule, rule } from '#seed/proof/rule.ts'
import { CHECKLIST, READING_RULES } from '#seed/proofRules.ts'
import { isAlike, isToldApart } from './alikes.ts'
import { areTwoWords, doubtsIn, isInName, slipsAmong } from './spelling.ts'
import { isWord, type TextWord, withKinds, wordsIn } from './wordKinds.ts'
import { standAlone } from './wordModel.ts'
import { missingMeasures, wrongMeasures } from './writingMeasures.ts'
import { type Particle, wrongParticles } from './writingParticles.ts'
import { repeatsIn, stutters } from './writingRepeats.ts'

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
  const char = /^(?:[一-龥，。！？：；]|\[[一-龥，。！？：；]+\])(?![?*+{|])/.exec(source.slice(end))?.[0]
  if (!parts || !char) return new RegExp(source, 'g')
  return new RegExp(
    `${char}(?<${parts[1]}(?:${source.slice(4, end - 1)})${char})${source.slice(end + char.length)}`,
    'g',
  )
}

const searchers = new Map<ProofRule, RegExp>()

/** What the rules are asked about. */
function readParagraph(text: string) {
  const words = wordsIn(text)
  const doubts = doubtsIn(text)
  /** For each character of a longer word where this word begins. */
  const starts = new Map<number, number>()
  for (const { text, start } of words) {
    if (text.length > 1) for (let at = 0; at < text.length; at++) starts.set(start + at, start)
  }
  return { text, words, starts, doubts, doubtsAt: groupBy(doubts, ({ at }) => at) }
}
type Reading = ReturnType<typeof readParagraph>

const withoutKinds = (words = '') => words.replace(/[a-z ]/g, '')

/** What rules about words find. */
function wordMatcher(words: TextWord[]) {
  const kinds = withKinds(words)
  const present = new Set(words.map(({ text }) => text))
  const starts = new Map<number, number>()
  let length = 0
  for (const word of words) {
    starts.set(length, word.start)
    length += withKinds([word]).length
  }
  return ({ needs }: ProofRule, find: RegExp) =>
    needs && !needs.some((word) => present.has(word))
      ? []
      : [...kinds.matchAll(find)].map((found) => ({
          start: starts.get(found.index)!,
          match: found.map(withoutKinds) as [string],
        }))
}

/** “谁？”他叉着腰问。 has no 腰间: who speaks is told behind a quote. */
const isSaying = (text: string, at: number) =>
  '说问答喊叫道笑嚷'.includes(text[at]!) && /^(?:[：，]“|。)/.test(text.slice(at + 1)) && /[“”]/.test(text)

/** For what begins within a word and ends in another one. */
const MUCH = 3
/** And for two ordinary words that may well meet: 整 + 节. */
const SURELY = 2

/** Whether the text becomes likelier by what a rule writes. */
const isLikelier = ({ doubtsAt }: Reading, { ways }: ProofRule, old: string, start: number, least = 0) =>
  [...old].some((char, at) =>
    doubtsAt.get(start + at)?.some(({ right, gain }) => right !== char && right === ways[0]![at] && gain > least),
  )

/** 老百姓 + 能, 阴影 + 了: the character at a place and the one before belong to the same word. */
const isWithinWord = ({ starts }: Reading, at: number) => starts.has(at) && starts.get(at) === starts.get(at - 1)

/** Whether what looks like a miswritten word are two that met: 金属 + 与, 过 + 成了诗. */
function haveMet(reading: Reading, rule: ProofRule, pair: string, start: number) {
  const { text, starts } = reading
  const { find, ways } = rule
  if (isSeam(text, start) || (pair.length === 2 && isInName(text, start))) return true
  if (isWithinWord(reading, start) || isWithinWord(reading, start + pair.length))
    return !isLikelier(reading, rule, pair, start, MUCH)
  if (pair.length !== 2) return false
  if (isSaying(text, start + 1)) return true
  // 把书 + 抱得紧紧的
  if (text[start - 1] === '把' && '得了着起在到给'.includes(text[start + 2] ?? '。')) return true
  // Rules that name what stands beside a word know better.
  const least = areTwoWords(pair) ? SURELY : 0
  if (find.source === pair && starts.get(start) !== starts.get(start + 1))
    return !isLikelier(reading, rule, pair, start, least)
  if (/\(\?<?=/.test(find.source) || ways[0]!.length !== 2 || !standAlone(pair)) return false
  return (
    !isToldApart(pair[0]!, ways[0]![0]!) &&
    !isToldApart(pair[1]!, ways[0]![1]!) &&
    !isLikelier(reading, rule, pair, start, least)
  )
}

/** Whether a character is right though a rule finds it: 老百姓 + 能, or named as in “夭”. */
function isMeant(reading: Reading, rule: ProofRule, match: RegExpMatchArray, start: number): boolean {
  const [old] = match
  if (/“$/.test(reading.text.slice(0, start)) && reading.text[start + old.length] === '”') return true
  // 是是是，我知道。
  if (/^(.)\1$/.test(old) && (reading.text[start - 1] === old[0] || reading.text[start + 2] === old[0])) return true
  if (rule.cue) return haveMet(reading, rule, old, start)
  const isSwap = old.length < 3 && old.length === filled(rule.ways[0]!, match).length
  return isSwap && isWithinWord(reading, start) && !isLikelier(reading, rule, old, start)
}

function ruleFaults(reading: Reading): Fault[] {
  const { text, words } = reading
  const matchWords = wordMatcher(words)
  const pairs = new Set<string>()
  for (let at = 1; at < text.length; at++) pairs.add(text.slice(at - 1, at + 1))
  return ITEMS.flatMap(({ id, level, rules, byCue }) =>
    [...rules, ...[...pairs].flatMap((pair) => byCue.get(pair) ?? [])].flatMap((rule) => {
      if (!searchers.has(rule)) searchers.set(rule, searcher(rule.find))
      const find = searchers.get(rule)!
      const found = rule.inWords
        ? matchWords(rule, find)
        : [...text.matchAll(find)]
            .map((match) => ({ start: match.index, match }))
            .filter(({ start, match }) => id !== 'characters' || !isMeant(reading, rule, match, start))
      return found.map(({ start, match }) => ({
        start,
        end: start + match[0].length,
        match,
        rule,
        level,
        itemId: id,
      }))
    }),
  )
}

/** Characters in whose place another one makes the text much likelier. */
function guessedFaults({ text, doubts }: Reading): Fault[] {
  return (
    slipsAmong(doubts)
      .filter(({ at, word, gain }) => word.length > 3 || gain > 11 || !(isInName(text, at) || isInName(text, at - 1)))
      .filter(({ start, word }) => !isWord(text.slice(start, start + word.length)))
      // 符尔摩 is no 福尔.
      .filter(({ word }) => word.length !== 2 || isWord(word) || Array.from(word).every(isWord))
      .map(({ at, right, start, word }) => ({
        start: at,
        end: at + 1,
        match: [text[at]!],
        rule: misspelt(text.slice(start, start + word.length), word, right),
        ...characters,
      }))
  )
}

function placesOf(spans: [start: number, end: number][]): Set<number> {
  const places = new Set<number>()
  for (const [start, end] of spans) for (let at = start; at < end; at++) places.add(at)
  return places
}

/** 错过了 + 了解: what stands there twice ends one word and begins the next. */
function isDoubledBySeam(text: string, { start, match: [once], rule }: Fault): boolean {
  if (rule.problem !== TWICE.problem || once.length > 2) return false
  const seam = text[start] === text[start - 1] ? start : start + 1
  const endsWord = '了着过的用'.includes(text[seam]!) || isWord(text.slice(seam - 2, seam))
  return text[seam] === text[seam - 1] && endsWord && [2, 3].some((size) => isWord(text.slice(seam, seam + size)))
}

export const filled = (way: string, match: Fault['match']) =>
  way.replace(/\$(\d)/g, (_, group) => match[Number(group)] ?? '')

/** What mending a fault changes, wherever its rule begins to look: 座在 → 坐在 changes 座. */
function changeBy(text: string, { start, end, match, rule }: Fault): string {
  const [old, way] = [text.slice(start, end), filled(rule.ways[0]!, match)]
  let same = 0
  while (same < old.length && old[same] === way[same]) same++
  let tail = 0
  while (tail < Math.min(old.length, way.length) - same && old.at(-1 - tail) === way.at(-1 - tail)) tail++
  return `${start + same} ${end - tail} ${way.slice(same, way.length - tail)}`
}

/** What several rules find is one fault; the one that names the word says most. */
function withoutTwins(text: string, faults: Fault[]): Fault[] {
  const byChange = new Map<string, Fault>()
  for (const fault of faults) {
    const change = changeBy(text, fault)
    if (!byChange.get(change)?.rule.word) byChange.set(change, fault)
  }
  return [...byChange.values()]
}

/** In the order of the text. */
export function faultsIn(text: string): Fault[] {
  const reading = readParagraph(text)
  const faults: Fault[] = []
  const sure = new Set<number>()
  /** What is found first is surer than what is found later in the same place. */
  const add = (found: Fault[], isFree: (fault: Fault) => boolean) => {
    const free = found.filter(isFree)
    faults.push(...free)
    for (const at of placesOf(free.filter(({ rule }) => !rule.yields).map(({ start, end }) => [start, end])))
      sure.add(at)
  }
  add(ruleFaults(reading), () => true)
  add(
    [
      ...phraseSlipsIn(reading),
      ...echoesIn(text),
      ...doublesIn(reading.words, text),
      ...particlesIn(reading.words),
      ...measuresIn(reading.words),
    ],
    ({ start }) => !sure.has(start),
  )
  add(guessedFaults(reading), ({ start }) => !sure.has(start))

  // What 的 should be can't be told behind a miswritten word: 很幸苦地工作.
  const behindSlips = placesOf(
    faults.filter(({ itemId }) => itemId === 'characters').map(({ start, end }) => [start + 1, end + 2]),
  )
  const besideSure = placesOf(faults.filter(({ rule }) => !rule.yields).map(({ start, end }) => [start - 1, end + 2]))
  const certain = faults
    .filter(({ itemId, start }) => itemId !== 'particles' || !behindSlips.has(start))
    .filter((fault) => !isDoubledBySeam(text, fault))
    .filter(({ rule, start, end }) => !rule.yields || !(besideSure.has(start) || besideSure.has(end)))
  return withoutTwins(text, certain).sort((a, b) => a.start - b.start)
}

const IDIOM_SET = new Set(IDIOMS)
const PHRASES = new Set([...IDIOMS, ...LONG_WORDS, ...FRAGMENTS, ...MISWRITTEN_IDIOMS.map(([right]) => right!)])
/** Where each pair of characters stands in a phrase: one that is off by one character keeps a pair. */
const phrasesWith = groupBy(
  [...PHRASES].flatMap((phrase) =>
    Array.from({ length: phrase.length - 1 }, (_, at) => ({ phrase, at, pair: phrase.slice(at, at + 2) })),
  ),
  ({ pair }) => pair,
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
const isFree = (char: string, next = '') => PARTICLES.includes(char) || WORDS.has(char + next) || isWord(char + next)

const AFTER_WORDS = '时后中式可能会长等站坐走过进行多少用掉'
/** 实验 + 时 is no 实验室: a character that follows many words may be meant behind one. */
const isBehindWord = (text: string, start: number, length: number, place: number): boolean =>
  length === 3 && place === start + 2 && AFTER_WORDS.includes(text[place]!) && isWord(text.slice(start, place))

/** Phrases in which one character is another that sounds or looks the same. */
function phraseSlipsIn({ text, doubtsAt }: Reading): Fault[] {
  const slips = new Map<number, Fault>()
  const right = new Set<number>()
  const sure = new Set<number>()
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
      // 小 + 松树 is no 小松鼠, 大 + 喷嚏 no 打喷嚏.
      const others = place === start ? text.slice(place + 1, place + 3) : text.slice(place - 1, place + 1)
      const isTwoWords = phrase.length === 3 && isWord(others) && (place > start || isWord(wrong))
      // 突然 + 响起 is no 突然想起.
      const isOtherWord =
        !IDIOM_SET.has(phrase) && place === start + 2 && phrase.length === 4 && isWord(text.slice(place, place + 2))
      if (!isAlike(wrong, meant) || isFirst || isLast || isTwoWords || isOtherWord) continue
      if (isBehindWord(text, start, phrase.length, place)) continue
      const rule = misspelt(text.slice(start, start + phrase.length), phrase, meant)
      if (IDIOM_SET.has(phrase)) sure.add(place)
      slips.set(place, { start: place, end: place + 1, match: [wrong], rule, ...characters })
    }
  }
  const isClear = ({ start, rule }: Fault) =>
    !right.has(start) &&
    (sure.has(start) || doubtsAt.get(start)?.some(({ right, gain }) => right === rule.ways[0] && gain > 3))
  return [...slips.values()].filter(isClear)
}

const ECHO = /([一-龥])([一-龥])\2(?=[，。！？的了是]|$)/g
const TWICE = rule(ECHO, '这里多写了一个字', '写完用手指点着，一个字一个字地读', '')

const doublesIn = (words: TextWord[], text: string): Fault[] =>
  [...repeatsIn(words), ...stutters(text)].map(({ text, start }) => ({
    start,
    end: start + text.length,
    match: [text],
    rule: TWICE,
    ...characters,
  }))

/** A word whose last character stands there twice: 故事事. */
const echoesIn = (text: string): Fault[] =>
  [...text.matchAll(ECHO)].flatMap((match): Fault | [] => {
    const [{ length }, first, last] = match
    const isWord =
      WORDS.has(`${first}${last}`) &&
      !'一仅'.includes(first!) &&
      !'最岁年月两词差好有仅刚常长天渐爷奶爸妈哥姐弟妹叔伯姑舅婆公星宝人咪阳呀啊哈哟喂哦了'.includes(last!)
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

const measuresIn = (words: TextWord[]): Fault[] => [
  ...wrongMeasures(words).map(({ start, written, right }) => ({
    start,
    end: start + 1,
    match: [written] as [string],
    rule: rule(/$/, '量词用错了', '想一想平时怎么数它', right),
    level: 'major' as const,
    itemId: 'grammar',
  })),
  ...missingMeasures(words).map(({ start, right }) => ({
    start,
    end: start,
    match: [''] as [string],
    rule: rule(/$/, '数和东西中间少了量词', '四十个、三只、两本：数后面先写量词', right),
    level: 'major' as const,
    itemId: 'grammar',
  })),
]
