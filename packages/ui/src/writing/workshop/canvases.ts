import type { ComponentType } from 'react'
import { type CanvasProps, NarrativeTimeline } from './timeline/NarrativeTimeline.tsx'

interface WritingCanvas {
  id: string
  stepKey: string
  label: string
  Component: ComponentType<CanvasProps>
}

/** A canvas takes the place of the form in its step. */
export const WRITING_CANVASES: WritingCanvas[] = [
  { id: 'timeline', stepKey: 'narrative', label: '叙事线画布', Component: NarrativeTimeline },
]

export function canvasForStep(canvasId: unknown, stepKey: string): WritingCanvas | null {
  const canvas = WRITING_CANVASES.find(({ id }) => typeof canvasId === 'string' && id === canvasId.trim())
  return canvas?.stepKey === stepKey ? canvas : null
}
