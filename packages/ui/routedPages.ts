import type { Plugin } from 'vite'
import { CONSOLE_ROUTES, DESIGNER_ROUTES, SHELL_ROUTES } from './src/frame/routes/routeTable.ts'

/** The sign-in page belongs to the frame and is no entry of the table. */
const pageFile = /\/src\/(?!frame\/login\/).*\/(\w+Page)\.tsx$/

/** What doesn't fit between the pages that routes name and the files of a build. */
export function mismatches(routed: readonly string[], files: readonly string[]): string[] {
  const built = files.flatMap((file) => pageFile.exec(file)?.[1] ?? [])
  return [
    ...routed.filter((page) => !built.includes(page)).map((page) => `A route names ${page}, but no file is called so.`),
    ...built.filter((page) => !routed.includes(page)).map((page) => `No route opens ${page}.`),
  ]
}

/** Fails the build when a route has no page, or a page no route. */
export function guardRoutedPages(): Plugin {
  return {
    name: 'guard-routed-pages',
    generateBundle() {
      const routed = [...CONSOLE_ROUTES, ...DESIGNER_ROUTES, ...SHELL_ROUTES].map(({ page }) => page)
      const faults = mismatches(routed, [...this.getModuleIds()])
      if (faults.length > 0) this.error(faults.join('\n'))
    },
  }
}
