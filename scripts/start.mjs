// Sets up what is missing, starts the local service and opens the program's window.
//   npm start                 the learning client, for pupils and parents
//   npm start -- --admin      the operators' console; both can run side by side
import { spawn } from 'node:child_process'
import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs'
import { connect } from 'node:net'
import { join, relative } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { hasDisplay, run, setUpPackages, setUpSystem } from './setUp.mjs'

process.chdir(join(import.meta.dirname, '..'))
const desktop = '../apps/desktop/src'
const page = 'packages/ui/dist'
const serviceFile = 'apps/service/dist/service.mjs'
const isConsole = process.argv.includes('--admin') || process.env.VELLORA_MODE === 'admin'
// A plain exit takes the service along; the window's program has its own way to end.
const signals = ['SIGINT', 'SIGTERM', 'SIGHUP']
const exit = () => process.exit()
for (const signal of signals) process.on(signal, exit)
if (process.env.npm_lifecycle_event) {
  // npm that is stopped from outside says nothing to what it started.
  const parent = process.ppid
  setInterval(() => process.ppid === parent || process.kill(process.pid, 'SIGTERM'), 1000).unref()
}

await setUpPackages()
const { findAdminToken } = await import(`${desktop}/shell/adminToken.ts`)

// With VELLORA_PAGE the window shows a development server's page.
const needsBuild = !process.env.VELLORA_PAGE && pageIsStale()
// A page that is up to date was built from the data as it is, and the start need not wait.
if (needsBuild || process.env.VELLORA_PAGE) run('npm', 'run', '--silent', 'data')

const port = Number(process.env.VELLORA_SERVICE_PORT ?? 3000)
// The console and the service have to agree on one.
const ownToken = findAdminToken(process.env, process.cwd(), 'apps/desktop')
process.env.VELLORA_ADMIN_TOKEN = ownToken ?? 'local-admin'
/** Becomes `running` with a service of this version, `foreign` where another program has the port, or `failed`. */
let service = 'starting'
keepService()

if (needsBuild) {
  console.log('Building the page...')
  // A build that fails leaves half a page behind, which the next start would take for a whole one.
  const drop = () => rmSync(page, { recursive: true, force: true })
  process.once('exit', drop)
  run('npx', 'vite', 'build', 'packages/ui', '--logLevel', 'warn')
  process.off('exit', drop)
}

// The first page asks the service at once for what it offers.
if (!(await serviceAnswers())) process.exit(1)

const electron = electronProgram()
const missing = hasDisplay ? await setUpSystem('fonts', ...(electron ? [] : ['browser'])) : []
if (!hasDisplay) {
  await offerPage('There is no display here, so no window can open.')
} else if (electron) {
  run('node', 'apps/desktop/build.mjs')
  const program = spawn(electron, ['apps/desktop', ...process.argv.slice(2)], { stdio: 'inherit' }).once('exit', exit)
  process.once('exit', () => program.kill())
} else if (!missing.includes('browser')) {
  for (const signal of signals) process.off(signal, exit)
  await import(`${desktop}/main.ts`)
} else {
  await offerPage('Until then no window can open.')
}

function pageIsStale() {
  const sources = ['src', 'data', 'public', 'index.html', 'vite.config.ts'].map((name) => join('packages/ui', name))
  return isStale(join(page, 'index.html'), [
    ...sources,
    'packages/bridge/src',
    'packages/curriculum/src',
    'scripts/data',
  ])
}

function serviceIsStale() {
  const sources = ['src', 'build.mjs', 'package.json'].map((name) => join('apps/service', name))
  return isStale(serviceFile, [...sources, 'packages/ui/src', 'packages/curriculum/src'])
}

/** Whether one of its sources is newer than what was built. */
function isStale(file, sources) {
  const built = statSync(file, { throwIfNoEntry: false })?.mtimeMs
  if (!built) return true
  const isNewer = (path) => {
    const found = statSync(path)
    if (found.mtimeMs > built) return true
    return found.isDirectory() && readdirSync(path).some((name) => isNewer(join(path, name)))
  }
  return [...sources, 'package-lock.json'].some((path) => existsSync(path) && isNewer(path))
}

