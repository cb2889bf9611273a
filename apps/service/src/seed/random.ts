/** Dice that fall the same way in every run. */
export function dice(seed: number) {
  let state = seed
  const between = (low: number, high: number): number => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), 1 | state)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return low + ((high - low) * ((t ^ (t >>> 14)) >>> 0)) / 4294967296
  }
  const whole = (low: number, high: number): number => Math.floor(between(low, high + 1))
  return {
    between,
    /** Both ends included. */
    whole,
    chance: (probability: number): boolean => between(0, 1) < probability,
    pick: <T>(list: readonly T[]): T => list[whole(0, list.length - 1)],
  }
}

export type Dice = ReturnType<typeof dice>
