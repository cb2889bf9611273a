/*
 * Shows a question's sentence with the asked word emphasised and its source below. A caller may
 * draw the text around the word in its own way; by default it stays plain.
 */
import type { ReactNode } from 'react'
import type { ClassicalUsageQuestion } from '../question.ts'
import styles from './dialog.module.css'

interface SentenceProps {
  question: ClassicalUsageQuestion
  /** Draws what stands before and after the word. */
  draw?: (text: string) => ReactNode
}

export function Sentence({ question: { sentence, span, sourceLabel }, draw = (text) => text }: SentenceProps) {
  // With start 2 and length 1 the pieces are 0 to 2, 2 to 3, and 3 to the end.
  const end = span.start + span.length
  return (
    <figure className={styles.sentence}>
      <blockquote>
        {draw(sentence.slice(0, span.start))}
        <em>{sentence.slice(span.start, end)}</em>
        {draw(sentence.slice(end))}
      </blockquote>
      <figcaption className="small">—— {sourceLabel}</figcaption>
    </figure>
  )
}
