/*
 * Renders the last pageSize messages of a conversation as bubbles and looks after the scroll
 * position. Skeleton rows stand in until isReady, which is set once and never taken back. After a
 * change of messages, page size or readiness the open list goes to its end, unless showEarlier has
 * noted a distance to keep. Pupil messages are rendered as plain text, while the pet's replies
 * pass through cleanPetReplyHtml before they are set as HTML.
 */
import { type CSSProperties, memo, type ReactNode, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { PetRecord } from '#service/api/petApi.ts'
import { PetSvg } from '../../PetSvg.tsx'
import { atNextFrame, whenIdle } from '../whenIdle.ts'
import { cleanPetReplyHtml } from './cleanPetReplyHtml.ts'
import { MESSAGES_A_PAGE, type PetChatMessage } from './usePetChat.ts'
import { WordCardList } from './WordCard.tsx'

const STAGGERED = 6

interface ChatMessagesProps {
  pet: PetRecord
  messages: readonly PetChatMessage[]
  pageSize: number
  open: boolean
  /** The list of threads lies on top. */
  covered: boolean
  onEarlier: () => void
}

export function ChatMessages({ pet, messages, pageSize, open, covered, onEarlier }: ChatMessagesProps) {
  const list = useRef<HTMLDivElement>(null)
  const keptFromBottom = useRef<number>(null)
  const [isReady, setReady] = useState(false)
  const { speciesId, ear, defaultColor } = pet
  // Depends on the three fields and not on pet, so that a reloaded pet with the same looks keeps
  // the same element and the memoised bubbles are not drawn again.
  const face = useMemo(
    () => <PetSvg speciesId={speciesId} ear={ear} color={defaultColor} mood="happy" size={28} />,
    [speciesId, ear, defaultColor],
  )

  useEffect(() => {
    if (isReady) return
    // Opened, the skeleton gets a frame before the costlier bubbles are built; closed, they wait
    // for idle time. Opening meanwhile reruns the effect, whose cleanup drops the idle wait in
    // favour of the next frame.
    return open ? atNextFrame(() => setReady(true)) : whenIdle(() => setReady(true), 1200, 300)
  }, [open, isReady])

  useLayoutEffect(() => {
    // Closed it lies ready behind the page, which would have to be laid out at once for this.
    if (!open) return
    // Example: at scrollTop 0 in a list 1000 high, showEarlier keeps 1000. If the earlier messages
    // make it 1600 high, scrollTop becomes 600 and the same message stays in view. With nothing
    // kept the value is the full height, which the browser limits to the very bottom.
    list.current!.scrollTop = list.current!.scrollHeight - (keptFromBottom.current ?? 0)
    keptFromBottom.current = null
  }, [messages, pageSize, open, isReady])

  function showEarlier() {
    keptFromBottom.current = list.current!.scrollHeight - list.current!.scrollTop
    onEarlier()
  }

  // With 50 messages and a page size of 20 this is 30; with fewer messages than a page it is
  // negative and the button stays away.
  const hidden = messages.length - pageSize
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls
    <div ref={list} className="petc-list" role="log" aria-live="polite" tabIndex={0} inert={covered}>
      {!isReady &&
        ['first', 'is-student', 'last'].map((row) => <i key={row} className={classes('petc-skeleton', row)} />)}
      {isReady && hidden > 0 && (
        <Button tone="quiet" small className="petc-earlier" onClick={showEarlier}>
          看更早的 {Math.min(hidden, MESSAGES_A_PAGE)} 条
        </Button>
      )}
      {isReady &&
        messages
          .slice(-pageSize)
          .map((message, at) => (
            <Bubble key={message.id} message={message} face={face} at={at} staggered={open && at < STAGGERED} />
          ))}
    </div>
  )
}

interface BubbleProps {
  message: PetChatMessage
  face: ReactNode
  at: number
  staggered: boolean
}

/**
 * Since at counts from the start of the visible page, showing earlier messages changes it and
 * draws the bubbles again; a message that only grows at the end redraws alone if the others keep
 * their objects.
 */
const Bubble = memo(({ message: { role, content, typing, failed, wordCards }, face, at, staggered }: BubbleProps) => {
  const isPupil = role === 'student'
  const look = classes('petc-msg', isPupil && 'is-student', staggered && 'is-stagger')
  return (
    <div className={look} style={{ '--i': at } as CSSProperties} aria-busy={typing}>
      {isPupil ? (
        <p className="petc-bubble">{content}</p>
      ) : (
        <>
          <span className="petc-face" aria-hidden>
            {face}
          </span>
          <div className="petc-reply">
            <div className="petc-bubble">
              <div
                className="petc-text"
                dangerouslySetInnerHTML={{ __html: cleanPetReplyHtml(content, { typing }) || (typing ? '…' : '') }}
              />
              {typing && <i className="petc-cursor" />}
            </div>
            <WordCardList cards={wordCards} />
            {!failed && <AiGeneratedBadge variant="note" />}
          </div>
        </>
      )}
    </div>
  )
})
