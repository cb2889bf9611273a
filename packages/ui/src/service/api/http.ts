import { apiRequest, type RequestOptions } from '../request.ts'
import type { Path } from './path.ts'

const sender =
  (method: string) =>
  async <Answer = void>(to: Path, body?: unknown, options?: RequestOptions): Promise<Answer> =>
    apiRequest<Answer>(String(to), body === undefined ? { method } : { method, body: JSON.stringify(body) }, options)

export const get = async <Answer>(to: Path, options?: RequestOptions): Promise<Answer> =>
  apiRequest<Answer>(String(to), undefined, options)

/** The four writing methods send a JSON body only when one is given: `{}` goes out as an empty object. */
export const post = sender('POST')
export const put = sender('PUT')
export const patch = sender('PATCH')
export const del = sender('DELETE')
