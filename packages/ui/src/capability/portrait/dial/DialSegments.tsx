/*
 * Draws the segments from the inside out, then their curved names, and last the disk that covers
 * the middle. The geometry comes from dialShapes, where a segment's place depends on its index and
 * the number of views. Labels and clips are tied to their users by ids built from the same index,
 * so the lists must all run over views in the same order. While playing, each score is seen
 * through a clip circle that grows.
 */
import type { CSSProperties } from 'react'
import { twoDigits } from '#domain/numbers.ts'
import { classes } from '#kit/controls/classes.ts'
import type { DimensionView } from '../dimensionView.ts'
import {
  arcPath,
  CENTRE,
  labelPath,
  SCORE_RING_INNER,
  SCORE_RING_OUTER,
  scoreFraction,
  scoreRadius,
  sectorPath,
  segmentSpan,
} from './dialShapes.ts'

/**
 * Taken in turn by index, so the sixth segment starts again with the first colour.
 */
const SEGMENT_FILLS = ['#cfeee0', '#e9dfc6', '#d8f0e4', '#f7e2a6', '#ece7f6'] as const

interface DialSegmentsProps {
  views: readonly DimensionView[]
  openId: string | null
  isPlaying: boolean
}

/** The scores, their names and the disk in the middle. */
export function DialSegments({ views, openId, isPlaying }: DialSegmentsProps) {
  return (
    <>
      <defs>
        <filter id="pt-disk-shadow" x="-30%" y="-30%" width="160%" height="160%">
          <feDropShadow dx="0" dy="7" stdDeviation="11" floodColor="#4a4238" floodOpacity="0.09" />
        </filter>
        {views.map(({ dimensionId }, index) => (
          <path key={dimensionId} id={`pt-lbl-${index}`} d={labelPath(index, views.length)} />
        ))}
        {isPlaying &&
          views.map((view, index) => <GrowingClip key={view.dimensionId} score={view.score} index={index} />)}
      </defs>
      {views.map((view, index) => (
        <Segment
          key={view.dimensionId}
          view={view}
          index={index}
          count={views.length}
          isOn={view.dimensionId === openId}
          isPlaying={isPlaying}
        />
      ))}
      {views.map(({ dimensionId, idx, short }, index) => (
        <text
          key={dimensionId}
          className={classes('pt-ringlabel', dimensionId === openId && 'is-on')}
          textAnchor="middle"
        >
          <textPath href={`#pt-lbl-${index}`} startOffset="50%">
            {twoDigits(idx)} {short}
          </textPath>
        </text>
      ))}
      <circle cx={CENTRE} cy={CENTRE} r="292" fill="#fffdf9" filter="url(#pt-disk-shadow)" />
      <circle cx={CENTRE} cy={CENTRE} r="296" fill="none" stroke="#efece3" strokeWidth="3" />
    </>
  )
}

function Segment({
  view,
  index,
  count,
  isOn,
  isPlaying,
}: {
  view: DimensionView
  index: number
  count: number
  isOn: boolean
  isPlaying: boolean
}) {
  // The seam is already taken off: segment 0 of 11 runs from 0.75 to about 31.98 degrees.
  const [from, to] = segmentSpan(index, count)
  // A score of 60 fills to 312 + 98 × 0.6 = 370.8. A null score counts as 0, for which just the
  // pale background is drawn.
  const radius = scoreRadius(view.score)
  return (
    <g className={classes('pt-seg', isOn && 'is-on')}>
      <path d={sectorPath(SCORE_RING_INNER, SCORE_RING_OUTER, from, to)} fill="#f8f5ed" />
      {scoreFraction(view.score) > 0 && (
        <g className="pt-score" clipPath={isPlaying ? `url(#pt-grow-${index})` : undefined}>
          <path d={sectorPath(SCORE_RING_INNER, radius, from, to)} fill={SEGMENT_FILLS[index % SEGMENT_FILLS.length]} />
          <path d={arcPath(radius, from, to)} fill="none" stroke={view.tone} strokeWidth="3" opacity="0.55" />
        </g>
      )}
    </g>
  )
}

/** Grows from the inner edge of the ring to just beyond the score. */
function GrowingClip({ score, index }: { score: number | null; index: number }) {
  // Segment draws no score in this case either, so no clip path refers to the missing id.
  if (scoreFraction(score) === 0) return null
  // The outline at the score is 3 wide and reaches 1.5 beyond its radius; two extra units keep it
  // from being cut off.
  const radius = scoreRadius(score) + 2
  // The ratio at which the circle just covers the ring's inner edge: for a score of 60, 312 /
  // 372.8 = 0.8369.
  const style = { '--pt-i': index, '--pt-from': (SCORE_RING_INNER / radius).toFixed(4) } as CSSProperties
  return (
    <clipPath id={`pt-grow-${index}`} clipPathUnits="userSpaceOnUse">
      <circle className="pt-grow" cx={CENTRE} cy={CENTRE} r={radius.toFixed(2)} style={style} />
    </clipPath>
  )
}
