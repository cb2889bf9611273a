import { useEffect } from 'react'
import { setPetQuestionContext } from '#pets/questionContext.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'

/** Tells the pet that the pupil practises; the question itself is told by `useQuestionForPet`. */
export function usePracticeForPet(hasQuestion: boolean): void {
  useEffect(() => {
    if (!hasQuestion) setPetQuestionContext({ scene: 'practice', phase: 'answering' })
  }, [hasQuestion])
  useEffect(() => () => setPetQuestionContext(null), [])
}

/** Lets the pet see the question that the pupil works on. */
export function useQuestionForPet(question: PracticeQuestion, topic: string | undefined, submitting: boolean): void {
  useEffect(() => {
    const { _id, subject, type, difficulty, content, options, matchOptions } = question
    setPetQuestionContext(
      {
        scene: 'practice',
        subject,
        questionType: type,
        difficulty,
        topic,
        stem: content,
        options: options?.length ? options : (matchOptions ?? []),
        phase: submitting ? 'submitting' : 'answering',
      },
      _id,
    )
  }, [question, topic, submitting])
}
