import type { appVersionApi, listAppReleases } from '#api/appVersionApi.ts'
import { releases } from '#model/releases.ts'
import { answer } from '#server/answer.ts'
import { installerUrl } from '#server/installers.ts'

answer.open<typeof appVersionApi.get>('GET /app/version', () => {
  const [{ version, releaseNotes }] = releases()
  return { latestVersion: version, currentVersion: version, forceMinVersion: '1.0.0', releaseNotes }
})

answer.open<typeof listAppReleases>('GET /app/releases', ({ query: { env = 'prod', inPool, app = 'android' } }) =>
  releases()
    .filter((release) => inPool !== 'true' || release.inPool)
    .map((release) => ({
      ...release,
      env,
      app,
      downloadUrl: app === 'harmony' ? undefined : installerUrl(app, env, release.version),
    })),
)
