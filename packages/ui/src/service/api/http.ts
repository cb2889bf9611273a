import { isPlainObject } from '#domain/values.ts'
import { forgetPortraits } from '../prefetchKeys.ts'
import { apiRequest, type RequestOptions } from '../request.ts'
import { noteNoList } from '../unreadable.ts'
import type { Path } from './path.ts'

const sender =
  (method: string, { changes } = { changes: true }) =>
  async <Answer = void>(to: Path, body?: unknown, options?: RequestOptions): Promise<Answer> => {
    const path = String(to)
    const init = body === undefined ? { method } : { method, body: JSON.stringify(body) }
    try {
      return await apiRequest<Answer>(path, init, options)
    } finally {
      // Also when no reply came: the write may have arrived.
      if (changes && !path.startsWith('/auth/')) forgetPortraits()
    }
  }

/** Lists are asked for with `getList`. */
export const get = async <Answer>(
  to: Answer extends readonly unknown[] ? never : Path,
  options?: RequestOptions,
): Promise<Answer> => apiRequest<Answer>(String(to), undefined, options)

/** An empty answer is null. */
export async function getList<Entry>(to: Path, options?: RequestOptions): Promise<Entry[] | null> {
  const answer = await apiRequest<Entry[] | null>(String(to), undefined, options)
  if (isPlainObject(answer)) noteNoList(answer)
  return answer
}

/** The four writing methods send a JSON body only when one is given: `{}` goes out as an empty object. */
export const post = sender('POST')
/** A POST that changes nothing: a question too long for an address. */
export const ask = sender('POST', { changes: false })
export const put = sender('PUT')
export const patch = sender('PATCH')
export const del = sender('DELETE')
