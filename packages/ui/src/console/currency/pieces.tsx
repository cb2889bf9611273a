import type { ReactNode } from 'react'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { isReplyLost, REPLY_LOST_TEXT } from '#kit/data/errorText.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import styles from './currency.module.css'

interface ReloadedProps<T> {
  of: AsyncData<T>
  label: string
  /** Something else that the content needs is loading. */
  waits?: boolean
  children: (data: T) => ReactNode
}

/** Every load shows its state box. The content waits unseen beneath it, so what was typed and the scroll position stay. */
export function Reloaded<T>({ of, label, waits, children }: ReloadedProps<T>) {
  const box =
    of.loading || waits ? (
      <LoadingState label={label} />
    ) : (
      of.error && <LoadErrorState message={of.error} onRetry={of.reload} />
    )
  return (
    <div className={styles.stage}>
      {box && <div className={styles.cover}>{box}</div>}
      {of.loaded && (
        <div className={styles.column} style={box ? { visibility: 'hidden' } : undefined}>
          {children(of.data as T)}
        </div>
      )}
    </div>
  )
}

interface CategoryChipsProps {
  total: number
  groups: { type: string; label: string; entries: unknown[] }[]
  value: string
  onChange: (type: string) => void
}

export function CategoryChips({ total, groups, value, onChange }: CategoryChipsProps) {
  const chip = (type: string, label: string, count: number) => (
    <ChipButton key={type} on={value === type} onClick={() => onChange(type)}>
      {label} {count}
    </ChipButton>
  )
  return (
    <div className="row">
      <span className="small">分类</span>
      {chip('all', '全部', total)}
      {groups.map(({ type, label, entries }) => chip(type, label, entries.length))}
    </div>
  )
}

/** For an action without a failure notice of its own: the frame's capture of unhandled failures tells of it. */
export const LEFT_TO_FRAME = {
  failed: () => null,
  // Thrown, it would keep the action from what it does after a lost reply. The frame shows the message as it stands, and
  // the browser's own is English.
  onFailed: (failure: unknown) =>
    Promise.reject(isReplyLost(failure) ? new Error(REPLY_LOST_TEXT, { cause: failure }) : failure),
}
