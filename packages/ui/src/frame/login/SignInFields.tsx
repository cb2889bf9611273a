/*
 * Draws the account and password inputs for the role held in `signIn`. The role changes only the
 * label, icon and placeholder of the account field; both roles write to the same `fields.account`.
 * Edits go through `change`, which also marks the form as edited, so a late answer from the store
 * of remembered logins can't overwrite them.
 */
import { Eye, EyeOff, LockKeyhole, Mail, UserRound } from 'lucide'
import { useState } from 'react'
import { SAMPLE_PHONE } from '#domain/phone.ts'
import { Checkbox, Input } from '#kit/controls/Field.tsx'
import { LoginIcon } from './icons.tsx'
import { LoginField } from './LoginField.tsx'
import styles from './LoginPage.module.css'
import type { SignIn } from './useSignIn.ts'

/**
 * Both buttons here carry type="button", because a button in a form submits it by default: looking
 * at the password would otherwise send it.
 */
export function SignInFields({ signIn, onForgotten }: { signIn: SignIn; onForgotten: () => void }) {
  const { role, fields, change } = signIn
  // Kept apart from `fields`, so it outlasts a change of role; a new mount hides the password
  // again.
  const [shown, setShown] = useState(false)
  const isPupil = role === 'student'
  // Names what a press will do, not the present state. It is both label and tooltip, since the
  // button shows nothing but an icon.
  const eyeName = shown ? '隐藏密码' : '显示密码'
  return (
    <>
      <LoginField
        label={isPupil ? '学生姓名（家长创建账号时设置）' : '手机号 / 邮箱'}
        icon={<LoginIcon of={isPupil ? UserRound : Mail} />}
      >
        <Input
          name="account"
          autoComplete="username"
          autoCapitalize="off"
          spellCheck={false}
          placeholder={isPupil ? '如 小明' : SAMPLE_PHONE}
          value={fields.account}
          onChange={(event) => change({ account: event.target.value })}
        />
      </LoginField>
      <LoginField
        label="密码"
        icon={<LoginIcon of={LockKeyhole} />}
        trailing={
          <button
            type="button"
            className="btn btn-quiet btn-icon"
            aria-label={eyeName}
            title={eyeName}
            onClick={() => setShown(!shown)}
          >
            <LoginIcon of={shown ? EyeOff : Eye} />
          </button>
        }
      >
        <Input
          name="password"
          type={shown ? 'text' : 'password'}
          autoComplete="current-password"
          autoCapitalize="off"
          spellCheck={false}
          placeholder="至少 8 位"
          value={fields.password}
          onChange={(event) => change({ password: event.target.value })}
        />
      </LoginField>
      <div className={styles.options}>
        <Checkbox checked={fields.remember} onChange={(event) => change({ remember: event.target.checked })}>
          记住账号
        </Checkbox>
        <button type="button" className={styles.link} onClick={onForgotten}>
          忘记密码？
        </button>
      </div>
    </>
  )
}
