// What a fresh clone on a new machine lacks. Runs before any package is installed, so it imports none.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const [needed] = JSON.parse(readFileSync(new URL('../package.json', import.meta.url), 'utf8')).engines.node.match(
  /\d.*/,
)
const isOlder = (version) => version.localeCompare(needed, 'en', { numeric: true }) < 0
if (isOlder(process.versions.node)) {
  console.error(`Vellora needs Node ${needed} or newer; this is ${process.versions.node}.`)
  process.exit(1)
}

/** Runs a command in the open; this process ends with one that fails. */
export function run(command, ...args) {
  // On Windows npm and npx are scripts, which only a command line can start.
  const { status } = spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}

/** Installs the packages unless they are those of the lock file; from then on TypeScript can be imported. */
export async function setUpPackages() {
  if (packagesAreStale()) {
    console.log('Installing packages...')
    run('npm', 'ci', '--include=dev', '--loglevel=error')
  }
  const { register } = await import('tsx/esm/api')
  register()
}

function packagesAreStale() {
  const packages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages
  try {
    const installed = packages('node_modules/.package-lock.json')
    return Object.entries(packages('package-lock.json')).some(
      ([path, { version, optional }]) =>
        path.startsWith('node_modules/') && !optional && (!installed[path] || installed[path].version !== version),
    )
  } catch {
    return true
  }
}

export const hasDisplay = process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY)

const hasFont = (pattern) => process.platform !== 'linux' || spawnSync('fc-list', [pattern]).stdout?.length > 0

/** With their packages on Debian. */
const NEEDS = {
  browser: {
    name: 'Chromium, Google Chrome or Microsoft Edge (VELLORA_BROWSER names one that is elsewhere)',
    packages: ['chromium'],
    isMet: async () => (await import('../apps/desktop/src/host/browser/findBrowser.ts')).findBrowser(),
  },
  // Spares the journeys a fifth of their time; they run without it too.
  quickBrowser: {
    packages: ['chromium-headless-shell'],
    isMet: async () => (await import('../tests/browser.ts')).findQuickBrowser(),
    isOptional: true,
  },
  fonts: {
    name: 'fonts for Chinese and for emoji',
    packages: ['fontconfig', 'fonts-noto-cjk', 'fonts-noto-color-emoji'],
    isMet: () => hasFont(':lang=zh-cn') && hasFont(':lang=und-zsye'),
  },
  display: {
    name: 'Xvfb, which stands in for a display',
    packages: ['xvfb'],
    isMet: () => process.platform !== 'linux' || process.env.DISPLAY || !spawnSync('Xvfb', ['-help']).error,
  },
}

/** Installs those of the needs that are not met where it may, says how elsewhere, and answers which are left. */
export async function setUpSystem(...needs) {
  const isDebian = existsSync('/etc/debian_version')
  const packagesOf = (some) => some.flatMap((need) => NEEDS[need].packages).join(' ')
  let missing = await unmet(needs)
  if (missing.length > 0 && isDebian && process.getuid?.() === 0) {
    console.log(`Installing ${packagesOf(missing)}...`)
    // One by one: what this release doesn't know must not keep the others away.
    const installs = missing.map(
      (need) => `apt-get install -y -qq --no-install-recommends ${packagesOf([need])} >/dev/null`,
    )
    spawnSync('sh', ['-c', ['apt-get update -qq', ...installs].join('; ')], {
      stdio: 'inherit',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
    missing = await unmet(missing)
  }
  missing = missing.filter((need) => !NEEDS[need].isOptional)
  for (const need of missing) console.warn(`Please install ${NEEDS[need].name}.`)
  if (missing.length > 0 && isDebian) console.warn(`  sudo apt-get install ${packagesOf(missing)}`)
  return missing
}

async function unmet(needs) {
  const met = await Promise.all(needs.map((need) => NEEDS[need].isMet()))
  return needs.filter((_, index) => !met[index])
}
