// Writes keyframes. Every amount is multiplied by the pet's own amplitude when it runs.
import { RIG_AMP_VAR } from './parts.ts'

/** ease-out that overshoots */
export const RIG_EASE_POP = 'cubic-bezier(.34,1.56,.64,1)'
export const RIG_EASE_SMOOTH = 'ease-in-out'
/** gathering speed */
export const RIG_EASE_FALL = 'cubic-bezier(.5,.02,.9,.42)'
/** losing speed */
export const RIG_EASE_RISE = 'cubic-bezier(.12,.72,.28,1)'
/** losing speed, with a little overshoot */
export const RIG_EASE_SPRING = 'cubic-bezier(.22,1.34,.36,1)'
/** a slow start */
export const RIG_EASE_WINDUP = 'cubic-bezier(.42,0,.72,.28)'

/**
 * Keeps four decimals, so that the 0.28000000000000003 left by 1.28 - 1 is written as 0.28. NaN
 * becomes 0.
 */
export const rigNumber = (value: number) => String(Math.round(value * 1e4) / 1e4 || 0)

/**
 * Is valid only inside a calc(). Without the variable the amount counts in full.
 */
const amplified = (amount: string) => `${amount} * var(${RIG_AMP_VAR},1)`

export const rigAmp = (value: number, unit: 'px' | 'deg') =>
  value === 0 ? '0' : `calc(${amplified(rigNumber(value) + unit)})`

export const rigTranslateY = (value: number) => `translateY(${rigAmp(value, 'px')})`
export const rigTranslateX = (value: number) => `translateX(${rigAmp(value, 'px')})`
export const rigRotate = (value: number) => `rotate(${rigAmp(value, 'deg')})`
export const rigSkewX = (value: number) => `skewX(${rigAmp(value, 'deg')})`

/**
 * Only the distance from 1 is amplified, so a part at rest keeps its size whatever the amplitude:
 * 0.55 gives calc(1 - 0.45 * amplitude), which is 0.46 at an amplitude of 1.2.
 */
export const rigScaleFactor = (factor: number) =>
  factor === 1 ? '1' : `calc(1 ${factor > 1 ? '+' : '-'} ${amplified(rigNumber(Math.abs(factor - 1)))})`

export const rigScale = (x: number, y = x) => `scale(${rigScaleFactor(x)},${rigScaleFactor(y)})`

export const rigTransform = (...steps: string[]) => `transform:${steps.join(' ')}`

/**
 * The easing holds from this row to the next one; a row without it uses the easing of the whole
 * animation.
 */
export type KeyframeRow = readonly [percentage: number, declarations: string, easing?: string]

export const rigKeyframeList = (rows: readonly KeyframeRow[]) =>
  rows
    .map(
      ([at, declarations, easing]) =>
        `${rigNumber(at)}%{${declarations}${easing ? `;animation-timing-function:${easing}` : ''}}`,
    )
    .join('')
