import { wordsIn } from '#model/judge/wordKinds.ts'
import { waysToSay } from '#seed/sameWords.ts'

/** What stands in titles of all kinds: 一件难忘的事. */
const SAYS_LITTLE =
  /^(?:[事物人刻天次有是在让叫使给想说写记做会能得到十趣好美]|[小好]事|故事|难忘|特别|一天|最好|作文)$/

/** 写一个你熟悉的人，不少于 400 字 is a task and no title. */
const IS_TASK = /你|题|要求|不少于|^请/

/** Whoever writes about them names them by one of these characters. */
const PEOPLE: [titled: RegExp, named: RegExp][] = [
  [/妈妈|母亲|母爱/, /[妈母娘]/],
  [/爸爸|父亲|父爱/, /[爸父爹]/],
  [/爷爷|外公|姥爷/, /[爷公]|祖父/],
  [/奶奶|外婆|姥姥/, /[奶婆姥]|祖母/],
  [/老师/, /师|教练|教授|班主任/],
  [/哥哥/, /哥/],
  [/姐姐/, /姐/],
  [/弟弟/, /弟/],
  [/妹妹/, /妹/],
]

/** 我的同桌: 他叫周航。 */
const GOES_ON = /^[^。！？]{0,6}[他她您]/

const LONGEST_TITLE = 100

/**
 * What the title is about, if the text never says it. That is astray only where no such text could do without: 做饭 may
 * be told by its eggs and 弟弟 as 小捣蛋, but not 我的妈妈 by a dog, and 我长大了 by nobody who says 我.
 */
export function missedSubject(text: string, title: string): { subject: string; isAstray: boolean } | undefined {
  if (IS_TASK.test(title) || GOES_ON.test(text)) return
  const words = wordsIn(title.slice(0, LONGEST_TITLE))
  const telling = words.filter(({ text: word, kinds }) => /^[nvats]/.test(kinds) && !SAYS_LITTLE.test(word))
  if (!telling.length || telling.some(({ text: word }) => waysToSay(word).some((way) => text.includes(way)))) return
  const person = PEOPLE.find(([titled, named]) => titled.test(title) && !named.test(text))?.[0].exec(title)
  if (person) return { subject: person[0], isAstray: !/[他她您]/.test(text) }
  // 读懂 are two words.
  const subject = telling.reduce(
    (name, { text: word, start }) => (start === telling[0]!.start + name.length ? name + word : name),
    '',
  )
  return { subject, isAstray: /我(?!们)[^的]*(?:了|学会)/.test(title) && !/我(?!们)|咱|俺/.test(text) }
}
