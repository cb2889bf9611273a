import type { AddressInfo } from 'node:net'
import { answer, control } from '#server/answer.ts'

const startedAt = Date.now()

/** By it `npm start` knows a service of an earlier build, which it has to replace, and one whose console has the port. */
control('GET /process', ({ request }) => ({
  pid: process.pid,
  file: process.argv[1],
  startedAt,
  port: (request.server.server.address() as AddressInfo).port,
}))

answer.open<{ status: string }>('GET /health', () => ({ status: 'ok' }))
