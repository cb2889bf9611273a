import { useState } from 'react'
import { isReplyLost } from '#kit/data/errorText.ts'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { formatFixed2 } from '#kit/format.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type AdminPaymentOrder, paymentsAdminApi } from '#service/api/paymentsAdminApi.ts'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { creditedNotice, creditQuestion, refundQuestion, refundUnknown } from './orderTexts.ts'

export interface RefundDraft {
  orderNo: string
  amount: string
  reason: string
}

export type Orders = ReturnType<typeof useOrders>

/** The list of orders and what an operator does with one. Each order is busy by itself, until its own action ends. */
export function useOrders(action: Action) {
  const [status, setStatus] = usePersistentState('admin.payment.status', '')
  const list = useAsyncData(() => paymentsAdminApi.orders(status || undefined, 50), [status])
  useFailureNotice(list, action, '订单加载失败:')
  const [refundDraft, setRefundDraft] = useState<RefundDraft | null>(null)
  const [confirm, confirmation] = useConfirm()

  const on = (orderNo: string) => ({
    id: `order:${orderNo}`,
    keepsNotice: true,
    // The order may not be what its row says: paid meanwhile, closed by the parent, or done without a reply. Read
    // unnoticed, since a list that fails too must not replace the reason.
    onFailed: list.refresh,
  })

  const credit = async (order: AdminPaymentOrder) => {
    if (!(await confirm(creditQuestion(order)))) return
    action.run(() => paymentsAdminApi.confirm(order.orderNo), {
      ...on(order.orderNo),
      done: creditedNotice,
      failed: '入账失败:',
      onDone: list.reload,
    })
  }

  const close = ({ orderNo }: AdminPaymentOrder) =>
    action.run(() => paymentsAdminApi.close(orderNo, '管理端关闭'), {
      ...on(orderNo),
      done: `订单 ${orderNo} 已关闭`,
      failed: '关闭失败:',
      onDone: list.reload,
    })

  const toggleRefund = ({ orderNo, refundableYuan, amountYuan }: AdminPaymentOrder) =>
    setRefundDraft(
      refundDraft?.orderNo === orderNo
        ? null
        : { orderNo, amount: String(refundableYuan ?? amountYuan ?? ''), reason: '' },
    )

  const refund = async ({ orderNo, amount, reason }: RefundDraft) => {
    const amountYuan = Number(amount)
    if (!Number.isFinite(amountYuan) || amountYuan <= 0) return action.tell('退款金额必须大于 0', 'bad')
    if (!(await confirm(refundQuestion(orderNo, amountYuan)))) return
    // By now the panel may stand under another order.
    const closeDraft = () => setRefundDraft((open) => (open?.orderNo === orderNo ? null : open))
    action.run(() => paymentsAdminApi.refund(orderNo, { amountYuan, reason: reason.trim() || undefined }), {
      ...on(orderNo),
      done: (answer) => `已退款 ¥${formatFixed2(answer?.refundAmountYuan ?? amountYuan)}(订单 ${orderNo})`,
      failed: (reason, failure) => (isReplyLost(failure) ? refundUnknown(orderNo) : `退款失败:${reason}`),
      onDone: () => {
        closeDraft()
        list.reload()
      },
      // Sent a second time, it would be paid twice.
      onLost: closeDraft,
    })
  }

  const isBusy = ({ orderNo }: AdminPaymentOrder) => action.busy(on(orderNo).id)

  return {
    status,
    setStatus,
    list,
    isBusy,
    credit,
    close,
    refundDraft,
    setRefundDraft,
    toggleRefund,
    refund,
    confirmation,
  }
}
