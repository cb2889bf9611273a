import { setTimeout as wait } from 'node:timers/promises'
import { memory } from './store.ts'

/** How much of a model's believable time a service really takes. */
const pace = memory(() => ({ share: 1 }))

export function thinkFor(share: number): void {
  pace().share = share
}

/** What takes a model so long, at the service's pace. */
export const thinkingTime = (milliseconds: number): number => milliseconds * pace().share

/** Waits as long as a model would need. */
export const think = (milliseconds: number): Promise<void> => wait(thinkingTime(milliseconds))
