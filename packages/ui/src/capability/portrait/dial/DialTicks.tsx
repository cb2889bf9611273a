/*
 * Draws two circles of tick marks in one group, so that turning the group through its ref turns
 * both. React renders the lines again just when the count or the ref changes.
 */
import { memo, type Ref } from 'react'
import { dialPoint } from './dialShapes.ts'

/**
 * Counted per segment so that the pattern repeats with the segments: 11 of them get 99 outer and
 * 132 inner ticks.
 */
const OUTER_PER_SEGMENT = 9
const INNER_PER_SEGMENT = 12

/** The ring that turns. Its colours and its angle are written by the spin. */
export const DialTicks = memo(function DialTicks({ count, ring }: { count: number; ring: Ref<SVGGElement> }) {
  const outer = OUTER_PER_SEGMENT * count
  // The inner ticks are set half a step on, so none falls on a segment's border.
  const inner = INNER_PER_SEGMENT * count
  return (
    <g className="pt-tickring" ref={ring}>
      <g strokeWidth="5" strokeLinecap="round" strokeOpacity="0.5">
        {Array.from({ length: outer }, (_, tick) => (
          <Tick key={tick} className="pt-tick" angle={(360 * tick) / outer} from={tick % 2 ? 476 : 462} to={505} />
        ))}
      </g>
      <g stroke="#2b2820" strokeWidth="3.4" strokeLinecap="round" strokeOpacity="0.62">
        {Array.from({ length: inner }, (_, tick) => (
          <Tick key={tick} angle={(360 * (tick + 0.5)) / inner} from={418} to={436} />
        ))}
      </g>
    </g>
  )
})

function Tick({ className, angle, from, to }: { className?: string; angle: number; from: number; to: number }) {
  const start = dialPoint(from, angle)
  const end = dialPoint(to, angle)
  // Two decimals are plenty in a frame of 1000 units and keep the markup short.
  const written = (value: number) => value.toFixed(2)
  return (
    <line className={className} x1={written(start.x)} y1={written(start.y)} x2={written(end.x)} y2={written(end.y)} />
  )
}
