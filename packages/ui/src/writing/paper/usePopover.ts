import { useRef, useState } from 'react'
import { useEscape } from '#kit/dialogs/layers.ts'
import { useOutsidePress } from '#kit/dialogs/useOutsidePress.ts'

/** `area` holds the button, first, and what it opens. Escape and a press elsewhere close it. */
export function usePopover(onEscape?: () => void) {
  const area = useRef<HTMLDivElement>(null)
  const [isOpen, setOpen] = useState(false)
  const close = () => {
    if (area.current?.contains(document.activeElement)) area.current.querySelector('button')?.focus()
    setOpen(false)
  }
  useOutsidePress(area, () => setOpen(false), isOpen)
  useEscape(() => {
    close()
    onEscape?.()
  }, isOpen)
  return { area, isOpen, close, toggle: () => setOpen(!isOpen) }
}
