/** Sizes at fit 1, in pixels. */
export interface StageFitConfig {
  dialBase: number
  dialMax: number
  cardW: number
}

export const STAGE_FIT_CONFIG: StageFitConfig = { dialBase: 400, dialMax: 500, cardW: 300 }

/** A tile's height for its width. */
const TILE_ASPECT = 0.507
/** Where the dial's centre lies in the frame that the layout was designed on. */
export const DESIGN_CENTRE = { left: 51.3, top: 48.7 }
/** The design frame is this much lower than it is wide. */
const DESIGN_ASPECT = 0.7
const DESIGN_TILE = 0.205
const SMALLEST_FIT = 0.8
const SMALLEST_ROOM = 240
/** Tiles keep a little clear of the dial's rim. */
const DIAL_REACH = 1.012
const TOP_BAND = 0.26

/** The designed place of each tile's top left corner, in per cent of the design frame. */
export const TILE_ANCHORS: readonly (readonly [left: number, top: number])[] = [
  [40.1, 11],
  [69.1, 16.6],
  [77.6, 45.2],
  [70.7, 68.2],
  [38, 84.5],
  [14, 69.6],
  [1.2, 43.8],
  [13.2, 19.6],
]

export const anchorOf = (index: number, count: number) => TILE_ANCHORS[Math.min(7, Math.round((index * 8) / count))]

/** All in pixels of the stage; in the flowing layout everything but its size is 0. */
export interface StageGeometry {
  w: number
  h: number
  /** The dial's centre and the radius that tiles keep clear of. */
  cx: number
  cy: number
  r: number
  cardW: number
  cardH: number
  /** The height of the strip along the top that is kept free of tiles. */
  topBound: number
  flow: boolean
}

/** From the dial's centre to a tile's in the design frame: the unit vector and the distance. */
export function designRay([left, top]: readonly [number, number], width: number) {
  const frame = DESIGN_ASPECT * width
  const tile = DESIGN_TILE * width
  const dx = (left / 100) * width + tile / 2 - (DESIGN_CENTRE.left / 100) * width
  const dy = (top / 100) * frame + (tile * TILE_ASPECT) / 2 - (DESIGN_CENTRE.top / 100) * frame
  const distance = Math.max(1, Math.hypot(dx, dy))
  return { ux: dx / distance, uy: dy / distance, distance }
}

/** What a ring of tiles around the dial needs when everything is drawn at the factor `fit`. */
function needsAt(width: number, fit: number, { dialBase, dialMax, cardW }: StageFitConfig) {
  const tileW = cardW * fit
  const tileH = TILE_ASPECT * tileW
  const dial = Math.min(dialMax, Math.max(dialBase, 0.4 * width)) * fit
  const edge = 0.006 * width * fit
  const gap = Math.max(8, 0.012 * width) * fit
  const reach = (dial / 2) * DIAL_REACH
  let above = tileH / 2
  let below = tileH / 2
  let aside = tileW / 2
  for (const anchor of TILE_ANCHORS) {
    const { ux, uy } = designRay(anchor, width)
    const need = reach + gap + (Math.abs(ux) * tileW) / 2 + (Math.abs(uy) * tileH) / 2
    const vertical = Math.abs(uy) * need + tileH / 2
    if (uy < 0) above = Math.max(above, vertical)
    else below = Math.max(below, vertical)
    aside = Math.max(aside, Math.abs(ux) * need + tileW / 2)
  }
  const topBand = TOP_BAND * tileW
  const centreY = topBand + 0.01 * width * fit + above
  return { tileW, tileH, dial, topBand, centreY, height: centreY + below + edge, width: 2 * (aside + edge) }
}

/** How large everything is drawn on a stage of this width with this much room below its top edge. */
export function fitStage(width: number, room: number, config: StageFitConfig) {
  let needs = needsAt(width, 1, config)
  const fit = Math.max(SMALLEST_FIT, Math.min(1, room / needs.height, width / needs.width))
  if (fit < 1) needs = needsAt(width, fit, config)
  const height = Math.max(Math.min(DESIGN_ASPECT * width * fit, Math.max(room, SMALLEST_ROOM)), needs.height)
  const geometry: StageGeometry = {
    w: width,
    h: height,
    cx: width / 2,
    cy: needs.centreY,
    r: (needs.dial / 2) * DIAL_REACH,
    cardW: needs.tileW,
    cardH: needs.tileH,
    topBound: needs.topBand,
    flow: false,
  }
  return { fit, dial: needs.dial, geometry }
}
