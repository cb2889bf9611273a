/*
 * Draws the rows of the partner console: applications, withdrawals and earnings. Each fills a
 * RecordRow with a head, the actions its status permits, and a panel that appears only while
 * reviews reports it open for this row's id. A step that needs a text first opens the panel
 * through reviews.open, and the panel's confirm button then asks for the verdict; a step that
 * needs none asks for it at once. The rows keep no state of their own: the open panel, its texts
 * and the busy flag live in the shared reviews.
 */
import { dotted } from '#domain/texts.ts'
import type { PartnerEarningRow, PartnerProfileRow, PartnerWithdrawalRow } from '#service/api/partnerAdminApi.ts'
import { FormGrid, TextField } from '../shared/EditForm.tsx'
import { RecordRow } from '../shared/Records.tsx'
import styles from './partners.module.css'
import {
  EARNING_STATUSES,
  PROFILE_STATUSES,
  payoutChannelLabel,
  percent,
  shortOrderNo,
  stamp,
  WITHDRAWAL_STATUSES,
  yuan,
} from './partnerTexts.ts'
import { Pairs, PanelButtons, ReasonPanel, RowButton, StatusChip } from './rowPieces.tsx'
import type { Reviews } from './useReviews.ts'

interface RowProps<Row> {
  row: Row
  reviews: Reviews
}

/**
 * The name part is built only when there is a name, so its label never stands alone.
 */
const accountOf = ({ payoutAccount, payoutAccountName }: PartnerProfileRow | PartnerWithdrawalRow) =>
  dotted(payoutAccount, payoutAccountName && `户名 ${payoutAccountName}`)

/**
 * The keys are both panel kinds and verdicts of reviewProfile, which lets ProfileRow use one value
 * for the two. A new key here must be known on both sides.
 */
const PROFILE_PANELS = {
  reject: {
    title: '驳回原因(展示给申请人,便于修正后重新提交)',
    placeholder: '例如:收款账户户名与实名不一致,请核对后重新提交',
  },
  suspend: { title: '暂停原因(展示给合伙人)', placeholder: '例如:推广内容违规,经核实后暂停资格' },
}

export function ProfileRow({ row, reviews }: RowProps<PartnerProfileRow>) {
  const { id, status } = row
  // Gives the kind of panel open on this row, or undefined. Since reviews holds a single panel, at
  // most one of the two can match and their order doesn't matter. The const assertion keeps the
  // narrow type that PROFILE_PANELS[open] and reviewProfile need.
  const open = (['reject', 'suspend'] as const).find((kind) => reviews.isOpen(id, kind))
  // Approving and resuming are sent at once; rejecting and suspending open a panel, because
  // reviewProfile refuses them without a reason. The agreement pair is built from a template and
  // so is never empty: it stays, with dashes, even when nothing was accepted. Phone, family id and
  // note have no such fallback and vanish when missing.
  return (
    <RecordRow
      head={
        <>
          <b>{row.realName}</b>
          <StatusChip of={PROFILE_STATUSES} status={status} />
          <span className="small">申请于 {stamp(row.createdAt)}</span>
        </>
      }
      actions={
        <>
          {status === 'pending' && (
            <>
              <RowButton main reviews={reviews} onClick={() => reviews.reviewProfile(row, 'approve')}>
                通过
              </RowButton>
              <RowButton reviews={reviews} onClick={() => reviews.open(id, 'reject')}>
                驳回
              </RowButton>
            </>
          )}
          {status === 'approved' && (
            <RowButton reviews={reviews} onClick={() => reviews.open(id, 'suspend')}>
              暂停资格
            </RowButton>
          )}
          {status === 'suspended' && (
            <RowButton reviews={reviews} onClick={() => reviews.reviewProfile(row, 'resume')}>
              恢复资格
            </RowButton>
          )}
          {status === 'rejected' && <span className="small">申请人可修正后重新提交</span>}
        </>
      }
      panel={
        open && (
          <ReasonPanel
            {...PROFILE_PANELS[open]}
            reviews={reviews}
            confirmText="确认"
            onConfirm={() => reviews.reviewProfile(row, open)}
          />
        )
      }
    >
      <Pairs
        of={{
          手机号: row.phone,
          收款方式: payoutChannelLabel(row.payoutChannel),
          收款账号: accountOf(row),
          协议留痕: `v${row.agreementVersion ?? '—'} · ${stamp(row.agreementAcceptedAt)} 勾选`,
          '家庭 ID': row.tenantId,
          '推广渠道 / 自我介绍': row.note,
        }}
      />
      {row.rejectReason && <p className={styles.reason}>驳回原因:{row.rejectReason}</p>}
      {row.suspendReason && <p className={styles.reason}>暂停原因:{row.suspendReason}</p>}
      {row.reviewedAt && <p className="small">{dotted(`最近审核 ${stamp(row.reviewedAt)}`, row.reviewedBy)}</p>}
    </RecordRow>
  )
}

/**
 * A withdrawal moves in two steps. A pending one is approved or rejected; an approved one waits
 * until the payment made outside is recorded with its reference, and becomes paid. Paid and
 * rejected rows offer no buttons.
 */
