// Everything that has to hold before a change lands, in the order in which it fails fastest.
import { spawnSync } from 'node:child_process'
import { register } from 'tsx/esm/api'

register()
const { findBrowser } = await import('../apps/desktop/src/host/browser/findBrowser.ts')
const withoutBrowser = findBrowser() ? '' : 'No Chromium, Chrome or Edge was found (VELLORA_BROWSER names one)'
if (withoutBrowser && process.env.CI) {
  console.error(`${withoutBrowser}; the journeys need it.`)
  process.exit(1)
}

const steps = [
  ['types', 'tsc'],
  ['lint and rooms', 'biome check'],
  ['page build', 'vite build packages/ui --logLevel warn'],
  ['tests', `vitest run${withoutBrowser && ' --project unit'}`],
]
for (const [name, command] of steps) {
  console.log(`\n== ${name}`)
  const { status } = spawnSync('npx', command.split(' '), { stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}
if (withoutBrowser) console.warn(`\n${withoutBrowser}: the journeys in the real browser were NOT run.`)
