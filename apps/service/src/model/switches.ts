import { slice } from '#server/store.ts'

/** What operators switch for everybody. */
export const switches = slice('switches', 1, () => ({ aiDebug: false, morphemeMarking: true, prefetch: true }))
