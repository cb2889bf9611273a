import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { type Action, ActionNotice } from '#kit/data/useAction.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import type { StudentProfile } from '#service/api/studentsApi.ts'

export interface ChildDialogProps {
  child: StudentProfile
  onClose: () => void
  /** The child's stored profile has changed. */
  onDone: () => void
  /** It may have been stored all the same, or in part. */
  onLost: () => void
  /** The child is being read anew, or that failed. */
  isOutdated: boolean
}

interface FrameProps {
  label: string
  title: string
  action: Action
  /** What the action's button says at rest and while it works. */
  texts: [idle: string, busy: string]
  disabled?: boolean
  danger?: boolean
  onConfirm: () => void
  onClose: () => void
  children: ReactNode
}

export const CHILD_DIALOG_WIDTH = 500

/** What the dialogs about one child share: the error line, the two buttons, and no way out while the request runs. */
export function ChildDialog(props: FrameProps) {
  const { label, title, action, texts, disabled, danger, onConfirm, onClose, children } = props
  const busy = action.busy()
  const footer = (
    <>
      <Button disabled={busy} onClick={onClose}>
        取消
      </Button>
      <Button tone={danger ? 'danger' : 'primary'} busy={busy} disabled={disabled} onClick={onConfirm}>
        {texts[busy ? 1 : 0]}
      </Button>
    </>
  )
  return (
    <Dialog
      open
      firm
      label={label}
      title={title}
      width={CHILD_DIALOG_WIDTH}
      footer={footer}
      onClose={() => busy || onClose()}
    >
      {children}
      <ActionNotice of={action} />
    </Dialog>
  )
}
