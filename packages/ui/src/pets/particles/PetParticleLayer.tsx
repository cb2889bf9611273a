import { type CSSProperties, type RefObject, useEffect, useRef } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { paintParticle } from './paintParticle.ts'
import { FRAME_MS, type ParticleBurstOptions, ParticleField, type ParticleKind } from './particleField.ts'

export interface ParticleHandle {
  burst: (kind: ParticleKind, options?: ParticleBurstOptions) => void
}

/** After a stall the particles go on from where they were. */
const LONGEST_FRAME_MS = 48
/** How long a picture stands while only ambient particles fly: ten make a second, as in a drawn film. */
const AMBIENT_PAUSE_MS = 84
const LONGEST_LIFE_MS = 1800

/**
 * Asks for frames only while particles live and somebody can see them. Each frame makes the browser go through the whole
 * page, beside the pet's own movements, so those that never end ask for few.
 */
function startLayer(canvas: HTMLCanvasElement, size: number, cap: number) {
  const scale = Math.min(2, devicePixelRatio || 1)
  canvas.width = canvas.height = Math.round(size * scale)
  const pen = canvas.getContext('2d')
  if (!pen) return null
  const field = new ParticleField(size, cap)
  let isInView = true
  let livelyUntil = 0
  let previous = 0
  /** The frame that was asked for, and the pause before it. */
  let next: { pause: number; cancel: () => void } | null = null

  const isActive = () => isInView && !document.hidden
  const frame = (time: number) => {
    const longest = LONGEST_FRAME_MS + (next?.pause ?? 0)
    field.advance(previous ? Math.min(time - previous, longest) : FRAME_MS)
    previous = time
    pen.setTransform(scale, 0, 0, scale, 0, 0)
    pen.clearRect(0, 0, size, size)
    for (let i = field.live.length - 1; i >= 0; i--) paintParticle(pen, field.live[i])
    next = null
    if (field.live.length > 0) askForFrame()
  }
  const askForFrame = () => {
    const pause = performance.now() < livelyUntil ? 0 : AMBIENT_PAUSE_MS
    let request = 0
    const ask = () => {
      request = requestAnimationFrame(frame)
    }
    const timer = pause ? setTimeout(ask, pause) : undefined
    if (!pause) ask()
    next = {
      pause,
      cancel() {
        clearTimeout(timer)
        cancelAnimationFrame(request)
      },
    }
  }
  const pause = () => {
    next?.cancel()
    next = null
  }
  const follow = () => {
    if (!isActive()) pause()
    else if (!next && field.live.length > 0) {
      previous = 0
      askForFrame()
    }
  }

  const observer =
    globalThis.IntersectionObserver &&
    new IntersectionObserver((entries) => {
      isInView = entries.at(-1)!.isIntersecting
      follow()
    })
  observer?.observe(canvas)
  document.addEventListener('visibilitychange', follow)
  return {
    burst(kind: ParticleKind, options?: ParticleBurstOptions) {
      if (prefersReducedMotion() || !isActive()) return
      field.burst(kind, options)
      if (!options?.isAmbient) {
        livelyUntil = performance.now() + LONGEST_LIFE_MS
        if (next?.pause) pause()
      }
      follow()
    },
    stop() {
      document.removeEventListener('visibilitychange', follow)
      observer?.disconnect()
      pause()
    },
  }
}

interface PetParticleLayerProps {
  size: number
  handleRef: RefObject<ParticleHandle | null>
  lowPower?: boolean
  style?: CSSProperties
}

/** A transparent square over a pet, on which hearts, stars and crumbs fly. */
export function PetParticleLayer({ size, handleRef, lowPower = false, style }: PetParticleLayerProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  useEffect(() => {
    const layer = startLayer(canvas.current!, size, lowPower ? 80 : 160)
    handleRef.current = layer
    return () => {
      layer?.stop()
      handleRef.current = null
    }
  }, [size, lowPower, handleRef])
  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: a canvas without a tab index takes no focus
    <canvas
      ref={canvas}
      aria-hidden="true"
      style={{ position: 'absolute', inset: 0, width: size, height: size, pointerEvents: 'none', ...style }}
    />
  )
}
