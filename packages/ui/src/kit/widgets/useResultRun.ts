import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { prefersReducedMotion } from '../motion.ts'
import { playSound } from '../sound/playSound.ts'

/** How long the success sequence takes, for pages that time effects of their own to it. */
export const RESULT_BURST_MS = 720
const FAIL_MS = 640
const RETURN_MS = 380
const SHORTEST_SPIN_MS = 320

export interface ResultActions {
  /** `false` stops quietly, "wrong" is a wrong answer, anything else a success; a throw is a failure. */
  onRun: () => unknown
  onDone?: () => void
  onWrong?: () => void
  onError?: (error: unknown) => void
}

interface Stage {
  status: 'idle' | 'run' | 'ok' | 'fail'
  /** The button as it was measured when the run began; none while it rests. */
  size: { width: number; height: number } | null
  circle: boolean
  returning: boolean
}

const RESTING: Stage = { status: 'idle', size: null, circle: false, returning: false }

/** Runs the button's action and leads it through spinner, mark and back; nothing happens after it has gone away. */
export function useResultRun(actions: ResultActions, button: RefObject<HTMLButtonElement | null>) {
  const [stage, setStage] = useState(RESTING)
  const change = (part: Partial<Stage>) => setStage((now) => ({ ...now, ...part }))
  const busy = useRef(false)
  const shown = useRef(true)
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>())
  const frame = useRef(0)
  const newest = useRef(actions)
  useEffect(() => {
    newest.current = actions
  })
  const stopAll = useEffectEvent(() => stopPending())
  useEffect(() => {
    shown.current = true
    return () => {
      shown.current = false
      stopAll()
    }
  }, [])

  const stopPending = () => {
    cancelAnimationFrame(frame.current)
    for (const timer of timers.current) clearTimeout(timer)
    timers.current.clear()
  }

  const after = (ms: number, step: () => void) => {
    const timer = setTimeout(() => {
      timers.current.delete(timer)
      step()
    }, ms)
    timers.current.add(timer)
  }

  const goBack = () => {
    cancelAnimationFrame(frame.current)
    change({ status: 'idle', returning: true, circle: false })
    after(RETURN_MS, () => {
      setStage(RESTING)
      busy.current = false
    })
  }

  /** Shows the mark, then calls the follow-up while the button grows back. */
  const show = (status: 'ok' | 'fail', ms: number, followUp?: () => void) => {
    change({ status, circle: true })
    playSound(status === 'ok' ? 'submitOk' : 'submitFail')
    after(ms, () => {
      goBack()
      followUp?.()
    })
  }

  const finish = (result: unknown, spun: number, calm: boolean) => {
    if (result === false) {
      stopPending()
      busy.current = false
      setStage(RESTING)
      return
    }
    const wrong = result === 'wrong'
    const followUp = () => (wrong ? newest.current.onWrong?.() : newest.current.onDone?.())
    if (calm) {
      busy.current = false
      playSound(wrong ? 'submitFail' : 'submitOk')
      followUp()
      return
    }
    after(Math.max(0, SHORTEST_SPIN_MS - spun), () =>
      show(wrong ? 'fail' : 'ok', wrong ? FAIL_MS : RESULT_BURST_MS, followUp),
    )
  }

  const fail = (error: unknown, calm: boolean) => {
    busy.current = false
    if (calm) playSound('submitFail')
    else show('fail', FAIL_MS)
    newest.current.onError?.(error)
  }

  const run = async () => {
    if (busy.current) return
    busy.current = true
    // After a failure the button may be pressed again while the cross still shows.
    stopPending()
    const start = performance.now()
    const calm = prefersReducedMotion()
    if (!calm) {
      const { width = 0, height = 0 } = button.current?.getBoundingClientRect() ?? {}
      const measured = width > 0 && height > 0 ? { width, height } : null
      // Pressed again while it still shows its cross, it is narrower than it will be at rest.
      setStage(({ size, circle }) => ({ status: 'run', size: size ?? measured, circle, returning: false }))
      // Two frames later, so that the browser has a size to shrink from.
      frame.current = requestAnimationFrame(() => {
        frame.current = requestAnimationFrame(() => change({ circle: true }))
      })
    }
    let result: unknown
    try {
      result = await newest.current.onRun()
    } catch (error) {
      if (shown.current) fail(error, calm)
      return
    }
    if (shown.current) finish(result, performance.now() - start, calm)
  }

  return { ...stage, run }
}
