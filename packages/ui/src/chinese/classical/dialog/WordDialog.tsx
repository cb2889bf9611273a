/*
 * Shows one word in a modal: a banner for its state, the list of usages and the card to answer on.
 * Everything is derived from the entry, today's key and the answer and recall states, and each
 * action goes back through a callback. The first choice is between lock and card: a word already
 * tested today shows the lock, unless the outcome of that test is still on show. ActiveCard then
 * picks the multiple-choice card or the recall card.
 */
import { X } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { PupilId } from '#kit/data/progressCopy.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { CharacterBoxes } from '../CharacterBoxes.tsx'
import type { ClassicalWord, ClassicalWordUsage } from '../catalogue.ts'
import { panelMetaText, reviewBannerText } from '../notes.ts'
import type { ClassicalUsageQuestion } from '../question.ts'
import {
  type EntryOrNone,
  isLockedToday,
  isReviewDue,
  isUsageRecalled,
  isWordLit,
  reviewRemaining,
} from '../wordState.ts'
import { ClassicalUsageQuestionCard } from './ClassicalUsageQuestionCard.tsx'
import type { ClassicalAnswerState, ClassicalRecallState } from './cardStates.ts'
import styles from './dialog.module.css'
import { RecallCard } from './RecallCard.tsx'

export interface WordDialogProps {
  word: ClassicalWord
  entry: EntryOrNone
  today: string
  /**
   * A usage's place i, which can be 0, so test it against null and not for truth.
   */
  activeUsage: number | null
  question: ClassicalUsageQuestion | null
  answer: ClassicalAnswerState
  litNote: string
  nextLabel: string
  studentId: PupilId
  recallMode: boolean
  recall: ClassicalRecallState
  onRecallText: (text: string) => void
  onRecallSubmit: () => void
  onRecallRetry: () => void
  onClose: () => void
  onPickUsage: (usage: number) => void
  onPickOption: (option: number) => void
  onSubmit: () => void
  onNext: () => void
}

export function WordDialog(props: WordDialogProps) {
  const { word, entry, today, activeUsage, question, answer, litNote, recall, onClose, onPickUsage } = props
  // Taken from the entry, so it turns true as soon as an answer is recorded, while the dialog is
  // still open.
  const isLocked = isLockedToday(entry, today)
  const isLit = isWordLit(word, entry, today)
  const isDue = isReviewDue(word, entry, today)
  // A recall that failed to be judged counts as an outcome too, which keeps its retry button on
  // show.
  const hasOutcome = answer.result !== 'none' || recall.status === 'done'
  // Without the second condition the lock banner would replace the verdict the moment the answer
  // is recorded.
  const showsLock = isLocked && !hasOutcome
  // The list gives every meaning away, so it waits until nothing is left to answer.
  const isJudged = answer.result !== 'none' || recall.result?.ok
  // With no question the list is the only way to choose a usage, so it has to show. With one, it
  // shows only for a lit word that is locked or judged. A failed recall request is not judged, so
  // the list stays hidden for the next try.
  const showsUsages = !question || (isLit && (showsLock || isJudged))

  return (
    <Modal label={word.word} width={600} className={withNoCopy()} onMask={onClose} onEscape={onClose}>
      <header className="modal-head">
        <div className={styles.title}>
          <CharacterBoxes chars={word.chars} look={isLit ? 'lit' : undefined} />
          <div>
            <h2>{word.word}</h2>
            <p className="small">{panelMetaText(word, entry, isDue)}</p>
          </div>
        </div>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={onClose}>
          <Icon of={X} />
        </button>
      </header>
      <div className="modal-body">
        {showsLock ? (
          <LockBanner word={word} />
        ) : isDue ? (
          <ReviewBanner word={word} entry={entry} />
        ) : (
          isLit && !litNote && <LitBanner />
        )}
        {litNote && !showsLock && <Notice tone={isLit ? 'ok' : 'info'}>{litNote}</Notice>}
        {showsUsages && (
          // biome-ignore lint/a11y/useSemanticElements: these are no fields of a form
          <div className={styles.usages} role="group" aria-label="用法方向">
            {word.usages.map((usage) => (
              <UsageRow
                key={usage.i}
                usage={usage}
                passed={entry?.passed.includes(usage.i) ?? false}
                recalled={isUsageRecalled(entry, usage.i)}
                active={!showsLock && usage.i === activeUsage}
                disabled={isLocked}
                onSelect={onPickUsage}
              />
            ))}
          </div>
        )}
        {showsLock ? (
          <div className={styles.actions}>
            <span className="small">明天这个字会自己解锁</span>
            <Button tone="primary" onClick={onClose}>
              知道了
            </Button>
          </div>
        ) : (
          <ActiveCard {...props} isDue={isDue} />
        )}
      </div>
    </Modal>
  )
}

