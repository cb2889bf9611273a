import { memo, useCallback, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import type { ShopItem } from '#service/api/walletApi.ts'
import { ShopItemCard } from '#shop/ShopItemCard.tsx'
import { NoticeLine } from '../../shared/ConsoleFrame.tsx'
import styles from '../currency.module.css'
import { CategoryChips, LEFT_TO_FRAME, Reloaded } from '../pieces.tsx'
import { NewItemCard } from './NewItemCard.tsx'
import {
  groupByType,
  isOnSale,
  packsText,
  publishedText,
  stockText,
  type UnlistedItem,
  unlistedItems,
} from './shelfRules.ts'
import { UnlistedPanel } from './UnlistedPanel.tsx'

export function ShopItemsTab() {
  const list = useAsyncData(() => currencyAdminApi.shopItems(), [])
  const presets = useAsyncData(() => currencyAdminApi.shopPresets(), [])
  const action = useShelfAction(() => {
    list.refresh()
    presets.refresh()
  })
  const items = list.data ?? []
  const unlisted = unlistedItems(items, presets.error ? [] : (presets.data ?? []))

  const putOnSale = ({ itemId, name, isPreset }: UnlistedItem) =>
    action.run(
      async () => {
        if (isPreset) return publishedText(name, (await currencyAdminApi.publishPreset(itemId)).action)
        await currencyAdminApi.updateItem(itemId, { status: 'on' })
        return publishedText(name)
      },
      {
        ...LEFT_TO_FRAME,
        id: `sale:${itemId}`,
        done: (text) => text,
        onDone: () => {
          list.reload()
          presets.reload()
        },
      },
    )
  const seedPacks = () =>
    action.run(currencyAdminApi.seedPacks, { ...LEFT_TO_FRAME, id: 'packs', done: packsText, onDone: list.reload })

  return (
    <>
      <NoticeLine of={action} />
      <Reloaded of={list} label="加载商品...">
        {() => (
          <>
            <p className="small row spread">
              <span>点击卡片内价格可直接改价</span>
              {presets.error && (
                <span className={styles.amber}>
                  ⚠️预设货品目录加载失败（后端可能还没更新），「未上架商品」一栏里只显示已下架商品
                </span>
              )}
              <span>{stockText(items, unlisted)}</span>
            </p>
            <UnlistedPanel items={unlisted} isComplete={presets.loaded && !presets.error} onList={putOnSale} />
            <Shelf items={items} action={action} onChanged={list.reload} onDeleted={presets.reload} />
            <div className="row">
              <Button onClick={seedPacks}>生成/刷新积分包道具</Button>
              <span className="small">
                三张「赠送券」按当前充值套餐档位生成，不上架 —— 到「奖品发放」里定向送给学生
              </span>
            </div>
            <NewItemCard action={action} onCreated={list.reload} />
          </>
        )}
      </Reloaded>
    </>
  )
}

/** After a lost reply nobody knows what the shelf holds, so it is read anew. */
function useShelfAction(readAnew: () => void): Action {
  const action = useAction()
  return {
    ...action,
    run: (work, options) => action.run(work, { onLost: readAnew, ...options }),
  }
}

interface ShelfActions {
  action: Action
  onChanged: () => void
  /** A deleted preset is to be offered again. */
  onDeleted: () => void
}

function Shelf({ items, ...actions }: { items: ShopItem[] } & ShelfActions) {
  const [type, setType] = usePersistentState('admin.currency.shop.typeFilter', 'all')
  const [prices, setPrices] = useState<Partial<Record<string, number>>>({})
  const setPrice = useCallback(
    (itemId: string, price?: number) => setPrices((before) => ({ ...before, [itemId]: price })),
    [],
  )
  const groups = groupByType(items)
  useResetInvalidChoice(type, setType, ['all', ...groups.map((group) => group.type)], 'all')
  const shown = groups.filter((group) => type === 'all' || group.type === type)
  return (
    <>
      <CategoryChips total={items.length} groups={groups} value={type} onChange={setType} />
      {shown.length === 0 && <p className={styles.empty}>暂无商品</p>}
      {shown.map(({ type, label, entries }) => (
        <section key={type} className={styles.group}>
          <h2>
            {label} <GroupCount entries={entries} />
          </h2>
          <ul className={styles.goods}>
            {entries.map((item) => (
              <ShelfItem key={item.itemId} item={item} price={prices[item.itemId]} onPrice={setPrice} {...actions} />
            ))}
          </ul>
        </section>
      ))}
    </>
  )
}

function GroupCount({ entries }: { entries: ShopItem[] }) {
  const off = entries.filter((item) => !isOnSale(item)).length
  if (off === 0) return <span className="small">{entries.length} 件</span>
  return (
    <span
      className="small"
      title="已下架的商品也在上方「未上架商品」一栏里，可在那边一键重新上架；这里挂着是为了能改价/删除"
    >
      {entries.length} 件 · {off} 件已下架
    </span>
  )
}

interface ShelfItemProps extends ShelfActions {
  item: ShopItem
  /** Typed and not yet saved. */
  price?: number
  onPrice: (itemId: string, price?: number) => void
}

/** Memoised, so that a key in one price doesn't draw every picture of the shelf again. */
const ShelfItem = memo(function ShelfItem({ item, price, onPrice, action, onChanged, onDeleted }: ShelfItemProps) {
  const { itemId, name } = item
  const savePrice = () => {
    if (price === undefined || !(price >= 0)) return action.tell('价格需为非负整数', 'bad')
    const whole = Math.round(price)
    action.run(() => currencyAdminApi.updateItem(itemId, { price: whole }), {
      ...LEFT_TO_FRAME,
      id: `price:${itemId}`,
      done: `已更新「${name}」价格为 ${whole} 糖豆`,
      onDone: () => {
        onPrice(itemId)
        onChanged()
      },
    })
  }
  const quietly = (id: string, work: () => Promise<void>) =>
    firstClick(() => action.run(work, { ...LEFT_TO_FRAME, id, keepsNotice: true, onDone: onChanged }))
  const toggle = quietly(`sale:${itemId}`, () =>
    currencyAdminApi.updateItem(itemId, { status: isOnSale(item) ? 'off' : 'on' }),
  )
  const remove = quietly(`delete:${itemId}`, () => currencyAdminApi.deleteItem(itemId).then(onDeleted))
  return (
    <li className={styles.good}>
      {!isOnSale(item) && (
        <Chip tone="warn" className={styles.tag}>
          已下架
        </Chip>
      )}
      <ShopItemCard item={item} />
      <div className={styles.controls}>
        <NumberInput
          aria-label={`${name} 价格`}
          min={0}
          value={price ?? item.price}
          onChange={(typed) => onPrice(itemId, typed ?? 0)}
        />
        {price === undefined ? (
          <span className="small">糖豆</span>
        ) : (
          <Button tone="soft" small onClick={savePrice}>
            保存
          </Button>
        )}
      </div>
      <div className={styles.controls}>
        <Button small onClick={toggle}>
          {isOnSale(item) ? '下架' : '上架'}
        </Button>
        <Button tone="quiet" small onClick={remove}>
          删除
        </Button>
      </div>
    </li>
  )
})
