import { Check, Clock, Minus } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Icon, type IconNode } from '#kit/controls/Icon.tsx'
import { PAYMENT_ORDER_STATUS_LABELS, type PaymentOrder, type PaymentOrderStatus } from '#service/api/paymentsApi.ts'
import { formatCredits } from '../amounts.ts'
import { QrCodeSvg } from '../QrCodeSvg.tsx'
import styles from './PaymentDialog.module.css'
import { isAppOrder, isScanned, openPaymentPage } from './payWays.ts'
import { formatTimeLeft, useTimeLeft } from './timeLeft.ts'

const URGENT_MS = 60_000

/** Only the backend ends an order; this line merely tells that its time is up. */
function StatusLine({ text, expireAt }: { text: string; expireAt?: string }) {
  const left = useTimeLeft(expireAt)
  return (
    <p className={styles.status}>
      <i />
      {text}
      {left !== null && (
        <span data-time={left === 0 ? 'over' : left <= URGENT_MS ? 'urgent' : undefined}>
          {left === 0 ? '订单已超时' : `${formatTimeLeft(left)} 后失效`}
        </span>
      )}
    </p>
  )
}

interface WaysProps {
  order: PaymentOrder
  channelName: string
  isInApp: boolean
  onPayInApp: () => void
  onUsePage: () => void
}

/** Every way of paying that the order carries. */
export function WaysToPay({ order, channelName, isInApp, onPayInApp, onUsePage }: WaysProps) {
  const { tradeType, payUrl, codeUrl, embedPayUrl, expireAt } = order
  const line = (text: string) => <StatusLine text={text} expireAt={expireAt} />
  return (
    <>
      {tradeType === 'qrcode' && payUrl && (
        <div className={styles.block}>
          <img className={styles.code} src={payUrl} alt={`${channelName}收款码`} width={180} />
          {line(`请用${channelName}扫码`)}
          <p className="small">
            支付完成后点击「我已支付」即可确认
            <br />
            管理端核对到账后确认入账(当前为审核模式)
          </p>
        </div>
      )}
      {codeUrl && (
        <div className={styles.block}>
          <QrCodeSvg className={styles.code} text={codeUrl} size={180} />
          {line('正在等待支付')}
          <p className="small">请使用{channelName}扫上方二维码完成支付</p>
        </div>
      )}
      {tradeType === 'page' && embedPayUrl && (
        <div className={styles.block}>
          <iframe className={styles.frame} title={`${channelName}扫码支付`} src={embedPayUrl} />
          {line('正在等待支付')}
          <p className="small">
            扫码不便?也可以
            <button type="button" className={styles.link} onClick={() => openPaymentPage(order)}>
              在新窗口打开支付页
            </button>
          </p>
        </div>
      )}
      {isAppOrder(order) && (
        <div className={styles.block}>
          <Button tone="primary" busy={isInApp} onClick={onPayInApp}>
            {isInApp ? '正在打开支付宝…' : '打开支付宝付款'}
          </Button>
          {order.appPayPolicy === 'prefer' && payUrl && <Button onClick={onUsePage}>改用网页支付</Button>}
          {line('等待你完成支付')}
        </div>
      )}
      {payUrl && !isAppOrder(order) && !isScanned(order) && (
        <div className={styles.block}>
          <Button tone="primary" onClick={() => openPaymentPage(order)}>
            打开{channelName}支付页
          </Button>
          {line('等待你完成支付')}
        </div>
      )}
    </>
  )
}

interface OutcomeProps {
  order: PaymentOrder
  status: PaymentOrderStatus
  /** It has ended, and may have been paid all the same. */
  isLate: boolean
  autoCredit: boolean
}

export function Outcome({ order, status, isLate, autoCredit }: OutcomeProps) {
  const head = (icon: IconNode, text: string) => (
    <>
      <span className={styles.mark} data-status={status}>
        <Icon of={icon} size={28} stroke={2.25} />
      </span>
      <h3>{text}</h3>
    </>
  )
  return (
    <div className={styles.block} role="status">
      {status === 'credited' && (
        <>
          {head(Check, '积分已到账,可继续学习')}
          <dl className={styles.receipt}>
            <dt>本次购买</dt>
            <dd>{formatCredits(order.credits)} 积分</dd>
            {order.promoApplied && Boolean(order.promoCredits) && (
              <>
                <dt>限时赠送</dt>
                <dd>+{formatCredits(order.promoCredits)} 积分</dd>
              </>
            )}
          </dl>
        </>
      )}
      {status === 'paid' && (
        <>
          {head(Clock, '支付已确认,等待运营入账')}
          <p className="small">
            {/* What was sent to a collection code, only an operator can find. */}
            {autoCredit && order.tradeType !== 'qrcode'
              ? '自动入账已开启,稍后自动到账'
              : '当前为审核模式,入账后积分到账'}
          </p>
        </>
      )}
      {(status === 'closed' || status === 'expired') && (
        <>
          {head(Minus, PAYMENT_ORDER_STATUS_LABELS[status])}
          <p className="small">
            {isLate ? '已扫码付款的请点「我已支付」,未付款可关闭本窗口重新下单' : '本次未产生扣款,可关闭本窗口重新下单'}
          </p>
        </>
      )}
    </div>
  )
}
