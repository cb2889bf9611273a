import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import { matchItems, readMatchPairs } from '../matchAnswer.ts'
import styles from './ReadOnlyAnswer.module.css'

interface ReadOnlyAnswerProps {
  question: PracticeQuestion
  answer: string
  correctness?: boolean | null
}

/** Connected pairs stand one a line. */
function linesOf(question: PracticeQuestion, answer: string): string {
  const items = matchItems(question)
  if (!items) return answer
  return [...readMatchPairs(answer, items.lefts, items.rights)].map((pair) => pair.join(' → ')).join('\n')
}

/** What the pupil answered beside what was right. */
export function ReadOnlyAnswer({ question, answer, correctness }: ReadOnlyAnswerProps) {
  const tone = correctness === true ? styles.ok : correctness === false ? styles.bad : undefined
  return (
    <dl className={styles.pairs}>
      <div className={tone}>
        <dt>你的作答</dt>
        <dd>{linesOf(question, answer) || '未作答'}</dd>
      </div>
      {question.answer && (
        <div className={styles.ok}>
          <dt>标准答案</dt>
          <dd>{linesOf(question, question.answer)}</dd>
        </div>
      )}
    </dl>
  )
}
