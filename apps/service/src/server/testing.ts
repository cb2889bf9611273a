import { afterAll } from 'vitest'
import { startService } from '../service.ts'

const ADMIN_TOKEN = 'test-token'

/** A service for one test file, and a caller for each seeded person. A refusal is thrown as `<status> <code>`. */
export async function serviceForTests() {
  const service = await startService({
    stateFile: null,
    adminToken: ADMIN_TOKEN,
    port: 0,
    consolePort: 0,
    thinking: 0.1,
  })
  afterAll(service.close)

  function caller(headersOf: () => Promise<Record<string, string>>) {
    let headers: ReturnType<typeof headersOf> | undefined
    const send = async (method: string, path: string, body?: unknown, more: Record<string, string> = {}) => {
      headers ??= headersOf()
      return fetch(service.pupils + path, {
        method,
        headers: { 'content-type': 'application/json', ...(await headers), ...more },
        body: JSON.stringify(body),
      })
    }
    const by =
      (method: string) =>
      async <Answer>(path: string, body?: unknown): Promise<Answer> => {
        const answer = await send(method, path, body)
        const json = await answer.json()
        if (!answer.ok) throw new Error(`${answer.status} ${json.code}: ${json.message}`)
        return json
      }
    return { send, get: by('GET'), post: by('POST'), put: by('PUT'), patch: by('PATCH'), del: by('DELETE') }
  }

  const nobody = caller(async () => ({}))
  const signedIn = (account: string, password = `${account}123`, more = {}) =>
    caller(async () => {
      const { accessToken } = await nobody.post<{ accessToken: string }>('/auth/login', { account, password })
      return { authorization: `Bearer ${accessToken}`, ...more }
    })

  return {
    service,
    signedIn,
    nobody,
    pupil: signedIn('xiaohe'),
    newcomer: signedIn('xiaomiao'),
    parent: signedIn('parent'),
    designer: signedIn('designer'),
    operator: signedIn('admin', undefined, { 'x-admin-token': ADMIN_TOKEN }),
  }
}
