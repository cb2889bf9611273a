import { openScene } from '#kit/attention/openWork.ts'
import { focusEdge } from '#kit/dialogs/layers.ts'

/**
 * Behind the page's last control Tab reaches the window's own buttons, and the page loses the focus as if the pupil had
 * looked elsewhere. While there is something to finish Tab goes round instead: a stop at either end of the document hands
 * the focus on to the other end. Returns the function that ends it.
 */
export function keepTabInside(): () => void {
  const stopAt = (place: InsertPosition, next: 'first' | 'last') => {
    const stop = document.createElement('span')
    stop.style.position = 'fixed'
    stop.addEventListener('focus', () => focusEdge(next))
    document.body.insertAdjacentElement(place, stop)
    return stop
  }
  // Beside the body, since dialogs are put at its end.
  const stops = [stopAt('beforebegin', 'last'), stopAt('afterend', 'first')]
  const onKeyDown = ({ key }: KeyboardEvent) => {
    if (key === 'Tab') for (const stop of stops) stop.tabIndex = openScene() ? 0 : -1
  }
  window.addEventListener('keydown', onKeyDown, true)
  return () => {
    window.removeEventListener('keydown', onKeyDown, true)
    for (const stop of stops) stop.remove()
  }
}
