/*
 * Asks for one collocation, judges the typed answer on the spot and reports the outcome to the
 * backend. The verdict state decides what is on screen: while it is null there is a field and a
 * button to submit, afterwards the solution and a button to go on. The verdict appears once the
 * report has come back or failed.
 */
import { useState } from 'react'
import { countsAsWritten, matchPhrase } from '#english/phrases.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { isEnter, TAKES_OVER_FOCUS, UNAIDED } from '#kit/forms/keyboard.ts'
import { type CollocationReviewCard, collocationsApi } from '#service/api/collocationsApi.ts'
import round from '../round.module.css'
import styles from './collocations.module.css'
import { hintText, sensesText } from './notebook.ts'

/**
 * onRight comes when the report of a right answer has settled, onNext with the click to go on.
 * Text and verdict are never reset in here, so the parent has to key the card anew for each step.
 */
interface ReviewCardProps {
  studentId: string
  card: CollocationReviewCard
  isLast: boolean
  onRight: () => void
  onNext: () => void
}

/** One collocation to complete. It is judged here, so the verdict stands even when the backend doesn't hear of it. */
export function ReviewCard({ studentId, card, isLast, onRight, onNext }: ReviewCardProps) {
  const [text, setText] = useState('')
  // Null until judged. correct comes from the local match, score from the backend if it sent one.
  const [verdict, setVerdict] = useState<{ correct: boolean; score: number } | null>(null)
  const action = useAction()
  const { phrase, senses, masteryScore } = card
  const level = card.examLevels?.[0]
  const typed = text.trim()

  function submit() {
    // Enter gets here too, without regard to the disabled button, so empty input has to be turned
    // away at this point.
    if (!typed) return
    // Settled before the request starts, so the report, the verdict and the count rest on the same
    // result.
    const correct = matchPhrase(typed, phrase, senses)
    action.run(() => collocationsApi.submit(studentId, [{ phrase, correct }]), {
      // A reply without a score leaves the old one standing: a card at 40 shows 58 if the backend
      // says 58, and otherwise 40.
      onDone: (results) => setVerdict({ correct, score: results?.[0]?.masteryScore ?? masteryScore }),
      onFailed: () => setVerdict({ correct, score: masteryScore }),
      // Runs after success and failure alike, so a right answer counts even when its report fails.
      onSettled: () => correct && onRight(),
    })
  }

  // The field disappears with the verdict, so the button to go on takes over the focus; a round
  // can be done with Enter alone.
  return (
    <Card className={styles.review}>
      <p className="row small">
        {level && <Chip tone="on">{level}</Chip>}
        {card.fresh && <Chip tone="ok">新收录</Chip>}
        <span>当前 {masteryScore} 分</span>
      </p>
      <div className={styles.question} id="collocation-question">
        {senses?.length ? (
          <p className={round.prompt}>{sensesText(senses)}</p>
        ) : (
          <p className="muted">（无中文释义，按提示拼出整条）</p>
        )}
        <p className={styles.hint}>{hintText(card)}</p>
        {countsAsWritten(phrase, senses) ? (
          <p className="small">这一条按原样写，sth、sb、one's 这样的词也照写</p>
        ) : (
          card.openEnded && <p className="small">… 处填具体内容（谁／什么／做什么），不要照抄 sth、sb</p>
        )}
      </div>
      {verdict ? (
        <div className={verdict.correct ? styles.right : styles.wrong} role="status">
          <h2>{verdict.correct ? '对了' : '再记一次'}</h2>
          <b lang="en">{phrase}</b>
          <span>掌握分 → {verdict.score}</span>
        </div>
      ) : (
        <Input
          {...UNAIDED}
          autoFocus
          className={round.answer}
          aria-label="写出完整搭配"
          aria-describedby="collocation-question"
          placeholder="写出完整搭配…"
          value={text}
          onChange={({ target }) => setText(target.value)}
          onKeyDown={(event) => isEnter(event) && submit()}
        />
      )}
      <ActionNotice of={action} />
      {verdict ? (
        <Button tone="primary" {...TAKES_OVER_FOCUS} onClick={firstClick(onNext)}>
          {isLast ? '完成本轮' : '下一张'}
        </Button>
      ) : (
        <Button tone="primary" busy={action.busy()} disabled={!typed} onClick={submit}>
          {action.busy() ? '判定中…' : '提交'}
        </Button>
      )}
    </Card>
  )
}
