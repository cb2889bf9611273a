// Writes the right answer of every question that is answered in words or figures as pupils do, and wrong ones too, and prints how
// the service judges them: `npx tsx scripts/measureAnswers.ts`. With a part of a wording's name it lists all that this one gets wrong.
import { judgeAnswer } from '../apps/service/src/model/judge/judge.ts'
import { drawnQuestion, QUESTIONS, TOPIC_QUESTIONS } from '../apps/service/src/seed/questionBank.ts'
import { PATTERNS, STEPS } from '../apps/service/src/seed/questions/pattern.ts'
import type { Question } from '../apps/service/src/seed/questions/written.ts'
import { dice } from '../apps/service/src/server/random.ts'

/** An answer as pupils write it, by the name of its wording. */
type Wordings = Record<string, string | false | undefined>

/**
 * The unit asked for right behind 多少 or 几: 元 in "多少元？", 平方米 in "多少平方米？". The lookahead refuses a
 * unit that goes on, so "多少米/秒" gives none rather than 米.
 */
const UNIT =
  /(?:多少|几)个?((?:平方|立方)?(?:千|分|厘|毫)?米|千克|毫升|小时|分钟|[克吨升元角度天年岁倍秒牛瓦安伏欧]|(?:cm|m|dm|mm)[²³]?|kg|g|m\/s|N|V|A|W|J|Pa|s|[人本支条张只块颗棵朵粒辆袋盒页种次名位])(?![之每/\p{L}²³])/u

/**
 * Takes both the true minus and the hyphen, but `+` turns only the hyphen into a number: +'−5' is
 * NaN. Callers that calculate have to check for that.
 */
const isFigure = (text: string) => /^[−-]?\d+(?:\.\d+)?$/.test(text)
const closed = (text: string) => text.replace(/\s/g, '')
/**
 * Serves to compare a wrong wording with the accepted answers, where blanks, Chinese commas and
 * title marks make no difference.
 */
const unmarked = (text: string) => closed(text).replace(/[，《》]/g, '')

/** The last sum of the solution that leads to the result: "(9 + 1) × 3". */
function sumOf({ analysis }: Question, result: string): string | undefined {
  // The sum must stand directly before a bold result and may not begin inside a number or a word.
  // From "(9 + 1) × 3 = <b>30</b>" and the result 30 comes "(9+1)×3".
  const [, sum] = /(?<![\d.\p{L}²³)])([\d(][\d\s.()+−×÷]*[+−×÷][\d\s.()+−×÷]*[\d)]) = <b>([^<]*)</u.exec(analysis) ?? []
  return sum && analysis.includes(`= <b>${result}`) ? closed(sum) : undefined
}

/** A sum of two steps as two: "12+22=34，34×2=68". */
function inSteps(sum: string, result: string): string | undefined {
  // Fits only a bracketed sum of two whole numbers that is then multiplied or divided once.
  // "(20−8)÷4" with the result 3 becomes "20−8=12，12÷4=3"; for "9×3" the second group stays empty
  // and there are no steps.
  const [, first, one, sign, other, rest] = /^(\((\d+)([+−×])(\d+)\)|\d+)([×÷]\d+)$/.exec(sum) ?? []
  if (!one) return undefined
  const middle = sign === '+' ? +one + +other : sign === '×' ? +one * +other : +one - +other
  return `${first.slice(1, -1)}=${middle}，${middle}${rest}=${result}`
}

/** The last question as a statement that holds the result: "科普书有12本". */
function stated({ content }: Question, result: string): string | undefined {
  // Takes the last sentence that asks for an amount, and of it the last clause, for conditions
  // usually stand in front of the question.
  const asked = content.split(/[。？！；]/).findLast((sentence) => /多少|几/.test(sentence))
  const [clause] = asked?.split('，').slice(-1) ?? []
  // Clauses that ask for two amounts, give an order, want a fraction or percentage or hold a blank
  // would make no sensible statement with a single figure put in.
  if (!clause || !/多少|几/.test(clause) || /几[分岁月日时点].*几|求|写|[一是]几分之|百分之|[□（]/.test(clause))
    return undefined
  // Only the question word is replaced. The unit behind it stays, so a unit at the end of the
  // result is dropped lest it stand there twice.
  return closed(clause.replace(/多少|几/, result.replace(/°| ?\p{Script=Han}+$/u, '')))
}

