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
  // A phone shows the title once, and no badge without it; whoever listens finds both here.
  const inBar = use(BarTitle) === title && 'is-in-bar'
  return (
    <header className={classes('row spread', !above && !note && !children && inBar)}>
      {above && <div className="page-above">{above}</div>}
      <div>
        <h1 className={classes(Boolean(badge) && 'row', inBar)}>
          {title}
          {badge}
        </h1>
        {note && <p className="muted">{note}</p>}
      </div>
      {children && <div className="row">{children}</div>}
    </header>
  )
}
