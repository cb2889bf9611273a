import { mulberry32 } from '#domain/random.ts'

/** Dice that fall the same way in every run. */
export function dice(seed: number) {
  const draw = mulberry32(seed)
  const between = (low: number, high: number): number => low + (high - low) * draw()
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
