import type { KeyboardEvent } from 'react'

/** A menu's close button is for Tab and the pointer. */
const CHOICES = '[role="menuitem"]:not(.btn-icon), [role="option"]'

const STEPS: Partial<Record<string, (at: number, count: number) => number>> = {
  ArrowDown: (at, count) => (at + 1) % count,
  ArrowUp: (at, count) => (at <= 0 ? count : at) - 1,
  Home: () => 0,
  End: (_at, count) => count - 1,
}

/** Arrow keys, Home and End lead through the entries of a menu or a list of options. */
export function moveThroughChoices(event: KeyboardEvent<HTMLElement>): void {
  const step = STEPS[event.key]
  const choices = [...event.currentTarget.querySelectorAll<HTMLElement>(CHOICES)]
  if (!step || choices.length === 0) return
  event.preventDefault()
  const at = choices.indexOf(document.activeElement as HTMLElement)
  choices[step(at, choices.length)]?.focus()
}
