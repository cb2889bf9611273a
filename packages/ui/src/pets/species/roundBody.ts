// What the species that are nearly all head have in common: a ball with small haunches, on two toed feet.
import type { PetPalette } from '../paint/colour.ts'
import { clipPath, shape } from '../paint/markup.ts'
import {
  eyeClips,
  footGradients,
  paintBodyWithShade,
  paintGroundShadow,
  paintToedFoot,
  standardBodyDefs,
} from '../paint/pieces.ts'
import { type Ellipse, unionOutline } from '../paint/unionOutline.ts'
import type { Brush } from './speciesPainter.ts'

interface RoundBody {
  ball: Ellipse
  /** the left one */
  haunch: Ellipse
  /** the left one, and how far light falls on it */
  foot: Ellipse
  footLight: number
  /** half width and half height of the eyes' openings */
  eye: readonly [number, number]
}

export function roundBody(
  { K, palette, face }: Brush,
  { ball, haunch, foot, footLight, eye }: RoundBody,
  footColours: PetPalette = palette,
) {
  const opposite = ([x, ...others]: Ellipse): Ellipse => [120 - x, ...others]
  const outline = unionOutline(ball, [haunch, opposite(haunch)])
  const feet = [
    { name: 'ft1', at: foot },
    { name: 'ft2', at: opposite(foot) },
  ]
  const [footL, footR] = feet.map(({ name, at }) => paintToedFoot(K, palette, ...at, name))
  return {
    defs: [
      ...standardBodyDefs(K, palette, ball),
      ...footGradients(
        K,
        footColours,
        feet.map(({ name, at: [x, y] }) => [x, name, y, footLight] as const),
      ),
      clipPath(`${K}cb`, shape(outline, {})),
      ...eyeClips(K, face, ...eye),
    ],
    outline,
    shaded: paintBodyWithShade(K, palette, outline, ball[1]),
    parts: { shadow: paintGroundShadow(K), footL: footL!, footR: footR! },
  }
}
