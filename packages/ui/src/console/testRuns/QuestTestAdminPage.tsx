import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type QuestTestRecord, type QuestTestRunResult, questTestApi } from '#service/api/questTestApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import entries from '../shared/entries.module.css'
import { FilterBar, FilterSelect } from '../shared/FilterBar.tsx'
import { formatLocalDateTime } from '../shared/times.ts'
import { ErrorLines, QuestTestDetail } from './QuestTestDetail.tsx'
import { placeText, reviewEvalText, shortId, shown, stepTexts } from './runTexts.ts'
import styles from './testRuns.module.css'
import { useTestChoice } from './useTestChoice.ts'

const USUAL_MASTERY = 50

const named = (none: string, list: { id: string; name: string }[]) => [
  { value: '', label: none },
  ...list.map(({ id, name }) => ({ value: id, label: name })),
]

const COLUMNS: Column<QuestTestRecord>[] = [
  { title: '时间', nowrap: true, cell: ({ createdAt }) => formatLocalDateTime(createdAt, { missing: '-' }) },
  { title: '学科/学年/考点', cell: placeText },
  { title: '答对', cell: ({ analyze }) => shown(analyze?.isCorrect) },
  { title: '审题聚合', cell: ({ analyze }) => <code>{reviewEvalText(analyze?.reviewEval)}</code> },
  { title: '耗时', right: true, cell: ({ totalMs }) => `${totalMs}ms` },
  {
    title: '状态',
    nowrap: true,
    cell: ({ ok, errors }) => (
      <span className={ok ? entries.good : entries.bad}>{ok ? '✓' : `${errors?.length ?? 0} 错误`}</span>
    ),
  },
]

export function QuestTestAdminPage() {
  const meta = useAsyncData(() => questTestApi.meta())
  const history = useAsyncData(() => questTestApi.history(10).catch(() => []))
  const choice = useTestChoice(meta.data ?? [])
  const [masteryScore, setMastery] = useState(USUAL_MASTERY)
  const [result, setResult] = useState<QuestTestRunResult | null>(null)
  const [openId, setOpenId] = useState<string | null>(null)
  const action = useAction()

  if (meta.loading) return <LoadingState label="加载知识树..." />
  if (meta.error) return <LoadErrorState message={meta.error} />

  const { subjectId, stageId, pointId, points } = choice
  const toggle = (id: string) => setOpenId(id === openId ? null : id)

  function run() {
    setResult(null)
    action.run(() => questTestApi.run({ knowledgeNodeId: pointId, masteryScore }), {
      failed: '运行失败: ',
      onDone: (outcome) => {
        setResult(outcome)
        history.reload()
      },
      // A long run outlasts its connection and is recorded all the same.
      onLost: history.refresh,
    })
  }

  const opener: Column<QuestTestRecord> = {
    title: <span className="sr-only">操作</span>,
    right: true,
    cell: ({ id }) => (
      <Button small aria-expanded={id === openId} onClick={() => toggle(id)}>
        {id === openId ? '收起' : '详情'}
      </Button>
    ),
  }

  return (
    <ConsoleFrame
      title="题目测试(无答案模拟学生)"
      badge="选学科/学年/考点后用现有出题逻辑生成题目;模拟学生仅能看到题干/选项/审题清单(不含答案),按真实流程独立作答;全过程记录用于排查问题。"
    >
      <Card>
        <FilterBar end={<Button onClick={history.reload}>刷新历史</Button>}>
          <FilterSelect
            bare
            caption="学科"
            value={subjectId}
            onChange={choice.chooseSubject}
            options={named('学科', meta.data ?? [])}
          />
          <FilterSelect
            bare
            caption="学年"
            disabled={!subjectId}
            value={stageId}
            onChange={choice.chooseStage}
            options={named('全部学年', choice.stages)}
          />
          <FilterSelect
            bare
            caption="考点"
            disabled={!subjectId && !stageId}
            value={pointId}
            onChange={choice.choosePoint}
            options={named(points.length ? `考点(${points.length})` : '考点', points)}
          />
          <div className={styles.mastery}>
            <span className="small" aria-hidden>
              掌握度
            </span>
            <NumberInput
              aria-label="掌握度"
              style={{ width: 80 }}
              min={0}
              max={100}
              value={masteryScore}
              onChange={(value) => setMastery(value ?? USUAL_MASTERY)}
            />
          </div>
          <Button tone="primary" busy={action.busy()} disabled={!pointId} onClick={run}>
            {action.busy() ? '测试运行中...' : '运行测试'}
          </Button>
        </FilterBar>
        <ActionNotice of={action} />
        {result && <RunResult result={result} open={result.runId === openId} onToggle={() => toggle(result.runId)} />}
      </Card>
      <Card title="历史测试记录">
        {!history.loaded ? (
          <LoadingState label="加载历史..." />
        ) : history.data?.length ? (
          <Table
            className={styles.history}
            columns={[...COLUMNS, opener]}
            rows={history.data}
            rowKey={({ id }) => id}
            below={({ id }) => id === openId && <OpenRecord id={id} />}
          />
        ) : (
          <p className="muted">暂无记录,先运行一次测试。</p>
        )}
      </Card>
    </ConsoleFrame>
  )
}

function OpenRecord({ id }: { id: string }) {
  const record = useAsyncData(() => questTestApi.detail(id), [id])
  return (
    // 查看详情 stands above the history, which may lie out of sight.
    <div ref={reveal} className={styles.opened}>
      {record.loading ? (
        <LoadingState label="加载详情..." />
      ) : record.current ? (
        <QuestTestDetail record={record.current} />
      ) : (
        <p className={entries.bad}>详情加载失败</p>
      )}
    </div>
  )
}

function RunResult({ result, open, onToggle }: { result: QuestTestRunResult; open: boolean; onToggle: () => void }) {
  const { ok, runId, totalMs, errors, summary } = result
  return (
    <div className={entries.inset} role="status">
      <div className="row">
        <b>
          本次测试 <span className={ok ? entries.good : entries.bad}>{ok ? '✓ 完成' : '✗ 有错误'}</span>
        </b>
        <span className="small">{`耗时 ${totalMs}ms · 记录 #${shortId(runId)}`}</span>
        <Button small className={entries.end} onClick={onToggle}>
          {open ? '收起详情' : '查看详情'}
        </Button>
      </div>
      <p>考点: {[summary?.subject, summary?.stage, summary?.knowledgePoint].map(shown).join(' / ')}</p>
      <p>{`答对: ${shown(summary?.isCorrect)} · 思路: ${shown(summary?.reasoningLevel)} · 审题聚合: ${reviewEvalText(summary?.reviewEval) || '-'}`}</p>
      <ErrorLines errors={errors} />
      <p className="small">各步耗时: {stepTexts(summary?.steps).join(' · ')}</p>
    </div>
  )
}
