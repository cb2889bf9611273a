import { type TheoremLevel, theoremStepsOfLevel } from '#domain/theorems.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import type { TheoremDef } from '../catalogue/written.ts'
import { type EntryOrNone, isStarted, isTheoremReviewDue, passedStepCount } from '../progress/ladder.ts'

export interface TheoremStanding {
  theorem: TheoremDef
  entry: EntryOrNone
  today: string
}

const LEVEL_TONES = { A: 'on', B: 'violet', C: 'plain' } as const

export function LevelChip({ level, label = level }: { level: TheoremLevel; label?: string }) {
  return <Chip tone={LEVEL_TONES[level]}>{label}</Chip>
}

export function TheoremProgressChip({ theorem, entry, today }: TheoremStanding) {
  if (!isStarted(entry)) return <Chip>未开始</Chip>
  const total = theoremStepsOfLevel(theorem.level).length
  return (
    <>
      <Chip tone="ok">{`${passedStepCount(entry, total)}/${total} 步`}</Chip>
      {isTheoremReviewDue(entry, today) && <Chip tone="warn">复习到期</Chip>}
    </>
  )
}
