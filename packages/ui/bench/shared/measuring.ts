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
 * How much longer twice the input takes: the mean of two doublings. `timeFor` works on `lists` inputs of `size` in a row,
 * so that both times fill the same memory, which costs more the fuller it is.
 */
export async function growthOf(timeFor: (size: number, lists: number) => number | Promise<number>): Promise<number> {
  const [inFour, inOne] = [await timeFor(20_000, 4), await timeFor(80_000, 1)]
  return 2 * Math.sqrt(inOne / inFour)
}
