import { useEffect, useRef } from 'react'
import { hasOptions } from '#domain/questionType.ts'
import { useHandler } from '#kit/useHandler.ts'
import type { TextSnapshot } from '#service/api/attemptsApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { ProcessSignals } from '../attempt.ts'

const MAX_CHANGES = 12
const CHANGE_CHARS = 20

export type SignalOnce = (signal: Exclude<keyof ProcessSignals, 'answerChanges'>) => void

interface Signals {
  question: PracticeQuestion
  answer: string
  interactive: boolean
  report?: (patch: ProcessSignals) => void
}

/** Tells the page how the answer comes about: each sign once a question, and the log of the answer's changes. */
export function useProcessSignals({ question, answer, interactive, report }: Signals): SignalOnce {
  const sent = useRef(new Set<string>())
  const changes = useRef<TextSnapshot[]>([])
  const lastAnswer = useRef('')

  const signalOnce: SignalOnce = useHandler((signal) => {
    if (!interactive || sent.current.has(signal)) return
    sent.current.add(signal)
    report?.({ [signal]: true })
  })

  useEffect(() => {
    if (question.figureImageId) signalOnce('figureViewed')
  }, [question.figureImageId, signalOnce])

  useEffect(() => {
    if (!interactive || !answer || answer === lastAnswer.current) return
    lastAnswer.current = answer
    const v = hasOptions(question) ? answer : answer.slice(0, CHANGE_CHARS)
    changes.current = [...changes.current, { v, t: Date.now() }].slice(-MAX_CHANGES)
    report?.({ answerChanges: changes.current })
  }, [answer, interactive, question, report])

  return signalOnce
}
