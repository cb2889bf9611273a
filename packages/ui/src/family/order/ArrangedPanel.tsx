/*
 * Shows the arranged learning items in their order of priority and lets a parent move, remove,
 * prune or clear them. Each change goes through the draft's set and stays in the draft until the
 * page's save is pressed. Ids are looked up in the subject's library, and an id it does not hold
 * is shown as stale, still movable and removable.
 */
import { ArrowDown, ArrowUp, X } from 'lucide'
import { memo } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { IconNode } from '#kit/controls/Icon.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import styles from './KnowledgeOrderPage.module.css'
import { type Library, type RequirementRow, withMoved, withoutStale } from './knowledgeOrder.ts'
import type { OrderDraft } from './useOrderDraft.ts'

interface ArrangedPanelProps {
  subject: string
  library: Library
  draft: OrderDraft
  /**
   * Counted by the page against the same library, so it agrees with the entries marked stale
   * below.
   */
  stale: number
}

export function ArrangedPanel({ subject, library, draft: { order, set, action }, stale }: ArrangedPanelProps) {
  const [confirm, confirmation] = useConfirm()
  const saving = action.busy()
  // Empties the draft after a confirmation and leaves the stored order alone; the question says
  // so, because the order is written by a separate save.
  const clear = async () => {
    const question = `确定清空「${subject}」已安排的 ${order.length} 条顺序吗?\n(清空后还需点「保存顺序」才会写入,点保存前可以刷新页面还原)`
    if (await confirm(question)) set([])
  }

  return (
    <Card
      aria-label="已安排顺序"
      title={
        <span className="row">
          已安排顺序<Chip>{order.length} 条</Chip>
          {stale > 0 && <Chip tone="warn">{stale} 条已失效</Chip>}
        </span>
      }
      note="顺序即优先级：越靠前越早进入计划"
      actions={
        <>
          {stale > 0 && (
            <Button
              small
              disabled={saving}
              title="把已失效的学习项移出安排（点「保存顺序」后生效）"
              onClick={() => set(withoutStale(order, library))}
            >
              清理已失效
            </Button>
          )}
          <Button small disabled={order.length === 0 || saving} onClick={clear}>
            清空安排
          </Button>
        </>
      }
    >
      {order.length === 0 ? (
        <p className="state-box">暂无安排 —— 从右栏挑学习项，或交给系统：先补没练过的，再练久没练的。</p>
      ) : (
        <ol className={styles.scroller}>
          {order.map((reqId, at) => (
            <Entry
              key={reqId}
              reqId={reqId}
              row={library.byId.get(reqId)}
              place={at + 1}
              isLast={at === order.length - 1}
              set={set}
            />
          ))}
        </ol>
      )}
      {confirmation}
    </Card>
  )
}

interface EntryProps {
  reqId: string
  /** Missing for a stale entry. */
  row?: RequirementRow
  /**
   * Counts from 1, so the first entry is the one that cannot move up.
   */
  place: number
  isLast: boolean
  set: OrderDraft['set']
}

/**
 * Moving one entry changes the place of its neighbour too, while the others keep their props and
 * can skip the render. This holds as long as set and the library rows keep their identity.
 */
const Entry = memo(function Entry({ reqId, row, place, isLast, set }: EntryProps) {
  // Hands set a function of the order instead of a finished list. An entry thus needs no order
  // prop, which would change with every edit and make every row render again.
  const tool = (label: string, icon: IconNode, edit: (order: string[]) => string[], disabled = false) => (
    <Button
      small
      tone="quiet"
      className="btn-icon"
      icon={icon}
      aria-label={label}
      title={label}
      disabled={disabled}
      onClick={() => set(edit)}
    />
  )
  return (
    <li className={classes(styles.entry, !row && styles.stale)}>
      <span className={styles.place}>{place}</span>
      <div className={styles.name}>
        <b title={row ? row.text : '该学习项不在当前课标库中（可能是旧版本条目或已下线），保存时会被移除'}>
          {row ? row.shortName : '已失效学习项'}
        </b>
        <p className="small">{row ? `${row.stage} · ${row.domain} · ${row.topic}` : '不在当前课标库中'}</p>
      </div>
      <span className={styles.tools}>
        {tool('上移', ArrowUp, (order) => withMoved(order, reqId, -1), place === 1)}
        {tool('下移', ArrowDown, (order) => withMoved(order, reqId, 1), isLast)}
        {tool('移除', X, (order) => order.filter((other) => other !== reqId))}
      </span>
    </li>
  )
})
