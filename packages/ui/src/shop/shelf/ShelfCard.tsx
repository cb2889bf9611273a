import { PiggyBank } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { speciesProfile, usePetCatalogVersion } from '#pets/petCatalog.ts'
import type { ShopItem, Wallet } from '#service/api/walletApi.ts'
import { ItemName } from '../common/pieces.tsx'
import { ShopItemSwatch } from '../ShopItemSwatch.tsx'
import { isLevelUpFood, isSavingsGoalType } from '../shopItem.ts'
import styles from './shelf.module.css'
import { GOAL_CHANGE } from './shelfActions.ts'
import type { Question } from './useShelfQuestions.tsx'
import type { Shop } from './useShop.ts'

interface ShelfCardProps {
  item: ShopItem
  shop: Shop
  wallet: Wallet
  onAsk: (question: Question) => void
}

export function ShelfCard({ item, shop, wallet: { balance, currencyName }, onAsk }: ShelfCardProps) {
  const { itemId, price } = item
  const isOwned =
    shop.backpack.data?.some((row) => row.itemId === itemId) ||
    (item.type === 'pet_species' && shop.pet.data?.pets?.some(({ speciesId }) => speciesId === item.payload?.speciesId))
  const isGoal = shop.savings.data?.savings?.targetItemId === itemId
  const isRunning = shop.action.busy(itemId)
  usePetCatalogVersion()
  const description =
    item.desc ||
    speciesProfile(item.payload?.speciesId).desc ||
    (isLevelUpFood(item) && '升级口粮 · 经验攒够后喂 1 颗，宠物升 1 级')
  return (
    <li className={`card ${styles.card}`}>
      <ShopItemSwatch item={item} {...shop.wearers} />
      <ItemName item={item} />
      {description && <p className="small">{description}</p>}
      <div className={styles.foot}>
        <span className={styles.price}>
          {price} {currencyName}
        </span>
        {isOwned && item.ownedOnly ? (
          <Chip tone="ok">已拥有</Chip>
        ) : balance < price ? (
          <Button small disabled title={`需要 ${price} 糖豆,当前余额 ${balance}`}>
            差 {price - balance} 糖豆
          </Button>
        ) : (
          <Button small tone="soft" disabled={isRunning} onClick={() => onAsk({ about: 'purchase', item })}>
            {isRunning ? '...' : '购买'}
          </Button>
        )}
        {isGoal ? (
          <Chip tone="warn" className={styles.goal}>
            🎯 存钱罐目标
          </Chip>
        ) : (
          isSavingsGoalType(item) &&
          (isOwned ? (
            // Keeps the price level with its neighbours'.
            <span className={styles.goal} />
          ) : (
            <Button
              small
              tone="quiet"
              icon={PiggyBank}
              className={styles.goal}
              title="设为存钱罐目标后，攒够目标价可一键兑换"
              disabled={isRunning || shop.action.busy(GOAL_CHANGE)}
              onClick={() => onAsk({ about: 'goal', item })}
            >
              <span>设为存钱罐目标</span>
            </Button>
          ))
        )}
      </div>
    </li>
  )
}
