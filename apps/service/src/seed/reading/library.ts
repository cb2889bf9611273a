import { CLASSICAL_PASSAGES } from './classical.ts'
import { ENGLISH_PASSAGES } from './english.ts'
import { OLD_MASTERS } from './masters.ts'
import { MODERN_PASSAGES } from './modern.ts'
import type { Passage } from './shape.ts'
import { YEARS_1_TO_2 } from './years1to2.ts'
import { YEARS_3_TO_4 } from './years3to4.ts'
import { YEARS_5_TO_6 } from './years5to6.ts'
import { YEARS_7_TO_9 } from './years7to9.ts'
import { YEARS_10_TO_12 } from './years10to12.ts'

export const PASSAGES: Passage[] = [
  ...MODERN_PASSAGES,
  ...CLASSICAL_PASSAGES,
  ...OLD_MASTERS,
  ...ENGLISH_PASSAGES,
  ...YEARS_1_TO_2,
  ...YEARS_3_TO_4,
  ...YEARS_5_TO_6,
  ...YEARS_7_TO_9,
  ...YEARS_10_TO_12,
]
