/*
 * Takes a pupil through a batch of due phrases and closes with a tally. PhraseReview keeps the
 * position and the number passed, while CardTurn keeps the answer and judgement of the current
 * card. A written answer goes to be evaluated first; if that returns without a usable result, the
 * pupil judges alone and sendReport records it. Either way onDone moves the batch on.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { isReplyLost } from '#kit/data/errorText.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type CnPhraseDueCard, type CnPhraseEvaluation, cnPhrasesApi } from '#service/api/cnPhrasesApi.ts'
import { CnPhraseReviewCard } from './CnPhraseReviewCard.tsx'
import styles from './review.module.css'

/**
 * Limits both a fetched batch and the list sendReport reads again to check on a lost reply.
 */
export const BATCH_SIZE = 10

interface PhraseReviewProps {
  studentId: string
  cards: CnPhraseDueCard[]
  onAgain: () => void
  onLeave: () => void
}

/** One batch, card by card, and how it went. */
export function PhraseReview({ studentId, cards, onAgain, onLeave }: PhraseReviewProps) {
  // `seen` is the tally and also the index of the current card, so position and count can't drift
  // apart. It is CardTurn's key as well, which gives the next card an empty answer and no
  // judgement.
  const [{ seen, passed }, setTally] = useState({ seen: 0, passed: 0 })
  const advancePhraseCard = (isPassed: boolean) => setTally({ seen: seen + 1, passed: passed + Number(isPassed) })
  // An empty batch fails this test at once and goes straight to the closing view, which then says
  // that nothing was due.
  if (seen < cards.length) {
    return (
      <>
        <PageHead title="词语复习">
          <span className="muted">
            {seen + 1} / {cards.length}
          </span>
        </PageHead>
        <CardTurn
          key={seen}
          studentId={studentId}
          card={cards[seen]}
          isLast={seen === cards.length - 1}
          onDone={advancePhraseCard}
        />
      </>
    )
  }
  // By now `seen` equals the number of cards, so with 2 cards and 1 passed the difference shows 1
  // not passed.
  const summary = (
    <>
      共 {cards.length} 张词卡,合格 <b className={styles.ok}>{passed}</b> 张, 未达标{' '}
      <b className={styles.bad}>{seen - passed}</b>
      {' 张。 未达标的词语/成语已重置复习间隔,会很快再次出现。'}
    </>
  )
  return (
    <>
      <PageHead title="词语复习" />
      <Card>
        <EmptyState
          title={cards.length > 0 ? '本轮复习完成' : '暂无到期复习'}
          description={cards.length > 0 ? summary : '当前没有到期需要复习的词语/成语,做语文题会积累词级证据。'}
          action={
            <div className={`row ${styles.centre}`}>
              <Button tone="primary" onClick={onAgain}>
                再复习一轮
              </Button>
              <Button onClick={onLeave}>返回词语积累</Button>
            </div>
          }
        />
      </Card>
    </>
  )
}

/** A report without an answer may have arrived all the same: then the phrase is no longer due. */
async function sendReport(studentId: string, { phraseId, level }: CnPhraseDueCard, isCorrect: boolean): Promise<void> {
  try {
    await cnPhrasesApi.flashcardSubmit(studentId, [{ phraseId, isCorrect }])
  } catch (failure) {
    // A null reply means an empty list here, unlike the null on the next line, which means there
    // is no list to go by.
    const readDue = async () => (await cnPhrasesApi.due(studentId, level, BATCH_SIZE)) ?? []
    // The list is read only when the reply was lost; any other failure skips the check. If the
    // check itself fails, its error is dropped in favour of the first one.
    const due = isReplyLost(failure) ? await readDue().catch(() => null) : null
    // Throws the first failure unless a list was read and the phrase is gone from it. Returning
    // normally lets the caller count the card.
    if (!due || due.some((card) => card.phraseId === phraseId)) throw failure
  }
}

interface CardTurnProps {
  studentId: string
  card: CnPhraseDueCard
  isLast: boolean
  onDone: (isPassed: boolean) => void
}

function CardTurn({ studentId, card, isLast, onDone }: CardTurnProps) {
  const action = useAction()
  const [answer, setAnswer] = useState('')
  // Also keeps a result whose `ok` is false: that one opens the self-report instead of the
  // evaluation.
  const [judged, setJudged] = useState<CnPhraseEvaluation | null>(null)
  const { phraseId } = card
  // The draft is filed under the phrase and stops being dirty once a judgement arrives, even one
  // that leads to self-report.
  useUnsaved({
    record: `phrase.${phraseId}`,
    dirty: !judged && answer.trim() !== '',
    draft: answer,
    restore: setAnswer,
  })

  const submit = () => {
    if (!answer.trim()) return action.tell('先写一句你对这个词的理解，再提交', 'bad')
    action.run(() => cnPhrasesApi.reviewEvaluate(studentId, phraseId, answer.trim()), {
      fallback: '提交失败',
      onDone: setJudged,
    })
  }
  // The batch moves on only after the report succeeds, so a failed attempt leaves the card in
  // place and it isn't counted twice.
  const selfReport = (isCorrect: boolean) =>
    action.run(() => sendReport(studentId, card, isCorrect), {
      fallback: '提交判定失败',
      onDone: () => onDone(isCorrect),
    })

  return (
    <CnPhraseReviewCard
      card={card}
      answer={answer}
      evaluation={judged?.ok ? judged : null}
      // Without a message the card would stay as it is, as if nothing had been submitted.
      selfReportMessage={judged && !judged.ok ? judged.message || '这次没批上。' : ''}
      submitting={action.busy()}
      error={action.notice?.text ?? ''}
      isLast={isLast}
      onAnswer={setAnswer}
      onSubmit={submit}
      onSelfReport={selfReport}
      onNext={() => onDone(Boolean(judged?.passed))}
    />
  )
}
