import { type ReactNode, useState } from 'react'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'

/** What a draft's card may do, and how its last action ended. */
export interface DraftActions {
  busy: boolean
  act(work: () => Promise<unknown>, done: string): void
  notice: ReactNode
}

/** The queue keeps the notices, since a draft may leave it with its action. */
export function useDraftActions(
  { reload, refresh }: Pick<AsyncData<unknown>, 'reload' | 'refresh'>,
  listed: { id: string }[] | null | undefined,
) {
  const action = useAction()
  const [toldOf, setToldOf] = useState<string | null>(null)
  const notice = <ActionNotice of={action} />
  return {
    of: (id: string): DraftActions => ({
      busy: action.busy(id),
      notice: toldOf === id && notice,
      act: (work, done) =>
        action.run(work, {
          id,
          done,
          failed: '失败：',
          // Unnoticed, so that an open editor keeps what is typed there.
          onDone: async () => (await refresh()) || reload(),
          onFailed: refresh,
          onSettled: () => setToldOf(id),
        }),
    }),
    /** The notice of a draft that has left the queue. */
    leftBehind: !listed?.some(({ id }) => id === toldOf) && notice,
    forget: () => action.tell(null),
  }
}

interface StatusChipsProps {
  order: readonly string[]
  labels: Readonly<Partial<Record<string, string>>>
  value: string
  onChange: (status: string) => void
}

export function StatusChips({ order, labels, value, onChange }: StatusChipsProps) {
  return order.map((status) => (
    <ChipButton key={status} on={status === value} onClick={() => onChange(status)}>
      {labels[status]}
    </ChipButton>
  ))
}

export const statusTone = (status: string) =>
  status === 'rejected' ? 'bad' : ['promoted', 'linked', 'merged'].includes(status) ? 'ok' : 'on'
