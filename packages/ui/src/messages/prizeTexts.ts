import type { NotificationRecord } from '#service/api/notificationsApi.ts'
import type { ClaimedGift } from '#service/api/walletApi.ts'

export type Prize = NonNullable<NotificationRecord['attachment']> & { name: string }

export const prizeOf = ({ attachment }: NotificationRecord): Prize | null =>
  attachment?.kind === 'item' ? { ...attachment, name: attachment.name || '奖品' } : null

/** What the prize block says while no claim has left a tip. */
export function prizeLine({ claimed, revoked, itemType }: Prize, isParent: boolean): string {
  const isPet = itemType === 'pet_species'
  if (claimed) {
    return isPet
      ? '它已经住进你的宠物图鉴（再点这条消息去首页宠物面板看它）'
      : '这件奖品已经收进你的背包（再点这条消息去「我的背包」看它）'
  }
  if (revoked) return '老师撤回了这份奖品'
  if (isParent) return '奖品发给孩子的账号，请让孩子在自己的账号里点「领取」'
  return isPet
    ? '点「领取」（或直接点这条消息），它就住进你的宠物图鉴'
    : '点「领取」（或直接点这条消息）收进「我的背包」'
}

export function claimedTip({ already, petSpeciesId, name: answered }: ClaimedGift, prize: Prize): string {
  const name = answered || prize.name
  if (already) {
    return petSpeciesId
      ? '这只宠物已经住进你的图鉴啦，去首页宠物面板看看它'
      : '这件奖品已经领过了，去「我的背包」就能看到它'
  }
  return petSpeciesId
    ? `「${name}」已经住进你的宠物图鉴，去首页宠物面板看看它`
    : `已领取「${name}」，已经放进你的背包啦`
}
