import type { ReactNode } from 'react'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { WordMark } from '#service/api/vocabularyApi.ts'
import { daysOverdue, monthDay, overdueText } from '../dates.ts'
import { levelLabel } from '../levels.ts'
import { OverdueCard, WeakCard } from '../reportPieces.tsx'
import styles from './estimate.module.css'
import type { EmptyText, Figures } from './figures.ts'

interface WordPanelsProps {
  figures: Figures
  noWeak: EmptyText
  noDue: EmptyText
  formatScore: (score: number) => string
  drawWord?: (word: string) => ReactNode
}

/** The weak words and the overdue ones, side by side. */
export function WordPanels({ figures, noWeak, noDue, formatScore, drawWord = (word) => word }: WordPanelsProps) {
  const { weakWords, atRiskWords, mostOverdue } = figures
  const row = ({ word, level, masteryScore }: WordMark, note: ReactNode) => (
    <li key={`${level} ${word}`}>
      <b lang="en">{drawWord(word)}</b>
      {note}
      <Chip tone="warn">{formatScore(masteryScore)}</Chip>
    </li>
  )
  const list = (rows: ReactNode[], empty: EmptyText) =>
    rows.length > 0 ? <ul className={styles.words}>{rows}</ul> : <EmptyState {...empty} />

  return (
    <div className={styles.pair}>
      <WeakCard
        actions={
          <ButtonLink small to="/vocab-cards">
            去练习
          </ButtonLink>
        }
      >
        {list(
          weakWords.map((mark) => row(mark, <span className="small">{levelLabel(mark.level)}</span>)),
          noWeak,
        )}
      </WeakCard>
      <OverdueCard count={atRiskWords.length} unit="词" mostOverdue={mostOverdue}>
        {list(
          atRiskWords.map(({ nextReviewAt, ...mark }) =>
            row(
              mark,
              <span className={styles.overdue}>
                <span>{`${levelLabel(mark.level)} · 到期 ${monthDay(nextReviewAt)} ·`}</span>{' '}
                <span>{overdueText(daysOverdue(nextReviewAt))}</span>
              </span>,
            ),
          ),
          noDue,
        )}
      </OverdueCard>
    </div>
  )
}
