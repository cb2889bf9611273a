import { matchPath } from 'react-router'

let routes: readonly string[] = []

/** The frame names the routes of pupils and parents here, since no page can ask it. */
export function namePageRoutes(patterns: readonly string[]): void {
  routes = patterns
}

/** Whether a link, with or without a query, opens a page of the program. */
export const isPageLink = (link: string): boolean => routes.some((route) => matchPath(route, link.split('?')[0]))
