import { type RefObject, useLayoutEffect, useRef, useState } from 'react'
import { useFlash } from '#kit/data/useFlash.ts'
import { playSound } from '#kit/sound/playSound.ts'
import { webStorage } from '#service/store.ts'
import {
  anchorFromViewportPoint,
  PET_ANCHOR_EVENT,
  PET_ANCHOR_KEY,
  PET_PLACE_EVENT,
  type PetAnchor,
  readPetAnchor,
  setPetAnchor,
} from '../petAnchor.ts'
import { swallow, useWindowEvent } from './useWindowEvent.ts'

const BOUNCE_MS = 340
const CLICK_GUARD_MS = 60
const USUAL_BOX = 84

function anchorAt(x: number, y: number): PetAnchor {
  const box = Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--pet-box'))
  return anchorFromViewportPoint(x, y, { w: innerWidth, h: innerHeight }, box > 0 ? box : USUAL_BOX)
}

/** The centre and the width of the pet's button at its full size, also while it rests small or is just growing. */
export function placeOf({ offsetLeft, offsetTop, offsetWidth: size }: HTMLElement) {
  return { x: offsetLeft + size / 2, y: offsetTop + size / 2, size }
}

/** A mouse drops the pet when it is pressed, and its click only comes with the release: the guard's time runs from then. */
function swallowNextClick(isStillPressed: boolean): void {
  const done = new AbortController()
  const options = { capture: true, once: true, signal: done.signal }
  const runOut = () => setTimeout(() => done.abort(), CLICK_GUARD_MS)
  window.addEventListener('click', swallow, options)
  if (isStillPressed) for (const end of ['pointerup', 'pointercancel']) window.addEventListener(end, runOut, options)
  else runOut()
}

const isOverHint = ({ target }: Event) => target instanceof Element && target.closest('.pet-place-card') !== null

/** Where the pet stands, and the mode in which it follows the pointer until it is put down. */
export function usePlacement(button: RefObject<HTMLElement | null>) {
  const [isPlacing, setPlacing] = useState(false)
  const [isRelocating, bounce] = useFlash<true>(BOUNCE_MS)
  const pending = useRef<PetAnchor>(null)
  const previous = useRef<PetAnchor>(null)
  const isOwnNews = useRef(false)

  useLayoutEffect(() => setPetAnchor(readPetAnchor()), [])

  function moveTo(x: number, y: number) {
    pending.current = anchorAt(x, y)
    setPetAnchor(pending.current)
  }

  function begin() {
    const at = button.current && placeOf(button.current)
    if (pending.current || !at?.size) return
    previous.current = readPetAnchor()
    moveTo(at.x, at.y)
    setPlacing(true)
    playSound('tab')
  }

  function end() {
    const anchor = pending.current
    pending.current = null
    setPlacing(false)
    return anchor
  }

  function cancel() {
    if (end()) setPetAnchor(previous.current)
  }

  function commit(isStillPressed = false) {
    const anchor = end()
    if (!anchor) return
    swallowNextClick(isStillPressed)
    webStorage.set(PET_ANCHOR_KEY, JSON.stringify(anchor))
    isOwnNews.current = true
    window.dispatchEvent(new CustomEvent(PET_ANCHOR_EVENT, { detail: anchor }))
    isOwnNews.current = false
  }

  function follow(event: PointerEvent) {
    if (pending.current && !isOverHint(event)) moveTo(event.clientX, event.clientY)
  }

  function drop(event: PointerEvent) {
    const isMouse = event.pointerType === 'mouse'
    const drops = isMouse ? event.type === 'pointerdown' && event.button === 0 : event.type === 'pointerup'
    if (!drops || isOverHint(event)) return
    swallow(event)
    follow(event)
    commit(isMouse)
  }

  function cancelOnEscape(event: KeyboardEvent) {
    if (event.key !== 'Escape') return
    swallow(event)
    cancel()
  }

  useWindowEvent(PET_PLACE_EVENT, begin)
  useWindowEvent(PET_ANCHOR_EVENT, () => isOwnNews.current || bounce(true), !isPlacing)
  useWindowEvent('pointermove', follow, isPlacing)
  useWindowEvent('pointerdown', drop, isPlacing)
  useWindowEvent('pointerup', drop, isPlacing)
  useWindowEvent('keydown', cancelOnEscape, isPlacing)

  return { isPlacing, isRelocating, begin, cancel, commit: () => commit() }
}
