import { useEffect, useEffectEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import { examPapersApi, type PaperQuestionRow, type QuestionExplanation } from '#service/api/examPapersApi.ts'
import { monthDayLabel } from '../../paperDates.ts'
import { questionTitle } from '../questions/questionState.ts'
import { QuestionModal, Section } from './QuestionModal.tsx'
import styles from './recognition.module.css'

interface QuestionExplainModalProps {
  studentId: string
  q: PaperQuestionRow
  initial?: QuestionExplanation | null
  onLoaded: (explanation: QuestionExplanation) => void
  onClose: () => void
}

/** One wrong question, explained from the pupil's own mistake. It is written at the first opening and kept. */
export function QuestionExplainModal({ studentId, q, initial, onLoaded, onClose }: QuestionExplainModalProps) {
  const [explanation, setExplanation] = useState(initial)
  const action = useAction()
  const running = action.busy()

  /** The row gets it also when the dialog was closed meanwhile, so that it isn't written a second time. */
  const explain = async (force: boolean): Promise<QuestionExplanation> => {
    const { generatedAt, model, verdict, asked, yourStep, steps, answerNote, pitfalls, check } =
      await examPapersApi.explainQuestion(studentId, q.id, force)
    const kept = { generatedAt, model, verdict, asked, yourStep, steps, answerNote, pitfalls, check }
    onLoaded(kept)
    return kept
  }
  const request = (force: boolean) =>
    action.run(() => explain(force), { fallback: '讲解生成失败', onDone: setExplanation })

  const requestFirst = useEffectEvent(() => {
    if (!initial) request(false)
  })
  useEffect(() => requestFirst(), [])

  const note = [questionTitle(q), q.primaryErrorType, q.reqShortNames?.[0]].filter(Boolean).join(' · ')
  return (
    <QuestionModal label="讲讲这道题" title="讲讲这道题" note={note} width={640} escapes onClose={onClose}>
      <blockquote className={styles.quote}>
        <b>你这次的作答</b>
        <p>{renderMathText(q.studentAnswer?.trim() || '（这题没有作答痕迹）')}</p>
      </blockquote>
      {running && (
        <Notice>
          {explanation
            ? '正在重新讲…'
            : '正在按你的错因讲这道题（约 10–30 秒）。生成一次之后就存在这份材料里，下次点开直接看，不再重复调用。'}
        </Notice>
      )}
      {action.notice && (
        <Notice tone="bad" reveal>
          <span className="row spread">
            {action.notice.text}
            <Button small disabled={running} onClick={() => request(false)}>
              再试一次
            </Button>
          </span>
        </Notice>
      )}
      {explanation && (
        <>
          <p className={styles.lead}>{renderMathText(explanation.verdict)}</p>
          <Paragraph title="这题在问什么" text={explanation.asked} />
          <Paragraph title="你写的这一步" text={explanation.yourStep} className="is-key" />
          <List title="正确怎么走" as="ol" items={explanation.steps} />
          <Paragraph title="你的答案差在哪" text={explanation.answerNote} />
          <List title="下次最容易再错" as="ul" items={explanation.pitfalls} />
          <Paragraph title="怎么确认这题会了" text={explanation.check} />
          <div className="row spread">
            <span className="small">
              {explanation.generatedAt && `${monthDayLabel(explanation.generatedAt)} 生成`}
              {explanation.model && ` · ${explanation.model}`}
            </span>
            <Button small disabled={running} onClick={() => request(true)}>
              {running ? '正在重讲…' : '重新讲一遍'}
            </Button>
          </div>
        </>
      )}
    </QuestionModal>
  )
}

function Paragraph({ text, ...section }: { title: string; text?: string; className?: string }) {
  if (!text) return null
  return (
    <Section {...section}>
      <p className="keep-lines">{renderMathText(text)}</p>
    </Section>
  )
}

function List({ title, as: Tag, items }: { title: string; as: 'ol' | 'ul'; items?: string[] | null }) {
  if (!items?.length) return null
  return (
    <Section title={title}>
      <Tag>
        {items.map((item, place) => (
          <li key={place}>{renderMathText(item)}</li>
        ))}
      </Tag>
    </Section>
  )
}
