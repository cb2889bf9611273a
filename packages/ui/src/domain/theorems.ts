import { entryOf, type Table } from './lookup.ts'

export type TheoremLevel = 'A' | 'B' | 'C'

/** In the order in which a group lists its theorems. */
export const THEOREM_LEVEL_META: Table<TheoremLevel, { label: string; short: string; hint: string }> = {
  A: { label: 'A 核心精训', short: 'A 精训', hint: '会陈述、会证、会辨条件、会迁移 · 必须写反例' },
  B: { label: 'B 识别型', short: 'B 识别', hint: '知道条件结论与触发词，不要求完整证明' },
  C: { label: 'C 了解型', short: 'C 了解', hint: '知道名称、用途、大致条件即可' },
}

export interface TheoremStep {
  key: string
  label: string
  /** What the pupil can do after the step. */
  hint: string
  /** What its practice questions test. */
  practice: string
}

const THEOREM_STEPS: Readonly<Record<TheoremLevel, readonly TheoremStep[]>> = {
  A: [
    {
      key: 'guess',
      label: '猜一猜',
      hint: '能说出这条定理成立需要哪些条件',
      practice: '只考「需要什么条件」：给一个具体情境，让学生判断缺哪一条就不能用这条定理',
    },
    {
      key: 'conditions',
      label: '精读条件',
      hint: '能指出缺哪一条限定词，结论就不成立',
      practice: '考「条件缺一条会怎样」：给一个只差一条限定词的情境，让学生判断结论还成不成立',
    },
    {
      key: 'proof',
      label: '证明拆解',
      hint: '能说出证明主线每一步靠的是哪个条件',
      practice: '考「为什么必须走这一步」：把证明主线里的某一步摆出来，问它靠的是哪个条件',
    },
    {
      key: 'example',
      label: '正例反例',
      hint: '能举一个能用的正例、一个缺条件的反例',
      practice: '考「正例与反例的区分」：并给两个情境，一个条件齐全、一个缺条件，让学生挑出能用的那个',
    },
    {
      key: 'apply',
      label: '分层应用',
      hint: '能先判断该不该用，再算出结果',
      practice: '考「标准题里怎么用」：条件齐全，先判断该不该用这条定理，再套用求出一个确定的值',
    },
    {
      key: 'archive',
      label: '错题自查',
      hint: '能说出自己最可能误用的地方（错题本只收拍照上传，本页不自动归档）',
      practice: '考「易错复现」：把这条定理最典型的误用放进题面（条件看着够、其实缺一条），看学生能否识破',
    },
  ],
  B: [
    {
      key: 'statement',
      label: '写条件与结论',
      hint: '能不看原文说出条件与结论',
      practice: '考「条件与结论对不对」：给一个被改动过的陈述（换掉一个限定词），让学生指出哪里不成立',
    },
    {
      key: 'triggers',
      label: '写触发词',
      hint: '能说出 2—3 个「看到就该想到它」的题面信号',
      practice: '考「题面信号识别」：给一个情境，让学生判断该不该想到这条定理，并说出题面里的哪个信号起作用',
    },
    {
      key: 'recognize',
      label: '做识别题',
      hint: '能判断该不该用；不能用要说清缺哪个条件',
      practice: '考「该不该用」：给一个情境，判断能不能用这条定理；若不能用，要能说出缺哪个条件',
    },
  ],
  C: [
    {
      key: 'note',
      label: '一条笔记',
      hint: '能说出名称、用途、条件和一两个典型场景',
      practice: '只考「该不该用」：给一个具体情境，让学生判断这条定理能不能在这里用（不要求证明、不要求计算）',
    },
  ],
}

/** Days until the next review, by rung. */
export const THEOREM_REVIEW_LADDER_DAYS: readonly number[] = [1, 3, 7, 14, 30, 60]

export function theoremStepsOfLevel(level: string): readonly TheoremStep[] {
  return entryOf(THEOREM_STEPS, level) ?? THEOREM_STEPS.C
}

/** The first step of the level that isn't finished; null when all are. */
export function nextTheoremStep(
  level: string,
  finishedKeys: readonly string[],
): { step: TheoremStep; index: number } | null {
  const steps = theoremStepsOfLevel(level)
  const index = steps.findIndex((step) => !finishedKeys.includes(step.key))
  return index < 0 ? null : { step: steps[index], index }
}

/** The next rung of the review ladder and the days until then; no days when the ladder is climbed. */
export function theoremReviewStep(rung: number | null | undefined): { ladder: number; intervalDays: number | null } {
  const top = THEOREM_REVIEW_LADDER_DAYS.length
  const current = rung && Number.isFinite(rung) ? Math.max(0, Math.floor(rung)) : 0
  if (current >= top) return { ladder: top, intervalDays: null }
  return { ladder: current + 1, intervalDays: THEOREM_REVIEW_LADDER_DAYS[current] }
}

export function sortTheoremsByLevel<T extends { level: string }>(group: { theorems: readonly T[] }): T[] {
  const order = Object.keys(THEOREM_LEVEL_META)
  const rank = ({ level }: T) => (order.includes(level) ? order.indexOf(level) : order.length)
  return [...group.theorems].sort((one, other) => rank(one) - rank(other))
}
