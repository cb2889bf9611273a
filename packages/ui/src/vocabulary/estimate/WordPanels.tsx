import type { ReactNode } from 'react'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { WordMark } from '#service/api/vocabularyApi.ts'
import { daysOverdue, monthDay, overdueText } from '../dates.ts'
import { levelLabel } from '../levels.ts'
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
      <Card
        aria-label="待强化"
        title="待强化"
        note="掌握度偏低,优先安排复习"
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
      </Card>
      <Card
        aria-label="遗忘风险"
        title="遗忘风险"
        note="已到期未复习,按超期天数排序"
        actions={
          atRiskWords.length > 0 && (
            <Chip tone="bad">
              {atRiskWords.length} 词{overdueText(mostOverdue)}
            </Chip>
          )
        }
      >
        {list(
          atRiskWords.map(({ nextReviewAt, ...mark }) =>
            row(
              mark,
              <span className={styles.overdue}>
                {levelLabel(mark.level)} · 到期 {monthDay(nextReviewAt)} · {overdueText(daysOverdue(nextReviewAt))}
              </span>,
            ),
          ),
          noDue,
        )}
      </Card>
    </div>
  )
}
