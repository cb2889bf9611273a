interface TitleTaps {
  revealed: boolean
  count: number
  lastAt: number
}

export const NO_TAPS: TitleTaps = { revealed: false, count: 0, lastAt: 0 }

const PAUSE_MS = 1000
const RUN = 10

/** The hidden gesture: ten quick taps, a pause, and one more. */
export function aboutTitleTap(taps: TitleTaps, now: number): TitleTaps {
  if (taps.revealed) return taps
  if (now - taps.lastAt < PAUSE_MS) return { revealed: false, count: taps.count + 1, lastAt: now }
  const revealed = taps.count >= RUN
  return { revealed, count: revealed ? 0 : 1, lastAt: now }
}
