import { expect, test } from 'vitest'
import { DEFAULT_HEAD_ELLIPSE, PET_BODY_GEOMETRY, PET_HOST_GEOMETRY } from '../data/bodies.ts'
import { FACE_LAYOUT_PRESETS } from '../data/faces.ts'
import { paintAccessory } from './accessories.ts'
import { type GearStyle, placeCatalogGear } from './catalogGear.ts'
import { LIGHT_PRESETS, petPalette } from './colour.ts'
import { paintEyes } from './eyes.ts'
import { pathXCoordinates } from './pathX.ts'
import { standardBodyDefs, taperedLegPath } from './pieces.ts'
import { unionOutline } from './unionOutline.ts'
import { paintAccessoriesFor } from './wearing.ts'

test('ellipses grow together into one outline', () => {
  const cheeks = [
    [30, 70, 7, 6.6],
    [90, 70, 7, 6.6],
  ] as const
  expect(unionOutline([60, 71, 32, 31], cheeks)).toBe(
    'M28.5 76.45A7 6.6 0 0 1 28.96 63.47A32 31 0 0 1 91.04 63.47A7 6.6 0 0 1 91.5 76.45A32 31 0 0 1 28.5 76.45Z',
  )
  expect(unionOutline([60, 71, 32, 31], [[60, 71, 3, 3]])).toBe('')
})

const palette = petPalette('#7C9CFF', LIGHT_PRESETS.soft)

test('a palette is made of one colour', () => {
  expect(palette).toEqual({
    hi: '#a1baff',
    lt: '#8daaff',
    bd: '#7C9CFF',
    dk: '#6a83db',
    dp: '#5769b6',
    ink: '#363864',
  })
})

test('the standard gradients follow the body', () => {
  const defs = standardBodyDefs('k_', palette, [60, 73, 29.5, 30.5]).join('')
  expect(defs).toContain("y1='45.5' x2='60' y2='104.5'")
  for (const centre of ["cx='86.0' cy='103.5'", "cx='39.0' cy='70.0'", "cx='48.0' cy='56.0'", "cx='44.0' cy='31.0'"]) {
    expect(defs).toContain(centre)
  }
})

test('eyes that are closed keep apart, however small the face', () => {
  for (const face of Object.values(FACE_LAYOUT_PRESETS)) {
    for (const mood of ['happy', 'sleepy', 'sick'] as const) {
      const reach = paintEyes('k_', palette, face, mood)
        .flatMap((lid) => pathXCoordinates(/ d='([^']*)'/.exec(lid)![1]))
        .filter((x) => x < 60)
      expect(Math.max(...reach)).toBeLessThan(58)
    }
  }
})

test('a half shut eye keeps its colour', () => {
  for (const mood of ['calm', 'bored', 'dirty'] as const) {
    const blue = paintEyes('k_', palette, FACE_LAYOUT_PRESETS.naitang, mood)
      .join('')
      .match(/#4A9FE0/g)
    expect(blue, mood).toHaveLength(2)
  }
})

test.each([
  ['M40 9 C 36 18, 36 33, 42 45 L 49 45 Z', [40, 36, 36, 42, 49]],
  ['M10 0 c 1 0, 2 0, 3 0 l 1 0', [10, 11, 12, 13, 14]],
  ['M5 5 l4 0 Z l1 1', [5, 9, 6]],
  ['7 V 20', []],
])('the x coordinates of %s', (d, xs) => expect(pathXCoordinates(d)).toEqual(xs))

test('a leg tapers from the hip to the paw', () => {
  expect(taperedLegPath(45, 41.5, 12.5, 78, 100)).toMatch(/^M40\.0 78C40\.0 91\.6 .* 38\.1 99\.6Q.* 44\.9 99\.6Q/)
})

test('gear is fitted to the body', () => {
  expect(paintAccessory(DEFAULT_HEAD_ELLIPSE, 'hat', 'beanie')[0]).toContain('M37.7 50.0 Q60 41.0 82.3 50.0')
  const glasses = paintAccessory(DEFAULT_HEAD_ELLIPSE, 'glasses', 'round', 55, null, 48).join('')
  expect(glasses).toContain("<circle cx='48.0' cy='55.0' r='9.0'")
  expect(glasses).toContain('q3.0 -2.4 6.0 0')
  expect(PET_HOST_GEOMETRY.juzi).toEqual({ cy: 59.362, rx: 43.684, ry: 43.014 })
})

test('an unknown style is the third of its slot, an unknown slot is nothing', () => {
  for (const [slot, third] of Object.entries({ hat: 'grad', glasses: 'star', scarf: 'fluff', collar: 'tag' })) {
    expect(paintAccessory(DEFAULT_HEAD_ELLIPSE, slot, 'x')).toEqual(paintAccessory(DEFAULT_HEAD_ELLIPSE, slot, third))
  }
  expect(paintAccessory(DEFAULT_HEAD_ELLIPSE, 'wings', 'x')).toEqual([])
})

test('collars and scarves leave the mouth free', () => {
  const face = FACE_LAYOUT_PRESETS.xingmi
  const collar = paintAccessoriesFor(PET_BODY_GEOMETRY.xingmi, { acc: [{ slot: 'collar', key: 'bell' }] }, face)
  const [, ends, middle] = /^<path d='M[\d.]+ ([\d.]+) Q60 ([\d.]+)/.exec(collar[0])!.map(Number)
  const openMouthEnds = face.my + 9.4
  expect((ends! + middle!) / 2 - 2.2).toBeGreaterThan(openMouthEnds)
})

test('a published piece is set where its slot is on the wearer', () => {
  const placed = (style: Partial<GearStyle>, body = DEFAULT_HEAD_ELLIPSE, eyeY?: number) => {
    const node = placeCatalogGear({ slot: 'hat', key: 'k', svgSource: '', ...style }, body, eyeY)
    return node.kind === 'element' ? node : undefined
  }
  const hat = { anchor: { x: 10, y: '4' }, scale: 1.26 }
  expect(placed(hat)?.attrs.transform).toBe('translate(60 48.0) scale(1.3) translate(-10.0 0.0)')
  const heights = ['outfit', 'scarf', 'collar', 'glasses'].map((slot) =>
    placed({ slot })?.attrs.transform?.slice(13, 17),
  )
  expect(heights).toEqual(['75.0', '84.0', '68.0', '55.0'])
  // the crown and the eyes of a pet with a head of its own lie higher
  expect(placed(hat, PET_BODY_GEOMETRY.maimai)?.attrs.transform).toMatch(/^translate\(60 25\.0\) scale\(1\.0\)/)
  expect(placed({ slot: 'glasses' }, PET_BODY_GEOMETRY.maimai, 48)?.attrs.transform).toMatch(/^translate\(60 48\.0\)/)

  const drawing = (svg: string) => placed({ svgSource: svg })?.kids.map((kid) => kid.kind === 'element' && kid.tag)
  expect(drawing('<svg viewBox="0 0 9 9"><path/><rect/></svg><line/>')).toEqual(['path', 'rect', 'line'])
  expect(drawing('<svg viewBox="0 0 9 9" fill="none"><path/><rect/></svg>')).toEqual(['g'])
  expect(drawing('<svg viewBox="0 0 9 9"><script/></svg>')).toEqual([])
})
