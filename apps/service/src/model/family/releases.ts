import type { AppVersion } from '#api/appVersionApi.ts'
import type { PoolSlot, VersionPool } from '#api/versionPoolApi.ts'
import { slotClientVersions, versionCore } from '#page/console/shared/versions.ts'
import { beijingTime, dayAgo, timeAgo } from '#server/days.ts'
import { ServiceError } from '#server/errors.ts'
import { installerUrl } from '#server/installers.ts'
import { slice } from '#server/store.ts'

export interface Release {
  version: string
  serverVersion: string
  inPool: boolean
  releasedAt: string
  releaseNotes?: string
  /** Where the Android package lies, when not at the usual place. */
  downloadUrl?: string
}

const SEEDED_VERSION = '1.2.62'

const released = (version: string, days: number, releaseNotes: string, inPool = true): Release => ({
  version,
  serverVersion: `sv${version}`,
  inPool,
  releasedAt: dayAgo(days),
  releaseNotes,
})

/** The published versions of the client, newest first: one newer than this one, one to go back to, one closed. */
export const releases = slice('releases', 2, () => [
  released(SEEDED_VERSION, 2, '拍照上传更快；错题本的筛选更顺手'),
  released('1.2.60', 21, '练习页打开更快；修复个别公式显示不全'),
  released('1.2.58', 56, '新增单词卡片；优化低配电脑上的动画'),
  released('1.2.51', 104, '能力树支持按教材查看', false),
])

/** Negative when the first is the older one. */
export const byVersion = (one: string, other: string): number => one.localeCompare(other, 'en', { numeric: true })

/** Whether a client of this version is below the forced minimum, as far as there is one. */
export const isOlder = (version: string, forceMinVersion = ''): boolean =>
  byVersion(version.replace(/^v/i, ''), forceMinVersion.replace(/^v/i, '')) < 0

/** The servers that run side by side, and whether their orchestrator answers. */
export const versionPool = slice('versionPool', 1, () => ({
  config: { size: 3, allowRollback: true, updatedAt: timeAgo(21, '10:30'), updatedBy: 'admin' } as VersionPool,
  reachable: true,
  slots: ['sv1.2.62', 'sv1.2.58', 'sv1.2.60'].map(
    (version, at): PoolSlot => ({ slot: at + 1, version, aliasVersions: [], port: 3301 + at, adminPort: 4001 + at }),
  ),
  lastEvicted: { slot: 1, version: 'sv1.2.51' },
  updatedAt: timeAgo(2, '10:30'),
}))

/** What is told of versions: the console shows these times as they are written. */
export const told = <Told extends { updatedAt?: string; stoppedAt?: string }>(record: Told): Told => ({
  ...record,
  updatedAt: record.updatedAt && beijingTime(record.updatedAt),
  stoppedAt: record.stoppedAt && beijingTime(record.stoppedAt),
})

/** By environment and app: `prod android`. */
export const appVersions = slice('appVersions', 1, (): Partial<Record<string, AppVersion>> => ({}))

/** What operators registered, else the newest seeded release: publishing one app leaves the others as they are. */
export function appVersionOf(env: string, app: string): AppVersion {
  const { version, releaseNotes, releasedAt } = releases().find(({ version }) => version === SEEDED_VERSION)!
  return (
    appVersions()[`${env} ${app}`] ?? {
      latestVersion: version,
      currentVersion: version,
      forceMinVersion: '1.0.0',
      releaseNotes,
      updatedAt: `${releasedAt}T02:30:00.000Z`,
    }
  )
}

export const downloadOf = ({ version, downloadUrl }: Release, app: string, env: string): string | undefined =>
  app === 'harmony' ? undefined : (app !== 'desktop' && downloadUrl) || installerUrl(app, env, version)

/** The clients that a server in the pool answers now. Those of a stopped one wait until it is started again. */
const servedClients = () =>
  versionPool()
    .slots.filter(({ stopped }) => !stopped)
    .flatMap(slotClientVersions)
    .map(versionCore)
    .sort(byVersion)

export const isServed = ({ version, inPool }: Release): boolean => inPool && servedClients().includes(version)

/**
 * Refuses an installed client below its app's forced minimum, and one whose release no server answers any more. A browser
 * always has the newest page.
 */
export function requireCurrentClient(type: unknown, version: unknown, userAgent = ''): void {
  if (typeof version !== 'string' || (type !== 'desktop' && type !== 'mobile')) return
  const app = type === 'desktop' ? type : /harmony/i.test(userAgent) ? 'harmony' : 'android'
  const { forceMinVersion, latestVersion } = appVersionOf('prod', app)
  const release = releases().find((known) => known.version === versionCore(version))
  const isTooOld = isOlder(version, forceMinVersion)
  if (!isTooOld && (!release || isServed(release))) return
  throw new ServiceError(426, 'FORCE_UPDATE_REQUIRED', '当前版本过旧，请更新', undefined, {
    targetVersion: isTooOld ? latestVersion : servedClients()[0],
  })
}
