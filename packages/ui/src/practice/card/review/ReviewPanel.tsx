/*
 * Draws the panel of the review step: advice on marking the stem or, once the answer is out, the
 * notice that marking is over. Its one button calls `onNext` either way; `step.done` only decides
 * whether it reads as going on or as skipping.
 */
import type { Ref } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Folded } from '#kit/widgets/Folded.tsx'
import { StepPanel } from '../StepPanel.tsx'
import type { Step } from '../steps.ts'

interface ReviewPanelProps {
  /**
   * Handed on to `StepPanel`, so that the parent can reach the panel's element.
   */
  panelRef: Ref<HTMLElement>
  step: Step
  number: number
  revealed: boolean
  onNext: () => void
}

export function ReviewPanel({ panelRef, step, number, revealed, onNext }: ReviewPanelProps) {
  return (
    <StepPanel
      panelRef={panelRef}
      // While it folds away the step already counts as passed over.
      step={{ ...step, missed: false }}
      number={number}
      title="审题"
      tools={
        <Button small tone={step.done ? 'primary' : 'quiet'} onClick={onNext}>
          {step.done ? '进入答题思路 →' : '跳过审题 →'}
        </Button>
      }
    >
      <p className="muted">
        {revealed ? (
          <>
            🔒 已公布审题答案，本题<b>不能再进行审题</b>；已审题记录仍随作答提交计分。
          </>
        ) : (
          <Folded about="说明">
            点击题干文本后选择「这是关键信息」，说明是什么、为什么；审题表现计入答题质量，
            <b>不审题会降低得分、增加扣分</b>。
          </Folded>
        )}
      </p>
    </StepPanel>
  )
}
