import { Printer } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { EmptyState, LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { usePoll } from '#kit/data/usePoll.ts'
import { TIME_IS_UP, useTimeIsUp } from '#kit/data/useTimeIsUp.ts'
import { Folded } from '#kit/widgets/Folded.tsx'
import { CardDrill } from '../cards/CardDrill.tsx'
import { type Deck, useDeck } from '../cards/useDeck.ts'
import { itemCountOfVolume, volumeCaption } from '../content/reciteUnits.ts'
import { RECITE_KIND_LABELS } from '../model/recite.ts'
import { distinctItems, reviewQueueOf, reviewRowsOf, tallyOf } from '../model/reciteSchedule.ts'
import { useReciteProgress } from '../model/useReciteProgress.ts'
import { PrintPreview } from '../print/PrintPreview.tsx'
import { TypingTest } from '../typing/TypingTest.tsx'
import { useTypingTest } from '../typing/useTypingTest.ts'
import { type ReciteMode, SetChoice, Toolbar, UnitChoice, UnitTally } from './Choices.tsx'
import styles from './ReciteTrainingPage.module.css'
import { useSelection } from './useSelection.ts'

export function ReciteTrainingPage() {
  const selection = useSelection()
  const { volume, unit, set, kind, shown } = selection
  const progress = useReciteProgress(unit.id)
  const deck = useDeck(shown, progress)
  const test = useTypingTest(shown, progress)
  const [mode, setMode] = useState<ReciteMode>('card')
  const [blank, setBlank] = useState(false)
  const [preview, setPreview] = useState<{ cards: boolean } | null>(null)

  // What was begun may be finished.
  const isNewRound = (mode === 'card' ? deck : test).position === 0
  const isOver = useTimeIsUp(`${mode} ${unit.id} ${isNewRound}`) && isNewRound

  const [now, setNow] = useState(Date.now)
  const { records, peeks } = progress
  const tally = tallyOf(unit, records, now)
  const weakRows = reviewRowsOf(unit.id, deck.isReview ? distinctItems(unit) : shown, records, peeks, now)
  const lockLeft = progress.lockLeft(mode === 'card' ? deck.card : test.item, now)
  const isCountingDown = lockLeft > 0 || weakRows.some(({ left }) => left > 0)
  usePoll(() => setNow(Date.now()), isCountingDown ? 1000 : null)

  function startReview() {
    const queue = reviewQueueOf(unit, records, Date.now())
    if (queue.length === 0) return
    setMode('card')
    deck.review(queue.map(({ it }) => it))
  }

  return (
    <div className="page">
      <div className={styles.head}>
        <PageHead
          above="专项训练 · 英语"
          title="分层背默"
          note={<Folded about="册次">{`${volumeCaption(volume)} · 共 ${itemCountOfVolume(volume.id)} 条`}</Folded>}
        >
          <Checkbox checked={blank} onChange={({ target }) => setBlank(target.checked)}>
            英文留空
          </Checkbox>
          <Button small icon={Printer} onClick={() => setPreview({ cards: false })}>
            打印清单
          </Button>
          <Button small icon={Printer} onClick={() => setPreview({ cards: true })}>
            打印卡片
          </Button>
        </PageHead>
        <p className="small">
          <Folded about="说明">各单元由青禾问学按年级自编，不是教材原文，与课本的单元不一一对应。</Folded>
        </p>
      </div>
      <Card>
        <UnitChoice of={selection} />
        <UnitTally {...tally} />
      </Card>
      <ReviewBar due={tally.due} deck={deck} onStart={startReview} />
      <div className={styles.body}>
        <SetChoice of={selection} />
        <div className={styles.work}>
          <Toolbar of={selection} mode={mode} onMode={setMode} />
          {/* A review has cards of its own, whatever the filter leaves of the set. */}
          {isOver ? (
            <LoadErrorState message={TIME_IS_UP} />
          ) : shown.length === 0 && !(mode === 'card' && deck.items.length > 0) ? (
            <Card>
              <EmptyState title={`这一卷没有「${RECITE_KIND_LABELS[kind]}」类条目，换一个筛选看看。`} />
            </Card>
          ) : mode === 'card' ? (
            <CardDrill
              deck={deck}
              setName={set.name}
              lockLeft={lockLeft}
              weakRows={weakRows}
              isCovered={preview !== null}
            />
          ) : (
            <TypingTest test={test} lockLeft={lockLeft} />
          )}
        </div>
      </div>
      {preview && (
        <PrintPreview
          paper={{ title: `${unit.label} ${unit.name} · ${set.name}`, items: shown, blank, volume, ...preview }}
          onBlank={setBlank}
          onClose={() => setPreview(null)}
        />
      )}
    </div>
  )
}

function ReviewBar({ due, deck, onStart }: { due: number; deck: Deck; onStart: () => void }) {
  if (due === 0 && !deck.isReview) return null
  return (
    <Notice>
      {deck.isReview ? (
        <div className="row spread">
          <b>复习中 · 还剩 {deck.items.length - deck.position} 条</b>
          <Button small tone="quiet" onClick={deck.restart}>
            结束复习
          </Button>
        </div>
      ) : (
        <div className="row spread">
          <span className="row">
            <b>今天该复习 {due} 条</b> <small>按 1 / 3 / 7 / 15 / 30 天回来</small>
          </span>
          <Button small onClick={onStart}>
            开始复习
          </Button>
        </div>
      )}
    </Notice>
  )
}
