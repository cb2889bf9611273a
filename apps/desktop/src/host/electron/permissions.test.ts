/*
 * Holds isGranted to a table of permission, asker, media and expected answer. The camera goes to
 * the page alone, and a request that adds audio or names no media is refused whole.
 */
import { expect, test } from 'vitest'
import { type Asker, isGranted } from './permissions.ts'

test.each<[string, Asker, string[], boolean]>([
  ['media', 'page', ['video'], true],
  ['media', 'page', ['video', 'audio'], false],
  ['media', 'page', [], false],
  ['media', 'frame', ['video'], false],
  ['media', 'outside', ['video'], false],
  ['loopback-network', 'page', [], true],
  ['local-network-access', 'frame', [], true],
  ['loopback-network', 'outside', [], false],
  ['geolocation', 'page', [], false],
])('%s, asked by %s, %j', (permission, asker, media, granted) => {
  expect(isGranted(permission, asker, media)).toBe(granted)
})
