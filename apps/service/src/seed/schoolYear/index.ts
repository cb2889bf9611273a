// What is taught when, as most classes have it. A line is a unit: its name, then its requirements in the order of
// teaching, by the names that they have in `packages/ui/data/source/examModes`. What is taught over several terms
// stands in the first whose pupils can answer the questions about it.
import { CHINESE, MATHEMATICS } from './chineseAndMaths.ts'
import { ENGLISH } from './english.ts'
import { BIOLOGY, CHEMISTRY, PHYSICS, SCIENCE } from './sciences.ts'
import { ETHICS, GEOGRAPHY, HISTORY } from './society.ts'

/** By subject. A stage that no line is about has no fixed years. */
export const SCHOOL_YEARS: Partial<Record<string, string>> = {
  语文: CHINESE,
  数学: MATHEMATICS,
  英语: ENGLISH,
  道法: ETHICS,
  历史: HISTORY,
  地理: GEOGRAPHY,
  科学: SCIENCE,
  物理: PHYSICS,
  化学: CHEMISTRY,
  生物: BIOLOGY,
}
