/*
 * Puts an item's picture, name, credits, description and price on a card that holds no button and
 * takes no callback.
 */
import type { ShopItem } from '#service/api/walletApi.ts'
import { ItemName } from './common/pieces.tsx'
import { ShopItemSwatch } from './ShopItemSwatch.tsx'
import styles from './shelf/shelf.module.css'
import { creditPackAmount } from './shopItem.ts'

/** An item to look at, without anything to do. */
export function ShopItemCard({ item }: { item: ShopItem }) {
  // Null stands for no credit pack. The check below compares with null, so an amount of 0 would
  // still get its line.
  const credits = creditPackAmount(item)
  return (
    <div className={`card ${styles.card}`}>
      <ShopItemSwatch item={item} />
      <ItemName item={item} />
      {credits !== null && <p>🍬 {credits} 积分</p>}
      {item.desc && <p className="small">{item.desc}</p>}
      <p className={styles.foot}>
        <span className={styles.price}>{item.price} 糖豆</span>
      </p>
    </div>
  )
}
