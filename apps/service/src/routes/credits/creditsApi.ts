import type { creditsApi, FeedbackPolicy } from '#api/creditsApi.ts'
import { CHECK_IN_REWARD, ledgerDisplay, pricing } from '#model/family/billing.ts'
import { bookCredits, creditBalanceOf, creditLinesOf } from '#model/family/credits.ts'
import { chargeReuse } from '#model/practice/questionReuse.ts'
import { afterServing } from '#model/practice/questions.ts'
import { feedbackPolicy } from '#model/purse/feedback.ts'
import { now, timeInWords, today } from '#server/days.ts'
import { countOf, rounded, sumOf } from '#server/sums.ts'
import '#model/history/billing.ts'
import { policyRefusal } from '#page/console/feedback/policy/policyRules.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

afterServing(chargeReuse)

answer<typeof creditsApi.account>('GET /credits/account', ({ person: { tenantId } }) => {
  const charges = creditLinesOf(tenantId).filter(({ type }) => type === 'consume')
  const answers = countOf(charges, ({ scene }) => scene === 'answer_analysis')
  const spent = sumOf(charges, ({ scene, amount }) => (/^(answer|question)_/.test(scene) ? -amount : 0))
  return { balance: creditBalanceOf(tenantId), perQuestionAvg: answers ? rounded(spent / answers, 2) : undefined }
})

answer.parent<typeof creditsApi.ledger>('GET /credits/ledger', ({ person, query }) => ({
  items: creditLinesOf(person.tenantId)
    .reverse()
    .slice(0, Number(query.limit) || 50),
}))

function checkInStatusOf(tenantId: string) {
  const days = creditLinesOf(tenantId).flatMap(({ scene, day }) => (scene === 'check_in' ? day : []))
  const checkedIn = days.includes(today())
  return { reward: CHECK_IN_REWARD, today: today(), checkedIn, totalDays: new Set(days).size, lastDate: days.at(-1) }
}

answer.parent<typeof creditsApi.checkInStatus>('GET /credits/check-in', ({ person }) =>
  checkInStatusOf(person.tenantId),
)

answer.parent<typeof creditsApi.checkIn>('POST /credits/check-in', ({ person: { tenantId } }) => {
  const alreadyCheckedIn = checkInStatusOf(tenantId).checkedIn
  if (!alreadyCheckedIn) bookCredits({ tenantId, type: 'reward', scene: 'check_in', amount: CHECK_IN_REWARD })
  return { ...checkInStatusOf(tenantId), alreadyCheckedIn, balance: creditBalanceOf(tenantId) }
})

answer<typeof creditsApi.pricing>('GET /credits/pricing', pricing)

answer<typeof creditsApi.ledgerDisplay>('GET /credits/ledger-display', ledgerDisplay)

answer<typeof creditsApi.feedbackPolicy>('GET /credits/feedback-policy', feedbackPolicy)

answer.operator<typeof creditsApi.setFeedbackPolicy, FeedbackPolicy>(
  'PUT /credits/feedback-policy',
  { submitCost: 'number', rewardMin: 'number', rewardMax: 'number' },
  ({ body, person }) => {
    const refusal = policyRefusal({ ...feedbackPolicy(), ...body })
    if (refusal) throw badRequest(refusal)
    return Object.assign(feedbackPolicy(), body, { updatedAt: timeInWords(now()), updatedBy: person.name })
  },
)
