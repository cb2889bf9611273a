import type { TheoremLevel } from '#domain/theorems.ts'
import { ALGEBRA } from './catalogue/algebra.ts'
import { CALCULUS } from './catalogue/calculus.ts'
import { COUNTING } from './catalogue/counting.ts'
import { INEQUALITY } from './catalogue/inequality.ts'
import { NUMBERS } from './catalogue/numbers.ts'
import { PLANE } from './catalogue/plane.ts'
import { SPACE } from './catalogue/space.ts'
import { TRIGONOMETRY } from './catalogue/trigonometry.ts'
import type { TheoremDef, TheoremModule } from './catalogue/written.ts'

export const THEOREM_MODULES: readonly TheoremModule[] = [
  ALGEBRA,
  INEQUALITY,
  PLANE,
  TRIGONOMETRY,
  NUMBERS,
  COUNTING,
  SPACE,
  CALCULUS,
]

export const THEOREMS: readonly TheoremDef[] = THEOREM_MODULES.flatMap(({ theorems }) => theorems)

export const countOfLevel = (theorems: readonly TheoremDef[], level: TheoremLevel): number =>
  theorems.filter((theorem) => theorem.level === level).length

export const LEVEL_COUNTS = {
  A: countOfLevel(THEOREMS, 'A'),
  B: countOfLevel(THEOREMS, 'B'),
  C: countOfLevel(THEOREMS, 'C'),
}

const THEOREM_OF_ID = new Map(THEOREMS.map((theorem) => [theorem.id, theorem]))

export const findTheorem = (id: string | null | undefined): TheoremDef | null =>
  THEOREM_OF_ID.get(id?.trim() ?? '') ?? null

export function moduleOfTheorem(id: string): TheoremModule | null {
  const theorem = findTheorem(id)
  return (theorem && THEOREM_MODULES.find(({ theorems }) => theorems.includes(theorem))) ?? null
}
