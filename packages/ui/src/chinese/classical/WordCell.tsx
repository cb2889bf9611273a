/*
 * Draws one word of the grid as a button, with all its marks derived from the word, its entry and
 * the day. Where several states hold, due outranks purple and purple outranks lit; the lock sign
 * likewise outranks the review sign.
 */
import { memo } from 'react'
import { CharacterBoxes } from './CharacterBoxes.tsx'
import type { ClassicalWord } from './catalogue.ts'
import styles from './cells.module.css'
import {
  type EntryOrNone,
  isReviewDue,
  isUsageRecalled,
  isWordLit,
  isWordPurple,
  passedCount,
  recalledCount,
} from './wordState.ts'

interface WordCellProps {
  word: ClassicalWord
  entry: EntryOrNone
  day: string
  active: boolean
  locked: boolean
  onSelect: (word: ClassicalWord) => void
}

/**
 * With memo a cell is drawn again only when a prop changes by identity, so an entry must be
 * replaced, not altered in place.
 */
export const WordCell = memo(function WordCell({ word, entry, day, active, locked, onSelect }: WordCellProps) {
  const isLit = isWordLit(word, entry, day)
  const isDue = isReviewDue(word, entry, day)
  const isPurple = isWordPurple(word, entry)
  const recalled = recalledCount(word, entry)
  // The boxes are hidden from screen readers, so this label carries the state in words. Parts that
  // do not apply are false or undefined and get filtered out.
  const name = [
    `${word.word}，${word.usages.length} 个用法，已通过 ${passedCount(word, entry)} 个`,
    isLit && '，已点亮',
    recalled > 0 && `，已有 ${recalled} 个用法能说出意思`,
    isPurple && '，全部说得出',
    isDue && '，到复习时间了',
    locked && '，今天已经测过，明天再来',
  ]
  // Recalled is tested first because it outranks passed. Without an entry the dot stays unmarked.
  const dotOf = (index: number) => {
    if (isUsageRecalled(entry, index)) return 'recalled'
    return entry?.passed.includes(index) ? 'passed' : undefined
  }
  return (
    <button
      type="button"
      className={styles.cell}
      data-wide={word.chars.length > 1 || undefined}
      aria-pressed={active}
      aria-label={name.filter(Boolean).join('')}
      onClick={() => onSelect(word)}
    >
      <CharacterBoxes chars={word.chars} look={isDue ? 'due' : isPurple ? 'purple' : isLit ? 'lit' : undefined} />
      <span className={styles.dots}>
        {word.usages.map(({ i }) => (
          <i key={i} data-dot={dotOf(i)} />
        ))}
      </span>
      {(locked || isDue) && <small data-due={!locked || undefined}>{locked ? '锁' : '复'}</small>}
    </button>
  )
})
