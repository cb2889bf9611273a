import { readdirSync } from 'node:fs'
import { setTimeout as wait } from 'node:timers/promises'
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { Bytes, type Call, type Route, routes } from './answer.ts'
import { admit } from './doors.ts'
import { Streamed, sendEvents } from './eventStream.ts'
import type { Store } from './store.ts'
import { meetFault } from './switchboard.ts'

/** Told what could not be set up; it stops the start by throwing. */
export type Failed = (what: string, error: unknown) => void

const BASE = '/api/v1'

let loading: Promise<Map<string, unknown>> | undefined

/** Loads every file under `routes/`, once in a process. */
export async function loadRoutes(failed: Failed): Promise<void> {
  loading ??= importAll(new URL('../routes/', import.meta.url))
  for (const [file, error] of await loading) failed(`routes/${file}`, error)
}

async function importAll(folder: URL): Promise<Map<string, unknown>> {
  const failures = new Map<string, unknown>()
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
  for (const file of files.filter((name) => /(?<!\.test)\.ts$/.test(name)).sort()) {
    const before = routes.length
    try {
      await import(/* @vite-ignore */ new URL(file, folder).href)
    } catch (error) {
      routes.length = before
      failures.set(file, error)
    }
  }
  return failures
}

export function mountRoutes(app: FastifyInstance, store: Store, adminToken: string, failed: Failed): void {
  for (const route of routes) {
    const [method, path] = route.address.split(' ')
    const handler = (request: FastifyRequest, reply: FastifyReply) =>
      store.run(() =>
        serve(route, request, reply, () => admit(route.door, path, request, reply, adminToken)).finally(() => {
          if (method !== 'GET') store.touch()
        }),
      )
    try {
      for (const base of route.door === 'control' ? ['/_control', `${BASE}/_control`] : [BASE]) {
        app.route({ method, url: base + path, handler })
      }
    } catch (error) {
      failed(route.address, error)
    }
  }
}

async function serve(route: Route, request: FastifyRequest, reply: FastifyReply, letIn: () => Call): Promise<unknown> {
  const fault = route.door === 'control' ? undefined : meetFault(request.method, request.url)
  if (fault?.kind === 'delay') await wait(fault.ms ?? 1000)
  if (fault?.kind === 'drop') return cutLine(request, reply)
  const given = await route.handler(letIn() as Call<never>)
  if (fault?.kind === 'lost-reply') return cutLine(request, reply)
  if (given instanceof Streamed) return sendEvents(reply, given, fault?.kind)
  if (given instanceof Bytes) return reply.type(given.type).send(given.data)
  return reply.type('application/json; charset=utf-8').send(JSON.stringify(given === undefined ? {} : given))
}

function cutLine(request: FastifyRequest, reply: FastifyReply): void {
  reply.hijack()
  // On a kept connection that ends without a byte, a browser sends the request again by itself.
  request.raw.socket.end('HT')
}
