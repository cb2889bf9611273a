import { PRODUCT_NAME_ZH } from '#domain/limits.ts'
import type { VersionGateEvent } from '#service/apiError.ts'
import { compareVersions, harmonyUpdateHint } from '#service/identity.ts'

export interface Client {
  type: string
  version: string
  isHarmony: boolean
}

interface VersionBlockText {
  title: string
  lines: string[]
  /** The way out that fits the client. */
  remedy: 'reload' | 'store' | 'download'
}

export const STORE_NOTE = `请到应用市场搜索「${PRODUCT_NAME_ZH}」更新后重新登录`

/** What a client whose version is refused tells its user. A web client always gets the new version by reloading. */
export function versionBlockText({ kind, targetVersion }: VersionGateEvent, client: Client): VersionBlockText {
  if (kind === 'h5-refresh' || client.type === 'h5') {
    return { title: '页面资源已更新', lines: ['网页资源已更新,请刷新页面后重新登录。'], remedy: 'reload' }
  }
  const tooOld = kind === 'no-version-header'
  const target = tooOld ? null : targetVersion
  const wanted = target && compareVersions(client.version, target) < 0 ? `(最新版本不低于 v${target})` : ''
  const lines = [
    tooOld
      ? `当前版本(v${client.version})过旧,云端已不再服务,无法登录。请下载最新版本后重新登录。`
      : `当前版本(v${client.version})不在云端服务范围内,无法登录。请下载最新版本后重新登录。${wanted}`,
  ]
  if (client.isHarmony) lines.push(harmonyUpdateHint(target))
  return {
    title: tooOld ? '当前版本过旧' : '当前版本不在服务范围',
    lines,
    remedy: client.isHarmony ? 'store' : 'download',
  }
}
