import type { Page } from 'playwright-core'
import { afterAll, expect, inject, test } from 'vitest'
import { settled, troubleLine } from '../../watch.ts'
import { AT_REST, goTo, openWorld, SIZES, type Who } from '../../world.ts'
import { inspect } from './inspect.ts'
import { addressesOf, hasParameters, routesOf } from './routes.ts'

/** A test for every route of a role, all in one window: it is opened in each size and nothing may be wrong. */
export async function sweep(who: Who | 'nobody'): Promise<void> {
  const routes = routesOf(who)
  if (routes.length === 0) return void test.skip(`${who} has no page to open`)
  const world = await openWorld(inject('pageUrl'), { windows: AT_REST })
  afterAll(world.close)
  /** Left by a route that passed; one that failed may have left anything in it. */
  let kept: Page | null = null

  test.for(routes.map((route) => [route.path, route] as const))(
    `${who}: %s`,
    { timeout: 120_000 },
    async ([, route]) => {
      if (!kept) await Promise.all(world.browser.contexts().map((context) => context.close()))
      const page = kept ?? (await (who === 'nobody' ? world.open() : world.openAs(who)))
      kept = null

      const widths = new Map<string, number[]>()
      for await (const address of addressesOf(who, route, page, world)) {
        await goTo(page, `#${address}`)
        if (hasParameters(route)) expect(decodeURI(page.url()), 'the example leads away').toContain(decodeURI(address))
        for (const size of SIZES) {
          await page.setViewportSize(size)
          await settled(page)
          for (const fault of [...(await inspect(page)), ...(await world.takeTroubles()).map(troubleLine)]) {
            const line = `${address} ${fault}`
            widths.set(line, [...new Set([...(widths.get(line) ?? []), size.width])])
          }
        }
        await page.setViewportSize(SIZES[0])
      }
      if (widths.size > 0) expect.fail([...widths].map(([line, found]) => `[${found.join(' ')}] ${line}`).join('\n'))
      kept = page
    },
  )
}
