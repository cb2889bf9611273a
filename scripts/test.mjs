// Sets up what is missing, then everything that has to hold before a change lands, in the order in which it fails fastest.
import { join } from 'node:path'
import { run, setUpPackages, setUpSystem } from './setUp.mjs'

process.chdir(join(import.meta.dirname, '..'))
// The verdict is on the whole of the page that is built here.
for (const name of ['VELLORA_PAGE', 'VELLORA_ROUTES', 'VELLORA_SERVICE_LENIENT']) delete process.env[name]

await setUpPackages()
const missing = await setUpSystem('browser', 'quickBrowser', 'fonts', 'display')
if (missing.length > 0 && process.env.CI) process.exit(1)
const hasBrowser = !missing.includes('browser')

const steps = [
  ['data', 'npm run --silent data'],
  ['types', 'npx tsc'],
  ['lint and rooms', 'npm run --silent lint'],
  ['page build', 'npx vite build packages/ui --logLevel warn'],
  ['tests', `npx vitest run${hasBrowser ? '' : ' --project unit*'}`],
]
for (const [name, command] of steps) {
  console.log(`\n== ${name}`)
  run(...command.split(' '))
}
if (!hasBrowser) console.warn('\nWithout a browser the journeys were NOT run.')
