import { useCallback, useEffect, useRef, useState } from 'react'

/**
 * A notice that vanishes after its time; a new one takes the old one's place and has its full time.
 *
 *     const [saved, flashSaved] = useFlash()
 *     flashSaved('已保存')
 *     return saved && <Notice tone="ok">{saved}</Notice>
 */
export function useFlash<T = string>(duration = 2500): [T | null, (notice: T | null, ms?: number) => void] {
  const [notice, setNotice] = useState<T | null>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const flash = useCallback(
    (next: T | null, ms = duration) => {
      clearTimeout(timer.current)
      setNotice(() => next)
      if (next !== null && Number.isFinite(ms)) timer.current = setTimeout(() => setNotice(null), ms)
    },
    [duration],
  )
  useEffect(() => () => clearTimeout(timer.current), [])
  return [notice, flash]
}
