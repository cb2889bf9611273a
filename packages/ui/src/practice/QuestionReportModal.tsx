import { CircleCheck, TriangleAlert } from 'lucide'
import { type ReactNode, useState } from 'react'
import { TAG } from '#domain/texts.ts'
import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Field, TextArea } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useFeedbackPolicy } from '#kit/data/useFeedbackPolicy.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { forgetDraft, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { questionReportsApi } from '#service/api/questionReportsApi.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import styles from './QuestionReportModal.module.css'

export const QUESTION_REPORT_CATEGORIES = [
  { value: 'content', label: '题干错误' },
  { value: 'answer', label: '答案错误' },
  { value: 'analysis', label: '解析错误' },
  { value: 'image', label: '图片错误' },
  { value: 'other', label: '其他' },
]

export const VOCAB_REPORT_CATEGORIES = [
  { value: 'meaning', label: '释义错误' },
  { value: 'phonetic', label: '音标错误' },
  { value: 'answer', label: '单词拼写错误' },
  { value: 'other', label: '其他' },
]

const MAX_LENGTH = 500
const BRIEF_LENGTH = 80

const TEXTS = {
  question: {
    label: '题目问题报错',
    title: '题目有问题?',
    note: '提交后由管理端核实并处理;同一道题未处理的报错会自动去重,无需重复提交。',
    brief: '题干',
    placeholder: '请描述题目哪里有问题(题干 / 答案 / 解析等)...',
    confirmNote: '同一道题未处理的报错会自动去重,重复提交不会重复扣费。',
    duplicate: '该题已存在未处理的报错记录,无需重复提交。',
    thanks: '感谢反馈!管理端会尽快核实并处理这道题。',
    categories: QUESTION_REPORT_CATEGORIES,
  },
  vocab_card: {
    label: '复习词卡报错',
    title: '这个单词卡有问题?',
    note: '词卡的释义、音标与单词来自词库。提交后由管理端核实并修正词条;同一词条未处理的报错会自动去重。',
    brief: '词卡',
    placeholder: '请描述词卡哪里有问题(释义 / 音标 / 拼写)...',
    confirmNote: '同一词条未处理的报错会自动去重,无需重复提交。',
    duplicate: '该词条已存在未处理的报错记录,无需重复提交。',
    thanks: '感谢反馈!管理端核实后会修正词条(释义 / 音标 / 拼写)。',
    categories: VOCAB_REPORT_CATEGORIES,
  },
}

/** The beginning of a question's text, without its markup. */
export const questionBrief = (content: string): string =>
  content.replace(TAG, ' ').replace(/\s+/g, ' ').trim().slice(0, BRIEF_LENGTH)

interface QuestionReportModalProps {
  open: boolean
  onClose: () => void
  kind?: keyof typeof TEXTS
  questionId?: string
  vocabId?: string
  questionBrief?: string
  studentId?: string | null
  /** For a question that is being practised: it is skipped once the form has closed over an accepted report. */
  onSubmitted?: () => void
}

/** Tells the operators that a question or a word card is faulty. */
export function QuestionReportModal({ open, ...form }: QuestionReportModalProps) {
  return open && <ReportForm {...form} />
}

