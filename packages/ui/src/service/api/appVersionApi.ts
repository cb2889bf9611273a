import { API_ENV, CLIENT_TYPE, IS_HARMONY } from '../identity.ts'
import { apiRequest } from '../request.ts'
import { getList, put } from './http.ts'
import { path } from './path.ts'
import { listParams } from './query.ts'

type AppName = 'desktop' | 'android' | 'harmony' | (string & {})

export type AppVersion = {
  latestVersion: string
  currentVersion?: string
  forceMinVersion?: string
  downloadUrl?: string
  releaseNotes?: string
  updatedAt?: string
}

export type AppRelease = {
  app?: string
  env?: string
  version: string
  serverVersion?: string
  /** A slot of the pool serves this version. */
  inPool: boolean
  releasedAt?: string
  releaseNotes?: string
  downloadUrl?: string
}

/** The app that this client was installed from; nothing for phones and browsers. */
const installedApp = (): AppName | undefined =>
  IS_HARMONY ? 'harmony' : CLIENT_TYPE === 'desktop' ? 'desktop' : undefined

export const appVersionApi = {
  get: (env: string = API_ENV, init: RequestInit = {}, app: AppName = installedApp() ?? 'android') =>
    apiRequest<AppVersion>(String(path`/app/version?env=${env}&app=${app}`), init),
  update: (version: Partial<AppVersion> & { env: string; app: AppName }) => put(path`/app/version`, version),
}

export const listAppReleases = ({ env, inPool, app }: { env?: string; inPool?: boolean; app?: AppName } = {}) =>
  getList<AppRelease>(path`/app/releases?${listParams({ env: env || API_ENV, inPool, app: app || installedApp() })}`)
