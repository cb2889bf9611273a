/*
 * Shows the pool of gifts a student may draw from, with the key figures above it and the latest
 * draws below. All data and actions come from the pool object: the add button and the edit button
 * of a row only call into it, and the editor itself is rendered elsewhere. The fixed columns are
 * defined once for the module, and the edit column is added during rendering because it needs the
 * pool. Weights and percentages are displayed as received, not calculated here.
 */
import { shopItemTypeLabel } from '#domain/shopItems.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { AdminPetGift, PetGiftDrawRecord } from '#service/api/petAdminApi.ts'
import { ReadError } from '../shared/ConsoleFrame.tsx'
import { formatSecondTime } from '../shared/times.ts'
import { GIFT_ICON } from './giftDraft.ts'
import styles from './pets.module.css'
import { StatusChip } from './pieces.tsx'
import type { GiftPool } from './useGiftPool.ts'

/**
 * The single test for being in the pool. It decides the chance cell, the status chip, the count of
 * enabled gifts and the dimming of rows, so these cannot disagree.
 */
const isActive = ({ status }: AdminPetGift) => status === 'active'

/**
 * contentCell can be named here although it is declared further down, since function declarations
 * are hoisted. Turning it into a const arrow would make this array fail when the module loads.
 */
const GIFT_COLUMNS: Column<AdminPetGift>[] = [
  {
    title: '礼物',
    nowrap: true,
    cell: ({ icon, name, giftId }) => (
      <>
        <span className={styles.emoji}>{icon || GIFT_ICON}</span> <b>{name}</b>{' '}
        <code className={`muted ${styles.giftId}`}>{giftId}</code>
      </>
    ),
  },
  { title: '内容', nowrap: true, cell: contentCell },
  { title: '权重', cell: ({ weight }) => weight },
  {
    title: '折算概率',
    // The percentage comes with the gift, so it changes only when the list is read again. A gift
    // out of the pool gets words in place of a figure, while an active one without a percentage
    // shows 0%.
    cell: (gift) =>
      isActive(gift) ? (
        <div className={styles.chance}>
          <b>{gift.percent ?? 0}%</b>
          <Bar label={`${gift.name} 折算概率`} value={gift.percent ?? 0} />
        </div>
      ) : (
        '不进池'
      ),
  },
  { title: '状态', cell: (gift) => <StatusChip isOn={isActive(gift)} /> },
]

/**
 * Beans need only an amount and return early. Any other kind is shown as a shop item with its
 * type, or with a warning chip when the item is absent.
 */
function contentCell(gift: AdminPetGift) {
  if (gift.kind === 'beans') return `🍬 ${gift.beans ?? 0} 颗糖豆`
  // itemId is the stored reference and item the shop entry that came with it. An ID without an
  // entry is what marks the content as no longer valid.
  const { item, itemId, qty } = gift
  // The name falls back from the item to its ID and then to a fixed text. The quantity appears
  // only above one: 3 adds ×3, while 1 adds nothing.
  return (
    <>
      <span className={item ? undefined : styles.missing}>
        {`${item?.icon || GIFT_ICON} ${item?.name || itemId || '（未选商品）'}${qty > 1 ? ` ×${qty}` : ''}`}
      </span>{' '}
      {item ? <Chip>{shopItemTypeLabel(item.type) || '未知品类'}</Chip> : <Chip tone="bad">商品已失效</Chip>}
    </>
  )
}

/**
 * These cells read the draw record alone and look nothing up in the gift list, so a draw can still
 * be shown after its gift has left the pool.
 */
const DRAW_COLUMNS: Column<PetGiftDrawRecord>[] = [
  { title: '时间', nowrap: true, cell: ({ createdAt }) => formatSecondTime(createdAt) },
  { title: '学生', nowrap: true, cell: ({ studentId }) => <code>{studentId}</code> },
  { title: '礼物', nowrap: true, cell: ({ giftIcon, giftName }) => `${giftIcon || GIFT_ICON} ${giftName ?? ''}` },
  { title: '权重', cell: ({ weightAtDraw }) => weightAtDraw },
  { title: '抽前亲密度', cell: ({ intimacyBefore }) => intimacyBefore },
]

/**
 * Gifts that are present stay visible even when the list reports an error, which then stands above
 * the table. With no gifts, the text about an empty pool is held back on an error, because a
 * failed read does not show that the pool is empty.
 */
export function GiftPoolCard({ pool, threshold }: { pool: GiftPool; threshold: number }) {
  const { list, gifts, draws } = pool
  const editColumn: Column<AdminPetGift> = {
    title: '',
    right: true,
    cell: (gift) => (
      <Button small onClick={() => pool.edit(gift)}>
        编辑
      </Button>
    ),
  }
  return (
    <Card
      title="亲密礼物池"
      note={
        <>
          亲密度攒满门槛 → 学生<b>抽 1 份</b> → 亲密度清零。概率 = 本行权重 ÷ 启用行权重合计，<b>只有本页看得见</b>
          （学生端只列名称与图标）。
        </>
      }
      actions={
        <Button tone="soft" disabled={!pool.canAdd} onClick={pool.add}>
          + 新增礼物
        </Button>
      }
    >
      <p className={styles.figures}>
        <span>
          门槛 <b>{threshold}</b> 亲密度
        </span>
        <span>
          启用 <b>{gifts.filter(isActive).length}</b> / {gifts.length} 份
        </span>
        <span>
          权重合计 <b>{list.data?.totalWeight ?? 0}</b>
        </span>
        {list.loading && <span>同步中…</span>}
      </p>
      <ReadError of={list} prefix="礼物池没读出来：" />
      {gifts.length > 0 ? (
        <div className={styles.records}>
          <Table
            columns={[...GIFT_COLUMNS, editColumn]}
            rows={gifts}
            rowKey={({ giftId }) => giftId}
            rowClass={(gift) => !isActive(gift) && 'dimmed'}
          />
        </div>
      ) : (
        !list.error && (
          <p className="muted">
            {
              '礼物池还是空的 —— 学生攒满亲密度会抽不到东西（接口会提示“礼物池还没配置”）。 点右上角「+ 新增礼物」先配一份。'
            }
          </p>
        )
      )}
      {draws.length > 0 && (
        <details className={styles.draws}>
          <summary>最近抽取记录（{draws.length} 条，概率核对用）</summary>
          <Table columns={DRAW_COLUMNS} rows={draws} rowKey={({ _id }) => _id} />
        </details>
      )}
    </Card>
  )
}
