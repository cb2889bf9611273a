import { createReadStream, statSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join, normalize } from 'node:path'
import type { TestProject } from 'vitest/node'
import { findBrowser } from '../browser.ts'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.mjs': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.wasm': 'application/wasm',
}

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
  const folder = join(import.meta.dirname, '../../packages/ui/dist')
  const server = createServer((request, response) => {
    const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://page').pathname))
    const file = join(folder, path === '/' ? 'index.html' : path)
    if (!file.startsWith(folder) || !statSync(file, { throwIfNoEntry: false })?.isFile()) {
      response.writeHead(404).end()
      return
    }
    response.writeHead(200, { 'content-type': types[extname(file)] ?? 'application/octet-stream' })
    createReadStream(file).pipe(response)
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  project.provide('pageUrl', `http://127.0.0.1:${(server.address() as AddressInfo).port}/`)
  project.provide('browserPath', browserPath)
  return () => {
    server.closeAllConnections()
    server.close()
  }
}
