/*
 * Draws a multiple-choice question on one usage and, once it is judged, its outcome. The card
 * keeps no answer of its own: picks and the submit go up through callbacks, and the answer state
 * comes back down as props. That state decides between the submit row, the way on after a right
 * answer and the way out after a wrong one. The sentence can also carry morpheme marks, and a tap
 * on one is handled by the root sheet drawn at the end.
 */
import { renderMarkedText } from '#english/MorphemeText.tsx'
import { useMorphemeMarking, useTextMorphemes } from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'
import { Button } from '#kit/controls/Button.tsx'
import type { PupilId } from '#kit/data/progressCopy.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import type { ClassicalUsageQuestion } from '../question.ts'
import type { ClassicalAnswerState } from './cardStates.ts'
import styles from './dialog.module.css'
import { Outcome } from './Outcome.tsx'
import { Sentence } from './Sentence.tsx'

interface QuestionCardProps {
  question: ClassicalUsageQuestion
  wordWord: string
  answer: ClassicalAnswerState
  /**
   * Alters only the wording after a miss. The caller decides it, because the entry may already
   * have changed by the time the outcome is drawn.
   */
  reviewing: boolean
  studentId: PupilId
  nextLabel: string
  /**
   * Takes the option's place in question.options, counted from zero, the same number that
   * answer.picked holds.
   */
  onPick: (option: number) => void
  onSubmit: () => void
  onClose: () => void
  onNext: () => void
}

export function ClassicalUsageQuestionCard(props: QuestionCardProps) {
  const { question, wordWord, answer, reviewing, studentId, nextLabel, onPick, onSubmit, onClose, onNext } = props
  // Null stands for no text to mark. The hook is still called then, as hooks must run in the same
  // order on every render.
  const marks = useTextMorphemes(useMorphemeMarking() ? question.sentence : null, studentId)
  const { onHit, sheet } = useRootTreeSheet(studentId)
  const { picked, result } = answer
  // Before a result no option is marked, so nothing hints at the answer. If option 2 was picked
  // and option 0 is correct, a wrong result marks 0 as right and 2 as wrong; the others stay
  // plain.
  const markOf = (correct: boolean, place: number) => {
    if (result !== 'none' && correct) return 'right'
    return result === 'wrong' && place === picked ? 'wrong' : undefined
  }

  return (
    <>
      <h3>{question.prompt}</h3>
      <Sentence question={question} draw={(text) => renderMarkedText(text, marks, onHit)} />
      <div className={styles.options} role="radiogroup" aria-label={`${wordWord} 的释义选项`}>
        {question.options.map(({ text, correct }, place) => (
          // biome-ignore lint/a11y/useSemanticElements: the kit's answer option is a button
          <button
            key={text}
            type="button"
            role="radio"
            className="option"
            aria-checked={place === picked}
            data-mark={markOf(correct, place)}
            disabled={result === 'right'}
            onClick={() => onPick(place)}
          >
            <i>{'ABCD'[place] ?? place + 1}</i>
            {text}
          </button>
        ))}
      </div>
      {result === 'none' && (
        <div className={styles.actions}>
          <span className="small">选一个意思，再提交（今天只有一次机会）</span>
          <ResultButton disabled={picked === null} onRun={onSubmit}>
            提交
          </ResultButton>
        </div>
      )}
      {result === 'right' && (
        <Outcome
          tone="ok"
          title="答对了 —— 这个方向通过。"
          buttons={
            <Button tone="primary" onClick={onNext}>
              {nextLabel}
            </Button>
          }
        >
          <p>{question.explanation}</p>
        </Outcome>
      )}
      {result === 'wrong' && (
        <Outcome
          tone="warn"
          title={reviewing ? '不对 —— 这一轮复习今天先到这里。' : '不对 —— 这个字今天先到这里。'}
          buttons={
            <Button tone="primary" onClick={onClose}>
              知道了
            </Button>
          }
        >
          <p>
            正确答案是「{question.options[question.answerIndex].text}」。{question.explanation}
          </p>
          {reviewing ? (
            <p>
              答错以后这个字<em>今天不能再答</em>
              {'（避免反复试选项把答案试出来）。 这一轮'}
              <em>已经复习通过的方向算数</em>
              {'，明天接着补剩下的，补齐就重新点亮； 档位退回 1 天，所以最近会常见到它。'}
            </p>
          ) : (
            <p>
              答错以后，这个字<em>今天不能再答</em>
              {'（避免反复试选项把答案试出来）。明天再来， 这个词还在原处，已经通过的方向也算数。'}
            </p>
          )}
        </Outcome>
      )}
      {sheet}
    </>
  )
}
