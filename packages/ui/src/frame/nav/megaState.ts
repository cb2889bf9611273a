interface MegaState {
  /** The title of the open group. */
  open: string | null
  /** Opened by pointing at it; the first click then keeps it open instead of closing it. */
  byHover: boolean
}

export const MEGA_CLOSED: MegaState = { open: null, byHover: false }

export const megaHover = (state: MegaState, title: string): MegaState =>
  state.open === title ? state : { open: title, byHover: true }

export function megaClick(state: MegaState, title: string): MegaState {
  if (state.open === title && !state.byHover) return MEGA_CLOSED
  return { open: title, byHover: false }
}
