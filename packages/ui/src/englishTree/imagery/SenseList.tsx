/*
 * Shows the senses as an accordion. SenseList alone knows which position is open and gives each
 * Sense a flag and a toggle, so opening one closes the other in the same update. Sense has no
 * state of its own: it draws the head button and keeps its body mounted, inert while closed.
 */
import { useState } from 'react'
import { twoDigits } from '#domain/numbers.ts'
import { ICONS } from '#generated/wordImagery.icons.ts'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import type { ImagerySense } from './imageryEntry.ts'

/**
 * No array position equals this, so with it every sense is closed.
 */
const NONE = -1

/** At most one sense is open, at first the first. */
export function SenseList({ senses }: { senses: ImagerySense[] }) {
  // Holds a position, not a sense. Pressing the open head at 0 sets -1; pressing the one at 2
  // instead moves the opening there.
  const [open, setOpen] = useState(0)
  return (
    <div className="etwi-acc">
      {senses.map((sense, at) => (
        <Sense key={at} sense={sense} at={at} isOpen={at === open} onToggle={() => setOpen(at === open ? NONE : at)} />
      ))}
    </div>
  )
}

interface SenseProps {
  sense: ImagerySense
  /**
   * Counted from zero: position 0 is shown as number 1, while the body's id uses the 0 itself.
   */
  at: number
  isOpen: boolean
  onToggle: () => void
}

function Sense({ sense, at, isOpen, onToggle }: SenseProps) {
  // Links the button to the body it controls. The id comes from the position alone, so it is
  // unique only while one such list is on the page.
  const bodyId = `etwi-sense-body-${at}`
  // A name without a drawing leaves the badge empty, and the rest of the head still renders.
  const drawing = ICONS[sense.icon]
  return (
    <div className={classes('etwi-acc-item', isOpen && 'is-open')} data-etwi-sense data-open={isOpen ? 1 : 0}>
      <button type="button" className="etwi-acc-head" aria-expanded={isOpen} aria-controls={bodyId} onClick={onToggle}>
        <span className="etwi-acc-number">{twoDigits(at + 1)}</span>
        <span className="etwi-badge">{drawing && <Icon of={drawing} />}</span>
        <span className="etwi-acc-titles">
          <b>{sense.name}</b>
          <small>{sense.when}</small>
        </span>
        <span className="etwi-arrow" aria-hidden>
          ›
        </span>
      </button>
      {/* A closed body stays, so that what was unfolded in it stays unfolded; inert keeps the keyboard out of it. */}
      <section id={bodyId} className="etwi-acc-body" aria-label={`${sense.name} 的义项细节`} inert={!isOpen}>
        <div className="etwi-acc-clip">
          <div className="etwi-acc-rows">
            <div className="etwi-row">
              <span className="etwi-row-label">例句</span>
              <div>
                <p className="etwi-example" lang="en">
                  {sense.example}
                </p>
                <p className="etwi-quiet">{sense.exampleCn}</p>
              </div>
            </div>
            <div className="etwi-row">
              <span className="etwi-row-label">词源用语</span>
              <p className="etwi-gloss">{sense.gloss}</p>
            </div>
            <details className="etwi-why">
              <summary>为什么还是那个意象</summary>
              <p>{sense.why}</p>
            </details>
          </div>
        </div>
      </section>
    </div>
  )
}
