import { memo } from 'react'
import { isOneOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { SHOP_ITEM_TYPES, shopItemTypeLabel } from '#domain/shopItems.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import type { ShopItem } from '#service/api/walletApi.ts'
import { AvatarFrameSwatch, SkinSwatch } from '#shop/ShopItemSwatch.tsx'
import { avatarFrameIdOf, creditPackAmount } from '#shop/shopItem.ts'
import styles from '../currency.module.css'
import { CategoryChips } from '../pieces.tsx'
import { groupByType, isOnSale } from '../shop/shelfRules.ts'

interface PrizeItemsCardProps {
  items: ShopItem[]
  chosen?: ShopItem
  onChoose: (itemId: string | null) => void
  qty: number
  onQty: (qty: number) => void
}

/** Memoised, so that a key in the message or the search doesn't draw every prize again. */
export const PrizeItemsCard = memo(function PrizeItemsCard(props: PrizeItemsCardProps) {
  const { items, chosen, onChoose, qty, onQty } = props
  const [type, setType] = usePersistentState('admin.currency.gift.typeFilter', 'all')
  const groups = groupByType(items).filter((group) => isOneOf(SHOP_ITEM_TYPES, group.type) && group.type !== 'donation')
  useResetInvalidChoice(type, setType, ['all', ...groups.map((group) => group.type)], 'all')
  const shown = items.filter((item) => type === 'all' || item.type === type)
  return (
    <Card
      title="① 选择奖品（可入背包的物品）"
      note={`共 ${items.length} 件；含已下架商品（下架的皮肤/头像框仍可当奖品），不含「捐赠」类`}
    >
      <CategoryChips total={items.length} groups={groups} value={type} onChange={setType} />
      {shown.length === 0 ? (
        <p className={styles.empty}>该分类下暂无可发放的物品</p>
      ) : (
        <div className={styles.prizes}>
          {shown.map((item) => (
            <Prize
              key={item.itemId}
              item={item}
              isChosen={item === chosen}
              onPress={() => onChoose(item === chosen ? null : item.itemId)}
            />
          ))}
        </div>
      )}
      <div className="row spread">
        <b>已选：{chosen ? `${chosen.icon ?? ''} ${chosen.name}` : '（未选）'}</b>
        <div className="row">
          {chosen?.ownedOnly && <span className="small">装扮类商品一人只能持有 1 件，数量固定为 1</span>}
          <Field label="数量" className={styles.amount}>
            <NumberInput
              min={1}
              max={99}
              disabled={chosen?.ownedOnly}
              value={qty}
              onChange={(typed) => onQty(clamp(typed || 1, 1, 99))}
            />
          </Field>
        </div>
      </div>
    </Card>
  )
})

function Prize({ item, isChosen, onPress }: { item: ShopItem; isChosen: boolean; onPress: () => void }) {
  const credits = creditPackAmount(item)
  const status = [isChosen ? '✓ 已选中' : '点击选中', !isOnSale(item) && '· 已下架', item.ownedOnly && '· 一人限 1 件']
  return (
    <button type="button" className={styles.prize} aria-pressed={isChosen} onClick={firstClick(onPress)}>
      {item.type === 'skin' ? (
        <SkinSwatch skinId={String(item.payload?.skinId ?? '')} />
      ) : avatarFrameIdOf(item) ? (
        <AvatarFrameSwatch item={item} />
      ) : (
        <span className={styles.prizeIcon}>{item.icon}</span>
      )}
      <span className={styles.prizeText}>
        <span>
          <span className="small">{shopItemTypeLabel(item.type)}</span> <b>{item.name}</b>
        </span>
        {credits !== null && <span className="small">🍬 {credits} 积分</span>}
        {item.desc && (
          <span className={`small ${styles.oneLine}`} title={item.desc}>
            {item.desc}
          </span>
        )}
        <span className="small">{status.filter(Boolean).join(' ')}</span>
      </span>
    </button>
  )
}
