/*
 * Reads the credit account and its ledger, checks in for the daily reward and maintains the prices
 * and settings around them. No balance is kept here, so a screen takes the new one from the answer
 * of a check-in or recharge, or asks for the account again. Settings are read and written in pairs
 * on one path. A recharge by an administrator names its tenant itself, with an id from
 * `listTenants`, and its `clientRequestId` has to stay the same when the request is repeated,
 * since a fresh one counts as another recharge.
 */
import { get, getList, post, put } from './http.ts'
import { path } from './path.ts'
import { type Filters, filterParams } from './query.ts'

/** Credits, the family's paid balance; AI work consumes them. */
export type CreditsAccount = { balance: number; perQuestionAvg?: number }

export type CreditLedgerEntry = {
  id: string
  type: 'consume' | 'recharge' | 'reward' | 'adjust'
  scene: string
  /** Charges are negative. */
  amount: number
  balanceAfter: number
  createdAt: string
  note?: string
  questionId?: string
  model?: string
  promptTokens?: number
  completionTokens?: number
  durationMs?: number
  reasoningEffort?: string
  meta?: { sub?: string; layer?: string; paperId?: string; paperTitle?: string; paperSubject?: string }
}

export type CheckInStatus = {
  reward: number
  today: string
  checkedIn: boolean
  totalDays: number
  lastDate?: string | null
}

export type CheckInResult = {
  reward: number
  today: string
  totalDays: number
  /**
   * A repeated check-in gets an answer of the same shape as the first, reward included. This flag
   * is what tells them apart, so announce the reward only when it is false.
   */
  alreadyCheckedIn: boolean
  balance: number
}

/**
 * Each price is optional, so whoever calculates with them has to provide for an absent one; a
 * multiplication with undefined would give NaN.
 */
export type CreditsPricing = {
  inputPricePerMillion?: number
  outputPricePerMillion?: number
  coefficient?: number
  questionReuseRate?: number
  tokenDisplayFactor?: number
}

/** Range of a reward and charge of a submission, in credits. */
export type FeedbackPolicy = {
  submitCost: number
  rewardMin: number
  rewardMax: number
  updatedAt?: string
  updatedBy?: string
}

/** Credits for a picture, by model. */
export type ImagePricing = Record<string, number>

export type LedgerDisplaySettings = {
  hiddenScenes?: string[]
  sceneLabels?: Record<string, string>
  subLabels?: Record<string, string>
}

export type CreditsTenant = { tenantId: string; name: string }

export const creditsApi = {
  account: () => get<CreditsAccount>(path`/credits/account`),
  /** Newest first. */
  ledger: (filters: Filters = {}) =>
    get<{ items: CreditLedgerEntry[] }>(path`/credits/ledger?${filterParams(filters, 'send')}`),
  checkInStatus: () => get<CheckInStatus>(path`/credits/check-in`),
  checkIn: () => post<CheckInResult>(path`/credits/check-in`),
  pricing: () => get<CreditsPricing>(path`/credits/pricing`),
  setPricing: (pricing: CreditsPricing) => put(path`/credits/pricing`, pricing),
  feedbackPolicy: () => get<FeedbackPolicy>(path`/credits/feedback-policy`),
  // Takes the three amounts alone. `updatedAt` and `updatedBy` belong to the answer and are not
  // for the caller to fill in.
  setFeedbackPolicy: (policy: { submitCost: number; rewardMin: number; rewardMax: number }) =>
    put<FeedbackPolicy>(path`/credits/feedback-policy`, policy),
  imagePricing: () => get<ImagePricing>(path`/credits/image-pricing`),
  // Wraps the map in a `pricing` field, whereas `imagePricing` is typed as the bare map. Do not
  // wrap it a second time at the call.
  setImagePricing: (pricing: ImagePricing) => put(path`/credits/image-pricing`, { pricing }),
  consumption: (recordId: string) => get<unknown>(path`/credits/consumption/${recordId}`),
  ledgerDisplay: () => get<LedgerDisplaySettings>(path`/credits/ledger-display`),
  ledgerScenes: () => get<{ scenes: string[] }>(path`/credits/ledger-scenes`),
  // Sends the settings as given and merges nothing. To change one label, start from what
  // `ledgerDisplay` answered, so that the hidden scenes and the other labels go along.
  setLedgerDisplay: (display: LedgerDisplaySettings) => put(path`/credits/ledger-display`, display),
  listTenants: () => getList<CreditsTenant>(path`/credits/tenants`),
  /** An id that was booked before is booked no second time; the answer is the balance all the same. */
  adminRecharge: (request: { tenantId: string; amount: number; note?: string; clientRequestId: string }) =>
    post<{ balance: number }>(path`/credits/recharge/admin`, request),
}
