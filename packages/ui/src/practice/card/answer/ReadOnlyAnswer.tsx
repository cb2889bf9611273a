import { hasOptions } from '#domain/questionType.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import { answerLines } from '../matchAnswer.ts'
import styles from './ReadOnlyAnswer.module.css'

interface ReadOnlyAnswerProps {
  question: PracticeQuestion
  answer: string
  correctness?: boolean | null
}

/** What the pupil answered beside what was right; short where the options above are marked already. */
export function ReadOnlyAnswer({ question, answer, correctness }: ReadOnlyAnswerProps) {
  const tone = correctness === true ? styles.ok : correctness === false ? styles.bad : undefined
  return (
    <dl className={hasOptions(question) ? styles.letters : styles.pairs}>
      <div className={tone}>
        <dt>你的作答</dt>
        <dd>{answerLines(question, answer) || '未作答'}</dd>
      </div>
      {question.answer && (
        <div className={styles.ok}>
          <dt>标准答案</dt>
          <dd>{answerLines(question, question.answer)}</dd>
        </div>
      )}
    </dl>
  )
}
