/*
 * Takes one card from its question to the step onward. The asking face stays until it hands over a
 * wrong outcome; keeping that outcome swaps in the wrong face and starts the tear. A right answer
 * calls onNext at once, while a wrong one waits for the button in the footer. Nothing here resets
 * when the card changes, so the parent has to mount a new CardTurn for each card.
 */
import { Flag } from 'lucide'
import { useEffect, useState } from 'react'
import { useMorphemeMarking, useRootMark, useWordSegments } from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { TAKES_OVER_FOCUS } from '#kit/forms/keyboard.ts'
import { QuestionReportModal } from '#practice/QuestionReportModal.tsx'
import type { VocabCard } from '#service/api/vocabularyApi.ts'
import { AskingFace } from './AskingFace.tsx'
import type { FlashcardOutcome } from './CardStack.tsx'
import styles from './cards.module.css'
import { VocabWrongFace } from './VocabWrongFace.tsx'

interface CardTurnProps {
  studentId: string
  card: VocabCard
  index: number
  count: number
  autoRead: boolean
  onNext: (wasRight: boolean) => void
}

/** One card from its question to the step to the next. */
export function CardTurn({ studentId, card, index, count, autoRead, onNext }: CardTurnProps) {
  const [wrong, setWrong] = useState<FlashcardOutcome | null>(null)
  const [tearOpen, setTearOpen] = useState(false)
  // An open report form also takes away the asking face's leave to read the word aloud.
  const [isReporting, setReporting] = useState(false)
  // Hooks have to run on every render, so with marking off they get an empty word instead of being
  // skipped.
  const marked = useMorphemeMarking() ? card.word : ''
  const segments = useWordSegments(marked, studentId)
  const rootMark = useRootMark(marked, studentId)
  const { onHitRoot, sheet } = useRootTreeSheet(studentId)

  // The closed card has to be drawn once, or there is nothing to unfold from.
  useEffect(() => {
    if (!wrong) return
    // The first frame callback still runs before the closed card is painted; only the second comes
    // after that paint. The variable is overwritten with the inner request, so the cleanup cancels
    // whichever of the two is still waiting.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => setTearOpen(true))
    })
    return () => cancelAnimationFrame(frame)
  }, [wrong])

  // The bar counts answered cards: on the second of two it stands at 1 while asking and at 2 once
  // the answer was wrong. A right answer moves it through the next index instead.
  return (
    <>
      <Bar label="本轮进度" value={wrong ? index + 1 : index} max={count} />
      {wrong ? (
        <VocabWrongFace
          card={card}
          wrong={wrong}
          tearOpen={tearOpen}
          segments={segments}
          rootMark={rootMark}
          studentId={studentId}
          onToggleTear={() => setTearOpen(!tearOpen)}
          onRootClick={onHitRoot}
        />
      ) : (
        <AskingFace
          studentId={studentId}
          card={card}
          mayRead={autoRead && !isReporting}
          onRight={() => onNext(true)}
          onWrong={setWrong}
        />
      )}
      <footer className={classes('page-foot row spread', styles.foot, !wrong && styles.asking)}>
        {!wrong && <p className="small">答错的词会重置复习间隔,很快再次出现;答对则拉长间隔。</p>}
        <VocabReportLink onOpen={() => setReporting(true)} />
        {wrong && (
          <Button tone="primary" {...TAKES_OVER_FOCUS} onClick={() => onNext(false)}>
            {index + 1 < count ? '下一张 ›' : '完成本轮'}
          </Button>
        )}
      </footer>
      {sheet}
      <QuestionReportModal
        open={isReporting}
        onClose={() => setReporting(false)}
        kind="vocab_card"
        vocabId={card.vocabId}
        questionBrief={`${card.meaning ?? ''} · ${card.word}`}
        studentId={studentId}
      />
    </>
  )
}

export function VocabReportLink({ onOpen }: { onOpen: () => void }) {
  return (
    <Button tone="quiet" small icon={Flag} title="上报这个词的释义 / 音标 / 拼写问题" onClick={onOpen}>
      这个词有问题?
    </Button>
  )
}
