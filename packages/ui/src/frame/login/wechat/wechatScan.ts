import type { LoginResult } from '#service/api/authApi.ts'
import type { WechatQrStatus } from '#service/api/wechatLoginApi.ts'
import { WECHAT_ORIGIN } from '#service/config.ts'

/** WeChat's in-app browser. */
export const IS_WECHAT_BROWSER = /MicroMessenger/i.test(globalThis.navigator?.userAgent ?? '')

/** The sign-in that a confirmed scan brings; null when something of it is missing. */
export function loginOfScan(answer: WechatQrStatus): LoginResult | null {
  const { status, accessToken, refreshToken, userId, tenantId, roles, inviteCode } = answer
  if (status !== 'confirmed' || !accessToken || !refreshToken || !userId || !tenantId || !roles) return null
  return { accessToken, refreshToken, userId, tenantId, roles, inviteCode }
}

/** Whether a message says that WeChat's page in the frame shows its code. Other origins can't say so. */
export function reportsReady({ origin, data }: Pick<MessageEvent, 'origin' | 'data'>): boolean {
  if (origin !== WECHAT_ORIGIN || typeof data !== 'string') return false
  try {
    const { type, status } = (JSON.parse(data) ?? {}) as Record<string, unknown>
    return type === 'status' && (status === 'wxQRcodeReady' || status === 'wxReady')
  } catch {
    return false
  }
}

export const validityText = (expiresIn: number, loaded: boolean): string =>
  expiresIn > 0
    ? `二维码 ${Math.max(1, Math.ceil(expiresIn / 60))} 分钟内有效${loaded ? '' : ' · 正在加载…'}`
    : '二维码已失效，请刷新'
