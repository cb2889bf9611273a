import type { LoginResult } from './authApi.ts'
import { get, post } from './http.ts'
import { path } from './path.ts'

export type WechatQr = {
  /** Identifies this QR sign-in from here on. */
  state: string
  qrImage?: string
  qrUrl: string
  authUrl: string
  /** Seconds. */
  expiresIn: number
}

export type WechatQrStatus = Partial<LoginResult> & {
  /** Any other status means that the scan is still awaited. */
  status: 'need_phone' | 'confirmed' | 'failed' | 'expired' | (string & {})
  nickname?: string
  error?: string
}

export const getWechatLoginStatus = () => get<{ enabled: boolean }>(path`/auth/wechat/status`)

export const createWechatQr = (request: { client: string; agreement: true }) =>
  post<WechatQr>(path`/auth/wechat/qr`, request)

export const pollWechatQr = (state: string) => get<WechatQrStatus>(path`/auth/wechat/qr/${state}`)

export const bindWechat = (request: { state: string; phone: string; code: string }) =>
  post(path`/auth/wechat/bind`, request)
