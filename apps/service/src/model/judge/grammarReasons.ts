// A rule of English grammar in the few words that pupils have for it: "要加ing", "三单加s", "I用am".
import type { Question } from '#seed/questions/written.ts'
import { inLetters, plain, plainAnalysisOf } from './wording.ts'

/** What rules speak of, each in all the ways to say it. Of what stands together a rule speaks of one and not of the others. */
const MATTERS = [
  [
    /正在|进行|现在分词|(?<![a-z])(?:v|do)?ing(?![a-z])/g,
    /过去(?!分词|将来|完成|的过去|某)|(?<![a-z])ed(?![a-z])/g,
    /过去分词|被/g,
    /(?<!表示)将来/g,
    /一般现在|现在(?=时|的)|主将从现/g,
    /完成|过去的过去/g,
    /原形|不定式|todo(?![a-z])/g,
    /[加有带]e?s(?![a-z])/g,
  ],
  [/三单|单三|第?三人称|单数/g, /复数|不止一|(?<![a-z])they(?![a-z])/g, /不可数|(?:不能|没法|数不)[数清]/g],
  [/比较级|(?<![a-z])(?:than|er)(?![a-z])/g, /最高级|(?<![a-z])est(?![a-z])/g, /原级/g],
  // "看元音辅音" names neither.
  [/元音(?!.{0,2}辅音)/g, /(?<!元音.{0,2})辅音/g],
  [/(?<![代动]|修饰)名词/g, /代词/g, /形容词/g, /副词/g],
  [/序数/g],
  [/延续|一段时间/g],
  [/倒装/g],
  [/虚拟|假设/g],
]
const DENIAL = /[不没别][用能是要会加跟接有]*$/

/** What a rule speaks of without its name: "she 用 does" of the third person, "用 a" of a consonant. */
const IMPLIED: [said: RegExp, matter: string][] = [
  [/(?<!(?:将来|打算|正在).*)用(?:am|is|are|does|has)$/gs, '一般现在'],
  [/(?<![a-z])(?:he|she|does|(?<=[是成])it)(?![a-z])|用(?:is|has|was)(?![a-z])/g, '三单'],
  [/(?<=一般现在时.*|第三人称.*)用(?!was)[a-z]+s$/gs, '一般现在,三单加s'],
  [/用(?:are|have|were)(?![a-z])/g, '复数,不是三单'],
  [/用a(?![a-z])/g, '辅音'],
  [/用an(?![a-z])/g, '元音'],
  [/begoingto/g, '将来'],
  [/完成/g, '过去分词'],
  [/can(?=表示)/g, '原形'],
]

interface Matter {
  group: number
  way: RegExp
  isDenied: boolean
}

const mattersIn = (text: string): Matter[] =>
  MATTERS.flatMap((ways, group) =>
    ways.flatMap((way) =>
      Array.from(text.matchAll(way), ({ index }) => {
        return { group, way, isDenied: DENIAL.test(text.slice(Math.max(0, index - 6), index)) }
      }),
    ),
  )

const OPEN_CHOICE = /[^;。!?]*还是[^;。!?]*\?/g

/** "I用am", "foot变feet", "否定句后面要用any": between what calls for a word and the word. */
const LINK = /[就要应该]{0,3}[用加是变成跟接]{1,2}/g

/** "不加the" calls for no word. */
const linksIn = (text: string) =>
  Array.from(text.matchAll(LINK), ({ index, 0: link }) => ({
    causes: text
      .slice(0, index)
      .split(/[,;。是]/)
      .filter(Boolean),
    effect: DENIAL.test(text.slice(Math.max(0, index - 6), index)) ? '' : text.slice(index + link.length),
  })).filter(({ effect }) => effect)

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
  const { keyPoints, topic, options = [], sixLayerAnalysis: { approach, knowledge } = {} } = question
  const hints = keyPoints.map(({ expectation }) => expectation)
  // "是名词还是形容词？" says neither.
  const rule = plain([...hints, plainAnalysisOf(question), topic, approach].join(';')).replace(OPEN_CHOICE, '')
  const clauses = [rule, plain(knowledge ?? '')].join(';').split(/[,;。!?]/)
  const isNamed = ({ causes, effect }: ReturnType<typeof linksIn>[number]) =>
    clauses.some(
      (clause) =>
        causes.some((cause) => holds(clause, cause)) &&
        (holds(clause, effect) ||
          // "最近的主语是 I" calls for no word yet.
          (effect === result &&
            !linksIn(clause).some((link) => /^[a-z]/.test(link.effect) && !causes.includes(link.effect)))),
    )
  const links = linksIn(given)
  // "she用do"
  const isWrongWord = (word: string) => !holds(result, word) && options.some((option) => holds(plain(option), word))
  if (links.some((link) => /^[a-z]+$/.test(link.effect) && isWrongWord(link.effect) && !isNamed(link))) return false
  const known = mattersIn(
    IMPLIED.reduce((text, [words, matter]) => text.replace(words, `$&${matter}`), `${rule};用${result}`),
  )
  const said = mattersIn(own)
  // "不加s" isn't "加s".
  const isNamedToo = ({ way, isDenied }: Matter) => known.some((one) => one.way === way && one.isDenied === isDenied)
  // A rule that speaks of no vowel says nothing against a consonant.
  const isOther = (matter: Matter) =>
    !isNamedToo(matter) &&
    known.some(
      ({ group, way, isDenied }) => way === matter.way || (!isDenied && !matter.isDenied && group === matter.group),
    )
  if (said.some(isOther)) {
    // "人用ed" where the rule speaks of "excited"
    const [, ending] = /[用加](ed|ing|er|est|ly)(?![a-z])/.exec(own) ?? []
    return ending !== undefined && result.endsWith(ending)
  }
  return said.some(isNamedToo) || (/[a-z]/.test(given) && links.some(isNamed)) || undefined
}

/**
 * "last week", "因为有yesterday", "看到look": the very words that tell how to answer, and not the result itself. A whole clause of the
 * question may have been put in by a click.
 */
export function pointsAtClue({ subject, content, keyPoints }: Question, result: string, given: string): boolean {
  const said = inLetters(given)
  const clue = said.replace(/^(?:因为)?(?:句子里)?(?:有|看[到见]?)?/, '')
  const isPicked = clue === said && content.split(/[\p{P}\n]/u).some((clause) => inLetters(clause) === said)
  return (
    subject === '英语' &&
    clue.length > 1 &&
    clue !== inLetters(result) &&
    !isPicked &&
    2 * clue.length < inLetters(content).length &&
    keyPoints.some(({ text }) => inLetters(text).includes(clue))
  )
}
