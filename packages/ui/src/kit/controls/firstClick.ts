import type { MouseEvent } from 'react'
import { clickCount } from './clickCount.ts'

/** A quick service has answered, and freed the button, before the second half of a double click. */
export const firstClick = (act: () => void) => (event: MouseEvent) => {
  if (clickCount(event) <= 1) act()
}

/** The same for the button of a form, which submits by itself: by then the first save may have emptied the fields. */
export const submitOnce = (event: MouseEvent) => clickCount(event) > 1 && event.preventDefault()
