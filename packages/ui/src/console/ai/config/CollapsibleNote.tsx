/*
 * Cuts a note off at a fixed height when its content is taller, and adds a button that unfolds it.
 * The content is measured only while the note is folded; opening it stops the measuring, so the
 * button remains to fold it again.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import styles from './config.module.css'

/**
 * In pixels: content of 112 is shown whole, of 113 it is cut.
 */
const CLIPPED_HEIGHT = 112

/** An explanation, of which a long one shows only its beginning until it is asked for. */
export function CollapsibleNote({ children }: { children: ReactNode }) {
  const content = useRef<HTMLDivElement>(null)
  const [isOpen, setOpen] = useState(false)
  const [isTall, setTall] = useState(false)

  // A layout effect runs before the browser paints, so a long note doesn't first flash at full
  // height.
  useLayoutEffect(() => {
    const element = content.current
    if (isOpen || !element) return
    // Measures the inner box, whose height isn't limited, so the result is the same whether the
    // outer one is clipped or not.
    const measure = () => setTall(element.scrollHeight > CLIPPED_HEIGHT)
    measure()
    if (typeof ResizeObserver === 'undefined') {
      window.addEventListener('resize', measure)
      return () => window.removeEventListener('resize', measure)
    }
    const observer = new ResizeObserver(measure)
    observer.observe(element)
    return () => observer.disconnect()
  }, [isOpen])

  const isClipped = isTall && !isOpen
  return (
    <div className={styles.note}>
      <div className={classes(isClipped && styles.clipped)} style={isClipped ? { height: CLIPPED_HEIGHT } : undefined}>
        <div ref={content} className={styles.noteText}>
          {children}
        </div>
      </div>
      {isTall && (
        <button
          type="button"
          className={styles.more}
          aria-expanded={isOpen}
          onClick={firstClick(() => setOpen(!isOpen))}
        >
          {isOpen ? '收起说明' : '展开全文'}
        </button>
      )}
    </div>
  )
}
