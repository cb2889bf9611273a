import { useRef, useState } from 'react'
import { useAsyncData } from '#kit/data/useAsyncData.ts'

const START = { index: 0, right: 0, isDone: false }

/** A walk through `count` cards; null while they load. It begins anew with another `roundKey`. */
export function useRound(count: number | null, roundKey: string) {
  const [kept, keep] = useState({ ...START, roundKey })
  const mustRestart = kept.roundKey !== roundKey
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

/**
 * The cards of a round. Once the connection is back everything loads again, and the backend then leaves out what was
 * answered: the round goes on with the cards it began with, or some would be passed over.
 */
export function useRoundCards<Card>(load: () => Promise<Card[] | null>, key: string) {
  const begun = useRef<{ key: string; cards: Card[] }>(null)
  const loadOnce = async () => {
    if (begun.current?.key === key && begun.current.cards.length > 0) return begun.current.cards
    const cards = (await load()) ?? []
    begun.current = { key, cards }
    return cards
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names all that `load` reads
  return useAsyncData(loadOnce, [key])
}
