/*
 * Keeps the review state of the partner page and sends its verdicts. Opening a panel stores a row
 * id, a kind and empty texts; the fields edit those texts, and a verdict reads them, refuses when
 * a required one is blank, or passes its request to send. After success send closes that row's
 * panel and has the list read again. All requests share one action, whose busy state is given out
 * as isBusy.
 */
import { useState } from 'react'
import type { Action } from '#kit/data/useAction.tsx'
import {
  type PartnerEarningRow,
  type PartnerProfileRow,
  type PartnerWithdrawalRow,
  partnerAdminApi,
} from '#service/api/partnerAdminApi.ts'
import { yuan } from './partnerTexts.ts'

/**
 * The keys double as the type of the verdicts, so a new verdict needs its notice here.
 */
const PROFILE_OUTCOMES = {
  approve: '已通过审核,该家庭此后产生的邀请佣金开始入账',
  reject: '已驳回,申请人可修正后重新提交',
  suspend: '已暂停,不再产生新佣金(已入账佣金仍可提现)',
  resume: '已恢复合伙人资格',
}

const WITHDRAWAL_OUTCOMES = {
  approve: '已通过审核,请尽快线下打款并回填凭证号',
  reject: '已驳回并释放额度',
  paid: '已登记打款,该笔台账结清',
}

const NO_TEXTS = { reason: '', payoutRef: '', payoutNote: '' }

type PanelKind = 'reject' | 'suspend' | 'paid' | 'reverse'

type Panel = typeof NO_TEXTS & { id: string; kind: PanelKind }

export type Reviews = ReturnType<typeof useReviews>

/** The one open panel, and the verdicts. They run without an id, so the whole page is busy with any of them. */
export function useReviews(action: Action, refresh: () => void) {
  const [panel, setPanel] = useState<Panel | null>(null)
  const texts = panel ?? NO_TEXTS
  // Trimmed, so a reason of mere spaces counts as none.
  const reason = texts.reason.trim()
  const refuse = (why: string) => action.tell(why, 'bad')

  const send = (id: string, work: () => Promise<unknown>, done: string) => {
    action.run(work, {
      done,
      onDone: () => {
        // Another row's panel stays, with what was typed there.
        setPanel((open) => (open?.id === id ? null : open))
        refresh()
      },
      onLost: refresh,
    })
  }

  const reviewProfile = ({ id, realName, phone }: PartnerProfileRow, verdict: keyof typeof PROFILE_OUTCOMES) => {
    if (verdict === 'reject' && !reason) return refuse('请填写驳回原因(会展示给申请人,便于其修正后重新提交)')
    if (verdict === 'suspend' && !reason) return refuse('请填写暂停原因(会展示给合伙人)')
    // A reason goes only with the verdicts that need one. Approving while a half-typed rejection
    // is open sends undefined.
    const given = verdict === 'reject' || verdict === 'suspend' ? reason : undefined
    send(
      id,
      () => partnerAdminApi.reviewProfile(id, verdict, given),
      `${realName}(${phone})${PROFILE_OUTCOMES[verdict]}`,
    )
  }

  const reviewWithdrawal = (row: PartnerWithdrawalRow, verdict: keyof typeof WITHDRAWAL_OUTCOMES) => {
    const payoutRef = texts.payoutRef.trim()
    if (verdict === 'reject' && !reason) return refuse('请填写驳回原因(驳回后该次提现额度立即释放,合伙人可重新申请)')
    if (verdict === 'paid' && !payoutRef) {
      return refuse('请填写打款凭证号(转账流水号/支付宝订单号),这是事后对账的唯一依据')
    }
    // All the details are built and the verdict picks its own, so a leftover text from another
    // kind is never sent. A blank note becomes undefined rather than an empty string.
    const details = {
      approve: {},
      reject: { reason },
      paid: { payoutRef, payoutNote: texts.payoutNote.trim() || undefined },
    }
    send(
      row.id,
      () => partnerAdminApi.reviewWithdrawal(row.id, verdict, details[verdict]),
      `${row.realName || '合伙人'} ${yuan(row.amountYuan)} ${WITHDRAWAL_OUTCOMES[verdict]}`,
    )
  }

  const reverseEarning = ({ id, commissionYuan, partnerName }: PartnerEarningRow) => {
    if (!reason) return refuse('请填写扣回原因(退款/作弊/刷单等),该原因会留痕且不可撤销')
    send(
      id,
      () => partnerAdminApi.reverseEarning(id, reason),
      `已扣回 ${yuan(commissionYuan)}(${partnerName || '合伙人'})`,
    )
  }

  return {
    isBusy: action.busy(),
    // Both must match: a row with its reject panel open isn't open for 'paid'.
    isOpen: (id: string, kind: PanelKind) => panel?.id === id && panel.kind === kind,
    /** Pressed again, its button keeps what was typed. */
    open: (id: string, kind: PanelKind) =>
      setPanel((open) => (open?.id === id && open.kind === kind ? open : { id, kind, ...NO_TEXTS })),
    close: () => setPanel(null),
    field: (key: keyof typeof NO_TEXTS) => ({
      value: texts[key],
      // With no panel open the update leaves null, so a late change can't bring a closed one back.
      onChange: (text: string) => setPanel((open) => open && { ...open, [key]: text }),
    }),
    reviewProfile,
    reviewWithdrawal,
    reverseEarning,
  }
}
