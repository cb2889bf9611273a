import type { Key, ReactNode } from 'react'
import { classes } from './classes.ts'

export interface Column<Row> {
  title: ReactNode
  cell: (row: Row, index: number) => ReactNode
  /** Figures and buttons stand at the right edge. */
  right?: boolean
  width?: number | string
}

interface TableProps<Row> {
  columns: readonly Column<Row>[]
  rows: readonly Row[]
  rowKey: (row: Row, index: number) => Key
  rowClass?: (row: Row) => string | false | undefined
  /** Shown in place of the rows when there are none. */
  empty?: ReactNode
  className?: string
}

/** Rows of records; on a narrow screen the table scrolls sideways by itself. */
export function Table<Row>({ columns, rows, rowKey, rowClass, empty, className }: TableProps<Row>) {
  return (
    <div className={classes('table-frame', className)}>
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
          {rows.map((row, at) => (
            <tr key={rowKey(row, at)} className={rowClass?.(row) || undefined}>
              {columns.map((column, index) => (
                <td key={index} className={column.right ? 'num' : undefined}>
                  {column.cell(row, at)}
                </td>
              ))}
            </tr>
          ))}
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
