/*
 * Offers a set of options with counts, of which one is chosen, either as plain buttons or, with a
 * known filter effect, as a drop that opens and closes. The chosen value belongs to the caller in
 * both forms. The drop itself keeps whether it is open and which option was picked a moment ago.
 * It takes two presses to choose: the first opens it, the second picks and closes.
 */
import { type CSSProperties, type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { isFilterEffectId } from '#domain/shopItems.ts'
import { classes } from '#kit/controls/classes.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import { useEscape } from '#kit/dialogs/layers.ts'
import { CountUp } from '#kit/widgets/CountUp.tsx'
import './filterTabs.css'

interface FilterTabsProps<Key> {
  options: readonly { key: Key; label: string; count: number }[]
  value: Key
  onChange: (key: Key) => void
  /** A filter effect from the shop: the options then gather in one drop of water. */
  effect?: string | null
  className?: string
  itemClassName?: string
  ariaLabel: string
}

/**
 * A count of 9999 is shown as it is, 12000 as 9999+.
 */
const COUNT_MAX = 9999
const SETTLING_MS = 460

export function AnimatedCount({ value, animate }: { value: number; animate: boolean }) {
  const shown = Math.min(value, COUNT_MAX)
  return (
    <span className="lf-count">
      {animate ? <CountUp value={shown} decimals={0} duration={420} /> : shown}
      {value > COUNT_MAX && '+'}
    </span>
  )
}

export function FilterTabs<Key extends string>({
  className = 'lf-tabs',
  itemClassName = 'lf-tab',
  ...rest
}: FilterTabsProps<Key>) {
  const { options, value, onChange, effect, ariaLabel } = rest
  // The hooks of the drop live in a component of their own, so the plain form registers no
  // listeners. Both class names are passed on explicitly, as destructuring took them out of the
  // rest.
  if (isFilterEffectId(effect)) return <DropTabs {...rest} className={className} itemClassName={itemClassName} />
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a frame and a legend
    <div className={className} role="group" aria-label={ariaLabel}>
      {options.map(({ key, label, count }) => (
        <button
          key={key}
          type="button"
          className={itemClassName}
          aria-pressed={key === value}
          onClick={() => onChange(key)}
        >
          {label} <span className="lf-count">{count}</span>
        </button>
      ))}
    </div>
  )
}

function DropTabs<Key extends string>(props: FilterTabsProps<Key>) {
  const { options, value, onChange, effect, className, itemClassName, ariaLabel } = props
  const [open, setOpen] = useState(false)
  const [settling, settle] = useFlash<Key>(SETTLING_MS)
  const group = useRef<HTMLDivElement>(null)
  // Is -1 if no option has the value; Escape then closes the drop and moves no focus.
  const current = options.findIndex(({ key }) => key === value)
  // Read from the page at each call. The buttons stand in the order of the options, so an index
  // fits both.
  const buttons = () => [...(group.current?.querySelectorAll<HTMLElement>('button') ?? [])]

  // The focus returns to the chosen option, because the others leave the tab order once the drop
  // is closed.
  useEscape(() => {
    setOpen(false)
    buttons()[current]?.focus()
  }, open)
  // Listens only while open. A press inside is left to the buttons, which would otherwise find the
  // drop already closing.
  useEffect(() => {
    if (!open) return
    const closeFromOutside = ({ target }: MouseEvent) => group.current?.contains(target as Node) || setOpen(false)
    document.addEventListener('mousedown', closeFromOutside)
    return () => document.removeEventListener('mousedown', closeFromOutside)
  }, [open])

  // In this call "open" still has the value from before the press. On a closed drop any press just
  // opens it; on an open one the chosen option only closes it, and another one is also reported
  // and marked as settling.
  const press = (key: Key) => {
    setOpen(!open)
    if (!open || key === value) return
    onChange(key)
    settle(key)
  }
  // Moves the focus without choosing. With four options, right from index 3 gives 4 % 4 = 0; left
  // from index 0 gives -1, which at() reads as the last. Other keys, and arrows on a closed drop,
  // keep their normal effect.
  const moveFocus = (event: KeyboardEvent, from: number) => {
    if (!open || (event.key !== 'ArrowRight' && event.key !== 'ArrowLeft')) return
    event.preventDefault()
    buttons()
      .at((from + (event.key === 'ArrowRight' ? 1 : -1)) % options.length)
      ?.focus()
  }

  // The side is 1 for options before the chosen one, 0 for itself and -1 for those after it: with
  // index 1 chosen, four options get 1, 0, -1, -1. While closed, only the chosen button can be
  // reached with Tab, and it alone tells whether the drop is expanded.
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a frame and a legend
    <div
      ref={group}
      className={classes('lf', className)}
      role="group"
      aria-label={ariaLabel}
      data-filter-effect={effect}
      data-lf-open={open ? '1' : '0'}
    >
      {options.map(({ key, label, count }, index) => (
        <button
          key={key}
          type="button"
          className={classes(itemClassName, settling === key && 'is-settling')}
          style={{ '--lf-index': index, '--lf-side': Math.sign(current - index) } as CSSProperties}
          aria-pressed={key === value}
          aria-expanded={key === value ? open : undefined}
          tabIndex={open || key === value ? 0 : -1}
          onClick={() => press(key)}
          onKeyDown={(event) => moveFocus(event, index)}
        >
          <i className="lf-drop" />
          {label} <AnimatedCount value={count} animate />
        </button>
      ))}
    </div>
  )
}
