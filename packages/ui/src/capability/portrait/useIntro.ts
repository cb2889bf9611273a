import { useEffect, useState } from 'react'
import { QUERY_TTL_MS } from '#service/queryCache.ts'

const PLAY_MS = 1300
const WAIT_MS = 1200

type Intro = 'armed' | 'playing' | 'over'

let left = { studentId: '', at: 0 }

/** Whether the pupil comes back while everything is still at hand: the page then stands as it was left, at once. */
export function useIsReturn(studentId: string): boolean {
  const [isReturn] = useState(() => left.studentId === studentId && Date.now() - left.at <= QUERY_TTL_MS)
  useEffect(
    () => () => {
      left = { studentId, at: Date.now() }
    },
    [studentId],
  )
  return isReturn
}

/** The opening: everything waits, then grows into place once the stage is measured. It plays once. */
export function useIntro(plays: boolean, isMeasured: boolean) {
  const [intro, setIntro] = useState<Intro>(plays ? 'armed' : 'over')

  useEffect(() => {
    if (intro === 'over') return
    const end = () => setIntro('over')
    if (intro === 'playing') {
      const timer = setTimeout(end, PLAY_MS)
      return () => clearTimeout(timer)
    }
    if (isMeasured) {
      const frame = requestAnimationFrame(() => setIntro('playing'))
      return () => cancelAnimationFrame(frame)
    }
    const timer = setTimeout(end, WAIT_MS)
    return () => clearTimeout(timer)
  }, [intro, isMeasured])

  return { isArmed: intro !== 'over', isPlaying: intro === 'playing' }
}
