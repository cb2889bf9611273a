/*
 * Answers the /admin/partner routes: totals, settings, lists and verdicts on profiles, withdrawals
 * and earnings. The rows come from partnerBooks() and the settings from partnerSettings(), and
 * both are changed in place rather than through a separate save call. The lists go through newest,
 * which filters by status and cuts to a limit. Each verdict names a step, a pair of from and to
 * states, and move applies it only while the row is still in the from state. Approving a
 * withdrawal is first checked against the commission left, and reversing an earning is followed by
 * reopenUncovered().
 */
import type { PartnerConfig, PartnerWithdrawalRow, partnerAdminApi } from '#api/partnerAdminApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { partnerBooks, partnerOf, partnerSettings, reopenUncovered, uncommittedYuan } from '#model/family/partners.ts'
import { configProblem } from '#page/console/partners/partnerConfig.ts'
import { now } from '#server/days.ts'
import { rounded, sumOf } from '#server/sums.ts'
import '#model/history/partners.ts'
import { answer, type Call } from '#server/answer.ts'
import { badRequest, notFound, ServiceError } from '#server/errors.ts'

interface Row {
  id: string
  status: string
}

/**
 * A missing or empty status lets every row through. The result is a new array in either case,
 * which newest relies on when it reverses it.
 */
const inStatus = <R extends Row>(rows: R[], status?: string): R[] =>
  rows.filter((row) => !status || row.status === status)

answer<typeof partnerAdminApi.summary>('GET /admin/partner/summary', () => {
  const { profiles, withdrawals, earnings } = partnerBooks()
  const requested = (status: string) => sumOf(inStatus(withdrawals, status), (row) => row.amountYuan)
  const earned = (status: string) => sumOf(inStatus(earnings, status), (row) => row.commissionYuan)
  return {
    pendingProfiles: inStatus(profiles, 'pending').length,
    approvedProfiles: inStatus(profiles, 'approved').length,
    suspendedProfiles: inStatus(profiles, 'suspended').length,
    pendingWithdrawals: inStatus(withdrawals, 'pending').length,
    pendingWithdrawAmountYuan: rounded(requested('pending'), 2),
    approvedWithdrawals: inStatus(withdrawals, 'approved').length,
    approvedWithdrawAmountYuan: rounded(requested('approved'), 2),
    settledCommissionYuan: rounded(earned('settled'), 2),
    reversedCommissionYuan: rounded(earned('reversed'), 2),
  }
})

answer<typeof partnerAdminApi.config>('GET /admin/partner/config', partnerSettings)

answer<typeof partnerAdminApi.setConfig, PartnerConfig>(
  'PUT /admin/partner/config',
  { commissionPct: 'number', minWithdrawYuan: 'number', weeklyLimit: 'number', agreementVersion: 'text' },
  ({ body }) => {
    // An agreement version is demanded on each save, even when only another setting changes.
    required(body.agreementVersion, '协议版本')
    // The check runs on the current settings with the body laid over them, so a body with some of
    // the fields is judged as the whole it would produce. Nothing is written until it passes.
    const problem = configProblem({ ...partnerSettings(), ...body })
    if (problem) throw badRequest(problem)
    return Object.assign(partnerSettings(), body)
  },
)

/**
 * The reverse happens in place, on the copy from inStatus, so the books keep their order. A limit
 * that is missing, 0 or not a number becomes 200.
 */
const newest = <R extends Row>(rows: R[], { status, limit }: Call['query']): R[] =>
  inStatus(rows, status)
    .reverse()
    .slice(0, Number(limit) || 200)

answer<typeof partnerAdminApi.profiles>('GET /admin/partner/profiles', ({ query }) => ({
  items: newest(partnerBooks().profiles, query),
}))

answer<typeof partnerAdminApi.withdrawals>('GET /admin/partner/withdrawals', ({ query }) => ({
  items: newest(partnerBooks().withdrawals, query),
}))

answer<typeof partnerAdminApi.earnings>('GET /admin/partner/earnings', ({ query }) => ({
  items: newest(partnerBooks().earnings, query).map((earning) => {
    // Name and phone are looked up at read time, so an earning shows the partner's present
    // details; without a profile both are undefined.
    const { profile } = partnerOf(earning.tenantId)
    return { ...earning, partnerName: profile?.realName, partnerPhone: profile?.phone }
  }),
}))

