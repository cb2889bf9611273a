import { useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { FlowLoop } from './flowLoop.ts'
import { type FlowScene, particleCapacity, TreeFlow } from './treeFlow.ts'

function watchMotion(changed: () => void): () => void {
  const query = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)')
  query?.addEventListener('change', changed)
  return () => query?.removeEventListener('change', changed)
}

/** What those see who asked for less motion. */
function paintStillGlow(ctx: CanvasRenderingContext2D, width: number, height: number): void {
  const glow = ctx.createLinearGradient(0, height, 0, 0.16 * height)
  glow.addColorStop(0, 'rgba(107,75,47,0)')
  glow.addColorStop(0.35, 'rgba(121,173,85,0.14)')
  glow.addColorStop(0.7, 'rgba(166,199,124,0.18)')
  glow.addColorStop(1, 'rgba(232,180,74,0)')
  ctx.clearRect(0, 0, width, height)
  ctx.fillStyle = glow
  ctx.fillRect(0, 0, width, height)
}

/** Dots that rise from the root words through the tree, on a canvas of their own over it. */
export function TreeFlowParticles({ onCount, ...scene }: FlowScene & { onCount: (count: number) => void }) {
  const { vw, vh } = scene.size
  const canvas = useRef<HTMLCanvasElement>(null)
  const loop = useRef<FlowLoop>(null)
  const report = useRef(onCount)
  report.current = onCount
  const still = useSyncExternalStore(watchMotion, prefersReducedMotion)

  useLayoutEffect(() => {
    const element = canvas.current
    const ctx = element?.getContext('2d')
    if (!element || !ctx) return
    const dpr = Math.min(2, window.devicePixelRatio || 1)
    element.width = Math.round(vw * dpr)
    element.height = Math.round(vh * dpr)
    ctx.setTransform(dpr, 0, 0, dpr, 0, 0)
    if (still) {
      paintStillGlow(ctx, vw, vh)
      report.current(0)
      return
    }
    const flow = new TreeFlow(particleCapacity(navigator.userAgent))
    const running = new FlowLoop(ctx, flow, (count) => report.current(count))
    loop.current = running
    let onScreen = true
    const look = () => running.setVisible(onScreen && !document.hidden)
    const watcher = new IntersectionObserver((entries) => {
      onScreen = entries.at(-1)!.isIntersecting
      look()
    })
    watcher.observe(element)
    document.addEventListener('visibilitychange', look)
    look()
    return () => {
      watcher.disconnect()
      document.removeEventListener('visibilitychange', look)
      running.stop()
      loop.current = null
    }
  }, [vw, vh, still])

  const { size, vp, nodes, words } = scene
  // biome-ignore lint/correctness/useExhaustiveDependencies: size and viewport count by their numbers
  useEffect(() => loop.current?.show({ size, vp, nodes, words }), [vw, vh, vp.cx, vp.cy, vp.scale, nodes, words, still])

  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: a canvas takes no focus
    <canvas
      ref={canvas}
      aria-hidden="true"
      style={{ position: 'absolute', top: 0, left: 0, width: vw, height: vh, pointerEvents: 'none' }}
    />
  )
}
