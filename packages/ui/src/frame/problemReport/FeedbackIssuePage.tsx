/*
 * Offers the report form in two frames: as a page of its own, and in a dialog that the form's last
 * step can close.
 */
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { FeedbackIssueForm } from './FeedbackIssueForm.tsx'

export { FeedbackIssueForm }

export function FeedbackIssuePage() {
  return <FeedbackIssueForm variant="page" />
}

/** The same form over whatever page the user is on. */
export function FeedbackIssueModal({ open, onClose }: { open: boolean; onClose: () => void }) {
  return (
    <Dialog open={open} title="问题反馈" width={640} escapes={false} onClose={onClose}>
      <FeedbackIssueForm variant="modal" onDoneClose={onClose} />
    </Dialog>
  )
}
