import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import cors from '@fastify/cors'
import fastify, { type FastifyInstance } from 'fastify'
// Before the routes, so that their seeds find the pupil's past in place.
import '#model/history/history.ts'
import { starters } from '#server/answer.ts'
import { refuseForeign } from '#server/callers.ts'
import { ServiceError } from '#server/errors.ts'
import { Store } from '#server/store.ts'
import { thinkFor } from '#server/thinking.ts'
import { answerFailures } from './refusals.ts'
import { type Failed, loadRoutes, mountRoutes } from './routing.ts'

interface ServiceOptions {
  /** Where the state is kept between runs: a database, or the JSON file beside which it lies. In memory only when null. */
  stateFile: string | null
  adminToken: string
  port: number
  consolePort: number
  /** A route file, a route or a seed that fails is reported and left out. `VELLORA_SERVICE_LENIENT` sets it too. */
  lenient?: boolean
  /** How much of a model's believable time its work takes; all of it when left out. */
  thinking?: number
}

export interface RunningService {
  /** Base addresses, each ending in `/api/v1`. */
  pupils: string
  console: string
  /** Lets a test read and book the records of this service. */
  inWorld: <T>(work: () => T) => T
  close: () => Promise<void>
}

export async function startService(options: ServiceOptions): Promise<RunningService> {
  const { lenient = !['', '0'].includes(process.env.VELLORA_SERVICE_LENIENT ?? '') } = options
  const failed: Failed = (what, cause) => {
    if (!lenient) throw new Error(`The service cannot start: ${what}: ${cause}`, { cause })
    console.warn(`[service] left out ${what}: ${cause}`)
  }

  await loadRoutes(failed)
  const store = await openStore(options.stateFile)
  store.seed(failed)
  store.run(() => thinkFor(options.thinking ?? 1))
  const app = await createApp(store)
  mountRoutes(app, store, options.adminToken, failed)

  // The console's port first: who finds the pupils' port answering may count on both.
  await app.ready()
  const consoleServer = createServer((request, response) => app.routing(request, response))
  try {
    await new Promise<void>((resolve, reject) => {
      consoleServer.once('error', reject).listen(options.consolePort, '127.0.0.1', resolve)
    })
    await app.listen({ host: '127.0.0.1', port: options.port })
  } catch (error) {
    consoleServer.close()
    await app.close()
    throw error
  }

  const inWorld = <T>(work: () => T) => store.run(work)
  const stops = starters.map((start) => inWorld(() => start({ servers: [app.server, consoleServer], inWorld })))

  return {
    pupils: addressOf(app.server),
    console: addressOf(consoleServer),
    inWorld,
    close: async () => {
      await Promise.all(stops.map((stop) => stop?.()))
      consoleServer.closeAllConnections()
      consoleServer.close()
      await app.close()
      store.close()
    },
  }
}

async function openStore(stateFile: string | null): Promise<Store> {
  if (!stateFile) return new Store()
  // Only here: a service that keeps nothing needs no database.
  const { openWorldFile } = await import('#server/worldFile.ts')
  const { file, stored } = await openWorldFile(stateFile.replace(/\.(json|db)$/, ''))
  return new Store(file, stored)
}

async function createApp(store: Store): Promise<FastifyInstance> {
  const app = fastify({
    bodyLimit: 64 * 1024 * 1024,
    forceCloseConnections: true,
    // Nobody asks for them, and they are as many as all the others.
    exposeHeadRoutes: false,
    routerOptions: {
      // The id of a requirement is a long Chinese text.
      maxParamLength: 2000,
      // Each name has one value, of several the last.
      querystringParser: (text) => Object.fromEntries(new URLSearchParams(text)),
    },
  })
  app.addHook('onRequest', refuseForeign)
  await app.register(cors, {
    origin: true,
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
    exposedHeaders: ['x-pool-queue'],
    maxAge: 600,
  })
  acceptEmptyJson(app)
  answerFailures(app, store)
  return app
}

const addressOf = (server: Server): string => `http://127.0.0.1:${(server.address() as AddressInfo).port}/api/v1`

/** What is nested thousands of levels deep can be read, but neither copied nor stored. */
const isDeeper = (value: unknown, levels: number): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (levels === 0 || Object.values(value).some((inner) => isDeeper(inner, levels - 1)))

/** The page labels every request as JSON, those without a body too. */
function acceptEmptyJson(app: FastifyInstance): void {
  app.removeContentTypeParser('application/json')
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, text, done) => {
    if (text === '') return done(null, undefined)
    try {
      const body: unknown = JSON.parse(text as string)
      // No page sends more than ten levels.
      done(isDeeper(body, 100) ? new ServiceError(400, 'BAD_JSON', '请求内容嵌套过深') : null, body)
    } catch {
      done(new ServiceError(400, 'BAD_JSON', '请求内容不是有效的 JSON'))
    }
  })
}
