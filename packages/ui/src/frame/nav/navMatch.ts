/** Tells whether a navigation path counts only when the page is exactly there: the homes, which every path begins with. */
export type IsRootPath = (path: string) => boolean

const HOMES = ['/', '/parent']
export const isShellRootPath: IsRootPath = (path) => HOMES.includes(path)

export function navPathMatches(current: string, path: string, isRootPath: IsRootPath): boolean {
  return current === path || (!isRootPath(path) && current.startsWith(`${path}/`))
}

/** The navigation path that the current page belongs to: the longest match, the first of equals. */
export function longestNavMatch(paths: readonly string[], current: string, isRootPath: IsRootPath): string | null {
  let longest: string | null = null
  for (const path of paths) {
    if (navPathMatches(current, path, isRootPath) && path.length > (longest?.length ?? -1)) longest = path
  }
  return longest
}
