import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react'
import { createPortal } from 'react-dom'
import { entryOf } from '#domain/lookup.ts'
import { classes } from '#kit/controls/classes.ts'
import { useLayer } from '#kit/dialogs/layers.ts'
import { swallow, useWindowEvent } from '../useWindowEvent.ts'
import { atNextFrame } from '../whenIdle.ts'
import type { PetMenuItem } from './menuItems.tsx'
import { hitEntry, layOutRing, type Point } from './ringGeometry.ts'
import './petRing.css'

const LEAVE_MS = 320
const KEY_STEPS = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }

export interface PetQuickMenuProps {
  /** The centre and the width of the pet's button. */
  anchor: Point & { size: number }
  items: readonly PetMenuItem[]
  petName: string
  /** `drag`: the pointer of the long press is still down. */
  mode: 'drag' | 'sticky'
  onPick: (id: string) => void
  onClose: () => void
}

const inPixels = (lengths: Record<string, number>, counts: Record<string, number> = {}): CSSProperties => ({
  ...Object.fromEntries(Object.entries(lengths).map(([name, length]) => [name, `${length}px`])),
  ...counts,
})

/** Round buttons fanned out around the pet. */
export function PetQuickMenu({ anchor, items, petName, mode: givenMode, onPick, onClose }: PetQuickMenuProps) {
  const [[width, height]] = useState(() => [innerWidth, innerHeight] as const)
  const [phase, setPhase] = useState<'enter' | 'open' | 'leave'>('enter')
  const [isStuck, setStuck] = useState(false)
  const [activeId, setActiveId] = useState<string>()
  const list = useLayer<HTMLDivElement>()
  const mode = isStuck ? 'sticky' : givenMode
  const { size, entries } = layOutRing(items, anchor, width, height)
  const active = entries.find(({ id }) => id === activeId)

  const closed = useEffectEvent(onClose)
  useEffect(() => {
    if (phase === 'enter') return atNextFrame(() => setPhase((now) => (now === 'enter' ? 'open' : now)))
    if (phase !== 'leave') return
    const timer = setTimeout(() => closed(), LEAVE_MS)
    return () => clearTimeout(timer)
  }, [phase])

  function close(id?: string) {
    if (phase === 'leave') return
    setPhase('leave')
    if (id) onPick(id)
  }

  function release(event: PointerEvent) {
    const hit = idUnder(event)
    if (hit) close(hit)
    else setStuck(true)
  }

  function steer(event: KeyboardEvent) {
    if (event.key === 'Escape') {
      swallow(event)
      return close()
    }
    if (mode !== 'sticky') return
    const step = entryOf(KEY_STEPS, event.key)
    if (step) {
      event.preventDefault()
      setActiveId(items.at((items.findIndex(({ id }) => id === activeId) + step) % items.length)?.id)
    } else if (activeId && (event.key === 'Enter' || event.key === ' ')) {
      event.preventDefault()
      close(activeId)
    }
  }

  const idUnder = ({ clientX: x, clientY: y }: PointerEvent) => hitEntry(entries, anchor, { x, y })?.id
  const isHeld = mode === 'drag' && phase !== 'leave'
  useWindowEvent('pointermove', (event: PointerEvent) => setActiveId(idUnder(event)), isHeld)
  useWindowEvent('pointerup', release, isHeld)
  useWindowEvent('pointercancel', () => close(), isHeld)
  useWindowEvent('keydown', steer, phase !== 'leave')

  const ring = { '--pr-size': size, '--pr-cx': anchor.x, '--pr-cy': anchor.y, '--pr-hole': anchor.size / 2 + 10 }
  return createPortal(
    <div
      className={classes('pet-ring', `is-${phase}`, active && 'has-active')}
      style={inPixels(ring, { '--pr-count': items.length })}
      data-pet-ring=""
      data-pet-ring-mode={mode}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keyboard has Escape */}
      <div className="pet-ring-scrim" onPointerDown={() => close()} onContextMenu={(event) => event.preventDefault()} />
      <div ref={list} className="pet-ring-list" role="menu" aria-label={`${petName} 的快捷菜单`} tabIndex={-1}>
        {entries.map(({ id, label, icon, x, y, dx, dy }, at) => (
          <button
            key={id}
            type="button"
            role="menuitem"
            className={classes('pet-ring-item', id === activeId && 'is-active')}
            style={inPixels({ '--x': x, '--y': y, '--dx': dx, '--dy': dy }, { '--i': at })}
            aria-label={label}
            tabIndex={mode === 'sticky' && id === (activeId ?? items[0]?.id) ? 0 : -1}
            data-pet-ring-item={id}
            onPointerMove={() => mode === 'sticky' && setActiveId(id)}
            onClick={() => close(id)}
          >
            {icon}
          </button>
        ))}
      </div>
      {active && (
        <span
          className="pet-ring-label"
          role="status"
          style={inPixels({ '--lx': active.labelX, '--ly': active.labelY })}
        >
          {active.label}
        </span>
      )}
    </div>,
    document.body,
  )
}
