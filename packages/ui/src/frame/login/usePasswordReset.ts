/*
 * Holds the state of the password reset and runs its requests. A code is asked for through
 * `useSmsCode`, on the action the caller passes in; the reset has an action of its own, so
 * `running` covers only the reset. Success reports the new login to the caller and leaves the
 * dialog open with a message. A failure also becomes a message, unless it is a version block,
 * which closes the dialog and goes to the caller.
 */
import { useState } from 'react'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { authApi } from '#service/api/authApi.ts'
import { classifyVersionGate, type VersionGateEvent } from '#service/apiError.ts'
import { refreshRememberedPassword } from '#service/rememberedLogin.ts'
import { writeFailureText } from './failureText.ts'
import { sentNotice } from './smsCode.ts'
import { useSmsCode } from './useSmsCode.tsx'

interface Outcome {
  /**
   * Gets the phone trimmed, just as it was sent to the service.
   */
  onChanged: (phone: string, password: string) => void
  onVersionBlock: (block: VersionGateEvent) => void
}

export type PasswordReset = ReturnType<typeof usePasswordReset>

/** A forgotten password, replaced with the help of an SMS code. What was typed survives closing the dialog. */
export function usePasswordReset(smsSends: Action, { onChanged, onVersionBlock }: Outcome) {
  const [open, setOpen] = useState(false)
  const [fields, setFields] = useState({ phone: '', code: '', password: '' })
  const [message, setMessage] = useState<{ text: string; ok: boolean } | null>(null)
  const action = useAction()
  // Merges into the newest state, so clearing fields after a request doesn't undo an edit made
  // meanwhile to another one.
  const change = (part: Partial<typeof fields>) => setFields((now) => ({ ...now, ...part }))
  const fail = (failure: unknown) => setMessage({ text: writeFailureText(failure), ok: false })
  const smsCode = useSmsCode('reset_password', smsSends, {
    onSent: (answer) => setMessage({ text: sentNotice(answer), ok: true }),
    onFailed: fail,
  })

  const reset = () => {
    // Fixed at submit, so typing during the request can't change what is reported afterwards. The
    // password is not trimmed, since spaces may belong to it.
    const [phone, code, { password }] = [fields.phone.trim(), fields.code.trim(), fields]
    // The remembered password is touched only once the service has accepted the new one; the
    // result picks the wording of the success message.
    const replace = async () => {
      await authApi.resetPassword({ phone, code, password })
      return refreshRememberedPassword([phone], password)
    }
    setMessage(null)
    return action.run(replace, {
      onDone: (updated) => {
        onChanged(phone, password)
        setMessage({
          text: updated ? '密码已重置，本机记住的密码也已更新，请使用新密码登录' : '密码已重置,请使用新密码登录',
          ok: true,
        })
        // The phone stays for the next use; the used code and the password don't.
        change({ code: '', password: '' })
      },
      onFailed: (failure) => {
        const block = classifyVersionGate(failure)
        if (!block) return fail(failure)
        setOpen(false)
        onVersionBlock(block)
      },
    })
  }

  return {
    open,
    fields,
    change,
    message,
    running: action.busy(),
    smsCode,
    reset,
    // Drops the message of the last visit but keeps the fields.
    show: () => {
      setMessage(null)
      setOpen(true)
    },
    close: () => setOpen(false),
  }
}
