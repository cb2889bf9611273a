/*
 * Runs the scan sign-in: it asks whether the service offers it, fetches a code after consent,
 * polls that code, and ends in a session or first asks for a phone to bind. What belongs to one
 * code sits in a single scan object, which close and a new code replace as a whole. Polling and
 * the wait for the frame are effects tied to the open dialog and its qr, so closing or refreshing
 * stops them. Requests started by hand carry a token from latest instead, and drop their answer
 * when it is outdated.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useNavigate } from 'react-router'
import { isMobileNumber, PHONE_REFUSED } from '#domain/phone.ts'
import { isReplyLost } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useAction } from '#kit/data/useAction.tsx'
import {
  bindWechat,
  createWechatQr,
  getWechatLoginStatus,
  pollWechatQr,
  type WechatQr,
  type WechatQrStatus,
} from '#service/api/wechatLoginApi.ts'
import { classifyVersionGate, type VersionGateEvent } from '#service/apiError.ts'
import { CLIENT_TYPE } from '#service/identity.ts'
import { useAuth } from '#service/session.tsx'
import { homePathForRoles } from '../../routes/home.ts'
import { failureText, writeFailureText } from '../failureText.ts'
import { codeNotice } from '../smsCode.ts'
import { useSmsCode } from '../useSmsCode.tsx'
import { loginOfScan, reportsReady } from './wechatScan.ts'

const FIRST_POLL_MS = 1500
const NEXT_POLL_MS = 2000
/** A frame that never reports counts as loaded after this time. */
const LOAD_LIMIT_MS = 5000

/**
 * The state of one code. Consent is kept outside, so it survives closing and refreshing.
 */
interface Scan {
  qr: WechatQr | null
  /** The code is on screen. */
  loaded: boolean
  needsPhone: boolean
  nickname: string
  phone: string
  code: string
  codeNotice: string
  error: string
  generating: boolean
  binding: boolean
}
const NO_SCAN: Scan = {
  qr: null,
  loaded: false,
  needsPhone: false,
  nickname: '',
  phone: '',
  code: '',
  codeNotice: '',
  error: '',
  generating: false,
  binding: false,
}

/** After a lost reply the scan itself tells whether the phone was bound. */
function unlessRefused(failure: unknown): unknown {
  // Returned instead of thrown, so that bind goes on to its poll; a real refusal skips it.
  if (isReplyLost(failure)) return failure
  throw failure
}

export type WechatLogin = ReturnType<typeof useWechatLogin>

