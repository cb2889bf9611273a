import { useId, useLayoutEffect, useRef, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { clickCount } from '#kit/controls/clickCount.ts'
import { QuestionText } from '../../QuestionText.tsx'
import { canAnimate } from '../motion.ts'
import styles from './ChoiceOptions.module.css'

interface ChoiceOptionsProps {
  options: readonly string[]
  /** The letter of the chosen option. */
  answer: string
  /** The right letter, once it may be seen. */
  standard?: string
  readOnly: boolean
  onChoose: (letter: string) => void
  /** At every click, also on the option that is chosen already. */
  onActive?: () => void
}

/** An option's letter goes by its place; a blank one isn't shown but keeps its letter. */
export const letteredOptions = (options: readonly string[]) =>
  options
    .map((html, index) => ({ html, letter: String.fromCharCode('A'.charCodeAt(0) + index) }))
    .filter(({ html }) => html.trim())

export function ChoiceOptions({ options, answer, standard, readOnly, onChoose, onActive }: ChoiceOptionsProps) {
  const group = useId()
  const chosen = useRef<HTMLLabelElement>(null)
  const highlight = useHighlight(chosen, readOnly ? '' : answer)

  const verdictOf = (letter: string) => {
    if (!readOnly || !standard) return null
    if (letter === standard) return 'right'
    return letter === answer ? 'wrong' : null
  }

  return (
    <div className={styles.options} role="radiogroup" aria-label="选项">
      {highlight && (
        <span
          aria-hidden
          className={classes(styles.highlight, highlight.glides && styles.glides)}
          style={{ height: highlight.height, transform: `translateY(${highlight.top}px)` }}
        />
      )}
      {letteredOptions(options).map(({ letter, html }) => {
        const isChosen = letter === answer
        const verdict = verdictOf(letter)
        return (
          <label
            key={letter}
            ref={isChosen ? chosen : undefined}
            className={classes('option', styles.option, isChosen && styles.chosen, verdict && styles[verdict])}
          >
            <input
              type="radio"
              name={group}
              value={letter}
              checked={isChosen}
              disabled={readOnly}
              onClick={onActive}
              onChange={({ nativeEvent }) => {
                // The second half of a double click was meant for the button that stood here before.
                if (!(clickCount(nativeEvent as UIEvent) > 1)) onChoose(letter)
              }}
            />
            <i>{letter}</i>
            <QuestionText html={html} className={styles.text} />
            {verdict && <b>{verdict === 'right' ? '✓' : '✗'}</b>}
          </label>
        )
      })}
    </div>
  )
}

/** Where the panel behind the chosen option lies; it glides once it has been placed without motion. */
function useHighlight(chosen: { current: HTMLElement | null }, answer: string) {
  const [place, setPlace] = useState<{ top: number; height: number; glides: boolean } | null>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: measured for each answer, not for each place found
  useLayoutEffect(() => {
    const option = answer ? chosen.current : null
    if (!option) return setPlace(null)
    const measure = (glides: boolean) => {
      const { offsetTop: top, offsetHeight: height } = option
      setPlace((old) =>
        old && old.top === top && old.height === height && old.glides === glides ? old : { top, height, glides },
      )
    }
    measure(place !== null && canAnimate())
    const frame = requestAnimationFrame(() => measure(canAnimate()))
    // Pictures and formulas in the options may arrive late.
    const sizes = new ResizeObserver(() => measure(canAnimate()))
    if (option.parentElement) sizes.observe(option.parentElement)
    return () => {
      cancelAnimationFrame(frame)
      sizes.disconnect()
    }
  }, [answer])
  return place
}
