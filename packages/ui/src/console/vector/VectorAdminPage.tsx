import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { vectorApi } from '#service/api/vectorApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { type JobReport, StudentVectorPanel, VectorRebuildPanel } from './maintenancePanels.tsx'
import { RagRecallPanel, SemanticSearchPanel, SimilarQuestionsPanel } from './queryPanels.tsx'
import { useAnswer } from './useAnswer.ts'
import styles from './vector.module.css'

const VECTOR_TABS = [
  { value: 'similar', label: '相似题检索(F31.2)', Panel: SimilarQuestionsPanel },
  { value: 'search', label: '语义搜索(F31.5)', Panel: SemanticSearchPanel },
  { value: 'recall', label: 'RAG 召回(F31.3)', Panel: RagRecallPanel },
  { value: 'students', label: '同类学生(F31.6)', Panel: StudentVectorPanel },
  { value: 'ops', label: '重建向量库', Panel: VectorRebuildPanel },
]

const SWITCH_OFF_QUESTION = [
  '关闭「语义查询(向量检索)」后:向量化 LLM 请求(embedding)、Milvus 向量读写、语义搜索、相似题、出题语义去重、RAG 召回、会话记忆、语义缓存、语义关联自动发现调度全部停用;',
  '家长端「语义搜索」卡隐藏;本页运维操作(回填/重建/重嵌入)将被拒绝(503)。',
  '',
  '已有向量数据保留不删,重新开启即恢复。',
  '',
  '确定关闭吗?',
].join('\n')

export function VectorAdminPage() {
  const status = useAsyncData(() => vectorApi.status(), [])
  const switching = useAction()
  const [confirm, confirmation] = useConfirm()
  const [keptTab, setTab] = usePersistentState('admin.vector.tab', 'similar')
  const { value: tab, Panel } = VECTOR_TABS.find(({ value }) => value === keptTab) ?? VECTOR_TABS[0]

  function reloadStatus() {
    switching.tell(null)
    status.reload()
  }
  const job = useAnswer<JobReport>({ onDone: reloadStatus })

  const index = status.data
  const isOn = index?.switchOn ?? true
  const failure = switching.notice?.text ?? (status.error && inPlainWords(status.error))

  async function flipSwitch() {
    if (isOn && !(await confirm(SWITCH_OFF_QUESTION))) return
    switching.run(() => vectorApi.setSemanticSwitch(!isOn), {
      onDone: reloadStatus,
      // It may have been switched all the same.
      onLost: status.refresh,
    })
  }

  function chooseTab(next: string) {
    if (next !== tab) job.clear()
    setTab(next)
  }

  return (
    <ConsoleFrame
      title="向量检索查询"
      badge="Milvus 向量库只读查询(不计费)。支持按自然语言检索历史题目与知识点,用于核对语义去重/相似题/RAG 召回效果。"
    >
      {confirmation}
      <div className={classes(styles.switchBar, !isOn && styles.off)}>
        <b>
          语义查询总开关: <span className={isOn ? styles.good : styles.bad}>{isOn ? '已开启' : '已关闭'}</span>
        </b>
        <p>
          {isOn
            ? '向量化请求 / 向量读写 / 语义检索 / 语义关联调度均正常运行。'
            : '已停用:不发起向量化 LLM 请求、不读写 Milvus、语义搜索返回空、调度暂停;以下检索与运维操作会被拒绝(503)。'}
        </p>
        <Button small busy={switching.busy()} onClick={firstClick(flipSwitch)}>
          {switching.busy() ? '处理中...' : isOn ? '关闭语义查询' : '开启语义查询'}
        </Button>
      </div>
      <div className="row">
        <VectorStatusChip
          label="Embedding"
          good={index?.enabled === true}
          text={index ? `${index.model} · ${index.dim} 维` : '加载中'}
        />
        {Object.entries(index?.collections ?? {}).map(([name, count]) => (
          <VectorStatusChip key={name} label={name} good={count > 0} text={`${count} 条`} />
        ))}
        <Button small tone="quiet" onClick={reloadStatus}>
          刷新
        </Button>
        {failure && (
          <p className={styles.bad} role="alert">
            {failure}
          </p>
        )}
      </div>
      <Tabs label="向量检索查询" tabs={VECTOR_TABS} value={tab} onChange={chooseTab} />
      <Panel job={job} />
    </ConsoleFrame>
  )
}

function VectorStatusChip({ label, good, text }: { label: string; good: boolean; text: string }) {
  return (
    <span className={styles.statusChip}>
      <span className={good ? styles.good : styles.bad}>{good ? '●' : '○'}</span> <b>{label}</b> {text}
    </span>
  )
}
