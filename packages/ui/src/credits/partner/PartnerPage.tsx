/*
 * Runs the partner page: the overview is loaded first, and its status decides what else is
 * requested and whether the application form or the commission cards appear. The typed texts and
 * open folds live in PartnerPage and are handed down to the cards. Applying and withdrawing share
 * one action, and with it the busy state and the notice. Both reload the figures they may have
 * changed, after success and also when the reply was lost.
 */
import { useEffect, useRef, useState } from 'react'
import { Notice } from '#kit/controls/Notice.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { partnerApi } from '#service/api/partnerApi.ts'
import { promotionsApi } from '#service/api/promotionsApi.ts'
import { toHundredths } from '../amounts.ts'
import { ApplicationCard } from './ApplicationCard.tsx'
import { CommissionCard, EarningsCard, WithdrawalsCard, WithdrawCard } from './commissionCards.tsx'
import styles from './partner.module.css'
import { applicationOf, EMPTY_FORM } from './partner.ts'
import { ComplianceCard, HowToPromoteCard, PartnerHead, StatusCard } from './partnerCards.tsx'

async function loadOverview() {
  const overview = await partnerApi.overview()
  // A missing status counts as none, which offers the application form if the programme is open.
  return { ...overview, status: overview.status ?? 'none' }
}

export function PartnerPage() {
  const programme = useAsyncData(loadOverview, [])
  const status = programme.data?.status
  const isApproved = status === 'approved'
  // Until the status is known, and for any but these two, this gives null without a request, and
  // the invited count shows as 0. A change of status loads it anew.
  const promotions = useAsyncData(
    async () => (status === 'approved' || status === 'pending' ? promotionsApi.account() : null),
    [status],
  )
  // Depends on approval alone, so a change between two other states asks for nothing.
  const earnings = useAsyncData(async () => (isApproved ? partnerApi.earnings() : null), [isApproved])
  const withdrawals = useAsyncData(async () => (isApproved ? partnerApi.withdrawals() : null), [isApproved])
  // What is typed or open is kept here, since every reload takes the cards away.
  const form = useDraft(EMPTY_FORM)
  useUnsavedForm(form, leavingQuestion('申请'), { record: 'partner-application', restore: form.set })
  const [amount, setAmount] = useState('')
  const reading = useState(false)
  const notesFold = useState(false)
  const action = useAction()
  const { notice } = action

  const page = useRef<HTMLDivElement>(null)
  // The notice stands at the top, while the buttons that cause it are further down; without
  // scrolling, the outcome could stay out of sight.
  useEffect(() => {
    if (notice) page.current?.scrollIntoView({ block: 'start', behavior: prefersReducedMotion() ? 'auto' : 'smooth' })
  }, [notice])

  // If the reply is lost, the reloaded status tells whether the application arrived; the draft is
  // not marked as saved in that case.
  const apply = () =>
    action.run(() => partnerApi.apply(applicationOf(form.draft)), {
      done: '申请已提交，平台将在 5 个工作日内完成审核。',
      onDone: () => {
        form.markSaved(form.draft)
        programme.reload()
      },
      onLost: programme.reload,
    })
  // A request touches the sums in the overview and the list of withdrawals; earnings are not
  // reloaded.
  const reloadMoney = () => {
    programme.reload()
    withdrawals.reload()
  }
  // Rounded to cents only on sending, so 123.456 goes out as 123.46 while the field keeps the
  // typed text.
  const withdraw = () =>
    action.run(() => partnerApi.requestWithdrawal(toHundredths(Number(amount))), {
      done: '提现申请已提交，审核通过后由平台打款。',
      // The amount is emptied on success alone, so after a refusal it can be sent again without
      // typing.
      onDone: () => {
        setAmount('')
        reloadMoney()
      },
      // The request may have arrived: the figures before it would invite a second one.
      onLost: reloadMoney,
    })

  return (
    <div className="page" ref={page}>
      <Loaded of={programme} blank>
        {(overview) => (
          <>
            <PartnerHead overview={overview} />
            {!overview.enabled && (
              <p className={styles.closed}>合伙人计划当前未开放。已产生的佣金与提现记录仍可查询。</p>
            )}
            {notice && <Notice tone={notice.tone}>{notice.text}</Notice>}
            <StatusCard overview={overview} invitedCount={promotions.data?.invitedCount ?? 0} />
            {overview.enabled && (status === 'none' || status === 'rejected') && (
              <ApplicationCard
                overview={overview}
                form={form}
                reading={reading}
                isBusy={action.busy()}
                onSubmit={apply}
              />
            )}
            {isApproved && (
              <>
                <CommissionCard overview={overview} />
                <WithdrawCard
                  overview={overview}
                  amount={amount}
                  onAmount={setAmount}
                  isBusy={action.busy()}
                  onSubmit={withdraw}
                />
                <EarningsCard earnings={earnings} />
                <WithdrawalsCard withdrawals={withdrawals} />
              </>
            )}
            <HowToPromoteCard isApproved={isApproved} />
            <ComplianceCard fold={notesFold} />
          </>
        )}
      </Loaded>
    </div>
  )
}
