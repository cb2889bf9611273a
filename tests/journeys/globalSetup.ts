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

/** Serves the built page on a free port for all journeys. */
export default async function setup(project: TestProject): Promise<() => void> {
  const browserPath = findBrowser()
  if (!browserPath) throw new Error('No Chromium, Chrome or Edge was found; set VELLORA_BROWSER to its path.')
  const { server, port } = await servePage({ folder: join(import.meta.dirname, '../../packages/ui/dist') })
  project.provide('pageUrl', `http://127.0.0.1:${port}/`)
  project.provide('browserPath', browserPath)
  return () => {
    server.closeAllConnections()
    server.close()
  }
}
