// A rule of English grammar in the few words that pupils have for it: "要加ing", "三单加s", "I用am".
import { itemsOf } from '@vellora/curriculum/modeRecords.ts'
import { readModeSource } from '@vellora/curriculum/modeSource.ts'
import type { Question } from '#seed/questions/written.ts'
import { inLetters, plain, plainAnalysisOf } from './wording.ts'

/** What rules speak of, each in all the ways to say it. */
const MATTERS = [
  /正在|进行|现在分词|(?<![a-z])(?:v|do)?ing(?![a-z])/g,
  /过去[式时](?!完成|将来|进行)|用过去(?!分词|将来|完成|进行)|过去的(?:事(?!实)|时间)|(?<![a-z])ed(?![a-z])/g,
  /过去分词|被(?!强调|修饰)/g,
  /(?<!表示|代替)将来/g,
  /完成/g,
  /原形|原来的样子|(?<![a-z])todo(?![a-z])|[不没][用再要能]{0,3}[加有带]e?s(?![a-z])/g,
  /(?<![不没][用再要能]{0,3})[加有带]e?s(?![a-z])/g,
  /三单|第?三人称(?:单数)?|单三/g,
  /复数|不止一|(?<![a-z])they(?![a-z])/g,
  /(?<!三人称)单数/g,
  /不可数|(?:不能|没法|数不)[数清]/g,
  /比较级|(?<![a-z])(?:than|er)(?![a-z])/g,
  /最高级|(?<![a-z])est(?![a-z])/g,
  /原级/g,
  /元音/g,
  /序数/g,
  /延续|一段时间/g,
  /倒装/g,
  /虚拟|假设/g,
  /(?<!代)名词/g,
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

/** What the curriculum says of each point of grammar: "能在肯定句中用 some，在否定句和一般疑问句中用 any…" */
let points: Map<string, string> | undefined
function pointNamed(name = ''): string {
  points ??= new Map(
    readModeSource(['english'])
      .subjects.flatMap(itemsOf)
      .map((item) => [item.name, item.directions.map(({ canDo }) => canDo).join('')]),
  )
  return points.get(name) ?? ''
}

const NO_CAUSE = /^(?:我(?:觉得|认为|选的?|猜)?|肯定|一定|可能|横线上?|空格?里?|括号里?|这里|这个词?|答案|正确的?)$/
/** "I用am", "foot变feet", "否定句后面要用any", "or是还是": between what calls for a word and the word. */
const LINK = /[前后]?面?[就要应该]{0,3}(?:[用加是变成跟接]|搭配|表示){1,2}/g

/** Whether it says what calls for the answer, or for another word that a clause of the rules has with it. */
function linksWords(given: string, result: string, rule: string, rules: string): boolean {
  if (given.length > 30 || !/[a-z]/.test(given)) return false
  const clauses = rules.split(/[,;。!?]/)
  return Array.from(given.matchAll(LINK)).some(({ index, 0: link }) => {
    const [cause, effect] = [given.slice(0, index), given.slice(index + link.length)]
    if (!cause || !effect || cause === result || NO_CAUSE.test(cause)) return false
    if (effect === result && rule.includes(cause)) return true
    return clauses.some((clause) => clause.includes(cause) && clause.includes(effect))
  })
}

/** Whether a text names the rule behind an English answer, and nothing that the rule doesn't speak of. */
export function namesRule(question: Question, result: string, given: string, own: string): boolean {
  if (question.subject !== '英语') return false
  // What a hint only asks ("动作还是名词？") isn't said yet.
  const told = question.keyPoints.map(({ expectation }) => expectation).filter((hint) => !/[?？]|还是/.test(hint))
  const ruleIn = (texts: (string | undefined)[]) => plain(texts.join(';')).replace(/[“”"]/g, '')
  const rule = ruleIn([...told, plainAnalysisOf(question)])
  const known = mattersIn(rule)
  const said = mattersIn(own)
  if (said.some((matter) => !known.includes(matter))) return false
  const rules = [rule, ruleIn([question.sixLayerAnalysis?.knowledge, pointNamed(question.topic)])].join(';')
  return said.length > 0 || linksWords(given, result, rule, rules)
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