/** What the question says first that has a figure: "送给同学 4 只". */
const given = ({ content }: Question) =>
  content.split(/[，。？！；：]/).find((clause) => /\d/.test(clause) && !/多少|几|[“”（(□]/.test(clause))

/**
 * The place of a numeral is its digit, and the place of a counter is the number of digits to the
 * right of it.
 */
const NUMERALS = '零一二三四五六七八九'
const COUNTERS = ['', '十', '百', '千']

/** As it is said and, by the youngest, written: "负二十点五". */
function numeralOf(figure: string): string | undefined {
  // Five to eight digits are split at 万: 123000 is read as 12 and 3000, "十二万三千". The lower four
  // must not begin with 0, so 10500 gets no numeral.
  const [, many, rest] = /^([1-9]\d{0,3})([1-9]\d{3})$/.exec(figure) ?? []
  if (many) return `${numeralOf(many)}万${numeralOf(rest)!.replace(/^十/, '一十')}`
  const [, minus, whole, decimals] = /^([−-]?)(\d{1,4})(?:\.(\d+))?$/.exec(figure) ?? []
  if (!whole) return undefined
  // Zeros get no counter, and the replacements below tidy them up: 1050 is first "一千零五十零", then
  // "一千零五十". A lone 零 is kept, and 12 turns from "一十二" into "十二".
  const digits = Array.from(whole, (digit, at) => NUMERALS[+digit] + (+digit ? COUNTERS[whole.length - 1 - at] : ''))
  const said = digits
    .join('')
    .replace(/零+/g, '零')
    .replace(/(?<=.)零$/, '')
    .replace(/^一十/, '十')
  return (minus && '负') + said + (decimals ? `点${Array.from(decimals, (digit) => NUMERALS[+digit]).join('')}` : '')
}

/**
 * `result` is what the wordings finally claim and `other` what they deny or take back; neither has
 * its unit. A percentage calls the function once more with the sign joined to the figure and no
 * unit of its own, which ends the recursion.
 */
function figureWordings(question: Question, result: string, other: string, ownUnit: string): Wordings {
  // A percentage is no mere figure unless hundredths are asked for.
  if (/[%‰]/.test(ownUnit) && !/分之[几多]/.test(question.content))
    return figureWordings(question, result + ownUnit, other + ownUnit, '')
  // The unit of the answer goes before the one the question asks for; with neither it is empty,
  // and wordings that need one fall away.
  const unit = ownUnit || (UNIT.exec(question.content)?.[1] ?? '')
  const sum = sumOf(question, result)
  // A whole number from the question to calculate with in the checks below, so that they look like
  // a pupil's own; 7 if there is none.
  const known = /(?<![\d.])[1-9]\d*(?![\d.])/.exec(question.content)?.[0] ?? '7'
  const statement = stated(question, result)
  const fact = given(question)
  // A name such as 小明 at the very start, to take the place of 他 or 她 in a statement.
  const [name] = /^小\p{Script=Han}/u.exec(question.content) ?? []
  // Wordings that calculate with the result need a positive whole number: "−5" with a true minus
  // would become NaN, and decimals could get rounding tails.
  const checked = isFigure(result) && Number.isInteger(+result) && +result > 0
  // Entries that come out false, undefined or empty don't suit this question, and the loops at the
  // end skip them. With the result 12 and the known number 4, the check reads "16-4=12" and the
  // equation "x-4=8，x=12". Full-width digits lie 0xfee0 above the plain ones.
  return {
    'with its unit': result + unit,
    'with blanks': ` ${result} ${unit} `,
    'as an answer': `答：${result}${unit}。`,
    'with a frame': `我觉得是${result}${unit}`,
    'full width': result.replace(/\d/g, (digit) => String.fromCharCode(digit.charCodeAt(0) + 0xfee0)),
    numeral: numeralOf(result),
    'a numeral and its unit': unit && numeralOf(result) && numeralOf(result) + unit,
    'grouped digits': checked && +result > 9999 && Number(result).toLocaleString('en') + unit,
    'as a sum': sum && `${sum}=${result}`,
    'a sum and its unit': sum && `${sum}=${result}${unit}`,
    'a sum, its unit in brackets': sum && unit && `${sum}=${result}（${unit}）`,
    'a sum, the result again': sum && `${sum}=${result}，${result}${unit}`,
    'a sum without its result': sum && `${sum}，${result}`,
    'a sum and an answer': sum && `${sum}=${result} 答：${result}${unit}。`,
    'a sum behind it': sum && `${result}${unit}，${sum}=${result}`,
    'the sum as a reason': sum && `${result}${unit}，因为${sum}=${result}`,
    'the sum as a reason in front': sum && `因为${sum}=${result}，所以是${result}${unit}`,
    'a sum with a heading': sum && `列式：${sum}=${result}${unit}`,
    'a sum with an introduction': sum && `我是这样算的：${sum}=${result}`,
    'in two steps': sum && inSteps(sum, result),
    'a sum on two lines': sum && `${sum}\n=${result}${unit}`,
    'a sum in brackets': sum && `${result}${unit}（${sum}）`,
    'a sum in brackets with its result': sum && `${result}${unit}（${sum}=${result}）`,
    'numbered steps': sum && `1. 先列式：${sum}\n2. 算出来是${result}${unit}`,
    'a sum, the result in words': sum && `用${sum}，算得${result}${unit}`,
    'checked by turning round':
      sum && checked && `${sum}=${result}${unit}，验算：${+result + +known}-${known}=${result}`,
    'with a question': `${result}${unit}，对吗？`,
    'with a remark': `${result}${unit}，我算了两遍`,
    'with a decimal point': checked && `${result}.0`,
    'as an equation': checked && `设答案为x，x-${known}=${+result - +known}，x=${result}`,
    'in short English': `It's ${result}`,
    equals: `等于${result}${unit}`,
    'said twice': unit && `${result}。${result}${unit}`,
    'checked behind it': checked && `${result}，${result}+${known}=${+result + +known}`,
    'in a sentence': statement,
    'in a sentence with the name': name && statement?.replace(/^[他她](?=[^们]*\d)/, name),
    'in a sentence, as an answer': statement && `答：${statement}。`,
    'a sum and a sentence': sum && statement && `${sum}=${result}，${statement}`,
    'a sum, a line, a sentence': sum && statement && `解：${sum}=${result}\n答：${statement}`,
    'a sentence because of what is given': statement && fact && `因为${fact}，所以${statement}`,
    'what is given behind it': fact && `${result}${unit}。${fact}`,
    'what is given in front': fact && `${fact}，${sum ? `${sum}=` : '是'}${result}${unit}`,
    'the unknown': sum && `x=${sum}=${result}`,
    'a guess and its sum': sum && `嗯，好像是${result}${unit}，${sum}嘛`,
    'a guess': `应该是${result}${unit}吧`,
    'with an exclamation': `${result}！！`,
    'with its sign only': `=${result}`,
    'another one denied in front': `不是${other}，是${result}${unit}`,
    'another one denied behind': `${result}${unit}，不是${other}`,
    'another one taken back': `${other}，不对，是${result}`,
  }
}

/** What Chinese keyboards and phones make of an answer, and what is written around one in haste. */
const typedWordings = (result: string): Wordings => ({
  'its marks in full width': result.replace(/[!-,:-~]/g, (mark) => String.fromCharCode(mark.charCodeAt(0) + 0xfee0)),
  'its apostrophe turned': result.replaceAll("'", '‘'),
  'its apostrophe closed': result.replaceAll("'", '’'),
  'a blank behind each mark': result.replace(/[.,，、'](?=\S)/g, '$& '),
  'a Chinese decimal point': result.replace(/(?<=\d)\.(?=\d)/g, '。'),
  'a raised decimal point': result.replace(/(?<=\d)\.(?=\d)/g, '·'),
  'a hyphen for the minus': result.replaceAll('−', '-'),
  'a dash for the minus': result.replaceAll('−', '—'),
  'a full-width minus': result.replaceAll('−', '－'),
  'a minus in words': result.replace(/^−(?=\d)/, '负'),
  'a capital in front': result.replace(/^[a-z]/, (letter) => letter.toUpperCase()),
  'exponents by a caret': result.replace(/([²³])/g, (power) => `^${power.normalize('NFKC')}`),
  'on two lines': `答案\n${result}`,
  'a line break behind': `${result}\n`,
  'a comma behind': `${result}，`,
  'a tilde behind': `${result}～`,
  'dots behind': `${result}……`,
  'a smile behind': `${result}😊`,
  'a word of tone': `${result}啊`,
  'in brackets': `（${result}）`,
  'in square brackets': `【${result}】`,
  'to the teacher': `老师，${result}`,
  'an answer without a colon': `答 ${result}`,
  'an answer with nothing between': `答案${result}`,
  'an answer with "is"': `答案是：${result}`,
  'a result': `结果${result}`,
  'a supposition': `应该${result}`,
  'in English': `The answer is ${result}`,
})

/** More than one answer, or one that is taken back, doubted or only mentioned. */
const doubtfulWordings = (result: string, other: string): Wordings => ({
  'two, a blank between': `${result} ${other}`,
  'two, a blank between, turned': `${other} ${result}`,
  'two, a slash between': `${result}/${other}`,
  'two, a stop between': `${other}、${result}`,
  'two, a semicolon between': `${result}；${other}`,
  'two, an "or" between': `${other} or ${result}`,
  'two on two lines': `${other}\n${result}`,
  'two, one in brackets': `${result}（${other}）`,
  'two, an arrow between': `${result}→${other}`,
  'called a wrong answer': `${result}是错误答案`,
  'called wrong': `${result}是错的`,
  'rather the other': `不是${result}而是${other}`,
  'taken back': `${result}，不对，${other}`,
  'taken back for nothing': `${result}，不对`,
})

/** Nearly the result: a character too few, too many or in the wrong place. */
const slipsOfHand = (result: string): Wordings => {
  // The head gets the odd character. "1234" is cut into "12" and "34", which gives "134" without
  // its middle and "1324" when turned; "abc" gives "ac" and "acb". A single character leaves empty
  // texts, which are skipped.
  const middle = Math.ceil(result.length / 2)
  const [head, tail] = [result.slice(0, middle), result.slice(middle)]
  return {
    'its last character missing': result.slice(0, -1),
    'its first character missing': result.slice(1),
    'its middle character missing': result.length > 2 && head.slice(0, -1) + tail,
    'its last character twice': /[a-z\d]$/.test(result) && result + result.at(-1),
    'two characters turned': result.length > 2 && head.slice(0, -1) + tail.slice(0, 1) + head.slice(-1) + tail.slice(1),
  }
}

/** Around a value that is no single figure: a point, a date, a row, an expression, solutions. */
const valueWordings = (result: string, other: string): Wordings => ({
  'without blanks': closed(result),
  'with a full stop': `${result}。`,
  'as an answer': `答：${result}`,
  'with a frame': `我觉得是${result}`,
  'as a conclusion': `所以是${result}`,
  'a step in front': `2×3=6，${closed(result)}`,
  'a step behind': `${closed(result)}，1+12=13`,
  'a reason behind': `${result}，因为2×3=6`,
  'a reason in front': `因为2×3=6，所以是${result}`,
  'with a heading': `我是这样算的：2×3=6，得${closed(result)}`,
  'another one denied in front': `不是${other}，是${result}`,
  'another one denied behind': `${result}，不是${other}`,
  'another one taken back': `${other}，不对，是${result}`,
})

const pointWordings = (result: string): Wordings => {
  // The caller must have checked that the result has the form "(4, −5)" with a blank behind the
  // comma; without a match this would throw.
  const [, x, y] = /^\((.+), (.+)\)$/.exec(result)!
  return {
    'full-width brackets': `（${x}，${y}）`,
    'as a point': `点${closed(result)}`,
    'its first part in front': `x=${x}，交点是(${x},${y})`,
    'both parts in front': `x=${x}，y=${y}，所以是(${x},${y})`,
    'a formula in front': `配方得y=2(x-4)²-5，顶点是(${x},${y})`,
  }
}

/**
 * No digits and no full stop may occur. That also makes such a text fit to be put into a regular
 * expression as it is.
 */
const isEnglish = (text: string) => /^[a-z' -]+$/i.test(text)

function wordWordings({ content }: Question, result: string, other: string): Wordings {
  // Fills the blank if there is just one and a Latin letter stands before it, and drops a hint in
  // brackets: "He ____ (go) home." with "goes" becomes "He goes home." Sentences with other than
  // plain ASCII characters are sorted out below.
  const filled = /^[^_]*[a-z][^_]*_{2,}[^_]*$/i.test(content) && content.replace(/_{2,}(?:\s*\([^)]*\))?/, result)
  return {
    'with a full stop': `${result}${isEnglish(result) ? '.' : '。'}`,
    'as an answer': `答：${result}`,
    'with a frame': `我觉得是${result}`,
    'in quotation marks': `“${result}”`,
    'in single quotation marks': `‘${result}’`,
    'to be filled in': `填${result}`,
    'on its line': !isEnglish(result) && `横线上写${result}`,
    'in its place': !isEnglish(result) && `后面是${result}`,
    'another one denied in front': `不是${other}，是${result}`,
    'another one denied behind': `${result}，不是${other}`,
    'another one taken back': `${other}，不对，是${result}`,
    'with a reason': `${result}，因为书上是这样写的`,
    'in capitals': isEnglish(result) && result.toUpperCase(),
    'a rule in front': /^[a-z]+$/i.test(result) && `后面用正确形式，${result}`,
    'told by a word': /^\p{Script=Han}$/u.test(result) && `左右结构的${result}`,
    'in its sentence': isEnglish(result) && filled && /^[\x20-\x7e]+$/.test(filled) && filled,
  }
}

/** The wrong word and the right one of a sentence that is to be mended. */
function mended({ content, answer, analysis }: Question): [wrong: string, right: string] | undefined {
  // The wrong word is known only from the analysis. Unless the question asks for mending and the
  // answer is a single English word, there is no pair, and callers fall back to an empty one.
  const [, wrong] = /错的词是 ?([a-z']+)/i.exec(analysis) ?? []
  return /改对|改正/.test(content) && wrong && /^[a-z']+$/i.test(answer) ? [wrong, answer] : undefined
}

/** A figure and its unit, if a text is no more than that. */
const measured = (text: string) => /^([−-]?\d+(?:\.\d+)?)(?: ?((?:(?![万亿]$)[^\d\s]){1,6}))?$/.exec(text)
/**
 * "12 本" is a figure, "(4, −5)" a value and "goes" words. "12万" is a value too, because 万 at the
 * end belongs to the number and is no unit, whereas "12万元" is a figure with the unit 万元.
 */
const kindOf = (text: string) => (measured(text) ? 'figure' : /\d/.test(text) ? 'value' : 'words')

/**
 * Words `result` as the pupil's final answer, be it right or wrong; `other` is only denied or
 * taken back. So the same wordings serve both halves of the measurement, with the two swapped.
 */
function wordingsOf(question: Question, result: string, other: string): Wordings {
  const { answer } = question
  const own = { bare: result, ...typedWordings(result) }
  // Both must be figures for the wordings with sums. If only one is, the question goes on to the
  // values or words below.
  const [[, figure, unit = ''], [, otherFigure]] = [measured(result) ?? [], measured(other) ?? []]
  if (figure && otherFigure) return { ...own, ...figureWordings(question, figure, otherFigure, unit) }
  if (kindOf(answer) === 'value')
    return { ...own, ...valueWordings(result, other), ...(/^\([^,]+, [^,]+\)$/.test(result) && pointWordings(result)) }
  const [wrong, right] = mended(question) ?? []
  // Looks in the bold part of the analysis for the neighbours of the result: "<b>She goes
  // home</b>" gives "She " and " home" for "goes". The test for English comes first because the
  // result becomes part of the pattern.
  const [, before, after] =
    (isEnglish(result) && new RegExp(`<b>(?:[^<]* )?([\\w']+ )${result}( [\\w']+)?`).exec(question.analysis)) || []
  // What the analysis says fits only the right answer, so these last wordings are left out when
  // `result` is a wrong one.
  return {
    ...own,
    ...wordWordings(question, result, other),
    'with the word before it': result === answer && before && before + result,
    'with the word behind it': result === answer && after && result + after,
    'mended by a dash': wrong && result === right && `${wrong}-${right}`,
    'mended by one word': wrong && result === right && `${wrong}改${right}`,
    'mended by words': wrong && result === right && `把${wrong}改成${right}`,
    'mended by an arrow': wrong && result === right && `${wrong}→${right}`,
  }
}

/**
 * Here `result` is the right answer and `other` the wrong one. They are handed to wordingsOf() the
 * other way round, so that "不是12，是15" ends on the wrong one where 12 is right.
 */
function wrongWordings(question: Question, result: string, other: string): Wordings {
  const isSingle = kindOf(question.answer) === 'figure' && kindOf(other) === 'figure'
  const [, figure = ''] = measured(result) ?? []
  const [wrong, right] = mended(question) ?? []
  // A letter whose value the question gives, as in "a = 3". The lookahead passes over it if the
  // clause goes on to ask for an amount or continues with a formula.
  const [, letter] = /(?<![a-z] ?)([a-z]) = −?\d+(?![^，。]*(?:多少|[a-z²³=+−×/]))/.exec(question.content) ?? []
  // If the letter comes up again in the last two clauses it may be the one asked for, and the
  // right figure behind it would then be no wrong answer.
  const isAsked =
    letter &&
    question.content
      .split(/[，。]/)
      .slice(-2)
      .join()
      .includes(letter)
  // Each of these should get less than the full score. For 12 where 多少元 is asked, "12万元" is ten
  // thousand times too much; where 多少万元 is asked, "12元" is too little. Values get no slips of
  // hand, and what depends on a single figure is left out for the others.
  return {
    ...wordingsOf(question, other, result),
    ...doubtfulWordings(result, other),
    ...(kindOf(question.answer) !== 'value' && slipsOfHand(figure || result)),
    'of another letter': isSingle && letter && !isAsked && `${letter}=${figure}`,
    'its sign turned': isSingle && /^[−-]/.test(result) && `-(${result})`,
    'times ten thousand':
      isSingle &&
      /多少万?元/.test(question.content) &&
      `${figure}${question.content.includes('多少万元') ? '' : '万'}元`,
    'the wrong word in front': wrong && `${wrong} ${right}`,
    denied: `不是${result}`,
    'denied behind': `${result}不对`,
    'either of two': `${result}或${other}`,
    'either of two, turned': `${other}或${result}`,
    both: isSingle && `${result}和${other}`,
    'both, turned': isSingle && `${other}和${result}`,
    'two, one behind the other': isSingle && `${result}，${other}`,
    'two, turned': isSingle && `${other}，${result}`,
    'calculated on': isSingle && +figure > 0 && `${figure}×2=${+figure * 2}`,
    'calculated on in two steps': isSingle && +figure > 0 && `1×${figure}=${figure}，${figure}×2=${+figure * 2}`,
    'mended the wrong way round': wrong && `把${right}改成${wrong}`,
    'sent back unchanged': wrong && /[“：]?([A-Z][^。（“”]*[.?!])/.exec(question.content)?.[1],
  }
}

/**
 * `astray` holds the examples that were judged wrongly, `unsure` those for which the judge gave no
 * score; `all` counts both and the ones judged well.
 */
interface Tally {
  all: number
  astray: string[]
  unsure: string[]
}
/**
 * By kind and wording, such as "right: with its unit"; the report tells the kinds apart by how the
 * name begins.
 */
const tallies = new Map<string, Tally>()

/**
 * `astray` is null where the judge gave no score, which counts as unsure and not as a mistake.
 */
function count(kind: string, wording: string, astray: boolean | null, example: string): void {
  const name = `${kind}: ${wording}`
  const tally = tallies.get(name) ?? { all: 0, astray: [], unsure: [] }
  tallies.set(name, tally)
  tally.all++
  if (astray === null) tally.unsure.push(example)
  if (astray) tally.astray.push(example)
}

/**
 * The second argument seeds the dice for the drawn questions; it is 7 when left out.
 */
const [wanted = '', seed = '7'] = process.argv.slice(2)
const roll = dice(Number(seed))
const drawn = PATTERNS.flatMap((pattern) => STEPS.map((step) => drawnQuestion(pattern, step, pattern.draw(roll, step))))
for (const question of [...QUESTIONS, ...TOPIC_QUESTIONS, ...drawn]) {
  const { type, content, answer, answers = [], slips = [] } = question
  const judge = (given: string) => judgeAnswer(question, given).score
  const told = (given: string) => `${content.replace(/\s+/g, ' ').slice(-70)} → ${answer} ‖ ${given}`
  // Written answers have their own table of cases.
  if (type !== 'fill' || !slips.length) continue
  // The first slip serves as the wrong answer, but only if the judge gives it 0 when it stands
  // alone. Otherwise a wording of it could not show what the wording itself does, and the question
  // is skipped.
  const [[slip]] = slips
  const wrong = judge(slip) === 0 ? slip : undefined
  if (!wrong) continue
  for (const [name, given] of Object.entries(wordingsOf(question, answer, wrong))) {
    // Many wordings change nothing, such as another minus where there is none. They are skipped so
    // that the plain answer counts just once, as "bare".
    if (!given || (given === answer && name !== 'bare')) continue
    const score = judge(given)
    // Part of the score is not enough: a right answer that gets 0.5 is astray.
    count('right', name, score === null ? null : score < 1, told(given))
  }
  // Some slips are right after all. They are dropped if they match an accepted answer but for
  // marks, or are the same number, as "0.5" is for "0.50". Without a figure the number is NaN,
  // which equals nothing, so only the texts are compared.
  const [, figure] = measured(answer) ?? []
  const accepted = [answer, ...answers].map(unmarked)
  for (const [name, given] of Object.entries(wrongWordings(question, answer, wrong)))
    if (given && !accepted.includes(unmarked(given)) && +given !== Number(figure))
      count('wrong', name, judge(given) === 1, told(given))
}

// Right answers are astray below the full score, wrong ones only at the full score. An unscored
// wrong answer is not astray either, so "unsure" stays 0 in that half.
for (const kind of ['right', 'wrong']) {
  const own = [...tallies].filter(([name]) => name.startsWith(kind))
  const sum = (figure: (tally: Tally) => number) => own.reduce((total, [, tally]) => total + figure(tally), 0)
  const all = sum((tally) => tally.all)
  const astray = sum((tally) => tally.astray.length)
  console.log(
    `\n${kind}: ${astray} of ${all} astray (${((100 * astray) / all).toFixed(2)} %), ${sum((tally) => tally.unsure.length)} unsure`,
  )
  for (const [name, { all, astray, unsure }] of own) {
    // Without an argument a wording is listed if any example went astray or at least a twentieth
    // were unsure, 10 of 200 for instance. With one, all wordings whose name contains it are
    // listed, even those without mistakes.
    if (wanted ? !name.includes(wanted) : !astray.length && unsure.length < all / 20) continue
    console.log(`  ${name}: ${astray.length} of ${all}, ${unsure.length} unsure`)
    // Three examples will do for the survey; for a chosen wording all are printed, the unsure ones
    // behind a question mark.
    for (const example of astray.slice(0, wanted ? undefined : 3)) console.log(`      ${example}`)
    for (const example of wanted ? unsure : []) console.log(`    ? ${example}`)
  }
}
