import type { FastifyInstance, FastifyRequest } from 'fastify'
import { ServiceError } from './errors.ts'

/** An event stream that ends with an error, or without its result. */
type BrokenStream = 'stream-error' | 'stream-end'
const brokenStreams = new WeakMap<FastifyRequest, BrokenStream>()
export const brokenStreamOf = (request: FastifyRequest): BrokenStream | undefined => brokenStreams.get(request)

/** What the next matching answers are turned into, so that every failure the page must survive can be tried. */
export interface Fault {
  kind:
    | 'expired-token'
    | 'force-update'
    | 'h5-refresh'
    | 'credits'
    | 'admin-token'
    | 'error'
    | 'delay'
    | 'drop'
    | BrokenStream
  /** Part of the path that the request must hold; every request when left out. */
  match?: string
  /** How many requests meet the fault; 1 when left out, 0 until cleared. */
  times?: number
  /** For `delay`. */
  ms?: number
  /** For `error`. */
  status?: number
  code?: string
  message?: string
}

const refusals: Partial<Record<Fault['kind'], () => ServiceError>> = {
  'expired-token': () => new ServiceError(401, 'TOKEN_EXPIRED', '登录已过期'),
  'force-update': () =>
    new ServiceError(426, 'FORCE_UPDATE_REQUIRED', '当前版本过旧，请更新', undefined, { targetVersion: '9.9.9' }),
  'h5-refresh': () =>
    new ServiceError(409, 'H5_REFRESH_REQUIRED', '页面已更新，请刷新', undefined, { targetVersion: '9.9.9' }),
  credits: () => new ServiceError(402, 'CREDITS_INSUFFICIENT', '', { balance: -12 }),
  'admin-token': () => new ServiceError(403, 'FORBIDDEN', '需要有效的 x-admin-token'),
}

/** `POST /_control/fault` sets a fault, `DELETE /_control/fault` clears all. */
export function addSwitchboard(app: FastifyInstance): void {
  let faults: (Fault & { left: number })[] = []

  app.post('/_control/fault', async (request) => {
    const fault = request.body as Fault
    faults.push({ ...fault, left: fault.times === 0 ? Number.POSITIVE_INFINITY : (fault.times ?? 1) })
    return { set: faults.length }
  })
  app.delete('/_control/fault', async () => {
    faults = []
    return { set: 0 }
  })

  app.addHook('preHandler', async (request, reply) => {
    if (request.url.includes('/_control/')) return
    const fault = faults.find((entry) => !entry.match || request.url.includes(entry.match))
    if (!fault) return
    fault.left -= 1
    if (fault.left <= 0) faults = faults.filter((entry) => entry !== fault)
    if (fault.kind === 'delay') {
      await new Promise((resolve) => setTimeout(resolve, fault.ms ?? 1000))
    } else if (fault.kind === 'drop') {
      reply.hijack()
      request.raw.socket.destroy()
    } else if (fault.kind === 'stream-error' || fault.kind === 'stream-end') {
      brokenStreams.set(request, fault.kind)
    } else {
      throw (
        refusals[fault.kind]?.() ??
        new ServiceError(fault.status ?? 500, fault.code ?? 'INTERNAL', fault.message ?? '服务暂时不可用')
      )
    }
  })
}
