import { type CSSProperties, type RefObject, useEffect, useRef } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { paintParticle } from './paintParticle.ts'
import { FRAME_MS, type ParticleBurstOptions, ParticleField, type ParticleKind } from './particleField.ts'

export interface ParticleHandle {
  burst: (kind: ParticleKind, options?: ParticleBurstOptions) => void
}

/** After a stall the particles go on from where they were. */
const LONGEST_FRAME_MS = 48

/** Asks for frames only while particles live and somebody can see them. */
function startLayer(canvas: HTMLCanvasElement, size: number, cap: number) {
  const scale = Math.min(2, devicePixelRatio || 1)
  canvas.width = canvas.height = Math.round(size * scale)
  const pen = canvas.getContext('2d')
  if (!pen) return null
  const field = new ParticleField(size, cap)
  let isInView = true
  let request: number | null = null
  let previous = 0

  const isActive = () => isInView && !document.hidden
  const frame = (time: number) => {
    field.advance(previous ? Math.min(time - previous, LONGEST_FRAME_MS) : FRAME_MS)
    previous = time
    pen.setTransform(scale, 0, 0, scale, 0, 0)
    pen.clearRect(0, 0, size, size)
    for (let i = field.live.length - 1; i >= 0; i--) paintParticle(pen, field.live[i])
    request = field.live.length > 0 ? requestAnimationFrame(frame) : null
  }
  const pause = () => {
    if (request !== null) cancelAnimationFrame(request)
    request = null
  }
  const follow = () => {
    if (!isActive()) pause()
    else if (request === null && field.live.length > 0) {
      previous = 0
      request = requestAnimationFrame(frame)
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
