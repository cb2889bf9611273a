import { createContext, type ReactNode, use } from 'react'
import { classes } from './classes.ts'

/** What the bar over the page says on a phone. */
export const BarTitle = createContext('')

interface PageHeadProps {
  /** A small line over the title: where the page belongs, or the way back (a quiet, small button). */
  above?: ReactNode
  title: ReactNode
  /** A chip beside the title. */
  badge?: ReactNode
  /** A muted line under the title. */
  note?: ReactNode
  /** Buttons and figures that belong to the whole page, opposite the title. */
  children?: ReactNode
}

/** The top of a page, above its cards. */
export function PageHead({ above, title, badge, note, children }: PageHeadProps) {
  // A phone shows the title once; whoever listens finds it here too.
  const inBar = use(BarTitle) === title && 'is-in-bar'
  return (
    <header className={classes('row spread', !above && !badge && !note && !children && inBar)}>
      {above && <div className="page-above">{above}</div>}
      <div>
        <h1 className={badge ? 'row' : undefined}>
          {inBar ? <span className={inBar}>{title}</span> : title}
          {badge}
        </h1>
        {note && <p className="muted">{note}</p>}
      </div>
      {children && <div className="row">{children}</div>}
    </header>
  )
}
