import { useRef } from 'react'
import { Unread } from '#family/Awaited.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useTogether } from '#kit/data/useTogether.ts'
import { formatAmount } from '#kit/format.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { type CheckInResult, creditsApi } from '#service/api/creditsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { percentText } from '../amounts.ts'
import { LedgerCard } from '../ledger/LedgerCard.tsx'
import { visibleEntries } from '../ledger/ledger.ts'
import { PaymentDialog } from '../payment/PaymentDialog.tsx'
import { useNowUntil } from '../useNowUntil.ts'
import styles from './account.module.css'
import { CheckInCard, OverviewCard, RulesCard } from './accountCards.tsx'
import { OrdersCard } from './OrdersCard.tsx'
import { PurchaseCard } from './PurchaseCard.tsx'
import { channelNameOf, livePromotionRate } from './purchase.ts'
import { useCreditsAction } from './useCreditsAction.ts'
import { usePurchase } from './usePurchase.ts'

const checkInText = ({ alreadyCheckedIn, totalDays, reward, balance }: CheckInResult): string =>
  alreadyCheckedIn
    ? `今天已经签到过啦,累计签到 ${totalDays} 天`
    : `签到成功,获得 ${formatAmount(reward)} 积分(当前余额 ${formatAmount(balance)})`

/** All that the credits page shows. Only the account has to load: what else fails is left out. */
export function CreditsView() {
  const account = useAsyncData(() => creditsApi.account(), [])
  const ledger = useAsyncData(() => creditsApi.ledger({ limit: 40 }), [])
  const pricing = useAsyncData(() => creditsApi.pricing(), [])
  const ledgerDisplay = useAsyncData(() => creditsApi.ledgerDisplay(), [])
  const tokenSwitch = useAsyncData(() => userSettingsApi.getCreditsShowTokenStats(), [])
  const checkIn = useAsyncData(() => creditsApi.checkInStatus(), [])
  const reloadBalance = () => {
    account.reload()
    ledger.reload()
  }
  const action = useCreditsAction()
  const purchase = usePurchase(action, reloadBalance)
  const { config, openOrder } = purchase
  const purchaseCard = useRef<HTMLElement>(null)

  const promotion = config?.promotion
  const now = useNowUntil(promotion?.limitedActive ? promotion.endAt : undefined)
  const rate = livePromotionRate(promotion, now)
  const display = ledgerDisplay.data ?? {}
  const entries = visibleEntries(ledger.data?.items ?? [], display)
  const isLedgerUnread = ledger.error !== null && ledger.data === null

  const checkInHandler = () =>
    action.run(() => creditsApi.checkIn(), {
      id: 'check-in',
      done: checkInText,
      fallback: '签到失败,请稍后重试',
      onDone: ({ reward, today, totalDays }) => {
        checkIn.setData({ reward, today, totalDays, lastDate: today, checkedIn: true })
        reloadBalance()
      },
      onLost: () => {
        checkIn.reload()
        reloadBalance()
      },
    })
  const goToPurchase = () =>
    purchaseCard.current?.scrollIntoView({ block: 'start', behavior: prefersReducedMotion() ? 'auto' : 'smooth' })

  const isShown = useTogether(checkIn.initialLoading || ledger.initialLoading || purchase.initialLoading)
  if (!isShown) return <LoadingState />

  return (
    <>
      <Loaded of={account}>
        {(balance) => (
          <>
            <PageHead title="积分与计费" note="每次 AI 请求按实际 token 消耗扣积分,答题结束统计本次消耗" />
            {action.notice && (
              <Notice tone={action.notice.tone} className={styles.notice}>
                {action.notice.text}
              </Notice>
            )}
            {checkIn.data && (
              <CheckInCard status={checkIn.data} isBusy={action.busy('check-in')} onCheckIn={checkInHandler} />
            )}
            <OverviewCard account={balance} entries={ledger.data && entries}>
              {config && (
                <Button tone="soft" onClick={goToPurchase}>
                  去购买积分
                </Button>
              )}
              {!config && !purchase.isConfigLoading && (
                <p className="small">在线购买未开放时,可由运营在后台直接为家庭账户充值</p>
              )}
              {rate > 0 && <Chip tone="warn">限时充值多送 {percentText(rate)}%</Chip>}
            </OverviewCard>
            {config && <PurchaseCard ref={purchaseCard} config={config} purchase={purchase} rate={rate} now={now} />}
            <OrdersCard purchase={purchase} />
            {isLedgerUnread ? (
              <Unread what="积分流水" onRetry={ledger.reload} />
            ) : (
              <LedgerCard
                entries={entries}
                display={display}
                isLoading={ledger.initialLoading}
                showsTokens={tokenSwitch.data?.enabled !== false}
                tokenFactor={pricing.data?.tokenDisplayFactor ?? 1}
              />
            )}
            <RulesCard pricing={pricing.data} />
          </>
        )}
      </Loaded>
      {openOrder && config && (
        <PaymentDialog
          key={openOrder.orderNo}
          order={openOrder}
          channelName={channelNameOf(config, openOrder.channel)}
          autoCredit={config.autoCredit}
          onSettled={purchase.reloadAll}
          onClose={purchase.closeOrder}
        />
      )}
    </>
  )
}
