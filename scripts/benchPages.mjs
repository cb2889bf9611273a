import { setTimeout as pause } from 'node:timers/promises'
import { servePage } from '../apps/desktop/src/host/browser/pageServer.ts'
import { startService } from '../apps/service/src/service.ts'
import { SHELL_ROUTES } from '../packages/ui/src/frame/routes/routeTable.ts'

const SCRIPT_LIMIT = 8
const EVENTS = 20
/** What a page needs to show more than its start. */
const QUERIES = { '/session': '?node=node-math-books' }

/** Opens every page of a pupil and of a parent against a service of its own, and names the worst of each budget. */
export async function measurePages(browser, folder) {
  const service = await startService({ stateFile: null, adminToken: 'bench', port: 0, consolePort: 0 })
  const { server, port } = await servePage({ folder })
  const found = []
  const visit = async (audience, account) => {
    const context = await browser.newContext({ viewport: { width: 1280, height: 840 }, locale: 'zh-CN' })
    await context.addInitScript(prepare, service.pupils)
    const page = await context.newPage()
    await page.goto(`http://127.0.0.1:${port}/`)
    await page.locator('input[name="account"]').fill(account)
    await page.locator('input[name="password"]').fill(`${account}123`)
    await page.locator('button[type="submit"]').click()
    await page.waitForFunction(() => !location.hash.startsWith('#/login'))
    for (const route of SHELL_ROUTES) {
      if (route.audience !== audience || route.path.includes(':')) continue
      const path = route.path + (QUERIES[route.path] ?? '')
      found.push({ path, ...(await measure(page, path, service.pupils)) })
    }
    await context.close()
  }
  await Promise.all([visit('student', 'xiaohe'), visit('parent', 'parent')])
  server.closeAllConnections()
  server.close()
  await service.close()

  const worst = (name, key, unit, limit) => {
    const [{ path, [key]: value }] = found.toSorted((one, other) => (other[key] ?? 0) - (one[key] ?? 0))
    return {
      name: `${name}, the worst page (${path})`,
      measured: `${Number((value ?? 0).toFixed(1))}${unit}`,
      budget: `≤ ${limit}${unit}`,
      ok: (value ?? 0) <= limit,
    }
  }
  return [
    worst('script for a key', 'typing', ' ms', SCRIPT_LIMIT),
    worst('script for a turn of the wheel', 'scrolling', ' ms', SCRIPT_LIMIT),
    worst('requests when opened again', 'requests', '', 0),
    worst('loading boxes in the first frame when opened again', 'boxes', '', 0),
    worst('animation frames in a second while hidden', 'frames', '', 0),
  ]
}

/** Runs in front of the page: points it at the service, counts animation frames and lets the window seem hidden. */
function prepare(apiBase) {
  localStorage.setItem('vellora_env_override', JSON.stringify({ env: 'prod', apiBase }))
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

async function measure(page, path, base) {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable')
  const scriptTime = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'ScriptDuration').value * 1000
  }
  /** Script time of one event, less what the page does anyway. */
  const costOf = async (act) => {
    const before = await scriptTime()
    await pause(EVENTS * 16)
    const idle = await scriptTime()
    for (let event = 0; event < EVENTS; event++) {
      await act()
      await pause(16)
    }
    return Math.max(0, (await scriptTime()) - idle - (idle - before)) / EVENTS
  }
  const open = (hash) => page.evaluate((to) => location.assign(to), `#${hash}`)
  const settle = async () => {
    await page.waitForLoadState('networkidle')
    await pause(300)
  }

  await open(path)
  await settle()
  await page.mouse.move(760, 420)
  const scrolling = await costOf(() => page.mouse.wheel(0, 40))
  const field = page.locator('main').locator('input[type="text"], input:not([type]), textarea').first()
  let typing
  if (await field.isVisible()) {
    await field.focus()
    typing = await costOf(() => page.keyboard.type('a'))
  }

  await open('/appearance')
  await settle()
  const asked = []
  const note = (request) => {
    const isPoll = /\/(health|notifications\/summary)$/.test(request.url())
    if (request.method() === 'GET' && request.url().startsWith(base) && !isPoll) asked.push(request.url())
  }
  page.on('request', note)
  const boxes = await page.evaluate(async (to) => {
    location.assign(to)
    for (let frame = 0; frame < 2; frame++) await new Promise((resolve) => requestAnimationFrame(resolve))
    return document.querySelectorAll('main [data-vl-boot-fallback]').length
  }, `#${path}`)
  await settle()
  page.off('request', note)

  const frames = await page.evaluate(async () => {
    const wait = () => new Promise((resolve) => setTimeout(resolve, 1000))
    window.hide(true)
    await wait()
    window.askedFrames = 0
    await wait()
    const { askedFrames } = window
    window.hide(false)
    return askedFrames
  })
  await session.detach()
  // A visit to the practice page is for a new question.
  const requests = path.startsWith('/session') ? 0 : asked.length
  return { scrolling, typing, requests, boxes, frames }
}
