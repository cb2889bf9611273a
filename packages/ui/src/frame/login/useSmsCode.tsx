import { type ReactNode, useEffect, useRef, useState } from 'react'
import { isMobileNumber, PHONE_REFUSED } from '#domain/phone.ts'
import { useLatest } from '#kit/data/latest.ts'
import type { Action } from '#kit/data/useAction.tsx'
import { type SmsCodeSent, type SmsScene, sendSmsCode } from '#service/api/smsCodeApi.ts'
import { SliderCaptchaDialog } from './captcha/SliderCaptchaDialog.tsx'

interface Outcome {
  onSent: (answer: SmsCodeSent) => void
  onFailed: (failure: unknown) => void
}

export interface SmsCode {
  /** Asks for a code; the slider puzzle stands before it. */
  request: (phone: string) => void
  sending: boolean
  /** Seconds until the next code may be asked for. */
  cooldown: number
  /** The puzzle while it is open; the page shows it beside its other dialogs. */
  captcha: ReactNode
  reset: () => void
}

/** One purpose for which codes are sent, with a cool-down of its own. Purposes that share `sends` ask one at a time. */
export function useSmsCode(scene: SmsScene, sends: Action, { onSent, onFailed }: Outcome): SmsCode {
  const [pendingPhone, setPendingPhone] = useState<string | null>(null)
  const [cooldown, setCooldown] = useState(0)
  const latest = useLatest()
  const cooling = cooldown > 0
  useEffect(() => {
    if (!cooling) return
    const timer = setInterval(() => setCooldown((seconds) => Math.max(0, seconds - 1)), 1000)
    return () => clearInterval(timer)
  }, [cooling])

  const send = (phone: string, token: string) => {
    setPendingPhone(null)
    const isLatest = latest()
    sends.run(() => sendSmsCode(phone, scene, token), {
      onDone: (answer) => {
        if (!isLatest()) return
        setCooldown(answer.cooldownSeconds)
        onSent(answer)
      },
      onFailed: (failure) => isLatest() && onFailed(failure),
    })
  }

  return {
    request: (phone) => {
      if (isMobileNumber(phone)) setPendingPhone(phone.trim())
      else onFailed(new Error(PHONE_REFUSED))
    },
    sending: sends.busy(),
    cooldown,
    captcha: pendingPhone && (
      <SliderCaptchaDialog
        phone={pendingPhone}
        scene={scene}
        onPassed={(token) => send(pendingPhone, token)}
        onClose={() => setPendingPhone(null)}
      />
    ),
    reset: () => {
      latest.cancel()
      setPendingPhone(null)
      setCooldown(0)
    },
  }
}

/** What an SMS-code field is; the button behind it finds it by this. */
export const CODE_FIELD = { inputMode: 'numeric', autoComplete: 'one-time-code', placeholder: '6 位验证码' } as const

/** The button behind an SMS-code field. */
export function SendCodeButton({
  code: { sending, cooldown },
  className,
  onClick,
}: {
  code: SmsCode
  className: string
  onClick: () => void
}) {
  const button = useRef<HTMLButtonElement>(null)
  // While it is disabled the button can't hold the focus; typing the code comes next.
  useEffect(() => {
    if (!sending) return
    return () => {
      const focused = document.activeElement
      if (focused !== document.body && focused !== button.current) return
      button.current?.form?.querySelector<HTMLInputElement>('[autocomplete="one-time-code"]')?.focus()
    }
  }, [sending])
  return (
    <button ref={button} type="button" className={className} disabled={sending || cooldown > 0} onClick={onClick}>
      {cooldown > 0 ? `${cooldown}s` : sending ? '发送中...' : '发送验证码'}
    </button>
  )
}
