import { expect, test } from 'vitest'
import { isBuilt, PAGE_NAMES } from './pages.ts'
import { PENDING_PAGES } from './pending.ts'
import { CONSOLE_ROUTES, DESIGNER_ROUTES, SHELL_ROUTES } from './routeTable.ts'

test('a page is either built or listed as pending', () => {
  expect(PAGE_NAMES.filter((name) => !isBuilt(name))).toEqual(PENDING_PAGES)
})

test('every page is reached by a route', () => {
  const routed = new Set([...CONSOLE_ROUTES, ...DESIGNER_ROUTES, ...SHELL_ROUTES].map((route) => route.page))
  expect(PAGE_NAMES.filter((name) => !routed.has(name))).toEqual(['ManagerHomePage'])
})
