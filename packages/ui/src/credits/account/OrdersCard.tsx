import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { PAYMENT_ORDER_STATUS_LABELS, type PaymentOrder } from '#service/api/paymentsApi.ts'
import { formatCredits, formatYuan, localTime } from '../amounts.ts'
import lines from '../lines.module.css'
import { mayBePaidLate } from '../payment/payWays.ts'
import styles from './account.module.css'
import { channelNameOf } from './purchase.ts'
import type { Purchase } from './usePurchase.ts'

const STATUS_TONES = { credited: 'ok', pending: 'warn', paid: 'on' } as const

export function OrdersCard({ purchase }: { purchase: Purchase }) {
  const { orders } = purchase
  if (orders.length === 0) return null
  const pending = orders.filter(({ status }) => status === 'pending').length
  return (
    <Card
      title="购买订单"
      note={`最近 ${orders.length} 笔`}
      actions={pending > 0 && <Chip tone="warn">{pending} 笔待支付</Chip>}
    >
      <ul className={lines.list}>
        {orders.map((order) => (
          <PaymentOrderRow key={order.orderNo} order={order} purchase={purchase} />
        ))}
      </ul>
    </Card>
  )
}

function refundText({ refundStatus, refundAmountYuan: refunded, amountYuan }: PaymentOrder): string | null {
  if (refundStatus === 'failed') return '退款处理中'
  if (refundStatus !== 'refunded') return null
  return refunded && refunded < amountYuan - 0.001 ? `已退 ${formatYuan(refunded)}` : '已退款'
}

function PaymentOrderRow({ order, purchase }: { order: PaymentOrder; purchase: Purchase }) {
  const { status, createdAt, expireAt } = order
  const isPending = status === 'pending'
  const isBusy = purchase.isWorkedOn(order)
  const refund = refundText(order)
  // "继续支付" may have closed the very order that was paid.
  const mayBePaid = !refund && order.tradeType === 'qrcode' && (isPending || mayBePaidLate(order, status))
  const [confirm, confirmation] = useConfirm(status)
  const reportPaid = async () => {
    const isSure =
      isPending ||
      (await confirm({
        title: '这笔订单真的付过款吗?',
        body: `订单已经${status === 'closed' ? '关闭' : '过期'}。只有当时已经扫码付了 ${formatYuan(order.amountYuan)},才需要告诉我们,运营会核对收款。`,
        confirmText: '确实付过',
        cancelText: '没有付款',
      }))
    if (isSure) purchase.reportPaid(order)
  }
  return (
    <li className={classes(lines.line, styles.order)}>
      <span className={lines.main}>
        <span className="row">
          {channelNameOf(purchase.config, order.channel)}
          <b>{formatYuan(order.amountYuan)}</b>
          <span className="muted">/ {formatCredits(order.credits)} 积分</span>
          {order.promoApplied && Boolean(order.promoCredits) && (
            <Chip tone="warn">限时 +{formatCredits(order.promoCredits)}</Chip>
          )}
          {refund && <Chip>{refund}</Chip>}
        </span>
        <span className="small">
          {order.orderNo}
          {createdAt && ` · ${localTime(createdAt)}`}
          {isPending && expireAt && ` · ${localTime(expireAt)} 前有效`}
        </span>
      </span>
      <Chip tone={entryOf(STATUS_TONES, status)}>{entryOf(PAYMENT_ORDER_STATUS_LABELS, status) ?? status}</Chip>
      {(isPending || mayBePaid) && (
        <span className={classes('row', styles.orderActions)}>
          {mayBePaid && (
            <Button tone="soft" small disabled={isBusy} onClick={firstClick(reportPaid)}>
              我已支付
            </Button>
          )}
          {isPending && purchase.config && (
            <Button tone={mayBePaid ? 'plain' : 'soft'} small disabled={isBusy} onClick={() => purchase.resume(order)}>
              {isBusy ? '发起中…' : '继续支付'}
            </Button>
          )}
          {isPending && (
            <Button small disabled={isBusy} onClick={firstClick(() => purchase.cancel(order))}>
              取消订单
            </Button>
          )}
        </span>
      )}
      {confirmation}
    </li>
  )
}
