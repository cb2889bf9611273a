/*
 * Finds what a Chinese text holds twice though once was meant, and doubled words that lost a
 * character. repeatsIn takes the words the text was split into and lets tooMuch judge each
 * neighbouring pair, while pairsTwice and stutters scan the raw text and don't depend on that
 * split. These three hand back the surplus piece with its place in the text; halvesIn hands back
 * regex matches, whose groups its caller needs. A single character of ONCE that stands twice is
 * left to tooMuch, since stutters skips that list.
 */
import { isWord, kindsOf, type TextWord } from './wordKinds.ts'

/** They stand there once: 在在学校. */
const ONCE = '的了着过把被让使向从往和跟与在到会能想要很太真更都也就还又再才是有我你他她它这那不没起出进回里给'
/** They end one word and begin the next: 各班班长, 对对面. */
const AGAIN = '最岁月谁确地对当照是问标天凉西清一中和人点数多大小家水学年同正上下有在心花草高好长班线面队啦紧九啪指波'
const CALLED_TWICE = '非常 特别 永远 真的 好久 慢慢 常常 渐渐 轻轻 悄悄 好好 天天'
const COURSE = '起出进回过到开'

/**
 * Stands in for a neighbour beyond either end of the text: it counts as a mark, and its empty
 * kinds match no test for a kind.
 */
const NONE: TextWord = { text: '。', kinds: '', start: 0 }
const isMark = ({ text }: TextWord) => !/[一-龥]/.test(text)

/** Which of two neighbours, if any, was written by mistake: 小猫小猫, 有有趣, 浇水水. */
function tooMuch(before: TextWord, first: TextWord, second: TextWord, after: TextWord): TextWord | undefined {
  const [a, b] = [first.text, second.text]
  if (/打的的|在在[线乎意场]|把把[手柄]|的的确|从从军|地地势|会会[那这你我他她]/.test(before.text + a + b + after.text))
    return
  if (a === b) {
    if (b === '对') return /r/.test(after.kinds) && !isMark(before) ? second : undefined
    if (b.length === 1) return ONCE.includes(b) && !/[mq]/.test(before.kinds) ? second : undefined
    // Between two marks a doubled word is a call and stays: 小猫小猫 as a whole text has NONE on both
    // sides.
    const isCall = isMark(before) && isMark(after)
    return isCall || /^一/.test(b) || /[vzomiqu]/.test(second.kinds) || CALLED_TWICE.includes(b) ? undefined : second
  }
  if (a.length > 2 && b.length === 2 && a.endsWith(b)) return second
  // 不知不知道
  if (a.length === 2 && b.length > 2 && b.startsWith(a)) return first
  // From here on the words differ, and only a character shared at their border can be surplus.
  if (a.at(-1) !== b[0]) return
  // 汪汪汪, 突突突地
  if (/^(.)\1$/.test(a) || before.text === a) return
  const areVerbs = first.kinds.includes('v') && /[vn]/.test(second.kinds)
  if (a.length === 1) {
    if (a === '有') return /^[很真更最太]$/.test(before.text) && b.length === 2 ? first : undefined
    // If 跑, 进 and 进入 all count as verbs, the single 进 between the others is surplus.
    if (areVerbs) return COURSE.includes(a) && /v/.test(before.kinds) && before.text.length === 1 ? first : undefined
    return AGAIN.includes(a) ? undefined : first
  }
  if (b.length === 1) {
    if (b === '子' || (first.kinds.includes('v') && '到给在进下出起回来'.includes(b))) return second
    const isOver = isMark(after) || '的了就也都很又'.includes(after.text)
    return isOver && !/[vatpudqo]/.test(second.kinds) && !AGAIN.includes(b) ? second : undefined
  }
  // 拿起起笔
  return b.length === 2 &&
    '出起进回过'.includes(b[0]!) &&
    a.length === 2 &&
    first.kinds === 'v' &&
    !/^[促前改先引推]/.test(a)
    ? { text: b[0]!, kinds: '', start: second.start }
    : undefined
}

