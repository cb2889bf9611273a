import { randomUUID } from 'node:crypto'

/** A refusal in the form that the page reads: `{code, message, request_id, details?}`. */
export class ServiceError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
    readonly details?: Record<string, unknown>,
    readonly more: Record<string, unknown> = {},
  ) {
    super(message)
  }

  body(): Record<string, unknown> {
    return { code: this.code, message: this.message, request_id: randomUUID(), details: this.details, ...this.more }
  }
}

export const notFound = (what = '内容'): ServiceError => new ServiceError(404, 'NOT_FOUND', `${what}不存在`)
export const badRequest = (message: string): ServiceError => new ServiceError(400, 'BAD_REQUEST', message)
export const forbidden = (message = '没有权限'): ServiceError => new ServiceError(403, 'FORBIDDEN', message)
