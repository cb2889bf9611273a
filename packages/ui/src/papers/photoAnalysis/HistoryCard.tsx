import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import type { HomeworkPhotoTaskRow } from '#service/api/homeworkPhotosApi.ts'
import styles from './PhotoAnalysis.module.css'
import { HW_TASK_STATUS_LABELS } from './vocabulary.ts'

interface HistoryCardProps {
  tasks: HomeworkPhotoTaskRow[]
  onOpen: (taskId: string) => void
  onRemove: (taskId: string) => void
}

export function HistoryCard({ tasks, onOpen, onRemove }: HistoryCardProps) {
  return (
    <Card
      aria-label="历史记录"
      title="历史记录"
      actions={tasks.length > 0 && <span className="small">近 30 天共 {tasks.length} 次</span>}
    >
      {tasks.length === 0 ? (
        <p className="muted">还没有拍照分析记录。</p>
      ) : (
        <ul className={styles.history}>
          {tasks.map(({ id, pageCount, status, failedPages, createdAt, summary }) => (
            <li key={id}>
              <div>
                <h3>
                  {pageCount} 页 · {labelIn(HW_TASK_STATUS_LABELS, status)}
                  {failedPages?.length > 0 && `（失败 ${failedPages.length} 页）`}
                </h3>
                <p className="small">
                  {new Date(createdAt).toLocaleString()} ·{' '}
                  {summary
                    ? `共 ${summary.itemCount} 题，错 ${summary.wrong}，订正对 ${summary.correctedOk}`
                    : '未汇总'}
                </p>
              </div>
              <Button tone="soft" small onClick={() => onOpen(id)}>
                打开
              </Button>
              <Button tone="quiet" small onClick={() => onRemove(id)}>
                删除
              </Button>
            </li>
          ))}
        </ul>
      )}
    </Card>
  )
}
