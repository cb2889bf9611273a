import { useCallback, useMemo, useState } from 'react'
import { sentenceRingLayout } from './ringLayout.ts'

const LEAST_STAGE_WIDTH = 400
const LEAST_HUB_HEIGHT = 190

/** Measures the element that gets `measure` as its ref, and lays the rings out in it. */
export function useStage() {
  const [width, setWidth] = useState(0)
  const [height, setHeight] = useState(0)

  const measure = useCallback((stage: HTMLElement | null) => {
    if (!stage) return
    const read = () => {
      setWidth(stage.clientWidth)
      setHeight(stage.clientHeight)
    }
    read()
    if (typeof ResizeObserver === 'undefined') return
    const observer = new ResizeObserver(read)
    observer.observe(stage)
    return () => observer.disconnect()
  }, [])

  const layout = useMemo(() => sentenceRingLayout(width, height), [width, height])
  const hub = layout && width >= LEAST_STAGE_WIDTH && layout.inner.h >= LEAST_HUB_HEIGHT ? layout.inner : null
  /** `hub` is null where it has no room inside the rings. */
  return { measure, layout, hub }
}
