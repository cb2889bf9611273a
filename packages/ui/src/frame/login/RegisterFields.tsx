/*
 * Draws the inputs of the registration form and keeps no state: values come in through `form`, and
 * each edit goes out through `onChange` as a patch with just the field that changed, so the owner
 * has to merge it. The code button hands over the phone as typed; `smsCode.request` checks and
 * trims it before the puzzle opens. The puzzle sits in `smsCode.captcha`, which is not drawn here,
 * so the parent must place it or a press of the button shows nothing.
 */
import { LockKeyhole, Mail, UserRound } from 'lucide'
import { SAMPLE_PHONE } from '#domain/phone.ts'
import { Input } from '#kit/controls/Field.tsx'
import { AgreementConsent } from '#kit/legal/AgreementConsent.tsx'
import type { Registration } from '#service/api/authApi.ts'
import { LargeEnvelope, LoginIcon } from './icons.tsx'
import { LoginField } from './LoginField.tsx'
import { CODE_FIELD, SendCodeButton, type SmsCode } from './useSmsCode.tsx'

/**
 * No field starts undefined, so the inputs are controlled from the first render on.
 */
export const EMPTY_REGISTRATION: Registration = { name: '', phone: '', code: '', password: '', agreement: false }

interface RegisterFieldsProps {
  form: Registration
  onChange: (part: Partial<Registration>) => void
  smsCode: SmsCode
  /**
   * An empty string leaves the notice line out.
   */
  codeNotice: string
}

/**
 * Has to stand inside a form element, which it doesn't draw itself: after sending, SendCodeButton
 * finds the code input through the form it belongs to, and without one the focus stays where it
 * is.
 */
export function RegisterFields({ form, onChange, smsCode, codeNotice }: RegisterFieldsProps) {
  return (
    <>
      <LoginField label="家长姓名" icon={<LoginIcon of={UserRound} />}>
        <Input
          name="name"
          autoComplete="name"
          placeholder="家长姓名"
          value={form.name}
          onChange={(event) => onChange({ name: event.target.value })}
        />
      </LoginField>
      <LoginField label="手机号" icon={<LoginIcon of={Mail} />}>
        <Input
          name="phone"
          type="tel"
          autoComplete="tel"
          placeholder={SAMPLE_PHONE}
          value={form.phone}
          onChange={(event) => onChange({ phone: event.target.value })}
        />
      </LoginField>
      <LoginField
        label="短信验证码"
        icon={<LargeEnvelope />}
        trailing={
          <SendCodeButton code={smsCode} className="btn btn-quiet btn-sm" onClick={() => smsCode.request(form.phone)} />
        }
      >
        <Input
          name="code"
          {...CODE_FIELD}
          value={form.code}
          onChange={(event) => onChange({ code: event.target.value })}
        />
      </LoginField>
      {codeNotice && (
        <p className="small" role="status">
          {codeNotice}
        </p>
      )}
      <LoginField label="密码" icon={<LoginIcon of={LockKeyhole} />}>
        <Input
          name="new-password"
          type="password"
          autoComplete="new-password"
          placeholder="至少 8 位"
          value={form.password}
          onChange={(event) => onChange({ password: event.target.value })}
        />
      </LoginField>
      <AgreementConsent agreed={form.agreement} onChange={(agreement) => onChange({ agreement })} />
      <p className="small">注册后进入家长中心,在「孩子管理」中为孩子创建学习账号。</p>
    </>
  )
}
