import { playSound } from '#kit/sound/playSound.ts'
import { type ShopItem, walletApi } from '#service/api/walletApi.ts'
import { granted, reloadAll } from '../common/requests.ts'
import { shopItemName } from '../shopItem.ts'
import { goalSetText, purchaseText } from './shelfTexts.ts'
import type { Shop } from './useShop.ts'

/** The id of the one change of goal that may run. */
export const GOAL_CHANGE = 'goal change'

/** The goal has just been bought outright. Whatever goes wrong here, the purchase stands. */
async function giveUpBoughtGoal({ studentId, action, savings, wallet }: Shop, item: ShopItem, saved: number) {
  const answer = await walletApi.cancelSavings(studentId).catch(() => null)
  if (!answer?.ok) {
    action.tell(`${purchaseText(item)}；原存钱罐目标没能取消，可以去「我的成长」点「放弃目标」`, 'warn')
  } else if (saved > 0) {
    action.tell(`已购买「${item.name}」;原存钱罐目标已取消，${saved} ${wallet.data?.currencyName} 已退回余额`)
  }
  savings.reload()
}

/** A refusal tells news to this window: a price, a prize, what was bought in another one. */
const catchUp = ({ shelf, wallet, savings, backpack, prizes, pet }: Shop) =>
  reloadAll(shelf, wallet, savings, backpack, prizes, pet)

export function purchaseShopItem(shop: Shop, item: ShopItem, refreshStudent: () => Promise<void>) {
  const { studentId, action } = shop
  const goal = shop.savings.data?.savings
  const buy = async () => {
    await granted(walletApi.purchase(studentId, item.itemId, item.price), '购买失败')
    playSound('coin')
    action.tell(purchaseText(item))
    if (goal?.targetItemId === item.itemId) await giveUpBoughtGoal(shop, item, goal.saved)
    reloadAll(shop.wallet, shop.backpack, shop.pet)
    await refreshStudent()
  }
  return action.run(buy, {
    id: item.itemId,
    onFailed: () => {
      playSound('error')
      catchUp(shop)
    },
  })
}

export function confirmSavingsGoal(shop: Shop, item: ShopItem, close: () => void) {
  const { studentId, action, savings, wallet } = shop
  return action.run(() => granted(walletApi.setSavingsGoal(studentId, item.itemId), '设置失败'), {
    id: GOAL_CHANGE,
    done: (answer) => goalSetText(shopItemName(item), answer, wallet.data?.currencyName ?? ''),
    onDone: () => reloadAll(savings, wallet),
    onFailed: () => catchUp(shop),
    onSettled: close,
  })
}
