import type { ReactNode } from 'react'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'

interface AwaitedProps<T> {
  of: AsyncData<T>
  /** What the parent is waiting for: 错题统计 */
  what: string
  children: (data: T) => ReactNode
}

/** For one of several cards. A figure that couldn't be read is no zero, and one failure is no reason to hide the rest. */
export function Awaited<T>({ of: { data, loaded, stale, error, reload }, what, children }: AwaitedProps<T>) {
  if (loaded && !stale) return children(data as T)
  return error ? <Unread what={what} onRetry={reload} /> : <LoadingState />
}

export function Unread({ what, onRetry }: { what: string; onRetry: () => void }) {
  return (
    <RetryNotice tone="warn" onRetry={onRetry}>
      {what}暂时没读到
    </RetryNotice>
  )
}
