import { readdirSync } from 'node:fs'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import cors from '@fastify/cors'
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify'
import { ServiceError } from './errors.ts'
import { People, type Person } from './people.ts'
import { Store } from './store.ts'
import { addSwitchboard } from './switchboard.ts'

/** What an area gets: routes are added on `app`, whose paths begin after `/api/v1`. */
export interface AreaContext {
  app: FastifyInstance
  store: Store
  people: People
  /** The signed-in person of a request; refuses with 401 when there is none. */
  person: (request: FastifyRequest) => Person
}

export type Area = (context: AreaContext) => void | Promise<void>

export interface ServiceOptions {
  /** Where the state is kept between runs; in memory only when null. */
  stateFile: string | null
  adminToken: string
  port: number
  consolePort: number
}

export interface RunningService {
  /** Base addresses, each ending in `/api/v1`. */
  pupils: string
  console: string
  close: () => Promise<void>
}

export async function startService(options: ServiceOptions): Promise<RunningService> {
  const app = fastify({ bodyLimit: 64 * 1024 * 1024, forceCloseConnections: true })
  const store = new Store(options.stateFile)
  const people = new People(store)

  await app.register(cors, {
    origin: true,
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
    exposedHeaders: ['x-pool-queue'],
    maxAge: 600,
  })
  acceptEmptyJson(app)
  app.setErrorHandler((error, _request, reply) => {
    if (error instanceof ServiceError) return reply.status(error.status).send(error.body())
    const status = (error as { statusCode?: number }).statusCode ?? 500
    if (status >= 500) console.error('[service]', error)
    return reply.status(status).send(new ServiceError(status, String(status), (error as Error).message).body())
  })
  app.setNotFoundHandler((request, reply) =>
    reply.status(404).send(new ServiceError(404, 'NO_ROUTE', `${request.method} ${request.url}`).body()),
  )
  addSwitchboard(app)
  app.addHook('onRequest', async (request) => {
    if (!/^\/api\/v1\/admin(\/|\?|$)/.test(request.url) || request.method === 'OPTIONS') return
    if (request.headers['x-admin-token'] !== options.adminToken) {
      throw new ServiceError(403, 'FORBIDDEN', '需要有效的 x-admin-token')
    }
  })

  await app.register(
    async (scope) => {
      const context: AreaContext = { app: scope, store, people, person: (request) => people.ofRequest(request) }
      const folder = new URL('./areas/', import.meta.url)
      for (const file of readdirSync(folder).sort()) {
        if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue
        const module: { default: Area } = await import(new URL(file, folder).href)
        await module.default(context)
      }
    },
    { prefix: '/api/v1' },
  )

  await app.listen({ host: '127.0.0.1', port: options.port })
  const consoleServer = createServer((request, response) => app.routing(request, response))
  await new Promise<void>((resolve, reject) => {
    consoleServer.once('error', reject)
    consoleServer.listen(options.consolePort, '127.0.0.1', resolve)
  }).catch(async (error) => {
    await app.close()
    throw error
  })

  return {
    pupils: addressOf(app.server),
    console: addressOf(consoleServer),
    close: async () => {
      consoleServer.closeAllConnections()
      consoleServer.close()
      await app.close()
      store.flush()
    },
  }
}

const addressOf = (server: Server): string => `http://127.0.0.1:${(server.address() as AddressInfo).port}/api/v1`

/** The page labels every request as JSON, those without a body too. */
function acceptEmptyJson(app: FastifyInstance): void {
  app.removeContentTypeParser('application/json')
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, text, done) => {
    if (text === '') return done(null, undefined)
    try {
      done(null, JSON.parse(text as string))
    } catch {
      done(new ServiceError(400, 'BAD_JSON', '请求内容不是有效的 JSON'))
    }
  })
}
