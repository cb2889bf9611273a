import { apiRequest } from '../request.ts'

type Options = Parameters<typeof apiRequest>[2]

const sender =
  (method: string) =>
  <Answer = void>(path: string, body?: unknown, options?: Options): Promise<Answer> =>
    apiRequest<Answer>(path, body === undefined ? { method } : { method, body: JSON.stringify(body) }, options)

export const get = <Answer>(path: string, options?: Options): Promise<Answer> =>
  apiRequest<Answer>(path, undefined, options)

/** The four writing methods send a JSON body only when one is given: `{}` goes out as an empty object. */
export const post = sender('POST')
export const put = sender('PUT')
export const patch = sender('PATCH')
export const del = sender('DELETE')
