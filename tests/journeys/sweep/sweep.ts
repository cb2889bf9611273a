import { readdirSync } from 'node:fs'
import { basename } from 'node:path'
import type { Page } from 'playwright-core'
import { afterAll, expect, inject, test } from 'vitest'
import {
  CONSOLE_ROUTES,
  DESIGNER_ROUTES,
  type PageRoute,
  SHELL_ROUTES,
} from '../../../packages/ui/src/frame/routes/routeTable.ts'
import { settled, troubleLine } from '../../watch.ts'
import { goTo, openWorld, SIZES, type Who } from '../../world.ts'
import { EXAMPLES } from './examples.ts'
import { inspect } from './inspect.ts'

const below = (root: string, routes: PageRoute[]) =>
  routes.map((route) => ({ ...route, path: route.path ? `${root}/${route.path}` : root }))
const hasParameters = ({ path }: PageRoute) => path.includes(':')
const pupilRoutes = SHELL_ROUTES.filter(({ audience }) => audience !== 'parent')

const ROUTES: Record<Who | 'nobody', PageRoute[]> = {
  nobody: [{ path: '/login', page: 'LoginPage' }],
  pupil: pupilRoutes,
  // For the empty states; the examples are not a newcomer's.
  newcomer: pupilRoutes.filter((route) => !hasParameters(route)),
  parent: SHELL_ROUTES.filter(({ audience }) => audience !== 'student'),
  designer: below('/designer', DESIGNER_ROUTES),
  operator: below('/admin', CONSOLE_ROUTES),
}

const sources = new URL('../../../packages/ui/src/', import.meta.url)
const files = new Set(readdirSync(sources, { recursive: true, encoding: 'utf8' }).map((file) => basename(file)))
const isBuilt = ({ page }: PageRoute) => files.has(`${page}.tsx`)

/** VELLORA_ROUTES=shop,QuestsPage keeps to the routes whose path or page holds one of the words. */
const words = (process.env.VELLORA_ROUTES ?? '').split(',')
const isWanted = ({ path, page }: PageRoute) => words.some((word) => path.includes(word) || page.includes(word))

/** A test for every built route of a role, all in one window: it is opened in each size and nothing may be wrong. */
export async function sweep(who: keyof typeof ROUTES): Promise<void> {
  const routes = ROUTES[who].filter((route) => isBuilt(route) && isWanted(route))
  if (routes.length === 0) return void test.skip(`${who} has no page to open`)
  const world = await openWorld(inject('pageUrl'))
  afterAll(world.close)
  /** Left by a route that passed; one that failed may have left anything in it. */
  let kept: Page | null = null

  test.for(routes.map((route) => [route.path, route] as const))(
    `${who}: %s`,
    { timeout: 120_000 },
    async ([, route]) => {
      const examples = (who !== 'newcomer' && EXAMPLES[route.path]) || (hasParameters(route) ? [] : [route.path])
      if (examples.length === 0) throw new Error(`${route.path} needs an address in tests/journeys/sweep/examples.ts`)
      if (!kept) await Promise.all(world.browser.contexts().map((context) => context.close()))
      const page = kept ?? (await (who === 'nobody' ? world.open() : world.openAs(who)))
      kept = null

      const widths = new Map<string, number[]>()
      for (const example of examples) {
        await page.setViewportSize(SIZES[0])
        const address = typeof example === 'string' ? example : await example(page, world)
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
      }
      if (widths.size > 0) expect.fail([...widths].map(([line, found]) => `[${found.join(' ')}] ${line}`).join('\n'))
      kept = page
    },
  )
}
