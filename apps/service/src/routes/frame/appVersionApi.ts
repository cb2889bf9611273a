import type { appVersionApi, listAppReleases } from '#api/appVersionApi.ts'
import { answer } from '#server/answer.ts'
import { installerUrl } from '#server/installers.ts'

const RELEASES = [
  { version: '1.2.60', inPool: true, releasedAt: '2026-02-20', releaseNotes: '练习页打开更快；修复个别公式显示不全' },
  { version: '1.2.58', inPool: true, releasedAt: '2026-01-15', releaseNotes: '新增单词卡片；优化低配电脑上的动画' },
  { version: '1.2.51', inPool: false, releasedAt: '2025-11-28', releaseNotes: '能力树支持按教材查看' },
]

answer.open<typeof appVersionApi.get>('GET /app/version', () => {
  const [{ version }] = RELEASES
  return { latestVersion: version, currentVersion: version, forceMinVersion: '1.0.0' }
})

answer.open<typeof listAppReleases>('GET /app/releases', ({ query: { env = 'prod', inPool, app = 'android' } }) =>
  RELEASES.filter((release) => inPool !== 'true' || release.inPool).map((release) => ({
    ...release,
    env,
    app,
    downloadUrl: app === 'harmony' ? undefined : installerUrl(app, env, release.version),
  })),
)
