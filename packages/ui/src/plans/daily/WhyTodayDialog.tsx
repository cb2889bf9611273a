import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { capabilityApi, type SubjectTree } from '#service/api/capabilityApi.ts'
import type { PlanTask } from '#service/api/plansApi.ts'
import { planTaskNodeFacts } from './nodeFacts.ts'
import styles from './WhyTodayDialog.module.css'
import { explainPick, factStrip, isRequirementTask, locationOf, type Piece, topicOf } from './whyToday.ts'

/** The trees asked for so far, by pupil, for as long as the program runs; null for a pupil without one. */
const knownTrees = new Map<string, SubjectTree | null>()

async function loadTree(studentId: string): Promise<void> {
  if (knownTrees.has(studentId)) return
  const tree = await capabilityApi.tree(studentId, 'subject')
  knownTrees.set(studentId, tree?.nodes ? tree : null)
}

interface WhyTodayDialogProps {
  task: PlanTask | null
  studentId: string | null
  onClose: () => void
}

/** Tells the pupil why a task is in the day's plan. */
export function WhyTodayDialog({ task, studentId, onClose }: WhyTodayDialogProps) {
  const treeOf = task && !isRequirementTask(task) ? studentId : null
  const { loading } = useAsyncData(async () => (treeOf ? loadTree(treeOf) : undefined), [task, treeOf])
  if (!task) return null

  const facts = treeOf ? planTaskNodeFacts(knownTrees.get(treeOf) ?? null, task.knowledgeNodeId) : null
  const strip = factStrip(task, facts)
  const isAnalysing = treeOf && loading && !knownTrees.has(treeOf)
  return (
    <Modal label="为什么学这个知识点" onMask={onClose} onEscape={onClose}>
      <header>
        <h2>💡 为什么今天学「{topicOf(task)}」?</h2>
        <p className="small">
          {locationOf(task, facts)} · {task.durationMinutes} 分钟 · {task.pick ? '计划生成时选点' : '通用规则'}
        </p>
      </header>
      <div className="modal-body">
        <p className={styles.text}>{explainPick(task, facts).map(drawPiece)}</p>
        {strip.length > 0 && (
          <p className={styles.strip}>
            {strip.join(' · ')}
            {isAnalysing && ' 分析中…'}
          </p>
        )}
      </div>
      <footer className="modal-foot">
        <Button tone="primary" autoFocus onClick={onClose}>
          知道了
        </Button>
      </footer>
    </Modal>
  )
}

function drawPiece(piece: Piece, index: number) {
  if (typeof piece === 'string') return piece
  const { as, text } = piece
  if (as === 'bold') return <b key={index}>{text}</b>
  if (as === 'badge') return <Chip key={index}>{text}</Chip>
  return (
    <span key={index} className={as === 'hint' ? 'small' : styles.danger}>
      {text}
    </span>
  )
}
