/*
 * Draws the writing step of a report as a controlled form: it keeps no state, and what is typed
 * goes up through `onChange` and comes back in `draft`. The kind decides whether the fields for a
 * claim appear and how the labels and the submit button are worded. Submitting only hands control
 * to the caller; nothing is sent from here.
 */
import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Field, Input, TextArea } from '#kit/controls/Field.tsx'
import type { PolicyAmounts } from '#kit/data/useFeedbackPolicy.ts'
import styles from './feedback.module.css'
import { IssueImageField } from './IssueImageField.tsx'
import { FEEDBACK_ISSUE_KINDS, type IssueDraft, isComplete } from './issueReport.ts'
import type { IssueImages } from './useIssueImages.ts'

/**
 * The labels below spell out 1000 as text, so they have to change along with this number.
 */
const LONGEST_CONTENT = 1000
const LONGEST_LINE = 50

interface IssueFieldsProps {
  draft: IssueDraft
  /**
   * Gets only the changed fields; the caller has to merge them into the draft it holds at that
   * moment.
   */
  onChange: (change: Partial<IssueDraft>) => void
  pictures: IssueImages
  policy: PolicyAmounts
  onSubmit: () => void
  /** What went wrong. */
  children: ReactNode
}

export function IssueFields({ draft, onChange, pictures, policy, onSubmit, children }: IssueFieldsProps) {
  const { kind, content, contact, claimant, rightsType } = draft
  // Changing away from this kind only hides the claimant and the type of right; their text stays
  // in the draft and is back when the kind is chosen again.
  const isClaim = kind === 'rights'
  // The kind buttons are of type button, as a plain button would submit the form. The missing name
  // is pointed out only once the content has text, so an untouched form shows no error. The submit
  // button is disabled while a picture is being added, which also keeps Enter from submitting. A
  // cost of 5 is announced beside it; at 0 that clause is left out.
  return (
    <form
      className={styles.fields}
      onSubmit={(event) => {
        event.preventDefault()
        onSubmit()
      }}
    >
      <Field group label="反馈类型">
        <div className={styles.kinds}>
          {FEEDBACK_ISSUE_KINDS.map(({ value, label, hint }) => (
            <button
              key={value}
              type="button"
              className={styles.kind}
              aria-pressed={value === kind}
              onClick={() => onChange({ kind: value })}
            >
              {label}
              <small>{hint}</small>
            </button>
          ))}
        </div>
      </Field>
      {isClaim && (
        <div className={styles.pair}>
          <Field label="权利人姓名(必填)" error={content.trim() && !claimant.trim() && '请填写权利人姓名'}>
            <Input
              value={claimant}
              maxLength={LONGEST_LINE}
              placeholder="您的姓名或权利主体名称"
              onChange={(event) => onChange({ claimant: event.target.value })}
            />
          </Field>
          <Field label="涉及权利类别(选填)">
            <Input
              value={rightsType}
              maxLength={LONGEST_LINE}
              placeholder="著作权 / 肖像权 / 名誉权 / 商标权等"
              onChange={(event) => onChange({ rightsType: event.target.value })}
            />
          </Field>
        </div>
      )}
      <Field
        label={isClaim ? '主张内容(必填,最多 1000 字)' : '反馈内容(必填,最多 1000 字)'}
        hint={`${content.length} / ${LONGEST_CONTENT}`}
      >
        <TextArea
          value={content}
          rows={5}
          maxLength={LONGEST_CONTENT}
          placeholder={
            isClaim
              ? '请说明权利归属与具体主张(例如被侵害的作品 / 肖像 / 名称、涉及位置、你的诉求)...'
              : '请描述遇到的问题或你的建议,尽量具体(例如操作步骤、期望效果)...'
          }
          onChange={(event) => onChange({ content: event.target.value })}
        />
      </Field>
      <IssueImageField pictures={pictures} />
      <Field label="联系方式(选填,便于我们跟进)">
        <Input
          value={contact}
          maxLength={LONGEST_LINE}
          placeholder="手机号 / 微信号等"
          onChange={(event) => onChange({ contact: event.target.value })}
        />
      </Field>
      {children}
      <div className={`row page-foot ${styles.foot}`}>
        <Button type="submit" tone="primary" disabled={!isComplete(draft) || pictures.adding}>
          {isClaim ? '提交申诉' : '提交反馈'}
        </Button>
        <p className="small">
          {policy.submitCost > 0 && `提交将扣除 ${policy.submitCost} 积分;`}若反馈的问题经核实确实存在,将获得{' '}
          {policy.rewardMin} ~ {policy.rewardMax} 积分奖励。
        </p>
      </div>
    </form>
  )
}
