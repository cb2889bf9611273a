import { useState } from 'react'
import { type RunOptions, useAction } from '#kit/data/useAction.tsx'

/** A request that is started by hand, with its last answer or failure. Starting it again clears both. */
export function useAnswer<T>(options: Pick<RunOptions<T>, 'reads' | 'onDone'> = {}) {
  const action = useAction()
  const [answer, setAnswer] = useState<T | null>(null)
  return {
    action,
    answer,
    ask(request: () => Promise<T>, id?: string) {
      if (action.busy()) return
      setAnswer(null)
      const onDone = (result: T) => {
        setAnswer(result)
        options.onDone?.(result)
      }
      action.run(request, { ...options, id, onDone })
    },
    /** Forgets answer and failure; a request under way goes on. */
    clear() {
      setAnswer(null)
      action.tell(null)
    },
  }
}

export type Answering<T> = ReturnType<typeof useAnswer<T>>
