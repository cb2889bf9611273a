import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type QuestionVersionHistory, questionBankApi } from '#service/api/questionBankApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import entries from '../shared/entries.module.css'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { BANK_ACTION_LABELS, QUESTION_BANK_TABS } from './bankVersions.ts'
import { SnapshotEntry } from './SnapshotEntry.tsx'
import { VersionHistory } from './VersionHistory.tsx'

const KINDS = [
  { value: '', label: '全部' },
  ...Object.entries(BANK_ACTION_LABELS).map(([value, label]) => ({ value, label: `${label}（${value}）` })),
]

const INTRODUCTION = (
  <>
    {'ADR-142 三层分离：单题 '}
    <b>revisionSeq + revisions[] diff</b>
    {'（A 层）· 状态流 '}
    <b>statusHistory[]</b>
    {'（B 层， 不进版本号）· 批量动作账本 '}
    <b>question_bank_snapshots</b>（C 层）。本页只读。
  </>
)

export function QuestionBankAdminPage() {
  const [tab, setTab] = usePersistentState('admin.questionBank.tab', 'snapshots')
  const [act, setAct] = useState('')
  const ledger = useAsyncData(() => questionBankApi.snapshots({ act: act || undefined, limit: 100 }), [act])
  const [openId, setOpenId] = useState<string | null>(null)
  const [typedId, setTypedId] = useState('')
  const [history, setHistory] = useState<QuestionVersionHistory | null>(null)
  const query = useAction()

  const snapshots = ledger.data ?? []
  const questionId = typedId.trim()

  function lookUp() {
    if (!questionId) return
    setHistory(null)
    query.run(() => questionBankApi.questionVersions(questionId), { reads: true, onDone: setHistory })
  }

  return (
    <ConsoleFrame title="题库版本" badge={INTRODUCTION}>
      <Tabs label="题库版本" tabs={QUESTION_BANK_TABS} value={tab} onChange={setTab} />
      {tab === 'versions' ? (
        <>
          <Card>
            <FilterBar>
              <FilterInput
                placeholder="题目 _id（24 位十六进制）"
                width={250}
                value={typedId}
                onChange={setTypedId}
                onEnter={lookUp}
              />
              <Button tone="primary" busy={query.busy()} disabled={!questionId} onClick={lookUp}>
                {query.busy() ? '查询中…' : '查询'}
              </Button>
            </FilterBar>
            <ActionNotice of={query} />
          </Card>
          {history && <VersionHistory history={history} />}
        </>
      ) : (
        <Card>
          <FilterBar end={<span className="small">共 {snapshots.length} 条（最多 100）</span>}>
            <FilterSelect caption="动作类型" value={act} onChange={setAct} options={KINDS} />
            <Button onClick={ledger.reload}>刷新</Button>
          </FilterBar>
          {ledger.loading && <p className="muted">加载中…</p>}
          {ledger.error && <Notice tone="bad">{inPlainWords(ledger.error)}</Notice>}
          {!ledger.loading && !ledger.error && snapshots.length === 0 && (
            <p className="muted">
              {'暂无批量动作记录。基线（`bank-YYYYMMDD-01`）由 `scripts/bank-baseline.cjs --write` 登记。'}
            </p>
          )}
          <ul className={entries.list}>
            {snapshots.map((snapshot) => {
              const open = snapshot.snapshotId === openId
              const toggle = () => setOpenId(open ? null : snapshot.snapshotId)
              return <SnapshotEntry key={snapshot.snapshotId} snapshot={snapshot} open={open} onToggle={toggle} />
            })}
          </ul>
        </Card>
      )}
    </ConsoleFrame>
  )
}
