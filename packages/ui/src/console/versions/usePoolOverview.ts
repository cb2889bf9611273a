import { useState } from 'react'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { appVersionApi } from '#service/api/appVersionApi.ts'
import {
  getVersionPool,
  getVersionPoolStatus,
  listAdminAppReleases,
  type VersionPoolStatus,
} from '#service/api/versionPoolApi.ts'

const POLL_MS = 30_000
const STATUS_UNREAD: VersionPoolStatus = { reachable: false, message: '编排器状态读取失败' }

export const readReleases = async () => (await listAdminAppReleases().catch(() => null)) ?? []

/** Only the configuration's failure is the load's. */
async function readOverview() {
  const [config, status, releases] = await Promise.all([
    getVersionPool(),
    getVersionPoolStatus().catch(() => STATUS_UNREAD),
    readReleases(),
  ])
  return { config, status, releases }
}

const readRegistration = (env: string) => appVersionApi.get(env, {}, 'android').catch(() => null)

/** What the version pool page shows, read anew twice a minute. */
export function usePoolOverview() {
  const overview = useAsyncData(readOverview, [])
  const registrations = useAsyncData(() => Promise.all([readRegistration('prod'), readRegistration('test')]), [])
  const [lastLoad, setLastLoad] = useState<'first' | 'asked' | 'quiet'>('first')

  const load = (kind: 'asked' | 'quiet') => {
    setLastLoad(kind)
    overview.reload()
  }
  // A reload and not a refresh, because a poll that fails is told too.
  usePoll(() => {
    if (!overview.loading) load('quiet')
    registrations.reload()
  }, POLL_MS)

  return {
    overview,
    registrations,
    isFirstLoad: lastLoad === 'first' && overview.initialLoading,
    isRefreshing: lastLoad !== 'quiet' && overview.loading,
    reloadOverview: () => load('asked'),
    reloadAll: () => {
      load('asked')
      registrations.reload()
    },
  }
}
