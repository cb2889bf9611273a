// Every route of every role, as on an old laptop: with the processor slowed four times.
import { setTimeout as pause } from 'node:timers/promises'
import { servePage } from '../apps/desktop/src/host/browser/pageServer.ts'
import { addressesOf, routesOf } from '../tests/journeys/sweep/routes.ts'
import { settled } from '../tests/watch.ts'
import { openWorld } from '../tests/world.ts'

const SLOWDOWN = 4
const EVENTS = 10
const BUDGETS = {
  opening: ['content at the first opening', 500, ' ms'],
  typing: ['script for a key', 16, ' ms'],
  scrolling: ['script for a turn of the wheel', 16, ' ms'],
  frames: ['animation frames while hidden', 0, ''],
  growth: ['heap after three rounds over that after one', 20, ' %'],
}

/** For each budget, every page that is over it, or else the worst one. */
export async function measurePages(folder) {
  const { server, port } = await servePage({ folder })
  const world = await openWorld(`http://127.0.0.1:${port}/`, { thinking: 0.1 })
  const found = []
  for (const who of ['pupil', 'parent', 'designer', 'operator']) found.push(...(await measureRole(world, who)))
  await world.close()
  server.closeAllConnections()
  server.close()

  return Object.entries(BUDGETS).flatMap(([key, [name, limit, unit]]) =>
    found
      .filter((row) => row[key] !== undefined)
      .sort((one, other) => other[key] - one[key])
      .filter((row, place) => place === 0 || row[key] > limit)
      .map(({ where, [key]: value }) => ({
        name: `${name}: ${where}`,
        measured: `${Number(value.toFixed(1))}${unit}`,
        budget: `≤ ${limit}${unit}`,
        ok: value <= limit,
      })),
  )
}

async function measureRole(world, who) {
  const routes = routesOf(who)
  if (routes.length === 0) return []
  const page = await world.openAs(who)
  await page.evaluate(prepare)
  const session = await page.context().newCDPSession(page)
  // The thread's own clock, which other work on the machine doesn't move.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const slowDown = (rate) => session.send('Emulation.setCPUThrottlingRate', { rate })
  const metric = async (name) =>
    (await session.send('Performance.getMetrics')).metrics.find((one) => one.name === name).value

  const found = []
  for (const route of routes) {
    const { value: where } = await addressesOf(who, route, page, world).next()
    found.push({ where, ...(await measure(page, where, metric, slowDown)) })
  }

  async function heap() {
    await session.send('HeapProfiler.collectGarbage')
    return metric('JSHeapUsedSize')
  }
  const first = await heap()
  for (const { where } of [...found, ...found]) {
    await page.evaluate((hash) => location.assign(hash), `#${where}`)
    await atRest(page)
  }
  const growth = 100 * ((await heap()) / first - 1)
  await page.context().close()
  return [...found, { where: who, growth }]
}

/** Runs in the page: counts animation frames and lets the window seem hidden. */
function prepare() {
  const request = window.requestAnimationFrame.bind(window)
  window.askedFrames = 0
  window.requestAnimationFrame = (callback) => {
    window.askedFrames += 1
    return request(callback)
  }
  window.hide = (hidden) => {
    Object.defineProperty(document, 'hidden', { configurable: true, value: hidden })
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: hidden ? 'hidden' : 'visible' })
    document.dispatchEvent(new Event('visibilitychange'))
  }
}

/** Runs in the page: how long until a frame shows the new page, with a heading or without a loading box. */
async function timeToContent(hash) {
  if (location.hash === hash) return undefined
  const textOf = () => document.querySelector('main')?.textContent ?? ''
  const [before, start] = [textOf(), performance.now()]
  const shows = () =>
    textOf() &&
    textOf() !== before &&
    (document.querySelector('main h1') || !document.querySelector('[data-vl-boot-fallback]'))
  location.assign(hash)
  do await new Promise(requestAnimationFrame)
  while (!shows() && performance.now() - start < 5000)
  // Two routes may show the same page.
  return textOf() === before ? undefined : performance.now() - start
}

/** Waits until the page has come to rest, with its ornaments brought to their end at once. */
async function atRest(page) {
  let isMoving = true
  const hurry = async () => {
    while (isMoving) {
      await page.evaluate(() => {
        for (const one of document.getAnimations()) if (one.effect.getComputedTiming().endTime < 5000) one.finish()
      })
      await pause(50)
    }
  }
  const ended = hurry()
  await settled(page).finally(() => {
    isMoving = false
  })
  await ended
}

async function measure(page, address, metric, slowDown) {
  const scriptTime = async () => 1000 * (await metric('ScriptDuration'))
  /** Script time of one event, less what the page does anyway. */
  async function costOf(act) {
    const [before, start] = [await scriptTime(), performance.now()]
    await pause(200)
    const [idle, rested] = [await scriptTime(), performance.now()]
    for (let event = 0; event < EVENTS; event++) {
      await act()
      await pause(16)
    }
    const anyway = ((idle - before) * (performance.now() - rested)) / (rested - start)
    return Math.max(0, (await scriptTime()) - idle - anyway) / EVENTS
  }

  await slowDown(SLOWDOWN)
  const opening = await page.evaluate(timeToContent, `#${address}`)
  await slowDown(1)
  await atRest(page)
  await slowDown(SLOWDOWN)
  await page.mouse.move(760, 420)
  const scrolling = await costOf(() => page.mouse.wheel(0, 40))
  const field = page
    .locator('main')
    .locator('input[type="text"], input[type="search"], input:not([type]), textarea')
    .locator('visible=true')
    .first()
  let typing
  if ((await field.isVisible()) && (await field.isEditable())) {
    await field.focus()
    typing = await costOf(() => page.keyboard.type('a'))
  }
  await slowDown(1)

  const frames = await page.evaluate(async () => {
    const wait = () => new Promise((resolve) => setTimeout(resolve, 400))
    window.hide(true)
    await wait()
    window.askedFrames = 0
    await wait()
    const { askedFrames } = window
    window.hide(false)
    return askedFrames
  })
  // Seen again, the window asks for its news; that is no part of the next opening.
  await atRest(page)
  return { opening, scrolling, typing, frames }
}
