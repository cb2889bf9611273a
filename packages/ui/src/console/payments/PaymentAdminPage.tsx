/*
 * Loads the payment configuration, lets an operator edit it as one draft, and shows the orders
 * below it. The cards write into the shared form, and saving checks the draft, merges it with what
 * is stored by then and sends the result. Notices for both the configuration and the orders run
 * through one timed action.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { paymentsAdminApi } from '#service/api/paymentsAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { saveEdits, sendable } from '../shared/withEdits.ts'
import { AlipayCard, WechatCard } from './channelCards.tsx'
import { OrdersCard } from './OrdersCard.tsx'
import { paymentsConfigToForm, paymentsFormToConfig, withPaymentEdits } from './paymentsForm.ts'
import { BasicsCard, PackagesCard } from './saleCards.tsx'
import { useOrders } from './useOrders.ts'

export function PaymentAdminPage() {
  const action = useTimedAction(3000, Number.POSITIVE_INFINITY)
  // The form belongs to one round of loading, so the answer to "重新加载" drops what is unsaved.
  const [round, setRound] = useState(0)
  // The round travels with its answer, so the form keeps its old round, and with it the edits,
  // until the new configuration has arrived.
  const stored = useAsyncData(async () => ({ round, config: await paymentsAdminApi.config() }), [round])
  // Hooks must run on every render, so before the first answer the form is built from an empty
  // configuration; the returns for error and loading come after all hooks.
  const form = useDraft(paymentsConfigToForm(stored.data?.config ?? {}), stored.data?.round)
  useUnsavedForm(form, leavingQuestion('配置'))
  const orders = useOrders(action)
  const reload = () => setRound(round + 1)

  const save = () => {
    const refusal = paymentsFormToConfig(form.draft)
    if (typeof refusal === 'string') return action.tell(refusal, 'bad')
    // Read afresh at each save, so that values others have stored since this page was loaded are
    // merged and not overwritten.
    const read = async () => paymentsConfigToForm(await paymentsAdminApi.config())
    const send = async (wanted: typeof form.draft) => paymentsAdminApi.setConfig(sendable(paymentsFormToConfig(wanted)))
    action.run(() => saveEdits(form, read, send, withPaymentEdits), {
      id: 'save',
      keepsNotice: true,
      done: '支付配置已保存(立即生效)',
      failed: '保存失败:',
      onDone: (config) => {
        // `form.draft` is the draft as of the click. If 100 becomes 1005 during the save, 1005
        // stays in the field as an unsaved edit.
        form.markSaved(form.draft, paymentsConfigToForm(config))
        // Keeping the same round stops the new configuration from counting as a reload, which
        // would drop such edits.
        stored.setData({ round, config })
      },
    })
  }

  if (stored.error) return <LoadErrorState message={stored.error} onRetry={stored.reload} />
  if (!stored.data) return <LoadingState />
  const { secretsFromEnv } = stored.data.config
  const isSaving = action.busy('save')

  // No form element: Enter in a half-typed price must not put it on sale.
  return (
    <ConsoleFrame title="积分购买支付" badge="支付宝 / 微信支付 · 订单 / 入账 / 退款(M42/ADR-058)" notices={action}>
      <BasicsCard form={form} />
      <AlipayCard form={form} isFromEnv={secretsFromEnv?.alipay} />
      <WechatCard form={form} isFromEnv={secretsFromEnv?.wechat} />
      <PackagesCard form={form} />
      <div className="row">
        <Button tone="primary" busy={isSaving} onClick={save}>
          {isSaving ? '保存中…' : '保存配置'}
        </Button>
        <Button onClick={reload}>重新加载</Button>
      </div>
      <OrdersCard orders={orders} />
      {orders.confirmation}
    </ConsoleFrame>
  )
}
