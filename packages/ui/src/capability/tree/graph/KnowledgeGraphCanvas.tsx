/*
 * Loads the knowledge graph, turns it into a layout and hands that to `GraphPicture`. It owns the
 * selected id, and gives admins a button that removes the derived links. Once that has succeeded,
 * the graph is loaded again, which leads to a new layout.
 */
import { useMemo, useState } from 'react'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { knowledgeGraphApi } from '#service/api/knowledgeGraphApi.ts'
import { useAuth } from '#service/session.tsx'
import { GraphPicture } from './GraphPicture.tsx'
import styles from './KnowledgeGraphCanvas.module.css'
import { layoutKnowledgeGraph } from './layoutKnowledgeGraph.ts'

const GRAPH_ID = 'math'

export function KnowledgeGraphCanvas() {
  const { isAdmin } = useAuth()
  const { data, loading, error, reload } = useAsyncData(() => knowledgeGraphApi.get(GRAPH_ID))
  // Kept until the data changes, so selecting a node does not compute the layout again and the
  // memoised marks see the same object.
  const layout = useMemo(() => data && layoutKnowledgeGraph(data), [data])
  const [selectedId, setSelectedId] = useState<string | null>(null)
  const { run, busy, notice } = useAction()
  const [confirm, confirmation] = useConfirm()

  async function takeDerivedLinksOffline() {
    // Waits for the reply; declining ends here, before any request.
    if (!(await confirm('确认下线全部 AI 语义关联边(图中蓝色虚线)?\n仅删除 AI 自动发现的关联,种子/人工关联保留。')))
      return
    run(() => knowledgeGraphApi.offlineDerivedLinks(GRAPH_ID), {
      done: ({ removed }) => `已下线 ${removed} 条 AI 语义关联`,
      failed: '下线失败: ',
      // Runs only on success. After a failure the selection and the loaded graph stay as they are.
      onDone() {
        setSelectedId(null)
        reload()
      },
    })
  }

  // Has to come before the layout check, as there is no layout during the first load either and
  // the error would show instead.
  if (loading) return <LoadingState label="加载知识图谱..." />
  if (!layout) return <LoadErrorState message={error ?? '知识图谱加载失败'} onRetry={reload} />
  return (
    <>
      <GraphPicture layout={layout} selectedId={selectedId} onSelect={setSelectedId}>
        {isAdmin && (
          <button
            type="button"
            className={styles.bad}
            title="下线全部 AI 语义关联边(derived),种子/人工关联保留"
            disabled={busy()}
            onClick={takeDerivedLinksOffline}
          >
            {busy() ? '下架中...' : '下架AI关联'}
          </button>
        )}
        {notice && (
          <span className={notice.tone === 'ok' ? styles.ok : styles.bad} role="status">
            {notice.text}
          </span>
        )}
      </GraphPicture>
      {confirmation}
    </>
  )
}
