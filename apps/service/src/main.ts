import { serveInstallers } from '#server/installers.ts'
import { startService } from './service.ts'

const port = Number(process.env.VELLORA_SERVICE_PORT ?? 3000)
const service = await startService({
  // Several services run side by side, each with a world of its own.
  stateFile: process.env.VELLORA_SERVICE_STATE ?? `.cache/service-state${port === 3000 ? '' : `-${port}`}.db`,
  adminToken: process.env.VELLORA_ADMIN_TOKEN ?? 'local-admin',
  port,
  consolePort: Number(process.env.VELLORA_SERVICE_CONSOLE_PORT ?? port + 1),
}).catch((error) => {
  // What the machine refuses, a port or a file, is told in a line; anything else is a fault of the service.
  if (typeof error.code !== 'string') throw error
  console.error(`[service] ${error.code === 'EADDRINUSE' ? `port ${error.port} is taken` : error.message}`)
  process.exit(1)
})
serveInstallers()
console.log(`[service] pupils ${service.pupils}, console ${service.console}`)

const end = () => service.close().finally(() => process.exit())
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, end)
// Whoever has started it may be killed, and then says nothing.
process.once('disconnect', end)
