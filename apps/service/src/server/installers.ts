import { createServer } from 'node:http'
import { Readable } from 'node:stream'
import { setTimeout as pause } from 'node:timers/promises'

/** Where clients look for installers when the service speaks plain HTTP. */
const PORT = 8080
const CHUNK = Buffer.alloc(64 * 1024)
const CHUNKS = 40

export function installerUrl(program: string, env: string, version: string): string {
  const file = program === 'desktop' ? `Vellora-Setup-${env}-v${version}.exe` : `Vellora-${env}-v${version}.apk`
  return `http://127.0.0.1:${PORT}/${file}`
}

/** Stand-ins for installers: nothing to run, but slow enough to watch them come. */
export function serveInstallers(): void {
  const server = createServer((request, response) => {
    if (!/^\/Vellora-[\w.-]+\.(exe|apk)$/.test(request.url ?? '')) {
      response.writeHead(404).end()
      return
    }
    response.writeHead(200, {
      'content-type': 'application/octet-stream',
      'content-length': CHUNK.length * CHUNKS,
    })
    Readable.from(trickle()).pipe(response)
  })
  server.on('error', () => console.log(`[service] port ${PORT} is taken, so there are no installers to download`))
  server.listen(PORT, '127.0.0.1')
}

async function* trickle() {
  for (let sent = 0; sent < CHUNKS; sent++) {
    yield CHUNK
    await pause(60)
  }
}
