import { expect, test } from 'vitest'
import { isGranted } from './permissions.ts'

test.each([
  ['media', true, ['video'], true],
  ['media', true, ['video', 'audio'], false],
  ['media', true, [], false],
  ['media', false, ['video'], false],
  ['loopback-network', true, [], true],
  ['loopback-network', false, [], false],
  ['geolocation', true, [], false],
])('%s, own page %s, %j', (permission, isOwnPage, media, granted) => {
  expect(isGranted(permission, isOwnPage, media)).toBe(granted)
})