/** Signing in by scanning a code with the WeChat app, from the button to the confirmed session. */
export function useWechatLogin(onVersionBlock: (block: VersionGateEvent) => void) {
  const { applyWechatLogin } = useAuth()
  const navigate = useNavigate()
  const [offer, setOffer] = useState<'none' | 'offered' | 'unreachable'>('none')
  const [open, setOpen] = useState(false)
  const [consent, setConsent] = useState(false)
  const [scan, setScan] = useState(NO_SCAN)
  const { qr } = scan
  // Merges into the present scan, not the one of the render that started a request, so a late
  // answer doesn't undo what was typed meanwhile.
  const change = (part: Partial<Scan>) => setScan((now) => ({ ...now, ...part }))
  const latest = useLatest()
  const smsCode = useSmsCode('wechat_bind', useAction(), {
    onSent: (answer) => change({ codeNotice: codeNotice(answer) }),
    onFailed: (failure) => change({ error: writeFailureText(failure) }),
  })

  useEffect(() => {
    getWechatLoginStatus().then(
      ({ enabled }) => setOffer(enabled ? 'offered' : 'none'),
      () => setOffer('unreachable'),
    )
  }, [])

  const close = () => {
    // Without this, a code that arrives after closing would fill the wiped scan again.
    latest.cancel()
    smsCode.reset()
    setOpen(false)
    setScan(NO_SCAN)
  }

  const openQr = async () => {
    if (scan.generating) return
    if (!consent) return change({ error: '请先勾选同意《用户协议》与《隐私政策》' })
    const isLatest = latest()
    change({ error: '', generating: true })
    try {
      const next = await createWechatQr({ client: CLIENT_TYPE, agreement: true })
      if (!isLatest()) return
      smsCode.reset()
      // Only the phone carries over. An image counts as loaded at once, while a frame has yet to
      // report.
      setScan(({ phone }) => ({ ...NO_SCAN, phone, qr: next, loaded: Boolean(next.qrImage) }))
    } catch (failure) {
      if (isLatest()) change({ error: failureText(failure), generating: false })
    }
  }

  /** Ends in the signed-in user's home, or tells why not. */
  const finish = async (answer: WechatQrStatus, incomplete: string) => {
    const login = loginOfScan(answer)
    if (!login) return change({ error: incomplete })
    try {
      const roles = await applyWechatLogin(login)
      // This also outdates the token of a running bind, whose last step then leaves the wiped scan
      // alone.
      close()
      navigate(homePathForRoles(roles), { replace: true })
    } catch {
      change({ error: '已确认登录，但保存登录状态失败，请重新扫码' })
    }
  }

  /** True once the scan needs no further asking. */
  const settle = useEffectEvent((answer: WechatQrStatus): boolean => {
    // As an effect event it sees current values without restarting the polling on each render. A
    // status not named below, such as waiting, returns false and keeps the polling alive.
    const { status, nickname = '', error } = answer
    if (status === 'need_phone') change({ needsPhone: true, nickname })
    else if (status === 'confirmed') void finish(answer, '登录结果不完整，请重新扫码')
    else if (status === 'failed') change({ error: error || '登录失败，请重新扫码' })
    else if (status === 'expired') change({ error: '二维码已过期，请点击「刷新二维码」' })
    else return false
    return true
  })

  useEffect(() => {
    if (!open || !qr) return
    let stopped = false
    let timer = setTimeout(poll, FIRST_POLL_MS)
    async function poll() {
      // A lost answer costs nothing: the next one tells the same.
      const answer = await pollWechatQr(qr!.state).catch(() => null)
      // Clearing the timer can't recall a poll already sent, so its answer is checked against
      // stopped here.
      if (stopped || (answer && settle(answer))) return
      // Set only after an answer or its loss, so polls of one code don't overlap, however slow the
      // service is.
      timer = setTimeout(poll, NEXT_POLL_MS)
    }
    return () => {
      stopped = true
      clearTimeout(timer)
    }
  }, [open, qr])

  const setLoaded = useEffectEvent(() => change({ loaded: true }))
  useEffect(() => {
    if (!open || !qr) return
    const onMessage = (event: MessageEvent) => reportsReady(event) && setLoaded()
    window.addEventListener('message', onMessage)
    const timer = setTimeout(setLoaded, LOAD_LIMIT_MS)
    return () => {
      window.removeEventListener('message', onMessage)
      clearTimeout(timer)
    }
  }, [open, qr])

  const bind = async () => {
    if (!qr || scan.binding) return
    const [phone, code] = [scan.phone.trim(), scan.code.trim()]
    if (!isMobileNumber(phone)) return change({ error: PHONE_REFUSED })
    if (!code) return change({ error: '请输入验证码' })
    const isLatest = latest()
    change({ error: '', binding: true })
    try {
      // A lost reply is kept, not thrown, because the phone may have been bound all the same. If
      // the next poll says confirmed, the sign-in goes on; if it still says need_phone, the lost
      // reply is reported as the error.
      const lost = await bindWechat({ state: qr.state, phone, code }).then(() => null, unlessRefused)
      const answer = await pollWechatQr(qr.state)
      if (lost && answer.status !== 'confirmed') throw lost
      if (isLatest()) await finish(answer, '绑定成功但登录信息不完整，请重新扫码')
    } catch (failure) {
      if (!isLatest()) return
      const block = classifyVersionGate(failure)
      // A version refusal is shown by the caller, so the dialog makes way for it.
      if (block) {
        close()
        onVersionBlock(block)
      } else change({ error: writeFailureText(failure) })
    } finally {
      if (isLatest()) change({ binding: false })
    }
  }

  return {
    offer,
    open,
    consent,
    setConsent,
    scan,
    change,
    smsCode,
    show: () => {
      setOpen(true)
      change({ error: '' })
      // With consent given earlier, reopening goes straight to a new code.
      if (consent) void openQr()
    },
    close,
    openQr,
    bind,
    requestCode: () => {
      change({ error: '', codeNotice: '' })
      smsCode.request(scan.phone)
    },
  }
}
