// What a chemical formula says: its atoms, and the masses that follow from them.
import { lowered } from './figures.ts'

const MASSES: Record<string, number> = {
  H: 1,
  C: 12,
  N: 14,
  O: 16,
  Na: 23,
  Mg: 24,
  Al: 27,
  S: 32,
  Cl: 35.5,
  K: 39,
  Ca: 40,
  Mn: 55,
  Fe: 56,
  Cu: 64,
  Zn: 65,
}

const countOf = (written: string) => Number(written.normalize('NFKC') || 1)

/** How many atoms of each element: `atomsOf('Ca(OH)₂')` is { Ca: 1, O: 2, H: 2 }. */
export function atomsOf(formula: string): Record<string, number> {
  const flat = formula.replace(/\(([^()]+)\)([₀-₉]+)/g, (_, group: string, times) => group.repeat(countOf(times)))
  const atoms: Record<string, number> = {}
  for (const [, symbol, count] of flat.matchAll(/([A-Z][a-z]?)([₀-₉]*)/g))
    atoms[symbol] = (atoms[symbol] ?? 0) + countOf(count)
  return atoms
}

/** How a formula writes the count behind a symbol: "₁₂", and nothing for 1. */
export const countBehind = (count: number): string => (count === 1 ? '' : lowered(count))

/** The sum that leads to the mass of a formula: "40 + 12 + 16 × 3". */
export const massSum = (formula: string): string =>
  Object.entries(atomsOf(formula))
    .map(([symbol, count]) => (count > 1 ? `${MASSES[symbol]} × ${count}` : `${MASSES[symbol]}`))
    .join(' + ')

/** What each element adds to it. */
export const partsOf = (formula: string): number[] =>
  Object.entries(atomsOf(formula)).map(([symbol, count]) => MASSES[symbol] * count)

export const massOf = (formula: string): number => partsOf(formula).reduce((sum, part) => sum + part, 0)

/** The masses that a question has to give: "相对原子质量：Ca 40，C 12，O 16". */
export const massesFor = (...formulas: string[]): string =>
  `相对原子质量：${Object.keys(atomsOf(formulas.join('')))
    .map((symbol) => `${symbol} ${MASSES[symbol]}`)
    .join('，')}`

/** How pupils write an amount as well. */
export const inUnit = (amount: number, unit: string): string[] => [`${amount} ${unit}`, `${amount}${unit}`]
export const inGrams = (grams: number): string[] => [`${grams}克`, `${grams} g`]
