import type { PainterSpecies } from './species.ts'

/** The body that gear is fitted to. Everything is centred on x = 60 of the 120-unit box. */
export interface PetBodyGeometry {
  /** the body ellipse */
  cy: number
  rx: number
  ry: number
  head?: { cy: number; r: number }
  neck?: { y: number; halfW: number }
  chest?: { y: number; wTop: number; wBot: number }
  /** the torso that an outfit covers */
  hb?: { top: number; bot: number; wTop: number; wBot: number }
}

export const DEFAULT_HEAD_ELLIPSE: PetBodyGeometry = { cy: 73, rx: 33, ry: 31 }

/** In the painters' own coordinates. */
// biome-ignore format: a table
export const PET_BODY_GEOMETRY: Record<PainterSpecies, PetBodyGeometry> = {
  xuezi: DEFAULT_HEAD_ELLIPSE,
  tuantu: { cy: 73, rx: 30.5, ry: 29.5 },
  xingmi: { cy: 73, rx: 29.5, ry: 30.5 },
  chaizi: { cy: 70, rx: 33.5, ry: 30 },
  longlong: { cy: 72, rx: 31, ry: 30.5 },
  xiaoxiao: { cy: 73, rx: 29.5, ry: 29 },
  maimai: { cy: 84, rx: 17, ry: 14, head: { cy: 44, r: 25 }, neck: { y: 67, halfW: 14 }, chest: { y: 76, wTop: 16, wBot: 14 }, hb: { top: 68.5, bot: 91, wTop: 15, wBot: 13 } },
  xueqiu: { cy: 82, rx: 22, ry: 16, head: { cy: 43, r: 24 }, neck: { y: 66, halfW: 15 }, chest: { y: 76, wTop: 20, wBot: 18 }, hb: { top: 67, bot: 95, wTop: 20, wBot: 18 } },
  naitang: { cy: 82, rx: 20, ry: 16, head: { cy: 42, r: 23 }, neck: { y: 64, halfW: 13 }, chest: { y: 74, wTop: 16, wBot: 19 }, hb: { top: 66, bot: 94, wTop: 15, wBot: 19 } },
  banban: { cy: 82, rx: 22, ry: 16, head: { cy: 43, r: 24 }, neck: { y: 66, halfW: 15 }, chest: { y: 76, wTop: 20, wBot: 18 }, hb: { top: 67, bot: 95, wTop: 20, wBot: 18 } },
  dodo: { cy: 82, rx: 22, ry: 16.5, head: { cy: 45, r: 23 }, neck: { y: 68, halfW: 15 }, chest: { y: 77, wTop: 20, wBot: 18.5 }, hb: { top: 68, bot: 95, wTop: 20, wBot: 18.5 } },
  juzi: { cy: 69.3, rx: 32.6, ry: 32.1 },
  paopao: { cy: 84, rx: 34, ry: 44, neck: { y: 87, halfW: 26 }, chest: { y: 88, wTop: 30, wBot: 26 }, hb: { top: 74, bot: 90, wTop: 32, wBot: 27 } },
  linlin: { cy: 73.5, rx: 23, ry: 15.5, head: { cy: 41, r: 22 }, neck: { y: 55, halfW: 16 }, chest: { y: 64, wTop: 19, wBot: 21 }, hb: { top: 58, bot: 89.5, wTop: 20.5, wBot: 23 } },
}

interface DrawTransform {
  tx: number
  ty: number
  s: number
}

/** The orange is painted small and shown enlarged. */
export const JUZI_TRANSFORM: DrawTransform = { tx: -22.9, ty: -33.5, s: 1.34 }

/** The geometry as it stands in the box after a painter's drawing was moved and scaled. */
export function scaleBodyGeometry(body: PetBodyGeometry, transform?: DrawTransform): PetBodyGeometry {
  if (!transform || transform.s === 1) return body
  const rounded = (value: number) => Math.round(value * 1000) / 1000
  const length = (value: number) => rounded(value * transform.s)
  const height = (value: number) => rounded(value * transform.s + transform.ty)
  const { head, neck, chest, hb } = body
  return {
    cy: height(body.cy),
    rx: length(body.rx),
    ry: length(body.ry),
    ...(head && { head: { cy: height(head.cy), r: length(head.r) } }),
    ...(neck && { neck: { y: height(neck.y), halfW: length(neck.halfW) } }),
    ...(chest && { chest: { y: height(chest.y), wTop: length(chest.wTop), wBot: length(chest.wBot) } }),
    ...(hb && { hb: { top: height(hb.top), bot: height(hb.bot), wTop: length(hb.wTop), wBot: length(hb.wBot) } }),
  }
}

/** The same bodies as they are seen in the box. */
export const PET_HOST_GEOMETRY: Record<PainterSpecies, PetBodyGeometry> = {
  ...PET_BODY_GEOMETRY,
  juzi: scaleBodyGeometry(PET_BODY_GEOMETRY.juzi, JUZI_TRANSFORM),
}

/** Half the width of the body ellipse at height y, 0 outside it. */
export const ellipseHalfWidth = (body: PetBodyGeometry, y: number) =>
  body.rx * Math.sqrt(Math.max(0, 1 - ((y - body.cy) / body.ry) ** 2))
export { ellipseHalfWidth as ellipseHalfWidthAt }
