// The stand-in's cloud is the local service, so that the console's other pages show what was published here.
import type { AppVersion } from '#api/appVersionApi.ts'
import type { VersionPool, VersionPoolStatus } from '#api/versionPoolApi.ts'

export type App = 'android' | 'desktop' | 'harmony'
export type Backend = ReturnType<typeof backendAt>

export function backendAt(base: string, adminToken: string) {
  async function ask<Answer>(method: string, path: string, body?: object): Promise<Answer> {
    // A /_control path starts at the root of the host: resolving it as a URL drops whatever path
    // the base has. Other paths are appended to the base as it stands.
    const address = path.startsWith('/_control') ? new URL(path, base) : base + path
    const headers = { 'content-type': 'application/json', 'x-admin-token': adminToken }
    // A fetch that rejects becomes null, which keeps "no answer at all" apart from an answer with
    // an error status.
    const answer = await fetch(address, { method, headers, body: body && JSON.stringify(body) }).catch(() => null)
    if (!answer) throw new Error(`本地服务(${new URL(base).host})不可达`)
    // The body is parsed before the status is checked, because a refusal carries its message
    // there.
    const content = await answer.json()
    if (!answer.ok) throw new Error(content.message)
    return content
  }
  const version = (app: App) => ask<AppVersion>('GET', `/app/version?env=prod&app=${app}`)

  return {
    version,
    isUp: () => ask('GET', '/health').then(Boolean, () => false),
    poolConfig: () => ask<VersionPool>('GET', '/admin/version-pool'),
    savePoolConfig: (config: Partial<VersionPool>) => ask<VersionPool>('PUT', '/admin/version-pool', config),
    poolStatus: () => ask<VersionPoolStatus>('GET', '/admin/version-pool/status'),
    enterPool: (serverVersion: string) => ask('POST', '/_control/version-pool/servers', { version: serverVersion }),
    // The current record is read first and spread, so fields other than these three keep their
    // values. The attach request follows only if that update succeeded.
    async register(app: App, clientVersion: string) {
      await ask('PUT', '/app/version', { ...(await version(app)), env: 'prod', app, latestVersion: clientVersion })
      await ask('POST', '/admin/version-pool/attach', {
        app: app === 'android' ? 'mobile' : app,
        env: 'prod',
        clientVersion,
      })
    },
  }
}
