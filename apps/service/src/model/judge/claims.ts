// What an answer claims, apart from the reasons for it, from what it denies and from what it takes back.

/** True and false, or null when it takes more than rules to tell. */
export type Finding = boolean | null

interface Said {
  /** What is put forward before or without a conclusion. */
  claim: string
  /** What follows a last "所以". */
  conclusion: string
  reasons: string
}

const STOP = ',，;；。!！?？\\n'

const PART = String.raw`(?:[a-z][\d₁₂]? ?[=＝] ?)?[-−]?\d[\d./]*[°%]?`
const MARK = '[,，、;；\\s]{1,2}'

/** A point, a row of figures and the solutions of an equation are one value: the marks between their parts end no clause. */
function withValuesWhole(answer: string, parts: number): string {
  if (parts < 2) return answer
  const row = new RegExp(
    `(?<![\\d./+−×÷*=＝^-] ?)${PART}(?:${MARK}${PART}){${parts - 1}}(?![\\d./]| ?[-+−×÷*=＝])(?!${MARK}${PART}(?! ?[-+−×÷*/=＝]))`,
    'gi',
  )
  return answer.replace(row, (value) => value.replace(/ ?[,，、;；] ?|(?<=\d[°%]?)\s(?=[a-z\d−-])/gi, '、'))
}

/** How many parts a value has: a row of four figures four, a single figure or a word one. */
export const partsOf = (standard: string): number => (/\d/.test(standard) ? standard.split(/[,，;；、或和]/).length : 1)

/**
 * The ways to read the marks between figures, where there are several: "3。5元" is one figure and "12。12本" says it twice, as
 * "8,272,200" and "7×5×6，210" do. The one that leads to the standard holds.
 */
export function waysToRead(standard: string, answer: string): string[] {
  // Blanks are one blank from here on, so that no pattern tries a run of them again and again.
  const inLines = answer.trim().replace(/\s+/g, (blanks) => (blanks.includes('\n') ? '\n' : ' '))
  const written = inLines.includes('\n')
    ? inLines.replace(/^\d{1,2}(?:[.、] |、)/gm, '').replace(/(?<![-−+×÷*/=＝,，;；:：])\n(?![-−+×÷*/=＝])/g, '；')
    : inLines
  const parts = partsOf(standard)
  const inDigits = (figure: string) => figure.replace(/[,， ]/g, '')
  const grouped = written
    .replace(/(?<![\d.,，])\d{1,3}([,， ])\d{3}(?:\1\d{3})*(?!\d)/g, inDigits)
    .replace(/^\d{1,4}(?:[, ]\d{4})+$/, inDigits)
  const ended = (text: string) => text.replace(/(?<=\d ?)。(?= ?\d)/g, '；')
  const mixed = written.replace(
    /(?<![\d./])(\d+)[ 又](\d+)[/／](\d+)(?=[^\d./]*$)/,
    (_, whole, top, bottom) => `${whole * bottom + Number(top)}/${bottom}`,
  )
  return [...new Set([written, grouped, ended(written), ended(grouped), mixed])].map((text) =>
    withValuesWhole(text, parts),
  )
}

export const eitherOf = (findings: Finding[]): Finding =>
  findings.includes(true) || (findings.includes(null) ? null : false)

/** "3条，不对，是4条" says 4 only. */
const TAKEN_BACK = new RegExp(
  `(?<=[^${STOP}\\s][${STOP}\\s]{1,3}(?:(?:哦|啊|呃|等等|等一下|我)[${STOP}\\s]{0,3}){0,2})(?:不对|不不|改一下|[写算说看想弄]?错了)[${STOP}\\s]*(?=[^${STOP}\\s])(?!因为|是因为)`,
  'g',
)

const ALL_TAKEN_BACK = new RegExp(`[${STOP}]\\s{0,3}(?:不对|[写算说看想弄]?错了)[${STOP}\\s]*$`)

function withoutTakenBack(answer: string): string {
  if (ALL_TAKEN_BACK.test(answer)) return ''
  const last = [...answer.matchAll(TAKEN_BACK)].at(-1)
  return last ? answer.slice(last.index + last[0].length) : answer
}

/** "不是5就是6" denies neither. */
const EITHER = new RegExp(`不是((?:(?!不是)[^${STOP}])+)[${STOP}]?就是`, 'g')

/** "5不对", "不是5", "≠5", "x=-9(舍去)" and ", not her". Whoever asks "不是5吗" denies nothing. */
const DENIED = new RegExp(
  [
    `(?<=^|[${STOP}])[^${STOP}]*(?:不对的?|不行|是错误?的?(?:答案)?|错了|不是(?:正确)?答案)(?=[${STOP}]|$)`,
    `(?<=^|[${STOP}])(?<question>[^${STOP}]*吗)`,
    `(?<!是|不)[而并可绝才也]?(?:对?肯定|一定|应该|当然)?(?:不(?:会|能|可能|应该?)?(?:是|等于|叫|选|填|用(?=[a-z\\d]))|怎么(?:可能|会)是|≠|并非)(?!不)(?:(?!所以|因此|∴)[^${STOP}是])*`,
    `[${STOP}][^\\S\\n]*not\\s[^${STOP}]*`,
    String.raw`[(（]?(?:[a-z][\d₁₂]?\s*[=＝]\s*)?(?<![\d./])[-−]?\d[\d./]{0,20}\s*[(（]?(?:舍去|舍(?=[)）])|不符?合题意)[)）]?`,
  ].join('|'),
  'gi',
)

