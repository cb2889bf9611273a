import { readdirSync } from 'node:fs'
import { setTimeout as wait } from 'node:timers/promises'
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { Bytes, type Call, type Route, routes } from '#server/answer.ts'
import { Streamed, sendEvents } from '#server/eventStream.ts'
import { checkFields } from '#server/fields.ts'
import type { Store } from '#server/store.ts'
import { type Fault, meetFault } from '#server/switchboard.ts'
import { admit } from './doors.ts'

/** Told what could not be set up; it stops the start by throwing. */
export type Failed = (what: string, error: unknown) => void

const BASE = '/api/v1'

let loading: Promise<Map<string, unknown>> | undefined

/** Loads every file under `routes/`, once in a process. */
export async function loadRoutes(failed: Failed): Promise<void> {
  loading ??= importAll()
  for (const [file, error] of await loading) failed(`routes/${file}`, error)
}

async function importAll(): Promise<Map<string, unknown>> {
  const failures = new Map<string, unknown>()
  const files = readdirSync(new URL('./routes/', import.meta.url), { recursive: true, encoding: 'utf8' })
  for (const file of files.filter((name) => /(?<!\.test)\.ts$/.test(name)).sort()) {
    const before = routes.length
    try {
      await import(/* @vite-ignore */ `./routes/${file.replaceAll('\\', '/')}`)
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
    const handler = async (request: FastifyRequest, reply: FastifyReply) => {
      const letIn = () => admit(route.door, path, request, reply, adminToken)
      // Nothing leaves before all that it tells of is stored, and what was deleted is gone from the disk.
      const outcome = await store.serve(method !== 'GET', () => outcomeOf(route, request, letIn), method === 'DELETE')
      return send(reply, outcome)
    }
    try {
      for (const base of route.door === 'control' ? ['/_control', `${BASE}/_control`] : [BASE]) {
        app.route({ method, url: base + path, handler })
      }
    } catch (error) {
      failed(route.address, error)
    }
  }
}

interface Outcome {
  given?: unknown
  fault?: Fault
}

async function outcomeOf(route: Route, { method, url }: FastifyRequest, letIn: () => Call): Promise<Outcome> {
  const fault = route.door === 'control' ? undefined : meetFault(method, url)
  if (fault?.kind === 'delay') await wait(fault.ms ?? 1000)
  if (fault?.kind === 'drop') return { fault }
  const call = letIn()
  if (route.fields) checkFields(call.body, route.fields)
  return { fault, given: await route.handler(call as Call<never>) }
}

function send(reply: FastifyReply, { given, fault }: Outcome): unknown {
  if (fault?.kind === 'drop' || fault?.kind === 'lost-reply') return cutLine(reply)
  if (given instanceof Streamed) return sendEvents(reply, given, fault?.kind)
  if (given instanceof Bytes) return reply.type(given.type).send(given.data)
  return reply.type('application/json; charset=utf-8').send(JSON.stringify(given === undefined ? {} : given))
}

function cutLine(reply: FastifyReply): void {
  reply.hijack()
  // On a kept connection that ends without a byte, a browser sends the request again by itself.
  reply.request.raw.socket.end('HT')
}
