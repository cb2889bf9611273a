import { useEffect } from 'react'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { playSound } from '#kit/sound/playSound.ts'

const NOTICE_MS = 3000

/** The page's actions: their notices sound, and vanish three seconds after they were shown. */
export function useCreditsAction(): Action {
  const action = useAction()
  const { notice } = action
  useEffect(() => {
    if (notice) playSound(notice.tone === 'bad' ? 'error' : /获得|到账|成功/.test(notice.text) ? 'coin' : 'notify')
  }, [notice])
  return {
    ...action,
    // The notice of one order has its time even when another order is worked on meanwhile.
    run: (work, options) => action.run(work, { doneMs: NOTICE_MS, failedMs: NOTICE_MS, keepsNotice: true, ...options }),
    tell: (text, tone, ms = NOTICE_MS) => action.tell(text, tone, ms),
  }
}
