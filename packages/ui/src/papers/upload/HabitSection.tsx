import { TextArea } from '#kit/controls/Field.tsx'
import type { useHabitNote } from '#kit/forms/useHabitNote.ts'
import { habitStatus } from '../habitStatus.ts'
import { InsertChips } from '../PaperPieces.tsx'
import { FormSection } from '../photos/FormSection.tsx'
import { GRADING_HABIT_CHIPS } from '../uploadTexts.ts'

type Habit = ReturnType<typeof useHabitNote>

const PLACEHOLDERS = {
  student: '例如：老师批改只打勾、不写正确答案；解答题不写「答：」不扣分；错题要用蓝笔在旁边重做一遍。',
  parent: '例如：老师批改只打勾或写「阅」，不给标准答案；数学解答题不写「答：」不扣分；错题要用蓝笔在旁边重做一遍。',
}

const WORDING = {
  unwritten: '不写也能判卷；写了，判卷会更贴你们老师的要求',
  cleared: '已清空 —— 之后判卷不再带这段',
  kept: '之后每份作业都会带上',
}

/** The standing note on how this pupil's homework is marked. */
export function HabitSection({ of: note, role, busy }: { of: Habit; role: keyof typeof PLACEHOLDERS; busy: boolean }) {
  const { habit, max, onChange } = note
  return (
    <FormSection
      title="我的习惯"
      caption="写一次就记住 —— 之后每份作业判卷都会带上（和「上传作业单」里的是同一份）"
      counter={`${habit.length} / ${max}`}
    >
      <InsertChips
        lead="常写的，点一下插入："
        chips={GRADING_HABIT_CHIPS}
        value={habit}
        max={max}
        disabled={busy}
        onChange={onChange}
      />
      <TextArea
        rows={2}
        aria-label="我的习惯（长期，之后每份作业判卷都会带上）"
        placeholder={PLACEHOLDERS[role]}
        value={habit}
        disabled={busy}
        onChange={(event) => onChange(event.target.value)}
      />
      <p className={note.phase === 'error' ? 'field-error' : 'small'} aria-live="polite">
        {habitStatus(note, WORDING)}
      </p>
    </FormSection>
  )
}
