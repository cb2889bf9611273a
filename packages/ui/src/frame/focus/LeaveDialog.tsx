import { useState } from 'react'
import type { SceneKind } from '#kit/attention/learningScenes.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { SCENE_LABELS, trainingHint, unfinishedNote } from './focusTexts.ts'
import { trainingGoalSeconds } from './trainingTimer.ts'

export interface Leave {
  scene: SceneKind
  /** The address within the program; null for a sign-out. */
  to: string | null
}

interface LeaveDialogProps {
  leave: Leave
  studentId: string | null
  /** Otherwise the question names neither points nor lost time. */
  costsFocus: boolean
  /** Settles once the pupil is gone. */
  onConfirm: () => Promise<void>
  onCancel: () => void
}

/** Asks before a pupil leaves a learning scene, and says what it costs, if anything. */
export function LeaveDialog({ leave, studentId, costsFocus, onConfirm, onCancel }: LeaveDialogProps) {
  const { scene, to } = leave
  const action = useAction()
  const busy = action.busy()
  const [trainedSeconds] = useState(trainingGoalSeconds)
  // Without an answer the question goes without this note.
  const unfinished = useAsyncData(
    async () => (studentId && costsFocus ? behaviorApi.unfinished(studentId) : null),
    [studentId, costsFocus],
  ).data
  const unfinishedSeconds = unfinished?.hasUnfinished ? unfinished.seconds : 0

  const label = SCENE_LABELS[scene]
  const stay = scene === 'training' ? '继续练习' : '继续学习'
  const go = to === null ? '确定退出' : '确定离开'
  return (
    <ConfirmModal
      open
      title={`离开${label}`}
      confirmText={costsFocus ? `${go}并扣 2 分` : go}
      cancelText={stay}
      busy={busy}
      onConfirm={() => action.run(onConfirm)}
      onCancel={() => {
        if (!busy) onCancel()
      }}
    >
      {costsFocus ? (
        <>
          <p>
            {to === null ? '退出登录' : `离开${label}`}将扣除 <b>2 分专注度分数</b>
            {unfinishedNote(unfinishedSeconds)}(未成年人保护机制)。确定要离开吗?
          </p>
          {scene === 'training' && <p className="small muted">{trainingHint(trainedSeconds)}</p>}
          <p className="small muted">选择「{stay}」可留在当前页面,不会扣分。</p>
        </>
      ) : (
        <p>这里还有没做完的内容。确定要离开吗?</p>
      )}
    </ConfirmModal>
  )
}
