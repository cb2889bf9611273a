/*
 * Draws the decorative lines in an SVG whose units are the stage's pixels. Each line runs from the
 * dial's centre to the middle of a tile, taken from the fitted boxes if there are any and
 * otherwise from the designed anchors, so that lines can be drawn before the stage is measured.
 */
import { type CSSProperties, memo } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { PORTRAIT_TILES, tileTone } from '../tiles/portraitTiles.ts'
import type { StageFit } from './arrangeTiles.ts'
import { anchorOf, DESIGN_CENTRE, type StageGeometry } from './stageFit.ts'

/** From a tile's designed corner to its middle, in per cent of the stage. */
const HALF_TILE = { x: 10.25, y: 6.8 }

interface StageLinesProps {
  geom: StageGeometry | null
  fit: StageFit | null
  /** Tiles; none in an empty portrait. */
  count: number
  /**
   * Index of a tile; null matches no line.
   */
  hovered: number | null
  isPlaying: boolean
}

/** The fine lines behind everything: a crosshair through the dial, and one line to each tile. */
export const StageLines = memo(function StageLines({ geom, fit, count, hovered, isPlaying }: StageLinesProps) {
  // In the flowing layout the centre is 0, 0, which would put the crosshair in the corner.
  if (geom?.flow) return null
  const w = geom?.w ?? 1000
  const h = geom?.h ?? 700
  const x = geom ? geom.cx : (DESIGN_CENTRE.left / 100) * w
  const y = geom ? geom.cy : (DESIGN_CENTRE.top / 100) * h
  const ends = Array.from({ length: count }, (_, index) => {
    // Boxes hold top left corners, hence the added half tile. Without a box, the first of eight
    // tiles ends at 50.35% and 17.8%, which is 503.5, 124.6 in the unmeasured frame.
    const box = fit?.boxes[index]
    if (box && geom) return { x: box.x + geom.cardW / 2, y: box.y + geom.cardH / 2 }
    const [left, top] = anchorOf(index, count)
    return { x: ((left + HALF_TILE.x) / 100) * w, y: ((top + HALF_TILE.y) / 100) * h }
  })
  return (
    <svg className="pt-lines" viewBox={`0 0 ${w} ${h}`} aria-hidden>
      <path className="pt-cross" d={`M0 ${y}H${w}M${x} 0V${h}`} />
      {ends.map((end, index) => (
        <g key={index}>
          {isPlaying && (
            <mask id={`pt-link-${index}`} maskUnits="userSpaceOnUse" x="0" y="0" width={w} height={h}>
              <line
                className="pt-link-wipe"
                x1={end.x}
                y1={end.y}
                x2={x}
                y2={y}
                pathLength={1}
                style={{ '--pt-i': index } as CSSProperties}
              />
            </mask>
          )}
          <line
            className={classes('pt-link', index === hovered && 'is-on')}
            x1={x}
            y1={y}
            x2={end.x}
            y2={end.y}
            stroke={tileTone(PORTRAIT_TILES[index].key, index)}
            mask={isPlaying ? `url(#pt-link-${index})` : undefined}
          />
        </g>
      ))}
    </svg>
  )
})
