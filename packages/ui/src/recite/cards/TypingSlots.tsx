// biome-ignore-all lint/suspicious/noArrayIndexKey: a slot is nothing but its place
import { useEffect, useRef, useState } from 'react'
import { isEnter, UNAIDED } from '#kit/forms/keyboard.ts'
import { letterCountOf, mainAnswerOf, type ReciteItem, spellGroupsOf } from '../model/recite.ts'
import styles from './cards.module.css'
import type { Deck } from './useDeck.ts'

/** One slot a letter, under an unseen input that takes the clicks and the keys. */
export function TypingSlots({ item, deck }: { item: ReciteItem; deck: Deck }) {
  const { letters, typing, isTurning } = deck
  const input = useRef<HTMLInputElement>(null)
  // An input method's unfinished text must stay in the field untouched, or the composition breaks off.
  const [composition, setComposition] = useState<string | null>(null)
  useEffect(() => {
    if (isTurning) input.current?.blur()
  }, [isTurning])

  const groups = spellGroupsOf(mainAnswerOf(item))
  const surplus = [...letters.slice(letterCountOf(groups))].map((letter) => ({ letter }))
  let numbered = 0
  const slot = (key: number) => {
    const at = numbered++
    return (
      <span key={key} className={styles.slot} data-caret={(typing === 'typing' && at === letters.length) || undefined}>
        {letters[at]}
      </span>
    )
  }

  return (
    <div className={styles.slots} data-state={typing}>
      {(surplus.length > 0 ? [...groups, surplus] : groups).map((group, at) => (
        <span key={at} className={styles.group} aria-hidden>
          {group.map((place, key) => ('mark' in place ? <span key={key}>{place.mark}</span> : slot(key)))}
        </span>
      ))}
      <input
        ref={input}
        aria-label="写出英文答案"
        aria-invalid={typing === 'bad'}
        {...UNAIDED}
        value={composition ?? letters}
        onChange={({ target }) => (composition === null ? deck.type(target.value) : setComposition(target.value))}
        onCompositionStart={({ currentTarget }) => setComposition(currentTarget.value)}
        onCompositionEnd={({ currentTarget }) => {
          setComposition(null)
          deck.type(currentTarget.value)
        }}
        onKeyDown={(event) => {
          if (isEnter(event)) deck.enter()
          else if (event.key === 'Escape' && composition === null) event.currentTarget.blur()
        }}
        // The drawn caret stands behind the last letter, wherever the click fell.
        onClick={({ currentTarget: field }) => field.setSelectionRange(field.value.length, field.value.length)}
        onFocus={deck.onFocus}
        onBlur={deck.onBlur}
      />
    </div>
  )
}
