import { useCallback, useRef, useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type SelfCheckBaseline, type VocabLevel, vocabularyApi } from '#service/api/vocabularyApi.ts'
import { readable } from '#service/unreadable.ts'
import { type TrendPoint, trendOf } from './figures.ts'

const SNAPSHOTS_SHOWN = 30

/** A pupil's report, and what a level's card needs to have its estimate made anew. */
export function useVocabularyReport(studentId: string, afterRecompute?: (level: VocabLevel) => Promise<void>) {
  const report = useAsyncData(() => vocabularyApi.report(studentId), [studentId])
  const action = useAction(studentId)
  const [renewed, setRenewed] = useState<VocabLevel | null>(null)
  const recompute = async (level: VocabLevel) => {
    await vocabularyApi.recomputeEstimate(studentId, level)
    await afterRecompute?.(level)
  }
  const recomputing = (level: VocabLevel) => ({
    isRecomputing: action.busy(level),
    isRenewed: renewed === level,
    onRecompute: () =>
      action.run(() => recompute(level), {
        id: level,
        failed: () => null,
        onDone: () => {
          setRenewed(level)
          report.reload()
        },
      }),
  })
  return { report, recomputing }
}

type ByLevel<T> = Partial<Record<VocabLevel, T>>

/** Baseline and trend of each level. Either answer counts by itself; a failure leaves what was there. */
export function useLevelDetails(studentId: string) {
  const [baselines, setBaselines] = useState<ByLevel<SelfCheckBaseline | null>>({})
  const [trends, setTrends] = useState<ByLevel<TrendPoint[]>>({})
  const newest = useRef<ByLevel<object>>({})

  const refresh = useCallback(
    async (level: VocabLevel) => {
      const run = {}
      newest.current[level] = run
      const isLatest = () => newest.current[level] === run
      await Promise.allSettled([
        vocabularyApi
          .selfCheckGet(studentId, level)
          .then((baseline) => isLatest() && setBaselines((all) => ({ ...all, [level]: baseline }))),
        vocabularyApi
          .estimateHistory(studentId, level, SNAPSHOTS_SHOWN)
          .then(readable)
          .then((snapshots) => isLatest() && setTrends((all) => ({ ...all, [level]: trendOf(snapshots) }))),
      ])
    },
    [studentId],
  )
  return { baselines, trends, refresh }
}
