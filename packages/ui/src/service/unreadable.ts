import { ListenerSlot } from './listenerSlot.ts'

/**
 * Filled by the incident reporter: told of answers that can't be read. Those that failed only when they were drawn come
 * with the components around them.
 */
export const unreadableListener = new ListenerSlot<(failure: unknown, componentStack?: string) => void>()

const noLists = new WeakSet<object>()

/** Notes an answer that should have been a list. The operation hands it on as it came. */
export const noteNoList = (answer: object): void => void noLists.add(answer)

/** For whoever keeps answers: one that should have been a list and is none fails here, and not where it is drawn. */
export function readable<Answer>(answer: Answer): Answer {
  if (!noLists.has(answer as object)) return answer
  const failure = new Error('服务器的答复不完整,请稍后再试')
  unreadableListener.current?.(failure)
  throw failure
}
