/*
 * Lists a pupil's conversations and loads the chosen one. The list comes from useAsyncData, the
 * opening of a thread runs through useAction, and the loaded records go to onOpened before the
 * list closes itself. A failure of either kind replaces the list with a message and a retry
 * button.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type PetChatRecord, petApi } from '#service/api/petApi.ts'
import { formatRelativeTime } from './formatRelativeTime.ts'

interface ChatThreadsProps {
  studentId: string
  /** Without one the backend's current thread, the first of the list. */
  threadId?: string
  isSending: boolean
  onOpened: (threadId: string, records: PetChatRecord[]) => void
  onClose: () => void
}

/** Earlier conversations, to read and to go on with. */
export function ChatThreads({ studentId, threadId, isSending, onOpened, onClose }: ChatThreadsProps) {
  const threads = useAsyncData(() => petApi.chatThreads(studentId), [studentId])
  const opening = useAction(studentId)
  const list = threads.data ?? []
  const current = threadId ?? list[0]?.threadId

  function choose(id: string) {
    // Checked before isSending, so that the current thread leads back to the conversation even
    // while an answer is on its way. Another thread must wait, since showing it would replace the
    // conversation being answered.
    if (id === current) return onClose()
    if (isSending) return
    opening.run(() => petApi.chatHistory(studentId, id), {
      id,
      onDone: (records) => {
        onOpened(id, records ?? [])
        onClose()
      },
    })
  }

  // The notice has to be cleared as well, or content would go on showing the failure after the
  // list has loaded. The failed thread is not opened again by this; it must be chosen once more
  // from the list.
  function tryAgain() {
    opening.tell(null)
    threads.reload()
  }

  function content() {
    if (threads.loading) return <p className="petc-threads-state">正在翻…</p>
    if (threads.error || opening.notice)
      return (
        <div className="petc-threads-state" role="alert">
          没能翻到历史话题
          <Button small onClick={tryAgain}>
            再试一次
          </Button>
        </div>
      )
    // Reached only after loading and failure are ruled out, so an empty list here really means
    // that there are no conversations.
    if (list.length === 0)
      return <p className="petc-threads-state">还没有更早的对话。用完「开启新话题」就会多出一段。</p>
    return list.map(({ threadId: id, title, count, at }) => (
      <button key={id} type="button" className="petc-thread" disabled={opening.busy()} onClick={() => choose(id)}>
        <b>{title}</b>
        {id === current && <Chip tone="on">当前</Chip>}
        <span className="small">{opening.busy(id) ? '正在打开…' : `${count} 条 · ${formatRelativeTime(at)}`}</span>
      </button>
    ))
  }

  return (
    <div className="petc-threads" role="dialog" aria-label="历史话题">
      <div className="row spread">
        <b>历史话题</b>
        <Button tone="quiet" small onClick={onClose}>
          返回对话
        </Button>
      </div>
      <div className="petc-threads-list">{content()}</div>
      <p className="petc-foot">对话只保留最近 30 天</p>
    </div>
  )
}
