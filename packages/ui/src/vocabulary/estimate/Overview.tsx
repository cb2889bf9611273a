import type { ReactNode } from 'react'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { formatPercent } from '#kit/format.ts'
import { OverviewCard } from '../reportPieces.tsx'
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

/** The estimate over all levels. */
export function Overview({ figures, format, contact = '', ...rest }: OverviewProps) {
  const { overall, mastered, unmastered, unmeasured, atRiskWords } = figures
  return (
    <OverviewCard
      label="估测已掌握 N̂"
      value={format(overall.Nhat)}
      unit={`/ ${format(overall.N)} 词`}
      hint={`总覆盖率 ${formatPercent(overall.proportion)}${contact}`}
      mastered={mastered}
      unmastered={unmastered}
      unmeasured={unmeasured}
      format={format}
      action={
        <ButtonLink tone="primary" to="/vocab-cards">
          {atRiskWords.length > 0 ? `去复习 ${atRiskWords.length} 词` : '去练习'}
        </ButtonLink>
      }
      {...rest}
    />
  )
}
