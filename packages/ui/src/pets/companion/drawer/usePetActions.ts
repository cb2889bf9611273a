import { useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { playSound } from '#kit/sound/playSound.ts'
import { emitPetEvent } from '../../petNews.ts'

/** `key` is the kind of action, and after a colon what it is done with. Tells whether it went well. */
export type PetActionRunner = <T>(
  key: string,
  operation: () => Promise<T>,
  done?: string | ((result: T) => string),
) => Promise<boolean>

function acknowledge(kind: string): void {
  if (kind === 'feed' || kind === 'clean' || kind === 'play') emitPetEvent(kind)
  else if (kind === 'gift') emitPetEvent('levelup', { voice: 'gift' })
  // A new level is cheered when the reloaded pet shows it.
  else if (kind !== 'levelup') playSound('pop')
}

/** The drawer never changes a figure itself: after every action, failed or not, all is loaded again. */
export function usePetActions(studentId: string, reloadAll: () => void) {
  const action = useAction(studentId)
  const [lastKey, setLastKey] = useState('')
  const run: PetActionRunner = (key, operation, done = '好了') => {
    const kind = key.split(':')[0]
    setLastKey(key)
    return action.run(operation, {
      id: key,
      done,
      fallback: kind === 'levelup' ? '升级失败' : '操作失败',
      onDone: () => acknowledge(kind),
      onFailed: () => playSound('error'),
      onSettled: reloadAll,
    })
  }
  return { run, busy: action.busy() ? lastKey : null, toast: action.notice }
}
