// Takes pictures of screens in three sizes, signed in as one of the seeded people, against a freshly seeded service.
// The page comes from the development server (`npm run dev`, or the one that VELLORA_PAGE names).
//   node scripts/look.mjs '#/shop' '#/quests' --as pupil --out /tmp/shop
//   node scripts/look.mjs '#/admin/sms' --as operator --sizes 1280x840 --full
//   node scripts/look.mjs /dev/index.html#pets --out /tmp/pets
// A script that has to click its way to a screen imports `look`:
//   await look({ as: 'parent', at: '#/parent/children' }, async ({ page, shoot }) => {
//     await page.getByRole('button', { name: '添加孩子' }).click()
//     await shoot('/tmp/children/add')
//   })
import { parseArgs } from 'node:util'
import { register } from 'tsx/esm/api'

register()
const { settled, troubleLine } = await import('../tests/watch.ts')
const { accounts, goTo, openWorld, SIZES } = await import('../tests/world.ts')

/**
 * Signs in as `as` (nobody when left out), opens `at` and hands `act` the page, the `world` of the journeys, `goTo(hash)`
 * and `shoot(path, { sizes, full, wait })`. Whatever goes wrong in the page is printed.
 */
export async function look({ as, at = '', ...options }, act) {
  if (as && !accounts[as]) throw new Error(`Nobody is called ${as}; there are ${Object.keys(accounts).join(', ')}`)
  const home = new URL(process.env.VELLORA_PAGE ?? 'http://127.0.0.1:5173/').href
  await fetch(home).catch(() => {
    throw new Error(`No page at ${home}: start \`npm run dev\`, or name another server in VELLORA_PAGE.`)
  })
  const world = await openWorld(home)
  const printTroubles = async () => {
    for (const line of new Set((await world.takeTroubles()).map(troubleLine))) console.log(line)
  }
  world.browser.on('context', (context) => context.on('console', printConsoleError))
  // A screen that never comes to rest is worth a picture all the more.
  const rest = (waiting) => waiting.catch((error) => console.log(error.message))
  try {
    const page = as ? await world.openAs(as, '', options) : await world.open(at.replace(/^\//, ''), options)
    await rest(as && at ? goTo(page, at) : settled(page))

    const shoot = async (path, { sizes = SIZES, full = false, wait = 0 } = {}) => {
      const before = page.viewportSize()
      for (const size of sizes) {
        await page.setViewportSize(size)
        await rest(settled(page))
        await page.waitForTimeout(wait)
        if (full) await page.setViewportSize({ ...size, height: size.height + (await hiddenHeight(page)) })
        const file = `${path}-${size.width}.png`
        await page.screenshot({ path: file })
        console.log(file)
      }
      await page.setViewportSize(before)
      await printTroubles()
    }
    return await act({ page, world, shoot, goTo: (hash) => rest(goTo(page, hash)) })
  } finally {
    await printTroubles()
    await world.close()
  }
}

/** Refused requests are printed with more to them, and a server without hot reload is no fault. */
function printConsoleError(line) {
  if (line.type() !== 'error' || /^(Failed to load resource|\[vite\]|WebSocket .*\?token=)/.test(line.text())) return
  console.log(`console: ${line.text().slice(0, 300)}`)
}

/** How much is scrolled out of sight, in the document or in the shell's content area. */
function hiddenHeight(page) {
  return page.evaluate(() =>
    Math.max(...[...document.querySelectorAll('html, main')].map((box) => box.scrollHeight - box.clientHeight)),
  )
}

if (process.argv[1] === import.meta.filename) {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      as: { type: 'string' },
      sizes: { type: 'string' },
      out: { type: 'string', default: '/tmp/look' },
      wait: { type: 'string', default: '0' },
      full: { type: 'boolean', default: false },
    },
  })
  const sizes = values.sizes?.split(',').map((text) => {
    const [width, height] = text.split('x').map(Number)
    return { width, height: height ?? SIZES.find((size) => size.width === width)?.height ?? SIZES[0].height }
  })
  const targets = positionals.length ? positionals : ['']
  await look({ as: values.as, at: targets[0] }, async ({ shoot, goTo }) => {
    for (const [index, target] of targets.entries()) {
      if (index > 0) await goTo(target)
      const name = targets.length > 1 ? target.replace(/\W+/g, '-').replace(/-$/, '') : ''
      await shoot(values.out + name, { sizes, full: values.full, wait: Number(values.wait) })
    }
  })
}
