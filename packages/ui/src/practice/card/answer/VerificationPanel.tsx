import { TextArea } from '#kit/controls/Field.tsx'
import { StepPanel } from '../StepPanel.tsx'
import type { Step } from '../steps.ts'
import styles from '../written.module.css'

interface VerificationPanelProps {
  step: Step
  number: number
  text: string
  readOnly: boolean
  onChange: (text: string) => void
}

export function VerificationPanel({ step, number, text, readOnly, onChange }: VerificationPanelProps) {
  return (
    <StepPanel
      step={step}
      number={number}
      title={<>验算{!readOnly && <span className="muted small">（选填，验算过程计入评分）</span>}</>}
      tools={<span className="small">{text.length} 字</span>}
    >
      <TextArea
        aria-label="验算"
        className={readOnly ? styles.written : undefined}
        rows={3}
        value={text}
        placeholder="请验算你的答案,例如:把结果代回原式检验、重新计算一遍、检查符号与单位…"
        disabled={readOnly}
        onChange={(event) => onChange(event.target.value)}
      />
      {text.length > 0 && text.length < 5 && <p className="small">建议写得更详细（≥5 字）</p>}
    </StepPanel>
  )
}
