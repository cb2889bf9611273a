import type * as api from '#api/versionPoolApi.ts'
import { byVersion, downloadOf, releases, told, versionPool } from '#model/family/releases.ts'
import { latestPoolSlot, slotClientVersions, versionCore } from '#page/console/shared/versions.ts'
import { answer, control } from '#server/answer.ts'
import { now, today } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'

const UNREACHABLE = '连接 127.0.0.1:3005 超时'

const latestSlot = () => {
  const { slots } = versionPool()
  const number = latestPoolSlot({ pool: { slots: slots.filter(({ stopped }) => !stopped) } })
  return slots.find(({ slot }) => slot === number)
}

/** Marks the releases that one of these versions serves, and no others. */
function alignRegister(versions: string[]) {
  const cores = new Set(versions.map(versionCore))
  const wrong = releases().filter(({ version, inPool }) => inPool !== cores.has(version))
  for (const release of wrong) release.inPool = !release.inPool
  return { matched: releases().filter(({ inPool }) => inPool).length, updated: wrong.length }
}

/** The oldest servers leave first. */
function shrinkTo(size: number): void {
  const pool = versionPool()
  const oldestFirst = pool.slots.toSorted((one, other) => byVersion(one.version ?? '', other.version ?? ''))
  for (const { slot, version = '' } of oldestFirst.slice(0, -size)) {
    pool.slots = pool.slots.filter((other) => other.slot !== slot)
    pool.lastEvicted = { slot, version }
    alignRegister(pool.slots.flatMap(slotClientVersions))
  }
  pool.updatedAt = now()
}

answer<typeof api.getVersionPool>('GET /admin/version-pool', () => told(versionPool().config))

answer<typeof api.saveVersionPool, Partial<api.VersionPool>>(
  'PUT /admin/version-pool',
  { size: 'number' },
  ({ body, person }) => {
    const pool = versionPool()
    const { size = pool.config.size, allowRollback = pool.config.allowRollback } = body
    if (!Number.isInteger(size) || size < 1 || size > 10) throw badRequest('池大小须为 1 到 10 的整数')
    pool.config = { size, allowRollback, updatedAt: now(), updatedBy: person.account }
    if (!pool.reachable) return { ...told(pool.config), edge: { reachable: false, ok: false, message: UNREACHABLE } }
    shrinkTo(size)
    return { ...told(pool.config), edge: { reachable: true, ok: true } }
  },
)

answer<typeof api.getVersionPoolStatus>('GET /admin/version-pool/status', () => {
  const { reachable, slots, lastEvicted, updatedAt } = versionPool()
  if (!reachable) return { reachable, message: UNREACHABLE }
  return { reachable, pool: told({ slots: slots.map(told), latestSlot: latestSlot()?.slot, lastEvicted, updatedAt }) }
})

answer<typeof api.attachToVersionPool, { clientVersion?: string; downloadUrl?: string }>(
  'POST /admin/version-pool/attach',
  { clientVersion: 'text' },
  ({ body: { clientVersion: version = '', downloadUrl } }) => {
    if (!/^\d+\.\d+\.\d+$/.test(version)) throw badRequest('客户端版本须为 x.y.z')
    const pool = versionPool()
    const slot = latestSlot()
    if (!pool.reachable || !slot?.version) return { attached: false, message: pool.reachable ? '池已空' : UNREACHABLE }
    const serving = pool.slots.find((other) => slotClientVersions(other).includes(`v${version}`))
    if (serving && serving !== slot) return { attached: false, message: `v${version} 已由队列号 #${serving.slot} 服务` }
    if (!serving) slot.aliasVersions = [...(slot.aliasVersions ?? []), version]
    pool.updatedAt = now()

    const entry = { version, serverVersion: slot.version, inPool: true, downloadUrl }
    const known = releases().find((release) => release.version === version)
    if (known) Object.assign(known, entry)
    else releases().push({ ...entry, releasedAt: today() })
    releases().sort((one, other) => byVersion(other.version, one.version))
    const mode = versionCore(slot.version) === version ? 'main' : 'alias'
    return { attached: true, message: `v${version} 已挂靠`, slot: slot.slot, serverVersion: slot.version, mode }
  },
)

for (const [command, verb] of Object.entries({ stop: '停止', start: '启动' })) {
  answer<typeof api.controlPoolSlot, { slot?: number }>(
    `POST /admin/version-pool/slot/${command}`,
    { slot: 'number' },
    ({ body }) => {
      const pool = versionPool()
      if (!pool.reachable) return { ok: false, message: UNREACHABLE }
      const slot = pool.slots.find(({ slot }) => slot === body.slot)
      if (!slot) throw notFound('槽位')
      const stopped = command === 'stop'
      if (stopped && slot === latestSlot()) return { ok: false, message: '最新版本槽不允许停止' }
      Object.assign(slot, { stopped, stoppedAt: stopped ? now() : undefined })
      pool.updatedAt = now()
      return { ok: true, message: `队列号 #${slot.slot} 已${verb}` }
    },
  )
}

answer<typeof api.listAdminAppReleases>('GET /admin/app-releases', () =>
  releases().map((release) => ({
    ...release,
    app: 'mobile',
    env: 'prod',
    downloadUrl: downloadOf(release, 'mobile', 'prod'),
  })),
)

answer<typeof api.syncAppReleases, { poolVersions?: string[] }>(
  'PUT /admin/app-releases/sync',
  { poolVersions: ['text'] },
  ({ body }) => alignRegister(body.poolVersions ?? []),
)

/** What a server release does: the publishing service's stand-in calls this. */
control<{ version: string }>('POST /version-pool/servers', ({ body }) => {
  const pool = versionPool()
  const { size } = pool.config
  const free = Array.from({ length: size }, (_, at) => at + 1).find((at) => !pool.slots.some(({ slot }) => slot === at))
  const [oldest] = pool.slots.toSorted((one, other) => byVersion(one.version ?? '', other.version ?? ''))
  const slot = free ?? oldest.slot
  if (!free) pool.lastEvicted = { slot, version: oldest.version ?? '' }
  const entered = { slot, version: `sv${body.version}`, aliasVersions: [], port: 3300 + slot, adminPort: 4000 + slot }
  pool.slots = [...pool.slots.filter((other) => other.slot !== slot), entered].sort(
    (one, other) => one.slot - other.slot,
  )
  pool.updatedAt = now()
  return alignRegister(pool.slots.flatMap(slotClientVersions))
})

control<{ reachable?: boolean }>('PUT /version-pool', ({ body }) => {
  versionPool().reachable = body.reachable !== false
})
