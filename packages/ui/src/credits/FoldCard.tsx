import { ChevronRight } from 'lucide'
import { type ReactNode, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import lines from './lines.module.css'

export type Fold = readonly [isOpen: boolean, setOpen: (isOpen: boolean) => void]

interface FoldCardProps {
  title: string
  note?: string
  /** Kept by a page whose reloads take its cards away. */
  fold?: Fold
  children: ReactNode
}

/** A card of small print, closed at first. */
export function FoldCard({ title, note, fold, children }: FoldCardProps) {
  const own = useState(false)
  const [isOpen, setOpen] = fold ?? own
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
