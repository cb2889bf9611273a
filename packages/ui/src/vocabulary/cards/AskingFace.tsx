import { useEffect, useRef, useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { normalizeWord } from '#domain/words.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { isEnter, UNAIDED } from '#kit/forms/keyboard.ts'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import { type VocabCard, vocabularyApi } from '#service/api/vocabularyApi.ts'
import round from '../round.module.css'
import { CardStack, CardSteek, CardTopFace, type FlashcardOutcome } from './CardStack.tsx'
import styles from './cards.module.css'
import { speakWord, stopWordReadOut } from './readOut.ts'

const READ_EVERY_MS = 2000

/** Reads the word again and again. A web view may refuse sound until it is touched, so the first touch reads too. */
function useReadOut(word: string | null) {
  useEffect(() => {
    if (!word) return
    const read = () => void speakWord(word, { audioUrl: vocabularyApi.wordAudioUrl(word) })
    const gestures = ['pointerdown', 'keydown']
    read()
    const timer = setInterval(read, READ_EVERY_MS)
    for (const gesture of gestures) window.addEventListener(gesture, read, { once: true })
    return () => {
      clearInterval(timer)
      for (const gesture of gestures) window.removeEventListener(gesture, read)
      stopWordReadOut()
    }
  }, [word])
}

interface AskingFaceProps {
  studentId: string
  card: VocabCard
  mayRead: boolean
  onRight: () => void
  onWrong: (outcome: FlashcardOutcome) => void
}

/** One card until it is answered; every answer is sent at once. */
export function AskingFace({ studentId, card, mayRead, onRight, onWrong }: AskingFaceProps) {
  const [text, setText] = useState('')
  const [isAnswered, setAnswered] = useState(false)
  /** Held back while the button plays its verdict. */
  const outcome = useRef<FlashcardOutcome>(null)
  const confirm = useRef<HTMLButtonElement>(null)
  const action = useAction()
  const typed = text.trim()
  const isBusy = action.busy() || isAnswered
  useReadOut(mayRead && !isBusy ? card.word : null)
  const day = todayKey()
  const forgetTyped = useUnsaved({
    record: `word.${studentId}.${card.vocabId}`,
    dirty: !isAnswered && typed !== '',
    draft: { day, text },
    // By another day the word has to be remembered anew.
    restore: (kept) => kept.day === day && setText(kept.text),
  })

  async function submit(isCorrect: boolean) {
    if (isBusy) return false
    const isSent = await action.run(
      () => vocabularyApi.flashcardSubmit(studentId, [{ vocabId: card.vocabId, isCorrect }]),
      {
        failed: () => null,
        onDone: (results) => {
          const first = results?.[0]
          outcome.current = { typed, delta: first?.delta ?? 0, masteryScore: first?.masteryScore ?? card.masteryScore }
          setAnswered(true)
          // Without motion the next card is there before this one is drawn as answered.
          forgetTyped()
        },
      },
    )
    if (!isSent) throw new Error('提交失败')
    return isCorrect || 'wrong'
  }
  const showOutcome = () => outcome.current && onWrong(outcome.current)

  return (
    <CardStack
      top={<CardTopFace card={card} />}
      steek={<CardSteek />}
      bottom={
        <>
          <Input
            {...UNAIDED}
            autoFocus
            className={round.answer}
            aria-label="输入英文单词"
            aria-describedby="vc-meaning"
            placeholder="输入英文单词"
            value={text}
            onChange={({ target }) => setText(target.value)}
            onKeyDown={(event) => isEnter(event) && confirm.current?.click()}
          />
          <div className="row spread">
            <Button tone="quiet" disabled={isBusy} onClick={() => submit(false).then(showOutcome, () => {})}>
              想不起来,看答案 ›
            </Button>
            <ResultButton
              innerRef={confirm}
              disabled={!typed || isBusy}
              onRun={() => submit(normalizeWord(typed) === normalizeWord(card.word))}
              onDone={onRight}
              onWrong={showOutcome}
            >
              确认
            </ResultButton>
          </div>
          <p className={styles.hint}>按 Enter 提交 · 答错也会记一次证据</p>
        </>
      }
    />
  )
}