function ReportForm(props: Omit<QuestionReportModalProps, 'open'>) {
  const { kind = 'question', questionId, vocabId, questionBrief: brief, studentId, onClose, onSubmitted } = props
  const policy = useFeedbackPolicy()
  const texts = TEXTS[kind]
  const targetId = kind === 'vocab_card' ? vocabId : questionId
  const [view, setView] = useState<'form' | 'confirm' | 'done'>('form')
  const [type, setType] = useState(texts.categories[0].value)
  const [text, setText] = useState('')
  const action = useAction()
  const busy = action.busy()
  const [outcome, setOutcome] = useState({ duplicate: false, charged: 0 })
  const description = text.trim()
  const record = `report.${targetId}`
  // A press beside the form closes it: what was written waits for the next opening.
  useUnsaved({
    record,
    dirty: view !== 'done' && description !== '',
    draft: { type, text },
    restore: (kept) => {
      setType(kept.type)
      setText(kept.text)
    },
  })

  const close = () => {
    if (busy) return
    onClose()
    if (view === 'done') onSubmitted?.()
  }
  const submit = () => {
    if (!studentId || !targetId || !description) return
    const send = (): Promise<{ duplicate: boolean; submitCharge?: number }> =>
      kind === 'vocab_card'
        ? vocabularyApi.reportCard(studentId, { vocabId: targetId, type, description })
        : questionReportsApi.report(targetId, { studentId, type, description })
    const work = async () => {
      const answer = await send()
      // The page may have been left meanwhile, and a second report would cost again.
      forgetDraft(record)
      return answer
    }
    action.run(work, {
      onDone: ({ duplicate, submitCharge }) => {
        setOutcome({ duplicate, charged: submitCharge ?? 0 })
        setView('done')
      },
    })
  }

  const cost = kind === 'question' ? policy.submitCost : 0
  const reward = `若反馈的问题经核实确实存在,将获得 ${policy.rewardMin} ~ ${policy.rewardMax} 积分奖励`
  const about = brief && (
    <p className={styles.brief}>
      <span className="muted">{texts.brief}</span> {brief}
    </p>
  )
  const failure = <ActionNotice of={action} />

  return (
    <Modal label={texts.label} width={480} onMask={close}>
      {view === 'form' && (
        <>
          <Head icon={TriangleAlert}>{texts.title}</Head>
          <div className="modal-body">
            <p className="small">{texts.note}</p>
            {about}
            <Field label="问题类型" group>
              <div className="row">
                {texts.categories.map(({ value, label }) => (
                  <ChipButton key={value} on={type === value} onClick={() => setType(value)}>
                    {label}
                  </ChipButton>
                ))}
              </div>
            </Field>
            <Field label="问题描述(必填)" hint={`${text.length} / ${MAX_LENGTH}`}>
              <TextArea
                rows={4}
                autoFocus
                maxLength={MAX_LENGTH}
                placeholder={texts.placeholder}
                value={text}
                onChange={(event) => setText(event.target.value)}
              />
            </Field>
            {failure}
            <p className="small">
              {cost > 0 && `提交将扣除 ${cost} 积分;`}
              {reward}。
            </p>
          </div>
          <footer className="modal-foot">
            <Button onClick={close}>取消</Button>
            <Button
              tone="primary"
              disabled={!description}
              title={description ? undefined : '请填写问题描述'}
              onClick={() => setView('confirm')}
            >
              提交报错
            </Button>
          </footer>
        </>
      )}
      {view === 'confirm' && (
        <>
          <Head icon={TriangleAlert}>确认提交报错?</Head>
          <div className="modal-body">
            {about}
            <p>
              {cost > 0 ? `本次提交将扣除 ${cost} 积分。` : '本次提交不扣除积分。'}
              {reward}(由管理端人工核定)。
            </p>
            <p className="small">{texts.confirmNote}</p>
            {failure}
          </div>
          <footer className="modal-foot">
            <Button disabled={busy} onClick={() => setView('form')}>
              返回修改
            </Button>
            <Button tone="primary" autoFocus busy={busy} onClick={submit}>
              {busy ? '提交中...' : '确认提交'}
            </Button>
          </footer>
        </>
      )}
      {view === 'done' && (
        <>
          <Head icon={CircleCheck} done>
            已提交报错
          </Head>
          <div className="modal-body">
            <p>{outcome.duplicate ? texts.duplicate : texts.thanks}</p>
            {onSubmitted && <p>本题将跳过,不再计入本次作答;题目不会被删除,由管理端核实后决定是否下线。</p>}
            {!outcome.duplicate && (
              <p className="small">
                {outcome.charged > 0 && `已扣除 ${outcome.charged} 积分;`}
                {reward}(由管理端人工核定)。
              </p>
            )}
          </div>
          <footer className="modal-foot">
            <Button tone="primary" autoFocus onClick={firstClick(close)}>
              {onSubmitted ? '继续下一题' : '关闭'}
            </Button>
          </footer>
        </>
      )}
    </Modal>
  )
}

function Head({ icon, done, children }: { icon: typeof TriangleAlert; done?: boolean; children: ReactNode }) {
  return (
    <h2 className={styles.head}>
      <Icon of={icon} size={20} className={done ? styles.done : styles.sign} />
      {children}
    </h2>
  )
}
