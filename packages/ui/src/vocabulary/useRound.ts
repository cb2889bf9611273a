import { useState } from 'react'

const START = { index: 0, right: 0, isDone: false }

/** A walk through `count` cards; null while they load. It begins anew with another `roundKey`. */
export function useRound(count: number | null, roundKey: unknown) {
  const [kept, keep] = useState({ ...START, roundKey })
  // A list that was loaded again in between may have no card at this place any more.
  const isPastEnd = count !== null && kept.index > 0 && kept.index >= count
  const mustRestart = isPastEnd || kept.roundKey !== roundKey
  if (mustRestart) keep({ ...START, roundKey })
  const { index, right, isDone } = mustRestart ? START : kept
  const isLast = index + 1 >= (count ?? 0)
  return {
    index,
    right,
    isDone,
    isLast,
    countRight: () => keep((now) => ({ ...now, right: now.right + 1 })),
    goOn: () => keep((now) => (isLast ? { ...now, isDone: true } : { ...now, index: index + 1 })),
  }
}
