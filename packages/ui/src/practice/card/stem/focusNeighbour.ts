import type { KeyboardEvent } from 'react'

/** The left and right arrows go from one element of a row to the next; Tab leaves the row at once. */
export function focusNeighbour(event: KeyboardEvent): boolean {
  const { target, key } = event
  if (!(target instanceof HTMLElement)) return false
  const neighbour = { ArrowRight: target.nextElementSibling, ArrowLeft: target.previousElementSibling }[key]
  if (!(neighbour instanceof HTMLElement)) return false
  neighbour.focus()
  event.preventDefault()
  return true
}
