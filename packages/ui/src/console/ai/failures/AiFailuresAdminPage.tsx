import { useEffect, useReducer, useState } from 'react'
import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { inPlainWords, isReplyLost } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { isOlderThanWeek, WeekFold } from '#kit/widgets/WeekFold.tsx'
import {
  type AiFailureFilters,
  type AiFailureRecord,
  type AiFailureSummary,
  aiFailuresApi,
} from '#service/api/aiFailuresApi.ts'
import { AI_FAILURE_CATEGORY_LABELS } from '#service/api/aiLabels.ts'
import { readable } from '#service/unreadable.ts'
import { ConsoleFrame, SkeletonBox } from '../../shared/ConsoleFrame.tsx'
import { FilterBar, FilterInput, FilterSelect } from '../../shared/FilterBar.tsx'
import { ResolveBar } from '../../shared/ResolveBar.tsx'
import { StatTile, Tiles } from '../../shared/Tiles.tsx'
import { type Selection, useSelection } from '../../shared/useSelection.ts'
import styles from '../ai.module.css'
import { FailureCard } from './FailureCard.tsx'
import { CATEGORY_OPTIONS, FAILURE_PROVIDER_LABELS, failureKindBadge, sceneOptions } from './failures.ts'

const SOURCES = optionsOf({ llm: '传输层(LLM 调用)', biz: '业务链路' }, '全部来源')
const PROVIDERS = optionsOf(FAILURE_PROVIDER_LABELS, '全部提供商')

async function readLog(filters: AiFailureFilters) {
  const [records, summary] = await Promise.all([
    aiFailuresApi.list({ ...filters, limit: 100 }).then(readable),
    aiFailuresApi.summary(),
  ])
  return { records: records ?? [], summary }
}

export function AiFailuresAdminPage() {
  const [source, setSource] = usePersistentState('admin.aiFailures.source', '')
  const [scene, setScene] = usePersistentState('admin.aiFailures.scene', '')
  const [code, setCode] = usePersistentState('admin.aiFailures.code', '')
  const [provider, setProvider] = usePersistentState('admin.aiFailures.provider', '')
  const [onlyUnresolved, setOnlyUnresolved] = usePersistentState('admin.aiFailures.onlyUnresolved', true)
  const [model, setModel] = useState('')
  const [kp, setKp] = useState('')
  const isNarrowed = [source, scene, code, provider, model.trim(), kp.trim()].some(Boolean)
  // A new round counts as loading at once, so the outcome of a mark never shows before the list that follows it.
  const [round, nextRound] = useReducer((count) => count + 1, 0)
  const unresolved = onlyUnresolved ? '1' : undefined

  const log = useAsyncData(
    () => readLog({ source, scene, code, provider, model: model.trim(), kp: kp.trim(), unresolved }),
    [source, scene, code, provider, model, kp, unresolved, round],
  )
  const summary = log.data?.summary
  const records = log.error ? [] : (log.data?.records ?? [])
  const selection = useSelection(records.map(({ _id }) => _id))
  const action = useAction()
  const { tell } = action
  useEffect(() => tell(null), [source, scene, code, provider, model, kp, unresolved, tell])

  const loadAgain = () => {
    tell(null)
    nextRound()
  }
  const resolveSelected = async (ids: string[], resolved: boolean) => {
    const outcome = await aiFailuresApi.resolve(ids, resolved).catch((failure) => {
      // The marks may have been set all the same.
      if (isReplyLost(failure)) log.refresh()
      throw failure
    })
    selection.clear()
    nextRound()
    return outcome
  }

  return (
    <ConsoleFrame
      title="AI 失败记录"
      badge="统一总表:传输层归因(供应商/模型/限流·超时·配额)＋ 业务链路(出题校验/判分链/拍照/反馈/教学图)"
      notices={log.loading ? undefined : action}
    >
      {log.error && (
        <Notice tone="bad" reveal>
          加载失败: {inPlainWords(log.error)}
        </Notice>
      )}
      <FailureSummary summary={summary} />
      <Card>
        <FilterBar end={<Button onClick={loadAgain}>刷新</Button>}>
          <FilterSelect bare caption="来源" options={SOURCES} value={source} onChange={setSource} />
          <FilterSelect
            bare
            caption="链路"
            options={[{ value: '', label: '全部链路' }, ...sceneOptions(summary)]}
            value={scene}
            onChange={setScene}
          />
          <FilterSelect bare caption="失败类别" options={CATEGORY_OPTIONS} value={code} onChange={setCode} />
          <FilterSelect bare caption="提供商" options={PROVIDERS} value={provider} onChange={setProvider} />
          <FilterInput placeholder="模型名(如 deepseek-v4-flash)" width={240} value={model} onChange={setModel} />
          <FilterInput placeholder="考点(如 因式分解)" value={kp} onChange={setKp} />
          <Checkbox
            data-vl-aifail-only-unresolved="1"
            checked={onlyUnresolved}
            onChange={({ target }) => setOnlyUnresolved(target.checked)}
          >
            只显示未解决
          </Checkbox>
          <Button tone="soft" onClick={loadAgain}>
            查询 {records.length} 条
          </Button>
        </FilterBar>
      </Card>
      {log.loading && <SkeletonBox />}
      {!log.loading && !log.error && records.length === 0 && (
        <Card>
          <p className="state-box">
            {isNarrowed
              ? `当前筛选条件下没有${onlyUnresolved ? '未解决的' : ''}失败记录`
              : onlyUnresolved
                ? '没有未解决的失败记录(👌 干净)'
                : '暂无失败记录'}
          </p>
        </Card>
      )}
      {!log.loading && records.length > 0 && (
        <>
          <ResolveBar
            selection={selection}
            listed={records.length}
            action={action}
            onResolve={resolveSelected}
            allLabel="全选本页"
          >
            <span className="small">「已解决」只是视图过滤依据,不删除记录(业务链路表是回归基线)</span>
          </ResolveBar>
          <FailureList records={records} selection={selection} />
        </>
      )}
    </ConsoleFrame>
  )
}

