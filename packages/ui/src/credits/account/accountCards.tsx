import { CalendarCheck } from 'lucide'
import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { formatAmount } from '#kit/format.ts'
import type { CheckInStatus, CreditLedgerEntry, CreditsAccount, CreditsPricing } from '#service/api/creditsApi.ts'
import { FoldCard } from '../FoldCard.tsx'
import { ledgerStatistics } from '../ledger/ledger.ts'
import lines from '../lines.module.css'
import styles from './account.module.css'
import { balanceEstimate } from './purchase.ts'

export function CheckInCard({
  status,
  isBusy,
  onCheckIn,
}: {
  status: CheckInStatus
  isBusy: boolean
  onCheckIn: () => void
}) {
  const { checkedIn, totalDays } = status
  const reward = formatAmount(status.reward)
  return (
    <Card>
      <div className={styles.checkIn}>
        <span className={styles.checkInIcon}>
          <Icon of={CalendarCheck} size={22} />
        </span>
        <div className={lines.main}>
          <div className="row">
            <h2>每日签到</h2>
            {totalDays > 0 && <Chip>已累计 {totalDays} 天</Chip>}
          </div>
          <p className="small">
            {checkedIn ? `今天已签到,明天再来可再得 ${reward} 积分` : `每个家庭每天可签到一次,签到即赠 ${reward} 积分`}
          </p>
        </div>
        <div className={styles.reward}>
          <span>
            <b className={lines.income}>+{reward}</b> <span className="small">积分</span>
          </span>
          <Button tone="soft" busy={isBusy} disabled={checkedIn} onClick={onCheckIn}>
            {isBusy ? '签到中…' : checkedIn ? '今日已签到' : '签到领取'}
          </Button>
        </div>
      </div>
    </Card>
  )
}

interface OverviewProps {
  account: CreditsAccount
  /** Null as long as they haven't been read. */
  entries: readonly CreditLedgerEntry[] | null
  /** How to come by more credits. */
  children: ReactNode
}

export function OverviewCard({ account, entries, children }: OverviewProps) {
  const { text, chip } = balanceEstimate(account)
  return (
    <Card>
      <div className={lines.overview}>
        <Stat
          className={lines.lead}
          label={<span className="row">当前余额 {chip && <Chip tone={chip.tone}>{chip.label}</Chip>}</span>}
          value={formatAmount(account.balance)}
          unit="积分"
          hint={text}
        />
        {entries && <LedgerStatistics entries={entries} />}
      </div>
      <div className="row">{children}</div>
    </Card>
  )
}

function LedgerStatistics({ entries }: { entries: readonly CreditLedgerEntry[] }) {
  const { consumed, chargeCount, recharged, rechargeCount, average } = ledgerStatistics(entries)
  return (
    <div className={styles.statistics}>
      <div className={lines.figures}>
        <Stat label={`近 ${entries.length} 笔消耗`} value={formatAmount(consumed)} />
        <Stat label="充值入账" value={`+${formatAmount(recharged)}`} />
        <Stat label="单笔均值" value={formatAmount(average)} />
      </div>
      <p className="small">
        统计范围为本页展示的最近 {entries.length} 条流水
        {chargeCount > 0 && `(其中消耗 ${chargeCount} 笔 / 充值 ${rechargeCount} 笔)`},仅供估算参考。
      </p>
    </div>
  )
}

export function RulesCard({ pricing }: { pricing: CreditsPricing | null }) {
  const prices = pricing
    ? `输入 ¥${pricing.inputPricePerMillion ?? '—'} / 百万 · 输出 ¥${pricing.outputPricePerMillion ?? '—'} / 百万 · 系数 ×${pricing.coefficient ?? '—'}`
    : '加载中…'
  return (
    <FoldCard title="计费规则" note={prices}>
      <dl className={lines.pairs}>
        <dt>计费公式</dt>
        <dd>积分 = (输入 token ÷ 100 万 × 单价 + 输出 token ÷ 100 万 × 单价) × 系数</dd>
        <dt>当前单价</dt>
        <dd>
          {prices}
          {typeof pricing?.questionReuseRate === 'number' && ` · 题库复用出题 ${pricing.questionReuseRate} 积分 / 次`}{' '}
          {pricing && <Chip>修改需管理员</Chip>}
        </dd>
        <dt>充值方式</dt>
        <dd>
          家长可在此页在线购买积分;运营也可在后台管理器「积分计费配置」中选择家庭账户直接充值,两条路径的充值记录都会计入流水,可追溯。
        </dd>
      </dl>
    </FoldCard>
  )
}
