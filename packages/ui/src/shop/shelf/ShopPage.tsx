import { useEffect } from 'react'
import { useLocation, useNavigate, useSearchParams } from 'react-router'
import { isOneOf } from '#domain/lookup.ts'
import { SHOP_ITEM_TYPE_LABELS, SHOP_ITEM_TYPES } from '#domain/shopItems.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { Backpack, CreditsNotice } from '../backpack/Backpack.tsx'
import { useBackpackActions } from '../backpack/useBackpackActions.ts'
import { Gate, MessageLine, type OfPupil, PupilColumn, WalletPill } from '../common/pieces.tsx'
import { PrizeBanner } from './PrizeBanner.tsx'
import { ShelfCard } from './ShelfCard.tsx'
import styles from './shelf.module.css'
import { useShelfQuestions } from './useShelfQuestions.tsx'
import { type Shop, useShop } from './useShop.ts'

const VIEWS = {
  '/shop': { label: '货架', empty: '暂无商品', noneOfType: '这个分类暂时没有商品' },
  '/inventory': { label: '我的背包', empty: '背包空空如也', noneOfType: '这个分类的背包里还没有东西' },
}
const TABS = Object.entries(VIEWS).map(([value, { label }]) => ({ value, label }))

export const ShopPage = () => <PupilColumn content={ShopViews} />

function ShopViews({ studentId }: OfPupil) {
  const view = useLocation().pathname.startsWith('/inventory') ? '/inventory' : '/shop'
  const navigate = useNavigate()
  const shop = useShop(studentId)
  const questions = useShelfQuestions(shop)
  const backpackActions = useBackpackActions(shop)
  const [filter, setFilter] = useTypeFilter()

  const items = shop.shelf.data ?? []
  const rows = shop.backpack.data ?? []
  const types = view === '/shop' ? items.map(({ type }) => type) : rows.map(({ item }) => item?.type)
  const passes = (type?: string) => filter === 'all' || type === filter

  const open = (path: string) => {
    if (path !== view) navigate(path)
    if (path === '/inventory') shop.backpack.reload()
  }

  return (
    <>
      <PageHead title="商城">
        <WalletPill wallet={shop.wallet.data} />
      </PageHead>
      <Tabs label="商城" tabs={TABS} value={view} onChange={open} />
      <PrizeBanner shop={shop} />
      <MessageLine of={shop.action} />
      <Gate of={[shop.wallet, shop.shelf, shop.savings]} label="加载商城...">
        {([wallet]) => (
          <>
            <FilterBar types={types} filter={filter} onChange={setFilter} />
            {view === '/inventory' && !shop.backpack.loaded ? (
              <BackpackOnItsWay of={shop.backpack} />
            ) : !types.some(passes) ? (
              <Card>
                {types.length === 0 ? (
                  <EmptyState title={VIEWS[view].empty} />
                ) : (
                  <EmptyState
                    title={VIEWS[view].noneOfType}
                    action={<Button onClick={() => setFilter('all')}>看全部</Button>}
                  />
                )}
              </Card>
            ) : view === '/inventory' ? (
              <Backpack rows={rows.filter(({ item }) => passes(item?.type))} shop={shop} actions={backpackActions} />
            ) : (
              <ul className={styles.shelf}>
                {items
                  .filter(({ type }) => passes(type))
                  .map((item) => (
                    <ShelfCard key={item.itemId} item={item} shop={shop} wallet={wallet} onAsk={questions.ask} />
                  ))}
              </ul>
            )}
          </>
        )}
      </Gate>
      {questions.dialog}
      <CreditsNotice {...backpackActions.creditsNotice} />
    </>
  )
}

/** A backpack that isn't known yet, or couldn't be read, is not an empty one. */
function BackpackOnItsWay({ of: { error, reload } }: { of: Shop['backpack'] }) {
  return error ? <LoadErrorState message={error} onRetry={reload} /> : <LoadingState />
}

/** `all` or an item type: the one that a link names, else the one chosen last. */
function useTypeFilter() {
  const [filter, setFilter] = usePersistentState<string>('shop.typeFilter', 'all')
  const linked = useSearchParams()[0].get('type')
  useEffect(() => {
    if (isOneOf(SHOP_ITEM_TYPES, linked)) setFilter(linked)
  }, [linked, setFilter])
  return [isOneOf(SHOP_ITEM_TYPES, filter) ? filter : 'all', setFilter] as const
}

interface FilterBarProps {
  /** Of every item in the view. */
  types: readonly (string | undefined)[]
  filter: string
  onChange: (filter: string) => void
}

function FilterBar({ types, filter, onChange }: FilterBarProps) {
  return (
    <div className="row">
      <span className="muted">分类</span>
      <ChipButton on={filter === 'all'} onClick={() => onChange('all')}>
        全部 {types.length}
      </ChipButton>
      {SHOP_ITEM_TYPES.filter((type) => type === filter || types.includes(type)).map((type) => (
        <ChipButton
          key={type}
          on={type === filter}
          title={`只看${SHOP_ITEM_TYPE_LABELS[type]}`}
          onClick={() => onChange(type)}
        >
          {SHOP_ITEM_TYPE_LABELS[type]} {types.filter((other) => other === type).length}
        </ChipButton>
      ))}
    </div>
  )
}
