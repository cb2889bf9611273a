import { clamp, roundTo } from '#domain/numbers.ts'

export const round2 = (value: number): number => roundTo(value, 2)

/** Rises from 0 to 1 with soft ends. */
export function smoothstep(t: number): number {
  const s = clamp(t, 0, 1)
  return s * s * (3 - 2 * s)
}
