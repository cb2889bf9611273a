/*
 * Sends SMS codes behind a slider check. The order is fixed by the data: `requestSliderChallenge`
 * gives the `challengeId`, `verifySlider` turns an attempt at it into a token, and `sendSmsCode`
 * needs that token.
 */
import { post } from './http.ts'
import { path } from './path.ts'

export const SMS_SCENE_LABELS = {
  register: '家长注册',
  reset_password: '找回密码',
  wechat_bind: '微信登录绑定',
} as const

/**
 * Derived from the label keys, so a new label also becomes a scene that can be sent to the server.
 */
export type SmsScene = keyof typeof SMS_SCENE_LABELS

export type SmsCodeSent = {
  expiresAt: string
  cooldownSeconds: number
  /** Only a test backend tells the code itself. */
  debugCode?: string
}

/** Sizes and positions are pixels of the background picture. */
export type SliderChallenge = {
  challengeId: string
  bg: string
  piece: string
  bgWidth?: number
  bgHeight?: number
  pieceSize?: number
  pieceY: number
}

export type SliderAttempt = { challengeId: string; x: number; trail: { x: number; t: number }[] }

export const sendSmsCode = (phone: string, scene: SmsScene, captchaToken: string) =>
  post<SmsCodeSent>(path`/sms/codes`, { phone, scene, captchaToken })

export const requestSliderChallenge = (phone: string, scene: SmsScene) =>
  post<SliderChallenge>(path`/captcha/slider/challenge`, { phone, scene })

/**
 * Look at `passed` before using `token`: the type has a token string even for a failed attempt,
 * where `message` may give the reason.
 */
export const verifySlider = (attempt: SliderAttempt) =>
  post<{ passed: boolean; token: string; message?: string }>(path`/captcha/slider/verify`, attempt)
