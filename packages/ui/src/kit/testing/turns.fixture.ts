import { act } from '@testing-library/react'

/**
 * Lets everything go on that waits for no clock: answers, streams, steps of the history, drawing. One pause of the same
 * length would end too early on a busy machine.
 */
export const passTurns = () =>
  act(async () => {
    for (let turn = 0; turn < 20; turn++) await new Promise((resolve) => setTimeout(resolve, 1))
  })
