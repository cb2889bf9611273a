// Starts the stand-in for the operators' publishing service, by hand or from the console's publishing page.
// It runs on until it is stopped; a second start finds the port taken and ends.
import { register } from 'tsx/esm/api'

register()
const { startPublisher } = await import('../apps/service/src/publisher/server.ts')

const { env } = process
const consolePort = env.VELLORA_SERVICE_CONSOLE_PORT ?? Number(env.VELLORA_SERVICE_PORT ?? 3000) + 1
try {
  const { port } = await startPublisher({
    port: Number(env.VELLORA_PUBLISH_PORT ?? 8090),
    backend: `http://127.0.0.1:${consolePort}/api/v1`,
    adminToken: env.VELLORA_ADMIN_TOKEN ?? 'local-admin',
  })
  console.log(`[publisher] a stand-in that builds nothing, on port ${port}`)
} catch (error) {
  if (error.code !== 'EADDRINUSE') throw error
  console.log('[publisher] its port is taken: it seems to run already')
}
