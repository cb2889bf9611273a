/**
 * How much more processor time a task takes for eight times the input: 8 when the cost grows with the input, 64 when it
 * grows with its square. The best of many rounds, so that whatever else the machine does doesn't count.
 */
export function growthOverEightfold(task: (size: number) => void): number {
  const cost = (size: number, rounds: number) => {
    const start = process.cpuUsage()
    for (let round = 0; round < rounds; round++) task(size)
    const { user, system } = process.cpuUsage(start)
    return (user + system) / rounds
  }
  const small = 2000
  cost(small, 4)
  let best = Number.POSITIVE_INFINITY
  for (let attempt = 0; attempt < 40 && best > LINEAR; attempt++) {
    best = Math.min(best, cost(8 * small, 1) / cost(small, 8))
  }
  return best
}

/** Three doublings at 2.3 times the time each. */
export const LINEAR = 2.3 ** 3
