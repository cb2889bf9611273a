import { useLayoutEffect, useRef, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { type FitBox, fitScaleOf, fitViewport, type TreeViewport, type ViewSize } from '../model/viewport.ts'
import { flown, type PinchStart, panned, pinched, resized, zoomed } from './viewMoves.ts'
import { readViewState, storeViewState, type ViewSubject, viewportIn } from './viewState.ts'

const SAVE_AFTER_MS = 300
const FLIGHT_MS = 320

export interface ViewportInputs extends ViewSubject {
  box: FitBox
  size: ViewSize
  activeSunId?: string | null
  /** A stored view belongs to other content. */
  onInvalidated?: () => void
}

/** The moves of one view. Each starts from where the last one ended, whether or not that is drawn yet. */
function viewportMoves(inputs: () => ViewportInputs, onChange: (vp: TreeViewport) => void) {
  const fitted = () => fitViewport(inputs().box, inputs().size)
  let vp = fitted()
  let timer: ReturnType<typeof setTimeout> | undefined
  let frame = 0

  const show = (next: TreeViewport) => {
    vp = next
    onChange(next)
  }
  const saveNow = () => {
    const { stage, treeVersion, bboxVersion, activeSunId } = inputs()
    storeViewState({ v: 1, stage, treeVersion, bboxVersion, activeSunId, ...vp, ts: Date.now() })
  }
  const scheduleSave = () => {
    clearTimeout(timer)
    timer = setTimeout(saveNow, SAVE_AFTER_MS)
  }

  return {
    saveNow,
    scheduleSave,
    current: () => vp,
    restore: (stored: TreeViewport | null) => show(stored ?? fitted()),
    resize: (before: ViewSize) => show(resized(vp, fitScaleOf(inputs().box, before), fitted().scale)),
    panBy: (dx: number, dy: number) => show(panned(vp, dx, dy)),
    pinchAt: (start: PinchStart, dist: number, midX: number, midY: number) =>
      show(pinched(start, dist, { x: midX, y: midY }, inputs().size, fitted().scale)),
    fit() {
      show(fitted())
      saveNow()
    },
    zoomAt(factor: number, px: number, py: number) {
      const next = zoomed(vp, factor, { x: px, y: py }, inputs().size, fitted().scale)
      if (next === vp) return
      show(next)
      scheduleSave()
    },
    focusLeaf(x: number, y: number, minScale: number) {
      cancelAnimationFrame(frame)
      const from = vp
      const to = { cx: x, cy: y, scale: Math.max(vp.scale, minScale) }
      const start = performance.now()
      const step = () => {
        const t = prefersReducedMotion() ? 1 : (performance.now() - start) / FLIGHT_MS
        show(t < 1 ? flown(from, to, t) : to)
        if (t < 1) frame = requestAnimationFrame(step)
        else saveNow()
      }
      step()
    },
    stop() {
      clearTimeout(timer)
      cancelAnimationFrame(frame)
    },
  }
}

/** Which part of the tree the stage shows; it is kept from one visit to the next. */
export function useTreeViewport(inputs: ViewportInputs) {
  const { stage, treeVersion, bboxVersion, box, size } = inputs
  const latest = useRef(inputs)
  latest.current = inputs
  const [vp, setVp] = useState(() => fitViewport(box, size))
  const [moves] = useState(() => viewportMoves(() => latest.current, setVp))

  // Before the restore below: a view that is restored in the same render is exact, not rescaled.
  const sizeBefore = useRef(size)
  useLayoutEffect(() => {
    moves.resize(sizeBefore.current)
    sizeBefore.current = size
  }, [size, moves])

  useLayoutEffect(() => {
    let isAbandoned = false
    void readViewState(stage, (text) => {
      if (isAbandoned) return
      const stored = text ? viewportIn(text, { stage, treeVersion, bboxVersion }) : null
      moves.restore(stored)
      if (text && !stored && treeVersion) latest.current.onInvalidated?.()
    })
    return () => {
      isAbandoned = true
    }
  }, [stage, treeVersion, bboxVersion, moves])

  useLayoutEffect(() => moves.stop, [moves])

  return { vp, fitScale: fitScaleOf(box, size), ...moves }
}
