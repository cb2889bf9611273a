import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import type { ResolveOutcome } from '#service/api/aiFailuresApi.ts'
import styles from './console.module.css'
import type { Selection } from './useSelection.ts'

/** The most that the backend marks at once. */
const MARK_LIMIT = 500

function markedNotice(resolved: boolean, { requested, updated }: ResolveOutcome): string {
  if (!resolved) return `已取消 ${updated} 条的已解决标记`
  const unchanged = requested - updated
  return `已标记 ${updated} 条为已解决${unchanged > 0 ? `(${unchanged} 条本就是该状态)` : ''}`
}

interface ResolveBarProps {
  selection: Selection
  /** How many records are listed. */
  listed: number
  action: Action
  /** Sends the mark, empties the selection and has the list read again. */
  onResolve: (ids: string[], resolved: boolean) => Promise<ResolveOutcome>
  /** The name of the box that ticks all, where that is not its text. */
  allLabel?: string
  children?: ReactNode
}

/** Above a log: marks the ticked records as resolved, or takes the mark away. */
export function ResolveBar({ selection, listed, action, onResolve, allLabel, children }: ResolveBarProps) {
  const { ids } = selection
  const isBusy = action.busy()
  const mark = (resolved: boolean) => {
    if (ids.length > MARK_LIMIT) {
      return action.tell(`一次最多操作 ${MARK_LIMIT} 条(当前已选 ${ids.length} 条),请分批处理`, 'bad')
    }
    action.run(() => onResolve(ids, resolved), {
      done: (outcome) => markedNotice(resolved, outcome),
      failed: resolved ? '标记失败: ' : '取消标记失败: ',
    })
  }
  return (
    <div className={styles.bulk}>
      <Checkbox
        aria-label={allLabel}
        checked={selection.hasAll()}
        onChange={({ target }) => selection.setAll(target.checked)}
      >
        全选本页({listed})
      </Checkbox>
      <span className="muted">已选 {ids.length} 条</span>
      <div className="row">
        <Button small tone="primary" busy={isBusy} disabled={ids.length === 0} onClick={() => mark(true)}>
          {isBusy ? '处理中…' : '标记已解决'}
        </Button>
        <Button small disabled={isBusy || ids.length === 0} onClick={() => mark(false)}>
          取消已解决
        </Button>
      </div>
      {children}
    </div>
  )
}
