// What a clause denies. Whoever looks for something in a pupil's words asks here whether it counts.
import { inLetters, pairsOf } from './wording.ts'

export const CLAUSE_ENDS = /[，。；！？、,.;!?\s]|但是?|可是|然而|不过|却/
/** "不是因为怕晒，才躲进壳里" is one claim, "不是，还指痕迹" are two. */
const GOES_ON = /(?<!不是的?)[，,](?=[也又还才或])/g
/** How far is read around a place, so that a text without ends takes no longer. */
const NEARBY = 40
/** How many characters may stand between "没有" and what it denies. */
const REACH = 4

/** They look like a denial of what follows, but aren't. */
const HARMLESS = [
  '是不是|不是没有?|并非没有?|没有不|无不|不[能可会得]不|[有能会要]不[有能会要]|有没有?',
  '不(?:管|论|仅|但|光|只|单|断|停(?![止下])|时|久|同|慎|禁|小心|得不|由得|得了|由自主|约而同|知不觉|知道|声不响|好意思|一会儿?)',
  '[恨巴]不得|[忍止禁]不住|[说数]不[出清尽]的?|毫不犹豫|二话[不没]说|差不多|了不起|没事|[淹沉埋]没|没多久|无论|非常|[特区分]别|别[人的处]',
  '不然|看不[见到清]的',
  '没有?什么[^,，]{0,3}比|没想到|没等|还没有?(?:开始|动手|做|画|写)',
  // Who doesn't harm something is for it, and knows the harm.
  '(?:不|别|没有?)[^,，]{0,4}(?:吵|吓|惊|(?<![悲哀忧])伤(?![心感])|打扰|影响|妨碍|破坏|阻碍)',
].join('|')
const DENIALS = [
  '(?<firm>不(?:太|够|大|很|怎么|愿意?|肯|想)?|没有?(?=[看听想弄搞]?(?:懂|明白|清楚)))',
  '不[会能可想要让敢应]|没有?|未能?|毫无|无法?|难以|别|勿|莫|缺[乏少]|差一?点(?!儿?也)|假装|反义词|相反|阻碍|妨碍|破坏|失去|浪费|赶走',
].join('|')
const NEGATION = new RegExp(`${HARMLESS}|(?<denial>${DENIALS})`, 'g')
/** Behind these something else is said. */
const TURNS = /[很就才又是而]|非常|所以|也要/

/** What was, what would be and what is only asked denies nothing: "以前没有", "没有规则就没有安全". */
const SUPPOSED =
  /如果|要是|假[如若]|除非|以前|原来|本来|过去|原先|当时|(?:没有?|不|离开|缺).*(?:就|便|那么|才|(?<!不)怎么)|(?:没有?|不)(?:留|这样).{0,4}(?<!不)会/
/** "不是那条绿色的小虫咬的" rejects all up to its end, or up to what is so instead. */
const REJECTS = /(?<!是)(?:不(?:会|能|可能|应该?)?(?:是|等于|属于|算|叫|指)|并非|≠)(?!没)(?!.*(?:[而就却]是|是因为)).*$/
/** "5不对", "x=-9(舍去)", "专心也没有" */
const REJECTED =
  /^[^,，]{0,2}(?:[也都并还完全根本]*(?:没有?了?$|不(?:对|行|够|足|是的?$))|是错的?|错了?$|[(（]?舍(?:去|[)）])|不符?合题意)/
/** "不是5吗", "不是5就是6" */
const OPEN = /吗|^.{0,6}就是/

const textBefore = (text: string, start: number) => text.slice(Math.max(0, start - NEARBY), start)
const lastClauseIn = (text: string) => text.split(CLAUSE_ENDS).at(-1)!
const restOfClause = (text: string, end: number) => text.slice(end, end + NEARBY).split(CLAUSE_ENDS)[0]

const SENTENCE_ENDS = /[。！？!?]/
const DENIED = /(?:不是|并非)(?:因为)?([^，,；;。！？!?]+)/g

/** Whether a text says so. A few characters may only name something ("不是米粒，蚂蚁搬的"), unless a clause is or ends like them. */
function isClaimed(claim: string, text: string): boolean {
  const letters = inLetters(claim)
  if (letters.length > 4) return pairsOf(claim).every((pair) => text.includes(pair))
  const clauses = text.split(CLAUSE_ENDS).map(inLetters)
  return clauses.some((clause) => clause === letters || (letters.length > 2 && clause.endsWith(letters)))
}