/**
 * Chooses the card for the question. The recall and answer states were filled when the answer was
 * given, so the cards can still tell how things stood before it was recorded.
 */
function ActiveCard({
  word,
  question,
  answer,
  recall,
  nextLabel,
  onNext,
  onClose,
  isDue,
  ...rest
}: WordDialogProps & { isDue: boolean }) {
  // The list of usages is on show in this case, so there is something above to choose from.
  if (!question) return <p className="small">选上面一个用法开始。</p>
  const shared = { question, wordWord: word.word, nextLabel, onNext, onClose }
  // A finished recall keeps its card even if recallMode no longer holds; otherwise the outcome
  // would give way to the multiple-choice card.
  if (rest.recallMode || recall.status === 'done') {
    return (
      <RecallCard
        {...shared}
        recall={recall}
        alreadyPurple={recall.wasPurple}
        onText={rest.onRecallText}
        onSubmit={rest.onRecallSubmit}
        onRetry={rest.onRecallRetry}
      />
    )
  }
  // The wasDue value noted with the answer goes before isDue, because recording an answer can
  // change whether the word is due. Until it is set, the current state decides.
  return (
    <ClassicalUsageQuestionCard
      {...shared}
      answer={answer}
      reviewing={answer.wasDue ?? isDue}
      studentId={rest.studentId}
      onPick={rest.onPickOption}
      onSubmit={rest.onSubmit}
    />
  )
}

/**
 * Takes the place of the review and lit banners, since a locked word has nothing to answer
 * whatever its state.
 */
function LockBanner({ word }: { word: ClassicalWord }) {
  return (
    <Notice className={styles.lines}>
      <b>「{word.word}」今天已经测过了。</b>
      <p>
        {
          '同一个字每天只测一次（选择题、复述都算一次）—— 明天自动解锁。 已经通过的方向、已经说得出意思的方向都算数，不会因为测过就清掉。'
        }
      </p>
    </Notice>
  )
}

/**
 * The number is what is left in this round, so usages already answered again are not asked for
 * twice.
 */
function ReviewBanner({ word, entry }: Pick<WordDialogProps, 'word' | 'entry'>) {
  return (
    <Notice className={styles.lines}>
      <b>「{word.word}」到了复习时间</b>
      <p>{reviewBannerText(word, reviewRemaining(word, entry).length)}</p>
      <p>每天测一个，全部重答完就重新点亮 —— 下次复习间隔会变长。</p>
    </Notice>
  )
}

/**
 * Shown only for a lit word that is neither locked nor due and has no litNote, which would
 * otherwise say much the same thing.
 */
function LitBanner() {
  return (
    <Notice className={styles.lines}>
      <p>
        这个字已经点亮 —— 再答一遍会变成<em>你自己说意思</em>
        {'（不给选项）：说对了方向点变紫， 所有方向都变紫，整格变紫。答对不再发糖豆；答错会重新进入复习周期。'}
      </p>
    </Notice>
  )
}

interface UsageRowProps {
  usage: ClassicalWordUsage
  passed: boolean
  recalled: boolean
  active: boolean
  disabled: boolean
  onSelect: (usage: number) => void
}

/**
 * The button shows the place counted from one but reports it counted from zero: usage 0 is drawn
 * as 1 and selected as 0.
 */
export function UsageRow({ usage, passed, recalled, active, disabled, onSelect }: UsageRowProps) {
  // Recalled goes before passed, so a usage that is both gets the higher label.
  const [state, label] = recalled ? ['recalled', '已复述'] : passed ? ['passed', '已通过'] : ['open', '待考']
  return (
    <button
      type="button"
      className={styles.usage}
      data-state={state}
      aria-pressed={active}
      disabled={disabled}
      onClick={() => onSelect(usage.i)}
    >
      <i>{usage.i + 1}</i>
      <span>{usage.gloss}</span>
      <small>{label}</small>
    </button>
  )
}
