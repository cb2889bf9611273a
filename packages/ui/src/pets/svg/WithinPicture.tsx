import type { ReactNode } from 'react'

/** How far a drawing may reach beyond its picture on every side: for hats, and for leaps. */
const ROOM = 30
const SIDE = 120 + 2 * ROOM

/**
 * Pictures show what stands out of them, so that a pet can leap. A shape that is as large as the page would cover the
 * page with it, and take every click: what designers draw ends here. An inner frame needs no id that a drawing could
 * claim for itself.
 */
export const WithinPicture = ({ children }: { children?: ReactNode }) => (
  <svg x={-ROOM} y={-ROOM} width={SIDE} height={SIDE} overflow="hidden">
    <g transform={`translate(${ROOM} ${ROOM})`}>{children}</g>
  </svg>
)
