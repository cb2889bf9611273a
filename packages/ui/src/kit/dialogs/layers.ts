import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { returnFocus } from '../returningFocus.ts'

interface Layer {
  onEscape?: () => void
  /** Keeps the focus inside this element while the layer is the topmost one. */
  element?: HTMLElement
  /** A layer opened later still lies below one of a higher level. */
  level?: number
}

const layers: Layer[] = []

function addLayer(layer: Layer): () => void {
  if (layers.length === 0) document.addEventListener('keydown', onKeyDown)
  const below = layers.findLastIndex(({ level = 0 }) => level <= (layer.level ?? 0))
  layers.splice(below + 1, 0, layer)
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    if (layers.length === 0) document.removeEventListener('keydown', onKeyDown)
  }
}

function onKeyDown(event: KeyboardEvent) {
  const top = layers.at(-1)
  // While a Chinese input method is composing, Escape and Tab belong to it.
  if (!top || event.defaultPrevented || event.isComposing) return
  if (event.key === 'Escape') top.onEscape?.()
  if (event.key === 'Tab' && top.element) keepFocusInside(top.element, event)
}

const FOCUSABLE =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), iframe, audio[controls], video[controls], summary, [contenteditable="true"], [tabindex]'

const stopsIn = (element: HTMLElement): HTMLElement[] =>
  [...element.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (stop) => stop.tabIndex >= 0 && (stop.checkVisibility?.() ?? true),
  )

/** Focuses the first or last control of the page, or of the dialog that lies over it. */
export function focusEdge(edge: 'first' | 'last'): void {
  const stops = stopsIn(layers.findLast(({ element }) => element)?.element ?? document.body)
  if (edge === 'last') stops.reverse()
  // What is inert takes no focus.
  stops.find((stop) => {
    stop.focus()
    return document.activeElement === stop
  })
}

function keepFocusInside(element: HTMLElement, event: KeyboardEvent) {
  const stops = stopsIn(element)
  const first = stops[0]
  const last = stops.at(-1)
  const focused = document.activeElement
  const edge = event.shiftKey ? first : last
  if (first && focused !== edge && focused !== element && element.contains(focused)) return
  if (first && focused === element && !event.shiftKey) return
  event.preventDefault()
  const next = event.shiftKey ? last : first
  next?.focus()
}

/** What had the focus before each layer. */
const openers = new WeakMap<Element, Element | null>()

/** A dialog opened from a menu outlives the menu's entry; the focus then goes back to what had opened the menu. */
function remainingOpener(opener: Element | null): Element | null {
  let found = opener
  while (found && !found.isConnected) {
    let layer: Element | null = found
    while (layer && !openers.has(layer)) layer = layer.parentElement
    found = (layer && openers.get(layer)) ?? null
  }
  return found
}

/**
 * Makes an element the topmost layer for as long as the component stands: it gets Escape (without a handler Escape does
 * nothing, not even to what lies below), keeps the focus inside, and gives it back to where it was.
 *
 *     const panel = useLayer<HTMLDivElement>(onClose)
 *     return <div ref={panel} role="dialog" tabIndex={-1}>…</div>
 */
export function useLayer<E extends HTMLElement>(onEscape?: () => void, level?: number): RefObject<E | null> {
  const ref = useRef<E>(null)
  const escaped = useEffectEvent(() => onEscape?.())
  // Noted while rendering, since a child with autoFocus takes the focus before any effect runs.
  const [opener] = useState(() => document.activeElement)

  useLayoutEffect(() => {
    const element = ref.current
    if (!element) return
    openers.set(element, opener)
    const removeLayer = addLayer({ element, level, onEscape: () => escaped() })
    const isTop = layers.at(-1)?.element === element
    if (isTop && !element.contains(document.activeElement)) element.focus({ preventScroll: true })
    return () => {
      removeLayer()
      const focused = document.activeElement
      const free = !focused || focused === document.body || element.contains(focused)
      const back = remainingOpener(opener)
      if (free && back instanceof HTMLElement) returnFocus(back)
    }
  }, [level, opener])
  return ref
}

/** Escape for what floats without holding the focus: menus, popovers, a full-screen view. */
export function useEscape(onEscape: () => void, active = true, level?: number) {
  const escaped = useEffectEvent(onEscape)
  useEffect(() => (active ? addLayer({ level, onEscape: () => escaped() }) : undefined), [active, level])
}
