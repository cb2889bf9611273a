import type { ComponentProps, ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'

export function Section({ title, aside, children }: { title: string; aside?: ReactNode; children: ReactNode }) {
  return (
    <section className="pet-section">
      <div className="row spread">
        <h3>{title}</h3>
        {aside}
      </div>
      {children}
    </section>
  )
}

type TileProps = Omit<ComponentProps<'button'>, 'onClick'> & {
  icon: ReactNode
  name: string
  note?: string
  on?: boolean
  onClick: () => void
}

/** A card to press: a picture, a name, and how it stands. */
export function Tile({ icon, name, note, on, className, onClick, ...rest }: TileProps) {
  return (
    <button
      type="button"
      className={classes('pet-tile', className, on && 'is-on')}
      aria-pressed={on}
      onClick={firstClick(onClick)}
      {...rest}
    >
      <TileFace icon={icon} name={name} note={note} />
    </button>
  )
}

export function TileFace({ icon, name, note }: Pick<TileProps, 'icon' | 'name' | 'note'>) {
  return (
    <>
      <span className="pet-tile-icon" aria-hidden>
        {icon}
      </span>
      <b>{name}</b> {note && <small>{note}</small>}
    </>
  )
}
