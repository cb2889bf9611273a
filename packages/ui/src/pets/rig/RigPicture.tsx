import { type CSSProperties, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import type { PetPartName } from '../data/partOrders.ts'
import { type ParticleHandle, PetParticleLayer } from '../particles/PetParticleLayer.tsx'
import { usePetEventListener } from '../petNews.ts'
import { speakPetThrottled } from '../petVoice.ts'
import type { RigState } from './bindings.ts'
import { type Figure, RigFigure } from './figure.tsx'
import { RIG_AMP_VAR, RIG_LAG_VAR, RIG_TEMPO_VAR, RIG_VARIABLE_FORMATS } from './parts.ts'
import { PET_EVENT_RIG_ACTIONS, RIG_AMBIENT_PARTICLES, RIG_ONESHOT_PARTICLES } from './reactions.ts'
import { installRigCss } from './rigCss.ts'
import { type OneShot, randomTuning, useIdleBlips, useOneShot } from './useRigMotion.ts'
import { useRigPointer } from './useRigPointer.ts'

export interface RigBehaviour {
  /** an answer to play; a new `seq` plays the next one */
  once?: OneShot | null
  /** answers pet events */
  subscribeActions?: boolean
  /** follows the pointer, and can be stroked, tapped and dragged */
  interactive?: boolean
  particles?: boolean
  /** half as many particles */
  lowPower?: boolean
  onTap?: () => void
  /** after a stroke */
  onPet?: () => void
  onStateChange?: (state: RigState) => void
}

interface RigPictureProps extends RigBehaviour {
  figure: Figure
  parts: readonly PetPartName[]
  /** whose voice it has */
  species?: string
  state: RigState
  size: number
  className: string
  title: string
}

/** A pet whose parts move: the page's rig sheet does it, told by the attributes that are set here. */
export function RigPicture(props: RigPictureProps) {
  const { figure, parts, species, once, size, className, title, onTap, onPet, onStateChange } = props
  const { subscribeActions = false, interactive = false, particles = false, lowPower } = props
  const picture = useRef<SVGSVGElement>(null)
  const layer = useRef<ParticleHandle>(null)
  const [tuning] = useState(randomTuning)
  const { playing, play } = useOneShot(once, parts, tuning)

  const stroke = (at: { x: number; y: number }) => {
    layer.current?.burst('heart', { ...at, count: 2, power: 0.8 })
    onPet?.()
    speakPetThrottled('pet', species)
  }
  const { isDragged, handlers } = useRigPointer(picture, {
    size,
    onStroke: particles ? stroke : undefined,
    onTap(at) {
      play('tap')
      layer.current?.burst('heart', { ...at, count: 7 })
      onTap?.()
      speakPetThrottled('tap', species)
    },
  })
  const state = isDragged ? 'walk' : props.state
  const blip = useIdleBlips(state === 'idle' && !playing, parts)

  usePetEventListener((name) => {
    const answer = entryOf(PET_EVENT_RIG_ACTIONS, name)
    if (answer) play(answer)
  }, subscribeActions)

  useLayoutEffect(() => installRigCss(parts), [parts])

  const tellState = useEffectEvent((now: RigState) => onStateChange?.(now))
  useEffect(() => {
    tellState(state)
  }, [state])

  // Answers share clips, which would run on instead of starting again.
  useLayoutEffect(() => {
    const svg = picture.current
    if (!svg || !playing) return
    svg.removeAttribute('data-rig-once')
    svg.getBoundingClientRect()
    svg.setAttribute('data-rig-once', playing.name)
  }, [playing])

  useEffect(() => {
    const burst = playing && RIG_ONESHOT_PARTICLES[playing.name]
    if (burst) layer.current?.burst(burst.kind, burst)
  }, [playing])

  useEffect(() => {
    const burst = RIG_AMBIENT_PARTICLES[state]
    if (!particles || !burst || prefersReducedMotion()) return undefined
    const emit = () => layer.current?.burst(burst.kind, { ...burst, isAmbient: true })
    emit()
    const timer = setInterval(emit, burst.everyMs)
    return () => clearInterval(timer)
  }, [particles, state])

  const style = {
    display: 'block',
    overflow: 'visible',
    cursor: interactive ? (isDragged ? 'grabbing' : 'grab') : onTap && 'pointer',
    [RIG_AMP_VAR]: RIG_VARIABLE_FORMATS[RIG_AMP_VAR](tuning.amplitude),
    [RIG_TEMPO_VAR]: RIG_VARIABLE_FORMATS[RIG_TEMPO_VAR](tuning.tempo),
    [RIG_LAG_VAR]: RIG_VARIABLE_FORMATS[RIG_LAG_VAR](tuning.lag),
  } as CSSProperties
  return (
    // a span, since the floating pet stands inside a button
    <span
      className="pet-rig-wrap"
      style={{ display: 'block', position: 'relative', width: size, height: size, touchAction: 'none' }}
    >
      <svg
        ref={picture}
        className={className}
        width={size}
        height={size}
        viewBox="0 0 120 120"
        role="img"
        aria-label={title}
        data-pet-rig=""
        data-sfx="none"
        data-rig-state={state}
        data-rig-legs={parts.some((part) => /^(leg|foot)/.test(part)) ? '' : undefined}
        data-rig-blip={blip ?? undefined}
        data-rig-once={playing?.name}
        style={style}
        {...(interactive ? handlers : { onClick: onTap && (() => onTap()) })}
      >
        <RigFigure figure={figure} />
      </svg>
      {particles && <PetParticleLayer size={size} handleRef={layer} lowPower={lowPower} />}
    </span>
  )
}
