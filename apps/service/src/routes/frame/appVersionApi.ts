import type { AppVersion, appVersionApi, listAppReleases } from '#api/appVersionApi.ts'
import {
  appVersionOf,
  appVersions,
  downloadOf,
  isOlder,
  isServed,
  releases,
  told,
  versionPool,
} from '#model/family/releases.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'

answer.open<typeof appVersionApi.get>('GET /app/version', ({ query: { env = 'prod', app = 'android' } }) =>
  told(appVersionOf(env, app)),
)

answer.operator<typeof appVersionApi.update, Partial<AppVersion> & { env?: string; app?: string }>(
  'PUT /app/version',
  { latestVersion: 'text', forceMinVersion: 'text' },
  ({ body: { env = 'prod', app = 'android', latestVersion, currentVersion, forceMinVersion, ...texts } }) => {
    if (!latestVersion) throw badRequest('最新版本必填')
    // No client could compare itself with anything else.
    if (![latestVersion, forceMinVersion || latestVersion].every((version) => /^\d+(\.\d+)*$/.test(version))) {
      throw badRequest('版本号只能由数字和点组成,如 1.0.2')
    }
    if (isOlder(latestVersion, forceMinVersion)) throw badRequest('强制更新最低版本不能高于最新版本')
    // An emptied version field is left out of the body, so for these two absent means none.
    const versions = { latestVersion, currentVersion, forceMinVersion }
    appVersions()[`${env} ${app}`] = { ...appVersionOf(env, app), ...texts, ...versions, updatedAt: now() }
  },
)

// Clients ask for the releases in the pool to find one to go back to.
answer.open<typeof listAppReleases>('GET /app/releases', ({ query: { env = 'prod', inPool, app = 'android' } }) =>
  releases()
    .map((release) => ({ ...release, inPool: isServed(release) }))
    .filter((release) => inPool !== 'true' || (release.inPool && versionPool().config.allowRollback))
    .map((release) => ({ ...release, env, app, downloadUrl: downloadOf(release, app, env) })),
)
