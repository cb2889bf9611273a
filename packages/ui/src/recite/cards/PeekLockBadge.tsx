import { Timer } from 'lucide'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatLock } from '../model/reciteSchedule.ts'

/** Counts down how long a revealed item can't be passed. `hit`: the pupil has just written it right. */
export function PeekLockBadge({ left, hit }: { left: number; hit?: boolean }) {
  if (left <= 0) return null
  return (
    <Chip tone="warn" role="timer">
      <Icon of={Timer} size={14} />
      <span>
        {hit ? '写对了 · 但看过答案，' : '看过答案 · '}
        <b>{formatLock(left)}</b>
        {hit ? ' 内不算通过' : ' 内答对不算通过'}
      </span>
    </Chip>
  )
}
