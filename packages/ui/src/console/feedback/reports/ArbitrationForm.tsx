import { Button } from '#kit/controls/Button.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import type { ReportVerdict } from '#service/api/questionReportsApi.ts'
import { TextField } from '../../shared/EditForm.tsx'
import styles from '../feedback.module.css'
import { ARBITRATION_VERDICT_OPTIONS, type ArbitrationDraft } from './reportRules.ts'

interface ArbitrationFormProps {
  draft: ArbitrationDraft
  busy: boolean
  /** Null closes the form. */
  onChange: (draft: ArbitrationDraft | null) => void
  onConfirm: () => void
}

export function ArbitrationForm({ draft, busy, onChange, onConfirm }: ArbitrationFormProps) {
  return (
    <div className={styles.arbitration}>
      <b>⚖️ 仲裁定责</b>
      <div className={styles.verdicts} role="radiogroup" aria-label="仲裁结论">
        {(Object.keys(ARBITRATION_VERDICT_OPTIONS) as ReportVerdict[]).map((verdict) => (
          <Checkbox
            key={verdict}
            type="radio"
            name={`verdict-${draft.reportId}`}
            checked={draft.verdict === verdict}
            onChange={() => onChange({ ...draft, verdict })}
          >
            {ARBITRATION_VERDICT_OPTIONS[verdict]}
          </Checkbox>
        ))}
      </div>
      {draft.verdict !== 'invalid' && (
        <TextField
          label="正确标准答案"
          hint="(学生正确/题目有误时核对修正;题目有误时必填,仅学生正确时可留空,留空将采用学生作答答案)"
          maxLength={300}
          placeholder="如: B. 3/4"
          value={draft.answer}
          onChange={(answer) => onChange({ ...draft, answer })}
        />
      )}
      <TextField
        label="仲裁备注(可选)"
        maxLength={500}
        placeholder="处理说明,供追溯"
        value={draft.note}
        onChange={(note) => onChange({ ...draft, note })}
      />
      <div className="row">
        <Button small disabled={busy} onClick={() => onChange(null)}>
          取消
        </Button>
        <Button small tone="primary" busy={busy} onClick={onConfirm}>
          {busy ? '仲裁中...' : '确认仲裁 ✓'}
        </Button>
      </div>
    </div>
  )
}
