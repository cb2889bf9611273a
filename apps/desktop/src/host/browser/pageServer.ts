import { createReadStream } from 'node:fs'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { findPageFile } from '../pageFiles.ts'

interface PageServerOptions {
  /** The built page. */
  folder: string
  port?: number
  /** Takes the place of the page's own icon. */
  icon?: string
  /** The start document is handed out when this has ended. */
  prepared?: Promise<unknown>
}

/** Serves the built page on the loopback address and answers the port. */
export async function servePage({
  folder,
  port = 0,
  icon,
  prepared,
}: PageServerOptions): Promise<{ server: Server; port: number }> {
  const server = createServer(async (request, response) => {
    const address = request.url ?? '/'
    const file = findPageFile(folder, address)
    if (!file || !['GET', 'HEAD'].includes(request.method ?? '')) {
      response.writeHead(file ? 405 : 404).end()
      return
    }
    if (file.headers['content-type']?.startsWith('text/html')) await prepared
    if (icon && /^\/icon\.(png|ico)$/.test(address)) {
      response.writeHead(200, { 'content-type': 'image/png' })
      createReadStream(icon).pipe(response)
      return
    }
    if (request.headers['if-none-match'] === file.headers.etag) {
      response.writeHead(304, file.headers).end()
      return
    }
    response.writeHead(200, file.headers)
    if (request.method === 'HEAD') response.end()
    else
      file
        .read()
        .on('error', () => response.destroy())
        .pipe(response)
  })
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, '127.0.0.1', resolve)
  })
  return { server, port: (server.address() as AddressInfo).port }
}