function FailureSummary({ summary }: { summary?: AiFailureSummary }) {
  const categories = Object.entries(summary?.byCode ?? {}).sort(([, one], [, other]) => other - one)
  return (
    <>
      <Tiles>
        <StatTile label="累计失败" value={summary?.total ?? 0} />
        <StatTile label="未解决" value={summary?.unresolvedTotal ?? 0} accent />
        <StatTile label="今日失败" value={summary?.todayTotal ?? 0} />
        <StatTile label="今日未解决" value={summary?.unresolvedToday ?? 0} />
        <StatTile label="传输层" value={summary?.bySource?.llm ?? 0} />
        <StatTile label="业务链路" value={summary?.bySource?.biz ?? 0} />
      </Tiles>
      {categories.length > 0 && (
        <Card className={styles.entry}>
          <p className="small">失败类别分布(点击下方下拉框筛选)</p>
          <div className={styles.facts}>
            {categories.map(([code, count]) => (
              <Chip key={code} tone={failureKindBadge(code)}>
                {labelIn(AI_FAILURE_CATEGORY_LABELS, code)} {count}
              </Chip>
            ))}
          </div>
        </Card>
      )}
    </>
  )
}

function FailureList({ records, selection }: { records: AiFailureRecord[]; selection: Selection }) {
  const older = records.filter(({ at }) => isOlderThanWeek(at))
  const cards = (some: AiFailureRecord[]) => (
    <ul className={styles.list}>
      {some.map((record) => (
        <FailureCard
          key={record._id}
          record={record}
          isSelected={selection.has(record._id)}
          onToggle={selection.toggle}
        />
      ))}
    </ul>
  )
  return (
    <>
      {older.length < records.length && cards(records.filter((record) => !older.includes(record)))}
      <WeekFold count={older.length}>{cards(older)}</WeekFold>
    </>
  )
}
