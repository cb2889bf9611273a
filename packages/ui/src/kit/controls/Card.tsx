import type { ComponentProps, ReactNode } from 'react'
import { classes } from './classes.ts'

interface CardProps extends Omit<ComponentProps<'section'>, 'title'> {
  title?: ReactNode
  /** A muted line under the title. */
  note?: ReactNode
  /** Stands opposite the title. */
  actions?: ReactNode
}

/** One subject of a page; a page is a column of cards. */
export function Card({ title, note, actions, className, children, ...rest }: CardProps) {
  return (
    <section className={classes('card', className)} {...rest}>
      {(title || actions) && (
        <header className="card-head">
          <div>
            {title && <h2>{title}</h2>}
            {note && <p className="small">{note}</p>}
          </div>
          {actions && <div className="row">{actions}</div>}
        </header>
      )}
      {children}
    </section>
  )
}
