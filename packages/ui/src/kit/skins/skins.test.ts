// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest'
import { SKIN_IDS } from '#service/skinAttribute.ts'
import { applySkinDeltas, isSafeSkinValue, restoreSkinDeltas, SKIN_DELTAS_KEY } from './deltas.ts'
import {
  deriveNeutralTokens,
  hexToRgb,
  NEUTRAL_KEYS,
  relativeLuminance,
  rgbToHsl,
  SKIN_DEFAULT_NEUTRALS,
} from './neutrals.ts'
import { skinIdForUser } from './SkinProvider.tsx'
import { SKINS, type SkinTokens } from './skins.ts'
import { SKIN_TOKENS, skinTokensWithDeltas } from './skinTokens.ts'

const injected = () => document.getElementById('vellora-skin-deltas')?.textContent ?? null
beforeEach(() => {
  applySkinDeltas({})
  localStorage.clear()
})

test('every skin has a row, in order', () => {
  expect(SKINS.map(({ id }) => id)).toEqual(SKIN_IDS)
  expect(SKIN_TOKENS.default).not.toHaveProperty('border')
})

test('derived greys have the skin’s hue and the brightness of the default greys', () => {
  for (const { bg, id } of SKINS) {
    const derived = deriveNeutralTokens(bg)
    for (const key of NEUTRAL_KEYS) {
      const rgb = hexToRgb(derived[key])
      const target = relativeLuminance(hexToRgb(SKIN_DEFAULT_NEUTRALS[key]))
      expect(Math.abs(relativeLuminance(rgb) - target), `${id} ${key}`).toBeLessThan(0.005)
    }
    const turn = Math.abs(rgbToHsl(hexToRgb(derived.barMid))[0] - rgbToHsl(hexToRgb(bg))[0])
    expect(Math.min(turn, 360 - turn), id).toBeLessThan(4)
  }
})

test('a delta with only a background gains its greys; one that names a grey keeps to its own', () => {
  applySkinDeltas({
    forest: { bg: '#eef7fc' },
    ocean: { bg: '#eef7fc', border: '#dddddd' },
    default: { bg: '#000000' },
  })
  expect(injected()).toBe(
    [
      "html[data-skin='ocean'] { --bg: #eef7fc; --border: #dddddd; }",
      "html[data-skin='forest'] { --bg: #eef7fc; --border: #e8ecee; --bg-muted: #f1f3f4; --bar-track: #ebf1f4; --bar-mid: #c4d2d9; }",
    ].join('\n'),
  )
  expect(skinTokensWithDeltas('forest', { bg: '#eef7fc' })).toMatchObject({ bg: '#eef7fc', barMid: '#c4d2d9' })
  expect(skinTokensWithDeltas('default', { bg: '#000000' })).toEqual(SKIN_TOKENS.default)
})

test('nothing worth a rule removes the rules', () => {
  applySkinDeltas({ forest: { card: '#ffffff' } })
  applySkinDeltas({ forest: { card: '  ', colour: 'red', valueOf: 'red', bg: 3 } as unknown as SkinTokens })
  expect(injected()).toBeNull()
})

test.each([
  ['0 4px 14px rgba(124, 58, 237, 0.1)', true],
  ['linear-gradient(90deg, #0369a1, #0ea5e9)', true],
  ['url("data:image/svg+xml;utf8,<svg>{}</svg>")', true],
  ['url(data:image/png;base64,AA==)', true],
  ["no-repeat URL( 'data:image/png;base64,AA==' ), color-mix(in srgb, var(--card) 50%, #fff)", true],
  ['url(#dots)', true],
  ['clamp(8px, (1vw + 2px) * 2, 1.5rem)', true],
  ['url(http://example.com/a.png)', false],
  ['url("//example.com/a.png")', false],
  ['url(a.png)', false],
  ['url("data:text/html,x")', false],
  ['image-set("https://example.com/a.png" 1x)', false],
  ['-webkit-image-set(url(data:image/png,) 1x)', false],
  ['u\\72l(https://example.com/a.png)', false],
  ['url(#a)url(//example.com/a.png)', false],
  ['red; } body { display: none', false],
  ['red } * { color: red', false],
  ['red; background: url(//x)', false],
  ['red /* ', false],
  ['"red', false],
  ["'a\nb'", false],
  ['rgb(1, 2', false],
  ['rgb(1, 2))', false],
  ['red\\', false],
  // The browser ends a plain address at its first bracket, whatever quotes it holds.
  ['url(a"b) ; } body { display: none } x { y: (")', false],
  ["URL( a'b) ; } body { display: none } x { y: (')", false],
  ['xurl(/*)"*/);}#root{display:none!important}a{b:"', false],
  ['-url({)', false],
  ['\u00a0url({)', false],
])('published value %s may be written: %s', (value, safe) => expect(isSafeSkinValue(value)).toBe(safe))

test('a long published value costs no time', () => {
  const begun = performance.now()
  expect(isSafeSkinValue('a'.repeat(100_000))).toBe(true)
  expect(performance.now() - begun).toBeLessThan(1000)
})

test.each([
  [
    '{"version":"3","deltas":{"candy":{"primary":"#a61e4d"}}}',
    "html[data-skin='candy'] { --primary: #a61e4d; }",
    'var(--primary)',
  ],
  [
    '{"version":"3","deltas":{"ocean":{"primary":"#66d9e8"}}}',
    "html[data-skin='ocean'] { --primary: #66d9e8; }",
    'var(--primary-hover)',
  ],
  ['{"version":"3"}', null, null],
  ['broken', null, null],
])('restores %s', (stored, rules, fill) => {
  localStorage.setItem(SKIN_DELTAS_KEY, stored)
  restoreSkinDeltas()
  expect(injected()).toBe(rules)
  const fills = document.getElementById('vellora-skin-fills')?.textContent ?? null
  expect(fills && /--primary-fill: (.*); }$/.exec(fills)![1]).toBe(fill)
})

test.each([
  [null, 'default'],
  [{ roles: ['student'], skin: 'ocean' }, 'ocean'],
  [{ roles: ['student'], skin: 'OCEAN' }, 'default'],
  [{ roles: ['student'] }, 'glass-mint'],
  [{ roles: ['student', 'admin'], skin: 'ocean' }, 'default'],
  [{ roles: ['parent'], skin: 'ocean' }, 'default'],
  [{ roles: null, skin: 'ocean' }, 'default'],
])('%o wears %s', (user, skin) => {
  localStorage.setItem('vellora_skin', 'glass-mint')
  expect(skinIdForUser(user)).toBe(skin)
})
