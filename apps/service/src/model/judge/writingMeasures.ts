import { COUNTED_BY, MEASURES, PEOPLE } from '#seed/proof/measures.ts'
import type { TextWord } from './wordKinds.ts'

const isNumber = ({ text }: TextWord | undefined = NONE) =>
  /[一两二三四五六七八九十百几多]$/.test(text) && !/^[第万]/.test(text)
const NONE: TextWord = { text: '。', kinds: '', start: 0 }
const isName = ({ text, kinds }: TextWord) =>
  (/n/.test(kinds) && !/[dp]/.test(kinds)) || (text.length > 1 && COUNTED_BY.has(text))
/** 蓝色的, 感人的, 圆圆的 */
const isLook = ({ text, kinds }: TextWord) => /色$|^(.)\1$/.test(text) || kinds.startsWith('a')
const isVerb = ({ kinds }: TextWord) => /^v+$/.test(kinds)
/** 画了一个小鸟, 变成两个小白兔 */
const MADE = /[画捏剪折叠做堆刻雕像扮]|变成/

/** Behind them a name has ended; 鱼 + 刺, 书 + 摊 and 高铁 + 检修工 are other things. */
const isEnd = ({ text, kinds }: TextWord) =>
  !/[一-龥]/.test(text) ||
  (text.length > 1
    ? !/n/.test(kinds) && kinds !== '' && !/^(?:似的|一样|一般|般的)$/.test(text)
    : /^[dpcruf]+$/.test(kinds) || '立长开挂飞跑走停是有给来去叫坐站躺掉趴蹲游跳爬躲'.includes(text))

/** So many words, at most, are read behind a measure word. */
const REACH = 20

/** 一把拉住小狗: they tell how something is done too. */
const OF_DEEDS = '把头口面场阵顶'

/** The thing that is counted: 黄牛 in 一头老黄牛, 天鹅 in 一只受伤的天鹅. Where it can't be told for sure there is none. */
function thingBehind(words: TextWord[], measure: string): string | undefined {
  const [first] = words
  if (!first || /^[puc]/.test(first.kinds) || /^[是有在像]/.test(first.text)) return
  if (/^d?v/.test(first.kinds)) {
    const clause = words.slice(0, 3)
    const end = clause.findIndex(({ text }) => text === '的' || !/[一-龥]/.test(text))
    return clause[end]?.text === '的' &&
      !/着/.test(first.text) &&
      !OF_DEEDS.includes(measure) &&
      !/^[^a]*v/.test(clause[end + 1]?.kinds ?? 'v')
      ? thingBehind(words.slice(end + 1), measure)
      : undefined
  }
  let name = ''
  for (const [at, word] of words.slice(0, 7).entries()) {
    const next = words[at + 1] ?? NONE
    if (!/[abdinstvz]/.test(word.kinds) && word.text !== '的') return
    if (/^[没有不]$|.[着了过]$/.test(word.text)) return
    if ((isVerb(word) || /p/.test(word.kinds)) && next.text !== '的') return
    // 一个轮子的卡车 has one wheel.
    if (isName(word) && next.text === '的' && !isLook(word)) return
    // 红窗花 is no 花
    const isPart =
      word.text.length === 1 && !name && at > 0 && !/[的新旧小大老红白黑黄古花肥]/.test(words[at - 1]!.text)
    // 那篇作文老师没有念
    if (name.length > 1 && COUNTED_BY.has(name) && !COUNTED_BY.has(name + word.text)) return
    name = isName(word) && !isPart && !(next.text === '的' && isLook(word)) ? name + word.text : ''
    // 那件老师布置的作业
    const clause = words.slice(at + 1)
    const end = clause.findIndex(({ text }) => !/[一-龥]/.test(text))
    const isOwned = clause.slice(0, end < 0 ? undefined : end).some(({ text }) => text === '的')
    if (name && !isName(next) && next.text !== '的') return isEnd(next) && !isOwned ? name : undefined
  }
  return
}

function countedBy(thing: string): string | undefined {
  const measures = COUNTED_BY.get(thing)
  if (measures) return measures
  // 一只纸飞机
  if (/^[纸布木泥铁石糖雪铜金银]|玩具|模型|塑料/.test(thing)) return
  if (PEOPLE.test(thing)) return `位名个${OF_DEEDS}`
  for (let start = 1; start < thing.length - 1; start++) {
    const measures = COUNTED_BY.get(thing.slice(start))
    if (measures) return measures
  }
  return /[树船]$/.test(thing) ? COUNTED_BY.get(thing.at(-1)!) : undefined
}

/** 一 + 张大 + 镜子: the measure word belongs to the number. */
const withMeasures = (words: TextWord[]): TextWord[] =>
  words.flatMap((word, at) =>
    isNumber(words[at - 1]) &&
    word.text.length === 2 &&
    MEASURES.includes(word.text[0]!) &&
    '大小新旧'.includes(word.text[1]!)
      ? [
          { text: word.text[0]!, kinds: 'q', start: word.start },
          { text: word.text[1]!, kinds: 'a', start: word.start + 1 },
        ]
      : word,
  )

/** Each measure word by which its thing isn't counted, with the right one: 一条牛. */
export function wrongMeasures(all: TextWord[]): { start: number; written: string; right: string }[] {
  const words = withMeasures(all)
  return words.flatMap(({ text, start }, at) => {
    const before = words[at - 1]
    const isThis = /^[这那每]$/.test(before?.text ?? '')
    if (
      text.length > 1 ||
      !MEASURES.includes(text) ||
      !(isNumber(before) || (isThis && !`个${OF_DEEDS}`.includes(text)))
    )
      return []
    const thing = thingBehind(words.slice(at + 1, at + REACH), text)
    const measures = thing && countedBy(thing)
    // 一只黑，一只花
    if (!measures || measures.includes(text) || (thing === '花' && '只条'.includes(text))) return []
    if (
      text === '个' &&
      (!COUNTED_BY.has(thing) || words.slice(Math.max(0, at - 4), at).some((word) => MADE.test(word.text)))
    )
      return []
    return [{ start, written: text, right: measures[0]! }]
  })
}

/** Where a number stands right before its thing: 捡到一钱包, but not 溅了一桌子. */
export function missingMeasures(words: TextWord[]): { start: number; right: string }[] {
  return words.flatMap(({ text, start }, at) => {
    const before = words[at - 1]
    // 一可爱的小狗
    const look = words[at + 1]?.text === '很' ? at + 2 : at + 1
    const isLooks = words[look + 1]?.text === '的' && (/^[^nv]*[az]/.test(words[look]!.kinds) || isLook(words[look]!))
    const behind = isLooks ? look + 2 : at + 1
    const isDone = /v/.test(before?.kinds ?? '') || /^[了着]$/.test(before?.text ?? '')
    if (!/^[一两三五七八九十几]$/.test(text) || !isDone) return []
    const [thing, next] = [words[behind]?.text ?? '', words[behind + 1] ?? NONE]
    const isSure = /^[^桌]{2}/.test(thing) && !/[一-龥]/.test(next.text)
    const counted = isSure ? thing : isLooks && thingBehind(words.slice(behind, behind + REACH), '')
    const measures = counted && COUNTED_BY.get(counted)
    return measures ? [{ start: start + 1, right: measures[0]! }] : []
  })
}
