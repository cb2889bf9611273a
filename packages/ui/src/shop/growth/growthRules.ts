import type { BadgeRecord } from '#service/api/walletApi.ts'

export const DONATION_BEANS = 50

/** The whole beans of what was typed; null when they can't be deposited. */
export function depositAmount(text: string, balance: number): number | null {
  const amount = Math.floor(Number(text))
  return amount > 0 && amount <= balance ? amount : null
}

export function quickAmounts(balance: number, gap: number): { label: string; amount: number }[] {
  const offers = [
    { label: `补满差额(${gap})`, amount: gap },
    ...[10, 50].filter((amount) => amount !== gap).map((amount) => ({ label: `+${amount}`, amount })),
  ].filter(({ amount }) => amount > 0 && amount <= balance)
  return offers.length ? [...offers, { label: `全部存入(${balance})`, amount: balance }] : []
}

export const rewardOf = (badges: readonly BadgeRecord[]): number =>
  badges.reduce((sum, { reward }) => sum + (reward ?? 0), 0)
