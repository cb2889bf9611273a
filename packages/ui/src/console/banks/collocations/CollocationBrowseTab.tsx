import { useEffect, useRef, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { grouped } from '#kit/format.ts'
import { type CollocationBankItem, collocationsAdminApi } from '#service/api/collocationsAdminApi.ts'
import { Pager } from '../../shared/Pager.tsx'
import styles from '../banks.module.css'
import { FilterCard, pagingOf } from '../FilterCard.tsx'
import { Opener, Titled } from '../pieces.tsx'
import type { BankQuery } from '../useBankQuery.ts'
import { CollocationDetailCard, ToneTag } from './CollocationDetailCard.tsx'
import { COLLOCATION_FILTERS, COLLOCATION_SORT, type CollocationBankQuery, sortExamLevels } from './collocationQuery.ts'

const NO_HITS = '换个关键词或清空筛选再试。中文搜索只匹配释义字段，无释义的条目搜不到（可按「无中文释义」筛出来看）。'
const NO_BANK = '库里一条都没有 —— 若当前是「本地库」，说明本机没灌 en_collocations（97,980 条在云端生产）。'

const muted = (text: string | number) => <span className="muted">{text}</span>

const columnsOf = (open: (phrase: string) => void): Column<CollocationBankItem>[] => [
  {
    title: '搭配',
    nowrap: true,
    cell: ({ phrase, hasSense, rewritten }) => (
      <>
        <Opener onClick={() => open(phrase)}>
          <code>{phrase}</code>
        </Opener>{' '}
        {!hasSense && (
          <ToneTag tone="danger" title="无中文释义 ⇒ 不进标注池：扫文本与搜词库都不会把它列出来">
            无释义·扫不到
          </ToneTag>
        )}{' '}
        {rewritten && <ToneTag title="v3 手工改写过的释义（降低与来源词典的字面相似度）">已改写</ToneTag>}
      </>
    ),
  },
  { title: <Titled tip="词数（2—5）；匹配时长搭配优先">n</Titled>, cell: ({ n }) => muted(n) },
  {
    title: <Titled tip="中心词：Word Atlas 用其中心词，否则退回首词">中心词</Titled>,
    cell: ({ head }) => muted(head || '—'),
  },
  {
    title: '中文释义',
    cell: ({ senses }) => <span className={styles.senses}>{senses?.join('；') || muted('—')}</span>,
  },
  { title: '学段', nowrap: true, cell: ({ examLevels }) => muted(sortExamLevels(examLevels).join(' · ') || '—') },
  {
    title: <Titled tip="BNC2014 语料频次；0 = 语料里没命中（多为词典独有条目）">频次</Titled>,
    right: true,
    cell: ({ freq }) => grouped(freq),
  },
  {
    title: <Titled tip="搭配强度 log2(f12·N/(f1·f2))；空 = 无语料证据">PMI</Titled>,
    right: true,
    cell: ({ pmi }) => pmi?.toFixed(1) ?? muted('—'),
  },
  {
    title: <Titled tip="全站有多少学生的搭配本里有这一条">收录</Titled>,
    right: true,
    cell: ({ collectors }) => collectors || muted(0),
  },
]

export function CollocationBrowseTab({ bank }: { bank: BankQuery<CollocationBankQuery> }) {
  const { query, isFiltered } = bank
  const list = useAsyncData(() => collocationsAdminApi.items({ ...query }), [query])
  /** A new object at every click, which reads the phrase anew. */
  const [opened, setOpened] = useState<{ phrase: string } | null>(null)
  const detail = useAsyncData(async () => opened && collocationsAdminApi.detail(opened.phrase), [opened])
  const open = (phrase: string) => setOpened({ phrase })
  // The card lies under fifty rows. It is brought into view with its answer, not when it comes back with the rows.
  const card = useRef<HTMLElement>(null)
  useEffect(() => {
    if (opened && !detail.loading) reveal(card.current)
  }, [opened, detail.loading])

  // A failure takes the rows away for good: they may answer another query.
  const [dropped, setDropped] = useState(list.data)
  if (list.error && dropped !== list.data) setDropped(list.data)
  const found = list.data === dropped ? null : list.data
  const rows = found?.items ?? []
  const paging = pagingOf(bank, found?.total)

  function results() {
    if (list.error) return <LoadErrorState message={list.error} onRetry={list.reload} />
    if (!found) return <LoadingState label="正在查词库…" />
    if (rows.length === 0) return <EmptyState title="没有命中任何搭配" description={isFiltered ? NO_HITS : NO_BANK} />
    return (
      <>
        <Card className={styles.list}>
          <Table
            columns={columnsOf(open)}
            rows={rows}
            rowKey={({ phrase }) => phrase}
            rowClass={({ phrase }) => phrase === opened?.phrase && styles.selected}
            onRowClick={({ phrase }) => open(phrase)}
          />
          <Pager of={paging} />
        </Card>
        {opened && (
          <CollocationDetailCard
            ref={card}
            phrase={opened.phrase}
            detail={detail}
            onOpen={open}
            onClose={() => setOpened(null)}
          />
        )}
      </>
    )
  }

  return (
    <>
      <FilterCard
        bank={bank}
        placeholder="搜搭配 / 中文释义（如 take care、照顾、放弃）"
        filters={COLLOCATION_FILTERS}
        sort={COLLOCATION_SORT}
        total={paging.total}
        onRefresh={list.reload}
      >
        {query.sort === 'pmi' && (
          <p className="small">
            {'🔴 PMI 只衡量「两个词黏得紧不紧」，与是否适合教学无关 —— 高 PMI、极低频的多是术语/专名 （实测榜首：'}
            <code>female genital mutilation</code>、<code>grievous bodily harm</code>
            {'）。 判断一条能不能用，同时看「频次」与「有无释义」。'}
          </p>
        )}
      </FilterCard>
      {results()}
    </>
  )
}
