import type { ReactNode } from 'react'
import { DrawingGuard } from './DrawingGuard.tsx'
import { inPlainWords } from './errorText.ts'
import { RetryNotice } from './RetryNotice.tsx'
import { LoadErrorState, LoadingState } from './StateBoxes.tsx'
import type { AsyncData } from './useAsyncData.ts'

interface LoadedProps<T> {
  of: AsyncData<T>
  /** Of the loading box. */
  label?: string
  /** Every reload shows the loading box, and its failure the error box. Not around anything that is typed. */
  blank?: boolean
  children: (data: T) => ReactNode
}

/** Shows the state boxes until the data stands. From then on the children stay, also when a reload fails. */
export function Loaded<T>({ of, label, blank, children }: LoadedProps<T>) {
  const { error, loading, loaded, stale, reload } = of
  if (!loaded || stale || (blank && (loading || error))) {
    return error ? <LoadErrorState message={error} onRetry={reload} /> : <LoadingState label={label} />
  }
  return (
    <>
      {error && (
        <RetryNotice tone="warn" reveal onRetry={reload}>
          刷新失败,显示的是之前的内容:{inPlainWords(error)}
        </RetryNotice>
      )}
      <DrawingGuard of={of.data} loading={loading} onRetry={reload}>
        <Drawn data={of.data as T}>{children}</Drawn>
      </DrawingGuard>
    </>
  )
}

/** A component of its own, so that its failure is the guard's and not that of the page. */
const Drawn = <T,>({ data, children }: { data: T; children: (data: T) => ReactNode }) => children(data)