/**
 * Whether the last sentence denies what is so: "不是因为汽车太多，它们过不去" is wrong to its end. "不是小鸟，虫子咬的" denies something else,
 * and "不是汽车太多，是…" goes on with another claim.
 */
export function deniesTruth(text: string, truth: string): boolean {
  const sentence = textBefore(text, text.length).split(SENTENCE_ENDS).at(-1)!
  const denials = Array.from(sentence.matchAll(DENIED))
  const affirmed = truth.replace(DENIED, '')
  const denied = truth.match(DENIED)?.join('，') ?? ''
  return denials.some(({ 0: denial, 1: claim, index }) => {
    const [turned] = /^.*(?:(?<!不)是|其实|应该)/.exec(claim + sentence.slice(index + denial.length)) ?? []
    // The truth may have an "是" of its own: "不是说的是扣子".
    if (turned) return affirmed.split(SENTENCE_ENDS).some((each) => inLetters(each).includes(inLetters(turned)))
    return isClaimed(claim, affirmed) && !isClaimed(claim, denied)
  })
}

/** Whether a text takes back what the truth denies: "不是没有念" where he didn't, "不是它不是真的钓竿" where it is none. */
export const deniesDenial = (text: string, truth: string): boolean =>
  Array.from(text.matchAll(DENIED)).some(
    ([, claim]) => /^.{0,4}[不没]/.test(claim) && inLetters(truth).includes(inLetters(claim)),
  )

/**
 * How the clause around a place denies what stands there. Firmly by "不是虫子咬的" and "不高兴"; "没有太阳了" and "不能吵到别人" still
 * speak of the sun and of noise, which may be all that was asked. With the right answer as `truth` a denial of that reaches further.
 */
export function denialOf(text: string, start: number, end: number, truth = ''): 'firm' | 'loose' | undefined {
  const before = textBefore(text, start).trimEnd()
  const clause = lastClauseIn(before)
  const after = restOfClause(text, end)
  if (OPEN.test(after)) return undefined
  if (REJECTS.test(lastClauseIn(before.replace(GOES_ON, ''))) || REJECTED.test(after)) return 'firm'
  if (truth && deniesTruth(text.slice(0, start), truth)) return 'firm'
  if (SUPPOSED.test(clause)) return undefined
  for (const { index, 0: said, groups = {} } of `${clause}${text.slice(start, end)}${after}`.matchAll(NEGATION)) {
    const gap = clause.slice(index + said.length)
    // It may reach into the place: "没有气" has "有气", "不想念" has "想念".
    if (!groups.denial || index >= clause.length || gap.length > REACH || TURNS.test(gap)) continue
    return groups.firm && /^[看听想弄搞]?$/.test(gap) ? 'firm' : 'loose'
  }
  return undefined
}

const holdsDenial = (text: string) => Array.from(text.matchAll(NEGATION)).some(({ groups }) => groups!.denial)

/** Whether all that a clause says is so. */
export const deniesNothing = (clause: string): boolean => SUPPOSED.test(clause) || !holdsDenial(clause)

export interface Finding {
  /** The place of the pattern in the list. */
  pattern: number
  said: string
  start: number
  end: number
  /** What else stands in its clause, without what other patterns found there. */
  beside: string
  /** Whether that denies anything. */
  isDoubtful: boolean
}

export function findingsOf(patterns: readonly RegExp[], text: string): Finding[] {
  const found = patterns.flatMap((each, pattern) =>
    Array.from(text.matchAll(each), ({ 0: said, index }) => ({
      pattern,
      said,
      start: index,
      end: index + said.length,
    })),
  )
  const rest = text.split('')
  for (const { start, end } of found) rest.fill(' ', start, end)
  return found.map((finding) => {
    const { start, end } = finding
    const clauseStart = start - lastClauseIn(textBefore(text, start)).length
    const beside = rest.slice(clauseStart, end + restOfClause(text, end).length).join('')
    return { ...finding, beside, isDoubtful: holdsDenial(beside) }
  })
}