export function WithdrawalRow({ row, reviews }: RowProps<PartnerWithdrawalRow>) {
  const { id, status, payoutRef } = row
  // This is false while the panel is closed, and goes to RecordRow as it is.
  const rejection = reviews.isOpen(id, 'reject') && (
    <ReasonPanel
      title="驳回原因(驳回后该次额度立即释放)"
      placeholder="例如:收款账户与实名不一致 / 存在异常订单待核实"
      reviews={reviews}
      confirmText="确认驳回"
      onConfirm={() => reviews.reviewWithdrawal(row, 'reject')}
    />
  )
  // Only one kind can be open for an id, so testing the payout panel first hides no rejection. The
  // account pair puts the channel before the account, where ProfileRow lists them apart. The
  // payment line depends on the status, while the reject reason appears whenever the row carries
  // one.
  return (
    <RecordRow
      head={
        <>
          <b>{yuan(row.amountYuan)}</b>
          <span>{row.realName || '未知合伙人'}</span>
          <StatusChip of={WITHDRAWAL_STATUSES} status={status} />
          <span className="small">申请于 {stamp(row.createdAt)}</span>
        </>
      }
      actions={
        <>
          {status === 'pending' && (
            <>
              <RowButton main reviews={reviews} onClick={() => reviews.reviewWithdrawal(row, 'approve')}>
                通过
              </RowButton>
              <RowButton reviews={reviews} onClick={() => reviews.open(id, 'reject')}>
                驳回
              </RowButton>
            </>
          )}
          {status === 'approved' && (
            <RowButton main reviews={reviews} onClick={() => reviews.open(id, 'paid')}>
              登记打款
            </RowButton>
          )}
          {status === 'rejected' && <span className="small">额度已释放,合伙人可重新申请</span>}
        </>
      }
      panel={reviews.isOpen(id, 'paid') ? <PayoutPanel row={row} reviews={reviews} /> : rejection}
    >
      <Pairs
        of={{
          收款账号: dotted(payoutChannelLabel(row.payoutChannel), accountOf(row)),
          联系电话: row.phone || '—',
          提现周次: row.weekKey,
          '家庭 ID': row.tenantId,
        }}
      />
      {row.rejectReason && <p className={styles.reason}>驳回原因:{row.rejectReason}</p>}
      {status === 'paid' && (
        <p className="small">
          {dotted(`已打款 ${stamp(row.paidAt)}`, payoutRef && `凭证 ${payoutRef}`, row.payoutNote)}
        </p>
      )}
    </RecordRow>
  )
}

/**
 * The form for recording a payment. Both inputs are bound to the texts of the open panel, so
 * closing it drops them. Only the reference is required: reviewWithdrawal trims it and refuses an
 * empty one, while an empty note is simply not sent.
 */
function PayoutPanel({ row, reviews }: RowProps<PartnerWithdrawalRow>) {
  return (
    <>
      <b>登记线下打款(请先确认已实际到账;登记后不可撤销)</b>
      <FormGrid columns={2}>
        <TextField
          label="打款凭证号(必填:银行流水号 / 支付宝订单号)"
          placeholder="对账唯一依据"
          maxLength={120}
          {...reviews.field('payoutRef')}
        />
        <TextField label="备注(选填:打款人 / 渠道 / 异常说明)" maxLength={200} {...reviews.field('payoutNote')} />
      </FormGrid>
      <PanelButtons
        reviews={reviews}
        confirmText="确认已打款"
        onConfirm={() => reviews.reviewWithdrawal(row, 'paid')}
      />
    </>
  )
}

export function EarningRow({ row, reviews }: RowProps<PartnerEarningRow>) {
  // Whatever isn't 'settled' is treated as reversed: it gets that chip, the reversal line and no
  // button. A third status would have to be told apart here first.
  const isSettled = row.status === 'settled'
  // Taking a commission back can't be undone, so it goes through a panel with a reason, whose
  // title repeats the amount. The order pair's value is an element, which is truthy, so it stays
  // with a dash even without an order number; its tooltip holds the full number that the text
  // shortens. The invited family falls back from its name to its id, and the pair is dropped when
  // both are missing.
  return (
    <RecordRow
      head={
        <>
          <b>{yuan(row.commissionYuan)}</b>
          <span>{row.partnerName || '未知合伙人'}</span>
          <StatusChip of={EARNING_STATUSES} status={isSettled ? 'settled' : 'reversed'} />
          <span className="small">{stamp(row.createdAt)}</span>
        </>
      }
      actions={
        isSettled ? (
          <RowButton reviews={reviews} onClick={() => reviews.open(row.id, 'reverse')}>
            扣回
          </RowButton>
        ) : (
          <span className="small">不可恢复</span>
        )
      }
      panel={
        reviews.isOpen(row.id, 'reverse') && (
          <ReasonPanel
            title={`扣回 ${yuan(row.commissionYuan)}(退款/作弊/刷单;扣回后不可撤销)`}
            placeholder="例如:订单 2026xxxx 已退款,同步扣回佣金"
            reviews={reviews}
            confirmText="确认扣回"
            onConfirm={() => reviews.reverseEarning(row)}
          />
        )
      }
    >
      <Pairs
        of={{
          计佣口径: `${yuan(row.baseAmountYuan)} × ${percent(row.rate)}`,
          来源订单: <span title={row.sourceOrderNo}>{shortOrderNo(row.sourceOrderNo)}</span>,
          被邀请家庭: row.refereeFamilyName || row.refereeTenantId,
          合伙人手机: row.partnerPhone || '—',
        }}
      />
      {!isSettled && (
        <p className={styles.reason}>{`已于 ${stamp(row.reversedAt)} 扣回 · 原因:${row.reverseReason || '—'}`}</p>
      )}
    </RecordRow>
  )
}
