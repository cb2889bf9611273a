import { type CSSProperties, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { petActionAnimationStyle } from '../actions/keyframes.ts'
import { usePetAction } from '../actions/usePetAction.ts'
import type { PetMood } from '../data/moods.ts'
import type { PetPartName } from '../data/partOrders.ts'
import { type ParticleHandle, PetParticleLayer } from '../particles/PetParticleLayer.tsx'
import { isPublishedAction } from '../petActionCatalog.ts'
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
  mood: PetMood
  state: RigState
  size: number
  className: string
  title: string
}

/**
 * A pet whose parts move: the page's rig sheet does it, told by the attributes that are set here. The actions that
 * designers published move the whole of it besides.
 */
export function RigPicture(props: RigPictureProps) {
  const { figure, parts, species, mood, once, size, className, title, onTap, onPet, onStateChange } = props
  const { subscribeActions = false, interactive = false, particles = false, lowPower } = props
  const whole = useRef<HTMLSpanElement>(null)
  const picture = useRef<SVGSVGElement>(null)
  const layer = useRef<ParticleHandle>(null)
  const [tuning] = useState(randomTuning)
  const { playing, play } = useOneShot(once, parts, tuning)
  const published = usePetAction(subscribeActions ? 'full' : 'idle', mood, isPublishedAction)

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
      if (subscribeActions) published.play('tap')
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

  // The same action, too, starts again each time.
  useLayoutEffect(() => {
    const { style } = whole.current!
    const { animation } = style
    if (!animation) return
    style.animation = 'none'
    whole.current!.getBoundingClientRect()
    style.animation = animation
  }, [published.turn])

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
      ref={whole}
      className="pet-rig-wrap"
      data-pet-action={published.action?.actionKey}
      style={{
        display: 'block',
        position: 'relative',
        width: size,
        height: size,
        touchAction: 'none',
        // Not on the picture, which dragging moves.
        ...(published.action && petActionAnimationStyle(published.action)),
      }}
      // Those of its parts arrive here too.
      onAnimationEnd={({ target, currentTarget }) => target === currentTarget && published.rest()}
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
