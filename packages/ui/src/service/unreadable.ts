import { ListenerSlot } from './listenerSlot.ts'

/**
 * Filled by the incident reporter: told of answers that can't be read. Those that failed only when they were drawn come
 * with the components around them.
 */
export const unreadableListener = new ListenerSlot<(failure: unknown, componentStack?: string) => void>()
