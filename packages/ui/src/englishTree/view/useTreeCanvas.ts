import { useEffect, useLayoutEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react'
import { createStore } from '#service/store.ts'
import type { Rect } from '../model/segments.ts'
import { lodForZoom, type ScreenPoint, type TreeViewport, type ViewSize } from '../model/viewport.ts'
import { paintBranchLabels } from '../paint/branchLabels.ts'
import { legibleNames } from '../paint/leafLabel.ts'
import { paintTreeBranches, type TreeInputs } from '../paint/paintTree.ts'
import { paintRootWordLabels, type WrittenWord, writtenAt } from '../paint/rootWordLabels.ts'
import { FULL_DETAIL, LevelCap } from './levelCap.ts'
import { leafTargets } from './targets.ts'

const SAMPLE_MS = 500

export interface DrawStats {
  primitives: number
  labels: number
  frameMs: number
  fps: number
  particles: number
}

/** What is drawn, whatever the view. */
type TreeContent = Omit<TreeInputs, keyof TreeViewport | keyof ViewSize | 'dpr' | 'lod'> & {
  selectedId?: string
}

interface View {
  vp: TreeViewport
  size: ViewSize
  lod: number
  leafNames: readonly Rect[]
}

function redraw(ctx: CanvasRenderingContext2D, content: TreeContent, { vp, size, lod, leafNames }: View) {
  const dpr = Math.min(window.devicePixelRatio || 1, 3)
  const [width, height] = [Math.round(size.vw * dpr), Math.round(size.vh * dpr)]
  if (ctx.canvas.width !== width || ctx.canvas.height !== height) Object.assign(ctx.canvas, { width, height })
  const start = performance.now()
  const taken: Rect[] = []
  const written: WrittenWord[] = []
  const { data, cell, selectedId, highlightWords, imageryWords } = content
  const { cx, cy, scale } = vp
  const { vw, vh } = size
  const primitives = paintTreeBranches(ctx, { ...content, ...vp, ...size, dpr, lod })
  const names = paintBranchLabels(ctx, data, cx, cy, scale, vw, vh, dpr, lod, cell, selectedId, { taken, leafNames })
  const words = paintRootWordLabels(ctx, data, cx, cy, scale, vw, vh, dpr, highlightWords, imageryWords, {
    taken,
    written,
  })
  const frameMs = Math.round((performance.now() - start) * 10) / 10
  return { figures: { primitives, labels: names + words, frameMs }, written }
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
  const drawn = useRef({ figures: { primitives: 0, labels: 0, frameMs: 0 }, written: [] as WrittenWord[] })
  // A store, so that the figures change in the toolbar without anything else being rendered.
  const [stats] = useState(() => createStore<DrawStats>({ ...drawn.current.figures, fps: 0, particles: 0 }))
  const picture = useMemo(() => [vp.scale, size, content.data], [vp.scale, size, content.data])
  const lod = Math.min(cap, lodForZoom(vp.scale, fitScale))
  const leaves = useMemo(() => leafTargets(content.data.leaves, vp, size, lod), [content.data, vp, size, lod])
  const leafNames = useMemo(() => legibleNames(leaves), [leaves])

  useLayoutEffect(() => {
    const ctx = canvas.current?.getContext('2d')
    if (!ctx) return
    drawn.current = redraw(ctx, content, { vp, size, lod, leafNames: [...leafNames.values()].flat() })
    const bearable = governor.drew(drawn.current.figures.primitives, picture)
    // Setting the same cap would render every frame a second time.
    if (bearable !== cap) setCap(bearable)
  }, [content, vp, size, lod, leafNames, cap, picture, governor])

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
        stats.set((before) => ({ ...before, ...drawn.current.figures, fps }))
        setCap(governor.sampled(fps))
      }
      frame = requestAnimationFrame(count)
    })
    return () => cancelAnimationFrame(frame)
  }, [governor, stats, isHidden])

  const wordWrittenAt = (point: ScreenPoint) => writtenAt(drawn.current.written, point)
  return { canvas, stats, lod, leaves, leafNames, wordWrittenAt }
}
