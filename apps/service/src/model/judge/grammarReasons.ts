// A rule of English grammar in the few words that pupils have for it: "要加ing", "三单加s", "I用am".
import type { Question } from '#seed/questions/written.ts'
import { inLetters, plain, plainAnalysisOf } from './wording.ts'

/** What rules speak of, each in all the ways to say it. */
const MATTERS = [
  /正在|进行|现在分词|(?<![a-z])(?:v|do)?ing(?![a-z])/g,
  /过去[式时](?!完成|将来|进行)|用过去(?!分词|将来|完成|进行)|过去的(?:事(?!实)|时间)|是过去(?=$|[,;。])|(?<![a-z])ed(?![a-z])/g,
  /过去分词|被(?!强调|修饰)/g,
  /(?<!表示|代替)将来/g,
  /不定式|(?<![a-z])todo(?![a-z])/g,
  /现在(?!分词)|主将从现/g,
  /完成|过去的过去/g,
  /原形|原来的样子|[不没][用再要能]{0,3}[加有带]e?s(?![a-z])/g,
  /(?<![不没][用再要能]{0,3})[加有带]e?s(?![a-z])/g,
  /三单|第?三人称(?:单数)?|单三/g,
  /复数|不止一|(?<![a-z])they(?![a-z])/g,
  /(?<!三人称)单数/g,
  /不可数|(?:不能|没法|数不)[数清]/g,
  /比较级|(?<![a-z])(?:than|er)(?![a-z])/g,
  /最高级|(?<![a-z])est(?![a-z])/g,
  /原级/g,
  /元音/g,
  /辅音/g,
  /序数/g,
  /延续|一段时间/g,
  /倒装/g,
  /虚拟|假设/g,
  /(?<![代动])名词/g,
  /代词/g,
  /形容词/g,
  /副词/g,
  /价钱|多少钱/g,
]
const DENIAL = /(?:不|没有?|别)(?:[用能是要会加跟接]|需要?|可以)*$/

/** The matters of a text, those apart that it denies: "不加s" isn't "加s". */
const mattersIn = (text: string): string[] =>
  MATTERS.flatMap((ways, matter) =>
    Array.from(
      text.matchAll(ways),
      ({ index }) => `${DENIAL.test(text.slice(Math.max(0, index - 6), index))}${matter}`,
    ),
  )

const NO_CAUSE = /^(?:我(?:觉得|认为|选的?|猜)?|肯定|一定|可能|横线上?|空格?里?|括号里?|这里|这个词?|答案|正确的?)$/
/** "I用am", "foot变feet", "否定句后面要用any", "or是还是": between what calls for a word and the word. */
const LINK = /[前后]?面?[就要应该]{0,3}(?:[用加是变成跟接]|搭配|表示){1,2}/g

/** "不加the" calls for no word. */
const linksIn = (text: string) =>
  Array.from(text.matchAll(LINK), ({ index, 0: link }) => ({
    causes: text
      .slice(0, index)
      .split(/[,;。是]/)
      .filter((cause) => cause && !NO_CAUSE.test(cause)),
    effect: DENIAL.test(text.slice(Math.max(0, index - 6), index)) ? '' : text.slice(index + link.length),
  })).filter(({ effect }) => effect)

/** The articles that a text leaves out: "不加the", "不用冠词". */
const articlesSparedIn = (text: string): string[] =>
  Array.from(
    text.matchAll(/(?:不|没有?|别)[用加填要能需带]{0,3}(冠词|(?:an?|the)(?![a-z]))/g),
    ([, article]) => article,
  )

/** "do" stands in "用do或does", but not in "用does". */
const holds = (text: string, words: string) =>
  /^[a-z]/.test(words)
    ? new RegExp(`(?<![a-z])${words.replace(/[^\w]/g, '\\$&')}(?![a-z])`).test(text)
    : text.includes(words)

/**
 * Whether a text names the rule behind an English answer: what it speaks of, or what calls for which word. False where
 * it speaks of something else, and undefined where it does neither.
 */
export function namesRule(question: Question, result: string, given: string, own: string): boolean | undefined {
  if (question.subject !== '英语' || given.length > 30) return undefined
  // What a hint only asks ("动作还是名词？") isn't said yet.
  const told = question.keyPoints.map(({ expectation }) => expectation).filter((hint) => !/[?？]|还是/.test(hint))
  const { approach, knowledge } = question.sixLayerAnalysis ?? {}
  const topic = /[与和、]/.test(question.topic ?? '') ? '' : question.topic
  const rule = plain([...told, plainAnalysisOf(question), topic, approach].join(';')).replace(/[“”"]/g, '')
  const clauses = plain([rule, knowledge].join(';'))
    .replace(/[“”"]/g, '')
    .split(/[,;。!?]/)
  const options = (question.options ?? []).map(plain)
  const isNamed = ({ causes, effect }: ReturnType<typeof linksIn>[number]) =>
    clauses.some(
      (clause) =>
        causes.some((cause) => cause !== result && holds(clause, cause)) &&
        (holds(clause, effect) || (effect === result && !linksIn(clause).some((link) => /^[a-z]/.test(link.effect)))),
    )
  const links = linksIn(given)
  const isWrongWord = (word: string) => !holds(result, word) && options.some((option) => holds(option, word))
  if (links.some((link) => /^[a-z]+$/.test(link.effect) && isWrongWord(link.effect) && !isNamed(link))) return false
  // "She 用 does" speaks of the third person, too.
  const known = mattersIn(rule.replace(/(?<![a-z])(?:he|she|does)(?![a-z])/g, '$&三单'))
  const said = mattersIn(own)
  const others = said.filter((matter) => !known.includes(matter))
  if (others.length) {
    // In "-ed 形容词与 -ing 形容词" either ending may be meant.
    const [, ending] = /[用加](ed|ing|er|est|ly)(?![a-z])/.exec(own) ?? []
    if (!ending || !plain(question.topic ?? '').includes(ending)) return false
    return result.endsWith(ending) || undefined
  }
  const spared = articlesSparedIn(plain([...told, plainAnalysisOf(question)].join(';')))
  const sparesRightly = articlesSparedIn(own).some((article) => spared.includes('冠词') || spared.includes(article))
  return said.length > 0 || sparesRightly || (/[a-z]/.test(given) && links.some(isNamed)) || undefined
}

const POINTING = /^(?:因为)?(?:句子里|[前后]面)?(?:有|是|看[到见]?)?/

/** "因为有yesterday", "看到look": the very word that tells how to answer. */
export function pointsAtClue({ subject, keyPoints }: Question, given: string): boolean {
  const [lead = ''] = POINTING.exec(given) ?? []
  return (
    subject === '英语' &&
    lead !== '' &&
    keyPoints.some(({ text }) => inLetters(text) === inLetters(given.slice(lead.length)))
  )
}
