/*
 * Shows a count as a row of digit slots and keeps the previous text beside the new one for as long
 * as the roll lasts. A new value is noticed during rendering, and a timer later drops the old
 * text.
 */
import { useEffect, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { countText, rollingSlots } from './rolling.ts'

const ROLL_MS = 420

/** A small count whose digits roll when it changes: upwards when it grew. */
export function RollingNumber({ value }: { value: number }) {
  const text = countText(value)
  const [shown, setShown] = useState<{ value: number; text: string; old: string | null; up: boolean }>({
    value,
    text,
    old: null,
    up: true,
  })
  // Setting state while rendering makes React render again before it paints, and the condition is
  // then false. Two values can share one text; the old text and direction then stay, so a roll
  // under way isn't disturbed.
  if (shown.value !== value) {
    const rolls = shown.text !== text
    setShown({ value, text, old: rolls ? shown.text : shown.old, up: rolls ? value >= shown.value : shown.up })
  }

  useEffect(() => {
    // Bound to the text, not the value, so a change that can't be seen doesn't prolong the roll.
    const timer = setTimeout(() => setShown((present) => ({ ...present, old: null })), ROLL_MS)
    return () => clearTimeout(timer)
  }, [text])

  return (
    <span className="roll">
      {rollingSlots(text, shown.old).map(({ from, to }, place) => (
        <span
          key={place - text.length}
          className={classes('roll-slot', from !== to && (shown.up ? 'is-roll-up' : 'is-roll-down'))}
        >
          <span className="roll-old">{from}</span>
          <span className="roll-new">{to}</span>
        </span>
      ))}
    </span>
  )
}
