import type { PoolSlot } from '#service/api/versionPoolApi.ts'

export const BUMP_OPTIONS = [
  { value: 'patch', label: '修订 x3(默认)' },
  { value: 'minor', label: '次版本 x2' },
  { value: 'major', label: '主版本 x1' },
] as const

export type BumpLevel = (typeof BUMP_OPTIONS)[number]['value']

export const bumpLabel = (level: string): string => BUMP_OPTIONS.find(({ value }) => value === level)?.label ?? level

const partsOf = (version: string): number[] => version.split('.').map((part) => Number(part) || 0)

export function bumpVersion(version: string | null | undefined, level: string = 'patch'): string {
  const [major, minor = 0, patch = 0] = partsOf(version || '1.0.0')
  if (level === 'major') return `${major + 1}.0.0`
  return level === 'minor' ? `${major}.${minor + 1}.0` : `${major}.${minor}.${patch + 1}`
}

/** Without the `sv` of a server or the `v` of a client. */
export const versionCore = (version: string): string => version.replace(/^s?v/i, '')

export function serverVersionLabel(version: string | null | undefined): string {
  if (!version) return '—'
  return /^sv/i.test(version) ? version : `sv${version}`
}

type Versions = { version?: string | null; aliasVersions?: string[] | null }

/** The clients that a slot serves: those of its own core, then its aliases. */
export function slotClientVersions({ version, aliasVersions }: Versions): string[] {
  const cores = [version ?? '', ...(aliasVersions ?? [])].map(versionCore).filter(Boolean)
  return [...new Set(cores)].map((core) => `v${core}`)
}

function isNewer(version: string, other: string): boolean {
  const [left, right] = [version, other].map((text) => partsOf(text.replace(/^sv/i, '')))
  for (let at = 0; at < Math.max(left.length, right.length); at++) {
    const difference = (left[at] ?? 0) - (right[at] ?? 0)
    if (difference) return difference > 0
  }
  return false
}

type Pool = { latestSlot?: number | null; slots?: (Pick<PoolSlot, 'slot'> & Versions)[] | null }

/** The number of the slot with the newest server: as the pool names it, else the first of the highest version. */
export function latestPoolSlot(status: { pool?: Pool | null } | null | undefined): number | null {
  const pool = status?.pool
  if (typeof pool?.latestSlot === 'number') return pool.latestSlot
  let latest: { slot: number; version: string } | undefined
  for (const { slot, version } of pool?.slots ?? []) {
    if (version && (!latest || isNewer(version, latest.version))) latest = { slot, version }
  }
  return latest?.slot ?? null
}
