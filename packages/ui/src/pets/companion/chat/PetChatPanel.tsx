/*
 * Lays out the chat with the pet and connects its parts: usePetChat holds the conversation and the
 * input, ChatMessages and ChatThreads show it, and useZoom animates the panel. The component stays
 * mounted while closed, hidden by class and aria-hidden, so input and messages survive. What must
 * happen per opening hangs on open instead: followPupil runs, and TopLayer is mounted to take
 * focus and Escape. Escape first puts away the list of threads and closes the panel only when that
 * list is not showing.
 */
import { Clock } from 'lucide'
import {
  type KeyboardEvent,
  memo,
  type RefObject,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { TextArea } from '#kit/controls/Field.tsx'
import { useLayer } from '#kit/dialogs/layers.ts'
import type { PetRecord } from '#service/api/petApi.ts'
import { PetSvg } from '../../PetSvg.tsx'
import { PET_CHAT_SUGGESTIONS } from '../../petChatTexts.ts'
import { getPetQuestionContext, subscribePetQuestionContext } from '../../questionContext.ts'
import { ChatMessages } from './ChatMessages.tsx'
import { ChatThreads } from './ChatThreads.tsx'
import { MESSAGE_MAX_LENGTH, usePetChat } from './usePetChat.ts'
import { useZoom } from './useZoom.ts'
import './petChat.css'

interface PetChatPanelProps {
  studentId: string
  pet: PetRecord
  /** While it is closed the panel waits unseen, with its conversation. */
  open: boolean
  /** The floating pet, out of which the panel grows. */
  originRect: DOMRect | null
  onClose: () => void
  onCare: () => void
}

/**
 * The key makes a change of pupil a fresh mount, so that one pupil's conversation, input and open
 * list never carry over to another.
 */
export const PetChatPanel = (props: PetChatPanelProps) => <PupilsChat key={props.studentId} {...props} />

function PupilsChat({ studentId, pet, open, originRect, onClose, onCare }: PetChatPanelProps) {
  // Shared by useZoom, which animates the element, and TopLayer, which makes it the active layer.
  const panel = useRef<HTMLDivElement>(null)
  const chat = usePetChat(studentId, pet.name)
  const { isFresh, isSending } = chat
  const [showsThreads, setShowsThreads] = useState(false)
  // React compares snapshots by identity, so getPetQuestionContext must return the same object
  // until the context really changes; a new one on each call would render without end.
  const isPractising = useSyncExternalStore(subscribePetQuestionContext, getPetQuestionContext)?.scene === 'practice'
  // The scrim, the ✕ button and Escape close through this function and not through onClose
  // directly, so that useZoom takes part in the closing. The care button calls onCare straight
  // away.
  const close = useZoom(panel, open, originRect, onClose)

  // As an effect event it sees the newest chat without being a dependency, so the conversation is
  // checked when the panel opens and not whenever the chat changes.
  const followPupil = useEffectEvent(chat.followPupil)
  // A layout effect runs before the browser paints, so a conversation about the previous question
  // does not flash up at opening. Closing puts the list of threads away, and the next opening
  // starts at the messages. The arrow returns what followPupil returns, and React would take a
  // function for a cleanup.
  useLayoutEffect(() => (open ? followPupil() : setShowsThreads(false)), [open])

  // The list lies over the messages, so it has to go for the new conversation to be seen.
  function startTopic() {
    setShowsThreads(false)
    chat.startTopic()
  }

  function sendOnEnter(event: KeyboardEvent) {
    // Shift+Enter keeps its line break. During composition, Enter confirms a candidate of the
    // input method, as when typing pinyin, and must not send the half-finished text.
    if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
    event.preventDefault()
    // Unlike the send button, Enter is not held back while an answer is pending or the input is
    // blank, so chat.send itself has to turn such calls down.
    chat.send(chat.input)
  }

  return (
    <div
      className={classes('petc-layer', open ? 'is-open' : 'is-warm')}
      aria-hidden={!open || undefined}
      data-pet-chat=""
      data-pet-skip=""
    >
      {/* biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has Escape */}
      <div className="petc-scrim" onClick={close} />
      <div ref={panel} className="petc-panel" role="dialog" aria-modal aria-label={`和${pet.name}聊天`} tabIndex={-1}>
        <div className="petc-head">
          <Portrait pet={pet} />
          <Button tone="soft" small onClick={onCare}>
            照顾它
          </Button>
          <Button tone="quiet" small className="btn-icon" aria-label="关闭对话" onClick={close}>
            ✕
          </Button>
        </div>
        <div className="petc-tools">
          <Button
            tone={showsThreads ? 'soft' : 'quiet'}
            small
            icon={Clock}
            className="btn-icon"
            aria-label="历史话题"
            aria-pressed={showsThreads}
            title={isFresh ? '翻以前的对话' : '翻以前的对话，也能接着聊'}
            disabled={isSending}
            onClick={() => setShowsThreads(!showsThreads)}
          />
          <Button
            tone="quiet"
            small
            title={isFresh ? '已经在新的对话里了' : '结束这段对话，换一个话题'}
            disabled={isSending || isFresh}
            onClick={startTopic}
          >
            <span aria-hidden>＋</span>开启新话题
          </Button>
        </div>
        <div className="petc-body">
          <ChatMessages
            pet={pet}
            messages={chat.messages}
            pageSize={chat.pageSize}
            open={open}
            covered={showsThreads}
            onEarlier={chat.showEarlier}
          />
          {showsThreads && (
            <ChatThreads
              studentId={studentId}
              threadId={chat.threadId}
              isSending={isSending}
              onOpened={chat.showThread}
              onClose={() => setShowsThreads(false)}
            />
          )}
        </div>
        {isFresh && !showsThreads && (
          <div className="petc-openers">
            {PET_CHAT_SUGGESTIONS.map((text) => (
              <Button key={text} small disabled={isSending} onClick={() => chat.send(text)}>
                {text}
              </Button>
            ))}
          </div>
        )}
        {chat.notice && (
          <p className="petc-notice" role="status">
            {chat.notice}
          </p>
        )}
        <div className="petc-compose">
          <TextArea
            rows={1}
            maxLength={MESSAGE_MAX_LENGTH}
            placeholder={`跟${pet.name}说点什么…`}
            aria-label="输入你想问的"
            value={chat.input}
            onChange={(event) => chat.setInput(event.target.value)}
            onKeyDown={sendOnEnter}
          />
          <Button tone="primary" disabled={isSending || !chat.input.trim()} onClick={() => chat.send(chat.input)}>
            发送
          </Button>
        </div>
        <p className="petc-foot">
          {isPractising ? '它看得到你屏幕上这道题，但答案得你自己写出来' : '它只会陪你想思路，作业的答案得你自己写出来'}
        </p>
      </div>
      {open && <TopLayer of={panel} onEscape={showsThreads ? () => setShowsThreads(false) : close} />}
    </div>
  )
}

/**
 * Memoised because each keystroke in the input renders the whole chat; the portrait is drawn again
 * only when it gets another pet object.
 */
const Portrait = memo(function Portrait({ pet }: { pet: PetRecord }) {
  return (
    <>
      <span className="petc-portrait">
        <PetSvg speciesId={pet.speciesId} ear={pet.ear} color={pet.defaultColor} mood={pet.mood} size={44} />
        <span className={`petc-mood petc-mood--${pet.mood}`} aria-hidden>
          {pet.moodEmoji}
        </span>
      </span>
      <span className="petc-who">
        <b>{pet.name}</b>
        <span className="small">
          Lv{pet.level} · {pet.moodLabel}
        </span>
      </span>
    </>
  )
})

/** The panel outlives its openings; this stands for one of them, in which it holds the focus and gets Escape. */
function TopLayer({ of: panel, onEscape }: { of: RefObject<HTMLElement | null>; onEscape: () => void }) {
  // Has no dependency list and stands before useLayer on purpose: layout effects of one component
  // run in the order they are declared, so the ref already points at the panel when those of
  // useLayer run. Using layer above its declaration works because the effect runs only after
  // rendering.
  useLayoutEffect(() => {
    layer.current = panel.current
  })
  const layer = useLayer(onEscape)
  return null
}
