/*
 * Draws the characters as separate squares, with the look handed to the stylesheet. The boxes are
 * hidden from screen readers, so the caller must name the word itself.
 */
import { classes } from '#kit/controls/classes.ts'
import styles from './cells.module.css'

interface CharacterBoxesProps {
  chars: readonly string[]
  look?: 'lit' | 'due' | 'purple'
  className?: string
}

/** Each character in a square of a copybook. */
export function CharacterBoxes({ chars, look, className }: CharacterBoxesProps) {
  return (
    <span className={classes(styles.boxes, className)} data-look={look} aria-hidden>
      {chars.map((char, place) => (
        <span key={place}>{char}</span>
      ))}
    </span>
  )
}
