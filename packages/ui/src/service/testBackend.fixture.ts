import { vi } from 'vitest'

interface Call {
  method: string
  path: string
  headers: Headers
  body: unknown
  answer: (status: number, body?: unknown) => Promise<void>
  lose: () => Promise<void>
}

/** Lets everything that needs no further answer run to its end. */
export const settle = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 5))

/** A backend for tests that answers when it is told to, so that every overlap can be played through. */
export function controlBackend() {
  const waiting: Call[] = []
  vi.stubGlobal('fetch', (url: string, init: RequestInit = {}) => {
    return new Promise<Response>((resolve, reject) => {
      const end = (finish: () => void) => async () => {
        waiting.splice(waiting.indexOf(call), 1)
        finish()
        await settle()
      }
      const call: Call = {
        method: init.method ?? 'GET',
        path: url.replace(/^.*\/api\/v1/, ''),
        headers: new Headers(init.headers),
        body: typeof init.body === 'string' ? JSON.parse(init.body) : undefined,
        answer: (status, body) =>
          end(() => {
            const text = typeof body === 'string' ? body : JSON.stringify(body)
            resolve(new Response(status === 204 ? null : text, { status }))
          })(),
        lose: end(() => reject(new TypeError('Failed to fetch'))),
      }
      waiting.push(call)
    })
  })
  return {
    waiting,
    paths: () => waiting.map(({ path }) => path),
    /** The oldest request still waiting whose path begins so. */
    call: (path: string): Call => {
      const found = waiting.find((call) => call.path.startsWith(path))
      if (!found) throw new Error(`no request for ${path}; waiting: ${waiting.map((call) => call.path).join(', ')}`)
      return found
    },
  }
}
