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