/** Electron's program, where somebody has fetched it. */
function electronProgram() {
  const folder = 'node_modules/electron'
  if (!existsSync(join(folder, 'path.txt'))) return null
  const program = join(folder, 'dist', readFileSync(join(folder, 'path.txt'), 'utf8'))
  return existsSync(program) ? program : null
}

async function offerPage(reason) {
  const { servePage } = await import(`${desktop}/host/browser/pageServer.ts`)
  const serve = (wanted) => servePage({ folder: join(process.cwd(), page), port: wanted })
  // An address of its own for each world, since the browser keeps things by it.
  const { port: served } = await serve(4173 + port - 3000).catch(() => serve(0))
  const address = `http://127.0.0.1:${served}/`
  console.log(`${reason} Any browser shows the page at ${address}${isConsole ? '#/admin' : ''}`)
  console.log(
    `The operators' console, ${address}#/admin, asks for ${ownToken ? 'your token' : 'the token local-admin'}.`,
  )
}

/** Runs the local service, or waits beside one that runs already and takes over when that ends. */
async function keepService() {
  for (let failures = 0; failures < 3; ) {
    if (await isTaken()) {
      if (service !== 'running') await meetOther()
      await otherEnds()
      continue
    }
    if (serviceIsStale()) run('node', 'apps/service/build.mjs')
    const started = Date.now()
    // The channel ends with this process, whatever ends that, and the service with the channel.
    const child = spawn(process.execPath, [serviceFile], { stdio: ['ignore', 'inherit', 'inherit', 'ipc'] })
    const stop = () => child.kill()
    process.once('exit', stop)
    service = 'running'
    await new Promise((resolve) => child.once('exit', resolve))
    // Another program may have been quicker.
    service = 'starting'
    process.off('exit', stop)
    failures = Date.now() - started < 10_000 ? failures + 1 : 0
    await pause(500)
  }
  service = 'failed'
  console.error(`The local service does not start on port ${port}.`)
}

function ask(path) {
  return fetch(`http://127.0.0.1:${port}${path}`, { signal: AbortSignal.timeout(20_000) })
}

function reach() {
  return connect(port, '127.0.0.1').on('error', () => {})
}

function isTaken() {
  return new Promise((resolve) => {
    const line = reach().once('close', () => resolve(false))
    line.once('connect', () => {
      resolve(true)
      line.destroy()
    })
  })
}

/** Waits until whoever has the port closes the connection, at the end at the latest. */
function otherEnds() {
  return new Promise((resolve) => {
    // Unread, the service's last words to a silent caller would hold back the end.
    reach().once('close', resolve).resume().unref()
  })
}

/** What answers on the port as a local service of this program. The next port has the console of the same world. */
async function findService() {
  const answer = await ask('/_control/process').catch(() => null)
  const { file, port: own = port, ...found } = (await answer?.json().catch(() => null)) ?? {}
  return file && !relative(file, serviceFile) && own === port ? found : null
}

/** Uses the service that runs already, has its owner replace an older one, and names the way out of any other program's. */
async function meetOther() {
  const found = await findService()
  if (!found) {
    if (service !== 'foreign')
      console.error(
        `Another program uses port ${port}. End it, or start this one with VELLORA_SERVICE_PORT=${port + 1310}.`,
      )
    service = 'foreign'
  } else if (serviceIsStale() || found.startedAt < statSync(serviceFile).mtimeMs) process.kill(found.pid)
  else service = 'running'
}

/** Whether the service starts. It is waited for two minutes at most, which is long even for a busy old machine. */
async function serviceAnswers() {
  const isRefused = () => ['failed', 'foreign'].includes(service)
  const isUp = async () => service === 'running' && (await findService())
  for (let tries = 0; tries < 1200 && !isRefused() && !(await isUp()); tries++) await pause(100)
  return !isRefused()
}
