import { useState } from 'react'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'

export interface Paging {
  /** From 1. */
  page: number
  pages: number
  total: number
  setPage(page: number): void
}

interface PagedOptions {
  pageSize: number
  /** A page that has come to lie past the last one is left for the last. */
  stepsBack?: boolean
}

export const pageCount = (total: number, pageSize: number): number => Math.max(1, Math.ceil(total / pageSize))

/**
 * One page of a list at a time. Everything that `load` reads belongs into `filters` (plain data, compared by content);
 * other filters or another page size lead to the first page. Only the latest answer counts.
 */
export function usePagedList<Answer extends { total?: number }>(
  load: (wanted: { page: number; pageSize: number; offset: number }) => Promise<Answer>,
  filters: unknown,
  { pageSize, stepsBack = true }: PagedOptions,
): AsyncData<Answer> & Paging {
  const query = JSON.stringify([filters, pageSize])
  const [place, setPlace] = useState({ query, page: 1 })
  if (place.query !== query) setPlace({ query, page: 1 })
  const page = place.query === query ? place.page : 1
  const setPage = (next: number) => setPlace({ query, page: next })

  // biome-ignore lint/correctness/useExhaustiveDependencies: `query` stands for all that `load` reads
  const list = useAsyncData(() => load({ page, pageSize, offset: (page - 1) * pageSize }), [query, page])
  const total = list.data?.total ?? 0
  const pages = pageCount(total, pageSize)
  if (stepsBack && list.current && page > pages) setPage(pages)

  return { ...list, page, pages, total, setPage }
}
