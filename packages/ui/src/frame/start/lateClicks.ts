const place = (): string => location.hash.split('?')[0]!

/** The second half of a double click was meant for the page that the first half has left, so the new one doesn't get it. */
export function ignoreLateClicks(): void {
  let aimedAt = place()
  window.addEventListener(
    'click',
    (event) => {
      if (event.detail <= 1) aimedAt = place()
      else if (place() !== aimedAt) {
        event.preventDefault()
        event.stopPropagation()
      }
    },
    true,
  )
}
