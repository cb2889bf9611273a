import { useSyncExternalStore } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { GrantedReward } from '#service/api/feedbackApi.ts'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { rewardBadge } from './rewards.ts'
import type { Inbox } from './useInbox.ts'

interface RewardGrantRowProps {
  inbox: Inbox
  id: string
  reward?: GrantedReward
  offersBeans: boolean
}

export function RewardGrantRow({ inbox, id, reward, offersBeans }: RewardGrantRowProps) {
  const texts = useSyncExternalStore(inbox.watchTexts, () => inbox.textsOf(id))
  if (reward) {
    return (
      <Chip tone="ok" title={reward.note || '已核实并发放奖励'}>
        {rewardBadge(reward, inbox.wording)}
      </Chip>
    )
  }
  const { min, max } = inbox.range
  const busy = inbox.action.busy(id)
  return (
    <FilterBar>
      <span className="small">核实确实存在 → 发奖励</span>
      <FilterInput
        type="number"
        aria-label="奖励积分"
        min={min}
        max={max}
        step={1}
        width={116}
        placeholder={`${min}~${max}`}
        title={`奖励积分须在 ${min} ~ ${max} 之间`}
        value={texts.amount}
        onChange={(amount) => inbox.type(id, { amount })}
      />
      <span className="small" aria-hidden>
        积分
      </span>
      {offersBeans && (
        <FilterInput
          type="number"
          min={1}
          step={1}
          width={116}
          placeholder="糖豆(选填)"
          title="学生奖励糖豆数量(选填,入学生个人钱包;留空则不发)"
          value={texts.beans}
          onChange={(beans) => inbox.type(id, { beans })}
        />
      )}
      <Button small tone="soft" disabled={busy} onClick={() => inbox.grant(id)}>
        {busy ? '发放中...' : '发放奖励'}
      </Button>
    </FilterBar>
  )
}
