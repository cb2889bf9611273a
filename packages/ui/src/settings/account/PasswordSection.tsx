/*
 * Checks and submits a new login password, for accounts that have one and for those that don't
 * yet. The hasPassword flag picks the texts and whether the current password is asked for and
 * sent. After the server accepts, the password remembered on this device is refreshed where it
 * belongs to this account. A lost answer is remembered across attempts, because from then on
 * either password may be the valid one.
 */
import { type FormEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Field, Input } from '#kit/controls/Field.tsx'
import { isReplyLost } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { authApi } from '#service/api/authApi.ts'
import { refreshRememberedPasswordFor } from '#service/rememberedLogin.ts'
import { useAuth } from '#service/session.tsx'
import { StatusLine } from '../pieces.tsx'
import styles from './AccountCard.module.css'

const EMPTY = { old: '', fresh: '', again: '' }
const MISMATCH = '两次输入的新密码不一致'
const LOST = '没有收到服务器的答复,新密码可能已经生效;下次登录请先试新密码,不行再用原来的'
const MAY_HOLD = '(刚才没有收到答复的那次修改可能已经生效,请试试用那个新密码登录)'

const TEXTS = {
  first: {
    title: '设置登录密码',
    note: '当前账号使用微信扫码登录，设置后可用密码登录',
    hint: '至少 8 位。微信扫码登录不受影响；设置后也可以用「账号/手机号 + 密码」登录。',
    submit: '设置密码',
    done: '登录密码已设置，下次可凭手机号/微信任一方式登录',
  },
  change: {
    title: '登录密码',
    note: '修改后请使用新密码登录',
    hint: '至少 8 位。忘记密码可用手机号在登录页找回;孩子账号没有手机号,需由家长在「孩子管理」中重置。',
    submit: '修改密码',
    done: '密码已修改,下次登录请使用新密码',
  },
}

/** Sets the password of an account that has only scanned so far, or changes it. */
export function PasswordSection() {
  const { user, isStudent } = useAuth()
  const [fields, setFields] = useState(EMPTY)
  /** An earlier change went without an answer, so the password to be given may be the new one by now. */
  const [isUnsure, setUnsure] = useState(false)
  const action = useAction()
  const { old, fresh, again } = fields
  // Compares with false strictly: while the user or the flag is missing, the form asks for the
  // current password.
  const isFirst = user?.hasPassword === false
  const texts = isFirst ? TEXTS.first : TEXTS.change
  // No mismatch is reported before the repetition has been started.
  const isMismatch = again !== '' && again !== fresh
  const maySubmit = (isFirst || old !== '') && fresh !== '' && again === fresh

  const change = async () => {
    // Has to succeed before the remembered password is touched; a refusal throws here and leaves
    // the stored one as it was.
    await authApi.changePassword({ ...(!isFirst && { oldPassword: old }), newPassword: fresh })
    // By role and login name only: a display name is free, and may be another person's account.
    return refreshRememberedPasswordFor(isStudent ? 'student' : 'parent', [user?.account, user?.name], fresh)
  }
  const submit = (event: FormEvent) => {
    event.preventDefault()
    // Both checks run before any request: 'password1' passes with 9 characters, but is turned down
    // when it is also the current password.
    if (fresh.length < 8) return action.tell('新密码至少 8 位', 'bad')
    if (!isFirst && fresh === old) return action.tell('新密码不能与当前密码相同', 'bad')
    action.run(change, {
      done: (isRemembered) => texts.done + (isRemembered ? '（本机记住的密码也已更新）' : ''),
      // A refusal after an earlier lost answer gets the extra hint, as the old password may be
      // refused precisely because the new one already holds.
      failed: (reason, failure) => (isReplyLost(failure) ? LOST : `修改失败: ${reason}${isUnsure ? MAY_HOLD : ''}`),
      onDone: () => {
        setFields(EMPTY)
        // An accepted change settles the doubt. A refusal doesn't, so the flag stays set through
        // further failed attempts.
        setUnsure(false)
      },
      onLost: () => setUnsure(true),
    })
  }

  // Called as a function, not used as a component: a component defined in here would be a new type
  // at each render, and the input would lose focus while typing.
  const field = (key: keyof typeof EMPTY, label: string, placeholder: string) => (
    <Field label={label}>
      <Input
        type="password"
        autoComplete={key === 'old' ? 'current-password' : 'new-password'}
        placeholder={placeholder}
        value={fields[key]}
        onChange={({ target }) => setFields({ ...fields, [key]: target.value })}
      />
    </Field>
  )
  return (
    <form className={styles.section} onSubmit={submit}>
      <header>
        <h3>{texts.title}</h3>
        <p className="small">{texts.note}</p>
      </header>
      <div className="grid">
        {!isFirst && field('old', '当前密码', '请输入当前密码')}
        {field('fresh', '新密码', '至少 8 位')}
        {field('again', '确认新密码', '再次输入新密码')}
      </div>
      <p className={isMismatch ? 'st-msg st-msg--err' : 'small'} aria-live="polite">
        {isMismatch ? MISMATCH : texts.hint}
      </p>
      <div className="row">
        <Button type="submit" tone="primary" busy={action.busy()} disabled={!maySubmit}>
          {action.busy() ? '提交中…' : texts.submit}
        </Button>
        <StatusLine of={action} />
      </div>
    </form>
  )
}
