import { useEffect, useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { type DefectProbeStep, defectMiningApi } from '#service/api/defectMiningApi.ts'
import { useAuth } from '#service/session.tsx'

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
export function useDefectProbe(attemptId: string) {
  const { studentId } = useAuth()
  const [probe, setProbe] = useState(FRESH)
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState<string | null>(null)
  const latest = useLatest()

  /** Answers the question asked last; without an answer the probe begins. */
  const ask = async (answer?: string) => {
    if (!studentId) return
    const isLatest = latest()
    setBusy(true)
    setError(null)
    try {
      const step = await defectMiningApi.probe(studentId, attemptId, answer)
      if (isLatest()) setProbe((now) => advance(now, step))
    } catch (failure) {
      if (isLatest()) setError(errorText(failure, '请稍后再试'))
      throw failure
    } finally {
      if (isLatest()) setBusy(false)
    }
  }
  const start = () => {
    setProbe(FRESH)
    ask().catch(() => {})
  }
  const reply = (answer: string) => {
    setProbe((now) => ({ ...now, chat: [...now.chat, { from: 'pupil', text: answer }] }))
    return ask(answer)
  }

  useEffect(start, [attemptId, studentId])
  return { ...probe, busy, error, start, reply }
}
