/*
 * Draws one card of a deck, either as its question or as its answer. `deck.isBack` picks the face,
 * and both faces keep no state of their own: their buttons and slots call the deck's functions,
 * the deck changes, and the card is drawn anew from it. The key joins position and side, so that a
 * turn or a new card mounts fresh elements instead of reusing the old ones.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import {
  mainAnswerOf,
  metaOf,
  otherAnswersText,
  RECITE_KIND_LABELS,
  type ReciteItem,
  usesTypingSlots,
} from '../model/recite.ts'
import stage from '../page/stage.module.css'
import styles from './cards.module.css'
import { PeekLockBadge } from './PeekLockBadge.tsx'
import { TypingSlots } from './TypingSlots.tsx'
import type { Deck } from './useDeck.ts'

interface FlipCardProps {
  item: ReciteItem
  deck: Deck
  setName: string
  lockLeft: number
}

/** Only the face in view exists, so that the answer is never glimpsed, or read aloud, before its time. */
export function FlipCard({ item, deck, setName, lockLeft }: FlipCardProps) {
  // A word may carry 短语 as its part of speech, as the row "ice cream 短语 冰淇淋" does. The chip then
  // calls it a phrase, and the tag isn't repeated beside it.
  const isPhrase = item.pos === '短语'
  const kind = RECITE_KIND_LABELS[isPhrase ? 'phrase' : item.kind]
  const Face = deck.isBack ? Back : Front
  return (
    <div key={`${deck.position} ${deck.isBack}`} className={classes(styles.face, deck.isBack && styles.back)}>
      <div className={styles.top}>
        <Chip tone={deck.isBack ? 'ok' : 'on'}>{deck.isBack ? '答案' : kind}</Chip>
        {item.pos && !isPhrase && <i>{item.pos}</i>}
        <span className="small">{deck.label || setName}</span>
      </div>
      <Face item={item} deck={deck} lockLeft={lockLeft} />
    </div>
  )
}

function Front({ item, deck, lockLeft }: Omit<FlipCardProps, 'setName'>) {
  // Without slots the hint leaves out the clicking. While the lock runs, the countdown takes the
  // place of either hint, but slots remain usable.
  const hasSlots = usesTypingSlots(item)
  return (
    <>
      <div className={styles.middle}>
        {lockLeft > 0 ? (
          <PeekLockBadge left={lockLeft} />
        ) : (
          <p className="small">{hasSlots ? '看中文 · 点格子敲出英文' : '看中文 · 写出英文'}</p>
        )}
        <p className={classes(stage.prompt, item.cn.length <= 4 && stage.short)}>{item.cn}</p>
        {hasSlots && <TypingSlots item={item} deck={deck} />}
        <p className="small">{metaOf(item)}</p>
      </div>
      <Button tone="soft" onClick={deck.reveal}>
        翻面看答案
      </Button>
    </>
  )
}

function Back({ item, deck, lockLeft }: Omit<FlipCardProps, 'setName'>) {
  // The length of the main answer alone sets the type size: up to 12 characters of English count
  // as short, against 4 of Chinese on the front.
  const answer = mainAnswerOf(item)
  const others = otherAnswersText(item)
  return (
    <>
      <div className={styles.middle}>
        <p className="muted">{item.cn}</p>
        <p lang="en" className={classes(stage.prompt, answer.length <= 12 && stage.short)}>
          {answer}
        </p>
        {others && <p className={classes('muted', stage.others)}>{others}</p>}
        <p className="small">{metaOf(item)}</p>
        <PeekLockBadge left={lockLeft} hit={deck.typing === 'ok'} />
      </div>
      <Button tone="quiet" onClick={deck.showFront}>
        回到正面
      </Button>
    </>
  )
}