/** "解：原式=13" and "我是这样算的：8+5=13" begin like written working, and say 13. */
const WORKING = new RegExp(
  `(?<=^|[${STOP}])(?:[^${STOP}:：\\d=＝]{0,9}(?:式|算|解|想|步|过程|思路|方法)[^${STOP}:：\\d=＝]{0,4}[:：]|解? ?原式 ?(?=[=＝]))+`,
  'g',
)

/** "12本（120÷10=12）" */
const SUM_IN_BRACKETS =
  /(?:（(?=[^）]{0,99}[\d)] ?[-−+×÷*])[-−+×÷*/\d.=＝ ()]{1,99}）|(?<=\p{L} ?)\((?=[^)]{0,99}\d ?[-−+×÷*])[-−+×÷*/\d.=＝ ]{1,99}\))(?= ?(?:$|[,，;；。]))/gu

const BECAUSE = /[(（]?(?:这?是?因为|由于|理由是?|原因是?|验算|(?<!经)检验|∵|\bbecause\b)/i
const TURNS = new RegExp(`(${BECAUSE.source}|所以|因此|因而|∴|综上|答案?[:：是为])`, 'i')

/** "7或1", "x₁=−7，x₂=7" and "1，我想还是7" name two results, "我想还是7" one. */
const OR =
  /或者?(?!许)|(?<!^我?(?:觉得|认为|感觉|[想猜]|应该|最后|答案)*)还是|要么|(?=[a-z][2₂] ?[=＝])(?<=[a-z][1₁] ?[=＝][^=＝]*)/i

export function namesSeveral(claim: string): boolean {
  const told = claim.split(OR).filter((text) => !isBlank(text))
  // "方差不变，还是11" names one.
  return told.length > 1 && told.every((text) => /\d/.test(text) === /\d/.test(claim))
}

const isBlank = (text: string) => !/[\p{L}\p{N}√×✓✗]/u.test(text)

export function saidIn(answer: string): Said {
  const said = withoutTakenBack(answer.replace(WORKING, ''))
    .replace(EITHER, '$1或')
    .replace(DENIED, '$<question>')
    .replace(SUM_IN_BRACKETS, '')
  const [claim, ...turns] = said.split(TURNS)
  const found: Said = { claim: isBlank(claim) ? '' : claim, conclusion: '', reasons: '' }
  for (let at = 0; at < turns.length; at += 2) {
    const [turn, text] = turns.slice(at, at + 2)
    if (isBlank(text)) continue
    if (BECAUSE.test(turn)) found.reasons += `${text};`
    else found.conclusion = text
  }
  // "因为每船坐4人，要4条" has its claim behind the reason.
  if (!found.claim && !found.conclusion) {
    const [reason, ...rest] = found.reasons.split(new RegExp(`[${STOP}]`))
    return { ...found, claim: rest.join(','), reasons: reason }
  }
  return found
}

/** What says no more than that here comes an answer. */
export const FRAME =
  /老师|嗯|改一下|不太?确定|[肯一]定|当然|好像|对吧|检查过了?|正确|答案?|结果|它的?|[上下后]一句|我的?|觉得|认为|猜|应该?|[还就]?是|为|填|选|用|叫做?|名叫|这[种个本部]|发明的|的|写的|[在里中]|[吧呀啊嘛啦哦了]|那|对吗|通过?|只有|[能要来]|最后|一个|[字词]|把|删除?|掉|theansweris|itshouldbe/g

/** "不知道", or one sound over and over. */
export const GIVES_UP =
  /^(?:我?(?:也|还|真的?)?(?:不知道(?!是?真)|不会(?![^做写算答解说想这题了啊呀\p{P}])|不懂(?!就)|不清楚|没学|忘(?!记[^了怎])|随便|(?:[看读]不懂(?:题目?)?|[想算做]不出来?|太难)了?(?=$|[\s\p{P}]))|([^\d\s]{1,3})\1{2,})/u

/** An answer without the words of the question that it begins a clause with, if figures are among them: "8张桌子一共坐56人" says 56. */
export function withoutCopies(given: string, asked: string): string {
  const clauses = given.split(/(?<=[,;。!?])/).map((clause) => {
    let end = 0
    while (end < clause.length && asked.includes(clause.slice(0, end + 1))) end++
    const copied = end < clause.length ? clause.slice(0, end).replace(/[-\d./]+$/, '') : clause
    const words = copied.replace(/[-\d.,:;。、!?/]/g, '')
    return /\d/.test(copied) && words.length > (/^\d/.test(copied) ? 2 : 1) ? clause.slice(copied.length) : clause
  })
  const own = clauses.join('')
  return /\d/.test(own) ? own : given
}
