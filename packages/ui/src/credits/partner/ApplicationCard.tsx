/*
 * Draws the form with which someone applies as a partner, and the dialog with the agreement. The
 * typed draft, the flag for the open dialog and the busy state come from the parent, and edits go
 * back through patch and the setter. The card therefore keeps nothing itself and can be taken away
 * and drawn again without loss. On each draw applicationHint judges the draft: its text stands
 * beside the send button and locks it, and null releases it.
 */
import { Check } from 'lucide'
import type { ChangeEvent } from 'react'
import { PARTNER_AGREEMENT_VERSION } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox, Field, Input, TextArea } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import type { PartnerOverview } from '#service/api/partnerApi.ts'
import type { Fold } from '../FoldCard.tsx'
import { PARTNER_AGREEMENT } from './agreement.ts'
import styles from './partner.module.css'
import { type ApplicationForm, applicationHint, PAYOUT_CHANNELS } from './partner.ts'

/**
 * Uses the version built into the program, not the one the server reports. The link below the form
 * and the dialog's label share this text, so they name the same agreement.
 */
const AGREEMENT_NAME = `《合伙人推广合作协议》v${PARTNER_AGREEMENT_VERSION}`

interface ApplicationProps {
  /**
   * Read for two things: the status, which words the title as a first or a repeated application,
   * and the agreement version, which brings up the notice if it differs from the built-in one.
   */
  overview: PartnerOverview
  /**
   * The card only reads the draft and patches it. Marking it as saved or restoring it is the
   * parent's part.
   */
  form: Draft<ApplicationForm>
  /** Whether the agreement is open. */
  reading: Fold
  /**
   * Shown on the send button alone; the fields are not told of it.
   */
  isBusy: boolean
  /**
   * Called without arguments, as the parent reads the draft from the form it owns.
   */
  onSubmit: () => void
}

/**
 * The phone is cleaned on every change: all but digits is removed first and the rest is cut to 11,
 * so blanks or hyphens in a pasted number do not use up places.
 */
export function ApplicationCard({ overview, form, reading, isBusy, onSubmit }: ApplicationProps) {
  const { draft, patch } = form
  // The parent's pair of value and setter, used just like local state.
  const [isReading, setReading] = reading
  const hint = applicationHint(draft)
  // Affects wording only: the account field gets another label and placeholder, and the holder's
  // name loses its mark as optional. The draft keeps what was typed when the channel changes.
  const isBank = draft.payoutChannel === 'bank'
  // Ties a text field to the draft field of the same name. The names are limited to the texts that
  // are stored as typed; phone is missing because it is cleaned on the way, and the channel and
  // the consent because they are no text fields.
  const bound = (name: 'realName' | 'payoutAccount' | 'payoutAccountName' | 'note') => ({
    value: draft[name],
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => patch({ [name]: target.value }),
  })
  // Agreeing in the dialog sets the same field as the checkbox, so either way counts. Closing the
  // dialog by its other button leaves the consent as it was.
  const agree = () => {
    patch({ isAgreed: true })
    setReading(false)
  }

  return (
    <Card
      title={overview.status === 'rejected' ? '重新提交申请' : '申请成为合伙人'}
      actions={<span className="small">审核通过后开始计佣</span>}
    >
      {overview.config.agreementVersion !== PARTNER_AGREEMENT_VERSION && (
        <Notice tone="bad">协议已更新，请重新阅读并同意最新版本后再提交。</Notice>
      )}
      <fieldset className={styles.fields}>
        <legend>身份信息</legend>
        <Field label="真实姓名">
          <Input maxLength={40} placeholder="与收款账户开户名一致" {...bound('realName')} />
        </Field>
        <Field label="手机号">
          {/* Cut here rather than by maxLength, which would cut a pasted number before its blanks are gone. */}
          <Input
            inputMode="numeric"
            placeholder="用于审核联系与结算通知"
            value={draft.phone}
            onChange={({ target }) => patch({ phone: target.value.replace(/\D/g, '').slice(0, 11) })}
          />
        </Field>
      </fieldset>
      <fieldset className={styles.fields}>
        <legend>收款信息</legend>
        <Field group label="收款方式" className={styles.wide}>
          <div className="row">
            {PAYOUT_CHANNELS.map(({ id, label, badge }) => (
              <Button
                key={id}
                className={styles.channel}
                aria-pressed={id === draft.payoutChannel}
                onClick={() => patch({ payoutChannel: id })}
              >
                <i aria-hidden>{badge}</i>
                {label}
                <Icon of={Check} size={15} />
              </Button>
            ))}
          </div>
        </Field>
        <Field label={isBank ? '银行卡号' : '收款账号'}>
          <Input
            maxLength={120}
            placeholder={isBank ? '银行卡号' : '支付宝/微信绑定的手机号或账号'}
            {...bound('payoutAccount')}
          />
        </Field>
        <Field label={isBank ? '开户名' : '开户名（选填）'}>
          <Input maxLength={60} placeholder="须与实名一致" {...bound('payoutAccountName')} />
        </Field>
      </fieldset>
      <fieldset className={styles.fields}>
        <legend>补充信息</legend>
        <Field label="推广渠道 / 自我介绍（选填）" className={styles.wide}>
          <TextArea
            rows={3}
            maxLength={300}
            placeholder="例如：家长群、公众号、小红书等，便于平台审核与提供素材"
            {...bound('note')}
          />
        </Field>
      </fieldset>
      <div>
        <div className={styles.consent}>
          <Checkbox checked={draft.isAgreed} onChange={({ target }) => patch({ isAgreed: target.checked })}>
            我已完整阅读并同意
          </Checkbox>
          <button type="button" onClick={() => setReading(true)}>
            {AGREEMENT_NAME}
          </button>
        </div>
        <p className="small">
          协议明确：本合作不收费、不承诺收益、不设层级；佣金为人民币，与平台积分互不影响（积分仍不可提现）。
        </p>
      </div>
      <div className="row">
        <Button tone="primary" busy={isBusy} disabled={hint !== null} onClick={onSubmit}>
          {isBusy ? '提交中…' : '提交申请'}
        </Button>
        {hint && <span className="small">{hint}</span>}
      </div>
      <Dialog
        open={isReading}
        title={`《合伙人推广合作协议》 v${PARTNER_AGREEMENT_VERSION}`}
        label={AGREEMENT_NAME}
        width={720}
        escapes={false}
        className={styles.agreement}
        onClose={() => setReading(false)}
        footer={
          <>
            <Button onClick={() => setReading(false)}>关闭</Button>
            <Button tone="primary" icon={Check} onClick={agree}>
              已阅读并同意
            </Button>
          </>
        }
      >
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the text is scrolled with the keyboard too */}
        <pre tabIndex={0}>{PARTNER_AGREEMENT}</pre>
      </Dialog>
    </Card>
  )
}
