// What the species with a head of its own above a small body have in common.
import type { FaceLayout } from '../data/faces.ts'
import { mixHex, type PetPalette } from '../paint/colour.ts'
import { ellipse, inkedLine, line, linearGradient, radialGradient } from '../paint/markup.ts'
import { blushGradient, eyeClips, irisGradient, shadowGradient } from '../paint/pieces.ts'

export const headGradient = (K: string, { hi, lt, bd }: PetPalette, cx: number, cy: number, r = 42) =>
  radialGradient(`${K}hd`, cx, cy, r, [
    [0, hi],
    [0.5, lt],
    [1, bd],
  ])

export const bodyGradient = (K: string, { lt, bd, dk }: PetPalette, top: number, bottom: number, middle: number) =>
  linearGradient(`${K}bd`, 60, top, 60, bottom, [
    [0, lt],
    [middle, bd],
    [1, dk],
  ])

export const earLining = (
  K: string,
  name: string,
  cx: number,
  cy: number,
  r: number,
  from = '#FFD3DE',
  to = '#F79EB6',
) =>
  radialGradient(`${K}${name}`, cx, cy, r, [
    [0, from],
    [1, to],
  ])

/** What the standard face reads: iris, blush, the openings of the eyes, and the ground shadow. */
export const faceDefs = (
  K: string,
  face: FaceLayout,
  iris: readonly [cx: number, cy: number, r: number],
  rx: number,
  ry: number,
) => [irisGradient(K, ...iris), blushGradient(K, face.bx!, face.bc), shadowGradient(K), ...eyeClips(K, face, rx, ry)]

/** Sunlight on the crown. The palette's highlights lean to blue and would leave a warm coat grey. */
export const crownLight = (K: string, base: string, cx: number, cy: number, r = 34) => {
  const light = mixHex(base, '#FFF3E2', 0.5)
  return radialGradient(`${K}wl`, cx, cy, r, [
    [0, light, 0.95],
    [0.55, light, 0.6],
    [1, light, 0],
  ])
}

/** The same warm light for paws and hands. */
export const warmBlob = (palette: PetPalette) => ({ ...palette, hi: mixHex(palette.bd, '#FFF8EE', 0.5) })

/** A short straight leg. */
export const leg = (
  { ink, bd }: PetPalette,
  x: number,
  top: number,
  bottom: number,
  inkWidth: number,
  width: number,
) => [inkedLine(`M${x} ${top} V${bottom}`, ink, inkWidth, bd, width)]

export const foot = (
  K: string,
  { ink }: PetPalette,
  [x, y, rx, ry]: readonly [number, number, number, number],
  gradient: string,
  width: number,
) => ellipse(x, y, rx, ry, { fill: `url(#${K}${gradient})`, stroke: ink, width })

/** Whiskers of one side, from the cheek outwards. */
export const catWhiskers = (ink: string, up: number) =>
  line(`M42 ${55 - up} L26 ${51 - up} M42 ${59 - up} L25 ${59 - up} M42 ${63 - up} L26 ${67 - up}`, ink, 1.3, 0.55)

export const foreheadStripes = (ink: string) => line('M54.6 33 V38 M60 31 V37 M65.4 33 V38', ink, 1.5, 0.38)
