import { memo, useMemo } from 'react'
import type { Table } from '#domain/lookup.ts'
import { hasOptions, type QuestionType } from '#domain/questionType.ts'
import { Input } from '#kit/controls/Field.tsx'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import { matchItems } from '../matchAnswer.ts'
import { StepPanel } from '../StepPanel.tsx'
import type { Step } from '../steps.ts'
import styles from '../written.module.css'
import { ChoiceOptions } from './ChoiceOptions.tsx'
import { MatchBoard } from './MatchBoard.tsx'

const PLACEHOLDERS: Table<Exclude<QuestionType, 'choice' | 'essay'>, string> = {
  fill: '填写答案',
  match: '按「左项→右项」逐对填写，用 | 分隔。例：速度→m/s|质量→kg',
}

interface AnswerInputProps {
  question: PracticeQuestion
  answer: string
  readOnly: boolean
  onChange: (answer: string) => void
  /** The pupil works on the answer. */
  onActive: () => void
}

/** The input that fits the question's type. */
const AnswerInput = memo(function AnswerInput({ question, answer, readOnly, onChange, onActive }: AnswerInputProps) {
  const items = useMemo(() => matchItems(question), [question])
  if (items) {
    return (
      // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: hears the clicks of the board's own buttons
      <div onClick={onActive}>
        <MatchBoard items={items} answer={answer} standard={question.answer} readOnly={readOnly} onChange={onChange} />
      </div>
    )
  }
  if (hasOptions(question)) {
    return (
      <ChoiceOptions
        options={question.options}
        answer={answer}
        standard={question.answer}
        readOnly={readOnly}
        onChoose={onChange}
        onActive={onActive}
      />
    )
  }
  return (
    <Input
      aria-label="答案"
      className={readOnly ? styles.written : undefined}
      value={answer}
      placeholder={readOnly ? undefined : (PLACEHOLDERS[question.type ?? ''] ?? '输入解答过程')}
      disabled={readOnly}
      onFocus={onActive}
      onClick={onActive}
      onChange={(event) => onChange(event.target.value)}
    />
  )
})

export function AnswerPanel({ step, number, ...input }: AnswerInputProps & { step: Step; number: number }) {
  return (
    <StepPanel
      step={step}
      number={number}
      title="填写答案"
      tools={!input.readOnly && input.answer && <span className="chip ok">✓ 已填写</span>}
    >
      <AnswerInput {...input} />
    </StepPanel>
  )
}
