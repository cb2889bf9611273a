import { type CSSProperties, type MouseEventHandler, useEffect, useLayoutEffect, useRef, useState } from 'react'
import type { PetPartName } from '../data/partOrders.ts'
import type { RigOneShot, RigState } from './bindings.ts'
import { type Figure, RigFigure } from './figure.tsx'
import { RIG_AMP_VAR, RIG_LAG_VAR, RIG_TEMPO_VAR, RIG_VARIABLE_FORMATS } from './parts.ts'
import { installRigCss } from './rigCss.ts'
import { randomTuning, useIdleBlips, useOneShot } from './useRigMotion.ts'

interface RigPictureProps {
  figure: Figure
  parts: readonly PetPartName[]
  state: RigState
  /** an answer to play; a new `seq` plays the next one */
  once?: { name: RigOneShot; seq: number } | null
  size: number
  className: string
  title: string
  onTap?: MouseEventHandler<SVGSVGElement>
}

/** A pet whose parts move: the page's rig sheet does it, told by the attributes that are set here. */
export function RigPicture({ figure, parts, state, once, size, className, title, onTap }: RigPictureProps) {
  const picture = useRef<SVGSVGElement>(null)
  const [tuning] = useState(randomTuning)
  const playing = useOneShot(once, parts, tuning)
  const blip = useIdleBlips(state === 'idle' && !playing, parts)

  useEffect(() => installRigCss(parts), [parts])

  // Answers share clips, which would run on instead of starting again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each turn of a clip
  useLayoutEffect(() => {
    const svg = picture.current
    if (!svg || !playing) return
    svg.removeAttribute('data-rig-once')
    svg.getBoundingClientRect()
    svg.setAttribute('data-rig-once', playing.name)
  }, [playing?.seq])

  const style = {
    display: 'block',
    overflow: 'visible',
    cursor: onTap && 'pointer',
    [RIG_AMP_VAR]: RIG_VARIABLE_FORMATS[RIG_AMP_VAR](tuning.amplitude),
    [RIG_TEMPO_VAR]: RIG_VARIABLE_FORMATS[RIG_TEMPO_VAR](tuning.tempo),
    [RIG_LAG_VAR]: RIG_VARIABLE_FORMATS[RIG_LAG_VAR](tuning.lag),
  } as CSSProperties
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: tapping the pet is play; what can be done is offered by controls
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
      onClick={onTap}
    >
      <RigFigure figure={figure} />
    </svg>
  )
}
