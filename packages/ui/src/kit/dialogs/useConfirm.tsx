import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react'
import { ConfirmModal } from './ConfirmModal.tsx'

export interface Question {
  title?: string
  /** Line breaks in a text are kept. */
  body?: ReactNode
  confirmText?: string
  cancelText?: string
}

/**
 * Asks before something happens. The answer is no when the page goes or `resetKey` changes while the question stands.
 *
 *     const [confirm, confirmation] = useConfirm(studentId)
 *     if (await confirm('删除这份试卷?')) action.run(…)
 *     return <>{confirmation}…</>
 */
export function useConfirm(resetKey?: unknown): [(question: string | Question) => Promise<boolean>, ReactNode] {
  const [question, setQuestion] = useState<Question | null>(null)
  const waiting = useRef<(yes: boolean) => void>(null)

  const answer = useCallback((yes: boolean) => {
    waiting.current?.(yes)
    waiting.current = null
    setQuestion(null)
  }, [])
  const confirm = useCallback(
    (asked: string | Question) => {
      answer(false)
      setQuestion(typeof asked === 'string' ? { body: asked } : asked)
      return new Promise<boolean>((resolve) => {
        waiting.current = resolve
      })
    },
    [answer],
  )
  useEffect(() => () => answer(false), [resetKey, answer])

  if (!question) return [confirm, null]
  const { title = '请确认', body, ...texts } = question
  const modal = (
    <ConfirmModal open title={title} {...texts} onConfirm={() => answer(true)} onCancel={() => answer(false)}>
      {typeof body === 'string' ? <p className="keep-lines">{body}</p> : body}
    </ConfirmModal>
  )
  return [confirm, modal]
}
