import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { logError } from '#model/family/errorLog.ts'
import { personOfToken } from '#model/family/people.ts'
import { pupils } from '#model/family/pupils.ts'
import { ServiceError } from '#server/errors.ts'
import type { Store } from '#server/store.ts'

/** What the console asks for is no family's doing, whoever is signed in beside it. */
function tenantOf({ headers }: FastifyRequest): string | undefined {
  const { authorization = '', 'x-admin-token': adminToken } = headers
  if (adminToken) return undefined
  try {
    return personOfToken(authorization.replace(/^Bearer /, '')).tenantId
  } catch {
    return undefined
  }
}

/** A query may hold phone numbers and one-time keys, and nothing names a child who was deleted. */
const pathOf = ({ url }: FastifyRequest): string =>
  url.split('?')[0].replace(/(?<=\/)s-[\w-]+/g, (id) => (pupils().some(({ _id }) => _id === id) ? id : ':id'))

/** Whatever goes wrong is answered in the form that the page reads, and written into the operators' error log. */
export function answerFailures(app: FastifyInstance, store: Store): void {
  function refuse(request: FastifyRequest, reply: FastifyReply, refusal: ServiceError, crash?: Error) {
    const { status, code, message } = refusal
    const body = refusal.body()
    // Every longer visit meets an expired token: that is no error, and the page gets the next one by itself.
    if (code !== 'TOKEN_EXPIRED')
      store.run(() =>
        logError({
          status,
          code,
          message,
          kind: crash ? 'unhandled' : 'http_exception',
          method: request.method,
          path: pathOf(request),
          source: 'service',
          requestId: String(body.request_id),
          tenantId: tenantOf(request),
          stack: crash?.stack,
        }),
      )
    return reply.status(status).send(body)
  }

  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof ServiceError) return refuse(request, reply, error)
    const status = error.statusCode ?? 500
    if (status >= 500) console.error('[service]', error)
    return refuse(
      request,
      reply,
      new ServiceError(status, String(status), error.message),
      status >= 500 ? error : undefined,
    )
  })
  app.setNotFoundHandler((request, reply) =>
    refuse(request, reply, new ServiceError(404, 'NO_ROUTE', `${request.method} ${request.url.split('?')[0]}`)),
  )
}
