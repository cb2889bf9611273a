import type { Server } from 'node:http'
import type { FastifyReply, FastifyRequest } from 'fastify'
import type { Role } from '#api/authApi.ts'
import type { StudentProfile } from '#api/studentsApi.ts'
import type { Streamed } from './eventStream.ts'
import type { Fields, FieldsOf } from './fields.ts'

export interface Person {
  userId: string
  /** The family. */
  tenantId: string
  roles: Role[]
  account: string
  /** Cost, salt and scrypt hash; empty for an account without a password. */
  passwordHash: string
  name: string
  createdAt: string
  phone?: string
  displayName?: string
  avatar?: string
  skin?: string
  /** The pupil profile that a pupil's account works on. */
  studentId?: string
  /** Refused at sign-in; what it had signed in before ends as well. */
  disabled?: boolean
}

/** `gradeSince`: the day on which the school year was entered. */
export type Pupil = StudentProfile & { tenantId: string; createdAt?: string; gradeSince: string }

/** What a route is given. */
export interface Call<Body = unknown> {
  params: Record<string, string>
  query: Partial<Record<string, string>>
  /** An empty object when none was sent. */
  body: Body
  /** Who is signed in. */
  readonly person: Person
  /** The pupil whom path, query or body name. The caller's right to that pupil's data has been checked. */
  readonly pupil: Pupil
  /** The same check for a pupil whom only a stored record names. */
  checkPupil: (studentId: string) => Pupil
  request: FastifyRequest
  reply: FastifyReply
}

/** What an operation of the page resolves to; a type that is no operation stands for itself. */
type AnswerOf<Operation> = Operation extends (...args: never[]) => Promise<infer Answer> ? Answer : Operation

type Given<Operation> = AnswerOf<Operation> | Streamed<AnswerOf<Operation>>
type Handler<Operation, Body> = (call: Call<Body>) => Given<Operation> | Promise<Given<Operation>>

/** Method and path; the path begins after `/api/v1`. */
type Address = `${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /${string}`

/** Who is let in. Paths under `/admin` ask for the operators' token, whatever their door. */
export type Door = 'signed-in' | 'open' | 'parent' | 'designer' | 'operator' | 'control'

export interface Route {
  address: Address
  door: Door
  /** Of the body. */
  fields?: Fields
  handler: (call: Call<never>) => unknown
}

/** Filled while the files of `routes/` load. */
export const routes: Route[] = []

interface Adding {
  <Operation = never, Body = unknown>(address: Address, handler: Handler<NoInfer<Operation>, Body>): void
  /** Refuses a body in which one of these fields is of another type. */
  <Operation = never, Body = unknown>(
    address: Address,
    fields: FieldsOf<NoInfer<Body>>,
    handler: Handler<NoInfer<Operation>, Body>,
  ): void
}

const behind =
  (door: Door): Adding =>
  (address: Address, ...given: unknown[]): void => {
    const [handler, fields] = given.reverse() as [Route['handler'], Fields?]
    routes.push({ address, door, fields, handler })
  }

/** Adds a route, typed by the page's operation, for whoever is signed in. What it changes is stored before it answers. */
export const answer = Object.assign(behind('signed-in'), {
  /** Without sign-in. */
  open: behind('open'),
  parent: behind('parent'),
  designer: behind('designer'),
  /** For the operators' paths outside `/admin`. */
  operator: behind('operator'),
})

/** A switch or a peephole for trials, under `/_control`; no web page but the service's own can reach it. */
export function control<Body = unknown>(address: Address, handler: (call: Call<Body>) => unknown): void {
  routes.push({ address, door: 'control', handler })
}

/** An answer that is no JSON: a picture, a sound, a page. */
export class Bytes {
  constructor(
    readonly type: string,
    readonly data: string | Buffer,
  ) {}
}

export const bytes = (type: string, data: string | Buffer): Bytes => new Bytes(type, data)
export const html = (page: string): Bytes => bytes('text/html; charset=utf-8', page)

/** Nothing when the text is no Base64 data URL. */
export function bytesOfDataUrl(dataUrl: string | undefined): Bytes | undefined {
  const [, type, data] = dataUrl?.match(/^data:([^;,]+);base64,(.*)$/s) ?? []
  return type && data ? bytes(type, Buffer.from(data, 'base64')) : undefined
}

export interface Started {
  /** The pupils' server and the console's. */
  servers: Server[]
  /** Runs what a socket or a timer sets off with the state of this service. */
  inWorld: <T>(work: () => T) => T
}

type Starter = (started: Started) => (() => unknown) | undefined

export const starters: Starter[] = []

/** For what is no route, such as a socket. The function that it returns is called when the service ends. */
export function onStart(starter: Starter): void {
  starters.push(starter)
}
