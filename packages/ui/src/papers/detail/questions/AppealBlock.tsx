import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import { forgetDraft, useUnsaved } from '#kit/unsaved/unsaved.ts'
import type { PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { paperDayKey } from '../../paperDates.ts'
import { APPEAL_STATUS_LABELS, isWrongLikeOutcome } from '../../resultLabels.ts'
import { Ink, Message } from '../pieces.tsx'
import styles from './questions.module.css'
import type { QuestionActions } from './useQuestionActions.ts'

const NOTE_MAX = 200

interface SideProps {
  q: PaperQuestionRow
  actions: QuestionActions
}

/** The pupil says that a wrong question was right; only a parent can make it so. */
export function AppealBlock({ isParent, isPupil, ...side }: SideProps & { isParent: boolean; isPupil: boolean }) {
  return (
    <div
      className={classes('exam-appeal', styles.section, styles.appeal)}
      data-appeal={side.q.appeal?.status ?? 'none'}
    >
      {isParent ? <ParentsSide {...side} /> : isPupil && <PupilsSide {...side} />}
      <Message of={side.actions.appeal.notice} />
    </div>
  )
}

function ParentsSide({ q: { appeal }, actions }: SideProps) {
  if (!appeal) return null
  const { status, note, requestedAt, decisionNote, decidedAt } = appeal
  if (status !== 'pending') {
    return (
      <p className="muted">
        {entryOf(APPEAL_STATUS_LABELS, status) ?? status}
        {decisionNote && ` · ${decisionNote}`}
        {decidedAt && `（${paperDayKey(decidedAt)}）`}
      </p>
    )
  }
  const busy = actions.appeal.busy()
  return (
    <>
      <div className="row">
        <p>
          <b>孩子说这题做对了</b>
          {note && `「${note}」`}
        </p>
        <Button tone="primary" small disabled={busy} onClick={() => actions.decideQuestionAppeal('approve')}>
          同意，算做对
        </Button>
        <Button small disabled={busy} onClick={() => actions.decideQuestionAppeal('reject')}>
          不同意
        </Button>
      </div>
      <p className="small">
        同意后与手工改判同一条链路：这题转为做对，并重算整卷正确率、错题集与知识缺口。
        不同意则原判不变，孩子会看到你的结论。
        {requestedAt && `（孩子提交于 ${paperDayKey(requestedAt)}）`}
      </p>
    </>
  )
}

function PupilsSide({ q, actions }: SideProps) {
  const { appeal, outcome } = q
  const mayAppeal = isWrongLikeOutcome(outcome)
  switch (appeal?.status) {
    case 'pending':
      return (
        <>
          <p>
            <b>已告诉家长，等家长确认。</b>
            <span className="muted">在家长同意之前，这题仍按错题计算（正确率、错题集、练习都不变）。</span>
          </p>
          <div className="row">
            <Button small disabled={actions.appeal.busy()} onClick={actions.withdrawAppeal}>
              撤回申诉
            </Button>
            {appeal.requestedAt && <span className="small">提交于 {paperDayKey(appeal.requestedAt)}</span>}
          </div>
        </>
      )
    case 'approved':
      return <Ink tone="ok">家长已确认{appeal.decisionNote && ` · ${appeal.decisionNote}`}</Ink>
    case 'rejected':
      return (
        <>
          <p>
            <b>家长看过这题了，认为还是错的。</b>
            {appeal.decisionNote && <span className="muted">{` 家长的话：${appeal.decisionNote}`}</span>}
          </p>
          {mayAppeal && <AppealForm q={q} actions={actions} placeholder="补充一句理由（可不填）" label="再说一次" />}
        </>
      )
    default:
      if (!mayAppeal) return null
      return (
        <>
          <AppealForm
            q={q}
            actions={actions}
            lead="觉得 AI 判错了？"
            placeholder="哪一步你觉得做对了？（可不填）"
            label="这题做对了"
          />
          <p className="small">
            点了<b>不会立刻算对</b>：会通知家长，家长同意后才改判。改判要由家长确认， 是为了让这份档案可信 ——
            你自己能直接改的那一档只有「其实做错了」。
          </p>
        </>
      )
  }
}

interface AppealFormProps extends SideProps {
  lead?: string
  placeholder: string
  label: string
}

function AppealForm({ q, actions: { appeal, submitAppeal }, lead, placeholder, label }: AppealFormProps) {
  const [note, setNote] = useState('')
  const record = `appeal.${q.id}`
  useUnsaved({ record, dirty: note.trim() !== '', draft: note, restore: setNote })
  async function submit() {
    if (!(await submitAppeal(note))) return
    setNote('')
    // The form may have given way to the answer already.
    forgetDraft(record)
  }
  return (
    <div className="row">
      {lead && <span>{lead}</span>}
      <Input
        className={styles.note}
        aria-label={placeholder}
        placeholder={placeholder}
        maxLength={NOTE_MAX}
        value={note}
        onChange={({ target }) => setNote(target.value)}
      />
      <Button small disabled={appeal.busy()} onClick={submit}>
        {label}
      </Button>
    </div>
  )
}
