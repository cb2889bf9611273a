/*
 * Draws a ring of three sectors in a portal on the body and turns a choice into its callback,
 * followed by onClose. placeLeafMenu fixes the centre and radii from the press and the window; the
 * viewBox puts the origin at that centre, so sectors and labels are laid out by angle and radius.
 * Clicks count only after a pointer has gone down inside the menu. Presses on a sector bubble up
 * to the backdrop, whose one handler records them for both.
 */
import { Lock } from 'lucide'
import { type MouseEvent, useRef } from 'react'
import { createPortal } from 'react-dom'
import { Icon } from '#kit/controls/Icon.tsx'
import { useLayer } from '#kit/dialogs/layers.ts'
import type { ScreenPoint } from '../model/viewport.ts'
import { LEAF_MENU_ITEMS, leafMenuLabelTilt, placeLeafMenu, polar, ringSectorPath } from './leafMenu.ts'
import styles from './menu.module.css'

/**
 * The middle of each sector in degrees. SVG's y axis points down, so -90 is the top, 30 the lower
 * right and 150 the lower left.
 */
const ANGLES = { practice: -90, learn: 30, view: 150 }
/** Half of what a sector spans; the rest of its third is the gap to its neighbours. */
const HALF_SECTOR = 58.5

interface Props {
  anchor: ScreenPoint
  leafLabel: string
  pointLabel?: string
  onPractice: () => void
  onLearn?: () => void
  onView?: () => void
  onClose: () => void
  practiceLocked?: boolean
  learnEnabled?: boolean
  viewEnabled?: boolean
}

/** The ring around a long press. It closes on a choice, on Escape and on a click anywhere else. */
export function LeafRadialMenu({ anchor, leafLabel, pointLabel, onClose, ...props }: Props) {
  const ring = useLayer<HTMLDivElement>(onClose)
  const { cx, cy, R, r, word } = placeLeafMenu(anchor, window.innerWidth, window.innerHeight)
  // Practice is open unless locked, the other two are closed unless enabled; without these flags
  // only practice can be chosen.
  const isOpen = { practice: !props.practiceLocked, learn: props.learnEnabled, view: props.viewEnabled }
  const actions = { practice: props.onPractice, learn: props.onLearn, view: props.onView }

  // The ring opens under a finger that is still down: lifting it neither chooses nor closes.
  const wasPressed = useRef(false)
  // A click from the keyboard or from assistive technology has detail 0 and no press before it, so
  // it must pass on its own.
  const isMeant = (event: MouseEvent) => wasPressed.current || event.detail === 0

  return createPortal(
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has Escape
    <div
      className={styles.backdrop}
      onPointerDown={() => {
        // Stays set until the menu unmounts. A ref is enough, since nothing drawn depends on it.
        wasPressed.current = true
      }}
      onClick={(event) => isMeant(event) && onClose()}
      onAuxClick={() => wasPressed.current && onClose()}
      onContextMenu={(event) => event.preventDefault()}
    >
      <div
        ref={ring}
        role="dialog"
        aria-label={leafLabel}
        tabIndex={-1}
        className={styles.ring}
        style={{ left: cx - R, top: cy - R, width: 2 * R, height: 2 * R }}
      >
        <svg viewBox={`${-R} ${-R} ${2 * R} ${2 * R}`} role="presentation">
          {LEAF_MENU_ITEMS.map(({ id, label }) => {
            // Learn spans 30 ± 58.5, that is -28.5 to 88.5, and view begins at 150 - 58.5 = 91.5,
            // which leaves a gap of 3 degrees.
            const angle = ANGLES[id]
            const choose = () => {
              // A locked sector keeps the menu open. An open one without a callback just closes
              // it.
              if (!isOpen[id]) return
              actions[id]?.()
              onClose()
            }
            return (
              // biome-ignore lint/a11y/useSemanticElements: a button can't have a sector's shape
              <g
                key={id}
                role="button"
                tabIndex={0}
                aria-disabled={!isOpen[id]}
                className={styles.item}
                onClick={(event) => {
                  // Otherwise the click would reach the backdrop, which would close the menu over
                  // a locked sector and call onClose a second time after a choice.
                  event.stopPropagation()
                  if (isMeant(event)) choose()
                }}
                onKeyDown={(event) => {
                  if (event.key !== 'Enter' && event.key !== ' ') return
                  // A `g` gets no click from keys as a button does, hence this handler; the
                  // default is stopped because Space would scroll the page.
                  event.preventDefault()
                  choose()
                }}
              >
                <path className={styles.sector} d={ringSectorPath(R, r, angle - HALF_SECTOR, angle + HALF_SECTOR)} />
                <g transform={`translate(${polar((R + r) / 2, angle).join()}) rotate(${leafMenuLabelTilt(angle)})`}>
                  <text fontSize={word}>{label}</text>
                  {!isOpen[id] && (
                    <g transform={`translate(-6,${word * 0.7})`}>
                      <Icon of={Lock} size={12} />
                    </g>
                  )}
                </g>
              </g>
            )
          })}
        </svg>
        <div className={styles.captions} style={{ inset: R - r + 6 }}>
          <b style={{ fontSize: leafLabel.length > 10 ? word - 5 : word }}>{leafLabel}</b>
          {pointLabel && <span>{pointLabel}</span>}
        </div>
      </div>
    </div>,
    document.body,
  )
}
