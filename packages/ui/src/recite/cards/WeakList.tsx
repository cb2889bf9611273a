/*
 * Lists the items that still need work, under a summary that parts those with a running lock from
 * the rest. It keeps no clock: the time left comes with the rows, so the countdown moves only when
 * new rows are passed in.
 */
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { itemKeyOf } from '../model/recite.ts'
import { formatLock, type ReviewRow } from '../model/reciteSchedule.ts'
import stage from '../page/stage.module.css'

function summaryOf(cooling: number, others: number): string {
  if (cooling === 0) return `${others} 条还没拿下`
  if (others === 0) return `${cooling} 条还在计时 · 到点再写一遍才算通过`
  return `${cooling} 条还在计时，另外 ${others} 条没记住`
}

export function WeakList({ rows }: { rows: readonly ReviewRow[] }) {
  if (rows.length === 0) return null
  // The summary counts by `left`, but the chips go by `state`. They agree only while a row is
  // `cooling` just as long as its `left` is above 0.
  const cooling = rows.filter(({ left }) => left > 0).length
  return (
    <Card title="待加强清单" aria-label="待加强清单" note={summaryOf(cooling, rows.length - cooling)}>
      <ol className={stage.rows}>
        {rows.map(({ it, left, state }) => (
          <li key={itemKeyOf(it)}>
            <span>{it.cn}</span>
            {state === 'cooling' ? (
              <Chip tone="warn" role="timer" aria-label={`看过答案，还需 ${formatLock(left)}`}>
                看过答案 <b>{formatLock(left)}</b>
              </Chip>
            ) : (
              <Chip tone={state === 'peeked' ? 'plain' : 'bad'}>{state === 'peeked' ? '看过答案' : '没记住'}</Chip>
            )}
          </li>
        ))}
      </ol>
    </Card>
  )
}
