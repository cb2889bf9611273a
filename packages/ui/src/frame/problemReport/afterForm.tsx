/*
 * Draws the two steps that follow the writing of a report: the confirmation with its costs, and
 * the closing message. Both get what they show as properties and pass clicks on through callbacks,
 * so sending and changing steps stay with the caller. Each begins with a title that takes the
 * focus.
 */
import { CircleCheck } from 'lucide'
import type { ReactNode } from 'react'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import type { PolicyAmounts } from '#kit/data/useFeedbackPolicy.ts'
import styles from './feedback.module.css'
import type { IssueKind } from './issueReport.ts'

/**
 * Kept outside the component so that its identity never changes: React then calls it only when the
 * title appears and, with null, when it goes. A function made anew in each render would pull the
 * focus back to the title each time.
 */
const takeFocus = (title: HTMLElement | null) => title?.focus()

/** Has the focus when its step begins, so that it is read aloud. */
const StepTitle = ({ children }: { children: ReactNode }) => (
  <h2 ref={takeFocus} tabIndex={-1} className={styles.stepTitle}>
    {children}
  </h2>
)

interface ConfirmViewProps {
  kind: IssueKind
  policy: PolicyAmounts
  submitting: boolean
  onBack: () => void
  onConfirm: () => void
  /** What went wrong. */
  children: ReactNode
}

/**
 * While the report is being sent, going back is disabled, so the draft can't be edited under a
 * running request. A cost of 0 gets a sentence of its own instead of a deduction of 0.
 */
export function ConfirmView({ kind, policy, submitting, onBack, onConfirm, children }: ConfirmViewProps) {
  const { submitCost, rewardMin, rewardMax } = policy
  return (
    <div className={styles.fields}>
      <StepTitle>{kind === 'rights' ? '确认提交申诉?' : '确认提交反馈?'}</StepTitle>
      {submitCost > 0 ? (
        <p>
          本次提交将扣除 <b>{submitCost}</b> 积分,用于防止乱发、重复提交和无效内容。
        </p>
      ) : (
        <p>本次提交不扣除积分。</p>
      )}
      <p>
        若反馈的问题经核实确实存在,将获得{' '}
        <b>
          {rewardMin} ~ {rewardMax}
        </b>{' '}
        积分奖励,由管理端人工核定。若提交意见建议,请尽量完整说明现状、建议和期望效果,便于评估采纳。
      </p>
      {children}
      <div className="row">
        <Button disabled={submitting} onClick={onBack}>
          返回修改
        </Button>
        <Button tone="primary" busy={submitting} onClick={onConfirm}>
          {submitting ? '提交中...' : '确认提交'}
        </Button>
      </div>
    </div>
  )
}

interface DoneViewProps {
  kind: IssueKind
  /** The credits that were taken for this report. */
  charge: number
  policy: PolicyAmounts
  onAnother: () => void
  /** Without it the way on leads to the home page. */
  onClose?: () => void
}

/**
 * `charge` is passed apart from the policy, since what was taken can differ from the cost
 * announced before; at 0 its bracket is left out.
 */
export function DoneView({ kind, charge, policy, onAnother, onClose }: DoneViewProps) {
  return (
    <div className={styles.done}>
      <Icon of={CircleCheck} size={48} className={styles.check} />
      <StepTitle>{kind === 'rights' ? '申诉已提交' : '反馈已提交'}</StepTitle>
      <p className="muted">
        已收到你的申诉,我们会尽快核查处理。{charge > 0 && `(本次提交已扣除 ${charge} 积分)`}
        若反馈的问题经核实确实存在,将发放 {policy.rewardMin} ~ {policy.rewardMax} 积分奖励。
      </p>
      <div className="row">
        <Button onClick={onAnother}>再写一条</Button>
        {onClose ? (
          <Button tone="primary" onClick={onClose}>
            关闭
          </Button>
        ) : (
          <ButtonLink tone="primary" to="/">
            返回首页
          </ButtonLink>
        )}
      </div>
    </div>
  )
}
