import { setTimeout as wait } from 'node:timers/promises'

/** How much of a model's believable time is really taken. */
let share = 1

export function thinkFor(ofTheTime: number): void {
  share = ofTheTime
}

/** Waits as long as a model would need. */
export const think = (milliseconds: number): Promise<void> => wait(milliseconds * share)
