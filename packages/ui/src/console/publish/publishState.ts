// What the page knows of the publishing service, and the reads that bring it up to date.
import { latestPoolSlot, versionCore } from '../shared/versions.ts'
import {
  ask,
  type Backends,
  bodyOf,
  type CloudAppVersion,
  type CloudDeployState,
  type CloudPoolConfig,
  type CloudPoolStatus,
  DEFAULT_POOL_CONFIG,
  type HarmonyToolchain,
  type PublishServiceHealth,
  type Reading,
  read,
} from './protocol.ts'

/** Null stands for what has not been read, or could not be. */
export const NOTHING_READ = {
  health: null as PublishServiceHealth | null,
  backends: null as Backends | null,
  localDownload: null as boolean | null,
  cloudDownload: null as boolean | null,
  mobileVersion: null as CloudAppVersion | null,
  poolStatus: null as CloudPoolStatus | null,
  poolConfig: null as CloudPoolConfig | null,
  deployState: null as Reading<CloudDeployState> | null,
  cloudDesktop: null as Reading<CloudAppVersion> | null,
  cloudHarmony: null as Reading<CloudAppVersion> | null,
  toolchain: null as HarmonyToolchain | null,
  desktopInput: '',
  harmonyInput: '',
}
export type PublishState = typeof NOTHING_READ
/**
 * The function form is for changes that depend on other fields: it sees the state at the time it
 * is applied, not the one from before the read began.
 */
export type Change = Partial<PublishState> | ((state: PublishState) => Partial<PublishState>)

/**
 * Prefers the first usable alias of the latest slot, then the slot's own version without its
 * prefix, so "sv1.4.2" becomes "1.4.2". With no slots at all it falls back to the mobile version,
 * and to an empty string if that is unknown too.
 */
export function defaultDesktopVersion({ poolStatus, mobileVersion }: PublishState): string {
  const slots = poolStatus?.pool?.slots ?? []
  const latest = latestPoolSlot(poolStatus)
  // If the latest slot's number is not in the list, the first slot stands in for it.
  const slot = slots.find(({ slot }) => slot === latest) ?? slots.at(0)
  if (!slot) return mobileVersion?.latestVersion ?? ''
  const alias = (slot.aliasVersions ?? []).map(versionCore).find(Boolean)
  return alias ?? (slot.version ?? '').replace(/^sv/i, '')
}

/**
 * The last local build comes before the version registered in the cloud. `||` is needed so that a
 * blank version falls through as well.
 */
export const defaultHarmonyVersion = ({ toolchain, cloudHarmony }: PublishState): string =>
  toolchain?.latest?.version?.trim() || bodyOf(cloudHarmony)?.latestVersion || ''

/**
 * What stands in the field wins; a field of mere spaces counts as empty and gives the default.
 */
export const effectiveDesktopVersion = (state: PublishState) =>
  state.desktopInput.trim() || defaultDesktopVersion(state)
export const effectiveHarmonyVersion = (state: PublishState) =>
  state.harmonyInput.trim() || defaultHarmonyVersion(state)

/**
 * Compares by serialised text, so the order of keys counts, while a field set to undefined equals
 * a missing one.
 */
const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/** An answer that equals the last one leaves the very same state, so that a poll redraws nothing. */
export function changed(state: PublishState, change: Change): PublishState {
  const next = { ...state, ...(typeof change === 'function' ? change(state) : change) }
  // The default is filled in only when the pool's answer has changed. Otherwise a field the
  // operator has just cleared would be refilled by the next change of any kind. `||=` leaves a
  // version already there alone.
  if (!isSame(state.poolStatus, next.poolStatus) && next.poolStatus?.reachable) {
    next.desktopInput ||= defaultDesktopVersion(next)
  }
  // Either source may arrive first, so a change in one of them is enough to fill an empty field.
  if (!isSame([state.toolchain, state.cloudHarmony], [next.toolchain, next.cloudHarmony])) {
    next.harmonyInput ||= defaultHarmonyVersion(next)
  }
  return isSame(state, next) ? state : next
}

const DOWN = { health: { ok: false } }

/**
 * False means the service answered without saying that it runs; null means there was no readable
 * answer, so the state is unknown.
 */
