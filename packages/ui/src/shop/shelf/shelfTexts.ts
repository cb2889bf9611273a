import { entryOf } from '#domain/lookup.ts'
import type { ShopItem } from '#service/api/walletApi.ts'

const MENU_NEWS = {
  'rail-hover': '先点左下角「收起菜单」把侧栏收成图标，再把鼠标停在图标上——图标会放大，旁边浮出它的名字',
  'top-mega':
    '左边的菜单已经搬到窗口顶部了：把鼠标停在「我的学习」这类组名上，整条面板会落下来，里面是这一组的每个页面。想换回来去「我的背包」点卸下',
  'status-badge':
    '左边菜单里有新动静的那几项（任务、错题本…），右边已经亮起会呼吸的小点和数字，点进去看过就会收起来；要是暂时没有待办，那里会留一枚静止的灰点（不闪不呼吸）——说明特效在工作，不是没装上',
}

const NEWS = {
  pet_species: '它已经来到你身边，去首页宠物面板的「图鉴」看看',
  menu_effect: '左边的菜单选中项已经换成它了，想换回来去「我的背包」点卸下',
  filter_effect: '「我的手写题」顶部那排筛选已经换成了它，想换回来去「我的背包」点卸下',
  load_effect: '去「学习看板」看看，那里多了一张「近 7 天每天学习时长」图，数字会从 0 长上来',
}

export function purchaseText({ name, type, payload }: ShopItem): string {
  const news = (type === 'menu_effect' && entryOf(MENU_NEWS, payload?.effectId)) || entryOf(NEWS, type)
  return news ? `已购买「${name}」！${news}` : `已购买「${name}」`
}

export function goalSetText(
  name: string,
  answer: { unchanged?: boolean; refunded?: number },
  currency: string,
): string {
  const { unchanged, refunded = 0 } = answer
  if (unchanged) return `「${name}」已经是你的存钱罐目标，攒钱进度继续保留`
  if (refunded > 0) return `已把「${name}」设为存钱罐目标；原目标已取消，${refunded} ${currency} 已退回余额`
  return `已把「${name}」设为存钱罐目标，去「我的成长」看攒钱进度`
}

export function claimText(
  name: string,
  { already, petSpeciesId }: { already?: boolean; petSpeciesId?: string },
): string {
  if (already) return `「${name}」已经领过了`
  return petSpeciesId
    ? `「${name}」已经住进你的宠物图鉴，去首页宠物面板看看它`
    : `已领取「${name}」，已放进「我的背包」`
}
