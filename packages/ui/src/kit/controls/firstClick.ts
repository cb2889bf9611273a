import type { MouseEvent } from 'react'

/** A quick service has answered, and freed the button, before the second half of a double click. */
export const firstClick =
  (act: () => void) =>
  ({ detail: clicks }: MouseEvent) => {
    if (clicks <= 1) act()
  }

/** The same for the button of a form, which submits by itself: by then the first save may have emptied the fields. */
export const submitOnce = (event: MouseEvent) => event.detail > 1 && event.preventDefault()
