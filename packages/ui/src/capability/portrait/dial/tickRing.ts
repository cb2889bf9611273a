import { toneOf } from '../dimensionView.ts'
import { segmentAt } from './dialShapes.ts'

/** Turns the ring and paints every outer tick in the tone of the segment that it passes over. */
export function createTickRing(ring: SVGGElement, count: number): (angle: number) => void {
  const ticks = [...ring.querySelectorAll<SVGLineElement>('.pt-tick')]
  const shown = ticks.map(() => -1)
  let turned = ''
  return (angle) => {
    const transform = `rotate(${angle.toFixed(2)} 500 500)`
    if (transform === turned) return
    turned = transform
    ring.setAttribute('transform', transform)
    for (let tick = 0; tick < ticks.length; tick += 1) {
      const segment = segmentAt((360 * tick) / ticks.length + angle, count)
      if (segment === shown[tick]) continue
      shown[tick] = segment
      ticks[tick].setAttribute('stroke', toneOf(segment))
    }
  }
}
