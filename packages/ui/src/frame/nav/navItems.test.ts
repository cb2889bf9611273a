/*
 * Checks the navigation tables against the route tables, and the rules by which an address finds
 * its entry and its title. The tables are plain data that nothing else ties to the routes, so a
 * page added on one side only shows up here. The remaining tests cover how the English tree is
 * inserted and that icons stay distinct.
 */
import { expect, test } from 'vitest'
import { CONSOLE_ROUTES, DESIGNER_ROUTES, SHELL_ROUTES } from '../routes/routeTable.ts'
import { ADMIN_NAV_ITEMS } from './adminNavItems.ts'
import { navGroups } from './groups.ts'
import {
  ACCOUNT_NAV_ITEMS,
  DESIGNER_NAV_ITEMS,
  ENGLISH_TREE_NAV_ITEM,
  PARENT_NAV_ITEMS,
  pageTitleFor,
  STUDENT_NAV_ITEMS,
  withNavItem,
} from './navItems.ts'
import { isShellRootPath, longestNavMatch, navPathMatches } from './navMatch.ts'

// A home such as `/parent` owns only its own address, so `/parent/partner` belongs to nothing,
// while `/parent/report` also takes the pages below it.
test.each([
  ['/parent/report/x', '/parent/report'],
  ['/parent', '/parent'],
  ['/parentx', null],
  ['/parent/partner', null],
])('of the homes and their pages, %s belongs to %s', (current, expected) => {
  expect(longestNavMatch(['/', '/parent', '/parent/report'], current, isShellRootPath)).toBe(expected)
  // The shared beginning `/designer/pet` isn't enough; a match has to end where a segment of the
  // path ends.
  expect(navPathMatches('/designer/pet-house', '/designer/pet', () => false)).toBe(false)
})

// `/parent/partner` and `/vocab-cards` match no entry and get the title of last resort for their
// role. `/training/english-tree` has a title of its own, which goes before that of `/training`.
test.each([
  ['/parent/report', true, '报告'],
  ['/parent/partner', true, '家长中心'],
  ['/messages', false, '消息'],
  ['/shop?type=skin', false, '商城'],
  ['/settings#update', true, '设置'],
  ['/training/english-tree', false, '英语树'],
  ['/training/wordform/play', false, '专项训练'],
  ['/vocab-cards', false, '学习'],
])('the page at %s is titled for a parent (%s): %s', (address, isParent, title) => {
  expect(pageTitleFor(address, isParent)).toBe(title)
})

test('the English tree stands once, behind the last entry of its group', () => {
  const items = withNavItem(STUDENT_NAV_ITEMS, ENGLISH_TREE_NAV_ITEM)
  const group = navGroups(items).find(({ title }) => title === ENGLISH_TREE_NAV_ITEM.group)
  expect(group?.items.at(-1)).toBe(ENGLISH_TREE_NAV_ITEM)
  // The very same array comes back, not an equal copy.
  expect(withNavItem(items, ENGLISH_TREE_NAV_ITEM)).toBe(items)
  // The parent's table has no such group, so the entry goes to the end.
  expect(withNavItem(PARENT_NAV_ITEMS, ENGLISH_TREE_NAV_ITEM).at(-1)).toBe(ENGLISH_TREE_NAV_ITEM)
})

test('every entry leads to a page of its audience, and every page of the console has an entry', () => {
  // A route without an audience is open to everyone.
  const open = (audience: string) =>
    SHELL_ROUTES.filter((route) => !route.audience || route.audience === audience).map(({ path }) => path)
  const paths = (items: readonly { path: string }[]) => items.map(({ path }) => path)
  const console = CONSOLE_ROUTES.map(({ path }) => (path ? `/admin/${path}` : '/admin'))

  expect(open('student')).toEqual(expect.arrayContaining(paths([...STUDENT_NAV_ITEMS, ...ACCOUNT_NAV_ITEMS])))
  expect(open('parent')).toEqual(expect.arrayContaining(paths(PARENT_NAV_ITEMS)))
  // Not sorted, so the order of the entries has to follow the routes as well.
  expect(paths(DESIGNER_NAV_ITEMS)).toEqual(DESIGNER_ROUTES.map(({ path }) => `/designer/${path}`))
  const olderAddresses = ['/admin/generation-failures', '/admin/ai-call-failures']
  // Sorted lists are compared whole: a missing page, an extra one or a duplicate fails alike.
  expect([...paths(ADMIN_NAV_ITEMS), ...olderAddresses].sort()).toEqual(console.sort())
})

test('no two entries of a navigation share an icon, which is all that a rail shows', () => {
  const drawers = [withNavItem(STUDENT_NAV_ITEMS, ENGLISH_TREE_NAV_ITEM), PARENT_NAV_ITEMS, ADMIN_NAV_ITEMS]
  for (const items of drawers) {
    const icons = items.map(({ icon }) => icon)
    // Keeps each icon that already occurred earlier, so a failure names the repeated ones.
    expect(icons.filter((icon, at) => icons.indexOf(icon) !== at)).toEqual([])
  }
})
