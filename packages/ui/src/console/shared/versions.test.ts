import { expect, test } from 'vitest'
import { bumpVersion, latestPoolSlot, serverVersionLabel, slotClientVersions } from './versions.ts'

test.each([
  ['1.1.8', 'patch', '1.1.9'],
  ['1.1.8', 'minor', '1.2.0'],
  ['1.1.8', 'major', '2.0.0'],
  ['', 'patch', '1.0.1'],
  ['1.2', 'other', '1.2.1'],
  ['1.x.3.4', 'patch', '1.0.4'],
])('%s raised by %s is %s', (version, level, raised) => expect(bumpVersion(version, level)).toBe(raised))

test('versions are labelled whatever prefix they come with', () => {
  expect([undefined, '1.0.92', 'SV1.0.92'].map(serverVersionLabel)).toEqual(['—', 'sv1.0.92', 'SV1.0.92'])
  const slot = { version: '1.0.92', aliasVersions: ['V1.0.93', 'sv1.0.92', 'v'] }
  expect(slotClientVersions(slot)).toEqual(['v1.0.92', 'v1.0.93'])
})

test.each([
  [['sv1.0.9', '1.0.10'], undefined, 2],
  [['1.0', '1.0.0'], undefined, 1],
  [['1.0.0', '2.0.0'], 1, 1],
  [[undefined], undefined, null],
])('of %j, with %s named, the latest slot is %s', (versions, latestSlot, expected) => {
  const slots = versions.map((version, at) => ({ slot: at + 1, version }))
  expect(latestPoolSlot({ pool: { slots, latestSlot } })).toBe(expected)
})
