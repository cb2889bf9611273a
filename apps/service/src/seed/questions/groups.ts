// Patterns that ask which of some things belongs to a group: two hand-written lists give hundreds of questions.
import { cellsOf } from '#domain/texts.ts'
import type { Dice } from '#server/random.ts'
import type { Asked, Step } from './pattern.ts'
import type { RowLayers } from './rows.ts'

interface Group {
  id: string
  topic: string
  /** The stem, with the piece of it that tells the group and what to think of there. */
  asks: [stem: string | string[], key: string, hint: string]
  /** A line for each thing, "铁钉 | 铁钉是铁做的。", the easiest first. What it says has to suit right and wrong options alike. */
  belong: string
  others: string
  cause: string
  layers: RowLayers
}

const linesOf = (list: string) => cellsOf(list) as [thing: string, reason: string][]

/** What `drawn` takes: one thing that belongs and two others. The easy ones come from the first half of both lists. */
export const whichBelongs = ({ id, topic, asks: [stem, key, hint], cause, layers, ...lists }: Group) => {
  const [belong, others] = [linesOf(lists.belong), linesOf(lists.others)]
  const reasons = new Map([...belong, ...others])
  const upTo = (list: unknown[], step: Step) => Math.ceil((list.length * (step + 2)) / 4)
  const [fitting, rest] = [upTo(belong, 0), upTo(others, 0)]
  const [statement, intent, points, rule, insight] = layers
  return {
    id,
    topic,
    few: Math.min(100, (fitting * rest * (rest - 1)) / 2),
    figures: (dice: Dice, step: Step): [string, string, string] => {
      const first = dice.whole(0, upTo(others, step) - 2)
      const second = dice.whole(first + 1, upTo(others, step) - 1)
      return [belong[dice.whole(0, upTo(belong, step) - 1)][0], others[first][0], others[second][0]]
    },
    ask: (right: string, wrong: string, other: string): Asked => ({
      content: stem,
      options: [right, wrong, other],
      answer: right,
      keys: [[key, hint]],
      analysis: `<p>${reasons.get(right)}选：<b>${right}</b></p>`,
      slips: [wrong, other].map((thing) => [thing, cause, reasons.get(thing)!]),
      layers: [statement, intent, points, rule, `1. ${hint}\n2. ${reasons.get(right)}\n3. 选：**${right}**`, insight],
    }),
    proves: (answer: string) => !others.some(([thing]) => thing === answer),
  }
}
