import { memo } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { HomeworkPhotoItem } from '#service/api/homeworkPhotosApi.ts'
import { draftsOf, type ItemEdits } from '../proofreading.ts'
import type { Direction } from '../task/useItemActions.ts'
import { basisLabel, effectiveOutcome, itemLabel, itemSnippet, outcomeLabel, pageLabel } from '../vocabulary.ts'
import type { CardHandlers } from './cardHandlers.ts'
import styles from './Item.module.css'

export interface ItemCardProps {
  item: HomeworkPhotoItem
  edits: ItemEdits | undefined
  active: boolean
  moving: Direction | null
  justMoved: boolean
  handlers: CardHandlers
}

type CorrectItemCardProps = ItemCardProps & { canMove: boolean; canDiscard: boolean }

export const CorrectItemCard = memo(function CorrectItemCard(props: CorrectItemCardProps) {
  const { item, edits, active, moving, justMoved, canMove, canDiscard, handlers } = props
  const { outcome, preliminary } = effectiveOutcome(item)
  return (
    <article
      ref={(card) => handlers.itemRef(item.id, card)}
      aria-label={`${pageLabel(item)} ${itemLabel(item)}`}
      className={classes(
        styles.item,
        styles.correct,
        active && styles.active,
        moving === 'toLeft' && styles.leaving,
        justMoved && styles.arriving,
      )}
    >
      <div className="row">
        <button type="button" className={styles.title} onClick={() => handlers.onReveal(item)}>
          {itemLabel(item)}
        </button>
        <span className="small">{pageLabel(item)}</span>
        {preliminary && (
          <Chip
            className={styles.preliminary}
            title={`初步判断：依据是「${basisLabel(item)}」，只看 OCR 识别结果，没有调用 AI。点「开始判定」后会按判定结果自动更新。`}
            onClick={() => handlers.onReveal(item)}
          >
            初步 · {outcomeLabel(outcome)}
          </Chip>
        )}
        {item.preOutcomeOverturned && !preliminary && (
          <Chip
            tone="warn"
            title="卷面批改痕迹与判定结论方向相反，建议对照原图看一眼。"
            onClick={() => handlers.onReveal(item)}
          >
            初判被推翻 · 原判{outcomeLabel(item.preOutcome)}
          </Chip>
        )}
      </div>
      <p className={styles.snippet}>{itemSnippet(draftsOf(item.blocks, edits))}</p>
      <div className={styles.buttons}>
        <Button tone="quiet" small disabled={!canMove} onClick={firstClick(() => handlers.onMove(item, 'toLeft'))}>
          移到错题
        </Button>
        <Button
          tone="quiet"
          small
          disabled={!canDiscard}
          title="删掉这一题（识别不准、又不打算重新输入时用）。删错了可以撤销。"
          onClick={() => handlers.onDiscard(item)}
        >
          删除
        </Button>
      </div>
    </article>
  )
})
