import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { failureMessage } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import {
  type WordformAnswerGroup,
  type WordformAnswerResult,
  type WordformItem,
  type WordformStart,
  wordformApi,
} from '#service/api/wordformApi.ts'
import { webStorage } from '#service/store.ts'

export const wordformSessionKey = (studentId: string): string => `vl:wordform:session:${studentId}`

interface Round {
  sessionId?: string
  /** None once the round has ended. */
  item: WordformItem | null
  /** The verdict on `item`, which holds the next item back until the pupil goes on. */
  result: WordformAnswerResult | null
  answered: number
  correct: number
  beans: number
  planDegraded: boolean
}

/** The stored id is written here, so that a reply that comes after the page has closed still leaves it. */
async function openRound(studentId: string, options: WordformStart): Promise<Round> {
  const reply = await wordformApi.start(studentId, options)
  const { sessionId, nextItem } = reply
  // A session that stands on an item without data can't go on, and would be resumed for ever.
  if (options.resumeSessionId && nextItem?.missing) {
    return openRound(studentId, { ...options, resumeSessionId: undefined })
  }
  if (sessionId && nextItem) webStorage.set(wordformSessionKey(studentId), sessionId)
  return {
    sessionId,
    item: (sessionId && nextItem) || null,
    result: null,
    answered: reply.answeredCount ?? 0,
    correct: reply.correctCount ?? 0,
    beans: reply.candyIssued ?? 0,
    planDegraded: reply.planDegraded ?? false,
  }
}

/** Starts or resumes a round when the page opens. `round` is null while it loads and after a failed start. */
export function useWordformRound(studentId: string | null, options: Pick<WordformStart, 'mode' | 'familyId'>) {
  const [round, setRound] = useState<Round | null>(null)
  const [failure, setFailure] = useState<string | null>(null)
  const action = useAction(studentId)
  const answeredItem = useRef<WordformItem>(null)

  function startWordformRound(resumeSessionId?: string) {
    if (!studentId) return
    setRound(null)
    setFailure(null)
    action.run(() => openRound(studentId, { ...options, resumeSessionId }), {
      onDone: setRound,
      onFailed: (reason) => setFailure(failureMessage(reason, '加载失败')),
    })
  }

  const resume = useEffectEvent((id: string) => startWordformRound(webStorage.get(wordformSessionKey(id)) || undefined))
  useEffect(() => {
    if (studentId) resume(studentId)
  }, [studentId])

  /** False when the answer was refused; fails when the request did. */
  async function submitWordformAnswer(group: WordformAnswerGroup): Promise<boolean> {
    if (!studentId || !round?.sessionId || !round.item || answeredItem.current === round.item) return false
    const { sessionId, item } = round
    const send = async () => {
      const result = await wordformApi.answer(studentId, sessionId, { idx: item.idx, ...group })
      if (result.completed) webStorage.remove(wordformSessionKey(studentId))
      return result
    }
    return action.run(send, {
      onDone: (result) => {
        answeredItem.current = item
        setRound({
          ...round,
          result,
          answered: result.answeredCount,
          correct: round.correct + (result.result ? 1 : 0),
          beans: round.beans + (result.reward?.candy ?? 0),
        })
      },
      onFailed: (reason) => {
        throw reason
      },
    })
  }

  const goOn = () =>
    setRound((now) => (now?.result ? { ...now, item: now.result.nextItem ?? null, result: null } : now))

  return { round, failure, busy: action.busy(), startWordformRound, submitWordformAnswer, goOn }
}