/** Two words that stand there twice: 种的种的, 响起响起. 走着走着 may, but 拿着拿着 a thing may not. */
const PAIRS =
  /([一-龥][起到见了的出进给在过着])\1(?=[一-龥])|(?![很好真太])([一-龥]{2})\2(?=[了着过的])|([一-龥]{3,6})\3(?=[一-龥])|([忘放坐站躺趴挂贴送交还看讲说听想问写读吃买画唱玩学找做洗打])\4(?=[在到给了着过])/g
const HELD = /^[排摇拿戴穿背抱带提举牵扶捧]着/

export function pairsTwice(text: string): TextWord[] {
  return [...text.matchAll(PAIRS)].flatMap((match) => {
    // Only one of the four groups is set for a match. 种的种的花 gives 种的 at 0, so the surplus copy
    // starts at 0 + 2.
    const pair = match[1] ?? match[2] ?? match[3] ?? match[4]!
    const isOnce =
      /^(?:嘀嗒|滴答|.*的.+|[一几半].*|[一-龥]着|([一-龥])\1|[好对行够来真是大小多]了|[好真是大小多]的|(?:爸爸|妈妈|爷爷|奶奶|外公|外婆|朋友)的)$/.test(
        pair,
      ) && !HELD.test(pair)
    const isPhrase = match[2] && !/^[^z]*v[^z]*$/.test(kindsOf(pair))
    return isOnce || isPhrase ? [] : { text: pair, kinds: '', start: match.index + pair.length }
  })
}

/** 眼泪泪 or 大大家: a character twice, of which one is in a word and the other belongs to nothing. */
export const stutters = (text: string): TextWord[] =>
  [...text.matchAll(/([一-龥])(?=\1)/g)].flatMap(({ 0: char, index }) => {
    // A negative start would count from the end of the text, hence the floor of 0.
    const [before = '', after = ''] = [text.slice(Math.max(0, index - 2), index), text.slice(index + 2, index + 4)]
    // 兰兰过桥
    const isCalled =
      !/[一-龥]$/.test(before) || isWord(char + char) || after[0] === after[1] || /^(?:[的地儿]|[^一-龥]|$)/.test(after)
    const isOther = [1, 2].some(
      (size) => isWord(before.slice(-size) + char + char) || isWord(char + char + after.slice(0, size)),
    )
    const isAct = /v/.test(kindsOf(char)) && !/^[dc]+$/.test(kindsOf(before.slice(-1) + char))
    if (isCalled || isOther || isAct || ONCE.includes(char) || AGAIN.includes(char) || '地得'.includes(char)) return []
    const endsWord = isWord(before.slice(-1) + char) && !/[一两三四五六七八九十几每这那不]$/.test(before)
    const beginsWord = isWord(char + after[0])
    // Exactly one side must form a word. If both do, each copy may belong to its own word; if
    // neither does, nothing shows that one is surplus.
    return endsWord !== beginsWord ? { text: char, kinds: '', start: index + 1 } : []
  })

/** 甜滋的 for 甜滋滋的. */
export const halvesIn = (text: string) =>
  [...text.matchAll(/(?!一)([一-龥])([一-龥])(?=[的地])/g)].filter(
    ([pair, first, last]) => first !== last && !isWord(pair) && isWord(`${pair}${last}`),
  )

/** What stands there twice though once was meant. */
export const repeatsIn = (words: TextWord[]): TextWord[] =>
  words.flatMap((word, at) => {
    const first = words[at - 1]
    // A mark between two equal words keeps them apart, so such pairs are never compared.
    if (!first || isMark(first) || isMark(word)) return []
    return tooMuch(words[at - 2] ?? NONE, first, word, words[at + 1] ?? NONE) ?? []
  })
