import { type ReactNode, useState } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { useAuth } from '#service/session.tsx'
import styles from './CapabilityTreePage.module.css'
import { CurriculumBrowser, type SearchSeed } from './curriculum/CurriculumBrowser.tsx'
import { DimensionView } from './dimensions/DimensionView.tsx'
import { KnowledgeGraphCanvas } from './graph/KnowledgeGraphCanvas.tsx'
import { TextbookSyncTab } from './sync/TextbookSyncTab.tsx'

const TABS = [
  { value: 'sync', label: '教材同步视图' },
  { value: 'knowledge', label: '学科知识视图' },
  { value: 'dimension', label: '能力维度视图' },
  { value: 'graph', label: '知识图谱' },
]

interface CapabilityTreePageProps {
  /** The signed-in pupil when left out. */
  studentId?: string
  /** For parents: nothing can be changed or practised. */
  readonly?: boolean
  headerActions?: ReactNode
}

export function CapabilityTreePage(props: CapabilityTreePageProps) {
  const auth = useAuth()
  const studentId = props.studentId || auth.studentId
  return (
    <div className="page">
      {studentId ? <PupilTree {...props} studentId={studentId} /> : <LoadErrorState message="请先关联学生档案" />}
    </div>
  )
}

function PupilTree({ studentId, readonly = false, headerActions }: CapabilityTreePageProps & { studentId: string }) {
  const subjectTree = useAsyncData(() => capabilityApi.tree(studentId, 'subject'), [studentId])
  const dimensionTree = useAsyncData(() => capabilityApi.tree(studentId, 'dimension'), [studentId])
  const [tab, setTab] = usePersistentState('capTree.view', 'sync')
  const [seed, setSeed] = useState<SearchSeed | null>(null)

  if (subjectTree.loading || dimensionTree.loading) return <LoadingState />
  const failed = subjectTree.error ? subjectTree : dimensionTree
  if (failed.error) return <LoadErrorState message={failed.error} onRetry={failed.reload} />
  const pupil = subjectTree.data && 'nodes' in subjectTree.data ? subjectTree.data : null

  function chooseTab(next: string) {
    setTab(next)
    if (next !== 'knowledge') setSeed(null)
  }
  function searchKnowledge(q: string, subject: string) {
    setSeed({ n: Date.now(), q, subject: subject || undefined })
    setTab('knowledge')
  }

  return (
    <>
      <PageHead title="知识与能力" badge={readonly && <Chip>家长只读</Chip>}>
        {headerActions}
      </PageHead>
      <Tabs className={styles.tabs} label="知识与能力" tabs={TABS} value={tab} onChange={chooseTab} />
      {tab === 'sync' ? (
        <TextbookSyncTab
          studentId={studentId}
          readonly={readonly}
          studentGrade={pupil?.grade ?? null}
          onSearchKnowledge={searchKnowledge}
        />
      ) : tab === 'knowledge' ? (
        <CurriculumBrowser stage={pupil?.stage ?? null} seed={seed} />
      ) : tab === 'dimension' ? (
        <DimensionView dimensions={dimensionTree.data?.dimensions ?? []} />
      ) : (
        <KnowledgeGraphCanvas />
      )}
    </>
  )
}
