import { clamp } from '#domain/numbers.ts'
import { ACTION_ORIGIN_TRANSFORMS, type ActionFrame, type PetAction, roundTo4 } from './vocabulary.ts'

export const cssNumber = (value: number) => String(roundTo4(value))

export const petActionKeyframesName = (actionKey: string) => `vl-pet-a-${actionKey}`

function declaration(
  { x = 0, y = 0, rotate = 0, scale = 1, opacity = 1 }: ActionFrame,
  amplitude: number,
  unit: string,
) {
  const steps: string[] = []
  if (x || y) steps.push(`translate(${cssNumber(x * amplitude)}${unit}, ${cssNumber(y * amplitude)}${unit})`)
  if (rotate) steps.push(`rotate(${cssNumber(rotate * amplitude)}deg)`)
  if (scale !== 1) steps.push(`scale(${cssNumber(Math.max(0.1, 1 + (scale - 1) * amplitude))})`)
  const fade = opacity === 1 ? '' : `;opacity:${cssNumber(clamp(1 + (opacity - 1) * amplitude, 0, 1))}`
  return `transform:${steps.join(' ') || 'translate(0, 0)'}${fade}`
}

export function buildActionKeyframes(action: Pick<PetAction, 'actionKey' | 'frames' | 'amplitude' | 'moveUnit'>) {
  const amplitude = Number.isFinite(action.amplitude) && action.amplitude > 0 ? action.amplitude : 1
  const frames = action.frames.map(
    (frame) => `${cssNumber(frame.at)}%{${declaration(frame, amplitude, action.moveUnit)}}`,
  )
  return `@keyframes ${petActionKeyframesName(action.actionKey)}{${frames.join('')}}`
}

export const petActionAnimationStyle = ({
  actionKey,
  durationMs,
  easing,
  loop,
  origin,
}: Pick<PetAction, 'actionKey' | 'durationMs' | 'easing' | 'loop' | 'origin'>) => ({
  animation: `${petActionKeyframesName(actionKey)} ${durationMs}ms ${easing} ${loop === 'infinite' ? loop : 1} both`,
  transformOrigin: ACTION_ORIGIN_TRANSFORMS[origin],
})
