/** Longer than the pause between two quick presses. */
const HASTE_MS = 500

/** Could not take the focus that is its own. */
let waiting: HTMLElement | null = null
/** Has its focus back, and no key has been meant for it since. */
let returned: HTMLElement | null = null

/** Gives an element the focus where it stands; one that is disabled gets it afterwards, unless somebody has gone on. */
export function returnFocus(element: HTMLElement): void {
  element.focus({ preventScroll: true })
  waiting = document.activeElement === element ? null : element
  returned = element
}

/**
 * The browser takes the focus from whatever is disabled, as a button is while it works: who uses the keyboard gets it back.
 * After a click it stays away, or the space bar, which scrolls the page, would press the button once more.
 */
export function returnLostFocus(): void {
  let pressedAt = 0
  let hasteEnds = 0
  const onChange = () => {
    const focused = document.activeElement
    if (focused instanceof HTMLElement && focused.matches(':is(:disabled, [inert] *):focus-visible')) waiting = focused
    else if (focused !== document.body) waiting = null
    else if (waiting) {
      returnFocus(waiting)
      hasteEnds = pressedAt + HASTE_MS
    }
  }
  // Told before the focus has gone.
  new MutationObserver(onChange).observe(document, { subtree: true, attributeFilter: ['disabled', 'inert'] })
  document.addEventListener('pointerdown', () => {
    waiting = null
  })

  let latestKey = ''
  // The key that set it off may still be down, or pressed twice: neither is meant to set it off again. Another key is meant.
  const onKeyDown = (event: KeyboardEvent) => {
    const isAgain = event.key === latestKey && (event.key === 'Enter' || event.key === ' ')
    latestKey = event.key
    if (!isAgain || (!event.repeat && event.timeStamp > hasteEnds)) returned = null
    if (event.target !== returned) return
    event.preventDefault()
    event.stopPropagation()
  }
  document.addEventListener('keydown', onKeyDown, true)
  // The space bar presses a button only when it comes up.
  const onKey = (event: KeyboardEvent) => {
    pressedAt = event.timeStamp
  }
  document.addEventListener('keydown', onKey, true)
  document.addEventListener('keyup', onKey, true)
}
