import { serveInstallers } from '#server/installers.ts'
import { startService } from './service.ts'

const port = Number(process.env.VELLORA_SERVICE_PORT ?? 3000)
const service = await startService({
  stateFile: process.env.VELLORA_SERVICE_STATE ?? '.cache/service-state.json',
  adminToken: process.env.VELLORA_ADMIN_TOKEN ?? 'local-admin',
  port,
  consolePort: Number(process.env.VELLORA_SERVICE_CONSOLE_PORT ?? port + 1),
})
serveInstallers()
console.log(`[service] pupils ${service.pupils}, console ${service.console}`)

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => service.close().finally(() => process.exit()))
}
