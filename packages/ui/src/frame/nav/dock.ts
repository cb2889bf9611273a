/*
 * Turns pointer and focus positions over a rail into CSS custom properties, and tells the caller
 * where a label belongs. The handlers set `pointer` or `focused`, mark what is stale and call
 * `schedule`; `paint` then measures, places the label and sizes the entries, in that order. All
 * state lives in the closure of `startDock`, so two rails don't disturb each other. Vertical
 * positions are viewport coordinates, which is why scrolling and resizing ask for a new
 * measurement.
 */
import { dockGeometry, dockMagnification } from './dockShape.ts'

const IDLE_MS = 320
const LABEL_GAP = 24

export interface DockLabel {
  text: string
  left: number
  top: number
}

interface Entry {
  element: HTMLElement
  centre: number
  /** What `--dock` holds; -1 before the first writing. */
  written: number
}

/**
 * Makes the icons of a rail swell under the pointer. Events only note positions; one animation frame measures when it
 * has to and writes what changed. Returns the function that undoes it all.
 */
export function startDock(track: HTMLElement, showLabel: (label: DockLabel | null) => void): () => void {
  let entries: Entry[] = []
  let trackTop = 0
  let mustMeasure = false
  let pointer: number | null = null
  let focused: number | null = null
  let mustLabel: HTMLElement | null = null
  let frame = 0
  let idleTimer: ReturnType<typeof setTimeout> | undefined

  const measure = () => {
    mustMeasure = false
    // Measuring builds new entry objects, so the last written size is carried over by element.
    // Otherwise each measurement would write all the sizes again.
    const written = new Map(entries.map((entry) => [entry.element, entry.written]))
    trackTop = track.getBoundingClientRect().top
    entries = [...track.querySelectorAll<HTMLElement>('.nav-item')].map((element) => {
      const { top, height } = element.getBoundingClientRect()
      return { element, centre: top + height / 2, written: written.get(element) ?? -1 }
    })
    const first = entries[0]?.element
    // An 18 px icon in a 48 px entry with 8 px beside it and a 48 px track has 55.5 px to grow in:
    // peak 2.4, out 0, glowX 36.6 and glowRadius 34. The icon's width falls back with `||`,
    // because a `clientWidth` of 0 would end up as a divisor.
    const shape = dockGeometry({
      icon: first?.querySelector('.nav-icon')?.clientWidth || 18,
      entry: first?.clientWidth ?? 0,
      beside: Number.parseFloat(getComputedStyle(track.parentElement ?? track).paddingRight) || 0,
      track: track.clientWidth,
    })
    track.style.setProperty('--dock-peak', shape.peak.toFixed(3))
    track.style.setProperty('--dock-out', `${shape.out.toFixed(1)}px`)
    track.style.setProperty('--dock-origin', '0%')
    track.style.setProperty('--glow-x', `${shape.glowX.toFixed(1)}px`)
    track.style.setProperty('--glow-rx', `${shape.glowRadius.toFixed(1)}px`)
  }

  const label = (entry: HTMLElement) => {
    const { top, height, width, right } = entry.getBoundingClientRect()
    const text =
      entry.dataset.label?.trim() ||
      entry.querySelector('.nav-label')?.textContent?.trim() ||
      entry.getAttribute('aria-label')?.trim()
    // Without a text or a visible box there is nothing to point at, and the label stays as it was.
    if (!text || !width || !height) return
    // Measured from the sidebar's edge rather than the entry's, so the labels of one sidebar stand
    // in line.
    const edge = entry.closest('.sidebar')?.getBoundingClientRect().right ?? right
    showLabel({ text, left: edge + LABEL_GAP, top: top + height / 2 })
  }

  const paint = () => {
    // Zero means that no frame is pending. It is cleared first, so that whatever happens from here
    // on can ask for a new one.
    frame = 0
    if (mustMeasure) measure()
    if (mustLabel) label(mustLabel)
    mustLabel = null
    // The pointer wins over the keyboard; the focused entry counts only while no pointer is over
    // the track.
    const position = pointer ?? focused
    track.classList.toggle('is-docking', position !== null)
    if (position !== null) track.style.setProperty('--glow-y', `${(position - trackTop).toFixed(1)}px`)
    for (const entry of entries) {
      const size = position === null ? 0 : dockMagnification(Math.abs(position - entry.centre))
      // An exact comparison works because `dockMagnification` rounds to steps of 1/500: a distance
      // of 46 gives 0.25 each time. Entries out of reach stay at 0 and cost no style write.
      if (size === entry.written) continue
      entry.written = size
      entry.element.style.setProperty('--dock', size.toFixed(3))
    }
  }
  const schedule = () => {
    // Request ids are never 0, so any number of events before the next frame share one request.
    frame ||= requestAnimationFrame(paint)
  }

  const endIdle = () => {
    clearTimeout(idleTimer)
    track.classList.remove('is-idle')
  }
  const enter = (entry: HTMLElement) => {
    endIdle()
    mustMeasure = true
    mustLabel = entry
    schedule()
  }
  const hideLabel = () => {
    mustLabel = null
    showLabel(null)
  }
  const entryOf = (target: EventTarget | null) =>
    target instanceof Element ? target.closest<HTMLElement>('.nav-item') : null

  const listening = new AbortController()
  const on = <Name extends keyof HTMLElementEventMap>(
    name: Name,
    handler: (event: HTMLElementEventMap[Name]) => void,
  ) => track.addEventListener(name, handler, { passive: true, signal: listening.signal })

  on('pointerover', ({ target, clientY }) => {
    const entry = entryOf(target)
    if (!entry) return
    pointer = clientY
    enter(entry)
  })
  on('pointermove', ({ clientY }) => {
    endIdle()
    pointer = clientY
    schedule()
  })
  on('pointerout', ({ target, relatedTarget }) => {
    const entry = entryOf(target)
    // `pointerout` also fires between the icon and the text of one entry; the label stays for
    // those.
    if (entry && !(relatedTarget instanceof Node && entry.contains(relatedTarget))) hideLabel()
  })
  on('pointerleave', () => {
    pointer = null
    focused = null
    hideLabel()
    endIdle()
    track.classList.add('is-idle')
    // The class outlives the pointer by this time, unless the pointer or focus comes back and
    // `endIdle` cancels the timer.
    idleTimer = setTimeout(endIdle, IDLE_MS)
    schedule()
  })
  on('focusin', ({ target }) => {
    const entry = entryOf(target)
    if (!entry) return
    const { top, height } = entry.getBoundingClientRect()
    focused = top + height / 2
    enter(entry)
  })
  on('focusout', ({ relatedTarget }) => {
    // When focus passes to another entry, `focusin` follows and sets the new place, so nothing is
    // hidden in between.
    if (relatedTarget instanceof Node && track.contains(relatedTarget)) return
    focused = null
    hideLabel()
    schedule()
  })
  const onMoved = () => {
    // The label stands at fixed viewport coordinates and would be left beside the wrong entry.
    hideLabel()
    mustMeasure = true
    schedule()
  }
  // A long track scrolls inside its parent.
  track.parentElement?.addEventListener('scroll', onMoved, { passive: true, signal: listening.signal })
  // The controller itself serves as the options object, since `signal` is the property that
  // `addEventListener` reads.
  window.addEventListener('resize', onMoved, listening)
  measure()

  return () => {
    // The listeners go first, so that no event can schedule another frame after the pending one is
    // cancelled.
    listening.abort()
    cancelAnimationFrame(frame)
    endIdle()
    track.classList.remove('is-docking')
    for (const name of ['--dock-peak', '--dock-out', '--dock-origin', '--glow-x', '--glow-rx', '--glow-y']) {
      track.style.removeProperty(name)
    }
    for (const { element } of entries) element.style.removeProperty('--dock')
  }
}
