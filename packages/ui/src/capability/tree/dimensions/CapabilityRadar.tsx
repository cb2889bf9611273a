/*
 * Draws a radar chart as plain SVG from labels and one or more series of values. Each value
 * becomes a share of `max` between 0 and 1, and `at` turns an axis and a share into a point;
 * rings, pass line, spokes, labels and series all go through it, so they stay aligned. SVG paints
 * in document order, which puts the wedge and the grid at the back and the series on top. The
 * component holds no state and reports label clicks to its caller.
 */
import { type ScoreLevel, scoreLevel } from '#domain/dimensions.ts'
import { clamp } from '#domain/numbers.ts'

interface CapabilityRadarProps {
  /** One axis each, clockwise from the top. */
  labels: readonly string[]
  /**
   * `values` runs parallel to `labels`: the position in the array picks the axis. `name` is also
   * the React key, so it has to differ between series.
   */
  series: readonly { name: string; values: readonly number[]; color?: string }[]
  max?: number
  size?: number
  onLabelClick?: (label: string) => void
  spokes?: boolean
  /**
   * On the scale of `max`, like the values; 0 draws no line.
   */
  passLine?: number
  toneByValue?: boolean
  /**
   * Position in `labels`; the default of -1 matches no axis.
   */
  highlightIndex?: number
  highlightStyle?: 'axis' | 'wedge'
  /** Axes without a value. */
  missedIndexes?: readonly number[]
  showSeriesLabel?: boolean
}

const LEVEL_COLORS: Record<ScoreLevel, string> = {
  excellent: 'var(--ok)',
  good: 'var(--primary)',
  pass: 'var(--warn)',
  needs_improvement: 'var(--danger)',
}

/**
 * Levels are graded on a percentage, so 30 out of a `max` of 50 is graded as 60. A `max` of 0 or
 * less grades as 0 instead of dividing by it.
 */
export const radarToneColor = (value: number, max: number): string =>
  LEVEL_COLORS[scoreLevel(max > 0 ? (value / max) * 100 : 0)]

const pointList = (points: { x: number; y: number }[]) => points.map(({ x, y }) => `${x},${y}`).join(' ')

export function CapabilityRadar({
  labels,
  series,
  max = 100,
  size = 260,
  onLabelClick,
  spokes = false,
  passLine = 0,
  toneByValue = false,
  highlightIndex = -1,
  highlightStyle = 'axis',
  missedIndexes = [],
  showSeriesLabel = true,
}: CapabilityRadarProps) {
  // With a size of 260 the centre is (130, 138) and the outer radius 88, which leaves a margin for
  // the axis labels and the series names at the bottom.
  const centre = { x: size / 2, y: size / 2 + 8 }
  // Axis 0 points straight up because of the quarter turn taken off; y grows downwards, so higher
  // axes follow clockwise. With four labels, axis 1 lies at angle 0, to the right. Fractions work
  // too: the wedge uses half an axis to either side of the highlighted one.
  const at = (axis: number, share: number) => {
    const angle = (2 * Math.PI * axis) / labels.length - Math.PI / 2
    const distance = (size / 2 - 42) * share
    return { x: centre.x + distance * Math.cos(angle), y: centre.y + distance * Math.sin(angle) }
  }
  // Values beyond the scale stay on the outer ring or at the centre. The `|| 0` turns NaN, which 0
  // / 0 gives, into 0, as NaN coordinates would break the polygon.
  const shareOf = (value: number) => clamp(value / max, 0, 1) || 0
  const ring = (share: number) => pointList(labels.map((_, axis) => at(axis, share)))
  const isWedge = highlightStyle === 'wedge'
  // A missed axis stays muted even when it is the highlighted one.
  const labelColor = (axis: number) => {
    if (missedIndexes.includes(axis)) return 'var(--muted)'
    if (axis !== highlightIndex) return 'var(--text)'
    return isWedge ? 'var(--primary)' : 'var(--danger)'
  }

  return (
    <svg width={size} height={size} viewBox={`0 0 ${size} ${size}`} role="img" aria-label="能力雷达图">
      {isWedge && highlightIndex >= 0 && (
        <polygon
          points={pointList([centre, at(highlightIndex - 0.5, 1), at(highlightIndex + 0.5, 1)])}
          fill="var(--primary)"
          opacity={0.1}
        />
      )}
      {[0.25, 0.5, 0.75, 1].map((share) => (
        <polygon key={share} points={ring(share)} fill="none" stroke="var(--border)" strokeWidth={1} />
      ))}
      {spokes &&
        labels.map((_, axis) => {
          const { x, y } = at(axis, 1)
          // In the wedge style the spokes stay plain, as the wedge already marks the axis.
          const isStressed = !isWedge && axis === highlightIndex
          const stroke = isStressed ? 'var(--danger)' : 'var(--border)'
          return (
            <line
              key={axis}
              x1={centre.x}
              y1={centre.y}
              x2={x}
              y2={y}
              stroke={stroke}
              strokeWidth={isStressed ? 2 : 1}
            />
          )
        })}
      {passLine > 0 && (
        <polygon
          points={ring(shareOf(passLine))}
          fill="none"
          stroke="var(--warn)"
          strokeWidth={1.2}
          strokeDasharray="4 4"
        />
      )}
      {labels.map((label, axis) => {
        // Just outside the outer ring: 1.06 of a radius of 88 is about 93.
        const { x, y } = at(axis, 1.06)
        return (
          // biome-ignore lint/a11y/noStaticElementInteractions: a short cut for the mouse; the keyboard has the rows beside the chart
          <text
            key={axis}
            x={x}
            y={y + 3}
            textAnchor="middle"
            fontSize={11}
            fontWeight={axis === highlightIndex ? 700 : 400}
            fill={labelColor(axis)}
            cursor={onLabelClick && 'pointer'}
            onClick={() => onLabelClick?.(label)}
          >
            {label}
          </text>
        )
      })}
      {series.map(({ name, values, color = 'var(--primary)' }) => {
        const points = values.map((value, axis) => at(axis, shareOf(value)))
        // Missed axes are tested first; otherwise `toneByValue` would colour their placeholder
        // value as if it were a real low score.
        const dotLook = (axis: number) => {
          if (missedIndexes.includes(axis))
            return { r: 3, fill: 'var(--card)', stroke: 'var(--border)', strokeWidth: 1.5 }
          return toneByValue ? { r: 3.5, fill: radarToneColor(values[axis], max) } : { r: 2.5, fill: color }
        }
        return (
          <g key={name} pointerEvents="none">
            <polygon points={pointList(points)} fill={color} fillOpacity={0.22} stroke={color} strokeWidth={2} />
            {points.map(({ x, y }, axis) => (
              <circle key={axis} cx={x} cy={y} {...dotLook(axis)} />
            ))}
          </g>
        )
      })}
      {showSeriesLabel && (
        <text x={size / 2} y={size - 4} textAnchor="middle" fontSize={11} fill="var(--muted)">
          {series.map(({ name }) => name).join(' / ')}
        </text>
      )}
    </svg>
  )
}
