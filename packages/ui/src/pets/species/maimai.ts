import { FACE_LAYOUT_PRESETS } from '../data/faces.ts'
import { mixHex } from '../paint/colour.ts'
import { circle, ellipse, ellipsePath, inkedLine, line, mirrored, shape } from '../paint/markup.ts'
import { faceGlowGradient, footGradients, paintGroundShadow } from '../paint/pieces.ts'
import { bodyGradient, crownLight, faceDefs, foot, headGradient, leg, warmBlob } from './headAndBody.ts'
import { speciesPainter } from './speciesPainter.ts'

/** The dog that stands upright: floppy ears, arms and legs, made for dressing up. */
export const paintMaimai = speciesPainter('maimai', ({ K, base, palette }) => {
  const { ink, bd, dp } = palette
  const cream = mixHex(base, '#FFFFFF', 0.55)
  const ear = (side: -1 | 1) => {
    const drawn =
      shape('M47 25 C33 20.6 22.6 31 22.6 45.6 C22.6 56.6 28.4 65 36.6 63.4 C44 61.6 44 50 46 40Z', {
        fill: `url(#${K}hd)`,
        stroke: ink,
        width: 2.4,
      }) +
      // the darker tip of a floppy ear
      shape('M24.2 50 C25.4 58 30 63.2 36.4 62 C40.6 60.6 42 55.6 43 50 C37 53.6 30 53.8 24.2 50Z', {
        fill: dp,
        opacity: 0.32,
      }) +
      line('M28 37 C26.4 41 26.2 45 26.8 48.6', '#FFFFFF', 1.7, 0.5)
    return [side < 0 ? drawn : mirrored(drawn)]
  }
  const arm = (d: string, x: number, hand: string) => [
    inkedLine(d, ink, 12, bd, 8),
    circle(x, 89, 5.6, { fill: `url(#${K}${hand})`, stroke: ink, width: 2.2 }),
  ]
  return {
    defs: [
      headGradient(K, palette, 50, 29),
      crownLight(K, base, 52, 28),
      bodyGradient(K, palette, 68, 100, 0.62),
      faceGlowGradient(K, 49, 21),
      ...faceDefs(K, FACE_LAYOUT_PRESETS.maimai, [48, 42, 15], 6.9, 8),
      ...footGradients(K, warmBlob(palette), [
        [34, 'hn1', 89, 9],
        [86, 'hn2', 89, 9],
        [51, 'ft1', 104, 11],
        [69, 'ft2', 104, 11],
      ]),
    ],
    head: ellipsePath(60, 44, 25, 25),
    parts: {
      shadow: paintGroundShadow(K),
      tail: [inkedLine('M74 82 Q85 80 84 70', ink, 8, dp, 4.6), line('M74 82 Q85 80 84 70', base, 3, 0.8)],
      earL: ear(-1),
      earR: ear(1),
      body: [
        shape('M46 69 Q60 63 74 69 L72 91 Q60 96 48 91Z', { fill: `url(#${K}bd)`, stroke: ink, width: 2.6 }),
        ellipse(60, 81, 8.4, 9.4, { fill: cream, opacity: 0.75 }),
      ],
      legL: leg(palette, 51, 89, 101, 11, 7.6),
      legR: leg(palette, 69, 89, 101, 11, 7.6),
      footL: [foot(K, palette, [51, 104, 9, 6], 'ft1', 2.3)],
      footR: [foot(K, palette, [69, 104, 9, 6], 'ft2', 2.3)],
      armL: arm('M45 72 Q37 77 35 85', 34, 'hn1'),
      armR: arm('M75 72 Q83 77 85 85', 86, 'hn2'),
      head: [
        circle(60, 44, 25, { fill: `url(#${K}hd)`, stroke: ink, width: 2.6 }),
        circle(60, 44, 23.7, { fill: `url(#${K}wl)` }),
        ellipse(60, 49, 19, 17, { fill: `url(#${K}fc)` }),
        inkedLine('M56.6 21 C55.4 17.4 56.6 14.6 59 12.8 M60.8 20.4 C60.6 17.6 62 15.4 64.4 14.4', ink, 4, bd, 1.9),
      ],
    },
  }
})
