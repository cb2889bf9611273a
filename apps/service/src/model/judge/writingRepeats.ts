import { isWord, kindsOf, type TextWord } from './wordKinds.ts'

/** They stand there once: 在在学校. */
const ONCE = '的了着过把被让使向从往和跟与在到会能想要很太真更都也就又再才是有我你他她它这那不没起出进回去里给'
/** They end one word and begin the next: 各班班长, 对对面. */
const AGAIN =
  '最岁月谁确地对当照是问标天凉西清一中和人点数多大小家水学年同正上下有在心花草高好长班线面队啦紧九啪指波咪阳呀啊哈哟喂哦'
const CALLED_TWICE = '非常 特别 永远 真的 好久 慢慢 常常 渐渐 轻轻 悄悄 好好 天天 彼此'
const COURSE = '起出进回过到开'

const NONE: TextWord = { text: '。', kinds: '', start: 0 }
const isMark = ({ text }: TextWord) => !/[一-龥]/.test(text)

/** Which of two neighbours, if any, was written by mistake: 小猫小猫, 有有趣, 浇水水. */
function tooMuch(before: TextWord, first: TextWord, second: TextWord, after: TextWord): TextWord | undefined {
  const [a, b] = [first.text, second.text]
  if (
    /打的的|去去[就便]|来去去|在在[线乎意场]|把把[手柄]|的的确|从从军|地地势|会会[那这你我他她]|[没有]过过|过过[苦好生日年节]/.test(
      before.text + a + b + after.text,
    )
  )
    return
  if (a === b) {
    // 不不不！ 加油加油！
    if (before.text === a || after.text === b || (isMark(before) && isMark(after))) return
    if (b === '对') return /r/.test(after.kinds) && !isMark(before) ? second : undefined
    if (b.length === 1) return ONCE.includes(b) && !/[mq]/.test(before.kinds) ? second : undefined
    if (CALLED_TWICE.includes(b) || /[oq]/.test(second.kinds)) return
    // 小心翼翼小心翼翼, but 一步一步一步
    if (b.length > 2) return /^一.一/.test(b) ? undefined : second
    if (/^[一大]/.test(b) || second.kinds.includes('m')) return
    // 露出露出, but 准备准备 and 雪白雪白
    if (second.kinds.startsWith('v')) return /[出回到下进起上过开完见]$/.test(b) ? second : undefined
    return /^[nrctdfs]+$/.test(second.kinds) ? second : undefined
  }
  if (a.length > 2 && b.length === 2 && a.endsWith(b)) return second
  // 不知不知道
  if (a.length === 2 && b.length > 2 && b.startsWith(a)) return first
  if (a.at(-1) !== b[0]) return
  // 汪汪汪, 突突突地
  if (/^(.)\1$/.test(a) || before.text === a) return
  const areVerbs = first.kinds.includes('v') && /[vn]/.test(second.kinds)
  if (a.length === 1) {
    if (a === '有') return /^[很真更最太]$/.test(before.text) && b.length === 2 ? first : undefined
    return areVerbs && COURSE.includes(a) && /v/.test(before.kinds) && before.text.length === 1 ? first : undefined
  }
  if (b.length === 1) {
    // 白花花的
    if (a.length === 2 && /^[的地]$/.test(after.text)) return
    if (b === '子' || (first.kinds.includes('v') && '到给在进下出起回来见着'.includes(b))) return second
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

/** 突然然: the last character of a word twice, which is no word by itself. */
export const stutters = (text: string): TextWord[] =>
  [...text.matchAll(/([一-龥])\1(?=(?![的地得儿])[一-龥])/g)].flatMap(({ 0: pair, 1: char = '', index }) => {
    const isEnd = isWord(text[index - 1] + char) && !/[^ck]/.test(kindsOf(char)) && !ONCE.includes(char)
    // 慢慢慢，小心台阶。
    const isOnce = text[index - 1] !== char && text[index + 2] !== char
    return isOnce && isEnd && !isWord(pair) && !isWord(char + text[index + 2])
      ? { text: char, kinds: '', start: index + 1 }
      : []
  })

/** What stands there twice though once was meant. */
export const repeatsIn = (words: TextWord[]): TextWord[] =>
  words.flatMap((word, at) => {
    const first = words[at - 1]
    if (!first || isMark(first) || isMark(word)) return []
    return tooMuch(words[at - 2] ?? NONE, first, word, words[at + 1] ?? NONE) ?? []
  })
