import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { cancelPaymentOrder, type PaymentOrder, type PaymentOrderStatus } from '#service/api/paymentsApi.ts'
import { IS_PHONE_SHELL } from '#service/identity.ts'
import { formatCredits, formatYuan } from '../amounts.ts'
import styles from './PaymentDialog.module.css'
import { Outcome, WaysToPay } from './paymentBlocks.tsx'
import {
  fallBackToPage,
  isAppOrder,
  isScanned,
  mayBePaidLate,
  NOT_YET_PAID,
  openPaymentPage,
  payInApp,
  queryFailure,
} from './payWays.ts'
import { useOrderWatch } from './useOrderWatch.ts'

const SETTLED_TITLES: Partial<Record<PaymentOrderStatus, string>> = {
  credited: '支付成功',
  paid: '已支付',
  closed: '订单已关闭',
  expired: '订单已过期',
}

const pendingTitle = (order: PaymentOrder): string =>
  isAppOrder(order) ? '支付宝支付' : isScanned(order) ? '扫码支付' : '前往支付'

interface PaymentDialogProps {
  order: PaymentOrder
  channelName: string
  autoCredit: boolean
  onClose: () => void
  /** Called once, when the order has left `pending`. */
  onSettled: (status: PaymentOrderStatus) => void
}

/** Offers the order's way of paying, watches the order and shows how it ended. */
export function PaymentDialog({ order, channelName, autoCredit, onClose, onSettled }: PaymentDialogProps) {
  const { orderNo } = order
  const { status, check, revisit, settle } = useOrderWatch(order, onSettled)
  const query = useAction()
  const action = useAction()
  const [isCancelled, setCancelled] = useState(false)
  const [isCopied, flashCopied] = useFlash<true>(1600)

  const askNow = () =>
    query.run(() => check(true), {
      reads: true,
      failed: (reason) => queryFailure(reason, order),
      onDone: (isPending) => isPending && query.tell(NOT_YET_PAID, 'info'),
    })
  const cancel = () =>
    action.run(() => cancelPaymentOrder(orderNo), {
      id: 'cancel',
      failed: '取消失败:',
      onDone: () => {
        setCancelled(true)
        settle('closed')
      },
    })
  const startApp = () =>
    action.run(() => payInApp(order), {
      id: 'app',
      onDone: ({ text, mayBePaid }) => {
        action.tell(text, mayBePaid ? 'info' : 'warn')
        if (mayBePaid) revisit()
      },
    })
  const copy = () => {
    copyText(orderNo)
    flashCopied(true)
  }

  const hasStarted = useRef(false)
  const start = useEffectEvent(() => {
    if (hasStarted.current) return
    hasStarted.current = true
    if (isAppOrder(order)) startApp()
    else if (IS_PHONE_SHELL && order.tradeType !== 'app') openPaymentPage(order)
  })
  useEffect(() => start(), [])

  const isPending = status === 'pending'
  const isPaid = status === 'credited' || status === 'paid'
  // Who cancels an order has not paid it.
  const isLate = !isCancelled && mayBePaidLate(order, status)
  const footer =
    isPending || isLate ? (
      <>
        {isPending ? (
          <Button disabled={action.busy('cancel')} onClick={cancel}>
            取消订单
          </Button>
        ) : (
          <Button onClick={onClose}>关闭</Button>
        )}
        <Button tone="primary" busy={query.busy()} onClick={askNow}>
          {query.busy() ? '查询中…' : '我已支付'}
        </Button>
      </>
    ) : (
      // A quick answer to a doubly clicked "我已支付" would be closed before it was read.
      <Button tone="primary" onClick={firstClick(onClose)}>
        {isPaid ? '完成' : '关闭'}
      </Button>
    )

  return (
    <Dialog
      open
      title={SETTLED_TITLES[status] ?? pendingTitle(order)}
      width={380}
      firm={!isPaid}
      escapes={false}
      className={styles.dialog}
      footer={footer}
      onClose={onClose}
    >
      <p className={styles.number}>
        订单 <code>{orderNo}</code>
        <Button tone="quiet" small onClick={copy}>
          {isCopied ? '已复制' : '复制'}
        </Button>
      </p>
      <div className={styles.sum}>
        <p className="row">
          <b>{formatYuan(order.amountYuan)}</b>
          {order.promoApplied && Boolean(order.promoCredits) && (
            <Chip tone="warn">限时赠送 +{formatCredits(order.promoCredits)} 积分</Chip>
          )}
        </p>
        <p className="muted">
          购买 {formatCredits(order.credits)} 积分{order.packageLabel && ` · ${order.packageLabel}`}
        </p>
      </div>
      {isPending ? (
        // What was said while the order waited is no longer true of a settled one.
        <>
          <WaysToPay
            order={order}
            channelName={channelName}
            isInApp={action.busy('app')}
            onPayInApp={startApp}
            onUsePage={() => action.tell(fallBackToPage(order, '已切换到网页支付'), 'info')}
          />
          <ActionNotice of={query} />
          <ActionNotice of={action} />
        </>
      ) : (
        <>
          <Outcome order={order} status={status} isLate={isLate} autoCredit={autoCredit} />
          {isLate && <ActionNotice of={query} />}
        </>
      )}
    </Dialog>
  )
}
