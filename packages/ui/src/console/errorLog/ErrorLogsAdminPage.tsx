import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { isReplyLost } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type ErrorLogFilters, errorLogsApi } from '#service/api/errorLogsApi.ts'
import { readable } from '#service/unreadable.ts'
import { ConsoleFrame, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { ResolveBar } from '../shared/ResolveBar.tsx'
import { StatTile, Tiles } from '../shared/Tiles.tsx'
import { useGrowingList } from '../shared/useGrowingList.ts'
import { useSelection } from '../shared/useSelection.ts'
import { ErrorCards } from './ErrorCards.tsx'
import { ERROR_LOG_KIND_LABELS, REQUEST_METHODS } from './errorLog.ts'

const KINDS = optionsOf(ERROR_LOG_KIND_LABELS, '全部类型')
const METHODS = [{ value: '', label: '全部方法' }, ...REQUEST_METHODS]

/** The summary comes with the first batch only. */
async function readBatch(filters: ErrorLogFilters) {
  const [rows, summary] = await Promise.all([
    errorLogsApi.list(filters).then(readable),
    filters.offset ? null : errorLogsApi.summary(),
  ])
  return { rows: rows ?? [], summary }
}

export function ErrorLogsAdminPage() {
  const action = useAction()
  const [from, setFrom] = useState('')
  const [to, setTo] = useState('')
  const [status, setStatus] = useState('')
  const [path, setPath] = useState('')
  const [kind, setKind] = usePersistentState('admin.errorLogs.kind', '')
  const [method, setMethod] = usePersistentState('admin.errorLogs.method', '')
  const [onlyUnresolved, setOnlyUnresolved] = usePersistentState('admin.errorLogs.onlyUnresolved', true)

  // The times go as typed, without a zone: the backend reads them as Beijing time.
  const narrowing = { from, to, status: status.trim(), kind, path: path.trim(), method }
  const isNarrowed = Object.values(narrowing).some(Boolean)
  const filters = { ...narrowing, resolved: onlyUnresolved ? 'false' : undefined }
  const list = useGrowingList((wanted) => readBatch({ ...filters, ...wanted }), filters, {
    notices: action,
    idOf: (entry) => entry._id,
  })
  const selection = useSelection(list.rows.map((entry) => entry._id))
  const summary = list.first?.summary

  const resolve = async (ids: string[], resolved: boolean) => {
    const outcome = await errorLogsApi.resolve(ids, resolved).catch(async (failure) => {
      // The marks may have been set all the same.
      if (isReplyLost(failure)) await list.reload()
      throw failure
    })
    selection.clear()
    await list.reload()
    return outcome
  }

  return (
    <ConsoleFrame title="错误日志" badge="全部 HTTP 4xx/5xx 与未捕获异常 · 全局异常过滤器自动落库" notices={action}>
      <Tiles>
        <StatTile label="累计错误" value={summary?.total ?? 0} />
        <StatTile label="今日错误" value={summary?.todayTotal ?? 0} />
        <StatTile label="未解决" value={summary?.unresolvedTotal ?? 0} accent framed />
        <StatTile label="今日未解决" value={summary?.unresolvedToday ?? 0} />
      </Tiles>
      <Card>
        <FilterBar
          end={
            <>
              <Button tone="soft" onClick={list.reload}>
                查询
              </Button>
              <Button onClick={list.reload}>刷新</Button>
            </>
          }
        >
          <FilterInput type="datetime-local" aria-label="开始时间" value={from} onChange={setFrom} />
          <span className="muted">至</span>
          <FilterInput type="datetime-local" aria-label="结束时间" value={to} onChange={setTo} />
          <FilterInput placeholder="状态码(如 404/500)" width={160} value={status} onChange={setStatus} />
          <FilterSelect bare caption="类型" options={KINDS} value={kind} onChange={setKind} />
          <FilterSelect bare caption="方法" options={METHODS} value={method} onChange={setMethod} />
          <FilterInput placeholder="路径关键字(如 /api/v1/questions)" width={280} value={path} onChange={setPath} />
          <Checkbox checked={onlyUnresolved} onChange={({ target }) => setOnlyUnresolved(target.checked)}>
            只显示未解决
          </Checkbox>
        </FilterBar>
      </Card>
      {list.loading ? (
        <SkeletonBox />
      ) : list.rows.length === 0 ? (
        <Card>
          <p className="state-box">
            {isNarrowed
              ? `当前筛选条件下没有${onlyUnresolved ? '未解决的' : ''}错误日志`
              : onlyUnresolved
                ? '没有未解决的错误日志(👌 干净)'
                : '暂无错误日志'}
          </p>
        </Card>
      ) : (
        <>
          <ResolveBar selection={selection} listed={list.rows.length} action={action} onResolve={resolve} />
          <ErrorCards entries={list.rows} selection={selection} />
          {list.hasMore && (
            <Button busy={list.loadingMore} onClick={list.loadMore}>
              {list.loadingMore ? '加载中…' : `加载更多(已显示 ${list.rows.length} 条)`}
            </Button>
          )}
        </>
      )}
    </ConsoleFrame>
  )
}
