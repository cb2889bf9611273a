import { useState } from 'react'
import { Notice } from '#kit/controls/Notice.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import type { ShopItem, Wallet } from '#service/api/walletApi.ts'
import { useAuth } from '#service/session.tsx'
import { ItemName } from '../common/pieces.tsx'
import { namedGoal } from '../common/savingsGoal.ts'
import { ShopItemSwatch } from '../ShopItemSwatch.tsx'
import styles from './shelf.module.css'
import { confirmSavingsGoal, GOAL_CHANGE, purchaseShopItem } from './shelfActions.ts'
import type { Shop } from './useShop.ts'

export interface Question {
  about: 'purchase' | 'goal'
  item: ShopItem
}

/** The shelf asks before it buys an item or makes it the goal. */
export function useShelfQuestions(shop: Shop) {
  const [question, setQuestion] = useState<Question | null>(null)
  const wallet = shop.wallet.data
  const item = shop.shelf.data?.find(({ itemId }) => itemId === question?.item.itemId) ?? question?.item
  const ask = (about: Question) => {
    setQuestion(about)
    // The price that is agreed to is the one that will be charged.
    void shop.shelf.refresh()
  }
  const Dialog = question?.about === 'goal' ? GoalQuestion : PurchaseQuestion
  return {
    ask,
    dialog: item && wallet && <Dialog item={item} shop={shop} wallet={wallet} onClose={() => setQuestion(null)} />,
  }
}

interface QuestionProps {
  item: ShopItem
  shop: Shop
  wallet: Wallet
  onClose: () => void
}

function Offer({ item, shop, wallet, lead }: Omit<QuestionProps, 'onClose'> & { lead: string }) {
  return (
    <div className={styles.offer}>
      <ShopItemSwatch item={item} {...shop.wearers} size={72} />
      <div>
        <ItemName item={item} />
        <p>
          {lead} <b>{item.price}</b> {wallet.currencyName}，当前余额 {wallet.balance}
        </p>
      </div>
    </div>
  )
}

function PurchaseQuestion({ onClose, ...offer }: QuestionProps) {
  const { item, shop, wallet } = offer
  const { refreshStudent } = useAuth()
  const buy = () => {
    onClose()
    purchaseShopItem(shop, item, refreshStudent)
  }
  return (
    <ConfirmModal open title="确认购买" confirmText="确认购买" onConfirm={buy} onCancel={onClose}>
      <Offer {...offer} lead="花费" />
      <p className="small">
        购买后余额 {wallet.balance - item.price}
        {item.ownedOnly && '；该商品购买后不可重复购买'}
      </p>
    </ConfirmModal>
  )
}

function GoalQuestion({ onClose, ...offer }: QuestionProps) {
  const { item, shop, wallet } = offer
  const goal = namedGoal(shop.savings.data?.savings, shop.shelf.data)
  const saved = `${goal?.saved} ${wallet.currencyName}`
  return (
    <ConfirmModal
      open
      title="设为存钱罐目标"
      confirmText="设为目标"
      busy={shop.action.busy(GOAL_CHANGE)}
      onConfirm={() => confirmSavingsGoal(shop, item, onClose)}
      onCancel={onClose}
    >
      <Offer {...offer} lead="目标价" />
      <p className="small">
        设为目标后，可在「我的成长 › 存钱罐」把糖豆存进去；存进去的糖豆会被锁定，攒够目标价前一键兑换。
      </p>
      {goal && goal.targetItemId !== item.itemId && goal.saved > 0 && (
        <Notice tone="warn">
          {`⚠️ 你正在为「${goal.name}」攒钱，已攒 ${saved}。切换目标会先取消原目标、把这 ${saved} 全额退回余额，攒钱进度从 0 重新开始。`}
        </Notice>
      )}
    </ConfirmModal>
  )
}
