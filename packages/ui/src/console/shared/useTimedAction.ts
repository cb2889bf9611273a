import { type Action, useAction } from '#kit/data/useAction.tsx'

/** `useAction` whose notices vanish by themselves. Pass `Infinity` as the second time to let failures stay. */
export function useTimedAction(doneMs: number, failedMs = doneMs): Action {
  const action = useAction()
  return {
    ...action,
    run: (work, options) => action.run(work, { doneMs, failedMs, ...options }),
    tell: (text, tone, ms = tone === 'bad' ? failedMs : doneMs) => action.tell(text, tone, ms),
  }
}
