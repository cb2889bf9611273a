/*
 * Drives the bridge with a host that merely records each channel and its arguments, to show that
 * switches are turned into true or false and other values arrive unchanged.
 */
import { expect, test } from 'vitest'
import { createDesktopBridge } from './desktopBridge.ts'

test('requests carry plain values, and switches only true or false', async () => {
  const sent: unknown[][] = []
  const bridge = createDesktopBridge({
    platform: 'win32',
    versions: {},
    request: async (channel, args) => sent.push([channel, ...args]),
    listen: () => () => {},
  })
  await bridge.setBackgroundThrottling('yes' as unknown as boolean)
  await bridge.setContentProtection(0 as unknown as boolean)
  await bridge.runWindowsDeepSeek(['a'])
  await bridge.remember.set('parent', { account: 'a', password: 'b', remember: true })
  // toEqual treats an undefined property like a missing one, so the url entry is not strictly
  // checked.
  expect(sent).toEqual([
    ['vellora:set-background-throttling', true],
    ['vellora:set-content-protection', false],
    ['vellora:ds-run-windows', { prompts: ['a'], url: undefined }],
    ['vellora:remember-set', 'parent', { account: 'a', password: 'b', remember: true }],
  ])
})
