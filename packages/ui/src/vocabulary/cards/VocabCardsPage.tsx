/*
 * Runs a pass of review cards: it fetches a queue for a student and level, shows one card at a
 * time and ends on the figures. The student, the level and a counter make up the key of a pass,
 * which both round hooks receive, so changing one of them begins a new pass. CardTurn reports each
 * answer through onNext, which moves the round on until isDone swaps in the result.
 */
import { Volume2, VolumeX } from 'lucide'
import { useEffect, useState } from 'react'
import { useSearchParams } from 'react-router'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { formatPercent } from '#kit/format.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type VocabCard, vocabularyApi } from '#service/api/vocabularyApi.ts'
import { useAuth } from '#service/session.tsx'
import { isVocabLevel, VOCAB_LEVEL_LABELS } from '../levels.ts'
import round from '../round.module.css'
import { useRound, useRoundCards } from '../useRound.ts'
import { CardTurn } from './CardTurn.tsx'
import styles from './cards.module.css'
import { warmEnglishVoice } from './readOut.ts'

/**
 * Sent with every request for a queue. The place and the figures go by the number of cards that
 * came back.
 */
const CARDS_A_PASS = 30

/**
 * The empty value stands for all levels and is left out of the request.
 */
export const CARD_LEVEL_FILTERS = [['', '全部'], ...Object.entries(VOCAB_LEVEL_LABELS)]

/** The remembered level, which a level in the address replaces. */
function useLevelFilter() {
  const linked = useSearchParams()[0].get('level')
  const [kept, setLevel] = usePersistentState<string>('vocabCards.level', '')
  const [taken, setTaken] = useState<string | null>(null)
  // A level in the address is applied once per change, not on every render. With ?level=senior and
  // junior remembered, senior is stored; if a chip then picks junior, the address still equals
  // taken and junior stays. An unknown level is noted as taken but changes nothing. Setting state
  // during render makes React render again at once, without painting the old level.
  if (linked !== taken) {
    setTaken(linked)
    if (isVocabLevel(linked)) setLevel(linked)
  }
  // The stored text may be no known level, and then counts as no filter.
  return [isVocabLevel(kept) ? kept : '', setLevel] as const
}

export function VocabCardsPage() {
  const auth = useAuth()
  // For a parent the chosen child comes first; with none chosen this falls back to the session's
  // own student.
  const studentId = (auth.isParent && auth.kidId) || auth.studentId
  const [level, setLevel] = useLevelFilter()
  const [autoRead, setAutoRead] = usePersistentState('vocabCards.autoRead', true)
  // Its only use is to make the key differ when the same student and level go again.
  const [passes, setPasses] = useState(0)
  const pass = `${studentId} ${level} ${passes}`
  // Hooks can't follow the early return below, so the case without a student is settled inside the
  // loader, with null instead of a request.
  const queue = useRoundCards(
    async () => (studentId ? vocabularyApi.reverseReview(studentId, level || undefined, CARDS_A_PASS) : null),
    pass,
  )
  // The length is null until a queue has arrived, which is not the same as a queue of 0 cards.
  const { index, right, isDone, countRight, goOn } = useRound(queue.current?.length ?? null, pass)
  // Done on arrival because some browsers deliver their voices late, and the first card may be
  // read straight away.
  useEffect(warmEnglishVoice, [])

  if (!studentId) return <EmptyState title="暂无可复习的学生" description="请先完成学生档案初始化。" />

  const back = <ButtonLink to={auth.isParent ? '/parent/vocab' : '/vocab'}>返回单词积累</ButtonLink>
  const toolbar = (
    <div className="row spread">
      <fieldset className="row" aria-label="学段筛选">
        {CARD_LEVEL_FILTERS.map(([value, label]) => (
          <ChipButton key={value} on={value === level} onClick={() => setLevel(value)}>
            {label}
          </ChipButton>
        ))}
      </fieldset>
      <div className="row">
        {right > 0 && <span className="small">本轮答对 {right} 张</span>}
        <ChipButton
          on={autoRead}
          title={autoRead ? '每 2 秒朗读一次当前单词(点击关闭)' : '点击开启:每 2 秒朗读一次当前单词'}
          onClick={() => setAutoRead(!autoRead)}
        >
          <Icon of={autoRead ? Volume2 : VolumeX} size={15} />
          朗读
        </ChipButton>
      </div>
    </div>
  )

  // The empty queue is dealt with first, so PassFigures never has to divide by 0.
  const screen = (cards: VocabCard[]) => {
    if (cards.length === 0) {
      return (
        <>
          <Head />
          {toolbar}
          <Card>
            <EmptyState
              title="暂无到期复习词"
              description="做英语题、或在名著里查过词,都会自动排进复习;到期的词会出现在这里。"
              action={back}
            />
          </Card>
        </>
      )
    }
    if (isDone) {
      return (
        <>
          <Head />
          <Card className={round.result}>
            <PassFigures right={right} count={cards.length} />
            <div className="row">
              <Button tone="primary" onClick={() => setPasses(passes + 1)}>
                再复习一轮
              </Button>
              {back}
            </div>
          </Card>
        </>
      )
    }
    // Keying CardTurn by the index mounts a new one for each card; otherwise the wrong outcome and
    // the open tear would carry over to the next.
    return (
      <>
        <Head place={`第 ${index + 1} / ${cards.length} 张`} />
        {toolbar}
        <CardTurn
          key={index}
          studentId={studentId}
          index={index}
          autoRead={autoRead}
          card={cards[index]}
          count={cards.length}
          onNext={(wasRight) => {
            // Only a right answer is counted; wrong ones are worked out at the end.
            if (wasRight) countRight()
            goOn()
          }}
        />
      </>
    )
  }

  return (
    <div className="page narrow">
      <Loaded of={queue} label="正在准备词卡...">
        {screen}
      </Loaded>
    </div>
  )
}

/**
 * The place is left out when there is no current card, on the empty and the finished screen.
 */
function Head({ place }: { place?: string }) {
  return (
    <PageHead title="复习词卡" note="中文想英文 · 答错的词会很快再出现">
      {place && <span className="muted">{place}</span>}
    </PageHead>
  )
}

/**
 * Whatever was not right counts as wrong: 1 of 2 gives 50%, with 1 right and 1 wrong.
 */
function PassFigures({ right, count }: { right: number; count: number }) {
  return (
    <>
      <p className="muted">
        <b className={round.accuracy}>{formatPercent(right / count)}</b>
        本轮正确率
      </p>
      <div className={styles.figures}>
        <Stat className={styles.right} label="答对" value={right} />
        <Stat className={styles.wrong} label="答错" value={count - right} />
        <Stat label="总计" value={count} />
      </div>
      <p className="small">答错的词已重置复习间隔,会很快再次出现。</p>
    </>
  )
}
