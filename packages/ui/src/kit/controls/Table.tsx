import { Fragment, type Key, type MouseEvent, type ReactNode } from 'react'
import { classes } from './classes.ts'

export interface Column<Row> {
  title: ReactNode
  cell: (row: Row, index: number) => ReactNode
  /** Figures and buttons stand at the right edge. */
  right?: boolean
  /** Times, ids and buttons stay on one line. */
  nowrap?: boolean
  width?: number | string
}

interface TableProps<Row> {
  columns: readonly Column<Row>[]
  rows: readonly Row[]
  rowKey: (row: Row, index: number) => Key
  rowClass?: (row: Row) => string | false | undefined
  /** The row's tooltip. */
  rowTitle?: (row: Row) => string
  /** What stands under a row that is open, across all columns; nothing for a closed one. */
  below?: (row: Row) => ReactNode
  /** A click on the row beside its controls. The keyboard needs a button in the row that does the same. */
  onRowClick?: (row: Row) => void
  /** Shown in place of the rows when there are none. */
  empty?: ReactNode
  className?: string
}

const isOnControl = ({ target }: MouseEvent): boolean =>
  target instanceof Element && target.closest('a, button, input, select, textarea, label, summary') !== null

/** A table that scrolls sideways can be reached, and so scrolled, by the keyboard. */
function focusableWhileWide(frame: HTMLDivElement | null) {
  if (!frame || !globalThis.ResizeObserver) return
  const watcher = new ResizeObserver(() => {
    if (frame.scrollWidth > frame.clientWidth) frame.tabIndex = 0
    else frame.removeAttribute('tabindex')
  })
  for (const box of [frame, ...frame.children]) watcher.observe(box)
  return () => watcher.disconnect()
}

/** Rows of records; on a narrow screen the table scrolls sideways by itself. */
export function Table<Row>(props: TableProps<Row>) {
  const { columns, rows, rowKey, rowClass, rowTitle, below, onRowClick, empty, className } = props
  return (
    <div ref={focusableWhileWide} className={classes('table-frame', className)}>
      <table className="table">
        <thead>
          <tr>
            {columns.map((column, index) => (
              <th key={index} className={column.right ? 'num' : undefined} style={{ width: column.width }}>
                {column.title}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((row, at) => {
            const opened = below?.(row)
            return (
              <Fragment key={rowKey(row, at)}>
                <tr
                  className={classes(rowClass?.(row), onRowClick && 'table-opens') || undefined}
                  title={rowTitle?.(row)}
                  onClick={onRowClick && ((event) => isOnControl(event) || onRowClick(row))}
                >
                  {columns.map((column, index) => (
                    <td key={index} className={classes(column.right && 'num', column.nowrap && 'nowrap') || undefined}>
                      {column.cell(row, at)}
                    </td>
                  ))}
                </tr>
                {opened && (
                  <tr className="table-below">
                    <td colSpan={columns.length}>{opened}</td>
                  </tr>
                )}
              </Fragment>
            )
          })}
          {rows.length === 0 && empty && (
            <tr className="table-empty">
              <td colSpan={columns.length}>{empty}</td>
            </tr>
          )}
        </tbody>
      </table>
    </div>
  )
}
