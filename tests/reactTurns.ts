const { setImmediate, setTimeout } = globalThis

/** Milliseconds by which React draws later than it asked: shows tests that look before it has drawn. */
const DELAY = Number(process.env.VELLORA_REACT_DELAY ?? 0)

/**
 * Counts the turns in which React draws; to be called before React is loaded, which keeps the `setImmediate` that it
 * then finds. The answer ends when no turn is left.
 */
export function drawnTurns(): () => Promise<void> {
  let asked = 0
  const counted = (draw: () => void) => {
    asked += 1
    const turn = () => {
      try {
        draw()
      } finally {
        asked -= 1
      }
    }
    return DELAY > 0 ? setTimeout(turn, DELAY) : setImmediate(turn)
  }
  globalThis.setImmediate = counted as typeof setImmediate
  return async () => {
    // The first wait lets answers arrive that are there already.
    do await new Promise<void>((resolve) => setImmediate(resolve))
    while (asked > 0)
  }
}
