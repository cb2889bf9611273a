import type { MouseEvent } from 'react'

/** A quick service has answered, and freed the button, before the second half of a double click. */
export const firstClick =
  (act: () => void) =>
  ({ detail: clicks }: MouseEvent) => {
    if (clicks <= 1) act()
  }
