import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { ShopItemCard } from '#shop/ShopItemCard.tsx'
import styles from '../currency.module.css'
import { groupByType, type UnlistedItem } from './shelfRules.ts'

interface UnlistedPanelProps {
  items: UnlistedItem[]
  /** The presets are known, so an empty list means that all of them are on the shelf. */
  isComplete: boolean
  onList: (item: UnlistedItem) => void
}

export function UnlistedPanel({ items, isComplete, onList }: UnlistedPanelProps) {
  const [isOpen, setOpen] = usePersistentState('admin.currency.shop.unlistedOpen', true)
  const count = items.length
  return (
    <Card
      title={
        <span className="row">
          未上架商品<Chip tone={count ? 'warn' : 'plain'}>{count}</Chip>
        </span>
      }
      note={
        count
          ? '学生现在看不到这些货。点「上架」即刻挂上货架（预设货品按代码里的定义新建，已下架的只改回在售，价格与文案都不动）。积分包那三张「赠送券」不在此列。'
          : isComplete && '全部预设货品都已在货架上，没有待上架的商品。'
      }
      actions={
        count > 0 && (
          <Button small aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
            {isOpen ? '收起' : `展开 ${count} 件`}
          </Button>
        )
      }
    >
      {isOpen &&
        groupByType(items).map(({ type, label, entries }) => (
          <section key={type} className={styles.group}>
            <h3>
              {label} <span className="small">{entries.length} 件未上架</span>
            </h3>
            <ul className={styles.goods}>
              {entries.map((item) => (
                <li key={item.itemId} className={styles.good}>
                  <Chip tone="warn" className={styles.banner}>
                    {item.isPreset ? '未入库 · 上架即新建' : '已下架 · 上架即重新开卖'}
                  </Chip>
                  <ShopItemCard item={item} />
                  <Button tone="soft" small onClick={firstClick(() => onList(item))}>
                    上架
                  </Button>
                </li>
              ))}
            </ul>
          </section>
        ))}
    </Card>
  )
}
