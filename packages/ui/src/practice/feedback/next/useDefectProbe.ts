import { useEffect, useEffectEvent, useState } from 'react'
import { careFor } from '#domain/troubles.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { type DefectProbeStep, defectMiningApi } from '#service/api/defectMiningApi.ts'
import { useAuth } from '#service/session.tsx'
import { renewMastery } from '../../subjectTree.ts'

interface ChatLine {
  from: 'question' | 'reply' | 'pupil'
  text: string
}

interface Probe {
  round: number
  chat: ChatLine[]
  /** The last step, once the probe is over. */
  outcome: DefectProbeStep | null
}

const FRESH: Probe = { round: 1, chat: [], outcome: null }

function advance({ chat }: Probe, step: DefectProbeStep): Probe {
  const { round, question, done, answerFeedback } = step
  const added: ChatLine[] = []
  if (answerFeedback) added.push({ from: 'reply', text: answerFeedback })
  if (question) added.push({ from: 'question', text: question })
  return { round, chat: [...chat, ...added], outcome: done ? step : null }
}

/** The rounds of questions and answers about one attempt. */
export function useDefectProbe(attemptId: string, onEnd?: () => void) {
  const { studentId } = useAuth()
  const [probe, setProbe] = useState(FRESH)
  const action = useAction(attemptId)
  /** Perhaps the last answer arrived: the next one would then count for a question that nobody has seen. */
  const [isInDoubt, setInDoubt] = useState(false)

  /** Answers the question asked last; without an answer the probe begins. */
  const ask = async (answer?: string) =>
    Boolean(studentId) &&
    action.run(() => defectMiningApi.probe(studentId!, attemptId, answer), {
      // Whoever tells of danger and gets no answer still reads whom to turn to.
      failed: (reason) => (answer && careFor(answer, 'explanation')) || reason,
      onLost: () => setInDoubt(answer !== undefined),
      onDone: (step) => {
        setProbe((now) => advance(now, step))
        if (!step.done) return
        renewMastery(studentId!)
        onEnd?.()
      },
    })
  const start = () => {
    setProbe(FRESH)
    setInDoubt(false)
    void ask()
  }
  /** An answer that failed leaves the chat again: it goes back into the box. */
  const reply = async (answer: string): Promise<boolean> => {
    const line: ChatLine = { from: 'pupil', text: answer }
    setProbe((now) => ({ ...now, chat: [...now.chat, line] }))
    const isAnswered = await ask(answer)
    if (!isAnswered) setProbe((now) => ({ ...now, chat: now.chat.filter((other) => other !== line) }))
    return isAnswered
  }

  const begin = useEffectEvent(start)
  useEffect(() => begin(), [attemptId, studentId])
  return { ...probe, action, isInDoubt, start, reply }
}
