import type { ReactNode } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Field, Input } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import type { PartnerEarning, PartnerOverview, PartnerWithdrawal } from '#service/api/partnerApi.ts'
import { formatYuan } from '../amounts.ts'
import lines from '../lines.module.css'
import styles from './partner.module.css'
import { mayWithdraw, minuteText, rateText, shortOrderNo, WITHDRAWAL_STATUS_LABELS } from './partner.ts'

export function CommissionCard({ overview: { stats, config } }: { overview: PartnerOverview }) {
  return (
    <Card
      title="我的佣金"
      actions={<span className="small">计佣比例 {rateText(config.commissionPct)} · 按实际付款金额</span>}
    >
      <div className={lines.overview}>
        <Stat className={lines.lead} label="当前可提现" value={formatYuan(stats.availableYuan)} />
        <div className={lines.figures}>
          <Stat label="累计佣金" value={formatYuan(stats.earnedYuan)} hint={`${stats.earningCount ?? 0} 笔`} />
          <Stat label="提现处理中" value={formatYuan(stats.lockedYuan)} hint="含待审核与待打款" />
          <Stat label="已打款" value={formatYuan(stats.withdrawnYuan)} hint="已到账合计" />
        </div>
      </div>
      <p className="small">
        可提现 = 累计佣金 − 提现处理中（含待审核、待打款）。退款、拒付或认定作弊的订单，佣金将被扣回。
      </p>
    </Card>
  )
}

interface WithdrawProps {
  overview: PartnerOverview
  amount: string
  onAmount: (amount: string) => void
  isBusy: boolean
  onSubmit: () => void
}

export function WithdrawCard({ overview, amount, onAmount, isBusy, onSubmit }: WithdrawProps) {
  const { weekly, stats, config } = overview
  const least = formatYuan(config.minWithdrawYuan)
  return (
    <Card
      title="申请提现"
      actions={
        <span className="small">
          每周最多 {weekly.limit} 次 · 本周已用 {weekly.used} 次
        </span>
      }
    >
      <div className={styles.request}>
        <Field label="提现金额（元）">
          <Input
            inputMode="decimal"
            placeholder={`不低于 ${least}`}
            value={amount}
            onChange={({ target }) => onAmount(target.value.replace(/[^\d.]/g, ''))}
          />
        </Field>
        <Button disabled={!(stats.availableYuan > 0)} onClick={() => onAmount(String(stats.availableYuan))}>
          全部
        </Button>
        <Button tone="primary" busy={isBusy} disabled={!mayWithdraw(amount, overview)} onClick={onSubmit}>
          {isBusy ? '提交中…' : '提交提现申请'}
        </Button>
      </div>
      <ul className={classes('small', styles.points)}>
        <li>
          最低提现额 {least}；当前限每周提现 {weekly.limit} 次。
        </li>
        <li>提交后由平台人工审核，通常 5 个工作日内安排打款至已登记账户。</li>
        <li>打款账户开户名须与实名一致；账户信息错误导致的打款失败由本人承担。</li>
        <li>佣金属个人应税所得，平台依法代扣代缴个人所得税或要求提供合规发票。</li>
      </ul>
      {!weekly.canRequest && <Notice tone="warn">本周提现次数已用完，请下周再申请。</Notice>}
      {stats.availableYuan > 0 && stats.availableYuan < config.minWithdrawYuan && (
        <Notice tone="warn">可提现金额不足 {least}，继续推广累积后再申请。</Notice>
      )}
    </Card>
  )
}

type Records<Item> = AsyncData<{ items: Item[] } | null>

interface RecordsProps<Item> {
  title: string
  empty: string
  of: Records<Item>
  children: (item: Item) => ReactNode
}

function RecordsCard<Item extends { id: string }>({ title, empty, of, children }: RecordsProps<Item>) {
  const items = of.current?.items ?? []
  return (
    <Card title={title} actions={<span className="small">最近 {items.length} 笔</span>}>
      {of.loading || items.length === 0 ? (
        <p className={lines.empty}>{of.loading ? '加载中…' : empty}</p>
      ) : (
        <ul className={lines.list}>
          {items.map((item) => (
            <li key={item.id} className={lines.line}>
              {children(item)}
            </li>
          ))}
        </ul>
      )}
    </Card>
  )
}

export function EarningsCard({ earnings }: { earnings: Records<PartnerEarning> }) {
  return (
    <RecordsCard
      title="佣金明细"
      empty="还没有佣金记录。把邀请链接分享给其他家长，对方完成充值后即产生佣金。"
      of={earnings}
    >
      {({ status, baseAmountYuan, rate, sourceOrderNo, createdAt, reverseReason, commissionYuan }) => {
        const isReversed = status === 'reversed'
        return (
          <>
            <span className={classes(lines.main, isReversed && styles.reversed)}>
              <b>
                邀请充值 {formatYuan(baseAmountYuan)} × {rateText(rate)}
              </b>
              <span className="small">
                订单 {shortOrderNo(sourceOrderNo)} · {minuteText(createdAt)}
                {isReversed && ` · 已扣回${reverseReason ? `（${reverseReason}）` : ''}`}
              </span>
            </span>
            <span className={isReversed ? lines.spending : lines.income}>
              {isReversed ? '-' : '+'}
              {formatYuan(commissionYuan)}
            </span>
          </>
        )
      }}
    </RecordsCard>
  )
}

export function WithdrawalsCard({ withdrawals }: { withdrawals: Records<PartnerWithdrawal> }) {
  return (
    <RecordsCard title="提现记录" empty="还没有提现记录。" of={withdrawals}>
      {({ amountYuan, weekKey, createdAt, paidAt, rejectReason, payoutRef, status }) => {
        const chip = entryOf(WITHDRAWAL_STATUS_LABELS, status)
        return (
          <>
            <span className={lines.main}>
              <b>{formatYuan(amountYuan)}</b>
              <span className="small">
                {weekKey} 提交 · {minuteText(createdAt)}
                {paidAt && ` · ${minuteText(paidAt)} 打款`}
                {rejectReason && ` · ${rejectReason}`}
                {payoutRef && ` · 凭证 ${payoutRef}`}
              </span>
            </span>
            <Chip tone={chip?.tone}>{chip?.label}</Chip>
          </>
        )
      }}
    </RecordsCard>
  )
}
