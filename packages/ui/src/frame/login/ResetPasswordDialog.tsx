/*
 * Shows the password reset form in a dialog and holds no state of its own: fields, message, busy
 * flag and open flag all come from the hook's result. Edits go back through `change`, submitting
 * calls `reset`, and closing leaves the typed text in place. Sending a code and resetting the
 * password report through the same `message`, so the later outcome replaces the earlier one.
 */
import { SAMPLE_PHONE } from '#domain/phone.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Field, Input } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import styles from './ResetPasswordDialog.module.css'
import type { PasswordReset } from './usePasswordReset.ts'
import { CODE_FIELD, SendCodeButton } from './useSmsCode.tsx'

/**
 * The prop named `reset` is the whole hook result, hence the local name `form`; `form.reset()` is
 * the call that changes the password. The puzzle in `smsCode.captcha` is left to the parent to
 * draw.
 */
export function ResetPasswordDialog({ reset: form }: { reset: PasswordReset }) {
  const { fields, change, message, running, smsCode } = form
  return (
    <Dialog open={form.open} title="找回密码" width={400} onClose={form.close}>
      <form
        className={styles.form}
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load a page, and the state
          // would be lost.
          event.preventDefault()
          // The outcome arrives through `message`, so the returned value is not needed here.
          void form.reset()
        }}
      >
        <Field label="注册手机号">
          <Input
            autoFocus
            type="tel"
            autoComplete="tel"
            placeholder={SAMPLE_PHONE}
            value={fields.phone}
            onChange={(event) => change({ phone: event.target.value })}
          />
        </Field>
        <div className={styles.code}>
          <Field label="短信验证码">
            <Input {...CODE_FIELD} value={fields.code} onChange={(event) => change({ code: event.target.value })} />
          </Field>
          <SendCodeButton code={smsCode} className="btn btn-soft" onClick={() => smsCode.request(fields.phone)} />
        </div>
        <Field label="新密码">
          <Input
            type="password"
            autoComplete="new-password"
            placeholder="至少 8 位"
            value={fields.password}
            onChange={(event) => change({ password: event.target.value })}
          />
        </Field>
        {message && <Notice tone={message.ok ? 'ok' : 'bad'}>{message.text}</Notice>}
        <div className="modal-foot">
          <Button onClick={form.close}>取消</Button>
          <Button tone="primary" type="submit" busy={running}>
            {running ? '处理中...' : '重置密码'}
          </Button>
        </div>
      </form>
    </Dialog>
  )
}
