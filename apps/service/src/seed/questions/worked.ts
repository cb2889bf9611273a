import type { Asked } from './pattern.ts'
import type { RowLayers } from './rows.ts'

/** `sum` is the term with its figures, `rule` the formula in words, `points` what it belongs to and its trap. */
export const worked = (
  content: string | string[],
  [sum, answer, unit]: [sum: string, answer: number | string, unit: string],
  keys: Asked['keys'],
  slips: Asked['slips'],
  [statement, intent, points, rule, insight]: RowLayers,
): Asked => {
  const result = `${answer} ${unit}`.trim()
  return {
    content,
    answer,
    ways: [result, `${sum} = ${result}`],
    keys,
    analysis: `<p>${rule}</p><p>${sum} = <b>${result}</b>。</p>`,
    slips,
    layers: [
      statement,
      intent,
      points,
      rule,
      `1. ${keys.find(([text]) => [content].flat().every((stem) => stem.includes(text)))?.[1] ?? rule}\n2. ${sum} = **${result}**。`,
      insight,
    ],
  }
}
