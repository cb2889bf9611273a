import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { inPlainWords, isReplyLost } from '#kit/data/errorText.ts'
import type { Action } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { formatAmount } from '#kit/format.ts'
import type { Draft } from '#kit/forms/useDraft.ts'
import { type CreditsTenant, creditsApi } from '#service/api/creditsApi.ts'
import { bind } from '../shared/EditForm.tsx'
import styles from './pricing.module.css'

const ANSWERED = { id: '', request: '' }

/** `unanswered` is the recharge that may be booked though no reply came: sent again, it keeps its id. */
export const NO_RECHARGE = { tenantId: '', amount: '', note: '', unanswered: ANSWERED }

const REPLY_LOST = '充值失败: 没有收到服务器的答复,可能已经入账;内容不变再点一次「确认充值」,不会重复充值'

const newRequestId = () => globalThis.crypto?.randomUUID?.() ?? `recharge-${Date.now()}-${Math.random()}`

interface RechargeCardProps {
  tenants: AsyncData<CreditsTenant[] | null>
  form: Draft<typeof NO_RECHARGE>
  action: Action
}

export function RechargeCard({ tenants, form, action }: RechargeCardProps) {
  const accounts = tenants.data ?? []
  const isRecharging = action.busy('recharge')

  const send = () => {
    const { tenantId, note, unanswered } = form.draft
    const amount = Number(form.draft.amount)
    if (!tenantId) return action.tell('请选择目标家长账户', 'bad')
    if (!Number.isFinite(amount) || amount <= 0) return action.tell('充值金额必须为正数', 'bad')
    const recharge = { tenantId, amount, note: note.trim() || undefined }
    const request = JSON.stringify(recharge)
    const clientRequestId = unanswered.request === request ? unanswered.id : newRequestId()
    form.patch({ unanswered: { id: clientRequestId, request } })
    action.run(() => creditsApi.adminRecharge({ ...recharge, clientRequestId }), {
      id: 'recharge',
      done: ({ balance }) => `充值成功:目标家长余额 ${formatAmount(balance)}`,
      failed: '充值失败: ',
      onDone: () => form.patch({ amount: '', note: '', unanswered: ANSWERED }),
      onFailed: (failure) => isReplyLost(failure) || form.patch({ unanswered: ANSWERED }),
      onLost: () => action.tell(REPLY_LOST, 'bad', Infinity),
    })
  }

  return (
    <Card title="积分充值" note="为指定家长账户(家庭)充值积分;充值前请选择目标家长账户。">
      <div className={styles.recharge}>
        <ChoiceSelect
          aria-label="目标家长账户"
          options={[
            { value: '', label: `请选择目标家长账户(${accounts.length})` },
            ...accounts.map(({ tenantId, name }) => ({ value: tenantId, label: `${name}(${tenantId.slice(-6)})` })),
          ]}
          {...bind(form, 'tenantId')}
        />
        <Input
          type="number"
          min={0.01}
          step={1}
          aria-label="充值金额(积分)"
          placeholder="充值金额(积分)"
          value={form.draft.amount}
          onChange={({ target }) => form.patch({ amount: target.value })}
        />
        <Input
          maxLength={200}
          aria-label="备注(可选)"
          placeholder="备注(可选)"
          value={form.draft.note}
          onChange={({ target }) => form.patch({ note: target.value })}
        />
        <Button tone="soft" busy={isRecharging} onClick={firstClick(send)}>
          {isRecharging ? '充值中...' : '确认充值'}
        </Button>
      </div>
      {tenants.error && (
        <p className={styles.failure} role="alert">
          {`加载家长账户列表失败: ${inPlainWords(tenants.error)}`}
        </p>
      )}
    </Card>
  )
}
