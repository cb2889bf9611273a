/*
 * Holds the draft, the pictures and the current step of a report, and shows the view that fits the
 * step. Submitting the fields only moves on to the confirmation; confirming sends the report, and
 * the answer supplies the charge that the last step shows. Until then whatever was written is
 * registered as unsaved, so that it can be put back after the form was left. Failures appear in
 * the first two steps through one shared notice.
 */
import { type ReactNode, useState } from 'react'
import { useSearchParams } from 'react-router'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useFeedbackPolicy } from '#kit/data/useFeedbackPolicy.ts'
import { forgetDraft, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { feedbackApi } from '#service/api/feedbackApi.ts'
import { ConfirmView, DoneView } from './afterForm.tsx'
import { IssueFields } from './IssueFields.tsx'
import { type IssueDraft, issueBody, issueKindOf } from './issueReport.ts'
import { useIssueImages } from './useIssueImages.ts'

interface FeedbackIssueFormProps {
  variant: 'page' | 'modal'
  /** Closes the dialog once the report is in. */
  onDoneClose?: () => void
}

const RECORD = 'problemReport'
const EMPTY = { content: '', contact: '', claimant: '', rightsType: '' }

/** Takes a report about the program in three steps: write it, confirm what it costs, read what comes next. */
export function FeedbackIssueForm({ variant, onDoneClose }: FeedbackIssueFormProps) {
  const [params] = useSearchParams()
  // The category in the address sets the kind only at the first render; a kept draft restored
  // below replaces it.
  const [draft, setDraft] = useState<IssueDraft>(() => ({ kind: issueKindOf(params.get('category')), ...EMPTY }))
  const [step, setStep] = useState<'write' | 'confirm' | 'done'>('write')
  const [charge, setCharge] = useState(0)
  const action = useAction()
  const pictures = useIssueImages((problem) => action.tell(problem, 'bad'))
  // The kind is left out, since picking one without writing anything leaves nothing to lose;
  // blanks alone don't count either.
  const { kind: _, ...written } = draft
  useUnsaved({
    record: RECORD,
    dirty: step !== 'done' && (pictures.images.length > 0 || Object.values(written).join('').trim() !== ''),
    draft: { report: draft, images: pictures.images },
    restore: (kept) => {
      setDraft(kept.report)
      pictures.restore(kept.images)
    },
  })
  const policy = useFeedbackPolicy()

  const send = async () => {
    // If this rejects, the draft isn't forgotten and stays for another try.
    const answer = await feedbackApi.create(issueBody(draft, pictures.images))
    // The page may have been left meanwhile, and a second report would cost again.
    forgetDraft(RECORD)
    return answer
  }
  const submit = () =>
    action.run(send, {
      failed: '提交失败: ',
      onDone: (answer) => {
        setCharge(answer?.submitCharge ?? 0)
        setStep('done')
      },
    })
  // Clears the message too, or a failed sending would still be shown under the fields after going
  // back.
  const goTo = (next: typeof step) => {
    action.tell(null)
    setStep(next)
  }
  // Keeps the kind and empties the rest. The pictures live outside the draft and need clearing on
  // their own.
  const writeAnother = () => {
    setDraft({ ...EMPTY, kind: draft.kind })
    pictures.clear()
    goTo('write')
  }

  const problem = <ActionNotice of={action} />
  let view: ReactNode
  if (step === 'done') {
    view = <DoneView kind={draft.kind} charge={charge} policy={policy} onAnother={writeAnother} onClose={onDoneClose} />
  } else if (step === 'confirm') {
    view = (
      <ConfirmView
        kind={draft.kind}
        policy={policy}
        submitting={action.busy()}
        onBack={() => goTo('write')}
        onConfirm={submit}
      >
        {problem}
      </ConfirmView>
    )
  } else {
    view = (
      <IssueFields
        draft={draft}
        onChange={(change) => setDraft((present) => ({ ...present, ...change }))}
        pictures={pictures}
        policy={policy}
        onSubmit={() => goTo('confirm')}
      >
        {problem}
      </IssueFields>
    )
  }
  // The dialog brings its own title and frame, so it gets the bare view.
  if (variant === 'modal') return view
  return (
    <div className="page narrow">
      {step !== 'done' && (
        <>
          <PageHead title="问题反馈" note="应用问题、卡顿报错或功能建议,运营会在后台查看并处理" />
          <Notice>题目本身有误(题干 / 答案 / 解析)请用答题页的「题目有问题?」报错,本页用于应用问题与建议。</Notice>
        </>
      )}
      <Card>{view}</Card>
    </div>
  )
}
