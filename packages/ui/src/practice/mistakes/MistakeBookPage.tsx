/*
 * Shows one pupil's mistake book, or the reason why there is none to show yet. `MistakeBookPage`
 * settles whose book it is and mounts `MistakeBook`, which takes feed, filters and withdrawal from
 * `useMistakeBook` and hands them to the filter card, the open entry and the lists. Which entry is
 * open is kept apart, in `useOpenEntry`, as an id that is looked up in the current feed. Escape
 * follows the same state: it closes an open entry, otherwise it leaves the page.
 */
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { useActiveKid } from '#kit/data/pupil.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useEscape } from '#kit/dialogs/layers.ts'
import { useBackNavigation } from '#kit/useBackNavigation.ts'
import { Folded } from '#kit/widgets/Folded.tsx'
import { useAuth } from '#service/session.tsx'
import { MistakeEntryDetail } from './MistakeEntryDetail.tsx'
import { MistakeFilterCard } from './MistakeFilterCard.tsx'
import { DraftList, MistakeList } from './MistakeLists.tsx'
import { emptyListText } from './mistakeBook.ts'
import { useMistakeBook } from './useMistakeBook.ts'

type Role = 'student' | 'parent'

const CONTRIBUTING = {
  parent: '🔴 想把拍照题收进题库，请到「拍照错题分析」结果页逐题勾选（默认不勾）；本页只做回看与撤回。',
  student: '🔴 「收进题库」只能由家长在拍照结果页操作；你可以在这里随时回看自己做错过的题。',
}

/** Under every menu and dialog, so that these get Escape first. */
const PAGE_LEVEL = -1

function usePageEscape(onEscape: () => void, active = true) {
  // Asked at the key press, not while rendering, so it sees the focus and the dialogs of that
  // moment. A dialog counts as open where `checkVisibility` doesn't exist.
  const isTaken = () =>
    document.activeElement?.closest('input, textarea, [contenteditable]:not([contenteditable="false"])') ||
    // The pet's chat panel waits in the page unseen.
    [...document.querySelectorAll('[aria-modal="true"]')].some(
      (dialog) => dialog.checkVisibility?.({ visibilityProperty: true }) ?? true,
    )
  useEscape(() => isTaken() || onEscape(), active, PAGE_LEVEL)
}

export function MistakeBookPage({ role }: { role: Role }) {
  const auth = useAuth()
  const kids = useActiveKid()
  const studentId = auth.isParent ? kids.kid?._id : auth.studentId
  const leave = useBackNavigation(role === 'parent' ? '/parent' : '/')
  // Active only without a pupil, because `MistakeBook` listens for itself; with both active, an
  // Escape meant for an open entry could also leave the page.
  usePageEscape(leave, !studentId)

  // The key mounts a new book for another child, so no open entry or other state passes from one
  // to the other. A known pupil comes before `kids.loading` and `kids.error`, which then don't
  // matter.
  if (studentId) return <MistakeBook key={studentId} studentId={studentId} role={role} onLeave={leave} />
  if (kids.loading) return <LoadingState />
  return kids.error ? (
    <LoadErrorState message={kids.error} onRetry={kids.reload} />
  ) : (
    <LoadErrorState message="请先选择学生" />
  )
}

/** The open entry stands above a list of up to 200 rows: the reader is taken there, and back to the row afterwards. */
function useOpenEntry() {
  const [openId, setOpenId] = useState<string | null>(null)
  const card = useRef<HTMLElement>(null)
  const opener = useRef<HTMLElement>(null)
  return {
    openId,
    card,
    open(id: string, row: HTMLElement) {
      opener.current = row
      // The card must be in the page before it can be focused; without `flushSync` the ref would
      // still be null on the first opening.
      flushSync(() => setOpenId(id))
      card.current?.focus({ preventScroll: true })
      // Of a card that is higher than the window the beginning comes into sight.
      const isHigh = (card.current?.offsetHeight ?? 0) > 0.8 * innerHeight
      // In a window 800 pixels high, a card of 700 is aligned at its top, one of 500 moves only as
      // far as needed. The focus call doesn't scroll, so that this alone decides. jsdom has no
      // `scrollIntoView`, hence the optional call.
      card.current?.scrollIntoView?.({ block: isHigh ? 'start' : 'nearest' })
    },
    close() {
      flushSync(() => setOpenId(null))
      // If the row has left the page in the meantime, this does nothing.
      opener.current?.focus()
    },
  }
}

function MistakeBook({ studentId, role, onLeave }: { studentId: string; role: Role; onLeave: () => void }) {
  const book = useMistakeBook(studentId)
  const { feed, summary, filters, error, action } = book
  const { openId, card, open, close } = useOpenEntry()
  // Looked up anew on each render, so a reload refreshes the open card. If the feed no longer has
  // the id, the card goes and Escape leaves the page, though `openId` is still set.
  const entry = feed?.items?.find(({ id }) => id === openId)
  usePageEscape(entry ? close : onLeave)

  if (book.loading) return <LoadingState />
  // An error takes the whole page only when there are no entries; otherwise it stands as a notice
  // above them.
  if (error && !feed?.items?.length) return <LoadErrorState message={error} onRetry={book.reload} />

  return (
    <div className="page">
      <PageHead
        above={
          <Button
            small
            tone="quiet"
            title="退出错题本（桌面端也可按 Esc；筛选条件会被记住，下次进来还是这一组）"
            onClick={onLeave}
          >
            ← 退出
          </Button>
        }
        title="错题本"
        badge={
          summary && (
            <Chip tone="on">
              {summary.total} 条{filters.outcome === 'all' && summary.wrong > 0 && ` · 其中错题 ${summary.wrong}`}
            </Chip>
          )
        }
        note={
          <Folded about="说明">
            这里汇总孩子<b>所有来源</b>
            的错题：拍照判定的题、手写题（整卷/作业）判错的题、日常练习与课标项练习里做错的题。
            <br />
            {CONTRIBUTING[role]}
          </Folded>
        }
      />
      {error && <Notice tone="bad">{inPlainWords(error)}</Notice>}
      <ActionNotice of={action} />
      {book.hasWithdrawn && (
        <Notice tone="ok" reveal>
          已撤回沉淀
        </Notice>
      )}
      <MistakeFilterCard summary={summary} filters={filters} lastChosen={book.lastChosen} onChoose={book.choose} />
      {entry && (
        <MistakeEntryDetail
          key={entry.id}
          ref={card}
          entry={entry}
          busy={action.busy()}
          onWithdraw={book.withdraw}
          onClose={close}
        />
      )}
      <MistakeList feed={feed} summary={summary} emptyText={emptyListText(filters)} openId={openId} onOpen={open} />
      <footer className="row">
        <Button onClick={onLeave}>退出错题本</Button>
        <span className="small">筛选条件会被记住，下次进来还是这一组</span>
      </footer>
      <DraftList drafts={book.drafts} />
    </div>
  )
}
