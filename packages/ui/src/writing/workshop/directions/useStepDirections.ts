import { useState } from 'react'
import { writeErrorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import type { StepSuggestOption, StepSuggestResult } from '#service/api/writingApi.ts'
import type { WorkingCopy } from '../useWorkingCopy.ts'

interface View {
  version: string
  dialog?: 'confirm' | 'directions'
  result?: StepSuggestResult
  error?: string
  /** The direction that was filled in. */
  applied?: string
}

export type StepDirections = ReturnType<typeof useStepDirections>

/** The paid directions for the step being edited. The last answer is kept, and comes back without a request. */
export function useStepDirections(copy: WorkingCopy, suggest: () => Promise<StepSuggestResult>) {
  const { version } = copy
  const action = useAction()
  const [cache, setCache] = useState<{ key: string; result: StepSuggestResult } | null>(null)
  const [view, setView] = useState<View>({ version })
  if (view.version !== version) setView({ version })

  const cached = cache?.key === version ? cache.result : undefined
  // An answer that comes after the pupil has moved on changes nothing on screen.
  const show = (fields: Partial<View>) => setView((now) => (now.version === version ? { ...now, ...fields } : now))

  function requestStepDirections() {
    show({ dialog: 'directions', result: cached, error: undefined })
    if (cached) return
    action.run(suggest, {
      id: version,
      onDone(result) {
        setCache({ key: version, result })
        show({ result })
      },
      onFailed: (failure) => show({ error: writeErrorText(failure) }),
    })
  }

  return {
    ...view,
    running: action.busy(version),
    offer: () => (cached ? requestStepDirections() : show({ dialog: 'confirm' })),
    requestStepDirections,
    pick({ payload, label }: StepSuggestOption, index: number) {
      copy.tryOut(payload)
      show({ applied: `${index + 1} · ${label}`, dialog: undefined })
    },
    unpick() {
      copy.putBack()
      show({ applied: undefined })
    },
    close: () => show({ dialog: undefined }),
    forgetApplied: () => show({ applied: undefined }),
  }
}
