import type { LoginResult } from './authApi.ts'
import { get, post } from './http.ts'
import { encode } from './query.ts'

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

export const getWechatLoginStatus = () => get<{ enabled: boolean }>('/auth/wechat/status')

export const createWechatQr = (request: { client: string; agreement: true }) =>
  post<WechatQr>('/auth/wechat/qr', request)

export const pollWechatQr = (state: string) => get<WechatQrStatus>(`/auth/wechat/qr/${encode(state)}`)

export const bindWechat = (request: { state: string; phone: string; code: string }) =>
  post('/auth/wechat/bind', request)
