import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import styles from './console.module.css'
import type { Paging } from './usePagedList.ts'

interface PagerProps {
  of: Paging
  /** What stands between the two buttons in place of page and total; null for nothing. */
  label?: ReactNode
  /** Stands after the buttons, such as a choice of the page size. */
  children?: ReactNode
}

export function Pager({ of: { page, pages, total, setPage }, label, children }: PagerProps) {
  return (
    <div className={styles.pager}>
      <Button small disabled={page <= 1} onClick={() => setPage(page - 1)}>
        上一页
      </Button>
      {label === undefined ? <span aria-live="polite">{`${page} / ${pages}（共 ${total} 条）`}</span> : label}
      <Button small disabled={page >= pages} onClick={() => setPage(page + 1)}>
        下一页
      </Button>
      {children}
    </div>
  )
}
