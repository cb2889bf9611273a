import { expect, test } from 'vitest'
import { anchoredBody, parseSvgNumber, readBodyAnchors } from './anchors.ts'
import { gearFitFactor, gearScale } from './gearFit.ts'

const BODY = '<circle id="q-anchor-body" cy="70" r="30"/>'
const body = { cy: 70, rx: 30, ry: 30 }

test.each([
  [BODY, { body }],
  ['<rect id="q-anchor-body" y="40" width="60" height="50"/>', { body: { cy: 65, rx: 30, ry: 25 } }],
  ['<ellipse id="q-anchor-body" cy="70" rx="30"/>', null],
  [`<!-- ${BODY} -->`, null],
  [undefined, null],
  // heads are round, necks aren't
  [`${BODY}<rect id="q-anchor-head" y="10" width="9" height="9"/><circle id="q-anchor-neck" cy="50" r="9"/>`, { body }],
  [`${BODY}<rect id="q-anchor-head" cy="30" rx="20"/>`, { body, head: { cy: 30, r: 20 } }],
  [
    `${BODY}<ellipse id="q-anchor-neck" cy="50" rx="9"/><rect id="q-anchor-chest" y="60" width="30" height="8"/>
     <ellipse id="q-anchor-torso" cy="80" rx="14" ry="10"/>`,
    {
      body,
      neck: { y: 50, halfW: 9 },
      chest: { y: 64, wTop: 15, wBot: 15 },
      torso: { top: 70, bot: 90, wTop: 14, wBot: 14 },
    },
  ],
])('the anchors of %s', (source, anchors) => expect(readBodyAnchors(source)).toEqual(anchors))

test('numbers of a drawing', () => {
  expect([' 12.5 ', '-1e2', '', ' ', '3px', '0x10', 'Infinity'].map(parseSvgNumber)).toEqual([12.5, -100, ...Array(5)])
})

test('published gear follows the build of its wearer', () => {
  const withTorso = anchoredBody({ body, torso: { top: 60, bot: 90, wTop: 16, wBot: 16 } })
  expect(withTorso.hb?.wTop).toBe(16)
  expect(gearFitFactor('outfit', withTorso)).toBeCloseTo(16 / 32.07, 3)
  expect(gearFitFactor('hat', { ...body, head: { cy: 40, r: 20 } })).toBeCloseTo(0.645, 3)
  expect([
    gearFitFactor('scarf', { cy: 70, rx: 300, ry: 300 }),
    gearFitFactor('scarf', { cy: 70, rx: 0, ry: 1 }),
  ]).toEqual([2.5, 1])
  expect([gearScale('hat', body, -1, 'fixed'), gearScale('hat', { cy: 73, rx: 33, ry: 31 }, 1.2, 'Fixed')]).toEqual([
    1, 1.2,
  ])
})
