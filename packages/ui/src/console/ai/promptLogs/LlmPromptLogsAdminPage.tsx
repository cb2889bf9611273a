import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { ConsoleFrame, SkeletonBox } from '../../shared/ConsoleFrame.tsx'
import { FilterBar } from '../../shared/FilterBar.tsx'
import { formatLogStamp } from '../../shared/times.ts'
import { QuestionView, SceneView } from './groups.tsx'
import { Explanation, Summary } from './overview.tsx'
import { AutoRefresh, usePromptLog } from './usePromptLog.ts'

type View = 'questions' | 'unscoped'

const COUNTS = [5, 10, 20, 50].map((value) => ({ value, label: value }))

export function LlmPromptLogsAdminPage() {
  const [count, setCount] = useState(10)
  const [refreshesItself, setRefreshesItself] = useState(true)
  const [onlyWithPrompt, setOnlyWithPrompt] = useState(false)
  const { snapshot, summary, loading, reload, refresh } = usePromptLog(count)
  const { questions = [], scenes = [], failure, sceneFailure, at } = snapshot ?? {}

  // Once there is a view, by a click or for want of questions, only a click changes it.
  const [settledView, setView] = useState<View | null>(null)
  if (!settledView && questions.length === 0 && scenes.length > 0) setView('unscoped')
  const view = settledView ?? 'questions'
  const hasRecords = questions.length > 0 || scenes.length > 0

  return (
    <ConsoleFrame title="LLM 提示词溯源">
      {refreshesItself && <AutoRefresh key={count} refresh={refresh} />}
      <Explanation retentionDays={summary?.retentionDays} />
      {summary && <Summary summary={summary} />}
      {!snapshot && <SkeletonBox />}
      {failure && <Notice tone="bad">读取失败：{failure}</Notice>}
      {snapshot && !failure && !hasRecords && (
        <Card>
          <p className="state-box">
            {
              '暂无记录。提示词留档从本功能上线后开始生效；出题/审题/判题/六层解析任一次 LLM 调用都会落一条， 写作/阅读/拍照/手写题这类不产生题目的调用也会落一条（在「非题目调用」选项卡）。'
            }
          </p>
        </Card>
      )}
      {hasRecords && (
        <>
          <Tabs<View>
            label="记录分区"
            tabs={[
              { value: 'questions', label: `题目分区 · ${questions.length} 组` },
              { value: 'unscoped', label: `非题目调用 · ${scenes.length} 个场景` },
            ]}
            value={view}
            onChange={setView}
          />
          <FilterBar end={<span className="small">快照 {formatLogStamp(at)}</span>}>
            {view === 'questions' && (
              <>
                <span aria-hidden>题数</span>
                <Segmented label="题数" options={COUNTS} value={count} onChange={setCount} />
              </>
            )}
            <Button busy={loading} onClick={reload}>
              {loading ? '刷新中…' : '刷新'}
            </Button>
            <Checkbox checked={refreshesItself} onChange={({ target }) => setRefreshesItself(target.checked)}>
              自动刷新
            </Checkbox>
            <Checkbox checked={onlyWithPrompt} onChange={({ target }) => setOnlyWithPrompt(target.checked)}>
              仅看有提示词的
            </Checkbox>
          </FilterBar>
          {view === 'questions' ? (
            <QuestionView groups={questions} onlyWithPrompt={onlyWithPrompt} />
          ) : (
            <SceneView groups={scenes} onlyWithPrompt={onlyWithPrompt} failure={sceneFailure} />
          )}
        </>
      )}
    </ConsoleFrame>
  )
}
