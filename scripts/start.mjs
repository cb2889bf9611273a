// Sets up what is missing, starts the local service and opens the program's window.
//   npm start                 the learning client, for pupils and parents
//   npm start -- --admin      the operators' console; both can run side by side
import { spawn, spawnSync } from 'node:child_process'
import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs'
import { connect } from 'node:net'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'

process.chdir(join(import.meta.dirname, '..'))
const desktop = '../apps/desktop/src'
const page = 'packages/ui/dist'
// A plain exit takes the service along; the window's program has its own way to end.
const signals = ['SIGINT', 'SIGTERM', 'SIGHUP']
const exit = () => process.exit()
for (const signal of signals) process.on(signal, exit)
if (process.env.npm_lifecycle_event) {
  // npm that is stopped from outside says nothing to what it started.
  const parent = process.ppid
  setInterval(() => process.ppid === parent || process.kill(process.pid, 'SIGTERM'), 1000).unref()
}

if (modulesAreStale()) run('npm', 'ci', '--loglevel=error')
const { register } = await import('tsx/esm/api')
register()
const { findAdminToken } = await import(`${desktop}/shell/adminToken.ts`)
const { findBrowser } = await import(`${desktop}/host/browser/findBrowser.ts`)

const port = Number(process.env.VELLORA_SERVICE_PORT ?? 3000)
// The console and the service have to agree on one.
process.env.VELLORA_ADMIN_TOKEN = findAdminToken(process.env, process.cwd(), 'apps/desktop') ?? 'local-admin'
keepService()

// With VELLORA_PAGE the window shows a development server's page.
if (!process.env.VELLORA_PAGE && pageIsStale()) {
  console.log('Building the page...')
  // A build that fails leaves half a page behind, which the next start would take for a whole one.
  const drop = () => rmSync(page, { recursive: true, force: true })
  process.once('exit', drop)
  run('npx', 'vite', 'build', 'packages/ui', '--logLevel', 'warn')
  process.off('exit', drop)
}

const electron = electronProgram()
const hasDisplay = process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY)
if (!hasDisplay) {
  await offerPage('There is no display here, so no window can open.')
} else if (electron) {
  run('node', 'apps/desktop/build.mjs')
  const program = spawn(electron, ['apps/desktop', ...process.argv.slice(2)], { stdio: 'inherit' }).once('exit', exit)
  process.once('exit', () => program.kill())
} else if (findBrowser() || installBrowser()) {
  for (const signal of signals) process.off(signal, exit)
  await import(`${desktop}/main.ts`)
} else {
  await offerPage('To open a window, install Chromium, Google Chrome or Microsoft Edge.')
}

function run(command, ...args) {
  // On Windows npm and npx are scripts, which only a command line can start.
  const { status } = spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}

/** Whether the installed packages are others than the lock file names. */
function modulesAreStale() {
  const packages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages
  try {
    const installed = packages('node_modules/.package-lock.json')
    return Object.entries(packages('package-lock.json')).some(
      ([path, { version, link, optional }]) =>
        path.startsWith('node_modules/') && !link && !optional && installed[path]?.version !== version,
    )
  } catch {
    return true
  }
}

/** Whether a source of the page is newer than the built page. */
function pageIsStale() {
  const built = statSync(join(page, 'index.html'), { throwIfNoEntry: false })?.mtimeMs
  if (!built) return true
  const isNewer = (path) => {
    const found = statSync(path)
    if (found.mtimeMs > built) return true
    return found.isDirectory() && readdirSync(path).some((name) => isNewer(join(path, name)))
  }
  const sources = ['src', 'data', 'public', 'index.html', 'vite.config.ts'].map((name) => join('packages/ui', name))
  return [...sources, 'packages/bridge/src', 'package-lock.json'].some((path) => existsSync(path) && isNewer(path))
}

/** Electron's program, where somebody has fetched it. */
function electronProgram() {
  const folder = 'node_modules/electron'
  if (!existsSync(join(folder, 'path.txt'))) return null
  const program = join(folder, 'dist', readFileSync(join(folder, 'path.txt'), 'utf8'))
  return existsSync(program) ? program : null
}

function installBrowser() {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return null
  console.log('Installing Chromium...')
  const install = 'apt-get update -qq && apt-get install -y -qq --no-install-recommends chromium >/dev/null'
  spawnSync('sh', ['-c', install], { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
  return findBrowser()
}

async function offerPage(reason) {
  const { servePage } = await import(`${desktop}/host/browser/pageServer.ts`)
  const serve = (wanted) => servePage({ folder: join(process.cwd(), page), port: wanted })
  const { port: served } = await serve(4173).catch(() => serve(0))
  const hash = process.argv.includes('--admin') || process.env.VELLORA_MODE === 'admin' ? '#/admin' : ''
  console.log(`${reason} Any browser shows the page at http://127.0.0.1:${served}/${hash}`)
}

/** Runs the local service, or waits beside one that runs already and takes over when that ends. */
async function keepService() {
  tellForeigner()
  for (let failures = 0; failures < 3; ) {
    if (await otherServiceEnds()) continue
    const started = Date.now()
    const service = spawn(process.execPath, ['--import', 'tsx', 'apps/service/src/main.ts'], { stdio: 'inherit' })
    const stop = () => service.kill()
    process.once('exit', stop)
    await new Promise((resolve) => service.once('exit', resolve))
    process.off('exit', stop)
    failures = Date.now() - started < 10_000 ? failures + 1 : 0
    await pause(500)
  }
  console.error(`The local service does not start on port ${port}.`)
}

/** Says so when the port belongs to something other than the service. */
async function tellForeigner() {
  const answer = await fetch(`http://127.0.0.1:${port}/api/v1/health`).catch(() => null)
  if (answer && !answer.ok) console.error(`Another program uses port ${port}; the page finds no service until it ends.`)
}

/** Ends with the connection to a running service; false when there is none. */
function otherServiceEnds() {
  return new Promise((resolve) => {
    let connected = false
    const line = connect(port, '127.0.0.1', () => {
      connected = true
    })
    // Unread, the service's last words to a silent caller would hold back the end.
    line.resume()
    line.on('error', () => {}).on('close', () => resolve(connected))
    line.unref()
  })
}
