// What is filled into a blank: a result, several figures, an expression, or words.
import { entryOf } from '#domain/lookup.ts'
import { inAmerican } from '#page/english/americanSpelling.ts'
import { withoutTex } from '#page/kit/text/withoutTex.ts'
import { isComparative, isSuperlative } from '#page/sentence/checks/wordKinds.ts'
import { isFigures, withNumerals } from '#server/quantities.ts'
import { isSimplified } from './alikes.ts'
import { eitherOf, type Finding, FRAME, GIVES_UP, namesSeveral, partsOf, saidIn, waysToRead } from './claims.ts'
import {
  digitsOf,
  matchesConditions,
  matchesFigures,
  matchesSolutions,
  matchesTerm,
  solutionsOf,
} from './figureAnswers.ts'
import { inLetters, plain, withComparisons } from './wording.ts'

/** How a statement is called true, and how false. */
const VERDICTS = [
  /^(?:[√✓✔vt]|true|没错|是的?|(?:这句?话)?是?(?:对|正确)的?)$/,
  /^(?:[×✗✘❌xf]|false|(?:这句?话)?是?(?:错误?|不对|不正确)[的了]?)$/,
]
const verdictOf = (text: string) => VERDICTS.findIndex((verdict) => verdict.test(text))

const bothSigns = (text: string): string => text.replace(/(?:±|正负)\s*(\d+)/g, '$1 或 −$1')

/** How a power of ten is typed by those who can't raise its exponent: "1.8x10-8", "1.8E-8", "1.8乘10的负8次方". */
const FLAT_POWER = /(?:(?<=\d)e|[×x*乘]以?10的?)([-−负]?)(\d+|[一二三四五六七八九])(?:次[方幂])?/gi

