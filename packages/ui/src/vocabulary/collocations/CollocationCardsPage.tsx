/*
 * Leads a student through a round of review cards: it loads a list, shows one card at a time and
 * ends with the share of right answers. A string made of student and run count names the round,
 * and both the card list and the position in it are bound to that name, so raising the count
 * starts over with a list asked for anew. ReviewCard judges an answer and reports back through
 * countRight and goOn.
 */
import { useState } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { formatPercent } from '#kit/format.ts'
import { type CollocationReviewCard, collocationsApi } from '#service/api/collocationsApi.ts'
import { useAuth } from '#service/session.tsx'
import round from '../round.module.css'
import { useRound, useRoundCards } from '../useRound.ts'
import { COLLOCATION_REVIEW_LIMIT } from './notebook.ts'
import { ReviewCard } from './ReviewCard.tsx'

export function CollocationCardsPage() {
  const { studentId } = useAuth()
  if (!studentId) return <EmptyState title="请先选择学生" description="复习卡按学生分开记" />
  // Keyed by student, so a change of student also drops the run count.
  return <Review key={studentId} studentId={studentId} />
}

function Review({ studentId }: { studentId: string }) {
  // A new run is a new question, so that the old list is never offered while the new one loads.
  const [runs, setRuns] = useState(0)
  // For student s1 the first run is "s1 0" and the next one "s1 1".
  const run = `${studentId} ${runs}`
  const list = useRoundCards(() => collocationsApi.review(studentId, COLLOCATION_REVIEW_LIMIT), run)
  // Null says that there is no list yet, which is not the same as a list of length 0.
  const { index, right, isDone, isLast, countRight, goOn } = useRound(list.current?.length ?? null, run)

  // The empty list has to be ruled out first: cards[index] would be undefined there, and reading
  // its phrase would throw. The key of ReviewCard joins index and phrase, so each step gets a card
  // with an empty field and no verdict, even if a phrase came twice.
  const screen = (cards: CollocationReviewCard[]) => {
    if (cards.length === 0) return <NothingDue />
    // The index stays on the last card when the round is done, so after three cards it is 2 and
    // seen is 3.
    if (isDone) return <Finished right={right} seen={index + 1} onAgain={() => setRuns(runs + 1)} />
    return (
      <>
        <PageHead title="复习搭配" note={`第 ${index + 1} / ${cards.length} 张 · 本轮答对 ${right}`}>
          <ButtonLink to="/collocations">返回搭配本</ButtonLink>
        </PageHead>
        <Bar label="本轮进度" value={index} max={cards.length} />
        <ReviewCard
          key={`${index} ${cards[index].phrase}`}
          studentId={studentId}
          card={cards[index]}
          isLast={isLast}
          onRight={countRight}
          onNext={goOn}
        />
      </>
    )
  }

  return (
    <div className="page narrow">
      <Loaded of={list} label="正在准备本轮卡片…">
        {screen}
      </Loaded>
    </div>
  )
}

function NothingDue() {
  return (
    <>
      <PageHead title="复习搭配" />
      <Card>
        <EmptyState
          title="暂时没有要复习的搭配"
          description="收几条进来就会有卡了。复习排期按遗忘曲线自动排，答错明天还会再见。"
          action={
            <ButtonLink tone="primary" to="/collocations">
              去搭配本收几条
            </ButtonLink>
          }
        />
      </Card>
    </>
  )
}

/**
 * seen has to be above 0, or the division gives no number; Review passes index + 1. Wrong answers
 * aren't counted anywhere but derived: 2 right out of 3 seen give 67% and 1 wrong.
 */
function Finished({ right, seen, onAgain }: { right: number; seen: number; onAgain: () => void }) {
  return (
    <>
      <PageHead title="本轮完成" />
      <Card className={round.result}>
        <p className="muted">
          <b className={round.accuracy}>{formatPercent(right / seen)}</b>
          这一轮的正确率
        </p>
        <p className="row">
          <Chip tone="ok">答对 {right}</Chip>
          <Chip tone="bad">答错 {seen - right}</Chip>
          <Chip>共 {seen} 张</Chip>
        </p>
        <div className="row">
          <Button onClick={onAgain}>再复习一轮</Button>
          <ButtonLink tone="primary" to="/collocations">
            返回搭配本
          </ButtonLink>
        </div>
        <p className="small">提示：刚答错的卡明天会自动再出现，不用手动记。</p>
      </Card>
    </>
  )
}
