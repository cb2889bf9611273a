/*
 * Answers a family's own partner routes: the programme's switch, overview, application, lists and
 * withdrawal requests. The family comes from the signed-in person's tenantId, except in the
 * control route at the end, which takes it from the path. An application puts a pending profile in
 * partnerBooks(), and an approved or suspended profile may then ask for withdrawals. The weekly
 * allowance is worked out by weeklyOf from the stored withdrawals, so the overview and the request
 * check can't disagree.
 */
import { randomUUID } from 'node:crypto'
import type { PartnerProfileRow } from '#api/partnerAdminApi.ts'
import type { PartnerApplication, partnerApi } from '#api/partnerApi.ts'
import { isoWeekKeyOf } from '#domain/periods.ts'
import { commissionOf, partnerBooks, partnerOf, partnerSettings } from '#model/family/partners.ts'
import { answer, type Call, control } from '#server/answer.ts'
import { now, today } from '#server/days.ts'
import { badRequest, forbidden, notFound } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'

answer<typeof partnerApi.switch>('GET /partner/switch', () => ({ enabled: partnerSettings().enabled }))

/**
 * Counts this ISO week's withdrawals by the weekKey stored on them; rejected ones give their place
 * back. With a limit of 2, one pending and one rejected request make used 1, and another may be
 * made. A limit of 0 allows none.
 */
function weeklyOf(tenantId: string) {
  const limit = partnerSettings().weeklyLimit
  const used = countOf(
    partnerOf(tenantId).withdrawals,
    ({ weekKey, status }) => status !== 'rejected' && weekKey === isoWeekKeyOf(today()),
  )
  return { limit, used, canRequest: used < limit }
}

answer.parent<typeof partnerApi.overview>('GET /partner/overview', ({ person: { tenantId } }) => {
  const { enabled, commissionPct, minWithdrawYuan, agreementVersion } = partnerSettings()
  const { profile } = partnerOf(tenantId)
  const config = { commissionPct, minWithdrawYuan, agreementVersion }
  return {
    status: profile?.status ?? 'none',
    enabled,
    config,
    weekly: weeklyOf(tenantId),
    stats: commissionOf(tenantId),
    profile,
  }
})

answer.parent<typeof partnerApi.apply, PartnerApplication>('POST /partner/apply', ({ person: { tenantId }, body }) => {
  const { realName, phone, payoutChannel, payoutAccount, payoutAccountName, note, agreementVersion } = body
  const { profile: earlier } = partnerOf(tenantId)
  if (!partnerSettings().enabled) throw forbidden('合伙人计划当前未开放')
  // A rejected family may apply again; a pending, approved or suspended profile blocks a second
  // application.
  if (earlier && earlier.status !== 'rejected') throw badRequest('已经提交过申请')
  // The version must equal the current one, so consent given to a page loaded before the agreement
  // changed is refused.
  if (!body.agreementAccepted || agreementVersion !== partnerSettings().agreementVersion) {
    throw badRequest('请先同意最新版本的协议')
  }
  const applicant = {
    tenantId,
    realName,
    phone,
    payoutChannel,
    payoutAccount,
    payoutAccountName,
    note,
    agreementVersion,
  }
  const books = partnerBooks()
  // Drops the rejected profile by identity before the new one goes in, so the family doesn't end
  // up with both. On a first application earlier is undefined and nothing is dropped. The array is
  // replaced here, so a reference taken before this line no longer sees the list in use.
  books.profiles = books.profiles.filter((profile) => profile !== earlier)
  books.profiles.push({
    ...applicant,
    id: randomUUID(),
    status: 'pending',
    createdAt: now(),
    agreementAcceptedAt: now(),
  })
})

const newest = <Item>(list: Item[], { limit }: Call['query']) => ({
  items: list.reverse().slice(0, Number(limit) || 50),
})

answer.parent<typeof partnerApi.earnings>('GET /partner/earnings', ({ person, query }) =>
  newest(partnerOf(person.tenantId).earnings, query),
)

answer.parent<typeof partnerApi.withdrawals>('GET /partner/withdrawals', ({ person, query }) =>
  newest(partnerOf(person.tenantId).withdrawals, query),
)

answer.parent<typeof partnerApi.requestWithdrawal, { amountYuan: number }>(
  'POST /partner/withdrawals',
  { amountYuan: 'number' },
  ({ person: { tenantId }, body }) => {
    const amountYuan = Number(body.amountYuan)
    const { profile } = partnerOf(tenantId)
    if (!partnerSettings().enabled) throw forbidden('合伙人计划当前未开放')
    // A suspended partner earns no more, but keeps what was earned.
    if (profile?.status !== 'approved' && profile?.status !== 'suspended')
      throw forbidden('通过审核的合伙人才能申请提现')
    if (!weeklyOf(tenantId).canRequest) throw badRequest('本周提现次数已用完')
    // Written as a negated condition so that NaN, which a missing amount turns into, is refused
    // too. The test against 0 still holds when the minimum is set to 0.
    if (!(amountYuan > 0 && amountYuan >= partnerSettings().minWithdrawYuan)) throw badRequest('低于最低提现金额')
    if (amountYuan > commissionOf(tenantId).availableYuan) throw badRequest('超过可提现金额')
    const { realName, phone, payoutChannel, payoutAccount, payoutAccountName } = profile
    // Payee details are copied onto the withdrawal, so a later change of the profile doesn't alter
    // where this request is to be paid.
    const payee = { tenantId, realName, phone, payoutChannel, payoutAccount, payoutAccountName }
    // Must be built the same way as in weeklyOf, or the request would not count against the week.
    const weekKey = isoWeekKeyOf(today())
    partnerBooks().withdrawals.push({
      ...payee,
      id: randomUUID(),
      amountYuan,
      status: 'pending',
      weekKey,
      createdAt: now(),
    })
  },
)

/** An operator's verdict on a family's application. */
control<Pick<PartnerProfileRow, 'status' | 'rejectReason' | 'suspendReason'>>(
  'PUT /partner/:tenantId',
  ({ params, body }) => {
    const { profile } = partnerOf(params.tenantId)
    if (!profile) throw notFound('申请')
    // reviewedAt is laid on last, so a value in the body can't replace it.
    return Object.assign(profile, body, { reviewedAt: now() })
  },
)
