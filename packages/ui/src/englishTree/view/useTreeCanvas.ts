import { useEffect, useLayoutEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react'
import { createStore } from '#service/store.ts'
import type { Rect } from '../model/segments.ts'
import { lodForZoom, type TreeViewport, type ViewSize } from '../model/viewport.ts'
import { paintBranchLabels } from '../paint/branchLabels.ts'
import { paintTreeBranches, type TreeInputs } from '../paint/paintTree.ts'
import { paintRootWordLabels } from '../paint/rootWordLabels.ts'
import { FULL_DETAIL, LevelCap } from './levelCap.ts'

const SAMPLE_MS = 500

export interface DrawStats {
  primitives: number
  labels: number
  frameMs: number
  fps: number
  particles: number
}

/** What is drawn, whatever the view. */
export type TreeContent = Omit<TreeInputs, keyof TreeViewport | keyof ViewSize | 'dpr' | 'lod'> & {
  selectedId?: string
}

function redraw(ctx: CanvasRenderingContext2D, content: TreeContent, vp: TreeViewport, size: ViewSize, lod: number) {
  const dpr = Math.min(window.devicePixelRatio || 1, 3)
  const [width, height] = [Math.round(size.vw * dpr), Math.round(size.vh * dpr)]
  if (ctx.canvas.width !== width || ctx.canvas.height !== height) Object.assign(ctx.canvas, { width, height })
  const start = performance.now()
  const taken: Rect[] = []
  const frame = { ...content, ...vp, ...size, dpr, lod, taken }
  const primitives = paintTreeBranches(ctx, frame)
  const names = paintBranchLabels(ctx, frame)
  const words = paintRootWordLabels(ctx, { ...frame, forced: content.highlightWords, imagery: content.imageryWords })
  return { primitives, labels: names + words, frameMs: Math.round((performance.now() - start) * 10) / 10 }
}

function watchVisibility(changed: () => void): () => void {
  document.addEventListener('visibilitychange', changed)
  return () => document.removeEventListener('visibilitychange', changed)
}

/** Keeps the canvas drawn, in as much detail as the zoom asks for and the device can bear. */
export function useTreeCanvas(content: TreeContent, vp: TreeViewport, size: ViewSize, fitScale: number) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const [governor] = useState(() => new LevelCap())
  const [cap, setCap] = useState(FULL_DETAIL)
  const drawn = useRef({ primitives: 0, labels: 0, frameMs: 0 })
  // A store, so that the figures change in the toolbar without anything else being rendered.
  const [stats] = useState(() => createStore<DrawStats>({ ...drawn.current, fps: 0, particles: 0 }))
  const picture = useMemo(() => [vp.scale, size, content.data], [vp.scale, size, content.data])
  const lodAsked = lodForZoom(vp.scale, fitScale)

  useLayoutEffect(() => {
    const ctx = canvas.current?.getContext('2d')
    if (!ctx) return
    drawn.current = redraw(ctx, content, vp, size, Math.min(cap, lodAsked))
    const bearable = governor.drew(drawn.current.primitives, picture)
    // Setting the same cap would render every frame a second time.
    if (bearable !== cap) setCap(bearable)
  }, [content, vp, size, cap, lodAsked, picture, governor])

  // Counting starts anew after a pause, which would otherwise pass for a slow device.
  const isHidden = useSyncExternalStore(watchVisibility, () => document.hidden)
  useEffect(() => {
    if (isHidden) return
    let frames = 0
    let since = performance.now()
    let frame = requestAnimationFrame(function count() {
      frames++
      const elapsed = performance.now() - since
      if (elapsed >= SAMPLE_MS) {
        const fps = Math.round((1000 * frames) / elapsed)
        frames = 0
        since += elapsed
        stats.set((before) => ({ ...before, ...drawn.current, fps }))
        setCap(governor.sampled(fps))
      }
      frame = requestAnimationFrame(count)
    })
    return () => cancelAnimationFrame(frame)
  }, [governor, stats, isHidden])

  return { canvas, stats, lod: Math.min(cap, lodAsked) }
}
