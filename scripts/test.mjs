// Everything that has to hold before a change lands, in the order in which it fails fastest.
import { spawnSync } from 'node:child_process'

const steps = [
  ['types', 'tsc'],
  ['lint and rooms', 'biome check'],
  ['page build', 'vite build packages/ui --logLevel warn'],
  ['tests', 'vitest run'],
]
for (const [name, command] of steps) {
  console.log(`\n== ${name}`)
  const { status } = spawnSync('npx', command.split(' '), { stdio: 'inherit' })
  if (status !== 0) process.exit(status ?? 1)
}
