import type { Page } from 'playwright-core'
import {
  CONSOLE_ROUTES,
  DESIGNER_ROUTES,
  type PageRoute,
  SHELL_ROUTES,
} from '../../../packages/ui/src/frame/routes/routeTable.ts'
import type { Who, World } from '../../world.ts'
import { EXAMPLES } from './examples.ts'

const below = (root: string, routes: PageRoute[]) =>
  routes.map((route) => ({ ...route, path: route.path ? `${root}/${route.path}` : root }))
export const hasParameters = ({ path }: PageRoute) => path.includes(':')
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

/** VELLORA_ROUTES=shop,QuestsPage keeps to the routes whose path or page holds one of the words. */
const words = (process.env.VELLORA_ROUTES ?? '').split(',')

export const routesOf = (who: Who | 'nobody'): PageRoute[] =>
  ROUTES[who].filter(({ path, page }) => words.some((word) => path.includes(word) || page.includes(word)))

/** The addresses under which a route is looked at. Each is made when its turn has come, since it may need the page. */
export async function* addressesOf(who: Who | 'nobody', route: PageRoute, page: Page, world: World) {
  const examples = (who !== 'newcomer' && EXAMPLES[route.path]) || (hasParameters(route) ? [] : [route.path])
  if (examples.length === 0) throw new Error(`${route.path} needs an address in tests/journeys/sweep/examples.ts`)
  for (const example of examples) yield typeof example === 'string' ? example : await example(page, world)
}
