import { memo } from 'react'
import { classes } from '#kit/controls/classes.ts'
import type { HomeworkPhotoItem } from '#service/api/homeworkPhotosApi.ts'
import { markOf } from '../taskFigures.ts'
import { basisLabel, effectiveOutcome, itemLabel, outcomeLabel, pageLabel } from '../vocabulary.ts'
import styles from './Rail.module.css'

export interface ItemChoice {
  items: readonly HomeworkPhotoItem[]
  active: HomeworkPhotoItem
  /** Makes the item active and scrolls to its card. */
  onReveal: (item: HomeworkPhotoItem) => void
}

/** Colour by outcome; dashed while that is preliminary. */
export const markClasses = (item: HomeworkPhotoItem): string =>
  classes(styles.mark, markOf(item), effectiveOutcome(item).preliminary && styles.preliminary)

export const NumberStrip = memo(function NumberStrip({ items, active, onReveal }: ItemChoice) {
  return (
    <div className={styles.numbers}>
      {items.map((item) => {
        const { outcome, preliminary } = effectiveOutcome(item)
        const basis = preliminary ? `（初步判断 · 依据：${basisLabel(item)}）` : ''
        return (
          <button
            key={item.id}
            type="button"
            className={markClasses(item)}
            aria-pressed={item === active}
            title={`${pageLabel(item)} · ${itemLabel(item)} · ${outcomeLabel(outcome)}${basis}`}
            onClick={() => onReveal(item)}
          >
            {item.index + 1}
          </button>
        )
      })}
    </div>
  )
})
