// What the processor does for a page that nobody touches: alone, and with a happy pet that moves and sparkles.
import { setTimeout as pause } from 'node:timers/promises'
import { servePage } from '../apps/desktop/src/host/browser/pageServer.ts'
import { mainPetOf } from '../apps/service/src/model/purse/pets.ts'
import { MOVING, openWorld } from '../tests/world.ts'

const SECONDS = 10
const PROCESSES = ['renderer', 'GPU']

export async function measureRest(folder) {
  const { server, port } = await servePage({ folder })
  const world = await openWorld(`http://127.0.0.1:${port}/`)
  const browser = await world.browser.newBrowserCDPSession()
  const secondsUsed = async () => {
    const { processInfo } = await browser.send('SystemInfo.getProcessInfo')
    return processInfo.reduce((sum, { type, cpuTime }) => sum + (PROCESSES.includes(type) ? cpuTime : 0), 0)
  }
  const letHavePet = (petEnabled) =>
    world.ask('/_control/pupils/s-xiaohe', { method: 'PUT', body: JSON.stringify({ petEnabled }) })

  /** In percent of a core. */
  async function load(prepare = () => {}) {
    const page = await world.openAs('pupil', '#/messages', MOVING)
    await page.evaluate(prepare)
    await pause(10_000)
    const before = await secondsUsed()
    await pause(1000 * SECONDS)
    const used = (await secondsUsed()) - before
    await page.context().close()
    return (100 * used) / SECONDS
  }

  await letHavePet(false)
  const alone = await load()
  await letHavePet(true)
  const happy = { satiety: 100, cleanliness: 100, settledAt: Date.now() }
  world.service.inWorld(() => Object.assign(mainPetOf('s-xiaohe'), happy))
  const unsparkling = await load(() => {
    window.requestAnimationFrame = () => 0
  })
  const sparkling = await load()
  await world.close()
  server.closeAllConnections()
  server.close()

  const row = (name, percent, limit) => ({
    name,
    measured: `${percent.toFixed(1)} %`,
    budget: `≤ ${limit.toFixed(1)} %`,
    ok: percent <= limit,
  })
  return [
    row('processor for a page at rest without a pet', alone, 1),
    row(
      'processor for a page at rest with a happy pet (half as much again as without its sparkles)',
      sparkling,
      1.5 * unsparkling,
    ),
  ]
}
