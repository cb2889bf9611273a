/*
 * Asks for confirmation before a composition is deleted, sends the request and tells how it went.
 * Confirming runs removeOnce through the shared action: success calls onDeleted, while a failure
 * leaves the dialog open with a notice and room for another try. Cancelling has no effect while a
 * request is running, so the dialog stays until the outcome is known.
 */
import { useRef } from 'react'
import { isReplyLost } from '#kit/data/errorText.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { type WritingWorkspaceSummary, writingApi } from '#service/api/writingApi.ts'
import { ApiError } from '#service/apiError.ts'
import { workspaceDisplayTitle } from '../cards.ts'
import { GRADE_MAX_TOTAL } from '../grades.ts'
import styles from './home.module.css'

interface DeleteProps {
  studentId: string
  card: WritingWorkspaceSummary
  onDeleted: () => void
  onCancel: () => void
}

export function DeleteCardDialog({ studentId, card, onDeleted, onCancel }: DeleteProps) {
  const action = useAction()
  // Remembers across tries that a reply was lost. It is a ref because nothing on the screen
  // depends on it.
  const isInDoubt = useRef(false)
  const removeOnce = async () => {
    try {
      await writingApi.remove(studentId, card.workspaceId)
    } catch (failure) {
      // The try before has worked after all; only its reply was lost.
      if (!isInDoubt.current || !(failure instanceof ApiError) || failure.status !== 404) throw failure
    }
  }
  const remove = () =>
    action.run(removeOnce, {
      // Without a reply nobody can promise that the card is still there.
      failed: (reason, failure) => (isReplyLost(failure) ? reason : `没删成：${reason}。这篇还在，可以重试。`),
      onFailed: (failure) => {
        // Once set, the doubt stays: after a lost reply and then a plain refusal, a 404 on the
        // third try still counts as deleted. A 404 on the first try is an ordinary failure.
        isInDoubt.current ||= isReplyLost(failure)
      },
      onDone: onDeleted,
    })
  return (
    <ConfirmModal
      open
      title="删除这篇作文？"
      confirmText="删除这篇"
      cancelText="先不删"
      busy={action.busy()}
      onConfirm={remove}
      onCancel={() => action.busy() || onCancel()}
    >
      <p>
        要删的是 <b>{workspaceDisplayTitle(card).text}</b>
        {card.chars > 0 ? `（正文 ${card.chars} 字）` : '（还没写正文）'}
        {card.grade && !card.grade.readerFirst && ` · 已评分 ${card.grade.total}/${GRADE_MAX_TOTAL}`}。
      </p>
      <p className={styles.danger}>
        <b>删除后不能恢复，也不会进回收站。</b>
        这篇的正文、构思、逐段批改、评分和检查记录会一起清除；已经花掉的糖豆与积分流水是账目凭证，会保留。
      </p>
      <ActionNotice of={action} />
    </ConfirmModal>
  )
}
