/*
 * Draws a flashcard as a top half, a seam and a lower half that folds away, and holds no state of
 * its own. CardStack takes the three pieces as ready nodes, so whoever puts them together must
 * give the same open flag to the stack and to the seam. The seam's button names vc-explain as the
 * part it controls, and that id reaches the lower half only through the id prop of CardStack.
 */
import { CircleX } from 'lucide'
import type { ReactNode } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatInteger } from '#kit/format.ts'
import { isLowDevice } from '#kit/motion.ts'
import type { VocabCard } from '#service/api/vocabularyApi.ts'
import { levelLabel } from '../levels.ts'
import round from '../round.module.css'
import styles from './cards.module.css'

/**
 * An empty typed means the answer was looked up without writing anything, and the top face then
 * says so. The masteryScore is the one after the answer; the one before it stays on the card.
 */
export interface FlashcardOutcome {
  typed: string
  delta: number
  masteryScore: number
}

interface CardStackProps {
  top: ReactNode
  steek: ReactNode
  bottom: ReactNode
  open?: boolean
  torn?: boolean
  /** Of the lower half. */
  id?: string
}

/** A card of two halves, joined like a ticket and its stub. */
export function CardStack({ top, steek, bottom, open = true, torn = false, id }: CardStackProps) {
  // The lower half stays in the page while closed, so there is something to unfold, and inert
  // keeps focus and clicks out of it until then.
  return (
    <div className={classes(styles.stack, open && styles.open, torn && styles.torn, isLowDevice() && styles.lite)}>
      {top}
      {steek}
      <div id={id} className={styles.fold} inert={!open}>
        <div className={styles.sheet}>
          <div className={styles.bottom}>{bottom}</div>
        </div>
      </div>
    </div>
  )
}

export function CardTopFace({ card, wrong }: { card: VocabCard; wrong?: FlashcardOutcome }) {
  // This is the score before the answer: a card at 40 with an outcome of 30 and -10 reads 40 →
  // 30(-10).
  const score = formatInteger(card.masteryScore)
  return (
    <div className={styles.top}>
      <p className="row small">
        <Chip tone="on">{levelLabel(card.level)}</Chip>
        <span>当前掌握 {score} 分</span>
        <span>· 中文想英文</span>
      </p>
      <p className="muted">{wrong ? '正确答案在下半张 —— 骑缝的虚线就是撕口' : '这个中文,对应哪个英文单词?'}</p>
      <p className={round.prompt} id="vc-meaning">
        {card.meaning}
      </p>
      {card.phonetic && <p className="muted">{card.phonetic}</p>}
      {wrong && (
        <>
          <p className={styles.missed} role="status">
            <Icon of={CircleX} />
            <b>没想起来</b>
            <span>
              掌握度 {score} → {formatInteger(wrong.masteryScore)}({wrong.delta})
            </span>
          </p>
          <p className="row muted">
            你写的{wrong.typed ? <s lang="en">{wrong.typed}</s> : <span>(没写,直接看的答案)</span>}
          </p>
        </>
      )}
    </div>
  )
}

interface CardSteekProps {
  open?: boolean
  torn?: boolean
  /**
   * Without it the seam is drawn bare, with no button.
   */
  onToggle?: () => void
}

/** The perforated seam between the halves. */
export function CardSteek({ open = false, torn = false, onToggle }: CardSteekProps) {
  return (
    <div className={classes(styles.steek, torn && styles.frayed)}>
      {onToggle && (
        <button
          type="button"
          className="chip"
          aria-expanded={open}
          aria-controls="vc-explain"
          onClick={firstClick(onToggle)}
        >
          {open ? '收起解释' : '撕开看解释'}
        </button>
      )}
    </div>
  )
}
