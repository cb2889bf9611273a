import type { NavItem } from './navItems.ts'

interface NavGroup {
  title: string
  items: NavItem[]
}

/** Neighbours of the same group belong together; a title that comes back later begins a group of its own. */
export function navGroups(items: readonly NavItem[]): NavGroup[] {
  const groups: NavGroup[] = []
  for (const item of items) {
    const last = groups.at(-1)
    if (last?.title === item.group) last.items.push(item)
    else groups.push({ title: item.group, items: [item] })
  }
  return groups
}
