import { classes } from '#kit/controls/classes.ts'
import { volumeCaption } from '../content/reciteUnits.ts'
import { itemKeyOf, mainAnswerOf, type ReciteItem, type ReciteVolume } from '../model/recite.ts'
import styles from './print.module.css'

export interface RecitePaperProps {
  title: string
  items: readonly ReciteItem[]
  /** Fold cards rather than a list. */
  cards: boolean
  /** For a dictation: without the English. */
  blank: boolean
  volume: ReciteVolume
}

/** The sheet, the same on screen and on paper. */
export function RecitePaper({ title, items, cards, blank, volume }: RecitePaperProps) {
  return (
    <article className={classes(styles.paper, blank && styles.blank)}>
      <div className={styles.head}>
        <b>{cards ? '背默卡片' : '背默清单'}</b>
        <span>{title}</span>
        <span>{`共 ${items.length} 条${blank ? ' · 默写版' : ''}`}</span>
      </div>
      <ol className={cards ? styles.cards : styles.list}>
        {items.map((item, at) => (
          <li key={itemKeyOf(item)} data-kind={item.kind}>
            <small>{cards && item.pos ? `${at + 1}\u3000${item.pos}` : at + 1}</small>
            <span>{item.cn}</span>
            <span lang="en" className={styles.english}>
              {!blank && mainAnswerOf(item)}
            </span>
          </li>
        ))}
      </ol>
      <p className={styles.foot}>
        {volumeCaption(volume)} · 各条由青禾问学按年级自编，不是教材原文；同一条有多种译法时取最常用的一种。
      </p>
    </article>
  )
}
