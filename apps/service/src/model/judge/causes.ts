import type { AttemptResult } from '#api/attemptsApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { checkGivenWordUse, editDistance, splitEnglishWords } from '#page/english/givenWord.ts'
import { IRREGULAR_VERB_BASES, regularPast } from '#page/english/verbForms.ts'
import { type CauseFamily, familyOf } from '#seed/causeFamilies.ts'
import type { Question } from '#seed/questions/written.ts'
import { isFigures } from '#server/quantities.ts'
import { GIVES_UP } from './claims.ts'
import { type Judgement, usualMistakeOf } from './judge.ts'
import { plain } from './wording.ts'

/** What a wrong answer was put down to, after any correction. */
export const causeOf = ({ result }: { result: AttemptResult }): string | undefined =>
  result.errorAnalysis?.primaryErrorType

const ADVICE: Record<CauseFamily, string> = {
  knowledge: '先回到课本把概念和例题看懂，再做同类的题。',
  comprehension: '动笔之前圈出每一个条件，做完再逐个核对有没有用上。',
  reasoning: '每写一步都问自己一句「凭什么」，把依据写在旁边。',
  execution: '草稿写整齐，算完把结果代回题目验一遍。',
  strategy: '先想两种做法再挑一种，做完比一比哪种更省力。',
}

/** Where nothing is calculated. */
const ADVICE_ON_WORDS: Partial<Record<CauseFamily, string>> = {
  comprehension: '先圈出题目的要求，再圈出句子或材料里能作依据的词，对着它们答。',
  execution: '写完从头读一遍，把写错和漏写的地方改过来。',
  strategy: '先想清楚题目要的是什么，再一点一点对照着答。',
}

/** The next step against a cause. */
export function adviceAgainst(cause: string, subject: string): string {
  const family = familyOf(cause)
  return (['语文', '英语', '历史', '道法'].includes(subject) && ADVICE_ON_WORDS[family]) || ADVICE[family]
}

type FormCause = '时态/语态错误' | '规则误用' | '拼写/发音错误'

/** "decison" and "cheeper" have one letter wrong before the last two: its ending tells one form from another, as "these" and "those" are. */
function hasSlippedLetter(standard: string, answer: string): boolean {
  const [right, given] = [standard, answer].map((word) => word.trim().toLowerCase())
  const isOtherWord = right.length === given.length && right.length < 6
  return (
    /^[a-z]{5,}$/.test(right) &&
    /^[a-z]{5,}$/.test(given) &&
    right.slice(-2) === given.slice(-2) &&
    !isOtherWord &&
    editDistance(right, given) === 1
  )
}

/** The verb to which an answer belongs, where that is another one than was asked: bring for "brought" instead of "bought". */
export function otherVerbIn({ subject, answer: standard }: Question, answer: string): string | undefined {
  const verb = subject === '英语' ? IRREGULAR_VERB_BASES.get(plain(answer)) : undefined
  return verb && !checkGivenWordUse(standard, verb).used ? verb : undefined
}

/** What is too much in an English form: "s" in "feets", "ed" in "wented", "more" in "more tall". */
export function surplusIn({ subject, type, answer: standard }: Question, answer: string): string | undefined {
  if (subject !== '英语' || ANSWER_KINDS[type] !== 'result' || !/^[a-z]+$/.test(standard)) return undefined
  const given = answer.trim().toLowerCase()
  if (/(?:er|est|worse|worst)$/.test(standard)) return /^(?:the )?(more|most) [a-z]+$/.exec(given)?.[1]
  const isChanged =
    /^(?:feet|teeth|geese|mice|children|\w*men)$/.test(standard) ||
    (IRREGULAR_VERB_BASES.get(standard) ?? standard) !== standard
  return isChanged && given.startsWith(standard) ? /^(?:e?s|ed)$/.exec(given.slice(standard.length))?.[0] : undefined
}

/** What went wrong with a form of an English word: "runing" is misspelt, "buyed" against a rule, "buys" another form. */
export function formCauseOf(question: Question, answer: string): FormCause | undefined {
  const { subject, type, content, answer: standard } = question
  if (subject !== '英语' || ANSWER_KINDS[type] !== 'result' || otherVerbIn(question, answer)) return undefined
  if (surplusIn(question, answer)) return '规则误用'
  const [, base = IRREGULAR_VERB_BASES.get(plain(answer)) ?? IRREGULAR_VERB_BASES.get(standard) ?? standard] =
    /\(([a-z]+)\)/.exec(content) ?? []
  const { reason } = checkGivenWordUse(answer, base)
  // Written rightly, they are no misspelling of each other.
  if (/^(?:am|is|are|was|were|been|ha[sd]|have|do|does|did|done)$/.test(plain(answer))) return undefined
  if (reason === 'used' && base !== standard && checkGivenWordUse(standard, base).used) return '时态/语态错误'
  if (hasSlippedLetter(standard, answer)) return '拼写/发音错误'
  if (reason !== 'misspelled') return undefined
  return splitEnglishWords(answer).includes(regularPast(base)) ? '规则误用' : '拼写/发音错误'
}

/** "七" or "7" where an English word is asked for. */
export const isInChinese = ({ subject, type, answer: standard }: Question, answer: string): boolean =>
  subject === '英语' &&
  ANSWER_KINDS[type] === 'result' &&
  /^[a-z' -]+$/i.test(standard) &&
  /^[\p{Script=Han}\d]+$/u.test(plain(answer)) &&
  !GIVES_UP.test(plain(answer))

/** What a right sum with a wrong result is put down to. */
export const miscalculationIn = (subject: string): string | undefined =>
  entryOf(ERROR_CAUSES, subject)?.find((cause) => cause.startsWith('计算'))

/**
 * What a wrong answer points to: the cause of the question's usual mistake, a point left out, a misspelling, or what the
 * question is about. A wrong figure may come from anywhere, so that nothing is named.
 */
export function causeBehind(question: Question, answer: string, { score, source }: Judgement): string | undefined {
  const { subject, slips = [], options = [] } = question
  const usual = usualMistakeOf(question, answer)
  if (usual) return usual[1]
  const causes = entryOf(ERROR_CAUSES, subject) ?? []
  if (source === 'key_points')
    return score ? causes.find((cause) => /[点素]遗漏|^信息遗漏|单一/.test(cause)) : undefined
  const formCause = otherVerbIn(question, answer) ? '词义混淆' : formCauseOf(question, answer)
  if (formCause) return formCause
  if (isInChinese(question, answer)) return undefined
  const given = plain(options['ABCDEFGH'.indexOf(answer)] ?? answer)
  const [[, tested] = []] = slips
  return tested && familyOf(tested) === 'knowledge' && given && !isFigures(given) && !GIVES_UP.test(given)
    ? tested
    : undefined
}
