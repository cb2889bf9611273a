import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { Action } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { currencyAdminApi, type GrantedGift } from '#service/api/currencyAdminApi.ts'
import { ReadError, SkeletonBox } from '../../shared/ConsoleFrame.tsx'
import styles from '../currency.module.css'
import { formatGiftTime, GIFT_STATUS_META } from './prizeRules.ts'

const FILTERS = Object.entries({ all: { label: '全部' }, ...GIFT_STATUS_META })

export function GiftRecordCard({ record, action }: { record: AsyncData<GrantedGift[] | null>; action: Action }) {
  const [filter, setFilter] = usePersistentState('admin.currency.gift.recFilter', 'all')
  const gifts = record.data ?? []
  const shown = gifts.filter(({ status }) => filter === 'all' || status === filter)
  const waiting = gifts.filter(({ status }) => status === 'pending').length
  const revoke = (giftId: string) =>
    action.run(() => currencyAdminApi.revokeGift(giftId), {
      id: giftId,
      failed: '撤回失败：',
      onDone: ({ ok, reason }) => {
        if (ok) action.tell('已撤回该奖品（学生那条消息里的奖品卡片会显示为已撤回）')
        else action.tell(reason || '撤回失败', 'bad')
        record.reload()
      },
      onFailed: record.refresh,
    })
  return (
    <Card
      title="③ 发放记录"
      note={`待领取 ${waiting} 件；「已领取」的奖品已进学生背包，撤不回`}
      actions={
        <Button small onClick={record.reload}>
          刷新
        </Button>
      }
    >
      <div className="row">
        {FILTERS.map(([value, { label }]) => (
          <ChipButton key={value} on={filter === value} onClick={() => setFilter(value)}>
            {label}
          </ChipButton>
        ))}
      </div>
      <ReadError of={record} />
      {record.loading ? (
        <SkeletonBox />
      ) : shown.length === 0 ? (
        !record.error && <p className={styles.empty}>暂无发放记录</p>
      ) : (
        <ul className={styles.lines}>
          {shown.map((gift) => (
            <GiftLine key={gift.giftId} gift={gift} onRevoke={() => revoke(gift.giftId)} />
          ))}
        </ul>
      )}
    </Card>
  )
}

function GiftLine({ gift, onRevoke }: { gift: GrantedGift; onRevoke: () => void }) {
  const { snapshot, qty, status, claimedAt, revokedAt } = gift
  const { label, tone } = entryOf(GIFT_STATUS_META, status) ?? GIFT_STATUS_META.pending
  return (
    <li className={styles.pictured}>
      <span className={styles.emoji}>{snapshot?.icon || '🎁'}</span>
      <div>
        <div className="row">
          <b>{snapshot?.name || gift.itemId}</b>
          {qty > 1 && <span>×{qty}</span>}
          <Chip tone={tone}>{label}</Chip>
        </div>
        <p className="small">
          发给 <b>{gift.studentName || gift.studentId}</b> · {formatGiftTime(gift.createdAt)} 发放
          {claimedAt && ` · ${formatGiftTime(claimedAt)} 领取`}
          {revokedAt && ` · ${formatGiftTime(revokedAt)} 撤回`}
        </p>
        {gift.note && <p className="small">留言：{gift.note}</p>}
      </div>
      {status === 'pending' && (
        <Button small onClick={firstClick(onRevoke)}>
          撤回
        </Button>
      )}
    </li>
  )
}
