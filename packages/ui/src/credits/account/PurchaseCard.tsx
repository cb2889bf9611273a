import { Gift, Timer } from 'lucide'
import type { Ref } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatNumber } from '#kit/format.ts'
import type { CreditPackage, PaymentConfig } from '#service/api/paymentsApi.ts'
import {
  creditsWithPromo,
  formatCountdown,
  formatCredits,
  formatYuan,
  localTime,
  percentText,
  promoBonusCredits,
} from '../amounts.ts'
import styles from './account.module.css'
import { packageName, shownChannels, shownPackages } from './purchase.ts'
import type { Purchase } from './usePurchase.ts'

interface PurchaseCardProps {
  config: PaymentConfig
  purchase: Purchase
  /** Of the limited promotion; 0 without one. */
  rate: number
  now: number
  ref: Ref<HTMLElement>
}

export function PurchaseCard({ config, purchase, rate, now, ref }: PurchaseCardProps) {
  const { pack, channel, isOrdering } = purchase
  const pet = config.promotion?.firstTopupPet
  const countdown = formatCountdown(config.promotion?.endAt, now)
  const total = pack && rate > 0 && formatCredits(creditsWithPromo(pack.credits, rate))
  return (
    <Card
      ref={ref}
      className={styles.purchase}
      title="购买积分"
      note={`1 元 = ${config.creditsPerYuan} 积分`}
      actions={
        pack && (
          <Chip tone="on">
            已选 {packageName(pack)}
            {total && ` · 到账 ${total}`}
          </Chip>
        )
      }
    >
      {rate > 0 && (
        <p className={styles.banner}>
          <b>
            <Icon of={Timer} size={16} /> 限时优惠
          </b>
          <span>活动期间每个套餐额外多送 {percentText(rate)}%,下方「到账积分」已按加赠后计算</span>
          {countdown && <b>剩 {countdown}</b>}
        </p>
      )}
      {pet?.active && (
        <p className={styles.banner} data-offer="pet">
          <b>
            <Icon of={Gift} size={16} /> 首充礼
          </b>
          <span>
            本账户第一笔充值{pet.minYuan > 0 && `满 ¥${pet.minYuan} `}即赠送宠物「{pet.name || '神秘宠物'}
            」,家里每个孩子各一只
          </span>
          {pet.endAt && <b>截止 {localTime(pet.endAt)}</b>}
        </p>
      )}
      <div className={styles.packages}>
        {shownPackages(config).map((one) => (
          <CreditPackageCard
            key={one.id}
            pack={one}
            rate={rate}
            isChosen={one === pack}
            onChoose={() => purchase.pick({ packageId: one.id })}
          />
        ))}
      </div>
      <div className={styles.checkout}>
        <div className="row">
          {shownChannels(config).map(({ id, name }) => (
            <Button
              key={id}
              className={styles.channel}
              aria-pressed={id === channel?.id}
              onClick={() => purchase.pick({ channelId: id })}
            >
              <PayChannelIcon channel={id} />
              {name}
            </Button>
          ))}
        </div>
        <Button
          tone="primary"
          className={styles.buy}
          busy={isOrdering}
          disabled={!pack || !channel}
          onClick={purchase.buy}
        >
          {isOrdering ? '下单中…' : `立即购买${pack ? ` · ${formatYuan(pack.priceYuan)}` : ''}`}
        </Button>
      </div>
      <p className="small">
        {/* The name of a channel may end in the word already. */}
        {(channel?.name ?? '').replace(/支付$/, '')}支付 ·{' '}
        {config.autoCredit && !channel?.byCode ? '支付成功后积分自动到账' : '支付成功后需运营确认,入账后积分到账'}
        {total &&
          ` · 本单到账 ${total} 积分(套餐 ${formatCredits(pack.credits)} + 限时赠送 ${formatCredits(promoBonusCredits(pack.credits, rate))})`}
      </p>
    </Card>
  )
}

interface PackageProps {
  pack: CreditPackage
  rate: number
  isChosen: boolean
  onChoose: () => void
}

function CreditPackageCard({ pack, rate, isChosen, onChoose }: PackageProps) {
  const { credits, priceYuan } = pack
  const bonus = promoBonusCredits(credits, rate)
  const isPromoted = bonus > 0
  const shown = isPromoted ? creditsWithPromo(credits, rate) : credits
  const perYuan = (amount: number) => formatNumber(priceYuan > 0 ? amount / priceYuan : amount, 1)
  return (
    <button type="button" className={styles.package} aria-pressed={isChosen} onClick={onChoose}>
      <span className={styles.packageHead}>
        <b>{packageName(pack)}</b>
        {pack.recommended && <Chip tone="ok">推荐</Chip>}
        {isPromoted && <Chip tone="warn">限时 +{percentText(rate)}%</Chip>}
      </span>
      <span className={styles.credits}>
        <b>{formatCredits(shown)}</b> <span className="small">{isPromoted ? '到账积分' : '积分'}</span>
      </span>
      {isPromoted && (
        <span className="small">
          套餐 {formatCredits(credits)} 积分{pack.bonus ? `(含套餐赠送 ${formatCredits(pack.bonus)})` : ''}
          <span className={styles.extra}>限时赠送 +{formatCredits(bonus)} 积分</span>
        </span>
      )}
      <span className={styles.price}>
        <b>{formatYuan(priceYuan)}</b>
        <span className="small">
          {perYuan(shown)} 积分 / 元 {isPromoted && <s>原 {perYuan(credits)}</s>}
        </span>
      </span>
    </button>
  )
}

/** In the providers' own colours, by which parents know them. */
function PayChannelIcon({ channel }: { channel: string }) {
  const isAlipay = channel === 'alipay'
  return (
    <svg width={16} height={16} viewBox="0 0 16 16" aria-hidden>
      <rect width={16} height={16} rx={4} fill={isAlipay ? '#1677FF' : '#07C160'} />
      {isAlipay ? (
        <path
          d="M4 5h8M8 3v4.2M5 7.2h5.6C10 10 7.5 12 4 12.6M5.8 8.8c1.3 2 3.4 3.3 6.2 3.8"
          fill="none"
          stroke="#fff"
          strokeWidth={1.2}
          strokeLinecap="round"
        />
      ) : (
        <path
          d="M8 3.5c-2.8 0-5 1.8-5 4 0 1.3.7 2.4 1.8 3.1l-.4 1.9 2.2-1.2c.4.1.9.2 1.4.2 2.8 0 5-1.8 5-4s-2.2-4-5-4z"
          fill="#fff"
        />
      )}
    </svg>
  )
}