/**
 * Text of nothing but spaces counts as missing, but accepted text is returned untrimmed.
 */
function required(text: string | undefined, name: string): string {
  if (!text?.trim()) throw badRequest(`请填写${name}`)
  return text
}

/** Takes a row from one state to the next; a second verdict on it finds it gone on, and is refused. */
function move<R extends Row>(
  rows: R[],
  id: string,
  step: readonly [from: R['status'], to: R['status']] | undefined,
  fields: Partial<R>,
) {
  const row = rows.find((other) => other.id === id)
  if (!row) throw notFound('记录')
  if (!step) throw badRequest('未知的操作')
  if (row.status !== step[0]) throw new ServiceError(409, 'CONFLICT', '该记录的状态已经改变,请刷新后再试')
  // The status comes last, so nothing in fields can override the step's target. All checks stand
  // before this line, and a refused verdict leaves the row untouched.
  Object.assign(row, fields, { status: step[1] })
}

interface Review {
  action: string
  reason?: string
  payoutRef?: string
  payoutNote?: string
}

const PROFILE_STEPS = {
  approve: ['pending', 'approved'],
  reject: ['pending', 'rejected'],
  suspend: ['approved', 'suspended'],
  resume: ['suspended', 'approved'],
} as const

// The fields are built before move runs, so a rejection without a reason fails on the reason even
// when the id is unknown. Both reasons are written on every verdict: resuming a suspended partner
// sets suspendReason to undefined and so clears the old one.
answer<typeof partnerAdminApi.reviewProfile, Review>(
  'POST /admin/partner/profiles/:id/review',
  { reason: 'text' },
  ({ params, person, body: { action, reason } }) =>
    move(partnerBooks().profiles, params.id, entryOf(PROFILE_STEPS, action), {
      reviewedAt: now(),
      reviewedBy: person.name,
      rejectReason: action === 'reject' ? required(reason, '驳回原因') : undefined,
      suspendReason: action === 'suspend' ? required(reason, '暂停原因') : undefined,
    }),
)

const WITHDRAWAL_STEPS = {
  approve: ['pending', 'approved'],
  reject: ['pending', 'rejected'],
  paid: ['approved', 'paid'],
} as const

function requireCover({ tenantId, amountYuan }: PartnerWithdrawalRow): void {
  // Raised to 0 so that the message can't show a negative sum. With -20 uncommitted, a request for
  // 50 is refused with ¥0.00 left.
  const left = Math.max(0, uncommittedYuan(tenantId))
  if (amountYuan > left) throw badRequest(`有效佣金只够再提现 ¥${left.toFixed(2)},请驳回这笔申请`)
}

answer<typeof partnerAdminApi.reviewWithdrawal, Review>(
  'POST /admin/partner/withdrawals/:id/review',
  { reason: 'text', payoutRef: 'text' },
  ({ params, body: { action, reason, payoutRef, payoutNote } }) => {
    const row = partnerBooks().withdrawals.find(({ id }) => id === params.id)
    // Cover is checked only for a pending row about to be approved. A missing row or one in
    // another state falls through to move, which gives the fitting error instead of one about
    // money.
    if (row?.status === 'pending' && action === 'approve') requireCover(row)
    // Spreading false adds nothing, so unlike a profile's verdict this one leaves the fields of
    // earlier verdicts as they are.
    move(partnerBooks().withdrawals, params.id, entryOf(WITHDRAWAL_STEPS, action), {
      ...(action === 'reject' && { rejectReason: required(reason, '驳回原因') }),
      ...(action === 'paid' && { paidAt: now(), payoutRef: required(payoutRef, '打款凭证号'), payoutNote }),
    })
  },
)

answer<typeof partnerAdminApi.reverseEarning, { reason?: string }>(
  'POST /admin/partner/earnings/:id/reverse',
  { reason: 'text' },
  ({ params, body }) => {
    move(partnerBooks().earnings, params.id, ['settled', 'reversed'], {
      reversedAt: now(),
      reverseReason: required(body.reason, '扣回原因'),
    })
    // Runs after the earning is marked reversed, and not at all if move throws.
    reopenUncovered()
  },
)
