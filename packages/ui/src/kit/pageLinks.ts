import { matchPath } from 'react-router'

type Reader = 'student' | 'parent'

interface LinkedRoute {
  path: string
  /** Left out where everybody who is signed in may open it. */
  audience?: Reader
}

let routes: readonly LinkedRoute[] = []

/** The frame names the routes of pupils and parents here, since no page can ask it. */
export function namePageRoutes(named: readonly LinkedRoute[]): void {
  routes = named
}

const routesOf = (link: string) => routes.filter(({ path }) => matchPath(path, link.split('?')[0]))

/** Whether a link, with or without a query, opens a page of the program. */
export const isPageLink = (link: string): boolean => routesOf(link).length > 0

/** Whether it leads to a page that is only for others. */
export const isClosedTo = (reader: Reader, link: string): boolean =>
  routesOf(link).some(({ audience }) => audience && audience !== reader)
