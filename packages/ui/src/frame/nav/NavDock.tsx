import { type RefObject, useEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { classes } from '#kit/controls/classes.ts'
import { type DockLabel, startDock } from './dock.ts'

/** Lets the icons of a collapsed list swell under the pointer, and floats the name of the one that is pointed at. */
export function NavDock({ trackRef }: { trackRef: RefObject<HTMLElement | null> }) {
  // A hidden label keeps its text and place, so that it can fade out.
  const [label, setLabel] = useState<(DockLabel & { isOn: boolean }) | null>(null)

  useEffect(() => {
    const track = trackRef.current
    if (!track) return
    let firstFrame = 0
    let hasShown = false
    const stop = startDock(track, (next) => {
      cancelAnimationFrame(firstFrame)
      if (!next) return setLabel((last) => last && { ...last, isOn: false })
      setLabel({ ...next, isOn: hasShown })
      if (hasShown) return
      // Placed first and shown a frame later, the first label can fade in.
      firstFrame = requestAnimationFrame(() => {
        hasShown = true
        setLabel({ ...next, isOn: true })
      })
    })
    return () => {
      cancelAnimationFrame(firstFrame)
      stop()
    }
  }, [trackRef])

  if (!label) return null
  return createPortal(
    <div
      className={classes('rail-tip', label.isOn && 'is-on')}
      style={{ left: label.left, transform: `translate3d(0, calc(${label.top}px - 50%), 0)` }}
      aria-hidden
    >
      <span className="rail-tip-accent" />
      <span className="rail-tip-text">{label.text}</span>
    </div>,
    document.body,
  )
}
