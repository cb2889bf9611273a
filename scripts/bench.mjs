// Prints the budgets beside what was measured; the page is built first.
//   npm run bench              everything
//   npm run bench -- pages     only the parts whose name holds the word: size, service, pages, rest, or a file of packages/ui/bench
import { execFileSync } from 'node:child_process'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { register } from 'tsx/esm/api'
import { createServer } from 'vite'

process.chdir(join(import.meta.dirname, '..'))
// React as users get it, with its profiler: the development build is several times slower.
process.env.NODE_ENV = 'production'
process.env.VITE_CACHE_DIR ??= 'node_modules/.vite-bench'
register()
const { findBrowser } = await import('../apps/desktop/src/host/browser/findBrowser.ts')
const { MAIN_CODE_LIMIT } = await import('../packages/ui/mainCode.ts')
const { measurePages } = await import('./benchPages.mjs')
const { measureRest } = await import('./benchRest.mjs')
const { measureService } = await import('./benchService.mjs')

const [wanted = ''] = process.argv.slice(2)
const dist = 'packages/ui/dist'
const browser = await chromium.launch({
  executablePath: findBrowser(),
  args: ['--enable-precise-memory-info', '--js-flags=--expose-gc'],
})
const isWanted = (name) => name.includes(wanted)
const print = (rows) => {
  for (const { name, measured, budget, ok } of rows) {
    console.log(`${ok ? ' ' : '!'} ${measured.padStart(12)}   ${budget.padEnd(12)} ${name}`)
  }
}

console.log(`! over budget\n  ${'measured'.padStart(12)}   ${'budget'.padEnd(12)}`)
if (isWanted('size') || isWanted('pages') || isWanted('rest')) {
  execFileSync('npx', ['vite', 'build', 'packages/ui', '--logLevel', 'warn'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
}
if (isWanted('size')) print([mainCode()])
if (isWanted('service')) print(await measureService())
if (isWanted('pages')) print(await measurePages(dist))
if (isWanted('rest')) print(await measureRest(dist))

const parts = readdirSync('packages/ui/bench').filter((file) => file.endsWith('.ts') && isWanted(file))
if (parts.length) {
  const server = await createServer({
    root: 'packages/ui',
    logLevel: 'error',
    server: { port: 0 },
    resolve: { alias: { 'react-dom/client': 'react-dom/profiling' } },
  })
  await server.listen()
  const [home] = server.resolvedUrls.local
  for (const part of parts) {
    const page = await browser.newPage({ viewport: { width: 1280, height: 840 }, locale: 'zh-CN' })
    await page.goto(`${home}dev/index.html`)
    print(await page.evaluate(async (path) => (await import(path)).run(), `/bench/${part}`))
    await page.close()
  }
  await server.close()
}
await browser.close()

/** What has to arrive before the sign-in screen. */
function mainCode() {
  const chunks = JSON.parse(readFileSync(join(dist, '.vite/manifest.json'), 'utf8'))
  const needed = new Set([Object.keys(chunks).find((key) => chunks[key].isEntry)])
  for (const key of needed) for (const next of chunks[key].imports ?? []) needed.add(next)
  const bytes = [...needed].reduce((sum, key) => sum + gzipSync(readFileSync(join(dist, chunks[key].file))).length, 0)
  const kB = (value) => `${Math.round(value / 1000)} kB`
  return {
    name: 'main code before the sign-in screen, packed',
    measured: kB(bytes),
    budget: `≤ ${kB(MAIN_CODE_LIMIT)}`,
    ok: bytes <= MAIN_CODE_LIMIT,
  }
}
