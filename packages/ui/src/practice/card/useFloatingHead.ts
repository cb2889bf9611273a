import { type RefObject, type SyntheticEvent, useEffect } from 'react'

const GAP = 12

/** Where in a control the pupil is at: its top, or about the caret in a box that is taller than the room left. */
function placeIn(control: Element, room: number): number {
  const { top, height } = control.getBoundingClientRect()
  if (height <= room || !(control instanceof HTMLTextAreaElement)) return top
  return top + Math.max(0, (height * control.selectionStart) / (control.value.length || 1) - room / 2)
}

/**
 * Tells the style sheet how tall the head is, and answers with the handlers for what lies below it: the control that
 * the pupil works in is scrolled out from behind the head.
 */
export function useFloatingHead(
  root: RefObject<HTMLElement | null>,
  head: RefObject<HTMLElement | null>,
  floats: boolean,
) {
  useEffect(() => {
    const sizes = new ResizeObserver(() => {
      root.current?.style.setProperty('--head-height', `${head.current?.offsetHeight ?? 0}px`)
    })
    if (head.current) sizes.observe(head.current)
    return () => sizes.disconnect()
  }, [root, head])

  const keepClear = ({ currentTarget: below }: SyntheticEvent) =>
    // After the browser's own scrolling.
    requestAnimationFrame(() => {
      const control = document.activeElement
      if (!control || !below.contains(control) || !head.current) return
      const edge = head.current.getBoundingClientRect().bottom + GAP
      const covered = edge - placeIn(control, innerHeight - edge)
      if (covered > 0) scrollBy(0, -covered)
    })
  // A pointer waits for its click: the text must not move under a pressed button.
  const onFocus = (event: SyntheticEvent) => (event.target as Element).matches(':active') || keepClear(event)
  const onClick = (event: SyntheticEvent) => (event.target as Element).matches('textarea, input') && keepClear(event)
  return floats ? { onFocus, onClick, onInput: keepClear } : {}
}
