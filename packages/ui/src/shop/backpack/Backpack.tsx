/*
 * Draws the backpack as a list of rows, each with picture, hints and buttons. What a row says and
 * offers is decided by the functions of `backpackRules.ts`; a click runs the entry of `actionsOn`
 * that has the button's `does` as its key. `CreditsNotice` is separate from the list and is fed by
 * the `creditsNotice` that the same actions object carries.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import type { InventoryRow } from '#service/api/walletApi.ts'
import { ItemName } from '../common/pieces.tsx'
import { ShopItemSwatch } from '../ShopItemSwatch.tsx'
import type { Shop } from '../shelf/useShop.ts'
import { IconSwatch } from '../swatches/effectSwatches.tsx'
import styles from './Backpack.module.css'
import { belongingOf, buttonsOf, hintsOf, isResting, showsInUse } from './backpackRules.ts'
import type { BackpackActions } from './useBackpackActions.ts'

interface Shared {
  shop: Shop
  actions: BackpackActions
}

export function Backpack({ rows, ...shared }: Shared & { rows: readonly InventoryRow[] }) {
  return (
    <ul className={`card ${styles.list}`}>
      {rows.map((row) => (
        <BackpackRow key={row.itemId} row={row} {...shared} />
      ))}
    </ul>
  )
}

function BackpackRow({ row, shop, actions }: Shared & { row: InventoryRow }) {
  // Null when the row's item is gone. The row then shows a box, the bare id and the quantity, with
  // no buttons.
  const own = belongingOf(row, shop.pet.data?.house)
  // Actions run under the item id, so one running action disables all buttons of its row. The
  // labels of `equip` and `dress` stay as they are meanwhile, the others turn into dots.
  const isRunning = shop.action.busy(row.itemId)
  // Only an explicit false counts as switched off; while the pet state is still unknown, pet goods
  // keep their hints and buttons.
  const rests = own !== null && isResting(own, shop.pet.data?.enabled !== false)
  // A resting row gets this one explanation in place of its usual hints, and its buttons are left
  // out below.
  const hints = rests ? ['宠物功能关着，它会一直留在背包里'] : own ? hintsOf(own) : []
  return (
    <li className={styles.row}>
      {own ? <ShopItemSwatch item={own.item} {...shop.wearers} size={56} /> : <IconSwatch icon="📦" />}
      <div className={styles.words}>
        {own ? (
          <ItemName item={own.item}>{showsInUse(own) && <Chip tone="ok">使用中</Chip>}</ItemName>
        ) : (
          <b>{row.itemId}</b>
        )}
        <p className="small">{[`数量 ×${row.qty}`, ...hints].join(' · ')}</p>
      </div>
      {own &&
        !rests &&
        buttonsOf(own).map(({ does, label, title }) => (
          <Button
            key={does}
            tone={own.isOn ? 'plain' : 'soft'}
            title={title}
            disabled={isRunning}
            onClick={firstClick(actions.actionsOn(own)[does])}
          >
            {isRunning && does !== 'equip' && does !== 'dress' ? '...' : label}
          </Button>
        ))}
    </li>
  )
}

/**
 * Open as long as `used` is set; `onClose` resets it to null.
 */
export function CreditsNotice({ used, onClose }: BackpackActions['creditsNotice']) {
  return (
    used && (
      <InfoModal open title="✨ 积分已到账" onClose={onClose}>
        <p>「{used.name}」已使用</p>
        <p>
          本次获得 <b>{used.credits}</b> 积分，已存入你家的积分账户。
        </p>
        <p className="small">积分可在家长端「积分」页查看；已用完的道具会自动从背包里消失。</p>
      </InfoModal>
    )
  )
}
