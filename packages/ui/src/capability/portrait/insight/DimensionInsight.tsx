/*
 * Fetches the insight for one student and dimension and passes it to the card together with the
 * view, its caption and the retry. The card is rendered whatever the state of the request, so it
 * can open before the figures arrive.
 */
import { isProcessDimension } from '#domain/dimensions.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import type { ScreenPoint } from '../dial/CapabilityDial.tsx'
import { type DimensionView, dimensionCaption } from '../dimensionView.ts'
import { DimensionInsightCard } from './DimensionInsightCard.tsx'

interface DimensionInsightProps {
  studentId: string
  view: DimensionView
  anchor: ScreenPoint | null
  quiet: boolean
  onClose: () => void
}

/** Loads what moved a dimension while its card already stands. */
export function DimensionInsight({ studentId, view, anchor, quiet, onClose }: DimensionInsightProps) {
  const { dimensionId, name } = view
  // Changing the student or the dimension loads again. The result is passed on just when its
  // dimensionId matches the one shown, so figures of a dimension viewed before don't appear under
  // the new name.
  const insight = useAsyncData(() => capabilityApi.dimensionInsight(studentId, dimensionId), [studentId, dimensionId])
  return (
    <DimensionInsightCard
      view={{ ...view, isProcess: isProcessDimension(name) }}
      line={dimensionCaption(view)}
      insight={insight.data?.dimensionId === dimensionId ? insight.data : null}
      error={insight.error}
      loading={insight.loading}
      anchor={anchor}
      quiet={quiet}
      onClose={onClose}
      onRetry={insight.reload}
    />
  )
}
