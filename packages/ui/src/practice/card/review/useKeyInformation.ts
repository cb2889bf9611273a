import { useEffect, useMemo, useRef, useState } from 'react'
import { useHandler } from '#kit/useHandler.ts'
import type { KeyPoint, PracticeQuestion } from '#service/api/practiceApi.ts'
import { questionReviewApi } from '#service/api/questionReviewApi.ts'
import { filterKeyPoints, type ShownKeyPoint } from '../../keyPoints.ts'

interface KeyInformation {
  /** As the service told it last, whether or not it is worth showing. */
  all: readonly KeyPoint[]
  shown: ShownKeyPoint[]
  /** Asks the service for the newest list; tells how many are worth showing. */
  refresh: () => Promise<number>
  /** The same after the first judged mark, once, and only while none are known. */
  refreshOnce: () => void
}

/** The key information of the question on screen. */
export function useKeyInformation(question: PracticeQuestion, readOnly: boolean): KeyInformation {
  const [keyPoints, setKeyPoints] = useState<KeyPoint[]>(question.keyPoints ?? [])
  const shown = useMemo(() => filterKeyPoints(keyPoints, question), [keyPoints, question])
  const asked = useRef(false)

  const refresh = useHandler(async () => {
    if (question.passageId || !question._id) return shown.length
    try {
      const answer = await questionReviewApi.keyPoints(question._id)
      const fresh = Array.isArray(answer?.keyPoints) ? answer.keyPoints : []
      setKeyPoints(fresh)
      return filterKeyPoints(fresh, question).length
    } catch {
      // The list that is there serves on.
      return shown.length
    }
  })
  const refreshOnce = useHandler(() => {
    if (asked.current || shown.length) return
    asked.current = true
    void refresh()
  })

  useEffect(() => {
    if (readOnly) void refresh()
  }, [readOnly, refresh])

  return { all: keyPoints, shown, refresh, refreshOnce }
}
