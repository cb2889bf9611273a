import { formatLocalTime } from '#kit/localTime.ts'
import type { PromotionConfig } from '#service/api/paymentsAdminApi.ts'
import type { PetSpeciesOption } from '#service/api/petAdminApi.ts'

export type CampaignForm = ReturnType<typeof promotionToForm>

const toFieldTime = (time?: string) => formatLocalTime(time, 'YYYY-MM-DDTHH:mm', { unreadable: '' })

/** A field's time is on the operator's own clock. */
const toInstant = (text: string) => (Number.isNaN(Date.parse(text)) ? undefined : new Date(text).toISOString())

export const promotionToForm = ({ firstTopupPet: gift, ...promotion }: Partial<PromotionConfig>) => ({
  limitedEnabled: Boolean(promotion.limitedEnabled),
  extraPct: String(promotion.extraPct || ''),
  startAt: toFieldTime(promotion.startAt),
  endAt: toFieldTime(promotion.endAt),
  shareEnabled: Boolean(promotion.shareEnabled),
  shareRewardPct: String(promotion.shareRewardPct ?? 0.1),
  giftEnabled: Boolean(gift?.enabled),
  speciesId: gift?.speciesId ?? '',
  minYuan: String(gift?.minYuan ?? 0),
  giftStartAt: toFieldTime(gift?.startAt),
  giftEndAt: toFieldTime(gift?.endAt),
})

/** A later answer fills the form anew only when one of these four has changed. */
export const refillMark = ({ limitedEnabled, shareEnabled, giftEnabled, speciesId }: CampaignForm): string =>
  JSON.stringify([limitedEnabled, shareEnabled, giftEnabled, speciesId])

const isWindow = (start: string, end: string) => Date.parse(end) > Date.parse(start)

const isAmount = (value: number) => Number.isFinite(value) && value >= 0

/** What is to be sent, or why nothing is. */
export function formToPromotion(form: CampaignForm): PromotionConfig | string {
  const { limitedEnabled, shareEnabled, giftEnabled, speciesId } = form
  const [extraPct, shareRewardPct, minYuan] = [form.extraPct, form.shareRewardPct, form.minYuan].map(Number)
  if (!isAmount(extraPct)) return '额外比例必须为非负数'
  if (!isAmount(shareRewardPct) || shareRewardPct > 1) return '分享奖励比例须在 0~1 之间(如 0.1 = 10%)'
  if (limitedEnabled && extraPct === 0) return '开启限时优惠需设置大于 0 的额外比例'
  if (limitedEnabled && !isWindow(form.startAt, form.endAt)) {
    return '开启限时优惠需设置有效的开始与结束时间(结束晚于开始)'
  }
  if (!isAmount(minYuan)) return '首充赠宠的最低金额必须为非负数(0 = 不限)'
  if (giftEnabled && !speciesId) return '开启首充送宠物需先选择赠送的宠物品种'
  if (giftEnabled && !isWindow(form.giftStartAt, form.giftEndAt)) {
    return '首充送宠物需设置独立的开始与结束时间(结束晚于开始)'
  }
  return {
    limitedEnabled,
    extraPct,
    ...(limitedEnabled && { startAt: toInstant(form.startAt), endAt: toInstant(form.endAt) }),
    shareEnabled,
    shareRewardPct,
    firstTopupPet: {
      enabled: giftEnabled,
      speciesId: speciesId || undefined,
      minYuan,
      startAt: toInstant(form.giftStartAt),
      endAt: toInstant(form.giftEndAt),
    },
  }
}

export const speciesLabel = ({ name, source, status }: PetSpeciesOption): string =>
  name + (source === 'custom' ? '(自造)' : '') + (status === 'disabled' ? '(已停用)' : '')
