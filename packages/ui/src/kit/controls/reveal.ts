/** A `ref` that scrolls its element into view when it appears, by no more than is needed. */
export function reveal(element: HTMLElement | null): void {
  element?.scrollIntoView?.({ block: 'nearest' })
}
