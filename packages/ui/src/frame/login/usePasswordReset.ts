import { useState } from 'react'
import { authApi } from '#service/api/authApi.ts'
import { classifyVersionGate, type VersionGateEvent } from '#service/apiError.ts'
import { refreshRememberedPassword } from '#service/rememberedLogin.ts'
import { failureText } from './failureText.ts'
import { sentNotice } from './smsCode.ts'
import { useSmsCode } from './useSmsCode.tsx'

interface Outcome {
  onChanged: (phone: string, password: string) => void
  onVersionBlock: (block: VersionGateEvent) => void
}

export type PasswordReset = ReturnType<typeof usePasswordReset>

/** A forgotten password, replaced with the help of an SMS code. What was typed survives closing the dialog. */
export function usePasswordReset({ onChanged, onVersionBlock }: Outcome) {
  const [open, setOpen] = useState(false)
  const [fields, setFields] = useState({ phone: '', code: '', password: '' })
  const [message, setMessage] = useState<{ text: string; ok: boolean } | null>(null)
  const [running, setRunning] = useState(false)
  const change = (part: Partial<typeof fields>) => setFields((now) => ({ ...now, ...part }))
  const fail = (failure: unknown) => setMessage({ text: failureText(failure), ok: false })
  const smsCode = useSmsCode('reset_password', {
    onSent: (answer) => setMessage({ text: sentNotice(answer), ok: true }),
    onFailed: fail,
  })

  const reset = async () => {
    if (running) return
    const [phone, code, { password }] = [fields.phone.trim(), fields.code.trim(), fields]
    setMessage(null)
    setRunning(true)
    try {
      await authApi.resetPassword({ phone, code, password })
      const updated = await refreshRememberedPassword([phone], password)
      onChanged(phone, password)
      setMessage({
        text: updated ? '密码已重置，本机记住的密码也已更新，请使用新密码登录' : '密码已重置,请使用新密码登录',
        ok: true,
      })
      change({ code: '', password: '' })
    } catch (failure) {
      const block = classifyVersionGate(failure)
      if (block) {
        setOpen(false)
        onVersionBlock(block)
      } else fail(failure)
    } finally {
      setRunning(false)
    }
  }

  return {
    open,
    fields,
    change,
    message,
    running,
    smsCode,
    reset,
    show: () => {
      setMessage(null)
      setOpen(true)
    },
    close: () => setOpen(false),
  }
}
