import { evenTileGaps } from './evenGaps.ts'
import { type Point, placeTiles, scoreTilePlacement } from './placement.ts'
import type { StageGeometry } from './stageFit.ts'

export interface StageFit {
  /** The top left corner of each tile. */
  boxes: Point[]
  scale: 1
  /** The farthest tile centre from the dial's, as a fraction of the stage's width. */
  shift: number
  /** How far the tiles were pulled in from their designed distance. */
  k: number
  /** Whether no tile lies on the dial, on another one or outside. */
  clean: boolean
}

const TIGHTEST_PULL = 50

/** Finds a place for every tile: as far out as was designed, or pulled in until nothing collides. */
export function arrangeTiles(geometry: StageGeometry, count: number): StageFit {
  for (let pull = 100; ; pull -= 2) {
    const k = pull / 100
    const placed = placeTiles(geometry, count, k)
    const { clean, shift } = scoreTilePlacement(geometry, placed)
    if (clean || pull <= TIGHTEST_PULL) return { boxes: evenTileGaps(geometry, placed), scale: 1, shift, k, clean }
  }
}
