import { ChevronRight } from 'lucide'
import { type ReactNode, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import lines from './lines.module.css'

/** A card of small print, closed at first. */
export function FoldCard({ title, note, children }: { title: string; note?: string; children: ReactNode }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <Card>
      <h2>
        <button
          type="button"
          className={classes(lines.toggle, lines.foldHead)}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          <Icon of={ChevronRight} className={lines.chevron} />
          <span className={lines.main}>
            {title}
            {note && <span className={classes('small', lines.foldNote)}>{note}</span>}
          </span>
        </button>
      </h2>
      {isOpen && children}
    </Card>
  )
}
