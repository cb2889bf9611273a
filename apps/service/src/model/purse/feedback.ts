import type { FeedbackPolicy } from '#api/creditsApi.ts'
import type { FeedbackRecord, GrantedReward, RewardGrant, RewardGrantResult } from '#api/feedbackApi.ts'
import { FEEDBACK_POLICY_DEFAULTS } from '#domain/limits.ts'
import { clamp } from '#domain/numbers.ts'
import { bookCredits, charge, creditBalanceOf } from '#model/family/credits.ts'
import { sendMessage } from '#model/family/messages.ts'
import { type Person, people } from '#model/family/people.ts'
import { accountOf, parentsOf } from '#model/family/pupils.ts'
import { PET_GIFT_BEANS_MAX } from '#page/pets/petState.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { bookBeans } from './beans.ts'

export const feedbackPolicy = slice('feedbackPolicy', 2, (): FeedbackPolicy => ({ ...FEEDBACK_POLICY_DEFAULTS }), {
  // Worlds began with a fee of 5, which stays only where operators have saved it.
  2: (old: FeedbackPolicy) => (old.updatedAt ? old : { ...old, submitCost: FEEDBACK_POLICY_DEFAULTS.submitCost }),
})

/** Newest first. */
export const feedbackRecords = slice('feedback', 1, (): FeedbackRecord[] => [])

/** A feedback or a report on a question. */
interface Submitted {
  status: string
  handledAt?: string
  reward?: GrantedReward
}

export function markHandled(record: Submitted, at = now()): void {
  if (record.status !== 'open') throw badRequest('这条记录已经处理过了')
  Object.assign(record, { status: 'handled', handledAt: at })
}

type Sender = Pick<Person, 'tenantId'> & Partial<Pick<Person, 'userId' | 'studentId'>>

/**
 * Takes the fee for a feedback or a report, and gives the sum. It never keeps anybody from sending one: parents may
 * go into debt for it, and of a child's only as much is taken as the day's limit and the balance allow.
 */
export function chargeSubmission({ tenantId, studentId }: Sender, questionId?: string): number {
  const { submitCost } = feedbackPolicy()
  const scene = 'feedback_submit'
  if (studentId) return charge(studentId, clamp(creditBalanceOf(tenantId), 0, submitCost), { scene, questionId })
  bookCredits({ tenantId, type: 'consume', scene, amount: -submitCost })
  return submitCost
}

/** Pays once for a record, credits to the family and beans to the pupil, and tells the sender and a pupil's parents. */
export function grantReward(
  record: Submitted,
  { amount, sugarBeans = 0 }: RewardGrant,
  { tenantId, userId, studentId }: Sender,
  about: string,
  at = now(),
): RewardGrantResult {
  const { rewardMin, rewardMax } = feedbackPolicy()
  if (record.reward) throw badRequest('这条记录已经发放过奖励')
  if (!(amount > 0 && amount >= rewardMin && amount <= rewardMax)) {
    throw badRequest(`奖励积分须在 ${rewardMin} ~ ${rewardMax} 之间`)
  }
  if (sugarBeans > PET_GIFT_BEANS_MAX) throw badRequest(`一次最多奖励 ${PET_GIFT_BEANS_MAX} 颗糖豆`)
  const beans = studentId && sugarBeans >= 1 ? Math.floor(sugarBeans) : 0
  record.reward = { amount, sugarBeans: beans || undefined, grantedAt: at }
  bookCredits({ tenantId, studentId, type: 'reward', scene: 'feedback_reward', amount, at })
  if (studentId) bookBeans(studentId, 'gift', beans, 'feedback_reward', { at })

  const told = studentId
    ? [accountOf(studentId) ?? [], parentsOf(studentId)].flat()
    : people().filter((person) => person.userId === userId)
  const paid = `${amount} 积分已存入家庭账户${beans ? `，${beans} 糖豆已存入学生的钱包` : ''}`
  for (const person of told) {
    sendMessage(person.userId, {
      type: 'feedback_reward',
      title: '反馈奖励已到账',
      content: `${about}经核实确实存在，谢谢！${paid}。`,
      link: person.roles.includes('parent') ? '/parent/credits' : undefined,
      at,
    })
  }
  return { amount, sugarBeansGranted: beans, balance: creditBalanceOf(tenantId), notified: told.length }
}
