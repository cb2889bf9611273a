/*
 * Converts the partner settings between the stored configuration and the form's text fields, and
 * judges the result. The form shows the rate as a percentage, the configuration holds a fraction.
 * `hasChanges` and `configProblem` both work on the converted values, so differences of spelling
 * such as 20.0 for 20 don't count.
 */
import { formatNumber } from '#kit/format.ts'
import type { PartnerConfig } from '#service/api/partnerAdminApi.ts'

export type PartnerForm = ReturnType<typeof partnerConfigToForm>

export const partnerConfigToForm = (config: Partial<PartnerConfig>) => ({
  enabled: Boolean(config.enabled),
  percentage: formatNumber(100 * (config.commissionPct ?? 0), 2),
  minWithdrawYuan: String(config.minWithdrawYuan ?? ''),
  weeklyLimit: String(config.weeklyLimit ?? ''),
  replaceShareReward: Boolean(config.replaceShareReward),
  agreementVersion: config.agreementVersion ?? '',
})

/**
 * `Number` reads an empty text as 0 and other non-numeric text as NaN; `configProblem` has to
 * catch the latter.
 */
export const partnerFormToConfig = (form: PartnerForm): PartnerConfig => ({
  enabled: form.enabled,
  commissionPct: Number(form.percentage) / 100,
  minWithdrawYuan: Number(form.minWithdrawYuan),
  weeklyLimit: Number(form.weeklyLimit),
  replaceShareReward: form.replaceShareReward,
  agreementVersion: form.agreementVersion.trim(),
})

export function hasChanges({ commissionPct, ...wanted }: PartnerConfig, stored: PartnerConfig): boolean {
  const keys = Object.keys(wanted) as (keyof typeof wanted)[]
  // The rate has been through a multiplication and a division by 100, so it is compared with a
  // tolerance.
  return Math.abs(commissionPct - stored.commissionPct) > 1e-9 || keys.some((key) => wanted[key] !== stored[key])
}

/** Why these values can't be saved, if they can't. */
export function configProblem({ commissionPct, minWithdrawYuan, weeklyLimit }: PartnerConfig): string | null {
  // Written as a negation because NaN fails both comparisons and is thereby rejected.
  if (!(commissionPct >= 0 && commissionPct <= 1)) return '计佣比例须在 0~100(%) 之间'
  if (!Number.isFinite(minWithdrawYuan) || minWithdrawYuan < 0) return '单笔最低提现金额须为非负数'
  if (!Number.isInteger(weeklyLimit) || weeklyLimit < 1) return '每周提现次数上限须为不小于 1 的整数'
  return null
}
