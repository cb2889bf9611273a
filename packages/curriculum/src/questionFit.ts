// Which kinds of questions a requirement allows, and the ladders that offer the fewest others.
import { type Item, type Need, type Rules, STAGES, type Step } from './modeRecords.ts'

function fitsIn(rules: Rules, item: Item): (step: Step) => boolean {
  const texts = item.directions.flatMap(({ canDo, elements }) => [canDo, ...elements.map(({ text }) => text)])
  const wording = [item.branch, item.topic, item.name, item.clause, ...texts].join('|')
  const isMet = ({ stage, words }: Need) => {
    const isOldEnough = !stage || STAGES.indexOf(item.stage) >= STAGES.indexOf(stage)
    return isOldEnough && (!words.length || words.some((word) => wording.includes(word)))
  }
  // Each once, though many ladders ask for it.
  const barred = new Set([...rules.needs].filter(([, need]) => !isMet(need)).map(([kind]) => kind))
  return (step) => !step.some((kind) => barred.has(kind))
}

/** What the rows of an item's elements ask that can't be asked there. */
export function misfitsOf(rules: Rules, item: Item): Step[] {
  const fits = fitsIn(rules, item)
  return item.directions
    .flatMap(({ elements }) => elements)
    .flatMap(({ ladder, extras }) => [...ladder, ...extras.map(({ step }) => step)])
    .filter((step) => !fits(step))
}

/** Elements with a ladder of their own keep it, and still take a turn. */
export function handOutLadders({ directions }: Item, cycle: Step[][], start: number): void {
  for (const [turn, element] of directions.flatMap(({ elements }) => elements).entries()) {
    if (!element.ladder.length) element.ladder = cycle[(start + turn) % cycle.length]
  }
}

/** The first of the starts with the fewest misfits. */
export function fittingStart(rules: Rules, item: Item, cycle: Step[][]): number {
  const fits = fitsIn(rules, item)
  const misfits = cycle.map((ladder) => ladder.filter((step) => !fits(step)).length)
  const taking = item.directions.flatMap(({ elements }) => elements).map(({ ladder }) => !ladder.length)
  const totals = cycle.map((_, start) =>
    taking.reduce((sum, takes, turn) => sum + (takes ? misfits[(start + turn) % cycle.length] : 0), 0),
  )
  return totals.indexOf(Math.min(...totals))
}
