import { getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/** `data` is Base64 text. */
export type FeedbackImage = { data: string; mimeType?: string; size?: number }

export type NewFeedback = {
  category: string
  content: string
  contact?: string
  images?: FeedbackImage[]
  claimant?: string
  rightsType?: string
}

/** Credits for the family and beans for the pupil. */
export type RewardGrant = { amount: number; sugarBeans?: number }

export type GrantedReward = RewardGrant & { grantedAt?: string; note?: string }

export type RewardGrantResult = {
  amount: number
  sugarBeansGranted?: number
  balance: number
  /** How many users got the notice. */
  notified?: number
  notifyFailed?: boolean
}

export type FeedbackRecord = {
  _id: string
  createdAt: string
  status: 'open' | 'handled'
  category: string
  userId: string
  userName?: string
  roles?: string[]
  submitCharge?: number
  handledAt?: string
  content: string
  claimant?: string
  rightsType?: string
  images?: FeedbackImage[]
  contact?: string
  reward?: GrantedReward
}

export const feedbackApi = {
  create: (feedback: NewFeedback) => post<{ submitCharge?: number } | null>(path`/feedback`, feedback),
  list: ({ status }: { status?: string } = {}) =>
    getList<FeedbackRecord>(path`/admin/feedback${joinQuery(status && param`status=${status}`)}`),
  markHandled: (feedbackId: string) => post(path`/admin/feedback/${feedbackId}/handled`),
  reward: (feedbackId: string, reward: RewardGrant) =>
    post<RewardGrantResult>(path`/admin/feedback/${feedbackId}/reward`, reward),
}
