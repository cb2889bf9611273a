// Stands in for the operators' publishing service: it speaks its protocol, and builds nothing.
import type { AddressInfo } from 'node:net'
import cors from '@fastify/cors'
import fastify, { type FastifyInstance } from 'fastify'
import { refuseForeign } from '#server/callers.ts'
import { ServiceError } from '#server/errors.ts'
import { backendAt } from './backend.ts'
import { NEWER_PATHS, newWorkstation, operationsOf, type Switches } from './operations.ts'
import { Tasks } from './tasks.ts'

const RESTART_MS = 2000

interface PublisherOptions {
  port: number
  /** The local service's console base. */
  backend: string
  adminToken: string
}

export interface RunningPublisher {
  port: number
  close: () => Promise<void>
}

/** `PUT /_control` sets any of its `Switches`. */
export async function startPublisher(options: PublisherOptions): Promise<RunningPublisher> {
  const backend = backendAt(options.backend, options.adminToken)
  // One object for the whole life of the publisher. It is changed in place, never replaced,
  // because the operations and tasks hold a reference to it and read it at each use.
  const switches: Switches = { stale: false, restricted: false, old: false, fails: false, msPerLine: 150 }
  // Created outside listen, so a restarted instance goes on with the same state, while its tasks
  // start empty.
  const workstation = newWorkstation()
  let restart: NodeJS.Timeout | undefined
  let instance = await listen(options.port)
  // Read from the socket, since port 0 lets the system choose one. A restart listens on this same
  // port again.
  const { port } = instance.server.address() as AddressInfo

  async function listen(onPort: number): Promise<FastifyInstance> {
    const app = fastify({ forceCloseConnections: true })
    const tasks = new Tasks(switches)
    app.addHook('onRequest', refuseForeign)
    await app.register(cors, { origin: true, methods: ['GET', 'POST', 'PUT'] })
    app.addHook('onClose', () => tasks.stop())
    app.setNotFoundHandler((_, reply) => reply.status(404).send({ ok: false, error: '发布服务没有这个接口' }))
    app.setErrorHandler((error: Error, _, reply) =>
      reply.status(error instanceof ServiceError ? error.status : 502).send({ ok: false, error: error.message }),
    )

    for (const [route, operation] of Object.entries(operationsOf({ backend, switches, workstation, tasks }))) {
      const [method, url] = route.split(' ')
      app.route({
        method,
        url,
        // A request without a body passes an empty object, because operations destructure their
        // argument.
        handler: async ({ body }, reply) =>
          switches.old && NEWER_PATHS.includes(url) ? reply.callNotFound() : operation(body ?? {}),
      })
    }
    app.put('/_control', async ({ body }) => Object.assign(switches, body))
    // The reply is sent before the close, which would otherwise cut the connection it travels on.
    // A running task blocks the restart, as closing the instance stops its tasks.
    app.post('/self-restart', async (_, reply) => {
      if (tasks.isBusy) return { ok: false, error: '有出包/部署任务在执行,不能重启' }
      await reply.send({ ok: true, message: '正在重启' })
      Object.assign(switches, { stale: false, old: false })
      restart = setTimeout(async () => {
        instance = await listen(port)
      }, RESTART_MS)
      void app.close()
    })

    await app.listen({ host: '127.0.0.1', port: onPort })
    return app
  }

  return {
    port,
    async close() {
      // Cancels a restart that is still waiting; its timer would otherwise open a new instance
      // after this close.
      clearTimeout(restart)
      await instance.close()
    },
  }
}
