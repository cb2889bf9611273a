import type { CSSProperties } from 'react'

export const RESULT_BURST_COLOURS = ['#ffc94d', '#ffb020', '#ffe08a', '#7de3a5', '#ffffff']
const PARTICLES = 14

/** The same "chance" every time, so that the burst needs no state. */
export function scatter(particle: number, salt: number): number {
  const value = 43758.5453 * Math.sin(999.1 * particle + 12.99 * salt)
  return value - Math.floor(value)
}

function particle(index: number): { star: boolean; style: CSSProperties } {
  const angle = (index / PARTICLES) * 2 * Math.PI + 0.55 * (scatter(index, 1) - 0.5)
  const distance = 28 + 26 * scatter(index, 2)
  const style = {
    '--dx': `${(Math.cos(angle) * distance).toFixed(1)}px`,
    '--dy': `${(Math.sin(angle) * distance).toFixed(1)}px`,
    '--s': `${(3 + 4 * scatter(index, 3)).toFixed(1)}px`,
    '--d': `${(0.46 + 0.22 * scatter(index, 4)).toFixed(2)}s`,
    '--dl': `${(0.06 * scatter(index, 5)).toFixed(3)}s`,
    '--r': `${Math.round(220 * scatter(index, 6) - 110)}deg`,
    '--c': RESULT_BURST_COLOURS[index % RESULT_BURST_COLOURS.length],
  }
  return { star: index % 4 === 0, style: style as CSSProperties }
}

/** The confetti of a success: where each piece flies, how big it is and when. */
export const RESULT_BURST = Array.from({ length: PARTICLES }, (_, index) => particle(index))
