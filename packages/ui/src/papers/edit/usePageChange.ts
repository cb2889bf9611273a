import { writeErrorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'

export interface PageChangeHost {
  studentId: string
  disabled: boolean
  /** Gets the sentence of a change, and ends when the paper is loaded again. */
  onDone: (message: string) => Promise<unknown>
  onError: (message: string) => void
}

/** Runs changes of stored pages. The reload belongs to the change: its failure is told like the change's own. */
export function usePageChange({ onDone, onError }: Pick<PageChangeHost, 'onDone' | 'onError'>) {
  const action = useAction()
  const change = (fallback: string, work: () => Promise<string>) =>
    action.run(
      async () => {
        try {
          await onDone(await work())
        } catch (failure) {
          // Here, since the drawer is to hear of it also when it was closed meanwhile and the tile is gone.
          onError(writeErrorText(failure, fallback))
          throw failure
        }
      },
      { fallback },
    )
  return { change, action }
}
