// What the reports on English words and on Chinese phrases have in common.
import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { MasteryLegend, MasteryStack } from '#kit/widgets/MasteryStack.tsx'
import type { MasteryRadar } from '#service/api/vocabularyApi.ts'
import { overdueText } from './dates.ts'
import styles from './reportPieces.module.css'

interface OverviewCardProps {
  /** The large figure, and what it is measured by. */
  label: string
  value: ReactNode
  unit: string
  hint: string
  /**
   * The three counts share one bar in proportion, so they must be counted in the same unit.
   */
  mastered: number
  unmastered: number
  unmeasured: number
  /** How the large counts are written. */
  format?: (count: number) => string
  /** Outlines the bar of a report without any evidence. */
  isOutlined?: boolean
  conclusion: string
  /**
   * Stands under the conclusion, usually as the control that follows from it; without one the
   * conclusion stands alone.
   */
  action?: ReactNode
  /** The figures over the bar. */
  children: ReactNode
}

/** What is known in all, the evidence behind it, and what to do next. */
export function OverviewCard({ mastered, unmastered, unmeasured, format = String, ...rest }: OverviewCardProps) {
  // After both steps `lead` holds just `label`, `value`, `unit` and `hint`, which are spread onto
  // `Stat`. A prop added to the interface must be taken out here too, unless it is meant for
  // `Stat`.
  const { isOutlined, conclusion, action, children, ...lead } = rest
  // The bar's pieces grow by their counts: 30 mastered, 10 unmastered and 60 unmeasured take 30,
  // 10 and 60 percent of the free width. The last piece is drawn even at zero, with a growth of at
  // least 1, so the bar does not vanish when all counts are 0. It is marked as alone only if an
  // outline is wanted and nothing has been measured.
  return (
    <Card className={styles.overview}>
      <Stat className={styles.lead} {...lead} />
      <div className={styles.evidence}>
        <div className={styles.counts}>{children}</div>
        <div className={styles.split} aria-hidden>
          {mastered > 0 && <i style={{ flexGrow: mastered, background: 'var(--primary)' }} />}
          {unmastered > 0 && <i style={{ flexGrow: unmastered, background: 'var(--bar-mid)' }} />}
          <i
            style={{ flexGrow: Math.max(1, unmeasured) }}
            data-alone={(isOutlined && mastered + unmastered === 0) || undefined}
          />
        </div>
        <p className="small">
          已掌握 {format(mastered)} · 已测得未掌握 {format(unmastered)} · 未测 {format(unmeasured)}
        </p>
      </div>
      <div className={styles.conclusion}>
        <p>{conclusion}</p>
        {action}
      </div>
    </Card>
  )
}

/**
 * Only the fields needed here, so a report on words and one on phrases both fit as they are.
 */
interface Measured {
  measuredCount: number
  masteredCount: number
  radar: MasteryRadar
}

/**
 * The two counts are printed as given and not derived from `radar`, which feeds both the stack and
 * its legend. All three should therefore come from the same report.
 */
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
  /**
   * Printed straight after the count: words or phrases.
   */
  unit: '词' | '条'
  /** In days. */
  mostOverdue: number
  children: ReactNode
}

export function OverdueCard({ count, unit, mostOverdue, children }: OverdueCardProps) {
  // With a count of 0 this is `false`, which renders nothing: the card keeps its title and
  // children but has no chip, and `mostOverdue` is not read.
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