const isRunning = (path: string, seconds: number) =>
  ask<{ running?: boolean }>(path, { seconds }).then(
    ({ body }) => body.running === true,
    () => null,
  )

/**
 * Undefined stands for a failed read as well as for nothing saved; the callers then use the
 * default version.
 */
async function savedVersion(app: 'desktop' | 'harmony') {
  const saved = bodyOf(await read<Record<string, string | undefined>>(`/${app}-version`, 3))
  return saved?.[`${app}Version`]?.trim()
}

/**
 * Each read gives a change for the state and turns a failed call into a value instead of throwing
 * it. The `satisfies` clause demands one read per state field, so a new field in `NOTHING_READ`
 * needs an entry here.
 */
export const READS = {
  health: () =>
    ask<PublishServiceHealth>('/health', { seconds: 3 }).then(
      ({ ok, body }) => ({
        health: { ok: ok && body.ok !== false, services: body.services, stale: body.stale === true },
      }),
      () => DOWN,
    ),
  async backends() {
    const backends = bodyOf(await read<Backends>('/backend-status'))
    // An answer proves that the service is up, so `ok` is set while the other health fields stay
    // as they are. That needs the function form, or a health read finished meanwhile would be
    // overwritten. On failure health goes down and the last known backends remain.
    return backends ? ({ health }: PublishState) => ({ backends, health: { ...health, ok: true } }) : DOWN
  },
  localDownload: async () => ({ localDownload: await isRunning('/download-status', 3) }),
  cloudDownload: async () => ({ cloudDownload: await isRunning('/cloud-download-status', 8) }),
  mobileVersion: async () => ({ mobileVersion: bodyOf(await read<CloudAppVersion>('/cloud-version', 10)) }),
  poolStatus: async () => ({ poolStatus: bodyOf(await read<CloudPoolStatus>('/cloud-pool-status', 8)) }),
  async poolConfig() {
    const reading = await read<Partial<CloudPoolConfig>>('/cloud-pool-config', 8)
    // Only an unreachable service clears the config. A service that answers with an error status
    // leaves the last known one in place.
    if (reading.kind !== 'read') return reading.kind === 'offline' ? { poolConfig: null } : {}
    return { poolConfig: poolConfigOf(reading.body, DEFAULT_POOL_CONFIG) }
  },
  deployState: async () => ({ deployState: await read<CloudDeployState>('/cloud-deploy-state', 6) }),
  cloudDesktop: async () => ({ cloudDesktop: await read<CloudAppVersion>('/cloud-desktop-version', 10) }),
  cloudHarmony: async () => ({ cloudHarmony: await read<CloudAppVersion>('/cloud-harmony-version', 10) }),
  async toolchain() {
    const reading = await read<HarmonyToolchain>('/harmony-toolchain', 8)
    // A failed read is stored as a toolchain that isn't ok, so its error can be shown like one the
    // service reports itself.
    if (reading.kind !== 'read') return { toolchain: { ok: false, error: reading.error } }
    const { ok, error } = reading.body
    return { toolchain: ok === false ? { ok, error: error || 'HTTP 200' } : reading.body }
  },
  async desktopInput() {
    const saved = await savedVersion('desktop')
    // The default is worked out when the change is applied, so it can use pool slots that arrived
    // while this read was waiting.
    return (state: PublishState) => ({ desktopInput: saved || defaultDesktopVersion(state) })
  },
  async harmonyInput() {
    const saved = await savedVersion('harmony')
    return (state: PublishState) => ({ harmonyInput: saved || defaultHarmonyVersion(state) })
  },
} satisfies Record<keyof PublishState, () => Promise<Change>>

export type ReadName = keyof typeof READS
export const ALL_READS = Object.keys(READS) as ReadName[]

/**
 * `??` keeps an explicit false: an answer of only `allowRollback: false` over the defaults gives
 * size 5 with rollback off.
 */
export const poolConfigOf = (answer: Partial<CloudPoolConfig>, otherwise: CloudPoolConfig): CloudPoolConfig => ({
  size: answer.size ?? otherwise.size,
  allowRollback: answer.allowRollback ?? otherwise.allowRollback,
})
