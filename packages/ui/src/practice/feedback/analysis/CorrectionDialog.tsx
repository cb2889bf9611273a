import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'

interface CorrectionDialogProps {
  subject?: string
  /** What the analysis says now. */
  cause?: string
  busy: boolean
  onCorrect: (cause: string) => void
  onClose: () => void
}

/** Lets the pupil say what really went wrong. */
export function CorrectionDialog({ subject, cause, busy, onCorrect, onClose }: CorrectionDialogProps) {
  const [chosen, setChosen] = useState<string | null>(null)
  return (
    <ConfirmModal
      open
      title="更正错因"
      confirmText="确认更正"
      busy={busy}
      onConfirm={() => chosen && onCorrect(chosen)}
      onCancel={() => busy || onClose()}
    >
      <p>AI 判定的错因与实际不符?选择正确的错因类型,将修正你的错因画像(原判定保留留痕,用于提升 AI 归因准确率)。</p>
      <div className="row">
        {(entryOf(ERROR_CAUSES, subject) ?? ERROR_CAUSES.数学).map((type) => (
          <ChipButton
            key={type}
            on={type === chosen}
            disabled={type === cause}
            title={type === cause ? '当前判定错因' : '选择为正确错因'}
            onClick={() => setChosen(type)}
          >
            {type === cause && '✓ '}
            {type}
          </ChipButton>
        ))}
      </div>
    </ConfirmModal>
  )
}
