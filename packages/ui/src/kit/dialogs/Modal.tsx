import { type CSSProperties, type ReactNode, useEffect, useRef } from 'react'
import { createPortal } from 'react-dom'
import { classes } from '../controls/classes.ts'
import { clickCount } from '../controls/clickCount.ts'
import { playSound } from '../sound/playSound.ts'
import { useLayer } from './layers.ts'

interface ModalProps {
  /** The dialog's name for assistive technology. */
  label: string
  /** A click beside the box. */
  onMask?: () => void
  onEscape?: () => void
  /** `alertdialog` for what went wrong and can't wait. */
  role?: 'dialog' | 'alertdialog'
  /** From 1 on above every other dialog, for what stops the whole program; higher ones cover lower ones. */
  level?: number
  width?: CSSProperties['width']
  className?: string
  [mark: `data-${string}`]: string | undefined
  children: ReactNode
}

/** The bare box over a darkened window, open for as long as it is rendered. Most callers want `Dialog` or `ConfirmModal`. */
export function Modal(props: ModalProps) {
  const { label, onMask, onEscape, role = 'dialog', level = 0, width, className, children, ...marks } = props
  const box = useLayer<HTMLDivElement>(onEscape, level)
  const pressedInside = useRef(false)
  useEffect(() => playSound('open'), [])

  // Outside the page's own elements, some of which would otherwise hold a fixed mask inside themselves.
  return createPortal(
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has the box's own buttons
    <div
      className="modal-mask"
      style={{ zIndex: level > 0 ? `calc(var(--z-gate) + ${level})` : undefined }}
      onPointerDown={(event) => {
        pressedInside.current = event.target !== event.currentTarget
      }}
      onClick={(event) => {
        event.stopPropagation()
        // The second half of a double click was meant for the button that opened the box.
        if (clickCount(event) > 1) return
        // Selecting text in the box and letting go beside it is no click on the mask.
        if (event.target === event.currentTarget && !pressedInside.current) onMask?.()
      }}
    >
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: both roles take it */}
      <div
        ref={box}
        className={classes('modal', className)}
        role={role}
        aria-modal
        aria-label={label}
        tabIndex={-1}
        style={{ width }}
        {...marks}
      >
        {children}
      </div>
    </div>,
    document.body,
  )
}
