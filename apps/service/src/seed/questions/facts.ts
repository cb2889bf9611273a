// What history, geography and ethics often ask: what came first, and what something is called.
import { cellsOf } from '#domain/texts.ts'
import type { Dice } from '#server/random.ts'
import type { Asked, Step } from './pattern.ts'
import type { RowLayers } from './rows.ts'

interface Course {
  id: string
  topic: string
  /** A line for each event, "英国颁布《权利法案》 | 1689 年", the earliest first; eight or more give 100 drawings. */
  events: string
  /** What to hold on to when putting them in order. */
  hint: string
  layers: [intent: string, trap: string, insight: string]
}

/** "公元前 221 年" and "1927 年 8 月 1 日" as numbers that can be compared. */
function whenOf(time: string): number {
  const [, year, month = 0, day = 0] = /(\d+) 年(?: (\d+) 月)?(?: (\d+) 日)?/.exec(time)!.map((part) => part ?? 0)
  return time.includes('公元前') ? -year! : Number(year) + Number(month) / 100 + Number(day) / 10_000
}

/** What `drawn` takes: three events to put in order. Easy ones lie apart, demanding ones close together. */
export const inOrderOfTime = ({ id, topic, events, hint, layers: [intent, trap, insight] }: Course) => {
  const table = cellsOf(events) as [event: string, time: string][]
  const times = new Map(table)
  const names = [...times.keys()]
  const placeOf = (event: string) => names.indexOf(event)
  const apart = names.length - 2
  return {
    id,
    topic,
    few: Math.min(100, apart * (apart - 1) * (apart - 2)),
    figures: (dice: Dice, step: Step): [string, string, string] => {
      for (;;) {
        const drawn = [dice.pick(names), dice.pick(names), dice.pick(names)] as [string, string, string]
        const [first, second, third] = drawn.map(placeOf).sort((one, other) => one - other) as [number, number, number]
        const nearest = Math.min(second - first, third - second)
        if (nearest > (step === 0 ? 1 : 0) && (step < 2 || third - first <= 4)) return drawn
      }
    },
    ask: (...three: [string, string, string]): Asked => {
      const sorted = [...three].sort((one, other) => placeOf(one) - placeOf(other)) as [string, string, string]
      const [first, second, third] = sorted.map((event) => '①②③'.charAt(three.indexOf(event)))
      const right = `${first}${second}${third}`
      const told = sorted.map((event) => `${event}（${times.get(event)}）`)
      return {
        content: `${three.map((event, place) => `${'①②③'[place]} ${event}。`).join('')}按时间先后，应怎样排列？`,
        options: [right, `${second}${first}${third}`, `${first}${third}${second}`, `${third}${second}${first}`],
        answer: right,
        keys: [['按时间先后', hint]],
        analysis: `<p>${told.join('，')}。顺序是 <b>${right}</b>。</p>`,
        slips: [
          [`${second}${first}${third}`, '时间混淆', `前两件的先后错了：${told[0]}在前，${told[1]}在后。`],
          [`${first}${third}${second}`, '时间混淆', `后两件的先后错了：${told[1]}在前，${told[2]}在后。`],
          [`${third}${second}${first}`, '时间混淆', '这是从晚到早，顺序反了。'],
        ],
        layers: [
          '把三件史事按先后排列。',
          intent,
          `- 史事的先后\n- 易错：${trap}`,
          hint,
          `1. 最早的是${told[0]}。\n2. 其次是${told[1]}，最后是${told[2]}。\n3. 排成 **${right}**。`,
          insight,
        ],
      }
    },
    proves: (answer: string, ...three: [string, string, string]) => {
      const moments = [...answer].map((sign) => whenOf(times.get(three['①②③'.indexOf(sign)])!))
      return moments.every((moment, place) => !place || moments[place - 1] < moment)
    },
  }
}

/**
 * A name to write down: the question, a piece of it and what to think of there, the name ("半两钱/半两" where it has several)
 * and its reason, then two usual mistakes, each with what it really is. The layers are those of the whole list, without the
 * steps.
 */
export const named =
  (cause: string, [statement, intent, points, rule, insight]: RowLayers) =>
  (
    stem: string,
    key: string,
    hint: string,
    names: string,
    reason: string,
    wrong: string,
    flaw: string,
    other: string,
    fault: string,
  ): Asked => {
    const [name = '', ...others] = names.split('/')
    return {
      content: stem,
      answer: name,
      answers: others,
      ways: [`${name}。`, `是${name}`, name.replace(/[《》]/g, ''), ...others],
      keys: [[key, hint]],
      analysis: `<p>${reason}答案是 <b>${name}</b>。</p>`,
      slips: [
        [wrong, cause, flaw],
        [other, cause, fault],
      ],
      layers: [statement, intent, points, rule, `1. ${hint}\n2. ${reason}\n3. 写下 **${name}**。`, insight],
    }
  }
