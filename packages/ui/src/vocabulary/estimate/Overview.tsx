import type { ReactNode } from 'react'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { formatPercent } from '#kit/format.ts'
import styles from './estimate.module.css'
import type { Figures } from './figures.ts'

interface OverviewProps {
  figures: Figures
  /** How the large counts are written. */
  format: (count: number) => string
  /** Follows the coverage. */
  contact?: string
  conclusion: string
  /** The figures over the bar. */
  children: ReactNode
}

/** The estimate over all levels, the evidence behind it, and what to do next. */
export function Overview({ figures, format, contact = '', conclusion, children }: OverviewProps) {
  const { overall, mastered, unmastered, unmeasured, atRiskWords } = figures
  return (
    <Card className={styles.overview}>
      <Stat
        className={styles.lead}
        label="估测已掌握 N̂"
        value={format(overall.Nhat)}
        unit={`/ ${format(overall.N)} 词`}
        hint={`总覆盖率 ${formatPercent(overall.proportion)}${contact}`}
      />
      <div className={styles.block}>
        <div className={styles.counts}>{children}</div>
        <div className={styles.split} aria-hidden>
          {mastered > 0 && <i style={{ flexGrow: mastered, background: 'var(--primary)' }} />}
          {unmastered > 0 && <i style={{ flexGrow: unmastered, background: 'var(--bar-mid)' }} />}
          <i style={{ flexGrow: Math.max(1, unmeasured) }} />
        </div>
        <p className="small">
          已掌握 {format(mastered)} · 已测得未掌握 {format(unmastered)} · 未测 {format(unmeasured)}
        </p>
      </div>
      <div className={styles.conclusion}>
        <p>{conclusion}</p>
        <ButtonLink tone="primary" to="/vocab-cards">
          {atRiskWords.length > 0 ? `去复习 ${atRiskWords.length} 词` : '去练习'}
        </ButtonLink>
      </div>
    </Card>
  )
}
