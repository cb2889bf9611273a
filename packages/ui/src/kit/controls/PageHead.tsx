import type { ReactNode } from 'react'

interface PageHeadProps {
  /** A small line over the title: where the page belongs, or the way back (a quiet, small button). */
  above?: ReactNode
  title: ReactNode
  /** A muted line under the title. */
  note?: ReactNode
  /** Buttons and figures that belong to the whole page, opposite the title. */
  children?: ReactNode
}

/** The top of a page, above its cards. */
export function PageHead({ above, title, note, children }: PageHeadProps) {
  return (
    <header className="row spread">
      {above && <div className="page-above">{above}</div>}
      <div>
        <h1>{title}</h1>
        {note && <p className="muted">{note}</p>}
      </div>
      {children && <div className="row">{children}</div>}
    </header>
  )
}
