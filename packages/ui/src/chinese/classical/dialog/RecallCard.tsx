/*
 * Asks the pupil to write a word's meaning in a sentence, without options, and shows how the
 * judgement went. The text and the status live with the caller: the box is editable only while the
 * status is idle, the button is busy while it is pending, and RecallOutcome takes over when it is
 * done. An outcome is a failed request, a pass or a miss, and only the failed request offers
 * another try.
 */
import { useRef } from 'react'
import { flushSync } from 'react-dom'
import { Button } from '#kit/controls/Button.tsx'
import { TextArea } from '#kit/controls/Field.tsx'
import type { ClassicalUsageQuestion } from '../question.ts'
import type { ClassicalRecallState } from './cardStates.ts'
import styles from './dialog.module.css'
import { Outcome } from './Outcome.tsx'
import { Sentence } from './Sentence.tsx'

/**
 * Limits the raw text in the box, while the counter under it shows the trimmed length.
 */
const LONGEST_ANSWER = 200
const LONGEST_QUOTE = 24

interface RecallCardProps {
  wordWord: string
  question: ClassicalUsageQuestion
  recall: ClassicalRecallState
  alreadyPurple: boolean
  nextLabel: string
  onText: (text: string) => void
  onSubmit: () => void
  onRetry: () => void
  onNext: () => void
  onClose: () => void
}

export function RecallCard(props: RecallCardProps) {
  const { wordWord, question, recall, onText, onSubmit } = props
  // Blank text counts as empty, so spaces alone cannot be submitted and use up the day's try.
  const { length } = recall.text.trim()
  const isPending = recall.status === 'pending'
  const box = useRef<HTMLTextAreaElement>(null)
  // The box is disabled while an outcome is on show, and a disabled box cannot take the focus.
  // flushSync renders the idle state first, so the focus call on the next line works.
  const retry = () => {
    flushSync(props.onRetry)
    box.current?.focus()
  }
  return (
    <>
      <h3>不看选项，说出“{wordWord}”在这句里的意思</h3>
      <Sentence question={question} />
      <TextArea
        ref={box}
        rows={3}
        maxLength={LONGEST_ANSWER}
        aria-label="写出这个字在这句里的意思"
        placeholder={`只写“${wordWord}”在这句里的那一个意思（不用把这个字的其他意思也写上）`}
        value={recall.text}
        disabled={recall.status !== 'idle'}
        onChange={(event) => onText(event.target.value)}
      />
      {recall.status === 'done' ? (
        <RecallOutcome {...props} onRetry={retry} />
      ) : (
        <div className={styles.actions}>
          <span className="small">{`${length}/${LONGEST_ANSWER} 字 · 和选择题一样，这个字今天只有这一次机会`}</span>
          <Button tone="primary" busy={isPending} disabled={length === 0} onClick={onSubmit}>
            {isPending ? '正在批改…' : '提交'}
          </Button>
        </div>
      )}
    </>
  )
}

/**
 * Spreading the string counts code points, so a character outside the basic plane is not cut in
 * half. Exactly 24 characters stay whole; 30 become 24 and an ellipsis.
 */
function shortened(text: string): string {
  const characters = [...text.trim()]
  return characters.slice(0, LONGEST_QUOTE).join('') + (characters.length > LONGEST_QUOTE ? '…' : '')
}

function RecallOutcome({
  wordWord,
  recall: { text, result },
  alreadyPurple,
  nextLabel,
  onRetry,
  onNext,
  onClose,
}: RecallCardProps) {
  // A missing result is treated like a failed one. This must come before the verdict is read, as a
  // request that was not judged says nothing about the answer.
  if (!result?.ok) {
    const buttons = (
      <>
        <Button tone="primary" onClick={onRetry}>
          再试一次
        </Button>
        <Button onClick={onClose}>先不说了</Button>
      </>
    )
    return (
      <Outcome tone="bad" title="这次没批上。" buttons={buttons}>
        <p>{result?.message || '稍后再试一次。'}</p>
      </Outcome>
    )
  }
  const { passed, verdict, gloss = '', comment } = result
  if (passed) {
    return (
      <Outcome
        tone="ok"
        title={alreadyPurple ? '还是说对了 —— 这个方向已经是紫色的。' : '说对了 —— 这个方向变成紫色。'}
        buttons={
          <Button tone="primary" onClick={onNext}>
            {nextLabel}
          </Button>
        }
      >
        <p>{`这句里「${wordWord}」就是「${gloss}」的意思。${comment ? ` ${comment}` : ''}`}</p>
        {!alreadyPurple && (
          <p>{'复述不再发糖豆，也不加能力分 —— 它记的是「这个字我说得出」。 所有方向都变紫，这个字就整格变紫。'}</p>
        )}
        <p>同一个字每天只测一次 —— 今天这个字练完了，明天再来。</p>
      </Outcome>
    )
  }
  // The pupil's words are quoted only if they name another sense of the word; for other misses the
  // quote stays empty and its sentence is left out.
  const isOtherSense = verdict === 'other_sense'
  const quote = isOtherSense ? shortened(text) : ''
  return (
    <Outcome
      tone="warn"
      title={
        isOtherSense
          ? `这个方向先不变紫 —— 你写的是「${wordWord}」的另一个意思。`
          : '这个方向先不变紫 —— 还没说到这句里的意思。'
      }
      buttons={
        <Button tone="primary" onClick={onClose}>
          知道了
        </Button>
      }
    >
      <p>
        {quote && `你写的是「${quote}」；`}
        {`这句里「${wordWord}」指的是「${gloss}」${comment ? ` —— ${comment}` : '。'}`}
      </p>
      <p>
        {
          '今天这个字先到这里 —— 和选择题答错同一条规矩：当天不能再答，明天再来（明天它会重新进复习）。 已经说得出过的方向仍然是紫的，不会因为这次答错清掉。'
        }
      </p>
    </Outcome>
  )
}
