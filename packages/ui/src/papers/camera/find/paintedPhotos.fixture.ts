// Photos of exam pages on a desk, painted from numbers: for the tests, the measurements and the film of the fake camera.
import { computeHomography } from '../straighten/homography.ts'
import type { Quad } from './quad.ts'

type Colour = readonly [number, number, number]

export interface PaintedScene {
  desk: Colour
  /** The pages from the lowest to the topmost, their corners in fractions of the picture. */
  pages: Quad[]
  /** How bright the light is at a place of the picture. */
  light?: (x: number, y: number) => number
  /** Lies on top of the pages: where, as a centre and two radii, and its colour. */
  hand?: { x: number; y: number; rx: number; ry: number; colour: Colour }
}

export interface PaintedPhoto {
  data: Uint8ClampedArray<ArrayBuffer>
  width: number
  height: number
}

const PAPER = 236
const INK = 52
const UNIT: Quad = [
  { x: 0, y: 0 },
  { x: 1, y: 0 },
  { x: 1, y: 1 },
  { x: 0, y: 1 },
]

export const quadOf = (...[ax, ay, bx, by, cx, cy, dx, dy]: number[]): Quad => [
  { x: ax!, y: ay! },
  { x: bx!, y: by! },
  { x: cx!, y: cy! },
  { x: dx!, y: dy! },
]

const wood = [104, 74, 50] as const
const page = quadOf(0.24, 0.14, 0.73, 0.1, 0.8, 0.88, 0.18, 0.84)
const thumb = { x: 0.82, y: 0.8, rx: 0.13, ry: 0.2, colour: [205, 150, 120] as const }

/** The first four are what a careful pupil's photo looks like. */
export const SCENES = {
  page: { desk: wood, pages: [page] },
  slanted: { desk: wood, pages: [quadOf(0.3, 0.12, 0.78, 0.2, 0.7, 0.9, 0.2, 0.8)] },
  blackDesk: { desk: [26, 28, 32], pages: [page] },
  shadow: { desk: wood, pages: [page], light: (x, y) => 1 - 0.42 * x + 0.06 * y },
  lightDesk: { desk: [214, 208, 198], pages: [page] },
  secondPage: { desk: wood, pages: [quadOf(0.62, 0.05, 1.1, 0.1, 1.05, 0.9, 0.6, 0.8), page] },
  hand: { desk: wood, pages: [page], hand: thumb },
  outside: { desk: wood, pages: [quadOf(0.3, 0.2, 1.2, 0.16, 1.25, 0.95, 0.25, 0.9)] },
  noPage: { desk: wood, pages: [], light: (x, y) => 1.2 - 0.5 * Math.hypot(x - 0.5, y - 0.5) },
} satisfies Record<string, PaintedScene>

/** An exam page: a title, then questions of two lines, each with room for the answer below. */
function isInk(x: number, y: number): boolean {
  if (y > 0.06 && y < 0.09) return x > 0.1 && x < 0.45
  const question = (y - 0.14) / 0.16
  const line = (question % 1) / 0.18
  if (question < 0 || question > 5 || line > 2 || line % 1 > 0.5 || x < 0.1 || x > 0.9) return false
  const character = Math.floor(x * 50)
  return (character * 7 + Math.floor(question * 2 + line) * 13) % 5 > 0 && (x * 50) % 1 < 0.6
}

/** The grain of a camera in a room; the same for every run. */
const grain = (x: number, y: number) => ((x * 73 + y * 151 + ((x * y) % 17) * 31) % 9) - 4

export function paintPhoto(scene: PaintedScene, width: number, height: number): PaintedPhoto {
  const data = new Uint8ClampedArray(width * height * 4)
  const maps = scene.pages.map((quad) => computeHomography(quad, UNIT)!)
  const { hand, light = () => 1 } = scene
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const x = (column + 0.5) / width
      const y = (row + 0.5) / height
      let colour: readonly number[] = scene.desk
      for (const [h0, h1, h2, h3, h4, h5, h6, h7] of maps) {
        const q = h6 * x + h7 * y + 1
        const across = (h0 * x + h1 * y + h2) / q
        const down = (h3 * x + h4 * y + h5) / q
        if (across < 0 || across > 1 || down < 0 || down > 1) continue
        const grey = isInk(across, down) ? INK : PAPER
        colour = [grey, grey, grey - 6]
      }
      if (hand && ((x - hand.x) / hand.rx) ** 2 + ((y - hand.y) / hand.ry) ** 2 < 1) colour = hand.colour
      const at = (row * width + column) * 4
      const brightness = light(x, y)
      for (let channel = 0; channel < 3; channel++) {
        data[at + channel] = colour[channel] * brightness + grain(column, row)
      }
      data[at + 3] = 255
    }
  }
  return { data, width, height }
}
