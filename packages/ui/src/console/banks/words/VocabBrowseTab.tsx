import { useEffect, useEffectEvent, useState } from 'react'
import { labelIn } from '#domain/lookup.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { type VocabBankItem, vocabularyAdminApi } from '#service/api/vocabularyAdminApi.ts'
import { ADMIN_TARGET } from '#service/identity.ts'
import { Pager } from '../../shared/Pager.tsx'
import styles from '../banks.module.css'
import { FilterCard, pagingOf, QuerySelect } from '../FilterCard.tsx'
import { Opener, Titled } from '../pieces.tsx'
import type { BankQuery } from '../useBankQuery.ts'
import { WordPanel } from './VocabWordDetail.tsx'
import { stageLabel, VOCAB_POS_LABELS } from './wordBank.ts'
import { PAGE_SIZE, type VocabBankQuery, WORD_FILTERS, WORD_SORT } from './wordQuery.ts'

const NO_HITS = {
  cloud: '云端库里没有命中项。试试清空筛选，或确认词库是否已导入（scripts/seed-vocabulary）。',
  local: '本地测试库没有词条。切换到「云端」接口目标可看生产词库（管理端顶部「接口目标」）。',
}
const SHORT_SOURCES = { seed: '种子', dynamic: '动态', pseudo: '假词' }

const columnsOf = (open: (row: VocabBankItem) => void): Column<VocabBankItem>[] => [
  {
    title: '单词',
    nowrap: true,
    cell: (row) => (
      <>
        <Opener onClick={() => open(row)}>{row.word}</Opener>
        {row.status === 'disabled' && <small className={styles.bad}> 停用</small>}
        <p className="small">
          {row.phonetic || '无音标'}
          {row.lemma && row.lemma !== row.word && ` · 元 ${row.lemma}`}
          {Boolean(row.formsCount) && ` · 变形 ${row.formsCount}`}
        </p>
      </>
    ),
  },
  {
    title: '释义',
    cell: ({ meaning }) => (
      <span className={`${styles.oneLine} ${meaning ? '' : styles.bad}`} title={meaning}>
        {meaning || '（缺释义）'}
      </span>
    ),
  },
  { title: '词性', nowrap: true, cell: ({ pos }) => labelIn(VOCAB_POS_LABELS, pos) },
  { title: '学段', nowrap: true, cell: ({ level }) => stageLabel(level) },
  { title: <Titled tip="词频档：1 最常见（1–8）">频</Titled>, cell: ({ frequency }) => frequency },
  { title: <Titled tip="难度 1–5">难</Titled>, cell: ({ difficulty }) => difficulty },
  {
    title: '来源',
    nowrap: true,
    cell: ({ source }) => (
      <span className={source === 'dynamic' ? styles.violet : undefined}>{labelIn(SHORT_SOURCES, source)}</span>
    ),
  },
  {
    title: <Titled tip="词素标注段数 / 挂载考点数">标注</Titled>,
    cell: ({ morphemeCount, kpCount }) => `${morphemeCount ?? 0}/${kpCount ?? 0}`,
  },
]

export function VocabBrowseTab({ bank }: { bank: BankQuery<VocabBankQuery> }) {
  const { query, change } = bank
  const content = JSON.stringify(query, Object.keys(query).sort())
  // biome-ignore lint/correctness/useExhaustiveDependencies: a query that equals the last one loads nothing
  const list = useAsyncData(() => vocabularyAdminApi.items({ ...query }), [content])
  /** Every click opens the word anew. */
  const [opened, setOpened] = useState<{ id: string; clicks: number } | null>(null)
  const open = async ({ id }: VocabBankItem) => {
    if (await settleUnsaved()) setOpened({ id, clicks: (opened?.clicks ?? 0) + 1 })
  }
  const rows = list.data?.items ?? []
  const paging = pagingOf(bank, list.data?.total)
  // A corrected word may have been the last one on the last page of a list of gaps.
  const isPastEnd = list.current !== null && paging.page > paging.pages
  const stepBack = useEffectEvent(() => paging.setPage(paging.pages))
  useEffect(() => {
    if (isPastEnd) stepBack()
  }, [isPastEnd])

  const tick = (key: 'hasMorphemes' | 'hasKp', label: string) => (
    <Checkbox
      key={key}
      checked={query[key] === true}
      onChange={({ target }) => change({ [key]: target.checked || undefined })}
    >
      {label}
    </Checkbox>
  )
  return (
    <>
      <FilterCard
        bank={bank}
        placeholder="搜单词 / 词元 / 中文释义（如 apple、苹果、放弃）"
        filters={WORD_FILTERS}
        ticks={[tick('hasMorphemes', '有词素'), tick('hasKp', '已挂考点')]}
        sort={WORD_SORT}
        total={paging.total}
        onRefresh={list.reload}
      />
      <div className={styles.beside}>
        <Card className={styles.list}>
          {list.initialLoading && <LoadingState />}
          {list.error && <LoadErrorState message={list.error} onRetry={list.reload} />}
          {list.data && !list.error && rows.length === 0 && (
            <EmptyState title="没有符合条件的词条" description={NO_HITS[ADMIN_TARGET]} />
          )}
          {rows.length > 0 && (
            <Table
              columns={columnsOf(open)}
              rows={rows}
              rowKey={({ id }) => id}
              rowClass={({ id }) => id === opened?.id && styles.selected}
              onRowClick={open}
            />
          )}
          {paging.total > query.pageSize && (
            <Pager of={paging} label={null}>
              <QuerySelect bank={bank} choice={PAGE_SIZE} />
            </Pager>
          )}
        </Card>
        {opened ? (
          <WordPanel key={opened.clicks} id={opened.id} onChanged={list.reload} />
        ) : (
          <Card className={styles.panel}>
            <p className="small">
              点左侧任一行查看单词详情：释义、词素拆解、挂载考点、跨学段同词、学生掌握汇总，并可直接修正。
            </p>
          </Card>
        )}
      </div>
    </>
  )
}
