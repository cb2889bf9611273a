import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { writingAdminApi } from '#service/api/writingAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { FilterBar, FilterSelect } from '../shared/FilterBar.tsx'
import { GradeStatistics } from './GradeStatistics.tsx'
import { WRITING_GRADE_WINDOWS } from './gradeStats.ts'

export function WritingGradeAdminPage() {
  const [days, setDays] = useState(90)
  const [promptVersion, setPromptVersion] = useState('')
  const stats = useAsyncData(() => writingAdminApi.stats({ days, promptVersion }), [days, promptVersion])

  const counts = new Map(stats.data?.versions.map((version) => [version.promptVersion, version.n]))
  // A window without the chosen version must not make the select say that all versions are shown.
  if (promptVersion && !counts.has(promptVersion)) counts.set(promptVersion, 0)
  const versions = [...counts].map(([value, n]) => ({ value, label: `${value}（${n} 条）` }))

  return (
    <ConsoleFrame
      title="作文评分分布"
      badge="看的是「分数还分得开吗」—— 一类文占比过高、或大量记录挤在同一个分， 说明评分没在区分文章，而不是学生水平都一样。"
      actions={
        <Button disabled={stats.loading} onClick={stats.reload}>
          {stats.loading ? '刷新中…' : '刷新'}
        </Button>
      }
    >
      <FilterBar>
        <Segmented label="时间范围" options={WRITING_GRADE_WINDOWS} value={days} onChange={setDays} />
        <FilterSelect
          bare
          caption="模板版本"
          value={promptVersion}
          onChange={setPromptVersion}
          options={[{ value: '', label: '全部模板版本' }, ...versions]}
        />
      </FilterBar>
      {stats.error ? (
        <LoadErrorState message={stats.error} onRetry={stats.reload} />
      ) : stats.data ? (
        <>
          <GradeStatistics stats={stats.data} />
          {stats.data.totals.records === 0 && (
            <EmptyState title="这个窗口里还没有评分记录" description="换一个时间范围，或先在学生端评一次作文。" />
          )}
        </>
      ) : (
        <LoadingState label="读评分分布…" />
      )}
    </ConsoleFrame>
  )
}
