/** Gives the next number from 0 up to, but not including, 1. */
export type Draw = () => number

/** The same numbers for the same seed. */
export function mulberry32(seed: number): Draw {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), state | 1)
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61)
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32
  }
}

export function shuffled<Item>(items: readonly Item[], draw: Draw = Math.random): Item[] {
  const list = [...items]
  for (let at = list.length - 1; at > 0; at--) {
    const other = Math.floor(draw() * (at + 1))
    ;[list[at], list[other]] = [list[other], list[at]]
  }
  return list
}
