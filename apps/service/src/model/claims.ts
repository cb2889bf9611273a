// What an answer claims, apart from the reasons for it, from what it denies and from what it takes back.

/** True and false, or null when it takes more than rules to tell. */
export type Finding = boolean | null

export interface Said {
  /** What is put forward before or without a conclusion. */
  claim: string
  /** What follows a last "所以". */
  conclusion: string
  reasons: string
}

const STOP = ',，;；。!！?？\\n'

/** "3条，不对，是4条" says 4 only. */
const TAKEN_BACK = new RegExp(
  `^.*[^${STOP}\\s][${STOP}\\s]+(?:(?:哦|啊|呃|等等|等一下|我)[${STOP}\\s]*)*(?:不对|不不|[写算说看想弄]?错了)[${STOP}\\s]*(?=[^${STOP}\\s])(?!因为|是因为)`,
  's',
)

/** "不是5就是6" denies neither. */
const EITHER = new RegExp(`不是((?:(?!不是)[^${STOP}])+)[${STOP}]?就是`, 'g')

/** "5不对", "不是5", "≠5", "x=-9(舍去)" and ", not her". Whoever asks "不是5吗" denies nothing. */
const DENIED = new RegExp(
  [
    `(?<=^|[${STOP}])[^${STOP}]*(?:不对|不行|是错的?|错了)(?=[${STOP}]|$)`,
    `(?<=^|[${STOP}])(?<question>[^${STOP}]*吗)`,
    `(?<!是|不)[而并可绝才也]?(?:对?肯定|一定|应该|当然)?(?:不(?:会|能|可能|应该?)?(?:是|等于|叫|选|填|用(?=[a-z\\d]))|≠|并非)(?!不)[^${STOP}是]*`,
    `[${STOP}][^\\S\\n]*not\\s[^${STOP}]*`,
    String.raw`[(（]?(?:[a-z][\d₁₂]?\s*[=＝]\s*)?(?<![\d./])[-−]?\d[\d./]{0,20}\s*[(（]?(?:舍去|舍(?=[)）])|不符?合题意)[)）]?`,
  ].join('|'),
  'gi',
)

/** "解：原式=13" begins like written working, and says 13. */
const WORKING = /^\s*(?:解\s*[:：]?)?\s*原式\s*(?=[=＝])/

const BECAUSE = /[(（]?(?:这?是?因为|由于|理由是?|原因是?|∵|\bbecause\b)/i
const TURNS = new RegExp(`(${BECAUSE.source}|所以|因此|因而|∴|综上|答案?[:：是为])`, 'i')

const isBlank = (text: string) => !/[\p{L}\p{N}√×✓✗]/u.test(text)

export function saidIn(answer: string): Said {
  const said = answer
    .replace(WORKING, '')
    .replace(TAKEN_BACK, '')
    .replace(EITHER, '$1或')
    .replace(DENIED, '$<question>')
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
  /答案?|结果|它的?|[上下后]一句|我的?|觉得|认为|猜|应该?|就?是|为|填|选|用|叫做?|名叫|这[种个本部]|发明的|的|写的|[在里中]|吧|呀|嘛|那|对吗|通过?|只有|[能要来]|最后|一个|[字词]|把|删除?|掉|theansweris/g

export const GIVES_UP =
  /^我?(?:也|还|真的?)?(?:不知道(?!是?真)|不会(?![^做写算答解说想这题了啊呀\p{P}])|不懂(?!就)|不清楚|没学|忘(?!记[^了怎])|随便)/u
