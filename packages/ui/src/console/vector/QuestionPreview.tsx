/*
 * Shows one whole question below a list, and gives each row a button to open or close it. The hook
 * holds the id of the open question; its caller places the preview and asks for a button per row.
 * Since there is a single id, opening one question closes the one before. The preview reads the
 * question by its id each time it is opened.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type FullQuestion, vectorApi } from '#service/api/vectorApi.ts'
import { formatLocalDateTime } from '../shared/times.ts'
import styles from './vector.module.css'

/** The one preview of a panel, and the button that opens or closes it for a question. */
export function useQuestionPreview(openText: string) {
  const [openId, setOpenId] = useState<string | null>(null)
  // The key gives each question a component of its own. A late answer for the one before belongs
  // to a component that is gone and cannot show up under the new id.
  return {
    preview: openId && <QuestionPreview key={openId} questionId={openId} onClose={() => setOpenId(null)} />,
    buttonFor(questionId: string) {
      // The same button opens and closes: on the open question it clears the id, on another it
      // moves the preview there.
      const isOpen = questionId === openId
      return (
        <Button
          small
          tone={isOpen ? 'soft' : 'plain'}
          onClick={firstClick(() => setOpenId(isOpen ? null : questionId))}
        >
          {isOpen ? '收起' : openText}
        </Button>
      )
    },
  }
}

function QuestionPreview({ questionId, onClose }: { questionId: string; onClose: () => void }) {
  // The answer is a list, of which the first entry is shown. A failed read and an empty list both
  // end in the same notice, as neither has a first entry.
  const { loading, data } = useAsyncData(() => vectorApi.questionsWithId(questionId), [questionId])
  const close = (
    <Button small onClick={onClose}>
      关闭
    </Button>
  )
  // React calls a ref function when it is newly set. With none while loading, "reveal" gets the
  // card once the question or the notice is in it, at its full height.
  return (
    <Card ref={loading ? undefined : reveal} title="完整题目" actions={close}>
      {loading ? (
        <p className="muted">加载中...</p>
      ) : data?.[0] ? (
        <WholeQuestion question={data[0]} />
      ) : (
        <Notice tone="bad">题目加载失败或已被删除</Notice>
      )}
    </Card>
  )
}

function WholeQuestion({ question }: { question: FullQuestion }) {
  // Absent fields of the heading and an empty text show as a dash, while an absent answer or
  // analysis leaves out its line. Options are lettered from their position, the first as A.
  const { subject, type, difficulty, createdAt, content, options, answer, analysis } = question
  return (
    <div className={styles.lines}>
      <p className="small row">
        <span>{`${subject ?? '-'} · ${type ?? '-'} · 难度${difficulty ?? '-'}`}</span>
        {createdAt && <span>生成于 {formatLocalDateTime(createdAt)}</span>}
      </p>
      <p className="keep-lines">{content || '-'}</p>
      {options?.map((option, at) => (
        <p key={at}>{`${String.fromCharCode(65 + at)}. ${option}`}</p>
      ))}
      {answer && (
        <p>
          答案: <b>{answer}</b>
        </p>
      )}
      {analysis && <p className="keep-lines">解析: {analysis}</p>}
    </div>
  )
}
