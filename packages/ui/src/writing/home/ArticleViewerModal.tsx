/*
 * Shows a whole article read-only in a dialog, set on the same kind of paper as its stage calls
 * for. The caller hands over what the list already knows, so title and facts can appear at once
 * while the text itself is fetched. The fetched paragraphs are tidied and then decide both the
 * paragraph count and what the body shows.
 */
import type { CSSProperties } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { writingApi } from '#service/api/writingApi.ts'
import { PaperSheet } from '../paper/PaperSheet.tsx'
import { resolvePaperStyle } from '../paper/paperStyles.ts'
import { updatedText } from './cardView.ts'
import styles from './home.module.css'

export interface ViewerTarget {
  workspaceId: string
  title: string
  /**
   * Tells that `title` is a substitute for a missing one. The dialog's heading still shows it, but
   * the paper gets a blank line.
   */
  titleEmpty: boolean
  stage: string
  genreName: string
  chars: number
  updatedAt?: string
}

interface ViewerProps {
  studentId: string
  target: ViewerTarget
  onClose: () => void
}

export function ArticleViewerModal({ studentId, target, onClose }: ViewerProps) {
  const { workspaceId, title, titleEmpty, stage, genreName, chars, updatedAt } = target
  // Both ids used in the request are listed as dependencies, so that the text belongs to the
  // article being shown.
  const card = useAsyncData(() => writingApi.detail(studentId, workspaceId), [studentId, workspaceId])
  // Leading space is cut because the sheet puts two full-width spaces before each paragraph, and a
  // pupil's own indent would otherwise double it. Paragraphs of nothing but space drop out and are
  // not counted.
  const paragraphs = (card.current?.article ?? []).map(({ text }) => text.trimStart()).filter(Boolean)
  // Entries that come out false or empty are filtered out before joining, so no stray dot appears
  // in the note.
  const facts = [
    genreName,
    `正文 ${chars} 字`,
    paragraphs.length > 0 && `${paragraphs.length} 段`,
    updatedText(updatedAt),
  ]

  // The order matters: `paragraphs` is also empty before the text has arrived, so loading and
  // failure must be ruled out before the article is called empty. Both apply only without a
  // current card, so text already fetched stays visible during a reload or after a failed one.
  function body() {
    if (!card.current && card.loading) return <LoadingState label="正在取出全文…" />
    if (!card.current && card.error) return <LoadErrorState message={card.error} onRetry={card.reload} />
    if (paragraphs.length === 0) return <EmptyState title="这篇还没有正文 —— 回作文纸写第一句，这里就会显示全文。" />
    // The title's length goes to the stylesheet as a custom property, and the cast is needed
    // because `CSSProperties` does not know such names.
    return (
      <PaperSheet paper={resolvePaperStyle(stage)}>
        <p className={styles.sheetTitle} style={{ '--length': title.length } as CSSProperties}>
          {titleEmpty ? '\u3000' : title}
        </p>
        {paragraphs.map((text, at) => (
          <p key={at}>{`\u3000\u3000${text}`}</p>
        ))}
      </PaperSheet>
    )
  }

  return (
    <Dialog
      open
      width={820}
      label="查看完整文章"
      title={title}
      note={facts.filter(Boolean).join(' · ')}
      onClose={onClose}
      footer={
        <>
          <span className={styles.readOnly}>只读查看 · 一个字都没有改</span>
          <Button onClick={onClose}>关闭</Button>
        </>
      }
    >
      {body()}
    </Dialog>
  )
}
