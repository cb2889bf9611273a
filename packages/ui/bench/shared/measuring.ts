export interface Result {
  name: string
  measured: string
  budget: string
  ok: boolean
}

export const within = (name: string, value: number, limit: number, unit: string): Result => ({
  name,
  measured: `${value.toFixed(1)} ${unit}`,
  budget: `≤ ${limit} ${unit}`,
  ok: value <= limit,
})

export const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve))

export const median = (times: readonly number[]) => times.toSorted((one, other) => one - other)[times.length >> 1]

export function timeOf(task: () => unknown): number {
  const start = performance.now()
  task()
  return performance.now() - start
}

/**
 * How much longer twice the input takes: the mean of three doublings. Eighty inputs stand against ten that are eight times
 * as large, since memory costs more the fuller it is. They take turns, so that whatever else the machine does slows both.
 * Lists are copied each time, for work that remembers what it made of one.
 */
export function growthOf<Item>(make: (size: number) => Item[], work: (list: Item[]) => unknown): number {
  const sides = [Array.from({ length: 80 }, () => make(750)), Array.from({ length: 10 }, () => make(6000))]
  const best = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  for (let turn = 0; turn < 40; turn++) {
    for (const [side, lists] of sides.entries()) {
      const copies = lists.map((list) => [...list])
      best[side] = Math.min(
        best[side],
        timeOf(() => copies.map(work)),
      )
    }
  }
  return 2 * Math.cbrt(best[1] / best[0])
}
