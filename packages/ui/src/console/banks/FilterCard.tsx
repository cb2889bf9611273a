import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { grouped } from '#kit/format.ts'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { pageCount } from '../shared/usePagedList.ts'
import type { BankQuery, BaseQuery, Choice } from './useBankQuery.ts'

const SEARCH_PAUSE_MS = 350

interface QuerySelectProps<Query extends BaseQuery> {
  bank: BankQuery<Query>
  choice: Choice<Query>
}

export function QuerySelect<Query extends BaseQuery>({ bank, choice }: QuerySelectProps<Query>) {
  const { key, caption, options, labelOf = String, valueIn, patchOf } = choice
  const value = valueIn(bank.query)
  const isOffered = options.some((option) => (typeof option === 'string' ? option : option.value) === value)
  return (
    <FilterSelect
      remember
      data-mem-key={key}
      caption={caption}
      value={value}
      options={isOffered ? options : [...options, { value, label: labelOf(value) }]}
      onChange={(chosen) => bank.change(patchOf(chosen))}
    />
  )
}

export const pagingOf = <Query extends BaseQuery>({ query, change }: BankQuery<Query>, total = 0) => ({
  page: query.page,
  pages: pageCount(total, query.pageSize),
  total,
  setPage: (page: number) => change({ page }),
})

interface FilterCardProps<Query extends BaseQuery> {
  bank: BankQuery<Query>
  placeholder: string
  filters: readonly Choice<Query>[]
  /** Stand between the filters and the sort order. */
  ticks?: ReactNode
  sort: Choice<Query>
  total: number | undefined
  onRefresh: () => void
  children?: ReactNode
}

export function FilterCard<Query extends BaseQuery>(props: FilterCardProps<Query>) {
  const { bank, placeholder, filters, ticks, sort, onRefresh, children } = props
  const { query, isFiltered, change, restart } = bank
  const { page, pages, total } = pagingOf(bank, props.total)
  const [text, setText] = useState(query.q ?? '')

  const search = () => change({ q: text.trim() || undefined })
  const searchIfNew = useEffectEvent((typed: string) => typed.trim() !== (query.q ?? '') && search())
  useEffect(() => {
    const timer = setTimeout(() => searchIfNew(text), SEARCH_PAUSE_MS)
    return () => clearTimeout(timer)
  }, [text])

  function clear() {
    setText('')
    restart({ pageSize: query.pageSize })
  }

  return (
    <Card>
      <FilterBar>
        <FilterInput width={360} placeholder={placeholder} value={text} onChange={setText} onEnter={search} />
        {filters.map((choice) => (
          <QuerySelect key={choice.key} bank={bank} choice={choice} />
        ))}
        {ticks}
        <QuerySelect bank={bank} choice={sort} />
        <Button onClick={onRefresh}>刷新</Button>
        {isFiltered && <Button onClick={clear}>清空筛选</Button>}
      </FilterBar>
      <p className="small" role="status">
        命中 {grouped(total)} 条{isFiltered && '（已筛选）'} · 第 {page} / {pages} 页
      </p>
      {children}
    </Card>
  )
}
