import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { SubjectPlanPanel } from '#plans/SubjectPlanPanel.tsx'
import { TextbookEditionPanel } from '../editions/TextbookEditionPanel.tsx'
import type { ChildDialogProps } from './ChildDialog.tsx'
import styles from './children.module.css'

/** Only the panel's own button closes it, since that one asks about unsaved changes. */
function PanelDialog({ title, lead, children }: { title: string; lead: string; children: ReactNode }) {
  return (
    <Modal label={title} width={880}>
      <header>
        <h2>{title}</h2>
        <p className="small">{lead}</p>
      </header>
      <div className={classes('modal-body', styles.panelBody)}>{children}</div>
    </Modal>
  )
}

export function SubjectTimeDialog({ child, onClose, onDone }: ChildDialogProps) {
  return (
    <PanelDialog
      title={`「${child.name}」的学科与时间`}
      lead="勾选要学的科目并分配每天的学习时间;工作日与节假日各配一套,未启用的科目不列入学习计划。"
    >
      <SubjectPlanPanel profile={child} onSaved={onDone} onClose={onClose} />
    </PanelDialog>
  )
}

export function TextbooksDialog({ child, onClose, onDone }: ChildDialogProps) {
  return (
    <PanelDialog
      title={`「${child.name}」的学科教材`}
      lead="义务教育教材是「一纲多本」—— 同一门学科有多家出版社的教科书,各地各校选用不同。 选对了,讲解与例题顺序才和孩子的课堂对得上。"
    >
      <TextbookEditionPanel key={child._id} profile={child} onSaved={onDone} onClose={onClose} />
    </PanelDialog>
  )
}
