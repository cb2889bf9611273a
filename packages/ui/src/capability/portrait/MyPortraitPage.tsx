import { useEffect, useMemo } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useToday } from '#kit/data/useToday.ts'
import { useAuth } from '#service/session.tsx'
import { dimensionOverview } from './dimensionView.ts'
import { PortraitStage } from './PortraitStage.tsx'
import { useDimensions, usePortraitData } from './usePortraitData.ts'
import './portrait.css'

/** The pupil's home: one picture of all that was learned, today first, with a way on from everywhere. */
export function MyPortraitPage() {
  const { studentId } = useAuth()
  const today = useToday()
  const tree = useDimensions(studentId)
  const data = usePortraitData(studentId, today)
  const dimensions = tree.data?.dimensions
  const overview = useMemo(() => dimensionOverview(dimensions ?? []), [dimensions])

  const { refresh } = tree
  const isEmpty = overview.views.length > 0 && overview.isEmpty
  // Time at a training begins the portrait, too, and the page's last events may not have told of it yet.
  useEffect(() => {
    if (isEmpty) void behaviorTracker.flushNow().then(refresh)
  }, [isEmpty, refresh])

  if (!studentId) return <LoadErrorState message="未登录" />
  if (tree.initialLoading) return <LoadingState label="正在描绘你的画像..." />
  if (tree.error) return <LoadErrorState message={tree.error} onRetry={tree.reload} />
  if (overview.views.length === 0) return <LoadErrorState message="还没有能力维度数据" onRetry={tree.reload} />
  return (
    <div className="page pt-page">
      <h1 className="sr-only">我的画像</h1>
      <PortraitStage studentId={studentId} overview={overview} data={data} today={today} />
    </div>
  )
}
