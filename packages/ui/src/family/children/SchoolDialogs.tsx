/*
 * Two dialogs that change the schooling of a saved child: one replaces the school system, the
 * other adds a year to the grade. Both take the child from their props, send the change through
 * studentsApi inside one useAction, and pass onDone and onLost on for the outcome. The system
 * dialog writes at once on confirmation, while the year dialog first reads the child again and
 * compares years, because its request carries no target grade.
 */
import { useState } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import {
  CHILD_SCHOOL_SYSTEM_CHOICES,
  childGradeText,
  gradeOptions,
  highestGrade,
  placementText,
  schoolingOf,
  systemChoiceOf,
} from '../childProfile.ts'
import { ChildDialog, type ChildDialogProps } from './ChildDialog.tsx'
import styles from './children.module.css'

/**
 * The grade is derived on each render and never drafted, so picking university and then going back
 * shows the child's own grade again. A child in grade 8 gives 1 for university and 8 for any
 * school system; one already at university in year 3 keeps 3.
 */
export function SchoolSystemDialog({ child, onClose, onDone, onLost }: ChildDialogProps) {
  const { draft: system, set: setSystem } = useDraft(systemChoiceOf(child))
  const action = useAction()
  // Only a child who enters university begins at 1: a grade that was lowered by mistake could not be put back.
  const grade = system === 'university' && child.stage !== 'university' ? 1 : child.grade

  return (
    <ChildDialog
      label="修改学制"
      title={`修改「${child.name}」的学制`}
      action={action}
      texts={['保存', '保存中...']}
      onConfirm={() => action.run(() => studentsApi.update(child._id, schoolingOf(system, grade)), { onDone, onLost })}
      onClose={onClose}
    >
      <p className="muted">
        学段由「学制 + 年级」自动匹配;修改后能力树与技能等级将按新学段重算。
        <br />
        <Stressed text="🔴 **年级不可在此修改** —— 请在学生行点「升学年」(年级决定能力分按哪个学年的考点计算)。" />
      </p>
      <div className={styles.pair}>
        <Field label="学制">
          <ChoiceSelect options={CHILD_SCHOOL_SYSTEM_CHOICES} value={system} onChange={setSystem} />
        </Field>
        <Field label="年级">
          <ChoiceSelect
            options={gradeOptions(system)}
            value={grade}
            disabled
            title="年级只能通过学生行的「升学年」按钮改变"
          />
        </Field>
      </div>
      <p className="row">
        自动匹配学段:<Chip tone="on">{placementText(system, grade)}</Chip>
      </p>
    </ChildDialog>
  )
}

/** Over all of school and university. */
const yearOf = ({ stage, grade }: StudentProfile) => (stage === 'university' ? highestGrade('six_three') : 0) + grade

export function AdvanceGradeDialog({ child, isOutdated, onClose, onDone, onLost }: ChildDialogProps) {
  // Holds the year from the first render, while the child prop may be refreshed under the open
  // dialog. The difference between the two is what reveals that a year has been added meanwhile.
  const [yearBefore] = useState(yearOf(child))
  const action = useAction()
  const system = systemChoiceOf(child)
  const grade = childGradeText(child)

  /** The request only says "one more": a year that was added in another window would be added again. */
  const advance = async () => {
    // Stays undefined when no list comes back or the child is no longer in it; both end in onLost,
    // not in a write.
    let stored: StudentProfile | undefined
    const read = async () => {
      stored = (await studentsApi.bound())?.find(({ _id }) => _id === child._id)
    }
    // The read must succeed before anything is compared, otherwise an empty result would pass for
    // a lost child.
    if (!(await action.run(read, { reads: true }))) return
    // The year on screen must equal the stored one. With grade 8 shown and 9 stored, onLost is
    // called and no request to advance is sent.
    if (!stored || yearOf(stored) !== yearOf(child)) onLost()
    else action.run(() => studentsApi.advanceGrade(child._id), { onDone, onLost })
  }

  // It was added in another window, or its answer was lost.
  if (yearOf(child) > yearBefore) {
    // Takes the place of the confirmation, so this dialog offers no second advance once the year
    // has gone up.
    return (
      <InfoModal open title="升学年" onClose={onClose}>
        <p>{`「${child.name}」已经升到${grade},不用再升一次。`}</p>
      </InfoModal>
    )
  }
  return (
    <ChildDialog
      label="升学年"
      title={`让「${child.name}」升一个学年?`}
      action={action}
      texts={['确认升学年', '处理中...']}
      // A year that was added without an answer must show before another one can be.
      disabled={isOutdated || child.grade >= highestGrade(system)}
      onConfirm={advance}
      onClose={onClose}
    >
      <p>
        <Stressed text={`当前**${grade}**。升学年后学年号 +1,**不可撤销**,请确认孩子确实已进入新学年。`} />
      </p>
      <div className={styles.preview}>
        <p className="row">
          升学年后<Chip tone="on">{placementText(system, child.grade + 1)}</Chip>
        </p>
        <p className="small">① 11 项能力维度按系数衰减 —— 为新学年的考纲腾出成长空间；</p>
        <p className="small">
          <Stressed text="② 能力分改按**新学年**的考点计算,覆盖率会回落,分数**下降属正常**；" />
        </p>
        <p className="small">
          <Stressed text="③ **技能等级按新学年能力重算** —— 等级可能**下调**(技能本身不会消失,最低 L1), 因为新学年的能力基数变了。" />
        </p>
      </div>
      <p className="small">
        <Stressed text="提示:年级**只能升不能选**,升错了也不能退回。" />
      </p>
    </ChildDialog>
  )
}
