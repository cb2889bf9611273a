// What the reports on English words and on Chinese phrases have in common.
import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { MasteryLegend, MasteryStack } from '#kit/widgets/MasteryStack.tsx'
import type { MasteryRadar } from '#service/api/vocabularyApi.ts'
import { overdueText } from './dates.ts'
import styles from './reportPieces.module.css'

interface Measured {
  measuredCount: number
  masteredCount: number
  radar: MasteryRadar
}

export function MasteryBands({ of: { measuredCount, masteredCount, radar } }: { of: Measured }) {
  return (
    <div className={styles.bands}>
      <div className="row spread">
        <h3>掌握分档</h3>
        <span className="small">
          实测 {measuredCount} · 已掌握 {masteredCount}
        </span>
      </div>
      <MasteryStack radar={radar} />
      <MasteryLegend radar={radar} />
    </div>
  )
}

export function WeakCard({ actions, children }: { actions: ReactNode; children: ReactNode }) {
  return (
    <Card aria-label="待强化" title="待强化" note="掌握度偏低,优先安排复习" actions={actions}>
      {children}
    </Card>
  )
}

interface OverdueCardProps {
  count: number
  unit: '词' | '条'
  /** In days. */
  mostOverdue: number
  children: ReactNode
}

export function OverdueCard({ count, unit, mostOverdue, children }: OverdueCardProps) {
  const summary = count > 0 && (
    <Chip tone="bad">
      {count} {unit}
      {overdueText(mostOverdue)}
    </Chip>
  )
  return (
    <Card aria-label="遗忘风险" title="遗忘风险" note="已到期未复习,按超期天数排序" actions={summary}>
      {children}
    </Card>
  )
}
