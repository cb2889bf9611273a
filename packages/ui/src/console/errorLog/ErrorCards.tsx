import { memo, useMemo, useState } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { formatSecondTime } from '../shared/times.ts'
import type { Selection } from '../shared/useSelection.ts'
import styles from './errorLog.module.css'
import { ERROR_LOG_KIND_LABELS, type ErrorLogEntry, statusTone } from './errorLog.ts'

const BLOCK_SIZE = 25

/** A thousand may be listed, so they are drawn in blocks: a tick redraws its own block, and of that only the boxes. */
export function ErrorCards({ entries, selection }: { entries: ErrorLogEntry[]; selection: Selection }) {
  const blocks = useMemo(
    () =>
      Array.from({ length: Math.ceil(entries.length / BLOCK_SIZE) }, (_, at) =>
        entries.slice(at * BLOCK_SIZE, (at + 1) * BLOCK_SIZE),
      ),
    [entries],
  )
  return (
    <ul className={styles.entries}>
      {blocks.map((block) => (
        <Block
          key={block[0]._id}
          entries={block}
          ticks={block.map(({ _id }) => (selection.has(_id) ? 'x' : '-')).join('')}
          onToggle={selection.toggle}
        />
      ))}
    </ul>
  )
}

interface BlockProps {
  entries: ErrorLogEntry[]
  /** A character for each entry, since a text compares by its content. */
  ticks: string
  onToggle: (id: string) => void
}

const Block = memo(({ entries, ticks, onToggle }: BlockProps) =>
  entries.map((entry, at) => (
    <li key={entry._id} className={classes('card', styles.entry, entry.resolved && 'dimmed')}>
      <label className="check">
        <input type="checkbox" aria-label="选择该条" checked={ticks[at] === 'x'} onChange={() => onToggle(entry._id)} />
      </label>
      <EntryText entry={entry} />
    </li>
  )),
)

/** Without its details until they are opened. */
const EntryText = memo(({ entry }: { entry: ErrorLogEntry }) => {
  const [isOpen, setOpen] = useState(false)
  const { ts, status, code, kind, method, path, source, message, resolved } = entry
  const resolvedAt = formatSecondTime(entry.resolvedAt)
  return (
    <>
      <div className={styles.facts}>
        <span className="mono">{formatSecondTime(ts)}</span>
        <Chip tone={statusTone(status)}>HTTP {status || '?'}</Chip>
        {code && <Chip>code {code}</Chip>}
        <Chip>{ERROR_LOG_KIND_LABELS[kind] ?? (kind || '未知')}</Chip>
        {method && <Chip>{method}</Chip>}
        {resolved && (
          <Chip tone="ok" title={resolvedAt ? `标记于 ${resolvedAt}` : undefined}>
            已解决
          </Chip>
        )}
        <span className="mono">{path}</span>
        {source && <span className={classes('small', styles.source)}>{source}</span>}
      </div>
      <p>❌ {message || '(无详情)'}</p>
      <details className="mono" onToggle={({ currentTarget }) => setOpen(currentTarget.open)}>
        <summary>详情</summary>
        {isOpen && (
          <div className={styles.details}>
            <p>request_id: {entry.requestId || '(无)'}</p>
            {entry.tenantId && <p>tenant_id: {entry.tenantId}</p>}
            {resolved && <p>已解决于: {resolvedAt || '(无时间)'}</p>}
            {entry.stack && <pre>{entry.stack}</pre>}
          </div>
        )}
      </details>
    </>
  )
})
