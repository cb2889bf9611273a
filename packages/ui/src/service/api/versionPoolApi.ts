/*
 * Manages a pool of app versions held in numbered slots, along with the list of releases. The
 * pool's settings and its live state come from separate paths. Several answers report trouble in
 * their body through flags such as `reachable`, `ok` or `attached`, so a resolved call alone
 * doesn't mean success.
 */
import type { AppRelease } from './appVersionApi.ts'
import { get, getList, post, put } from './http.ts'
import { path } from './path.ts'

// Pupils' pages ask for releases too, and need nothing else of this file.
export { type AppRelease, listAppReleases } from './appVersionApi.ts'

export type VersionPool = { size: number; allowRollback: boolean; updatedAt?: string; updatedBy?: string }

export type PoolSlot = {
  /** From 1. */
  slot: number
  version?: string
  aliasVersions?: string[]
  port?: number
  adminPort?: number
  stopped?: boolean
  stoppedAt?: string
}

/**
 * Check that `pool` is there before reading its slots; it can also bring an `error` of its own.
 */
export type VersionPoolStatus = {
  reachable: boolean
  message?: string
  pool?: {
    slots: PoolSlot[]
    latestSlot?: number
    lastEvicted?: { slot: number; version: string } | null
    updatedAt?: string
    error?: string
  }
}

export const getVersionPool = () => get<VersionPool>(path`/admin/version-pool`)

export const saveVersionPool = (pool: { size?: number; allowRollback?: boolean }) =>
  put<VersionPool & { edge?: { reachable: boolean; ok: boolean; message?: string } }>(path`/admin/version-pool`, pool)

export const getVersionPoolStatus = () => get<VersionPoolStatus>(path`/admin/version-pool/status`)

export const listAdminAppReleases = () => getList<AppRelease>(path`/admin/app-releases`)

/**
 * App and environment are fixed here, so releases for any other environment can't be named through
 * this call.
 */
export const syncAppReleases = (poolVersions: string[]) =>
  put<{ matched: number; updated: number }>(path`/admin/app-releases/sync`, {
    app: 'mobile',
    env: 'prod',
    poolVersions,
  })

/**
 * A missing or empty `env` becomes 'prod'. An empty download URL becomes undefined, which a JSON
 * body leaves out.
 */
export const attachToVersionPool = (request: { clientVersion: string; env?: string; downloadUrl?: string }) =>
  post<{ attached: boolean; message?: string; slot?: number; serverVersion?: string; mode?: string }>(
    path`/admin/version-pool/attach`,
    {
      app: 'mobile',
      env: request.env || 'prod',
      clientVersion: request.clientVersion,
      downloadUrl: request.downloadUrl || undefined,
    },
  )

/**
 * The action goes into the path and the slot into the body: stopping slot 2 posts `{ slot: 2 }` to
 * `/admin/version-pool/slot/stop`.
 */
export const controlPoolSlot = (slot: number, action: 'start' | 'stop') =>
  post<{ ok: boolean; message?: string; warning?: string; dockerNote?: string }>(
    path`/admin/version-pool/slot/${action}`,
    {
      slot,
    },
  )
