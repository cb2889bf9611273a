import { Lock } from 'lucide'
import { Icon } from '#kit/controls/Icon.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'

interface RegenerateDialogProps {
  open: boolean
  busy: boolean
  /** Of the day's present plan, if it has one. */
  revision: number | null
  lockedCount: number
  onConfirm: () => void
  onCancel: () => void
}

export function RegenerateDialog({ revision, lockedCount, ...question }: RegenerateDialogProps) {
  return (
    <ConfirmModal title="自动调整学习计划" confirmText="确认重排" {...question}>
      <p>
        {revision === null
          ? '系统将基于最新的教材进度与掌握情况生成当天计划(第 1 版)。'
          : `系统将基于最新的教材进度与掌握情况重新生成当天计划,计划版本从第 ${revision} 版升到第 ${revision + 1} 版。`}
      </p>
      <p className="muted">
        <Icon of={Lock} size={14} /> 手动锁定的 {lockedCount} 项任务会保留
        {revision === null ? '。' : ';本日未完成的任务将被覆盖。'}
      </p>
    </ConfirmModal>
  )
}
