import { useMemo, useRef, useState } from 'react'
import { useLocation } from 'react-router'
import { careFor } from '#domain/troubles.ts'
import { errorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type PetChatRecord, petApi, type WordCardData } from '#service/api/petApi.ts'
import { petChatGreeting } from '../../petChatTexts.ts'
import {
  contextKeyAt,
  hasMovedOn,
  newPetThreadId,
  nextChatMessageId,
  type PetChatContextKey,
  petChatScreenPayload,
} from './chatContext.ts'

export const MESSAGE_MAX_LENGTH = 1000
export const MESSAGES_A_PAGE = 10
/** So long somebody in need waits for the backend's reply, before the page gives its own. */
const PATIENCE_MS = 8000

export interface PetChatMessage extends PetChatRecord {
  id: string
  /** The greeting, which the backend never hears of. */
  local?: boolean
  typing?: boolean
  /** Stands for a reply that didn't come. */
  failed?: boolean
  wordCards?: WordCardData[]
}

const withId = (message: Omit<PetChatMessage, 'id'>): PetChatMessage => ({ ...message, id: nextChatMessageId() })
const messagesOf = (records: PetChatRecord[] | null) => (records ?? []).map(withId)

/** The conversation that the panel shows, and what changes it. */
export function usePetChat(studentId: string, petName: string) {
  const { pathname } = useLocation()
  const history = useAsyncData(async () => messagesOf(await petApi.chatHistory(studentId)), [studentId])
  /** Once the pupil has written or chosen a thread, a history that comes late changes nothing. */
  const [own, setOwn] = useState<PetChatMessage[] | null>(null)
  const [threadId, setThreadId] = useState<string>()
  const [pageSize, setPageSize] = useState(MESSAGES_A_PAGE)
  const [input, setInput] = useState('')
  const action = useAction(studentId)
  const isStreaming = useRef(false)
  const context = useRef<PetChatContextKey>(null)

  const isAwaited = !own && history.initialLoading
  const known = own ?? history.data
  const messages = useMemo(() => {
    if (known?.length || isAwaited) return known ?? []
    return [withId({ role: 'ai', content: petChatGreeting(petName), local: true })]
  }, [known, isAwaited, petName])

  function send(typed: string) {
    const message = typed.trim().slice(0, MESSAGE_MAX_LENGTH)
    if (!message || isStreaming.current) return
    const asked = withId({ role: 'student', content: message })
    const blank = withId({ role: 'ai', content: '' })
    const showReply = (reply: Partial<PetChatMessage>) => setOwn([...messages, asked, { ...blank, ...reply }])
    /** For whoever gets no answer: whom to turn to. */
    const care = careFor(message, 'chat', messages.at(-1)?.content)
    let streamed = ''
    const waiting = setTimeout(
      () => care && !streamed && showReply({ content: care, typing: true, failed: true }),
      PATIENCE_MS,
    )
    let frame: number | undefined
    // Tokens come faster than they can be shown: one drawing a frame.
    const onToken = (token: string) => {
      streamed += token
      frame ??= requestAnimationFrame(() => {
        frame = undefined
        if (isStreaming.current) showReply({ content: streamed, typing: true })
      })
    }
    isStreaming.current = true
    setInput('')
    showReply({ typing: true })
    const body = { message, path: pathname, screen: petChatScreenPayload(), richText: true, threadId }
    action.run(() => petApi.chatStream(studentId, body, { onToken }), {
      onDone: ({ reply, rejected, wordCards }) => {
        const said = reply || streamed
        if (care && (rejected || !said)) return showReply({ content: care, failed: true })
        if (!rejected)
          return showReply({ content: said || '(我刚才走神了，主人再说一次好不好)', wordCards, failed: !said })
        setOwn(own)
        // In front of what was typed while it was on its way.
        setInput((newer) => [message, newer].filter(Boolean).join(' '))
        action.tell(reply || '现在暂时问不了，过一会儿再来找我', 'warn')
      },
      failed: () => null,
      onFailed: (failure) =>
        showReply({ content: care ?? errorText(failure, '网络好像不太稳，主人再试一次'), failed: true }),
      onSettled: () => {
        isStreaming.current = false
        clearTimeout(waiting)
        if (frame !== undefined) cancelAnimationFrame(frame)
      },
    })
  }

  function showThread(id: string, records: PetChatRecord[] | null) {
    if (isStreaming.current) return
    setThreadId(id)
    setOwn(messagesOf(records))
    setPageSize(MESSAGES_A_PAGE)
    action.tell(null)
    context.current = contextKeyAt(pathname)
  }

  function startTopic() {
    if (isStreaming.current) return
    showThread(newPetThreadId(), [])
    setInput('')
  }

  /** At each opening: on another page or question the conversation begins anew. */
  function followPupil() {
    const now = contextKeyAt(pathname)
    if (context.current && hasMovedOn(context.current, now)) startTopic()
    else context.current = now
  }

  return {
    messages,
    isFresh: messages.length <= 1 && messages.every(({ role }) => role === 'ai'),
    isSending: action.busy(),
    notice: action.notice?.text,
    threadId,
    pageSize,
    showEarlier: () => setPageSize(pageSize + MESSAGES_A_PAGE),
    input,
    setInput,
    send,
    showThread,
    startTopic,
    followPupil,
  }
}