/** "The answer is 12", but "it is taught" is no "taught". */
const ENGLISH_FRAME = /^(?:i think )?(?:(?:the |my )?answer(?: is|[:：])|it(?: is|['’]s)(?=[^a-z]*\d)) ?/i

/** What is typed in English, flat, joined or with the marks of a phone, as it would be written: "7 or 37", "1.8x10-8", "长江和黄河", "0。5". */
function waysToWrite(standard: string, answer: string): string[] {
  const unframed = answer.replace(ENGLISH_FRAME, '').replace(/(?<=\d\S{0,4}) (?:or|and) /g, '或')
  const raised = /10[⁻⁰¹²³⁴-⁹]/.test(standard)
    ? unframed.replace(FLAT_POWER, (_, sign, exponent) => `×10^${sign && '-'}${withNumerals(exponent)}`)
    : unframed
  const listed = standard.includes('、')
    ? raised.replace(/(?<=\p{Script=Han})[和与](?=\p{Script=Han})/gu, '、')
    : raised
  return [raised, listed, raised.replace(/(?<=\d)[.。·] ?(?=\d)/g, '.')]
}

const ASKS_FOR_POWER = /(?<!不要?[使采]?用)科学[记计]数法/
/** "4.5×10⁴" and "10⁴", but neither "45×10³" nor "0.45×10⁵". */
const WITH_POWER = /(?<![\d.])(?:[1-9](?:\.\d+)?\s*[×x*]\s*|(?<![×x*]\s*))10(?:\^|[⁻⁰¹²³⁴-⁹])/i

/** Nobody needs more characters for a result and the way to it; of a longer text rules can't tell what it claims. */
const LONGEST = 2000

/** The signs of "＞，＜", "> <" and ">=", if a text has nothing else. */
const comparisonsIn = (text: string): string | undefined =>
  /^[<>=≤≥]+$/.exec(
    plain(text)
      .replace(/[,;、]/g, '')
      .replaceAll('>=', '≥')
      .replaceAll('<=', '≤'),
  )?.[0]

/** Whether an answer says what the standard says, however it is written and whatever its reasons are. */
export function matches(stem: string, standard: string, answer: string): Finding {
  if (answer.trim().length > LONGEST) return null
  if (/≠./.test(standard)) return matchesConditions(standard, answer)
  // What is worth as much isn't yet written as was asked.
  const isPowerAsked = ASKS_FOR_POWER.test(stem) && WITH_POWER.test(standard)
  if (isPowerAsked && !WITH_POWER.test(withoutTex(waysToWrite(standard, answer)[0])))
    return matches('', standard, answer) === null ? null : false
  // "±3" is another way to write two solutions, but no single one.
  if ((partsOf(standard) > 1 || standard.includes('±')) && /(?:±|正负)\s*\d/.test(standard + answer))
    return matches(stem, bothSigns(standard), bothSigns(answer))
  const given = waysToWrite(standard, answer)
  if (plain(given[0]) === plain(standard)) return true
  const signs = comparisonsIn(standard)
  if (signs && signs === comparisonsIn(answer)) return true
  // The marks within a line known by heart make no difference, its own "所以" gives no reason, and its poet may stand behind it.
  const line = inLetters(
    answer.replace(/^\s*答案?[:：]|(?:[(（]|——?)(?!.*[不没错])\p{Script=Han}{2,3}[)）]?\s*$/gu, ''),
  )
  if (/^\p{Script=Han}{5,}$/u.test(line) && line === inLetters(standard)) return true
  // As a standard "x" is a letter; for "×" pupils type it.
  const verdict = /[a-z]/i.test(standard) ? -1 : verdictOf(plain(standard))
  if (verdict >= 0) {
    const said = verdictOf(plain(answer).replace(/^(?:答案?|[嗯我:,]|觉得|认为)+|[!啊呀吧哦]|(?:,|因为).*/gs, ''))
    return said < 0 ? null : said === verdict
  }
  const readings = new Set(given.flatMap((text) => waysToRead(standard, text)))
  const finding = eitherOf([...readings].map((reading) => readsRight(stem, standard, reading)))
  return finding === false && !ASKS_FOR_ORDER.test(stem) && isReordered(standard, answer) ? null : finding
}

export const ASKS_FOR_ORDER = /[从由].{1,3}到|依次|顺序|先后|排[列序]/

/** "黄河、长江" for "长江、黄河" or "长江和黄河": it takes a reader to tell whether their order was asked for. */
function isReordered(standard: string, answer: string): boolean {
  const inOrder = (text: string) => String(text.match(/[^、，,和与\s]+/g)?.sort())
  // "和平" is a single word.
  const isList = /[、和与]/.test(standard) && inOrder(standard).includes(',')
  return isList && inOrder(standard) === inOrder(answer)
}

function readsRight(stem: string, standard: string, answer: string): Finding {
  const { claim, conclusion } = saidIn(answer)
  const findingOf = (text: string) => {
    if (!text) return undefined
    const finding = isClaimed(stem, standard, text)
    return finding && partsOf(standard) === 1 && namesSeveral(text) ? null : finding
  }
  const [first, last] = [claim, conclusion].map(findingOf)
  return last || (first && last !== false) || (first || first === null || last === null ? null : false)
}

function isClaimed(stem: string, standard: string, answer: string): Finding {
  const written = plain(standard)
  // "六边形" answers "几边形" as "6" does.
  const wanted = plain(stem).includes(written.replace(/^[一二三四五六七八九十百]+/, '几'))
    ? withNumerals(written)
    : written
  const [, hour, mark, minute] = (/几[时点]|时刻|记时法/.test(stem) && /^(\d+)([:时])(\d+)分?$/.exec(wanted)) || []
  if (hour) {
    const on24 = (_: string, named: string) => `${(Number(named) % 12) + 12}`
    const written = answer.replace(/^(\D*\d\d?)[.;；](?=\d\d\D*$)/, '$1:')
    // A clock's face tells no half of the day, and who changes to 24 hours has to do it.
    const isOnFace = mark === '时' || /24 ?时/.test(stem)
    const inDay = isOnFace
      ? written
      : written.replace(/(?:下午|晚上).*/s, (said) => withNumerals(said).replace(/^..\s?(\d+)/, on24))
    if (plain(inDay) === wanted) return true
    const [finding, onFace] = [hour, Number(hour) - 12].map((named) =>
      matchesFigures(stem, `${named}时${minute}分`, named === hour ? inDay : written),
    )
    // "1:35" is also said in the afternoon.
    return finding === false && onFace && !isOnFace ? null : finding
  }
  if (/[①-⑨]/.test(standard)) return digitsOf(wanted) === digitsOf(plain(answer))
  const solutions = solutionsOf(stem, wanted.replace(/^直线(?=[xy]=)/, ''))
  if (solutions) return matchesSolutions(stem, solutions, answer)
  // "20 V" and "3m" are measured, unless the question calculates with m; "2a" is a term.
  const [, letter] = /^-?\d+([a-z])$/.exec(wanted) ?? []
  const isTerm = letter && new RegExp(`${letter}[-+]|[-+]\\d*${letter}(?![a-z/])`).test(plain(stem))
  if ((isFigures(wanted) && !isTerm) || /\d [AFJNVW]$/.test(standard)) return matchesFigures(stem, wanted, answer)
  if (/^(?=.*[a-zπ])(?=.*[()+\-*=\d])(?!.*[a-z]{3})[a-zπ\d()+\-*/=^.]+$/.test(wanted)) {
    // "15πcm²" at "____cm²" repeats the unit.
    const [, unit] = /(?:__|\(\))([a-z]{1,3}[23]?)(?![a-z])/.exec(plain(stem)) ?? []
    const mere = unit && plain(answer).endsWith(unit) && plain(answer).slice(0, -unit.length)
    return matchesTerm(stem, wanted, mere || answer)
  }
  return matchesWords(stem, standard, answer)
}

const BLANK = /_{2,}(?:\s*\([^)]*\))?/

/** As they are joined to the word before: some always mean the same word, others one of two. */
const CLEARLY_JOINED: Record<string, string> = { "'m": ' am', "'re": ' are', "'ve": ' have', "'ll": ' will' }
const JOINED = { is: "'s", has: "'s", had: "'d", would: "'d" }

const wordsOf = (text: string): string =>
  ` ${
    withComparisons(
      inAmerican(
        text
          .replace(/[‘’`′´]/g, "'")
          // As Pinyin is printed.
          .replaceAll('ɡ', 'g')
          .replaceAll('ɑ', 'a')
          // "zhŭ" for "zhǔ" looks alike.
          .normalize('NFD')
          .replaceAll('\u0306', '\u030c')
          .normalize('NFKC')
          .toLowerCase(),
      ),
    )
      .replace(/\b(?:can't|cannot)\b/g, 'can not')
      .replace(/\bwon't\b/g, 'will not')
      .replace(/n't\b/g, ' not')
      .replace(/'(?:m|re|ve|ll)\b(?!')/g, (short) => CLEARLY_JOINED[short])
      .replace(/−/g, '-')
      .replace(/[×*·]? ?(?:√|根号) ?/g, '√')
      .replace(/(?<![a-z])'([a-z ]+(?:'[a-z ]+)?)'(?![a-z])/g, ' $1 ')
      .match(/(?<![\p{L}\d])-\d+|'?[a-zà-öø-ǜ\d√]+(?:'(?![a-z]))?|[<>≤≥≠]|\p{Script=Han}/gu)
      ?.join(' ') ?? ''
  } `

/** Whether an answer is a piece of the solved sentence with the word that was sought: "can swim" of "My dog can swim." */
export const isPieceOf = (sentence: string, standard: string, answer: string): boolean =>
  /^[a-z' ]+$/i.test(standard) &&
  answer.length <= sentence.length &&
  wordsOf(answer).includes(wordsOf(standard)) &&
  wordsOf(sentence).includes(wordsOf(answer))

/** "东汉的名医华佗" says who it is, and "法国的巴黎" where. What is a calling itself has another before it only by guessing. */
const CALLING = /^\p{Script=Han}{0,5}[朝代汉唐宋元明清年国人家医圣僧士官]$/u
const ASKS_FOR_NAME = /谁|哪[位座部本]|叫什么/

const WORD_FRAME = new RegExp(`${FRAME.source}|写[成作]?|后面|接下来|这句诗?|横线上?`, 'g')

/** Two words that nothing but a mark parts. */
const LISTED =
  /^(?:[a-z'‘’]+[^\p{L}'‘’]+[a-z'‘’]+\P{L}?|[a-z'‘’]+[和或][a-z'‘’]+|(?!答)\p{Script=Han}{1,5}[、/;；\n ]\p{Script=Han}{1,5})$/iu

/** "把 am 改成 is" says "is", as "am → is" and "am-is" do. */
const MENDED = /^.*(?:改(?:[成为]|(?=[a-z]))|→|[—–-](?=\p{L}))/iu

/** "世界的世" and "坐改座" tell which character is meant. */
const TOLD = /^\p{Script=Han}{1,4}[的改](?=.$)/u

/** How English is explained in Chinese, which may use English words, "opening，mind后面加doing", and what Chinese is explained by. */
const EXPLAINED = {
  english: /[,，。;；].*\p{Script=Han}.*|\p{Script=Han}+/gisu,
  chinese: /[,，。;；](?=[^,，。;；]*[它是有了能会在用]).*/s,
}

/** Whether an answer goes on with what is true too: "兔，守株待兔", the next lines of a poem, or what the character means in "说通悦，愉快". */
function goesOn(stem: string, standard: string, answer: string): boolean {
  const [front, ...others] = answer.split(/[,，。;；]/)
  const isMeaning = (text: string) => /哪个字/.test(stem) && /^[\p{Script=Han}、]{2,}$/u.test(text)
  return (
    front.replace(/[“”]/g, '').trim() === standard &&
    !/或|还是|不是|不对|错/.test(answer) &&
    (standard.length > 3 || others.every((text) => !text || text.includes(standard) || isMeaning(text)))
  )
}

/** "漫画" names the "漫画书" of the question. */
const isShortFor = (answer: string, standard: string, stem: string): boolean =>
  answer.length > 1 && answer === standard.slice(0, -1) && stem.includes(standard)

/** "2+√3" has all the words of "2−√3", "(0,+∞)" those of "[0,+∞)", and "AB⊥CD" those of "AB∥CD". */
function hasSignsOf(standard: string, answer: string): boolean {
  const marks = /∞/.test(standard) ? /[-+()[\]]/g : /[-+±∥⊥]/g
  const [wanted, given] = [standard, answer].map((text) => plain(text).replaceAll('//', '∥').match(marks)?.join())
  return !/[√∛∞∥⊥]/.test(standard) || wanted === given
}

/** "变大" may say as much as "增大", but "湿度升高" not as much as "温度升高". */
function isSameChange(standard: string, answer: string): boolean {
  const [wanted, given] = [standard, answer].map((text) =>
    plain(text)
      .replace(/增[大加强多高]|变[大多强高长]|[升提]高|上升/g, '↑')
      .replace(/减[小少弱]|变[小少弱低短]|降低|下降/g, '↓'),
  )
  return /[↑↓]$/.test(wanted) && given.endsWith(wanted)
}

/** Words may stand in a repeated piece of the question, which is what lies next to its blank if it has one. */
function matchesWords(stem: string, standard: string, answer: string): Finding {
  const isCharacter = /^\p{Script=Han}$/u.test(standard)
  const mended = /[→-]/.test(standard) ? answer : answer.replace(MENDED, '').replace(isCharacter ? TOLD : '', '')
  if (mended !== answer) return matchesWords(stem, standard, mended)
  const wanted = wordsOf(standard)
  // Whoever sends back a sentence with its mistake has mended nothing.
  if (/错/.test(stem) && wordsOf(answer) !== wanted && wordsOf(stem).includes(wordsOf(answer))) return false
  const isEnglish = /^[\p{Script=Latin}\s'’]+$/u.test(standard)
  // "play加ing，playing" and "buy的过去式bought" end with it.
  const [last = ''] = /(?<![a-z'])[a-z']+$/i.exec(answer) ?? []
  if (wordsOf(last) === wanted && /[加去变后式词级形数]/.test(answer)) return true
  if (!isEnglish && (goesOn(stem, standard, answer) || isShortFor(plain(answer), standard, stem))) return true

  const isExplained = !/[没错或]|不(?!规则|可数|变|加)/.test(answer)
  const claim = wordsOf(isExplained ? answer.replace(EXPLAINED[isEnglish ? 'english' : 'chinese'], ' ') : answer)
  const given = claim.includes(wanted) ? claim : wordsOf(answer)
  const joined = wanted.replace(/^ ([a-z]+)/, (_, verb: string) => ` ${entryOf(JOINED, verb) ?? verb}`)
  // "It's" is "It is", but "Tom's" isn't "Tom is".
  const apart = wanted.replace(
    /(?<=^ (?:i|you|s?he|it|we|they|that|there) )'\w+/,
    (short) => Object.entries(JOINED).find(([, each]) => each === short)?.[0] ?? short,
  )
  // "More taller" and "most tallest" compare twice.
  const compared = wanted.trim()
  if (given === ` more${wanted}` && isComparative(compared)) return false
  if (given === ` most${wanted}` && isSuperlative(compared)) return false
  const found = [wanted, joined, apart].find((words) => given.includes(words))
  if (found) return (hasSignsOf(standard, answer) && isFramed(stem, standard, answer, given.split(found))) || null
  // "is widely spoken" may be as right as "is spoken"; "is not spoken" isn't.
  // Each word is taken where it first comes: to try all its places would take hours with a long answer.
  const spaced = wanted.trim().replace(/ (\S+)/g, ' (?:(?!not |never |been |being |$1 )[a-z]+ )*$1')
  if (/[a-z] [a-z]/.test(wanted) && new RegExp(` ${spaced} `).test(given)) return null
  // The youngest write in Pinyin what they can't write yet, others in traditional characters.
  const isSpelled = /^[\p{Script=Han} ]+$/u.test(wanted) && (/\p{Script=Latin}/u.test(answer) || !isSimplified(answer))
  // "去掉s" tells how to mend it.
  const isTold = isEnglish && /[加去]/.test(answer)
  // There are many ways to write "x = 1 或 x = 2", "公元前 221 年" and "东经 120°".
  const isOnScale = /^(?:公元前|[东西]经|[南北]纬)/.test(standard) && digitsOf(standard) === digitsOf(answer)
  const isFormula = /[=<>≤≥√∛π∞∥⊥]/.test(standard) && !GIVES_UP.test(answer)
  return isSpelled || isTold || isOnScale || isFormula || isSameChange(standard, answer) ? null : false
}

/** Whether nothing stands around the sought words but a frame and what the question says itself. */
function isFramed(stem: string, standard: string, answer: string, around: string[]): boolean {
  // From a quoted sentence one word is picked, and its others are no mere frame.
  const asked = stem.replace(/“[^”]*”/g, (quote) => (quote.includes(standard) ? '' : quote))
  const [before, after] = asked.split(BLANK).map(wordsOf)
  const isAlone = around.every((piece) => !piece)
  // "胰岛素、胰高血糖素" names two, though all its characters stand in the question; "立法、行政和司法" repeats what leads to it.
  const front = answer.slice(0, answer.indexOf(standard))
  const isLedTo = /\p{Script=Han}/u.test(front) && stem.includes(front) && !stem.includes(standard)
  if (after === undefined && !isAlone && !isLedTo && LISTED.test(answer)) return false
  const isRepeated = (piece: string, at: number) =>
    after === undefined ? before.includes(piece) : at ? after.startsWith(piece) : before.endsWith(piece)
  // In words of the question something may be said about the answer, but not denied.
  const isSaid = (words: string) =>
    /^(?!.*[a-z]{2})[^不没非无别\d]+$/.test(words) && Array.from(words).every((word) => before.includes(word))
  const isNamed = ASKS_FOR_NAME.test(stem) && !CALLING.test(standard)
  return around.every((piece, at) => {
    const words = piece.replaceAll(' ', '').replace(WORD_FRAME, '')
    // "子曰：" leads in a quotation.
    const isLeadIn = /^\p{Script=Han}{1,4}[曰说]$/u.test(words) || (isNamed && CALLING.test(words))
    return !words || isSaid(words) || isLeadIn || isRepeated(` ${piece.trim()} `, at)
  })
}
