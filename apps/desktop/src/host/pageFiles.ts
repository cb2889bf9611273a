import { createReadStream, readFileSync, type Stats, statSync } from 'node:fs'
import { extname, join, sep } from 'node:path'
import { Readable } from 'node:stream'
import { settings } from '../settings.ts'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
}

interface PageFile {
  path: string
  headers: Record<string, string>
  read: () => Readable
}

/** A path through a file, or a name that is too long, fails rather than finding nothing. */
function statOrNull(path: string): Stats | null {
  try {
    return statSync(path)
  } catch {
    return null
  }
}

/** The start document of a page that asks the service at another port: one build serves them all. */
const documentFor = (servicePort: number, path: string): Buffer =>
  Buffer.from(
    readFileSync(path, 'utf8')
      .replace("frame-src 'self'", `$& http://127.0.0.1:${servicePort}`)
      .replace('</title>', `$&<meta name="service-port" content="${servicePort}" />`),
  )

/** The file of the built page that an address names, or null when there is none. */
export function findPageFile(
  folder: string,
  address: string,
  { servicePort }: { servicePort?: number } = settings,
): PageFile | null {
  let name: string
  try {
    name = decodeURIComponent(new URL(address, 'http://page').pathname)
  } catch {
    return null
  }
  const path = join(folder, name.endsWith('/') ? `${name}index.html` : name)
  if (!path.startsWith(folder + sep) || path.includes('\0')) return null
  const found = statOrNull(path)
  if (!found?.isFile()) return null
  const document = servicePort && path === join(folder, 'index.html') ? documentFor(servicePort, path) : undefined
  const version = [found.size, Math.round(found.mtimeMs), ...(document ? [servicePort!] : [])]
  return {
    path,
    read: () => (document ? Readable.from([document]) : createReadStream(path)),
    headers: {
      'content-type': types[extname(path).toLowerCase()] ?? 'application/octet-stream',
      'content-length': String(document?.length ?? found.size),
      etag: `"${version.map((part) => part.toString(36)).join('-')}"`,
      // Names of built files carry a hash of their content; all others are asked for again.
      'cache-control': name.startsWith('/assets/') ? 'max-age=31536000, immutable' : 'no-cache',
      'x-content-type-options': 'nosniff',
    },
  }
}
