import { spawn } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { findBrowser } from '../apps/desktop/src/host/browser/findBrowser.ts'

export { findBrowser }

/** A Chromium that has no windows to draw. It shows pages alike, for two thirds of the work. */
export const findQuickBrowser = (env = process.env): string | null =>
  (env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, 'chromium-headless-shell'))
    .find((path) => existsSync(path)) ?? null

/** What checks look at pages with. */
export const findTestBrowser = (env = process.env): string | null =>
  env.VELLORA_BROWSER ? findBrowser(env) : (findQuickBrowser(env) ?? findBrowser(env))

/**
 * Every new window would prepare its address bar's suggestions, for longer than most journeys work.
 * The switch replaces the driver's own, so it repeats what that turns off for a steady run.
 */
export const LEAN_BROWSER = `--disable-features=${[
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'AimEnabled',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'LensOverlay',
  'MediaRouter',
  'OptimizationHints',
  'PaintHolding',
  'ThirdPartyStoragePartitioning',
].join(',')}`

/** A screen for real windows: the machine's own, else a virtual one; null where neither is to be had. */
export async function openDisplay(): Promise<{ name: string; close: () => void } | null> {
  if (process.env.DISPLAY || process.platform !== 'linux') {
    return { name: process.env.DISPLAY ?? '', close: () => {} }
  }
  const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '1400x1000x24', '-nolisten', 'tcp'], {
    stdio: ['ignore', 'pipe', 'ignore'],
  })
  const number = await new Promise<string | null>((resolve) => {
    screen.stdout.once('data', (line) => resolve(String(line).trim()))
    screen.once('error', () => resolve(null))
    screen.once('exit', () => resolve(null))
  })
  return number === null ? null : { name: `:${number}`, close: () => screen.kill() }
}
