import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { inPlainWords } from '#kit/data/errorText.ts'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { type Action, ActionNotice } from '#kit/data/useAction.tsx'
import styles from './console.module.css'

interface ConsoleFrameProps {
  title: ReactNode
  /** What the page is for; stands under the title and may be long. */
  badge?: ReactNode
  /** Buttons of the whole page, opposite the title. */
  actions?: ReactNode
  /** Whose notices the line under the head shows. */
  notices?: Action
  /** Stands above the head. */
  before?: ReactNode
  /** For a page that is one form: its lines stay short enough to read. */
  narrow?: boolean
  children?: ReactNode
}

/** A console page: head, notice line, and a column of cards. */
export function ConsoleFrame({ title, badge, actions, notices, before, narrow, children }: ConsoleFrameProps) {
  return (
    <div className={classes('page', styles.frame, narrow && styles.narrow)}>
      {before}
      <header className={styles.head}>
        <div>
          <h1>{title}</h1>
          {badge && <p className={styles.badge}>{badge}</p>}
        </div>
        {actions && <div className="row">{actions}</div>}
      </header>
      {notices && <NoticeLine of={notices} />}
      {children}
    </div>
  )
}

/** The frame's line, for a tab that has notices of its own. */
export function NoticeLine({ of }: { of: Action }) {
  return (
    of.notice && (
      <div className={styles.noticeLine}>
        <ActionNotice of={of} />
      </div>
    )
  )
}

/** A wordless loading box. */
export function SkeletonBox() {
  return (
    <div className="state-box" role="status" aria-label="加载中" data-vl-boot-fallback="">
      <div className="skeleton" />
    </div>
  )
}

/** The line of a failed read, on pages that go on showing their cards. Nothing while there is no error. */
export function ReadError({
  of,
  prefix = '读取失败: ',
}: {
  of: { error: string | null; reload(): void }
  prefix?: string
}) {
  if (!of.error) return null
  return (
    <RetryNotice tone="bad" onRetry={of.reload}>
      {prefix + inPlainWords(of.error)}
    </RetryNotice>
  )
}
