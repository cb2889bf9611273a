/*
 * Prepares what the journeys share: it finds a browser, settles the page's address and provides
 * both to the tests, then hands back the clean-up for whatever it started. A missing browser or an
 * unbuilt page stops the run with a message saying what to do.
 */
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { TestProject } from 'vitest/node'
import { findBrowser } from '../../apps/desktop/src/host/browser/findBrowser.ts'
import { servePage } from '../../apps/desktop/src/host/browser/pageServer.ts'

declare module 'vitest' {
  interface ProvidedContext {
    pageUrl: string
    browserPath: string
  }
}

/** Serves the built page on a free port for all journeys, unless VELLORA_PAGE names a development server. */
export default async function setup(project: TestProject): Promise<() => void> {
  const browserPath = findBrowser()
  if (!browserPath) throw new Error('No Chromium, Chrome or Edge was found; set VELLORA_BROWSER to its path.')
  project.provide('browserPath', browserPath)
  if (process.env.VELLORA_PAGE) {
    project.provide('pageUrl', new URL(process.env.VELLORA_PAGE).href)
    return () => {}
  }
  const folder = join(import.meta.dirname, '../../packages/ui/dist')
  if (!existsSync(join(folder, 'index.html'))) throw new Error('The page is not built; run `npm run build` first.')
  const { server, port } = await servePage({ folder })
  project.provide('pageUrl', `http://127.0.0.1:${port}/`)
  return () => {
    // Connections still open would keep `close` from finishing, so they are ended first.
    server.closeAllConnections()
    server.close()
  }
}
