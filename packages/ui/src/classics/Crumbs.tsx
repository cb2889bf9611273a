import { Fragment } from 'react'
import { Link } from 'react-router'

/** Where the page lies; a step without `to` is plain text. */
export function Crumbs({ steps }: { steps: { label: string; to?: string }[] }) {
  return (
    <nav className="page-above cl-crumbs" aria-label="当前位置">
      {steps.map(({ label, to }, at) => (
        <Fragment key={label}>
          {at > 0 && <span aria-hidden>/</span>}
          {to ? <Link to={to}>{label}</Link> : <span>{label}</span>}
        </Fragment>
      ))}
    </nav>
  )
}
