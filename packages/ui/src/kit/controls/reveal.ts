/** Scrolls a row sideways until one of its parts is in view. `scrollIntoView` would move the page too. */
export function revealInRow(part: Element | null | undefined): void {
  const row = part?.parentElement
  if (!part || !row) return
  const [box, within] = [row, part].map((element) => element.getBoundingClientRect())
  const by = Math.min(0, within!.left - box!.left) + Math.max(0, within!.right - box!.right)
  if (by) row.scrollLeft += by
}

/** A `ref` that scrolls its element into view when it appears, by no more than is needed. */
export function reveal(element: HTMLElement | null): void {
  element?.scrollIntoView?.({ block: 'nearest' })
}
