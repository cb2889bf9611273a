// Takes pictures of a screen at several widths, signed in as one of the seeded people.
//   node scripts/look.mjs '#/shop' --as pupil --port 5173 --widths 1280,390 --out /tmp/shop
//   node scripts/look.mjs /dev/index.html#pets --out /tmp/pets
import { parseArgs } from 'node:util'
import { chromium } from 'playwright-core'
import { tsImport } from 'tsx/esm/api'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string' },
    port: { type: 'string', default: '5173' },
    widths: { type: 'string', default: '1280,390' },
    height: { type: 'string', default: '900' },
    out: { type: 'string', default: '/tmp/look' },
    wait: { type: 'string', default: '1200' },
    full: { type: 'boolean', default: false },
  },
})
const people = {
  pupil: ['xiaohe', 'xiaohe123'],
  newcomer: ['xiaomiao', 'xiaomiao123'],
  parent: ['parent', 'parent123'],
  designer: ['designer', 'designer123'],
  operator: ['admin', 'admin123'],
}
const { findBrowser } = await tsImport('../tests/browser.ts', import.meta.url)
const [target = ''] = positionals
const browser = await chromium.launch({ executablePath: findBrowser() })
for (const width of values.widths.split(',').map(Number)) {
  const page = await browser.newPage({ viewport: { width, height: Number(values.height) }, locale: 'zh-CN' })
  page.on('pageerror', (error) => console.log('page error:', error.message))
  page.on('console', (line) => {
    if (line.type() === 'error' && !line.text().startsWith('Failed to load')) console.log(line.text().slice(0, 300))
  })
  page.on('response', (answer) => {
    if (answer.status() >= 400) console.log(answer.status(), answer.request().method(), answer.url())
  })
  const home = `http://127.0.0.1:${values.port}/`
  await page.goto(target.startsWith('/') ? home + target.slice(1) : home)
  const person = people[values.as]
  if (person) {
    await page.locator('input[name="account"]').fill(person[0])
    await page.locator('input[name="password"]').fill(person[1])
    await page.locator('button[type="submit"]').click()
    await page.waitForFunction(() => !location.hash.startsWith('#/login'))
  }
  if (target.startsWith('#')) await page.evaluate((hash) => location.assign(hash), target)
  await page.waitForFunction(() => document.getElementById('root')?.childElementCount)
  await page.waitForTimeout(Number(values.wait))
  const path = `${values.out}-${width}.png`
  await page.screenshot({ path, fullPage: values.full })
  console.log(path)
  await page.close()
}
await browser.close()
