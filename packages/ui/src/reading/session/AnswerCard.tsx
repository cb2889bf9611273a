import { Compass, Languages } from 'lucide'
import { useEffect, useMemo, useState } from 'react'
import { listMarkedWords } from '#english/MorphemeText.tsx'
import { behaviorTracker, trackAmbientEvent } from '#kit/attention/behaviorTracker.ts'
import { useOpenWork } from '#kit/attention/openWork.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { TextArea } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { usePoll } from '#kit/data/usePoll.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import type {
  ReadingAnswer,
  ReadingAnswerSlot,
  ReadingSentenceItem,
  ReadingSession,
  ReadingSlotKey,
} from '#service/api/readingApi.ts'
import styles from './session.module.css'
import { formatElapsed, sliceView } from './sessionState.ts'
import type { SentenceMarks } from './useSentenceMarks.tsx'

const SLOTS = {
  thought: { icon: Compass, placeholder: '写下你的理解（留空提交前会再提醒）' },
  translation: { icon: Languages, placeholder: '写下你的译文（必填，最终答案）' },
}

const NO_THOUGHT = '你还没有填写思路。写下思路能帮 AI 更准地判断你卡在哪，确定不写就提交吗？'

interface AnswerCardProps {
  sessionId: string
  session: ReadingSession
  item: ReadingSentenceItem
  marks: SentenceMarks
  action: Action
  onSubmit: (answer: ReadingAnswer) => Promise<boolean>
}

export function AnswerCard({ sessionId, session, item, marks, action, onSubmit }: AnswerCardProps) {
  useOpenWork()
  const { passageId, sentenceFrom, currentIndex, finished } = session
  const { sentenceIndex, sentenceText } = item
  const { size, passageLength } = sliceView(session)
  const position = sentenceIndex - sentenceFrom + 1
  const [confirm, confirmation] = useConfirm(sentenceIndex)
  // By the clock that only runs forward, whatever happens to the time of day.
  const startedAt = useMemo(() => performance.now(), [sentenceIndex])
  // The card stays from sentence to sentence, so that its button can play to the end; the texts don't.
  const blank = { sentenceIndex, thought: '', translation: '' }
  const [typed, setTyped] = useState(blank)
  const texts = typed.sentenceIndex === sentenceIndex ? typed : blank
  useUnsaved({
    record: `reading.${sessionId}.${sentenceIndex}`,
    dirty: !action.busy('submit') && (texts.thought + texts.translation).trim() !== '',
    draft: texts,
    restore: setTyped,
  })

  useEffect(() => {
    behaviorTracker.track('question_show', { passageId, sessionId, sentenceIndex })
  }, [passageId, sessionId, sentenceIndex])

  const slotOf = (key: ReadingSlotKey) => item.answerSlots?.find((slot) => slot.key === key)
  const slots = [slotOf('thought'), slotOf('translation')].filter((slot) => slot !== undefined)
  const keyWords = marks.areShown ? listMarkedWords(sentenceText, marks.morphemes) : []

  function type(slot: ReadingSlotKey, text: string) {
    setTyped({ ...texts, [slot]: text })
    trackAmbientEvent('reasoning_input', { slot, length: text.length, passageId, sentenceIndex })
  }

  async function submit() {
    const thought = texts.thought.trim()
    const translation = texts.translation.trim()
    if (slotOf('translation') && !translation) {
      action.tell('请先填写译文（最终答案）后再提交', 'warn')
      return false
    }
    if (slotOf('thought') && !thought && !(await confirm(NO_THOUGHT))) return false
    const durationMs = Math.max(1000, Math.round(performance.now() - startedAt))
    return onSubmit({ sentenceIndex, ...(thought && { thought }), ...(translation && { translation }), durationMs })
  }

  return (
    <Card className={styles.answer}>
      <div className="row">
        <Chip tone="on">第 {sentenceIndex} 句</Chip>
        {currentIndex >= sentenceFrom && !finished && <Chip tone="ok">接着上次</Chip>}
        <Chip>{`本分片第 ${position}/${size} 句 · 全篇 ${passageLength} 句`}</Chip>
        <Elapsed key={sentenceIndex} since={startedAt} />
      </div>
      <div className={styles.steps} aria-hidden>
        {Array.from({ length: size }, (_, at) => (
          <i key={at} data-step={at + 1 < position ? 'done' : at + 1 === position ? 'current' : undefined} />
        ))}
      </div>
      <p className={styles.sentence}>{marks.withPhrases(sentenceText)}</p>
      {keyWords.length > 0 && (
        <div className="row">
          <span className="small">本句重点词</span>
          {keyWords.map(({ word, role }) => (
            <span key={word} className={`mz-seg mz-${role} ${styles.keyWord}`}>
              {word}
            </span>
          ))}
        </div>
      )}
      {slots.map((slot) => (
        <Slot key={slot.key} slot={slot} value={texts[slot.key]} onType={(text) => type(slot.key, text)} />
      ))}
      <footer className="row spread">
        <span className="small">提交后立即进入下一句；本句分析稍后出现在下方</span>
        <ResultButton disabled={action.busy('submit')} onRun={submit}>
          提交本句
        </ResultButton>
      </footer>
      {confirmation}
    </Card>
  )
}

function Elapsed({ since }: { since: number }) {
  const [seconds, setSeconds] = useState(0)
  usePoll(() => setSeconds(Math.floor((performance.now() - since) / 1000)), 1000)
  return <span className={`small ${styles.elapsed}`}>本题已用时 {formatElapsed(seconds)}</span>
}

function Slot({ slot, value, onType }: { slot: ReadingAnswerSlot; value: string; onType: (text: string) => void }) {
  const { icon, placeholder } = SLOTS[slot.key]
  const questions = (slot.questions ?? []).filter((question) => question.trim())
  return (
    <div className={styles.slot}>
      <div className="row">
        <Icon of={icon} />
        <b>{slot.label}</b>
        <span className="small">{slot.prompt}</span>
      </div>
      {questions.length > 0 && (
        <div className={styles.questions}>
          <p className="small">本句要回答的问题（答到即可，不必逐条分行）</p>
          {questions.map((question) => (
            <p key={question}>{question}</p>
          ))}
        </div>
      )}
      <TextArea
        rows={2}
        maxLength={2000}
        aria-label={slot.label}
        placeholder={placeholder}
        value={value}
        onChange={(event) => onType(event.target.value)}
      />
    </div>
  )
}
