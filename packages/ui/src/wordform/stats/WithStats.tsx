import type { ReactNode } from 'react'
import { Loaded } from '#kit/data/Loaded.tsx'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type WordformStats, wordformApi } from '#service/api/wordformApi.ts'

interface WithStatsProps {
  studentId: string
  label: string
  children: (stats: WordformStats) => ReactNode
}

/** A page about a pupil's word-form figures, once they are there. */
export function WithStats({ studentId, label, children }: WithStatsProps) {
  const loaded = useAsyncData(() => wordformApi.stats(studentId), [studentId])
  return (
    <div className="page">
      <Loaded of={loaded} label={label}>
        {(stats) => (stats ? children(stats) : <LoadErrorState message="暂无数据" onRetry={loaded.reload} />)}
      </Loaded>
    </div>
  )
}
