import { useState } from 'react'
import type { AsyncData } from '#kit/data/useAsyncData.ts'

/** The last answer, also while the next one loads; but a failure takes it away for good. */
export function useUnlessFailed<T>({ data, error }: AsyncData<T>): T | null {
  const [dropped, setDropped] = useState<T | null>(null)
  if (error && dropped !== data) setDropped(data)
  return error || data === dropped ? null : data
}
