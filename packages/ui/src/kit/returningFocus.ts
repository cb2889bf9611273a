/** Could not take the focus that is its own. */
let waiting: HTMLElement | null = null

/** Gives an element the focus where it stands; one that is disabled gets it afterwards, unless somebody has gone on. */
export function returnFocus(element: HTMLElement): void {
  element.focus({ preventScroll: true })
  waiting = document.activeElement === element ? null : element
}

/**
 * The browser takes the focus from whatever is disabled, as a button is while it works: who uses the keyboard gets it back.
 * After a click it stays away, or the space bar, which scrolls the page, would press the button once more.
 */
export function returnLostFocus(): void {
  const onChange = () => {
    const focused = document.activeElement
    if (focused instanceof HTMLElement && focused.matches(':is(:disabled, [inert] *):focus-visible')) waiting = focused
    else if (focused !== document.body) waiting = null
    else if (waiting) returnFocus(waiting)
  }
  // Told before the focus has gone.
  new MutationObserver(onChange).observe(document, { subtree: true, attributeFilter: ['disabled', 'inert'] })
  document.addEventListener('pointerdown', () => {
    waiting = null
  })
}
