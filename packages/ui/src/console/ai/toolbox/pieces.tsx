import { type ReactNode, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { Action } from '#kit/data/useAction.tsx'

/** A panel that is not shown draws nothing but stays mounted, and so keeps its fields and its last result. */
export interface PanelProps {
  isShown: boolean
  /** The registry entry whose address and key serve; none for those of the backend's environment. */
  model?: string
  /** One for all tools: one run at a time. */
  action: Action
}

/** A tool's last successful answer, and the way to a new one. */
export function useToolRun<Args extends unknown[], Result>(action: Action, send: (...args: Args) => Promise<Result>) {
  const [result, setResult] = useState<Result | null>(null)
  const run = (...args: Args) => void action.run(() => send(...args), { reads: true, onDone: setResult })
  return [result, run] as const
}

interface StartRowProps {
  action: Action
  label: string
  running: string
  /** The text without which there is nothing to send. */
  needs?: string
  onStart: () => void
  /** Stands beside the button. */
  children: ReactNode
}

export function StartRow({ action, label, running, needs, onStart, children }: StartRowProps) {
  return (
    <div className="row">
      <Button tone="soft" busy={action.busy()} disabled={needs?.trim() === ''} onClick={firstClick(onStart)}>
        {action.busy() ? running : label}
      </Button>
      <span className="small">{children}</span>
    </div>
  )
}
